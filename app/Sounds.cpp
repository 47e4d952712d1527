#include "Sounds.h"

#include "Game.h"
#include "Ui.h"

#include <QAudioDevice>
#include <QGuiApplication>
#include <QMediaDevices>

#include <algorithm>

namespace {

// As the files are written
constexpr int rate = 22050;
constexpr int headerSize = 44;
constexpr int channelsAt = 22;

constexpr double volume = 0.5;
constexpr double fadeIn = 1.0 / (4 * rate), fadeOut = 1.0 / (0.3 * rate); // a frame
constexpr int shortestRepeat = 50;                                        // milliseconds
constexpr int buffer = rate / 12;                                         // frames: how late a sound may come
constexpr qint64 longestSilence = 20 * rate;

}

Sounds::Sounds(Ui& ui) {
    open(ReadOnly | Unbuffered);
    connect(&ui, &Ui::sound, this, &Sounds::play);
    connect(&ui, &Ui::refreshed, this, [this, &game = ui.game] {
        setMusic(!game.state.MuteMusic && QGuiApplication::applicationState() == Qt::ApplicationActive);
        closeSilentStream();
    });
}

// The sounds lie in a folder beside that of the program, where it is built and where it is installed.
Sounds::Recording& Sounds::load(const QString& name) {
    const auto [entry, isNew] = recordings.try_emplace(name);
    Recording& recording = entry->second;
    if (!isNew)
        return recording;
    QFile& file = recording.file;
    file.setFileName(QCoreApplication::applicationDirPath() + "/../sounds/" + name + ".wav");
    const uchar* content = file.open(ReadOnly) && file.size() > headerSize ? file.map(0, file.size()) : nullptr;
    if (content) {
        recording.channels = content[channelsAt];
        recording.samples = reinterpret_cast<const qint16*>(content + headerSize);
        recording.length = (file.size() - headerSize) / (2 * recording.channels);
    } else {
        qWarning() << "can't play" << file.fileName();
    }
    return recording;
}

void Sounds::play(const QString& clip) {
    openStream();
    if (!stream)
        return;
    Recording& recording = load(clip);
    if (recording.sinceStart.isValid() && recording.sinceStart.elapsed() < shortestRepeat)
        return;
    recording.sinceStart.start();
    clips.push_back({&recording});
}

void Sounds::setMusic(bool on) {
    if (on == musicOn)
        return;
    musicOn = on;
    if (on)
        openStream();
    if (stream && !music.recording)
        music.recording = &load("Music");
}

void Sounds::openStream() {
    silence = 0;
    if (stream || QMediaDevices::defaultAudioOutput().isNull())
        return;
    QAudioFormat format;
    format.setSampleRate(rate);
    format.setChannelCount(2);
    format.setSampleFormat(QAudioFormat::Int16);
    stream.reset(new QAudioSink(format));
    stream->setBufferSize(format.bytesForFrames(buffer));
    stream->start(this);
}

void Sounds::closeSilentStream() {
    if (stream && silence > longestSilence)
        stream.reset();
}

qint64 Sounds::readData(char* data, qint64 size) {
    auto* out = reinterpret_cast<qint16*>(data);
    const qint64 frames = size / 4;
    for (qint64 frame = 0; frame < frames; ++frame) {
        double sum[2] = {};
        const auto add = [&](Voice& voice, double share) {
            for (int channel : {0, 1})
                sum[channel] += share * voice.recording->At(voice.position, channel);
            ++voice.position;
        };
        for (Voice& clip : clips)
            if (clip.position < clip.recording->length)
                add(clip, volume);
        musicShare = std::clamp(musicShare + (musicOn ? fadeIn : -fadeOut), 0.0, 1.0);
        if (musicShare > 0 && music.recording && music.recording->length) {
            add(music, volume * musicShare);
            music.position %= music.recording->length;
        }
        for (const double sample : sum)
            *out++ = static_cast<qint16>(std::clamp(sample, -32767.0, 32767.0));
    }
    std::erase_if(clips, [](const Voice& clip) { return clip.position >= clip.recording->length; });
    silence = clips.empty() && musicShare == 0 ? silence + frames : 0;
    return 4 * frames;
}
