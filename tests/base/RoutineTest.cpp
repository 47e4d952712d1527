#include "base/Routine.h"

#include <gtest/gtest.h>

#include <memory>
#include <string>

namespace {

struct Owner : RoutineOwner {
    using RoutineOwner::RoutineOwner;

    Routine Count(double seconds, std::string name) {
        for (;;) {
            co_await seconds;
            log += name;
        }
    }

    Routine Mixed() {
        log += "a";
        co_await nextFrame;
        log += "b";
        co_await 1;
        log += "c";
        co_await RealSeconds{1};
        log += "d";
        co_await answered;
        log += "e";
    }

    Routine StopsAll() {
        co_await 0.5;
        StopRoutines();
        log += "x"; // a running routine goes on to its next wait
        co_await 0.5;
        log += "never";
    }

    std::string log;
    bool answered = false;
};

}

TEST(Routine, RunsAtOnceToItsFirstWaitAndThenOnceAFrame) {
    RoutineClock clock;
    Owner owner(clock);
    const Routine routine = owner.Mixed();
    const auto frame = [&](double game, double real) {
        clock.Frame(game, real);
        return owner.log;
    };
    EXPECT_EQ(owner.log, "a");
    EXPECT_EQ(frame(5, 5), "ab");
    EXPECT_EQ(frame(0.5, 9), "ab");
    EXPECT_EQ(frame(0.5, 9), "abc");
    EXPECT_EQ(frame(9, 0.5), "abc");
    EXPECT_EQ(frame(9, 0.5), "abcd");
    EXPECT_EQ(frame(9, 9), "abcd");
    owner.answered = true;
    EXPECT_TRUE(routine.Running());
    EXPECT_EQ(frame(0, 0), "abcde");
    EXPECT_FALSE(routine.Running());
}

TEST(Routine, WaitsCountFromWhenTheLastWasDue) {
    RoutineClock clock;
    Owner owner(clock);
    owner.Count(1, "x");
    for (int frame = 0; frame < 601 * 30 + 1; ++frame)
        clock.Frame(1 / 30.0, 1 / 30.0);
    EXPECT_EQ(owner.log.size(), 601u);

    clock.Frame(100, 100); // one long frame is one step, and nothing is made up for later
    clock.Frame(0.001, 0.001);
    clock.Frame(0.001, 0.001);
    EXPECT_LE(owner.log.size(), 603u);
}

TEST(Routine, GoesOnInOrderOfDueTime) {
    RoutineClock clock;
    Owner owner(clock);
    owner.Count(0.3, "3");
    owner.Count(0.1, "1");
    owner.Count(0.2, "2");
    clock.Frame(0.35, 0.35);
    EXPECT_EQ(owner.log, "123");
}

TEST(Routine, EndsWithItsOwnerAndWhenStopped) {
    RoutineClock clock;
    auto other = std::make_unique<Owner>(clock);
    Owner owner(clock);
    other->Count(0.1, "gone");
    Routine stopped = owner.Count(0.1, "stopped");
    stopped.Stop();
    owner.Count(0.5, "y");
    owner.StopsAll();
    other.reset();
    for (int frame = 0; frame < 20; ++frame)
        clock.Frame(0.1, 0.1);
    EXPECT_EQ(owner.log, "yx");
}
