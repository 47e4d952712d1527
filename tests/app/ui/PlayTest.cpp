#include "Player.h"

TEST(Play, ANewerNoticeReplacesTheOlderOfItsKind) {
    TestMachine machine;
    Player player(machine);
    player.game.Tap("StartGameSetter.StartButton");
    player.Look();
    for (int level = 1; level <= 3; ++level) {
        player.game.playerManager.LevelUp();
        player.Play(0.1);
        player.Find("Reached LVL " + QString::number(level));
    }
    player.game.Tap("SaveSystem.ManualSaveGame");
    player.Play(0);
    player.Find("Game Saved!"); // at once
    for (int level = 4; level <= 9; ++level)
        player.game.playerManager.LevelUp();
    player.Play(0);
    player.Find("Game Saved!");
    EXPECT_TRUE(player.PlayUntil([&] { return !player.Texts().contains("Game Saved!"); }));
    player.Find("Reached LVL 9");
}

TEST(Play, StatisticsOfferThePeriodsThatWereMetAndOneChangesAllUnderIt) {
    TestMachine machine;
    Player player(machine);
    MasterManager& MM = player.game.state;
    player.game.Tap("StartGameSetter.StartButton");
    player.game.navigationManager.Open("StatisticsPage");
    MM.QuorbGeneratorsMKAllTime[2] = 4321; // of a construction before this one
    MM.QuorbGeneratorsMK[2] = 7;
    MM.QuorbsEarned[ThisLoop] = 555;
    player.Look();
    const auto periods = [&] { return player.Texts().filter(QRegularExpression("^(THIS|LAST)")); };
    EXPECT_TRUE(periods().isEmpty());
    player.Find("4.32k");
    player.Click("NOW");
    player.Find("7.00");
    EXPECT_FALSE(player.Texts().contains("4.32k") || player.Texts().contains("Diamonds gained"));

    MM.ShipFirstUnlockStat[3] = true;
    player.Play(0);
    EXPECT_EQ(periods(), QStringList{"THIS LOOP"});
    player.Click("THIS LOOP");
    player.Find("555.00");
    EXPECT_FALSE(player.Texts().contains("MK2") || player.Texts().contains("Level"));
    MM.LoopResetsPerformedThisConstruction = MM.LoopResetsPerformedAllTime = 1;
    MM.QuorbsEarned[LastConstruction] = 1;
    player.Play(0);
    EXPECT_EQ(periods().size(), 4);
}

TEST_F(PlayTest, StatisticsStandWhereTheyWereAfterTimeAway) {
    for (const int ship : {3, 5, 6, 7})
        MM.ShipFirstUnlockStat[ship] = true;
    std::ranges::fill(MM.MKFirstUnlockStat, true);
    game.Tap("StartGameSetter.StartButton");
    LookAt("StatisticsPage");
    player.Click("NOW");
    player.Wheel(-30);
    const int before = player.Find("MK1").y();
    game.Pause();
    machine.now.steps += 3600 * DateTime::second;
    game.Resume();
    player.Play(2);
    player.Click("CONTINUE");
    player.Play(0);
    EXPECT_NEAR(player.Find("MK1").y(), before, 80); // a line may have come or gone
}

TEST_F(PlayTest, WholeNumbersAreWrittenInFull) {
    MM.SULevel[1] = 100'000;
    game.Tap("StartGameSetter.StartButton");
    LookAt("ShardTotals");
    player.Find("100000");
}
