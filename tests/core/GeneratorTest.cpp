#include "TestGame.h"
#include "ui/Converter.h"

namespace {

using GeneratorTest = GameTest;

const std::vector<Event> denied = {{Event::Sound, "PurchaseDeniedClip"}};
const std::vector<Event> bought = {{Event::Sound, "GeneratorUpgrade"}};

}

TEST_F(GeneratorTest, EveryMarkProducesTheOneBelowFromTheNextTickOn) {
    BeginTheFirstDay();
    MM.Quorbs = 0;
    MM.QuorbGeneratorsMK[3] = 2;
    const auto tick = [&] { game.Frame(8); };
    tick();
    EXPECT_EQ(MM.QuorbGeneratorsMK[2], 2);
    EXPECT_EQ(MM.QuorbGeneratorsMK[1], 0);
    tick();
    EXPECT_EQ(MM.QuorbGeneratorsMK[1], 2);
    EXPECT_EQ(MM.Quorbs, 0);
    tick();
    EXPECT_EQ(MM.Quorbs, 2);
    EXPECT_EQ(MM.CurrentXP, 2);
    EXPECT_EQ(MM.QuorbsEarned[ThisLoop], 2);
    EXPECT_EQ(MM.QuorbGeneratorsMKAllTime[1], 6);
    EXPECT_EQ(MM.Ticks[AllTime], 3);
}

TEST_F(GeneratorTest, ATickCountsEverywhere) {
    BeginTheFirstDay();
    MM.QuorbsEarned[AllTime] = MM.CurrentLoopQuorbProgress = 0;
    MM.QuorbGeneratorsMK[1] = 5;
    game.Frame(8);
    MM.ShipUnlocked[3] = MM.ShipUnlocked[4] = true; // their counters run only from here
    game.Frame(8);
    for (const BigDouble& ticks : {MM.Ticks[ThisLoop], MM.Ticks[ThisConstruction], MM.Ticks[AllTime]})
        EXPECT_EQ(ticks, 2);
    EXPECT_EQ(MM.AchievementTickProgress, 2);
    for (const BigDouble& quorbs :
         {MM.QuorbsEarned[ThisLoop], MM.QuorbsEarned[ThisConstruction], MM.QuorbsEarned[AllTime], MM.AchievementQuorbProgress})
        EXPECT_EQ(quorbs, 10);
    EXPECT_EQ(MM.CurrentLoopTickProgress, 1);
    EXPECT_EQ(MM.CurrentLoopQuorbProgress, 5);
    EXPECT_EQ(MM.ShipRankProgress[4], 5);

    MM.CurrentXP = MM.GoalXP;
    game.Frame(8);
    EXPECT_EQ(MM.AllTimeLP, 1);
    EXPECT_EQ(MM.AchievementPlayerLevelProgress, 1);
}

TEST_F(GeneratorTest, BonusesRaiseExactlyWhatTheyName) {
    for (int mark = 1; mark <= 8; ++mark)
        MM.QuorbGeneratorsMK[mark] = 10;
    game.bonuses.Raise(Feature::Core, {Goal::Output, 2}, [] { return 1.5; });
    game.bonuses.Raise(Feature::Core, Goal::Quorbs, [] { return 3; });
    game.bonuses.Raise(Feature::Core, Goal::AllOutput, [] { return 2; });
    EXPECT_EQ(game.generatorManager.QuorbProduction(), 60);
    EXPECT_EQ(game.generatorManager.MKProduction(1), 20);
    EXPECT_EQ(game.generatorManager.MKProduction(2), 30);
    EXPECT_EQ(game.generatorManager.MKProduction(8), 20);
    EXPECT_EQ(game.bonuses.Share(Feature::Core, {Goal::Output, 2}), 1.5);
}

// The steps are single-precision constants, which prices far into the game depend on.
TEST_F(GeneratorTest, PricesFollowTheirFormula) {
    game.tuning.Set("GeneratorManager.MK1StartCost", 1);
    game.tuning.Set("GeneratorManager.MK1CostExponent", 10);
    game.tuning.Set("GeneratorManager.MK1GrowthExponent", 0);
    game.tuning.Set("GeneratorManager.MK6StartCost", 7);
    game.tuning.Set("GeneratorManager.MK6CostExponent", 1.5);
    game.tuning.Set("GeneratorManager.MK6GrowthExponent", 0.25);

    EXPECT_EQ(game.generatorManager.MKCost(6), 7);
    MM.QuorbGeneratorsMKLevel[6] = 2;
    EXPECT_DOUBLE_EQ(game.generatorManager.MKCost(6).ToDouble(), 7 * std::pow(2, 2 * (1 + 2 * 0.006000000052154064)));

    MM.QuorbGeneratorsMKLevel[1] = 999;
    EXPECT_NEAR(Log10(game.generatorManager.MKCost(1)), 999, 1e-9);
    MM.QuorbGeneratorsMKLevel[1] = 1000;
    EXPECT_NEAR(Log10(game.generatorManager.MKCost(1)), 1001.0000000474975, 1e-9);

    game.bonuses.Raise(Feature::Core, {Goal::MarkPrice, 1}, [] { return 10; });
    EXPECT_NEAR(Log10(game.generatorManager.MKCost(1)), 1000.0000000474975, 1e-9);
}

TEST_F(GeneratorTest, APurchaseOfExactlyTheBalanceCountsEverywhere) {
    game.bonuses.Raise(Feature::Core, {Goal::BoughtAtOnce, 1}, [] { return 6; });
    game.bonuses.Raise(Feature::Core, {Goal::BoughtAtOnce, 2}, [] { return 6; });
    game.tuning.Set("FleetManager.Ship1StartRankRequirement", 1000);
    for (const int mark : {1, 2}) {
        const std::string buy = "GeneratorManager.BuyMK" + std::to_string(mark);
        MM.Quorbs = 1e9;
        game.Tap(buy); // still locked
        EXPECT_EQ(game.events.Take(), denied);
        game.Tap("UnlockHandler.UnlockMK" + std::to_string(mark));
        EXPECT_EQ(MM.QuorbGeneratorsMK[mark], 6);
        EXPECT_EQ(MM.QuorbGeneratorsMKAllTime[mark], 0);

        game.events.Take();
        MM.Quorbs = game.generatorManager.MKCost(mark);
        game.Tap(buy);
        EXPECT_EQ(game.events.Take(), bought);
        EXPECT_EQ(MM.Quorbs, 0);
        EXPECT_EQ(MM.QuorbGeneratorsMKLevel[mark], 2);
        EXPECT_EQ(MM.QuorbGeneratorsMK[mark], 12);
        EXPECT_EQ(MM.QuorbGeneratorsMKManual[mark], 12);
        EXPECT_EQ(MM.QuorbGeneratorsMKAllTime[mark], mark == 1 ? 6 : 1);
        EXPECT_EQ(MM.ManualGensAllTime, 12 * mark);
        EXPECT_EQ(MM.AchievementManualGenProgress, 12 * mark);
        EXPECT_TRUE(MM.MKUnlockedThisLoop[mark]);
        EXPECT_EQ(MM.ShipRankProgress[1], 12 * mark);

        game.Tap(buy);
        EXPECT_EQ(game.events.Take(), denied);
        EXPECT_EQ(MM.QuorbGeneratorsMKLevel[mark], 2);
    }
    game.Close();
    Game next(machine.platform());
    next.Start();
    EXPECT_EQ(next.state.QuorbGeneratorsMKLevel, MM.QuorbGeneratorsMKLevel); // or prices would leap
}

TEST_F(GeneratorTest, AutomationBuysInSilence) {
    MM.AutomationPurchasing = true;
    MM.Quorbs = 1e9;
    game.Tap("GeneratorManager.BuyMK1");
    game.Tap("UnlockHandler.UnlockMK1");
    game.Tap("GeneratorManager.BuyMK1");
    game.generatorManager.OfflineBuyMK(1);
    EXPECT_EQ(MM.QuorbGeneratorsMK[1], 3);
    EXPECT_TRUE(game.events.Take().empty());
}

TEST_F(GeneratorTest, UnlockingTakesTheStartCostAndNotesTheFirstTime) {
    MM.Quorbs = game.generatorManager.MKStartCost(3) - 1;
    game.Tap("UnlockHandler.UnlockMK3");
    EXPECT_TRUE(Flag("UnlockHandler.MK3Overlay"));
    EXPECT_TRUE(game.events.Take().empty());

    MM.Quorbs += 1;
    game.Tap("UnlockHandler.UnlockMK3");
    EXPECT_FALSE(Flag("UnlockHandler.MK3Overlay"));
    EXPECT_EQ(MM.Quorbs, 0);
    EXPECT_EQ(MM.MKFirstTimeUnlocked[3], "2191-04-30 - 18:00");

    MM.ShipFirstUnlockStat[8] = true;
    MM.Quorbs = 1e30;
    EXPECT_EQ(Text("UnlockHandler.MK4LoopOverlay"), "OPENS WITH A LOOP MODIFIER");
    MM.ShipFirstUnlockStat[3] = true;
    EXPECT_EQ(Text("UnlockHandler.MK4LoopOverlay"), "OPENS WITH THE MODIFIER FOURTH FORGE");
    MM.LMLevel[LMPosition(4)] = 1;
    EXPECT_EQ(Text("UnlockHandler.MK4LoopOverlay"), "");
    game.Tap("UnlockHandler.UnlockMK4");
    EXPECT_TRUE(MM.MKFirstUnlockStat[4]);
    EXPECT_EQ(MM.MKFirstTimeUnlocked[4], "");
}

TEST_F(GeneratorTest, RowsSayWhatTheMarksDo) {
    MM.QuorbGeneratorsMK[1] = 999;
    MM.QuorbGeneratorsMK[3] = 1500;
    MM.QuorbGeneratorsMK[8] = 1e40;
    EXPECT_EQ(Text("TextHandler.MK1GeneratorsOwnedText"), "999");
    EXPECT_EQ(Text("TextHandler.MK1OutputText"), "THE MK1 GENERATOR(S) PRODUCE 999.00 QUORBS PER TICK");
    EXPECT_EQ(Text("TextHandler.MinimizedMK3OutputText"), "1.50k MK2 GENS PER TICK");
    EXPECT_EQ(Text("TextHandler.MK8GeneratorsOwnedText"), "1.00e40");
    EXPECT_EQ(Text("TextHandler.QuorbsPerTickText"), "999.00 / TICK");
}

TEST_F(GeneratorTest, RowsTellWhatATickBringsWithAllBonuses) {
    BeginTheFirstDay();
    game.bonuses.Raise(Feature::Core, Goal::Quorbs, [] { return 3e40; });
    game.bonuses.Raise(Feature::Core, Goal::AllOutput, [] { return 2; });
    game.booster.BoosterAd();
    MM.LPBonusLevel[1] = 4;
    for (int mark = 1; mark <= markCount; ++mark) {
        MM.MKUnlockedBool[mark] = true;
        MM.QuorbGeneratorsMK[mark] = 7 * mark;
        game.bonuses.Raise(Feature::Core, {Goal::Output, mark}, [=] { return 1.5 * mark; });
    }
    Numbered<std::string, markCount> told;
    for (int mark = 1; mark <= markCount; ++mark)
        told[mark] = Text("TextHandler.MinimizedMK" + std::to_string(mark) + "OutputText");
    EXPECT_EQ(Text("TextHandler.MK1OutputText"), "THE MK1 GENERATOR(S) PRODUCE " + told[1]);
    const std::string perTick = Text("TextHandler.QuorbsPerTickText");

    const BigDouble quorbs = MM.Quorbs;
    const auto generators = MM.QuorbGeneratorsMK;
    game.Frame(8);
    const std::string made = Display(MM.Quorbs - quorbs, TwoDecimals);
    EXPECT_EQ(told[1], made + " QUORBS PER TICK");
    EXPECT_EQ(perTick, made + " / TICK");
    for (int mark = 2; mark <= markCount; ++mark) {
        const BigDouble more = MM.QuorbGeneratorsMK[mark - 1] - generators[mark - 1];
        EXPECT_EQ(told[mark], Display(more, TwoDecimals) + " MK" + std::to_string(mark - 1) + " GENS PER TICK");
    }
}

TEST_F(GeneratorTest, CollapsedRowsStayCollapsedUntilTheirButtonOpensThem) {
    MM.MKUnlockedBool[3] = true;
    const auto collapsed = [&](int mark) { return Flag("StartGameSetter.MinimizedGenerator" + std::to_string(mark)); };
    game.Tap("StartGameSetter.ChangeMK3State");
    EXPECT_TRUE(collapsed(3));
    game.Tap("StartGameSetter.MaximizeAllGenerators");
    EXPECT_FALSE(collapsed(3));
    MM.Quorbs = 1e9;
    game.Tap("UnlockHandler.UnlockMK1");
    EXPECT_TRUE(collapsed(3));

    game.Tap("StartGameSetter.MaximizeAllGenerators");
    game.Tap("StartGameSetter.ChangeMK3State"); // collapses what is shown in full
    EXPECT_TRUE(collapsed(3));
    game.Tap("StartGameSetter.ChangeMK3State");
    EXPECT_FALSE(collapsed(3));

    MM.MKGenIsMinimized[5] = true; // a locked mark shows its full row with the price
    EXPECT_FALSE(collapsed(5));
}
