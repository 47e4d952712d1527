/*
 * A tap 0.3 after the last accepted one leaves the flag alone; one 0.7 after it flips the flag.
 */
#include "TestGame.h"

using DropDownTest = GameTest;

TEST_F(DropDownTest, ItIgnoresTapsWhileItMoves) {
    const auto tap = [&] {
        game.Tap("DropDownButton.DropDownMethod");
        return Flag("DropDownButton.IsDown");
    };
    EXPECT_TRUE(tap());
    Play(0.3);
    EXPECT_TRUE(tap());
    Play(0.4);
    EXPECT_FALSE(tap());
    Play(0.3);
    EXPECT_FALSE(tap());
    Play(0.4);
    EXPECT_TRUE(tap());
}
