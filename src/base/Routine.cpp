#include "base/Routine.h"

#include <algorithm>
#include <utility>

void Routine::Stop() {
    if (clock)
        clock->Stop(id);
}

bool Routine::Running() const {
    const RoutineClock::Entry* entry = clock ? clock->Find(id) : nullptr;
    return entry && !entry->stopped;
}

double Routine::SecondsLeft() const {
    const RoutineClock::Entry* entry = clock ? clock->Find(id) : nullptr;
    return entry ? std::max(entry->due - clock->now[entry->time], 0.0) : 0;
}

void RoutineOwner::StopRoutines() {
    clock.StopAll(this);
}

std::suspend_always Routine::promise_type::await_transform(double gameSeconds) {
    clock.Wait(id, RoutineClock::Game, gameSeconds);
    return {};
}

std::suspend_always Routine::promise_type::await_transform(RealSeconds real) {
    clock.Wait(id, RoutineClock::Real, real.seconds);
    return {};
}

std::suspend_always Routine::promise_type::await_transform(NextFrame) {
    clock.WaitFor(id, nullptr);
    return {};
}

RoutineClock::~RoutineClock() {
    while (!entries.empty())
        entries.back().handle.destroy();
}

void RoutineClock::Frame(double gameSeconds, double realSeconds) {
    for (const auto& [time, seconds] : {std::pair{Game, gameSeconds}, std::pair{Real, realSeconds}}) {
        previousFrame[time] = now[time];
        now[time] += seconds;
    }

    std::vector<std::pair<double, std::uint64_t>> ready; // the latest first
    for (const Entry& entry : entries)
        if (entry.stopped || (entry.flag ? *entry.flag : entry.due <= now[entry.time]))
            ready.emplace_back(entry.due - now[entry.time], entry.id);
    std::sort(ready.begin(), ready.end());

    for (const auto& [lateness, id] : ready) {
        Entry* entry = Find(id);
        if (!entry)
            continue;
        const auto handle = entry->handle;
        if (entry->stopped) {
            handle.destroy();
            continue;
        }
        if (!entry->timed)
            entry->due = now[entry->time];
        entry->running = true;
        handle.resume();
    }
}

void RoutineClock::OnFastClock(const std::function<void()>& action) {
    if (!fast)
        fast = std::make_unique<RoutineClock>();
    onFast = true;
    action();
    onFast = false;
}

void RoutineClock::FastFrame(double seconds) {
    OnFastClock([&] { fast->Frame(seconds, seconds); });
}

void RoutineClock::Finish(const std::function<void()>& action) {
    OnFastClock(action);
    while (!FastIsIdle())
        FastFrame(1);
}

std::uint64_t RoutineClock::Add(std::coroutine_handle<Routine::promise_type> handle, const RoutineOwner& owner) {
    entries.push_back({.id = ++lastId, .handle = handle, .owner = &owner, .time = Game, .due = now[Game]});
    return lastId;
}

void RoutineClock::Remove(std::uint64_t id) {
    std::erase_if(entries, [&](const Entry& entry) { return entry.id == id; });
}

RoutineClock::Entry* RoutineClock::Find(std::uint64_t id) {
    const auto found = std::find_if(entries.begin(), entries.end(), [&](const Entry& entry) { return entry.id == id; });
    return found == entries.end() ? nullptr : &*found;
}

void RoutineClock::Wait(std::uint64_t id, Time time, double seconds) {
    Entry& entry = *Find(id);
    const double start = entry.time == time ? std::max(entry.due, previousFrame[time]) : now[time];
    entry.time = time;
    entry.due = start + seconds;
    entry.timed = true;
    entry.flag = nullptr;
    entry.running = false;
}

void RoutineClock::WaitFor(std::uint64_t id, const bool* flag) {
    Entry& entry = *Find(id);
    entry.due = now[entry.time];
    entry.timed = false;
    entry.flag = flag;
    entry.running = false;
}

void RoutineClock::Stop(std::uint64_t id) {
    Entry* entry = Find(id);
    if (!entry)
        return;
    if (entry->running)
        entry->stopped = true;
    else
        entry->handle.destroy();
}

void RoutineClock::StopAll(const RoutineOwner* owner) {
    std::vector<std::uint64_t> ids;
    for (const Entry& entry : entries)
        if (!owner || entry.owner == owner)
            ids.push_back(entry.id);
    for (const std::uint64_t id : ids)
        Stop(id);
    if (fast)
        fast->StopAll(owner);
}
