#include "research/ResearchTest.h"

namespace {

using enum Goal;

// What each target is raised by. "7" stands for all levels of a research, "43:246" for its levels 2, 4 and 6.
// clang-format off
const struct Raised {
    Targets targets;
    const char* seenAs; // by Moves, where it has a name there
    const char* by;
} raised[] = {
    {Quorbs,                 "Quorbs",        "2 7 16 23 29 41 45 50:1 52 59 60:1 63 70:1 73 80:1"},
    {ModPoints,              "MP",            "6 15 27 36 42 50:3 56 60:3 65 70:3 75 80:3"},
    {Shards,                 "Shards",        "8 18 25 31 47 50:6 53 60:6 64:23456 74"},
    {ResearchPoints,         "RP",            "10 14 21 28 37"},
    {AllOutput,              "Marks",         "48 50:5 57 60:5 69 70:6 79 80:6"},
    {MK(1),                  "MK1",           "11 30"},
    {MK(2),                  "MK2",           "19 30"},
    {MK(3),                  "MK3",           "24 30"},
    {MK(4),                  "MK4",           "19 39"},
    {MK(5),                  "MK5",           "11 39"},
    {MK(6),                  "MK6",           "24 39"},
    {TickReduction,          "Tick",          "4 17 34 50:2"},
    {ScientistsAPrint,       "",              "20 38"},
    {BankCap,                "",              "1 26 49:3"},
    {BankExponent,           "",              "5 13 33"},
    {ChestTokens,            "ChestTokens",   "49:1"},
    {BankFill,               "",              "49:2"},
    {DailyTokens,            "DailyTokens",   "49:4"},
    {DailyDiamonds,          "",              "49:5"},
    {ChestDiamonds,          "ChestDiamonds", "49:6"},
    {MissionXP,              "",              "43:1 55:1 67:1 77:1"},
    {Materials,              "Materials",     "43:246 55:246 60:2 67:246 70:2 77:246 80:2"},
    {AcademyPoints,          "AP",            "43:35 50:4 55:35 60:4 67:35 70:4 77:35 80:4"},
    {MissionSpeed,           "",              "58:135 70:5 80:5"},
    {{FreeUnits, 1},         "",              "58:2"},
    {{FreeUnits, 2},         "",              "58:4"},
    {{FreeUnits, 3},         "",              "58:6"},
    {ProjectTime,            "",              "62:135 72:1"},
    {ProjectPrice,           "",              "62:246 72:23456"},
    {KeptStudies,            "",              "44:135 51:135 61:135 71:135"},
    {KeptOperations,         "",              "44:246 51:246 61:246 71:246"},
    {ShardLevelCap,          "",              "64:1"},
    {InstallMaximum,         "",              "68:1"},
    {Each(RankPoints, 1, 7), "",              "68:23456"},
    {LevelPoints,            "",              "3 12 22 40 46 54 66 68:23456 76"},
    {Diamonds,               "",              "9 32"},
    {{ShipInstalls, 1},      "",              "78:1"},
    {{ShipInstalls, 2},      "",              "78:2"},
    {{ShipInstalls, 3},      "",              "78:3"},
    {{ShipInstalls, 4},      "",              "78:4"},
    {{ShipInstalls, 5},      "",              "78:5"},
    {{ShipInstalls, 6},      "",              "78:6"},
};
// clang-format on

bool IsAmong(const std::string& levels, int research, int level) {
    return std::ranges::any_of(Words(levels), [&](const std::string& word) {
        const std::size_t colon = word.find(':');
        return std::stoi(word) == research && (colon == word.npos || word.find(std::to_string(level), colon) != word.npos);
    });
}

Amounts Moved(const Raised& row, double by) {
    Amounts moves = By(by, row.seenAs);
    if (moves.empty())
        for (const auto& [goal, number] : row.targets)
            moves["goal " + std::to_string(static_cast<int>(goal)) + "/" + std::to_string(number)] = by;
    return moves;
}

class ResearchesTest : public ResearchTest {
protected:
    double Share(Target target) const { return game.bonuses.Share(Feature::Research, target).ToDouble(); }
    double Cost(int research) const { return game.researchUpgrades.FinalRUCost(research).ToDouble(); }
    bool LevelPointsAddUp() {
        machine.log.clear();
        game.playerManager.CompareLP();
        return std::ranges::count(machine.log, "WRONG LP") == 0;
    }
};

}

// The table

TEST_F(ResearchesTest, EachLevelMovesItsTargetsAndNoOther) {
    MM.Studies[AllTime] = 1;
    MM.Operations[AllTime] = 1;
    double exponent = 1;
    for (int research = 1; research <= researchCount; ++research) {
        for (int level = 1; level <= Top(research); ++level) {
            SCOPED_TRACE(std::to_string(research) + ":" + std::to_string(level));
            double amount = research == 78 ? 3 : 1 << level;
            Amounts expected; // 35 needs loops
            for (const Raised& row : raised)
                if (!IsAmong(row.by, research, level))
                    continue;
                else if (row.targets == TickReduction)
                    expected = Moved(row, -(amount /= 16));
                else if (row.targets == BankExponent)
                    expected = Moved(row, amount / std::exchange(exponent, amount));
                else
                    expected = expected + Moved(row, amount);
            Give(research, research == 78 ? 1 : level, amount);
            EXPECT_EQ(MM.FullyCompletedResearches, research - 1);
            EXPECT_FALSE(Flag(RU(research, "MaxOverlay")) || Flag(RU(research, "MaxBGLvl" + std::to_string(level))));
            EXPECT_EQ(Moves([&] { Learn(research); }), expected);
            EXPECT_TRUE(Flag(RU(research, "MaxBGLvl" + std::to_string(level))));
        }
        EXPECT_TRUE(Flag(RU(research, "MaxOverlay")));
        EXPECT_EQ(Shown("RLRU" + std::to_string(research) + "RPLeftText"), "COMPLETED!");
        ExpectRefused(Toggle(research), silence);
    }
    EXPECT_EQ(Shown("TotalResearchLevels"), std::to_string(allLevels));
    EXPECT_EQ(MM.FullyCompletedResearches, researchCount);
}

TEST_F(ResearchesTest, EachOpensAtItsTotalOfLevels) {
    std::vector<int> opensAt = {0, 0, 1, 2, 3, 5, 7, 9, 10};
    const auto run = [&](int first, int last, int step) {
        for (int total = first; total <= last; total += step)
            opensAt.push_back(total);
    };
    run(12, 56, 2);
    run(59, 80, 3);
    run(119, 128, 1);
    opensAt.insert(opensAt.end(),
                   {180, 180, 180, 181, 182, 184, 194, 194, 198, 200, 200, 202, 204, 210, 220, 230, 235, 240, 245, 250});
    run(260, 305, 5);
    ASSERT_EQ(opensAt.size(), researchCount);

    for (int research = 0; const int total : opensAt) {
        SCOPED_TRACE(++research);
        if (total > 0) {
            Know(total - 1);
            EXPECT_NE(Text(RU(research, "Overlay")).find(" " + std::to_string(total) + " "), std::string::npos);
            ExpectRefused(Toggle(research), silence);
        }
        Know(total);
        EXPECT_FALSE(Locked(RU(research, "Overlay")));
        Learn(research);
    }
}

TEST_F(ResearchesTest, PricesGrowByLevelInTheirWidths) {
    for (int research = 1; research <= researchCount; ++research) {
        Tune(RU(research, "StartCost"), 1.1);
        Tune(RU(research, "GrowthExponent"), 1.3);
        const bool wideGrowth = (research >= 47 && research <= 50) || research == 60 || research >= 64;
        for (const int level : {0, 1, Top(research)}) {
            MM.RULevel[research] = level;
            EXPECT_NEAR(Cost(research), (research > 40 ? 1.1 : 1.1f) * std::pow(wideGrowth ? 1.3 : 1.3f, level), 1e-11) << research;
        }
    }
    game.tuning.Set(RU(80, "StartCost"), Pow(BigDouble(10), 400));
    Tune(RU(80, "GrowthExponent"), 10);
    MM.RULevel[80] = 5;
    EXPECT_EQ(Shown("RLRU80RPLeftText"), "1.00e405 RP");
}

TEST_F(ResearchesTest, AmountsKeepTheirWidths) {
    const char* whole = "3 9 12 22 32 40 46 54 66 68 76 49:56 58:246 64:1";
    const char* single = "1 4 5 10 11 13 14 17 19 20 21 24 26 28 30 33 34 37 38 39 43 44 51 55 61 62 67 71 72 77 78 "
                         "49:1234 50:2 60:2 58:135 70:45 80:45";
    MM.Studies[AllTime] = 1;
    MM.Operations[AllTime] = 1;
    for (const Raised& row : raised)
        for (int research = 1; research <= researchCount; ++research)
            for (int level = 1; level <= Top(research); ++level)
                if (IsAmong(row.by, research, level)) {
                    const int tuned = research == 78 ? 1 : level;
                    MM.RULevel = {};
                    MM.RULevel[research] = level;
                    Give(research, tuned, 2.1);
                    const double kept = IsAmong(whole, research, level) ? 2 : IsAmong(single, research, level) ? 2.1f : 2.1;
                    EXPECT_NEAR(Share(*row.targets.begin()), kept, 1e-12) << research << ":" << level;
                    Give(research, tuned, Neutral(row.targets).ToDouble()); // out of the way of the levels above
                }
}

// Those that are no plain product or sum

TEST_F(ResearchesTest, TheBankExponentIsThatOfTheLatestResearchAlone) {
    MM.BankedTokens = 4;
    const auto pays = [&] { return Text("TextHandler.BankedTokensText"); };
    EXPECT_EQ(pays(), "+4.00");
    Own(5, {1.5, 2, 3});
    EXPECT_EQ(pays(), "+64.00");
    Own(13, {2.5});
    EXPECT_EQ(pays(), "+32.00");
    Own(33, {4, 1.5});
    EXPECT_EQ(pays(), "+8.00");
}

TEST_F(ResearchesTest, Research35CountsItsSumForEveryLoopFilledInThisOne) {
    game.bonuses.Raise(Feature::Core, FreeLoops, [] { return 5; });
    const auto loops = [&](int ofQuorbs, int ofTicks) {
        MM.CurrentQuorbLoopAmount = ofQuorbs;
        MM.CurrentTickLoopAmount = ofTicks;
    };
    loops(1, 2);
    EXPECT_EQ(Share(Quorbs), 1);
    EXPECT_EQ(Moves([&] { Own(35, {2, 5}); }), By(3 * (2 + 5), "Quorbs"));
    EXPECT_EQ(Text("TextHandler.RUTotalQuorbsBonusText"), "x1.00");
    loops(0, 1);
    Own(35, {2, 5, 0.1});
    EXPECT_NEAR(Share(Quorbs), 7.1f, 1e-12);
    game.loopCycle.PerformLoop();
    EXPECT_EQ(Share(Quorbs), 1);
}

TEST_F(ResearchesTest, ANewLoopKeepsAShareOfAllStudiesAndOperations) {
    Own(44, {0.005, 0.125, 0, 0.25});
    Own(71, {0.005, 0.125});
    MM.Operations[AllTime] = 25;
    // In double precision a hundredth of 100 would fall short of 1.
    for (const auto& [ever, kept] : {std::pair{12'345, 123}, {12'399, 123}, {100, 1}, {99, 0}}) {
        MM.Studies[AllTime] = ever;
        game.loopCycle.PerformLoop();
        EXPECT_EQ(MM.Studies[ThisLoop], kept);
        EXPECT_EQ(MM.Studies[AllTime], ever);
        EXPECT_EQ(MM.NewSMOperationsCompleted, 12.5);
        EXPECT_EQ(MM.NewSMOpsFromRetentionThisRun, 12.5);
    }
}

TEST_F(ResearchesTest, Research68RaisesTheInstallCapsThenPaysShips1To7AtOnceAndInEveryLoop) {
    Tune("FleetManager.RU1GenMaxLevel", 10);
    Own(68, {3, 4, 7});
    Know(120 + 27 * 6);
    const auto points = [&] { return std::vector(MM.ShipRankPoints.begin(), MM.ShipRankPoints.end()); };
    for (const int total : {0, 4, 11}) {
        Learn(68);
        EXPECT_EQ(game.fleetManager.FinalInstallMaxLevel(1, 1), 30);
        EXPECT_EQ(MM.AvailableLPLevels, total);
        EXPECT_EQ(points(), (std::vector{total, total, total, total, total, total, total, 0}));
    }
    MM.ShipRankPoints = {};
    for (int loop = 0; loop < 2; ++loop) {
        game.loopCycle.PerformLoop();
        EXPECT_EQ(points(), (std::vector{11, 11, 11, 11, 11, 11, 11, 0}));
        EXPECT_EQ(MM.AvailableLPLevels, 11);
    }
}

TEST_F(ResearchesTest, Research78ReachesTheInstallsOfOneMoreShipALevel) {
    for (int ship = 0; const std::string& tree : Words("Gen Tech Loop Auto Shard Research Academy")) {
        Tune("FleetManager.RU8" + tree + "BaseBonus", 1);
        MM.ShipCrewLevel[++ship] = 1;
    }
    for (int count = 1; count < static_cast<int>(Counted::count); ++count)
        game.bonuses.Declare(static_cast<Counted>(count), [] { return 1; });
    Give(78, 1, 4);
    for (const int level : {0, 3, 6}) {
        MM.RULevel[78] = level;
        for (int ship = 1; ship <= 7; ++ship)
            EXPECT_EQ(game.fleetManager.InstallBonus(ship, 8, 1), ship <= level ? 5 : 2) << level << " " << ship;
    }
}

TEST_F(ResearchesTest, Research64ReopensAFinishedShardUpgrade) {
    MM.SUUnlocked[1] = true;
    MM.SULevel[1] = static_cast<int>(game.shardUpgrades.MilestonesMaxLevel());
    game.Tap("NavigationManager.ShardFinishedMilestones");
    EXPECT_EQ(Text("NavigationManager.ShardRows"), "1");
    Own(64, {3});
    EXPECT_EQ(game.shardUpgrades.MilestonesMaxLevel(), 3 * MM.SULevel[1]);
    EXPECT_EQ(Text("NavigationManager.ShardRows"), "");
}

TEST_F(ResearchesTest, Research49ReachesChestsBankAndDailyGifts) {
    Tune("AdManager.TokenAdTokenReward", 10);
    Tune("AdManager.DiamondAdDiamondReward", 20);
    Tune("DailyRewards.TokenSmallReward", 100);
    Tune("DailyRewards.DiamondSmallReward", 100);
    Own(49, {1.5, 3, 2, 2.5, 4, 7});
    Request("Token");
    Request("Diamond");
    EXPECT_EQ(MM.AdTokens, 11.5);
    EXPECT_EQ(MM.Diamonds, 27);
    EXPECT_EQ(MM.BankedTokens, 6);
    EXPECT_EQ(Text("TextHandler.BankedTokensCapText"), "MAX 50.00");
    MM.DailyGiftCycleCount = 2;
    EXPECT_EQ(Tap("DailyRewards.ClaimDaily1Reward")["Diamonds"], 400);
    EXPECT_EQ(Tap("DailyRewards.ClaimDaily2Reward")["AdTokens"], 250);
}

TEST_F(ResearchesTest, TheTotalsShowWhatResearchAloneGives) {
    game.bonuses.Raise(Feature::Core, ResearchPoints + Quorbs, [] { return 7; });
    const auto moved = [&] { return Flag("TextHandler.RUTotalRPMoved") + Flag("TextHandler.RUTotalTickSpeedMoved"); };
    EXPECT_EQ(moved(), 0);
    const std::pair<int, std::vector<double>> owned[] = {
        {1, {1.25}}, {2, {1e40}}, {4, {0.25, 0.25}}, {5, {1.75}}, {6, {1500}}, {8, {8}},  {10, {10}},
        {11, {1.5}}, {19, {19}},  {20, {20}},        {24, {24}},  {30, {2}},   {39, {3}}, {43, {4, 5, 6}},
    };
    for (const auto& [research, amounts] : owned)
        Own(research, amounts);
    const std::pair<std::string, const char*> totals[] = {
        {"RP", "x10.00"},           {"QuorbsBonus", "x1.00e40"},   {"MPBonus", "x1.50k"},
        {"ShardBonus", "x8.00"},    {"APBonus", "x6.00"},          {"TickSpeed", "-0.50 sec"},
        {"BioScientist", "x20.00"}, {"TokenBacnkCap", "x1.25"},    {"TokenExponent", "x1.75"},
        {"MK1Output", "x3.00"},     {"MK2Output", "x38.00"},       {"MK3Output", "x48.00"},
        {"MK4Output", "x57.00"},    {"MK5Output", "x4.50"},        {"MK6Output", "x72.00"},
        {"MissionXP", "x4.00"},     {"MissionMaterials", "x5.00"},
    };
    for (const auto& [name, text] : totals)
        EXPECT_EQ(Text("TextHandler.RUTotal" + name + "Text"), text) << name;
    EXPECT_EQ(moved(), 2);
    EXPECT_EQ(Text("TextHandler.TickText"), "1 TICK = 7.50 SECONDS");
}

// Grants

TEST_F(ResearchesTest, GrantsArePaidOnceAndQuietly) {
    const struct {
        int research;
        Gain gain;
        std::vector<double> amounts;
    } grants[] = {
        {3, Gain::LevelPoints, {1, 2, 3}},
        {9, Gain::Diamonds, {500, 600, 700}},
        {12, Gain::LevelPoints, {2, 3, 4}},
        {22, Gain::LevelPoints, {3, 4, 5}},
        {32, Gain::Diamonds, {800, 900, 1000}},
        {40, Gain::LevelPoints, {10, 10, 10}},
        {46, Gain::LevelPoints, {10, 12, 14, 16, 18, 20}},
        {54, Gain::LevelPoints, {21, 22, 23, 24, 25, 26}},
        {66, Gain::LevelPoints, {31, 32, 33, 34, 35, 36}},
        {76, Gain::LevelPoints, {41, 42, 43, 44, 45, 46}},
    };
    for (const auto& [research, gain, amounts] : grants) {
        if (research > 50) // the others are fixed
            Own(research, amounts);
        Know(allLevels);
        MM.RULevel[research] = 0;
        MM.FullyCompletedResearches = researchCount - 1;
        for (const double amount : amounts) {
            const bool last = MM.RULevel[research] + 1 == Top(research);
            const Amounts counted = By(1, "ResearchLevelsThisLoop ResearchLevelsThisConstruction RU" + std::to_string(research) +
                                              "Level" + (last ? " FullyCompletedResearches" : ""));
            EXPECT_EQ(Changes([&] { Learn(research); }), Paid(gain, amount) + counted);
            EXPECT_EQ(heard, silence);
        }
    }
    const auto pockets = [&] { return std::pair(MM.Diamonds, MM.AvailableLPLevels); };
    const auto before = pockets();
    game.loopCycle.PerformLoop();
    Restart();
    EXPECT_EQ(pockets(), before);
}

TEST_F(ResearchesTest, TheLevelPointsAddUpAtEveryLevelAndAfterTheOuroboros) {
    MM.AvailableLPLevels = MM.PlayerLevel;
    for (int research = 1; research <= researchCount; ++research)
        for (int level = 1; level <= Top(research); ++level) {
            Learn(research);
            ASSERT_TRUE(LevelPointsAddUp()) << research << ":" << level;
        }
    OuroborosReset();
    EXPECT_TRUE(LevelPointsAddUp());
    MM.RULevel[3] = 1;
    EXPECT_FALSE(LevelPointsAddUp());
}

TEST_F(ResearchesTest, AnOldSaveGetsTheLevelPointsOfResearch68Once) {
    EXPECT_TRUE(MM.RU68Check); // a new game is owed nothing
    Own(68, {2, 4, 7});
    for (const auto& [level, owed] : {std::pair{1, 0}, {2, 4}, {3, 4}}) {
        MM.RU68Check = false;
        MM.RULevel[68] = level;
        MM.AvailableLPLevels = MM.AllTimeLP = 0;
        Restart();
        MM.RULevel[68] = 3;
        Restart();
        EXPECT_EQ(MM.AvailableLPLevels, owed);
        EXPECT_EQ(MM.AllTimeLP + MM.ShipRankPoints[1], 0);
    }
}

TEST_F(ResearchesTest, WhatGrowsWithStudiesAndResearchesGrows) {
    MM.ShipCrewLevel[6] = 1;
    Own(1, {1, 1, 1});
    const auto study = [&] { Ticks(10); };
    const auto level = [&] { Learn(1); };
    const struct {
        const char *level, *amount;
        std::function<void()> deed;
        Amounts moves;
    } cases[] = {
        // From 1 study, 2 levels and no research completed to one more of each.
        {"RU1ResearchLevel", "FleetManager.RU1ResearchBaseBonus", study, By(1.5, "Quorbs")},
        {"RU2ResearchLevel", "FleetManager.RU2ResearchBaseBonus", study, By(1.5, "Shards")},
        {"RU3ResearchLevel", "FleetManager.RU3ResearchBaseBonus", level, By(2, "MP")},
        {"RU4ResearchLevel", "FleetManager.RU4ResearchBaseBonus", level, By(1.3333, "MK3 MK6")},
        {"RU5ResearchLevel", "FleetManager.RU5ResearchBaseBonus", study, By(1.5, "RP")},
        {"LM121Level", "LoopModifiers.LM121BonusExponent", level, By(2, "MP")},
        {"LM125Level", "LoopModifiers.LM125Bonus1Exponent", study, By(1.5, "Quorbs MK6 Shards RP")},
    };
    for (const auto& [field, amount, deed, moves] : cases) {
        Tune(amount, 1);
        Set(field, 1);
        MM.Studies[ThisLoop] = 1;
        MM.RULevel[1] = 2;
        EXPECT_EQ(Moves(deed), moves) << field;
        Set(field, 0);
    }

    Tune("LoopModifiers.LM118Bonus1Exponent", 1);
    Tune("LoopModifiers.LM118Bonus2Exponent", 2);
    Set("LM118Level", 1);
    MM.RULevel[1] = 1;
    EXPECT_EQ(Moves(level), nothing);
    EXPECT_EQ(Moves(level), By(2, "MP") + By(3, "Quorbs"));
}
