#pragma once

#include "Mixer.h"

#include <QObject>

#include <condition_variable>
#include <mutex>
#include <thread>

class Ui;

// Plays the clips that the game asks for, and the music while the player wants it and has the game in front. It has a thread of
// its own, since the one that draws is busy for too long when a page opens.
class Sounds : public QObject {
public:
    explicit Sounds(Ui& ui);

    static QString folderFor(const QString& program);

private:
    void play(const QString& clip);
    void setMusic(bool on);

    // On the thread
    void run(const std::stop_token& ending);
    bool playUntilSilence(const std::stop_token& ending);
    void mix(std::span<Mixer::Frame> frames);

    std::mutex mutex; // for what the game wants
    std::condition_variable_any wanted;
    std::map<QString, QDeadlineTimer> clips; // each with its latest start
    bool musicOn = false;

    Mixer mixer; // of the thread alone
    std::jthread thread;
};
