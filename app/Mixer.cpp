/*
 * Mixes clips and looping music into blocks of stereo frames. play only marks a recording as
 * wanted; the next mix turns such marks into voices, adds up all voices frame by frame and drops
 * those that have ended. Time is counted in mixed frames, so the spacing of clips depends on how
 * much has been mixed and not on a clock, except for the deadline of a request.
 */
#include "Mixer.h"

#include <QDebug>
#include <QFile>
#include <QRandomGenerator>
#include <QtEndian>

#include <algorithm>
#include <cmath>

namespace {

// As the files are written
constexpr int headerSize = 44, channelsAt = 22, rateAt = 24;

// The music takes 0.6 seconds, or 26460 frames, to rise from silence to full, and half of that to
// fade.
constexpr double fadeIn = 1 / (0.6 * Mixer::rate), fadeOut = 1 / (0.3 * Mixer::rate); // a frame
constexpr int copies = 3;                                                             // that may begin within a clip's length

double Random(double from, double to) {
    return from + (to - from) * QRandomGenerator::global()->generateDouble();
}

}

void Mixer::play(const QString& clip, QDeadlineTimer latestStart) {
    // A recording holds one request at a time: asking again before the copy begins only moves the
    // deadline.
    load(clip).latestStart = latestStart;
}

void Mixer::mix(std::span<Frame> frames, bool withMusic) {
    const qint64 end = now + std::ssize(frames);
    beginClips(end);
    if (withMusic && !music.recording) {
        const Recording& recording = load("Music");
        // The voices point to entries of a std::map, which stay where they are when others are
        // added. The share starts at 0, so the music fades in from a random place.
        music = {&recording, 0, recording.pace, Random(0, recording.length)};
    }
    for (Frame& frame : frames) {
        double sums[2] = {};
        const auto add = [&](Voice& voice) {
            for (int side : {0, 1})
                sums[side] += voice.share * voice.recording->at(voice.position, side);
            voice.position += voice.pace;
        };
        for (Voice& clip : clips)
            add(clip);
        // The share moves in each frame, so a switch in the middle of a fade turns it round
        // without a jump. At 0 the music stands still and later goes on from there.
        music.share = std::clamp(music.share + (withMusic ? fadeIn : -fadeOut), 0.0, 1.0);
        if (music.share > 0) {
            add(music);
            if (music.position >= music.recording->length)
                music.position -= music.recording->length;
        }
        for (int side : {0, 1})
            frame.samples[side] = static_cast<qint16>(std::clamp(sums[side], -32767.0, 32767.0));
    }
    std::erase_if(clips, [](const Voice& clip) { return clip.position >= clip.recording->length; });
    now = end;
}

// However fast a clip is asked for, its copies begin evenly spaced, and those after the first are quieter.
void Mixer::beginClips(qint64 end) {
    for (auto& [name, recording] : recordings) {
        // A recording of 44100 frames at pace 1 may begin every 14700 frames. If that moment lies
        // beyond this block, the request waits for a later one until its deadline.
        const qint64 start = std::max(now, recording.earliestStart);
        if (start >= end || recording.latestStart.hasExpired())
            continue;
        // An empty timer has already expired, which marks the request as served. It also keeps the
        // music, which nobody asks for by play, from beginning as a clip.
        recording.latestStart = {};
        recording.earliestStart = start + std::lround(recording.length / recording.pace / copies);
        const double semitones = Random(-0.25, 0.25); // some clips are heard a thousand times
        const double pace = recording.pace * std::exp2(semitones / 12);
        const bool isRepeated = std::ranges::count(clips, &recording, &Voice::recording) > 0;
        // A copy that begins 100 frames into the block starts at -100 times its pace and is silent
        // until it reaches 0.
        clips.push_back({&recording, isRepeated ? 0.4 : 1, pace, pace * static_cast<double>(now - start)});
    }
}

// A file is read on first use. One that can't be played stays as an entry of length 0, which
// sounds as silence and isn't tried again.
Mixer::Recording& Mixer::load(const QString& name) {
    const auto [entry, isNew] = recordings.try_emplace(name);
    Recording& recording = entry->second;
    if (!isNew)
        return recording;
    QFile file(folder + "/" + name + ".wav");
    if (file.open(QFile::ReadOnly))
        recording.file = file.readAll();
    const char* content = recording.file.constData();
    const int channels = recording.file.size() > headerSize ? content[channelsAt] : 0;
    const auto itsRate = channels > 0 ? qFromLittleEndian<quint32>(content + rateAt) : 0;
    if (itsRate > 0) {
        // The samples aren't copied: they lie in the bytes of file, which must not change as long
        // as a voice uses them.
        recording.samples = reinterpret_cast<const qint16*>(content + headerSize);
        recording.channels = channels;
        recording.length = static_cast<int>(recording.file.size() - headerSize) / (2 * channels);
        // A file of 22050 frames a second gets pace 0.5, so each of its frames lasts for two of
        // ours.
        recording.pace = itsRate / double(rate);
    } else {
        qInfo() << "can't play" << file.fileName();
    }
    return recording;
}

double Mixer::Recording::at(double position, int side) const {
    if (position < 0 || position >= length)
        return 0;
    // With one channel, both sides get the same sample.
    const auto sample = [&](int frame) { return samples[channels * frame + side % channels]; };
    const int frame = static_cast<int>(position), next = std::min(frame + 1, length - 1);
    // Between two frames the value is on the line that joins them: at 2.25, with samples 100 and
    // 200, it is 125.
    return sample(frame) + (position - frame) * (sample(next) - sample(frame));
}
