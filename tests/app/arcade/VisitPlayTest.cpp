/*
 * Follows a visit to the arcade from the introduction through a game to its reward and back home,
 * and checks when the player may leave. Enter opens the arcade and waits until taps count again.
 * IsHome then tells whether an action led out, and Lock reads what home says about the closed
 * arcade.
 */
#include "Player.h"

namespace {

// At home, with the arcade open.
class InTheArcade : public PlayTest {
protected:
    InTheArcade() {
        MM.LMLevel[LMPosition(0, 3)] = 1;
        MM.MKUnlockedBool[1] = true;
        MM.QuorbGeneratorsMK[1] = 100;
        game.arcadeManager.ArcadeInitializer();
        game.Tap("StartGameSetter.StartButton");
        player.Look({360, 640});
    }

    void Enter() {
        game.Tap("NavigationManager.OpenMainArcade");
        Rest();
    }
    void Rest() { // until a double tap would be over
        player.Play(0.9);
    }
    bool IsHome() const { return game.navigationManager.Showing("Generators"); }
    std::string Lock() const { return std::get<std::string>(game.Read("NavigationManager.MainArcadeClosed")); }
};

}

TEST_F(InTheArcade, AGameFromTheIntroductionToItsReward) {
    Enter();
    player.Find("SNEK");
    player.Click("START");
    // Past the countdown of 4 s, as a score needs a game in play.
    player.Play(4.1);
    EXPECT_TRUE(std::get<bool>(game.Read("ArcadeManager.InPlay")));
    game.arcadeManager.Score(90'000);
    game.Tap("ArcadeManager.EndGameButton");

    // The ticks arrive, and until then nobody leaves.
    player.Play(0.5);
    const auto fill = [&] { return std::get<double>(game.Read("ArcadeManager.RewardFill")); };
    const double early = fill();
    // Strictly between the ends: the reward has begun to arrive and is not yet there.
    EXPECT_TRUE(early > 0 && early < 1);
    for (const char* text : {"90.00k", "NEW BEST", "+90.00k POINTS"})
        player.Find(text);
    // Without this pause the refusals below could come from the guard against double taps and
    // would say nothing about the reward.
    Rest();
    player.Click("CONTINUE");
    player.Key(Qt::Key_Return);
    player.Key(Qt::Key_Escape);
    EXPECT_FALSE(IsHome());

    // Long enough for the reward to arrive in full, after which the same button works.
    player.Play(20);
    EXPECT_EQ(fill(), 1);
    player.Find("+" + player.Text("TextHandler.MK1RewardGainsText"));
    EXPECT_EQ(MM.ArcadePoints, 90'000);
    player.Click("CONTINUE");
    EXPECT_TRUE(IsHome());
    EXPECT_EQ(Lock(), "IN 30:00 OF PLAY");
}

// The fingers that steered the game may come down once more where its summary now stands, and so at home.
TEST_F(InTheArcade, ATapTooManySkipsNeitherTheRewardNorHome) {
    Enter();
    player.Click("START");
    player.Play(4.1);
    // Ended without scoring, so only the guard against stray taps can hold the summary here.
    game.Tap("ArcadeManager.EndGameButton");
    player.Play(0.1);
    // The taps fall 0.1, 0.4 and 0.7 s after the end. None may close the summary.
    for (int tap = 0; tap < 3; ++tap) {
        player.Click("CONTINUE");
        player.Play(0.3);
    }
    EXPECT_FALSE(IsHome());
    Rest();
    // Noted while the summary is still shown. The first tap here leads home, and the second, 0.1 s
    // later, meets FLEET and must not open it.
    const QPoint button(135, player.Find("CONTINUE").y()); // where FLEET comes to lie
    for (int tap = 0; tap < 2; ++tap) {
        QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, button);
        player.Play(0.1);
        EXPECT_TRUE(IsHome());
    }
    Rest();
    player.Click("FLEET");
    EXPECT_FALSE(IsHome());
}

TEST_F(InTheArcade, LeavingIsToldWhatItCosts) {
    Enter();
    player.Find("Even if you leave, the arcade closes for 30 min of play.");
    player.Click("LEAVE");
    EXPECT_TRUE(IsHome());
    EXPECT_EQ(Lock(), "IN 30:00 OF PLAY");
}

TEST_F(InTheArcade, TheWayBackWaitsForAGameAndItsReward) {
    const auto backLeaves = [&] {
        player.Key(Qt::Key_Escape);
        return IsHome();
    };
    Enter();
    EXPECT_TRUE(backLeaves()); // from the introduction
    // Leaving has closed the arcade, so the wait is cleared to get in a second time.
    MM.ArcadeCooldown = 0;
    Enter();
    player.Key(Qt::Key_Return);               // START
    // The times add up: 0.1 s is within the countdown and 4.1 s is in the game.
    for (const double seconds : {0.1, 4.0}) { // from neither the countdown nor the game
        player.Play(seconds);
        EXPECT_FALSE(backLeaves());
    }
    game.Tap("ArcadeManager.EndGameButton");
    player.Play(1);
    EXPECT_TRUE(backLeaves()); // from the summary
}
