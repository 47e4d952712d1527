#include "TestGame.h"

namespace {

class PlayerTest : public GameTest {
protected:
    void TickWithXP(const BigDouble& xp) {
        MM.CurrentXP = xp;
        game.Frame(8);
    }
};

}

TEST_F(PlayerTest, OneLevelATickAndTheRestIsLost) {
    BeginTheFirstDay();
    EXPECT_EQ(MM.GoalXP, 25);
    TickWithXP(24);
    EXPECT_EQ(MM.PlayerLevel, 0);
    game.events.Take();
    TickWithXP(75);
    EXPECT_EQ(MM.PlayerLevel, 1);
    EXPECT_EQ(MM.CurrentXP, 0);
    EXPECT_EQ(MM.AvailableLPLevels, 1);
    EXPECT_EQ(MM.GoalXP, 25 * (1 * 20 + 5));
    const auto events = game.events.Take();
    ASSERT_EQ(events.size(), 1u);
    EXPECT_TRUE(events[0].text.starts_with("Reached LVL 1\n ")) << events[0].text;

    TickWithXP(625);
    EXPECT_EQ(MM.GoalXP, 625 * (2 * 30 + 5));
}

TEST_F(PlayerTest, LateLevelsAreSteeperAndStayFinite) {
    const auto factor = [&](double level) {
        MM.PlayerLevel = level - 1;
        MM.GoalXP = 1;
        game.playerManager.LevelUp();
        return MM.GoalXP.ToDouble();
    };
    EXPECT_EQ(factor(44), 44 * 450 + 5);
    EXPECT_EQ(factor(45), (45 * 460 + 5) * 21.0);
    EXPECT_EQ(factor(75), (75 * 760 + 5) * 321.0 * 26);

    MM.PlayerLevel = 0;
    game.playerManager.LevelInitiator();
    for (int level = 1; level <= 150; ++level)
        game.playerManager.LevelUp();
    EXPECT_NEAR(Log10(MM.GoalXP / 25), 1344, 1);
}

TEST_F(PlayerTest, EveryTenthPointDoublesAllBonuses) {
    MM.QuorbGeneratorsMK[1] = 100;
    MM.AvailableLPLevels = 11;
    game.Tap("PlayerManager.BuyLPQuorbUpgrade");
    EXPECT_EQ(Text("TextHandler.LPQuorbText"), "x1.05");
    EXPECT_EQ(Text("TextHandler.LPQuorbBonus"), "+5%");
    EXPECT_DOUBLE_EQ(game.generatorManager.QuorbProduction().ToDouble(), 105);
    for (int point = 0; point < 8; ++point)
        game.Tap("PlayerManager.BuyLPModUpgrade");
    EXPECT_EQ(Text("TextHandler.LPGoalText"), "9 / 10 LP SPENT FOR X2 EFFECTS");
    game.events.Take();
    game.Tap("PlayerManager.BuyLPModUpgrade");
    EXPECT_EQ(game.events.Take(), (std::vector<Event>{{Event::Sound, "LPPurchase10x"}, {Event::Sound, "LPPurchase"}}));
    EXPECT_EQ(MM.CurrentSpendLPLevels, 0);
    EXPECT_EQ(Text("TextHandler.LPQuorbText"), "x1.10");
    EXPECT_EQ(Text("TextHandler.LPModText"), "x1.90");

    MM.AvailableLPLevels = 0;
    game.Tap("PlayerManager.BuyLPQuorbUpgrade");
    EXPECT_EQ(game.events.Take(), (std::vector<Event>{{Event::Sound, "PurchaseDeniedClip"}}));
    EXPECT_EQ(MM.LPBonusLevel[1], 1);
}

TEST_F(PlayerTest, TheLogTellsWhetherLevelPointsAddUp) {
    for (int level = 0; level < 15; ++level)
        game.playerManager.LevelUp();
    for (int point = 0; point < 12; ++point)
        game.Tap("PlayerManager.BuyLPAcademyUpgrade");
    const auto logged = [&] {
        machine.log.clear();
        game.playerManager.CompareLP();
        return machine.log;
    };
    EXPECT_EQ(logged(), (std::vector<std::string>{"Current LP: 15", "Calculated LP: 15", "Calculated LP FromLevels: 15"}));
    MM.AvailableLPLevels += 1;
    EXPECT_EQ(logged().back(), "WRONG LP");
}

TEST_F(PlayerTest, SettingsGoAroundAndAreMendedAfterLoading) {
    for (const char* step : {"LOW", "MID", "HIGH", "OFF"}) {
        game.Tap("StartGameSetter.OnDimButton");
        EXPECT_EQ(Text("StartGameSetter.DimButtonText"), step);
    }
    game.Tap("StartGameSetter.Set120FPS");
    EXPECT_TRUE(Flag("StartGameSetter.FPS120"));
    MM.DimScreenSetting = 7;
    MM.FPSSetting = 0;
    game.saveSystem.CheckEverythingOnLoad();
    EXPECT_EQ(MM.DimScreenSetting, 0);
    EXPECT_TRUE(Flag("StartGameSetter.FPS60"));

    game.Tap("SoundManager.ChangeSoundEffectBool");
    game.events.Take();
    game.Tap("StartGameSetter.ChangeMK1State");
    EXPECT_TRUE(game.events.Take().empty());
}
