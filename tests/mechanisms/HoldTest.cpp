/*
 * Plays presses, releases and slides on a button that can be held, and counts what was bought as
 * time passes in frames of a millisecond. The fixture unlocks MK1 with plenty of quorbs, so a
 * missing purchase comes from the timing unless a test takes the quorbs away.
 */
#include "TestGame.h"

namespace {

const std::string buy = "GeneratorManager.BuyMK1", hold = "GeneratorManager.StartMK1Hold";

class HoldTest : public GameTest {
protected:
    HoldTest() {
        MM.Quorbs = 1e300;
        game.Tap("UnlockHandler.UnlockMK1");
    }

    // Rounded to whole frames, since a difference such as 0.36 - 0.34 is not exact in binary and
    // cutting it off could lose a frame.
    void Pass(double seconds) {
        for (int step = 0; step < std::lround(seconds * 1000); ++step)
            game.Frame(0.001);
    }

    // The level is already 1 after the unlocking in the constructor.
    double Bought() const { return MM.QuorbGeneratorsMKLevel[1].ToDouble() - 1; }
};

}

TEST_F(HoldTest, ATapBuysOnceAndAShortHoldNothing) {
    game.buttonWithHold.Press(buy, hold);
    Pass(0.2);
    game.buttonWithHold.Release(buy);
    Pass(1);
    EXPECT_EQ(Bought(), 1);

    game.buttonWithHold.Press(buy, hold);
    Pass(0.3);
    game.buttonWithHold.Release(buy);
    Pass(1);
    EXPECT_EQ(Bought(), 1);
}

TEST_F(HoldTest, HoldingBuysFasterAndFaster) {
    game.buttonWithHold.Press(buy, hold);
    const struct { double until, bought; } rhythm[] = {{0.34, 0}, {0.36, 1}, {0.74, 4}, {0.78, 6}, {1.2, 14}};
    double now = 0;
    // The times count from the press, so each step passes just the difference.
    for (const auto& [until, expected] : rhythm) {
        Pass(until - now);
        now = until;
        EXPECT_NEAR(Bought(), expected, 1) << until;
    }
    const double before = Bought();
    Pass(0.5);
    // At 0.011 s a round, half a second gives about 90 purchases, so 70 leaves some room.
    EXPECT_GT(Bought() - before, 70); // two every 0.01 s and a frame
    game.buttonWithHold.Release(buy);
    Pass(0.02);
    const double after = Bought();
    Pass(1);
    EXPECT_EQ(Bought(), after);
}

TEST_F(HoldTest, SlidingOffInTimeBuysNothing) {
    game.buttonWithHold.Press(buy, hold);
    Pass(0.1);
    game.buttonWithHold.Leave(buy);
    Pass(1);
    game.buttonWithHold.Release(buy);
    Pass(1);
    EXPECT_EQ(Bought(), 0);

    game.buttonWithHold.Press(buy, hold);
    Pass(0.3);
    game.buttonWithHold.Leave(buy); // too late: goes on until the release
    Pass(0.5);
    EXPECT_GT(Bought(), 4);
    game.buttonWithHold.Release(buy);
}

TEST_F(HoldTest, TwoThumbsBothCount) {
    const std::string other = "UnlockHandler.UnlockMK2";
    game.buttonWithHold.Press(buy, hold);
    game.buttonWithHold.Press(other, "");
    game.buttonWithHold.Release(other);
    game.buttonWithHold.Release(buy);
    EXPECT_EQ(Bought(), 1);
    EXPECT_TRUE(MM.MKUnlockedBool[2]);
}

TEST_F(HoldTest, AHoldThatCannotPayIsRefusedAloudOnceAndBuysAsSoonAsItCan) {
    // Take empties the events, so each call counts the refusals since the last one.
    const auto refusals = [this] { return std::ranges::count(game.events.Take(), Event{Event::Sound, "PurchaseDeniedClip"}); };
    MM.QuorbGeneratorsMKLevel[1] = 100; // no second's work pays the next
    // The second hold must be refused aloud again: the single sound is per hold, not per game.
    for (int time = 1; time <= 2; ++time) {
        const double before = Bought();
        MM.Quorbs = 0;
        game.buttonWithHold.Press(buy, hold);
        Pass(1);
        EXPECT_EQ(refusals(), 1);
        EXPECT_EQ(Bought(), before);
        MM.Quorbs = 1e300;
        Pass(0.5);
        EXPECT_GT(Bought(), before);
        MM.Quorbs = 0;
        Pass(0.5);
        game.buttonWithHold.Release(buy);
        Pass(0.1); // it tries once more
        EXPECT_EQ(refusals(), 0);
    }
    game.Tap(buy);
    game.Tap(buy);
    EXPECT_EQ(refusals(), 2);
}
