#pragma once

#include <QAudioSink>
#include <QElapsedTimer>
#include <QFile>

#include <map>
#include <memory>
#include <vector>

class Ui;

// Plays the clips that the game asks for, and the music while the player wants it and has the game in front. All of it is
// mixed into one stream, which closes some time after the last sound; on a machine without a loudspeaker it never opens.
class Sounds : public QIODevice {
public:
    explicit Sounds(Ui& ui);

private:
    struct Recording {
        int At(qint64 frame, int channel) const { return samples[channels * frame + channel % channels]; }

        QFile file;
        const qint16* samples = nullptr;
        int channels = 1;
        qint64 length = 0; // in frames, of one sample a channel
        QElapsedTimer sinceStart;
    };
    struct Voice {
        const Recording* recording;
        qint64 position = 0;
    };

    // To PulseAudio, a stream that is deleted while it plays ends the program, and any deletion handles waiting events.
    struct Closer {
        void operator()(QAudioSink* stream) const {
            stream->stop();
            stream->deleteLater();
        }
    };

    Recording& load(const QString& name);
    void play(const QString& clip);
    void setMusic(bool on);
    void openStream();
    void closeSilentStream();

    qint64 readData(char* data, qint64 size) override;
    qint64 writeData(const char*, qint64) override { return -1; }

    std::map<QString, Recording> recordings; // those heard so far
    std::vector<Voice> clips;
    Voice music{};
    bool musicOn = false;
    double musicShare = 0; // of its loudness, while it fades in and out
    qint64 silence = 0;    // frames since the last sound
    std::unique_ptr<QAudioSink, Closer> stream;
};
