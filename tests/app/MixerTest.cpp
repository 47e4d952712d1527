#include "Mixer.h"
#include "Sounds.h"
#include "ui/SoundManager.h"

#include <QTemporaryDir>
#include <QtEndian>

#include <gtest/gtest.h>

#include <cmath>
#include <numbers>

namespace {

double Tone(double time) {
    return std::sin(2 * std::numbers::pi * 440 * time);
}

double Knock(double time) {
    return time < 0.005;
}

class MixerTest : public testing::Test {
protected:
    void Write(const QString& name, quint32 rate, double seconds, double (*sound)(double time)) {
        QByteArray content(44, 0);
        content[22] = 1;
        qToLittleEndian(rate, content.data() + 24);
        for (int frame = 0; frame < seconds * rate; ++frame) {
            const auto sample = static_cast<qint16>(10'000 * sound(double(frame) / rate));
            content.append(reinterpret_cast<const char*>(&sample), sizeof sample);
        }
        QFile file(folder.filePath(name + ".wav"));
        ASSERT_TRUE(file.open(QFile::WriteOnly) && file.write(content) == content.size());
    }

    // When the left side rises out of silence or below, in frames from the start of this piece
    std::vector<int> Rises(double seconds, bool withMusic = false) {
        std::vector<Mixer::Frame> frames(static_cast<std::size_t>(seconds * Mixer::rate));
        mixer.mix(frames, withMusic);
        std::vector<int> rises;
        for (const Mixer::Frame& frame : frames) {
            if (before <= 0 && frame.samples[0] > 0)
                rises.push_back(static_cast<int>(&frame - frames.data()));
            before = frame.samples[0];
        }
        return rises;
    }

    QTemporaryDir folder;
    Mixer mixer{folder.path()};
    int before = 0;
};

}

TEST_F(MixerTest, EachRecordingIsHeardAtItsOwnPitch) {
    for (const int rate : {22050, 44100, 48000}) {
        const QString name = QString::number(rate);
        Write(name, rate, 1, Tone);
        mixer.play(name, QDeadlineTimer::Forever);
        EXPECT_NEAR(std::ssize(Rises(0.5)), 220, 4) << rate;
        Rises(1);
        EXPECT_TRUE(mixer.isSilent());
    }
}

TEST_F(MixerTest, HoweverOftenAClipIsAskedForThreeCopiesBeginEvenlyWithinItsLength) {
    Write("Knock", 44100, 0.3, Knock);
    constexpr double frame = 1.0 / 60;
    std::vector<int> starts;
    for (int time = 0; time < 60; ++time) {
        mixer.play("Knock", QDeadlineTimer::Forever);
        for (const int start : Rises(frame))
            starts.push_back(time * static_cast<int>(frame * Mixer::rate) + start);
    }
    ASSERT_EQ(starts.size(), 10);
    for (std::size_t copy = 1; copy < starts.size(); ++copy)
        EXPECT_NEAR(starts[copy] - starts[copy - 1], 0.1 * Mixer::rate, 1);
}

TEST_F(MixerTest, ADamagedFileIsSilent) {
    QFile file(folder.filePath("Zeros.wav"));
    ASSERT_TRUE(file.open(QFile::WriteOnly) && file.write(QByteArray(1000, 0)) == 1000);
    file.close();
    mixer.play("Zeros", QDeadlineTimer::Forever);
    EXPECT_TRUE(Rises(0.1).empty());
    EXPECT_TRUE(mixer.isSilent());
}

TEST_F(MixerTest, AClipThatComesTooLateIsDropped) {
    Write("Knock", 44100, 0.3, Knock);
    mixer.play("Knock", QDeadlineTimer(0));
    EXPECT_TRUE(Rises(0.1).empty());
}

TEST_F(MixerTest, MusicGoesRoundUntilItIsSwitchedOff) {
    Write("Music", 22050, 0.5, Tone);
    EXPECT_NEAR(std::ssize(Rises(10, true)), 4400, 5);
    Rises(0.5);
    EXPECT_TRUE(mixer.isSilent());
}

TEST_F(MixerTest, ManyAtOnceAreLoudAndNotTorn) {
    for (const char* name : {"A", "B", "C", "D"}) {
        Write(name, 44100, 0.3, Knock);
        mixer.play(name, QDeadlineTimer::Forever);
    }
    EXPECT_EQ(Rises(0.1), std::vector{0});
}

TEST(SoundsTest, EachClipLiesWhereTheProgramLooksForIt) {
    const QString folder = Sounds::folderFor(GAME_PROGRAM);
    EXPECT_TRUE(QFile::exists(folder + "/Music.wav"));
    for (const std::string_view clip : Clip::all)
        EXPECT_TRUE(QFile::exists(folder + '/' + QString::fromStdString(std::string(clip)) + ".wav")) << clip;
}
