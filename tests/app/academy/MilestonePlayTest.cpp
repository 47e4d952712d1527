#include "Player.h"

// Ten blueprints for the first milestones, all by taps.
TEST(Milestones, AreFilledByTapsAndCelebratedBeforeTheNextOneTakesAny) {
    TestMachine machine;
    Player player(machine);
    Game& game = player.game;
    MasterManager& MM = game.state;
    game.Tap("StartGameSetter.StartButton");
    BuildShips(MM, 7);
    MM.FirstAcademyMainOpen = MM.OutpostBuilt = MM.FirstMissionDone = MM.FirstLootClaimDone = true;
    MM.ProjectLevel[1] = 10;
    MM.Blueprints = 10;
    game.tuning.Set("ConstructionMilestones.Milestone1Requirement", 2);
    game.tuning.Set("ConstructionMilestones.Milestone1Bonus1", 7);
    game.tuning.Set("ConstructionMilestones.Milestone2Requirement", 3);
    player.Look();
    game.navigationManager.Open("MilestonesPanel");
    const auto settle = [&] { // until nothing keeps off a double tap any more
        player.Play(0);
        player.Draw();
        player.Play(0.5);
    };
    settle();
    player.Find("Nothing yet. What a milestone gives outlasts every loop reset.");

    // On the topmost card, one goes in, out and in again.
    const QPoint insert = player.Find("INSERT");
    const auto tap = [&](QPoint at) {
        QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, at);
        player.Play(0);
    };
    EXPECT_FALSE(player.Showing("−1"));
    tap(insert);
    player.Find("1 / 2");
    EXPECT_EQ(MM.Blueprints, 9);
    EXPECT_TRUE(player.Answers("9"));
    tap(player.Find("−1"));
    player.Find("0 / 2");
    EXPECT_EQ(MM.Blueprints, 10);
    EXPECT_EQ(player.Find("INSERT"), insert);

    // It is complete with two; what the finger does too much goes nowhere.
    for (int times = 0; times < 4; ++times)
        tap(insert);
    EXPECT_TRUE(MM.MilestoneAcquired[1]);
    EXPECT_EQ(MM.Blueprints, 8);
    player.Find("MILESTONE REACHED");
    player.Find("x7.00");
    player.Play(0.4); // it rises
    player.Photograph("milestone-new");

    player.Play(3);
    EXPECT_TRUE(game.navigationManager.Showing("MilestoneAnimation"));
    EXPECT_TRUE(player.PlayUntil([&] { return !game.navigationManager.PanelIsOpen(); }, 0.6));
    player.Draw();
    tap(insert);
    EXPECT_EQ(MM.Blueprints, 8);
    settle();
    tap(insert);
    EXPECT_EQ(MM.MilestoneProgress[2], 1);
    player.Find("1 / 3");
}
