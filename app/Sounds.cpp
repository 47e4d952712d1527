/*
 * Plays the sounds of the Ui through PulseAudio on a thread of its own. The Ui's thread only
 * leaves clip names and the wish for music under the mutex and wakes the other, which connects,
 * mixes whenever the device has room, and disconnects after a long silence. The mixer is used by
 * the playing thread alone, so it needs no lock. A lost or absent server is tried again as long as
 * something is wanted.
 */
#include "Sounds.h"

#include "Game.h"
#include "Ui.h"

#include <QFileInfo>
#include <QGuiApplication>

#include <pulse/pulseaudio.h>

#include <memory>
#include <utility>

using namespace std::chrono_literals;

namespace {

constexpr auto longestDelay = 150ms; // of a clip, or it is dropped
constexpr auto timeToRetry = 3s;     // before the sound server is tried again
// In frames; after these 20 seconds the connection is given up until something is wanted again.
constexpr int longestSilence = 20 * Mixer::rate;

template <auto free>
struct Free {
    void operator()(auto* handle) const { free(handle); }
};
using Loop = std::unique_ptr<pa_mainloop, Free<pa_mainloop_free>>;
using Context = std::unique_ptr<pa_context, Free<pa_context_unref>>;
using Stream = std::unique_ptr<pa_stream, Free<pa_stream_unref>>;

// The server moves it to another device when the player does. So little waits there that a tap is heard at once.
Stream Open(pa_context* context) {
    const pa_sample_spec format{PA_SAMPLE_S16NE, Mixer::rate, 2};
    // The largest number leaves a choice to the server. A second is 44100 * 4 = 176400 bytes, so
    // about 83 milliseconds wait there, and the server asks for more in pieces of at least 20.
    constexpr std::uint32_t second = Mixer::rate * sizeof(Mixer::Frame), any = -1;
    const pa_buffer_attr buffer{.maxlength = any, .tlength = second / 12, .prebuf = any, .minreq = second / 50, .fragsize = any};
    Stream stream(pa_stream_new(context, "Game", &format, nullptr));
    pa_stream_connect_playback(stream.get(), nullptr, &buffer, PA_STREAM_ADJUST_LATENCY, nullptr, nullptr);
    return stream;
}

// What the device can take by now
std::span<Mixer::Frame> FreeFrames(pa_stream* stream) {
    void* data = nullptr;
    std::size_t size = pa_stream_get_state(stream) == PA_STREAM_READY ? pa_stream_writable_size(stream) : 0;
    if (size > 0)
        pa_stream_begin_write(stream, &data, &size);
    return {static_cast<Mixer::Frame*>(data), size / sizeof(Mixer::Frame)};
}

}

Sounds::Sounds(Ui& ui)
    : mixer(folderFor(QCoreApplication::applicationFilePath())), thread([this](const std::stop_token& ending) { run(ending); }) {
    connect(&ui, &Ui::sound, this, &Sounds::play);
    connect(&ui, &Ui::refreshed, this, [this, &game = ui.game] {
        // Looked at with each refresh, so the music fades when the app leaves the foreground or
        // the player mutes it.
        setMusic(!game.state.MuteMusic && QGuiApplication::applicationState() == Qt::ApplicationActive);
    });
}

// The folder share lies beside that of the program, where it is built and where it is installed.
QString Sounds::folderFor(const QString& program) {
    return QFileInfo(program).path() + "/../share/quorbs/sounds";
}

void Sounds::play(const QString& clip) {
    const std::lock_guard lock(mutex);
    // The same clip asked for twice before the next mix is one entry, with the later deadline.
    clips[clip] = QDeadlineTimer(longestDelay);
    wanted.notify_one();
}

void Sounds::setMusic(bool on) {
    const std::lock_guard lock(mutex);
    if (std::exchange(musicOn, on) != on)
        wanted.notify_one();
}

void Sounds::run(const std::stop_token& ending) {
    std::unique_lock lock(mutex);
    // When a stop is requested, the wait still returns true if music or clips are wanted, so the
    // stop has to be tested as well.
    while (wanted.wait(lock, ending, [this] { return musicOn || !clips.empty(); }) && !ending.stop_requested()) {
        // mix takes the same mutex, and holding it here would block that call for good.
        lock.unlock();
        const bool played = playUntilSilence(ending);
        lock.lock();
        if (!played) {
            // Nothing but a stop ends this pause early. Clips from before or during it would come
            // too late and are dropped.
            wanted.wait_for(lock, ending, timeToRetry, [] { return false; });
            clips.clear();
            mixer.dropClips();
        }
    }
}

// False if there is no sound server or no device, or no longer.
bool Sounds::playUntilSilence(const std::stop_token& ending) {
    const Loop loop(pa_mainloop_new());
    // A stop comes from another thread while this one may sleep in the loop. The callback is
    // declared after the loop and so is gone before the loop is freed; the context and the stream
    // go before both.
    const std::stop_callback wakeUp(ending, [&] { pa_mainloop_wakeup(loop.get()); });
    const Context context(pa_context_new(pa_mainloop_get_api(loop.get()), "Quorbs"));
    // Sleeps until the server has something to say and handles it. False means that waiting on is
    // pointless.
    const auto waitForServer = [&] {
        return !ending.stop_requested() && PA_CONTEXT_IS_GOOD(pa_context_get_state(context.get())) &&
               pa_mainloop_iterate(loop.get(), true, nullptr) >= 0;
    };

    pa_context_connect(context.get(), nullptr, PA_CONTEXT_NOFLAGS, nullptr);
    while (pa_context_get_state(context.get()) != PA_CONTEXT_READY)
        if (!waitForServer())
            return false;

    const Stream stream = Open(context.get());
    std::size_t silence = 0;
    while (PA_STREAM_IS_GOOD(pa_stream_get_state(stream.get())) && waitForServer()) {
        const std::span<Mixer::Frame> frames = FreeFrames(stream.get());
        if (frames.empty())
            continue;
        mix(frames);
        pa_stream_write(stream.get(), frames.data(), frames.size_bytes(), nullptr, 0, PA_SEEK_RELATIVE);
        // A single audible block starts the count anew.
        silence = mixer.isSilent() ? silence + frames.size() : 0;
        if (silence > longestSilence)
            return true;
    }
    return false;
}

void Sounds::mix(std::span<Mixer::Frame> frames) {
    std::unique_lock lock(mutex);
    // The requests are taken out under the lock, but mixing happens without it: loading a clip
    // reads a file, and a tap must not wait for that.
    const auto asked = std::exchange(clips, {});
    const bool withMusic = musicOn;
    lock.unlock();
    for (const auto& [clip, latestStart] : asked)
        mixer.play(clip, latestStart);
    mixer.mix(frames, withMusic);
}
