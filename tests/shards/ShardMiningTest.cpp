#include "shards/ShardTest.h"

namespace {

class ShardMiningTest : public ShardTest {
protected:
    // The stages whose flags are set, 7 for the cooldown.
    std::string Active() const {
        std::string stages;
        for (int phase = 1; phase <= 6; ++phase)
            stages += MM.SMPhaseActive[phase] ? std::to_string(phase) : "";
        return stages + (MM.SMCooldownActive ? "7" : "");
    }
    // A digit a stage.
    std::string Progress() const {
        std::string digits;
        for (const int ticks : MM.SMPhaseTickProgress)
            digits += std::to_string(ticks);
        return digits + std::to_string(MM.SMCooldownTickProgress);
    }
    std::string Covered() const {
        std::string stages;
        for (int phase = 1; phase <= 6; ++phase)
            stages += Flag("ShardMining." + StageName(phase) + "CompletedOverlay") ? std::to_string(phase) : "";
        return stages + (Flag("ShardMining.SMCooldownOverlay") ? "7" : "");
    }

    std::vector<int> TicksThatPay(int ticks) {
        std::vector<int> paying;
        for (int tick = 1; tick <= ticks; ++tick) {
            const BigDouble before = MM.Shards;
            Ticks(1);
            if (MM.Shards != before)
                paying.push_back(tick);
        }
        return paying;
    }

    void Shorten(int phase, int ticks) {
        const std::string modifier = "LM" + std::to_string(44 + phase);
        Tune("LoopModifiers." + modifier + "BonusExponent", ticks);
        Set(modifier + "Level", 1);
    }
    void GiveBadge() {
        game.bonuses.Raise(Feature::Core, Goal::OperationsAtOnce, [] { return 2; });
    }
    void BuyElysium(double factor) {
        Tune("DiamondShop.ElysiumOperationsCompletedBonus", factor);
        Set("ElysiumCardPurchased", true);
    }

    // What the action changes of the balance, the statistics and the counts of mining.
    Amounts Earns(const std::function<void()>& action) {
        return ChangesOf("Shards NewSM AchievementShard AchievementOperations", action);
    }
    static Amounts Mined(double shards, double operations) {
        return By(shards, "Shards ShardsThisLoop ShardsThisConstruction ShardsAllTime AchievementShardProgress") +
               By(operations, "NewSMOperationsCompleted NewSMOperationsThisLoop NewSMOperationsThisCR NewSMOperationsAllTime "
                              "NewSMOpsFromMining AchievementOperationsProgress");
    }
};

class ShardsAwayTest : public ShardMiningTest {
protected:
    void Away(int ticks) { ComeBackAfter(8 * ticks); }
    // The run gets no turn meanwhile.
    void LiveTicks(int ticks) {
        for (int tick = 0; tick < ticks; ++tick)
            game.tickHandler.Frame(8);
    }
    std::string Summary() const { return Shown("OperationsOfflineGainsText") + " " + Shown("ShardsOfflineGainsText"); }
};

}

// The cycle

TEST_F(ShardMiningTest, OneStageCountsATickAndTheNextBeginsWithTheNext) {
    StagesLast({2, 1, 3, 1, 1, 2, 2});
    const struct {
        const char *progress, *active, *covered;
        double shards;
    } ticks[] = {
        {"0000000", "1", "", 0},      {"1000000", "1", "", 0},      {"2000000", "2", "1", 0},       {"2100000", "3", "12", 0},
        {"2110000", "3", "12", 0},    {"2120000", "3", "12", 0},    {"2130000", "4", "123", 0},     {"2131000", "5", "1234", 0},
        {"2131100", "6", "12345", 0}, {"2131110", "6", "12345", 0}, {"2131120", "7", "1234567", 1}, {"2131121", "7", "1234567", 1},
        {"0000002", "1", "", 1},      {"1000002", "1", "", 1},
    };
    for (const auto& [progress, active, covered, shards] : ticks) {
        ASSERT_EQ(Progress(), progress);
        EXPECT_EQ(Active(), active) << progress;
        EXPECT_EQ(Covered(), covered) << progress;
        EXPECT_EQ(MM.Shards, shards) << progress;
        Ticks(1);
    }
    EXPECT_EQ(TicksThatPay(32), (std::vector{8, 20, 32}));
    EXPECT_EQ(Progress(), "2131120");
}

TEST_F(ShardMiningTest, ItStandsStillWithoutShip5) {
    Ticks(4);
    MM.ShipUnlocked[5] = false;
    Ticks(30);
    EXPECT_EQ(Progress(), "3100000");
    BuildShip5();
    EXPECT_EQ(TicksThatPay(40), (std::vector{14, 35}));
}

TEST_F(ShardMiningTest, EachPhaseIsShortenedByItsModifierToOneTickAtLeast) {
    for (int phase = 1; phase <= 6; ++phase)
        for (const auto& [cut, lasts] : {std::pair{1, 2}, {2, 1}, {3, 1}, {7, 1}, {0, 3}}) {
            SCOPED_TRACE(StageName(phase) + " less " + std::to_string(cut));
            Shorten(phase, cut);
            for (int stage = 1; stage <= 7; ++stage)
                EXPECT_EQ(Shown(StageName(stage) + "TickGoalText"), std::to_string(stage == phase ? 3 - cut : 3) + " TICKS");
            EXPECT_EQ(Fill("ShardMining." + StageName(phase) + "Fill"), cut >= 3 ? 1 : 0);
            EXPECT_EQ(Fill("ShardMining.StageProgress"), 0);
            EXPECT_EQ(TicksThatPay(18 + lasts), std::vector{15 + lasts});
            ASSERT_EQ(Progress() + Active(), "00000031");
        }
}

TEST_F(ShardMiningTest, AGoalThatFallsBelowTheProgressEndsThePhaseWithTheNextTick) {
    StagesLast({30, 3, 3, 3, 3, 3, 4});
    Ticks(12);
    EXPECT_EQ(Shown("SMPhase1TickProgressText"), "18");
    EXPECT_EQ(Fill("ShardMining.SMPhase1Fill"), 0.4f);
    game.tickHandler.Frame(2);
    EXPECT_DOUBLE_EQ(Fill("ShardMining.StageProgress"), 12.25 / 30);
    Shorten(1, 20);
    EXPECT_EQ(Fill("ShardMining.StageProgress"), 1);
    EXPECT_EQ(Shown("SMPhase1TickProgressText"), "-2");
    EXPECT_EQ(Active(), "1");
    game.tickHandler.Frame(6);
    EXPECT_EQ(Active(), "2");

    Ticks(16);
    EXPECT_EQ(Shown("SMPhase6TickProgressText"), "0");
    EXPECT_EQ(Shown("SMCooldownTickProgressText"), "3");
    EXPECT_EQ(Fill("ShardMining.SMCooldownFill"), 0.25);
}

TEST_F(ShardMiningTest, AnOperationIsPaidBeforeItIsCounted) {
    EXPECT_EQ(Earns([&] { Ticks(21); }), Mined(1, 1));
    EXPECT_EQ(Earns([&] { Ticks(21); }), Mined(1.5, 1));
    GiveBadge();
    EXPECT_EQ(Earns([&] { Ticks(21); }), Mined(2 * 2, 2));
    EXPECT_EQ(Earns([&] { Ticks(21); }), Mined(2 * 3, 2));
    EXPECT_EQ(Shown("OperationsOfflineGainsText"), "0");
}

TEST_F(ShardMiningTest, AnOperationBringsShip5OneRankAtMost) {
    Tune("FleetManager.Ship5StartRankRequirement", 3);
    GiveBadge();
    const auto ship = [&] { return std::tuple(MM.ShipRank[5], MM.ShipRankPoints[5], MM.ShipRankProgress[5].ToDouble()); };
    Ticks(21);
    EXPECT_EQ(ship(), std::tuple(0, 0, 2));
    Ticks(21);
    EXPECT_EQ(ship(), std::tuple(1, 1, 1));
    MM.ShipRankProgress[5] = 1e9;
    Ticks(21);
    EXPECT_EQ(MM.ShipRank[5], 2);
}

TEST_F(ShardMiningTest, AnOperationTellsOfItsTwoAchievements) {
    Tune("AchievementManager.OperationsStartGoal", 2);
    Tune("AchievementManager.ShardStartGoal", 4);
    const auto told = [&] {
        Changes([&] { Ticks(21); });
        std::string families;
        for (const Event& event : heard)
            for (const char* family : {" Operations", " Shard"})
                families += event.text.find(family) != std::string::npos ? family : "";
        return families;
    };
    EXPECT_EQ(told(), "");
    EXPECT_EQ(told(), " Operations");
    EXPECT_EQ(told(), " Operations Shard");
}

// The yield

TEST_F(ShardMiningTest, FleetModifiersLevelPointsShopsBoosterAndLanesActOnTheYield) {
    const Amounts tuning = {{"FleetManager.RU2ShardBaseBonus", 1},  {"FleetManager.EvoBonusDemeter1", 3},
                            {"LoopModifiers.LM42BonusExponent", 5}, {"PlayerManager.LPShardBonus", 6},
                            {"DiamondShop.JunoShardsBonus", 11},    {"RewardLanes.ElysiumBonusList9", 13},
                            {"AdManager.BoosterAdPhase1Bonus", 17}};
    for (const auto& [name, value] : tuning)
        Tune(name, value);
    MM.ShipCrewLevel[5] = 1;
    MM.PlayerLevel = 1000;
    const std::pair<std::function<void()>, double> sources[] = {
        {[&] { MM.InstallLevel[5][2] = 1; }, 2},
        {[&] { MM.ShipEvoLevel[5] = 1; }, 3},
        {[&] { Set("LM42Level", 1); }, 5},
        {[&] { Set("LPShardBonusLevel", 1); }, 7},
        {[&] { Set("JunoCardPurchased", true); }, 11},
        {[&] { game.Tap("RewardLanes.ClaimElysium9"); }, 13},
        {[&] { Request("Booster"); }, 17},
        {[&] { Tune("ShardMining.TotalShardBonus", 19); }, 19},
    };
    double expected = 1;
    for (const auto& [source, factor] : sources) {
        source();
        ASSERT_EQ(Yield(), expected *= factor) << factor;
    }
    Ticks(18);
    EXPECT_EQ(MM.Shards, expected);
}

TEST_F(ShardMiningTest, WhatGrowsWithOperationsGrows) {
    Tune("ShardMining.SMShardBonusPerOperation", 0);
    MM.ShipCrewLevel[5] = MM.ShipCrewLevel[6] = 1;
    const struct {
        const char *level, *amount, *raises;
    } cases[] = {
        {"RU3ShardLevel", "FleetManager.RU3ShardBaseBonus", "Quorbs"},
        {"RU4ShardLevel", "FleetManager.RU4ShardBaseBonus", "MK1 MK4"},
        {"RU6ShardLevel", "FleetManager.RU6ShardBaseBonus", "MP"},
        {"RU10ShardLevel", "FleetManager.RU10ShardBaseBonus", "Shards"},
        {"RU1ResearchLevel", "FleetManager.RU1ResearchBaseBonus", "Quorbs"},
        {"LM42v2Level", "LoopModifiers.LM42v2BonusExponent", "Quorbs"},
        {"LM43v2Level", "LoopModifiers.LM43v2BonusExponent", "Shards"},
    };
    for (const auto& [level, amount, raises] : cases) {
        Tune(amount, 1);
        Set(level, 1);
        MM.Operations[ThisLoop] = 1;
        EXPECT_EQ(Moves([&] { Ticks(21); }), By(1.5, raises)) << level;
        Set(level, 0);
    }
}

TEST_F(ShardMiningTest, InItsTickAnOperationComesAfterTheGainsAndBeforeTheLoopGoals) {
    Ticks(17);
    game.bonuses.Raise(Feature::Core, Goal::Quorbs + Goal::ModPoints, [&] { return 1 + game.bonuses.Count(Counted::Operations); });
    MM.ShipUnlocked[3] = true;
    MM.QuorbGeneratorsMK[1] = 1;
    MM.CurrentLoopTickProgress = 1e6;
    MM.Quorbs = 0;
    const BigDouble quorbs = game.generatorManager.QuorbProduction(), batch = game.loopCycle.FinalMPPerBatch();
    game.tickHandler.Frame(8);
    EXPECT_EQ(MM.Quorbs, quorbs);
    EXPECT_EQ(MM.ModPointsToBeGained, 2 * batch);
}

TEST_F(ShardMiningTest, TheElysiumCardCountsMoreOperationsWithHalvesToEven) {
    BuyElysium(1.5);
    for (const auto& [mined, counted] : {std::pair{7, 10}, {1, 2}, {5, 8}}) {
        MM.Operations[ThisLoop] = mined;
        EXPECT_EQ(Yield(), 1 + 0.5 * counted);
        EXPECT_EQ(Shown("SMOperationsCompletedText"), std::to_string(counted));
    }
    for (const auto& [mined, line] : {std::pair{10.0, "2.00"}, {30, "4.00"}, {1e14, "15.00t"}, {1e15, "150000000000000"}}) {
        MM.Operations[ThisLoop] = mined;
        EXPECT_EQ(Shown("SMOpsFromElysiumText"), line); // always by 15 in a hundred
    }
    Set("ElysiumCardPurchased", false);
    EXPECT_EQ(Shown("SMOpsFromElysiumText"), "0");
}

TEST_F(ShardMiningTest, TextsShowEachNumberInItsForm) {
    EXPECT_EQ(Shown("SMShardBonusText"), "x1.00");
    GiveBadge();
    int next = 0;
    for (const std::string& field :
         Words("NewSMOpsFromMining NewSMOpsFromAOTCThisRun NewSMOpsFromRetentionThisRun NewSMOperationsLastLoop "
               "NewSMOperationsThisCR NewSMOperationsLastCR ShardsThisLoop ShardsLastLoop ShardsThisConstruction "
               "ShardsLastConstruction ShardsAllTime"))
        Set(field, ++next);
    MM.Operations[ThisLoop] = 1500;
    MM.Shards = 1e36;
    const std::pair<const char*, const char*> texts[] = {
        {"PlayerShardsText", "1.00e36"},
        {"SMOperationsCompletedText", "1.50k"},
        {"SMShardBonusText", "x751.00"}, // without the badge
        {"SMOtherBonusesText", "x2.00"},
        {"SMShardsPerOperationText", "1.50k"},
        {"SMShardsPerOperationTopText", "1.50k / OP"},
        {"SMOpsFromMiningText", "1"},
        {"SMOpsFromAOTCText", "2"},
        {"SMOpsFromRetentionText", "3"},
        {"StatsOperationsThisLoopText", "1.50k"},
        {"StatsOperationsLastLoopText", "4"},
        {"StatsOperationsThisConstructionText", "5"},
        {"StatsOperationsLastConstructionText", "6"},
        {"StatsShardsCurrentText", "1.00e36"},
        {"StatsShardsThisLoopText", "7.00"},
        {"StatsShardsLastLoopText", "8.00"},
        {"StatsShardsThisConstructionText", "9.00"},
        {"StatsShardsLastConstructionText", "10.00"},
        {"StatsShardsAllTimeText", "11.00"},
    };
    for (const auto& [name, text] : texts)
        EXPECT_EQ(Shown(name), text) << name;
}

// Resets and saves

TEST_F(ShardMiningTest, ANewLoopMinesFromPhase1WithItsHeadStartOnceTheShipIsBack) {
    Tune("FleetManager.RU1ShardBaseBonus", 2);
    Tune(SU(5, "Bonus1"), 3);
    Ticks(21 + 19);
    Own(5, 1);
    MM.ShipCrewLevel[5] = 1;
    MM.InstallLevel[5][1] = 3;
    game.bonuses.Raise(Feature::Core, Goal::KeptOperations, [] { return 4; });
    BuyElysium(2);

    EXPECT_EQ(Earns([&] { game.loopCycle.PerformLoop(); }),
              By(-2.5, "Shards ShardsThisLoop") + By(2.5, "ShardsLastLoop") + By(-2, "NewSMOpsFromMining") +
                  By(4, "NewSMOperationsLastLoop NewSMOpsFromRetentionThisRun") + By(6, "NewSMOpsFromAOTCThisRun") +
                  By(10 - 2, "NewSMOperationsCompleted NewSMOperationsThisLoop"));
    Ticks(5);
    EXPECT_EQ(Progress() + Active(), "00000001");
    BuildShip5();
    EXPECT_EQ(TicksThatPay(21), std::vector{18});
    EXPECT_EQ(MM.Shards, 3 * (1 + 0.5 * 20));
}

TEST_F(ShardMiningTest, TheOuroborosTakesAllButTheAllTimeCountsAndMiningGoesOn) {
    Tune(SU(5, "Bonus1"), 2);
    Ticks(21 + 19);
    for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade)
        Own(upgrade, 9);
    MM.TotalShardMilestones = 7;
    MM.NewSMOpsFromAOTCThisRun = MM.NewSMOpsFromRetentionThisRun = 3;

    EXPECT_EQ(Earns([&] { OuroborosReset(); }),
              By(-2.5, "Shards ShardsThisLoop ShardsThisConstruction") + By(2.5, "ShardsLastConstruction") +
                  By(-2, "NewSMOperationsCompleted NewSMOperationsThisLoop NewSMOperationsThisCR NewSMOpsFromMining") +
                  By(2, "NewSMOperationsLastCR") + By(-3, "NewSMOpsFromAOTCThisRun NewSMOpsFromRetentionThisRun"));
    EXPECT_EQ(std::ranges::count(MM.SULevel, 0), milestoneCount);
    EXPECT_EQ(std::ranges::count(MM.SUUnlocked, false), milestoneCount);
    EXPECT_EQ(MM.TotalShardMilestones, 7);
    EXPECT_EQ(Progress() + Active(), "00000001");

    BuildShip5();
    EXPECT_EQ(Earns([&] { Ticks(18); }), Mined(1, 1));
    Restart();
    EXPECT_EQ(MM.Operations[AllTime], 3);
}

TEST_F(ShardMiningTest, ANewGameMinesFromNothing) {
    Tune(SU(5, "Bonus1"), 2);
    Own(5, 9);
    Ticks(19);
    game.saveSystem.HardReset();
    EXPECT_EQ(Progress() + Active(), "00000001");
    EXPECT_EQ(MM.ShardsEarned[AllTime] + MM.Operations[AllTime], 0);
    BuildShip5();
    EXPECT_EQ(Earns([&] { Ticks(18); }), Mined(1, 1));
}

TEST_F(ShardMiningTest, ALoadedGameGoesOnAtItsTick) {
    Ticks(3); // just handed over
    Restart();
    EXPECT_EQ(TicksThatPay(16), std::vector{15});
    Restart();
    EXPECT_EQ(Covered(), "1234567");
    EXPECT_EQ(TicksThatPay(21), std::vector{20});
    EXPECT_EQ(MM.Shards, 2.5);
}

TEST_F(ShardMiningTest, ASaveWithNoOrSeveralStagesMinesInOne) {
    const struct {
        const char *flags, *active;
        int firstPay;
    } saves[] = {{"", "1", 18}, {"SMPhase3 SMPhase6 SMCooldown", "3", 12}, {"SMPhase6 SMCooldown", "6", 3}};
    for (const auto& [flags, active, firstPay] : saves) {
        MM.SMPhaseActive = {};
        MM.SMPhaseTickProgress = {};
        MM.SMCooldownActive = false;
        for (const std::string& stage : Words(flags))
            Set(stage + "Active", true);
        Restart();
        EXPECT_EQ(Active(), active);
        EXPECT_EQ(TicksThatPay(firstPay + 21), (std::vector{firstPay, firstPay + 21})) << flags;
    }
}

TEST_F(ShardMiningTest, AnOldSavesAllTimeCountCatchesUpOnceAndNeverFalls) {
    const struct {
        bool checked;
        double allTime, loaded;
    } saves[] = {{false, 5, 40}, {false, 90, 90}, {true, 5, 5}};
    for (const auto& [checked, allTime, loaded] : saves) {
        MM.SMAllTimeCheck = checked;
        MM.Operations[AllTime] = allTime;
        MM.Operations[ThisConstruction] = 40;
        Restart();
        EXPECT_EQ(MM.Operations[AllTime], loaded);
        EXPECT_TRUE(MM.SMAllTimeCheck);
    }
}

// Time away

TEST_F(ShardsAwayTest, LessThanARoundMovesTheOperationOnAndCountsItOnce) {
    EXPECT_EQ(Earns([&] { Away(10); }), nothing);
    EXPECT_EQ(Progress(), "3331000");
    EXPECT_EQ(Earns([&] { Away(20); }), Mined(1, 1));
    EXPECT_EQ(Progress(), "3330003");
    EXPECT_EQ(Summary(), "1 1.00");
    EXPECT_EQ(Earns([&] { Away(8); }), nothing);
    EXPECT_EQ(Summary(), "0 0.00");
}

TEST_F(ShardsAwayTest, WholeRoundsArePaidInBatchesAtTheYieldOfTheFirst) {
    StagesLast({3, 1, 1, 1, 1, 1, 2});
    Ticks(1);
    const struct {
        int ticks, operations, batches;
    } cases[] = {{10, 1, 1},           {29, 2, 2},           {1'009, 100, 100},    {1'010, 100, 50},    {1'030, 102, 51},
                 {10'009, 1'000, 500}, {10'010, 1'000, 200}, {10'040, 1'000, 200}, {10'050, 1'005, 201}};
    for (const auto& [ticks, operations, batches] : cases) {
        SCOPED_TRACE(ticks);
        MM.Operations[ThisLoop] = 4;
        MM.ShipRank[5] = 0;
        MM.ShipRankProgress[5] = 1e300;
        EXPECT_EQ(Earns([&] { Away(ticks); }), Mined(3 * operations, operations));
        EXPECT_EQ(MM.ShipRank[5], batches + 1); // a rank a batch, and one at the end
        EXPECT_EQ(Progress() + Active(), "10000001");
    }
}

TEST_F(ShardsAwayTest, TheBadgeDoublesShardsOperationsAndRankProgress) {
    Tune("FleetManager.Ship5StartRankRequirement", 1000);
    GiveBadge();
    EXPECT_EQ(Earns([&] { Away(21 * 110); }), Mined(220, 220));
    EXPECT_EQ(MM.ShipRankProgress[5], 220);
    EXPECT_EQ(Summary(), "220 220.00");
}

TEST_F(ShardsAwayTest, APhaseCutToNothingStillTakesItsTick) {
    for (int phase = 1; phase <= 6; ++phase)
        Shorten(phase, phase + 2);
    EXPECT_EQ(Earns([&] { Away(9 * 10); }), Mined(10, 10));
}

TEST_F(ShardsAwayTest, NothingIsMinedOrListedWithoutShip5) {
    for (const bool built : {true, false}) {
        MM.ShipUnlocked[5] = built;
        EXPECT_EQ(Earns([&] { Away(210); }), built ? Mined(10, 10) : nothing);
        EXPECT_EQ(Summary(), built ? "10 10.00" : "0 0.00");
        EXPECT_EQ(Flag("UnlockHandler.OfflineShardShards"), built);
    }
    Away(10);
    EXPECT_EQ(Progress(), "0000000");
}

TEST_F(ShardsAwayTest, WhatIsMinedLiveDuringTheQuestionOrTheRunCountsOnce) {
    const auto comeBack = [&] {
        ComeBackToTheQuestion(8 * 21 * 10);
        LiveTicks(21);
        Answer();
        LiveTicks(21);
        SettleTheTime();
    };
    EXPECT_EQ(Earns(comeBack), Mined(1 + 10 * 1.5 + 1.5, 12));
    EXPECT_EQ(Summary(), "12 17.50");
    Ticks(21);
    EXPECT_EQ(Summary(), "12 17.50");
}
