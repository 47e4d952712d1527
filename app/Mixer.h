#pragma once

#include <QByteArray>
#include <QDeadlineTimer>
#include <QString>

#include <map>
#include <span>
#include <vector>

// Adds up the clips and the music that sound at once, sample by sample.
class Mixer {
public:
    static constexpr int rate = 44100; // frames a second
    struct Frame {
        qint16 samples[2]; // left and right
    };

    explicit Mixer(const QString& folder) : folder(folder) {}

    void play(const QString& clip, QDeadlineTimer latestStart);
    void mix(std::span<Frame> frames, bool withMusic);
    void dropClips() { clips.clear(); }
    bool isSilent() const { return clips.empty() && music.share == 0; }

private:
    struct Recording {
        double at(double position, int side) const;

        QByteArray file;
        const qint16* samples = nullptr;
        int channels = 1;
        int length = 0;             // in frames of its own
        double pace = 1;            // how many of them to one of ours
        QDeadlineTimer latestStart; // of the copy that is asked for
        qint64 earliestStart = 0;   // of the next copy, in our frames
    };
    struct Voice {
        const Recording* recording;
        double share; // of its loudness: the music fades in and out
        double pace;
        double position; // less than 0 before it begins
    };

    Recording& load(const QString& name);
    void beginClips(qint64 end);

    const QString folder;
    std::map<QString, Recording> recordings; // those heard so far
    std::vector<Voice> clips;
    Voice music{};
    qint64 now = 0; // frames mixed so far
};
