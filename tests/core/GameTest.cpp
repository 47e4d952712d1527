#include "TestGame.h"

TEST_F(GameTest, ANewGameHasEnoughForTheFirstGenerator) {
    EXPECT_EQ(MM.Username, "Unknown");
    EXPECT_EQ(MM.FPSSetting, 1);
    EXPECT_TRUE(MM.BoosterAdPhase0 && MM.SMPhaseActive[1]);
    EXPECT_EQ(MM.QuorbsEarned[AllTime], MM.Quorbs);
    EXPECT_GE(MM.Quorbs, game.generatorManager.MKStartCost(1));
    EXPECT_TRUE(game.navigationManager.Showing("Generators"));
}

TEST_F(GameTest, OneTickAFrameAndTheRestIsDropped) {
    game.Frame(20);
    EXPECT_EQ(MM.Ticks[AllTime], 1);
    game.Frame(7.9);
    EXPECT_EQ(MM.Ticks[AllTime], 1);
    EXPECT_NEAR(std::get<double>(game.Read("TickHandler.TickFill")), 7.9 / 8, 1e-6);
    game.Frame(0.1);
    EXPECT_EQ(MM.Ticks[AllTime], 2);
    EXPECT_EQ(Text("TextHandler.TickText"), "1 TICK = 8.00 SECONDS");
}

TEST_F(GameTest, ATickNeverTakesNoTime) {
    game.bonuses.Raise(Feature::Core, Goal::TickReduction, [] { return 5; });
    EXPECT_EQ(game.tickHandler.MaxTickTime(), 3);
    game.bonuses.Raise(Feature::Core, Goal::TickReduction, [] { return 4; });
    EXPECT_FLOAT_EQ(game.tickHandler.MaxTickTime(), 0.05f);
    game.Frame(0.01);
    EXPECT_EQ(MM.Ticks[AllTime], 0);
}

TEST_F(GameTest, IsThereAgainAfterClosing) {
    game.Tap("UnlockHandler.UnlockMK1");
    Play(60);
    game.Close();

    Game next(machine.platform());
    next.Start();
    for (int frame = 0; frame < 30; ++frame)
        next.Frame(1 / 30.0);
    EXPECT_TRUE(next.navigationManager.Showing("Title"));
    next.Tap("StartGameSetter.StartButton");
    EXPECT_EQ(next.state.QuorbGeneratorsMK[1], 1);
    EXPECT_EQ(next.state.Quorbs, MM.Quorbs);
    EXPECT_NEAR(next.state.PlayTimeInSeconds, 60, 0.1);
    EXPECT_EQ(next.state.FirstTimeOpened, MM.FirstTimeOpened);
}

TEST_F(GameTest, GoesBackOneLayerAtATime) {
    EXPECT_FALSE(game.navigationManager.Back());
    EXPECT_TRUE(game.navigationManager.Showing("Generators"));
}
