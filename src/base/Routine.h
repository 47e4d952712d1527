#pragma once

#include <cstddef> // before all others, or moc stumbles over them

#include <concepts>
#include <coroutine>
#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

class RoutineClock;
class RoutineOwner;

// Wait with `co_await` for:
//   a number of seconds of game time      co_await 0.1;
//   a number of seconds of real time      co_await RealSeconds{0.25};
//   the next frame                        co_await nextFrame;
//   a flag to be set                      co_await answered;
// Always as a statement of its own: inside conditions or with temporary objects g++ 12 builds code that crashes.
struct RealSeconds {
    double seconds;
};
struct NextFrame {};
inline constexpr NextFrame nextFrame;

// A timed routine: a member function of a RoutineOwner that runs at once to its first wait and then goes on frame by frame.
// The returned object can stop it; ignoring that object lets the routine run to its end or to the end of its owner.
class [[maybe_unused]] Routine {
public:
    struct promise_type;

    Routine() = default;

    void Stop();
    bool Running() const;
    double SecondsLeft() const; // of its wait

private:
    Routine(RoutineClock& clock, std::uint64_t id) : clock(&clock), id(id) {}

    RoutineClock* clock = nullptr;
    std::uint64_t id = 0;
};

// Base of everything that runs routines. They end with it.
class RoutineOwner {
public:
    explicit RoutineOwner(RoutineClock& clock) : clock(clock) {}
    RoutineOwner(const RoutineOwner&) = delete;
    RoutineOwner& operator=(const RoutineOwner&) = delete;
    ~RoutineOwner() { StopRoutines(); }

    void StopRoutines();

private:
    friend struct Routine::promise_type;

    RoutineClock& clock;
};

// Moves routines on, each at most once a frame and in order of due time. A wait counts from when the last one was due,
// so a hundred waits of 1 s take 100 s whatever the frame rate; time lost in one very long frame is not made up for.
class RoutineClock {
public:
    RoutineClock() = default;
    RoutineClock(const RoutineClock&) = delete;
    RoutineClock& operator=(const RoutineClock&) = delete;
    ~RoutineClock();

    void Frame(double gameSeconds, double realSeconds);

    // Runs something on a second clock inside this one, for what is simulated faster than it is lived: routines that start
    // meanwhile stay on that clock, and go on with its frames only.
    void OnFastClock(const std::function<void()>& action);
    void FastFrame(double seconds);
    void Finish(const std::function<void()>& action); // with all routines that it starts, at once
    bool FastIsIdle() const { return !fast || fast->entries.empty(); }
    void StopFast() { fast ? fast->StopAll(nullptr) : void(); }

private:
    friend class Routine;
    friend class RoutineOwner;
    friend struct Routine::promise_type;

    enum Time { Game, Real };

    struct Entry {
        std::uint64_t id;
        std::coroutine_handle<Routine::promise_type> handle;
        const RoutineOwner* owner;
        Time time;
        double due;
        bool timed = true; // else it waits for the flag, or for the next frame
        const bool* flag = nullptr;
        bool running = true;  // between two waits right now
        bool stopped = false; // while running: ends at its next wait
    };

    std::uint64_t Add(std::coroutine_handle<Routine::promise_type> handle, const RoutineOwner& owner);
    void Remove(std::uint64_t id);
    Entry* Find(std::uint64_t id);
    void Wait(std::uint64_t id, Time time, double seconds);
    void WaitFor(std::uint64_t id, const bool* flag);
    void Stop(std::uint64_t id);
    void StopAll(const RoutineOwner* owner); // nullptr: of everybody

    std::vector<Entry> entries;
    std::unique_ptr<RoutineClock> fast;
    bool onFast = false;

    double now[2] = {};           // by Time
    double previousFrame[2] = {}; // by Time
    std::uint64_t lastId = 0;
};

struct Routine::promise_type {
    // A member function's promise is made from its object. g++ 12 passes that as an rvalue and converts it to no base.
    template <class Owner, class... Arguments>
    promise_type(Owner&& owner, Arguments&&...) : promise_type(&static_cast<const RoutineOwner&>(owner)) {}
    promise_type(const RoutineOwner* owner)
        : clock(owner->clock.onFast ? *owner->clock.fast : owner->clock),
          id(clock.Add(std::coroutine_handle<promise_type>::from_promise(*this), *owner)) {}
    ~promise_type() { clock.Remove(id); }

    Routine get_return_object() { return Routine(clock, id); }
    std::suspend_never initial_suspend() noexcept { return {}; }
    std::suspend_never final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { throw; }

    std::suspend_always await_transform(double gameSeconds);
    std::suspend_always await_transform(RealSeconds real);
    std::suspend_always await_transform(NextFrame);
    template <std::same_as<bool> Flag> // no number that could be taken for one
    std::suspend_always await_transform(const Flag& flag) {
        clock.WaitFor(id, &flag);
        return {};
    }
    template <std::same_as<bool> Flag>
    void await_transform(const Flag&& flag) = delete;

    RoutineClock& clock;
    std::uint64_t id;
};
