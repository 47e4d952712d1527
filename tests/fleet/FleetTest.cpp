#include "TestGame.h"
#include "mechanisms/SavedFields.h"

namespace {

class FleetTest : public GameTest {
protected:
    void Build(int ship) {
        MM.Quorbs = BigDouble::Huge(3000);
        game.Tap("FleetManager.UnlockShip" + std::to_string(ship));
        game.navigationManager.Back();
    }

    Value InFront() const { return game.Read("FleetManager.SelectedShip"); }

    const FleetManager& fleet = game.fleetManager;
};

}

TEST_F(FleetTest, AShipIsBuiltOnceALoopAndTellsWhatSheOpens) {
    game.tuning.Set("FleetManager.Ship2UnlockCost", 2e4);
    MM.Quorbs = 2e4;
    game.Tap("FleetManager.UnlockShip2");
    EXPECT_EQ(MM.Quorbs, 0);
    EXPECT_EQ(MM.ShipCrewLevel[2], 1);
    EXPECT_EQ(Text("UnlockHandler.TechUpgradesOverlay"), "");
    EXPECT_TRUE(game.navigationManager.Showing("FleetAnimationPanel"));
    EXPECT_EQ(Text("FleetAnimation.NewBonusText"), "TECH UPGRADES");
    const std::string first = MM.ShipFirstUnlocked[2];
    EXPECT_NE(first, "");

    MM.Quorbs = 1e9;
    game.Tap("FleetManager.UnlockShip2"); // she stands
    EXPECT_EQ(MM.Quorbs, 1e9);

    game.navigationManager.Back();
    game.loopCycle.PerformLoop();
    EXPECT_NE(Text("UnlockHandler.TechUpgradesOverlay"), "");
    EXPECT_EQ(Text("UnlockHandler.UpgConsoleOverlay"), "");
    MM.Quorbs = 1e9;
    machine.now.steps += DateTime::day;
    game.Tap("FleetManager.UnlockShip2");
    EXPECT_TRUE(MM.ShipUnlocked[2]);
    EXPECT_FALSE(game.navigationManager.Showing("FleetAnimationPanel"));
    EXPECT_EQ(MM.ShipFirstUnlocked[2], first);
}

TEST_F(FleetTest, AShipThatCanBePaidAsksForAttention) {
    MM.ShipUnlocked[1] = MM.ShipUnlocked[2] = true;
    MM.Quorbs = 1e100;
    MM.PlayerLevel = 1;
    game.tuning.Set("FleetManager.Ship5UnlockCost", 1e120);
    EXPECT_EQ(game.navigationManager.Waits("Ship5MainPage"), 0);
    game.Tap("FleetManager.UnlockShip5");
    EXPECT_FALSE(MM.ShipUnlocked[5]);
    MM.Quorbs = 1e120;
    EXPECT_EQ(game.navigationManager.Waits("Ship5MainPage"), 1);
    game.Tap("FleetManager.UnlockShip5");
    EXPECT_TRUE(MM.ShipUnlocked[5]);
}

TEST_F(FleetTest, CrewPrices) {
    const struct {
        int ship;
        double exponent;
        int crew;
        double log10; // of the price of a ship that costs 1
    } cases[] = {
        {1, 2, 0, std::log10(6)},
        {1, 2, 1, std::log10(6 * (2 / 1.2 + 0.5))},
        {2, 3, 99, std::log10(8) + 99 * std::log10(3 / 1.2 + 99)},
        {2, 3, 100, std::log10(8) + 100 * 1.0135 * std::log10(3 / 1.2 + 100)},
        {4, 1, 30, 6 + 30 * 1.031 * std::log10(1 + 30 / 1.5)},
        {7, 2, 1, std::log10(8e11)},
        {7, 2, 2, 11 + 2 * 1.549 * std::log10(6)},
        {8, 2, 1, 13 + 2.08 * std::log10(4)},
    };
    for (const auto& [ship, exponent, crew, expected] : cases) {
        const std::string name = "FleetManager.Ship" + std::to_string(ship);
        game.tuning.Set(name + "UnlockCost", 1);
        game.tuning.Set(name + "CrewCostExponent", exponent);
        MM.ShipCrewLevel[ship] = crew;
        EXPECT_NEAR(Log10(fleet.CrewCost(ship)), expected, 1e-5) << ship << " with " << crew;
        game.tuning.Set("FleetManager.Evolution0MaxCrew", crew + 1);
        MM.Quorbs = fleet.CrewCost(ship);
        game.Tap("FleetManager.BuyShip" + std::to_string(ship) + "Crew");
        EXPECT_EQ(MM.ShipCrewLevel[ship], crew + 1);
    }
}

TEST_F(FleetTest, ACompleteCrewEvolves) {
    Build(1);
    for (int tap = 0; tap < 10; ++tap)
        game.Tap("FleetManager.BuyShip1Crew");
    EXPECT_EQ(MM.ShipCrewLevel[1], 5);
    EXPECT_EQ(Text("TextHandler.Ship1CrewUpgradePageText"), "5 / 5");

    MM.QuorbGeneratorsMK[1] = MM.QuorbGeneratorsMK[4] = 10;
    MM.Quorbs = fleet.EvolutionCost(1) - fleet.EvolutionCost(1) / 1000;
    game.Tap("FleetManager.Ship1EvoleShip");
    EXPECT_EQ(MM.ShipEvoLevel[1], 0);
    MM.Quorbs = fleet.EvolutionCost(1);
    game.Tap("FleetManager.Ship1EvoleShip");
    EXPECT_EQ(MM.ShipEvoLevel[1], 1);
    EXPECT_EQ(MM.Quorbs, 0);
    EXPECT_EQ(fleet.MaxCrew(1), 20);
    EXPECT_EQ(Text("FleetAnimation.NewBonusText"), "x2.00");
    EXPECT_EQ(game.generatorManager.MKProduction(1), 20);
    EXPECT_EQ(game.generatorManager.MKProduction(4), 10);

    MM.ShipEvoLevel[1] = 7;
    MM.ShipCrewLevel[1] = 100'000;
    MM.Quorbs = BigDouble::FromParts(1, 1'000'000'000);
    game.Tap("FleetManager.Ship1EvoleShip");
    EXPECT_EQ(MM.ShipEvoLevel[1], 7);
    EXPECT_EQ(Text("TextHandler.Ship1EvoCrewReqText"), "MAX EVOLUTION");
    EXPECT_EQ(Text("TextHandler.Ship1EvoNextBonusText"), Text("TextHandler.Ship1EvoBonusText"));
}

TEST_F(FleetTest, EvolutionIsTunedByName) {
    const std::pair<std::string, int> tables[] = {{"Cradle", 7},  {"Auxesia", 4}, {"Zagreus", 4}, {"Hephaestus", 5},
                                                  {"Demeter", 3}, {"Koios", 4},   {"Zeus", 6}};
    int ship = 0;
    for (const auto& [name, stages] : tables) {
        const std::string number = std::to_string(++ship);
        game.tuning.Set("FleetManager.EvoBonus" + name + std::to_string(stages), 1.1f);
        EXPECT_THROW(game.tuning.Set("FleetManager.EvoBonus" + name + std::to_string(stages + 1), 2), std::invalid_argument);
        MM.ShipEvoLevel[ship] = stages;
        EXPECT_EQ(Text("TextHandler.Ship" + number + "EvoBonusText"), "x1.1");

        // One stage beyond her table
        game.tuning.Set("FleetManager.Ship" + number + "MaxEvo", stages + 1);
        MM.ShipCrewLevel[ship] = fleet.MaxCrew(ship);
        MM.Quorbs = fleet.EvolutionCost(ship);
        game.Tap("FleetManager.Ship" + number + "EvoleShip");
        EXPECT_EQ(MM.ShipEvoLevel[ship], stages + 1);
        EXPECT_EQ(game.bonuses.Share(Feature::Fleet, *startShips[ship].evolutionRaises.begin()), 1) << name;
    }
    game.tuning.Set("FleetManager.Evolution0MaxCrew", 3);
    game.tuning.Set("FleetManager.TempEndMaxCrew", 900);
    MM.ShipEvoLevel[2] = 4;
    EXPECT_EQ(fleet.MaxCrew(1), 3); // beyond the last cap the first holds
    EXPECT_EQ(fleet.MaxCrew(2), 900);
}

TEST_F(FleetTest, FreeCrewSkipsTheLastShip) {
    game.bonuses.Raise(Feature::Core, Goal::FreeCrew, [] { return 3.9; });
    MM.ShipCrewLevel[7] = MM.ShipCrewLevel[8] = 2;
    game.tuning.Set("FleetManager.Evolution0MaxCrew", 9);
    EXPECT_EQ(Text("TextHandler.Ship7CrewUpgradePageText"), "5 (2) / 9");
    EXPECT_EQ(Text("TextHandler.Ship8CrewUpgradePageText"), "2 / 9");
}

TEST_F(FleetTest, RankRequirements) {
    // clang-format off
    const struct {
        int ship, rank;
        double expected; // with 10 to start with and an exponent of 1
    } cases[] = {
        {1, 0, 10}, {1, 42, 189}, {1, 43, 246}, {1, 125, 3351}, {2, 40, 238}, {3, 10, 30},
        {5, 10, 50}, {6, 10, 70}, {6, 150, 83795}, {7, 9, 43}, {7, 10, 59}, {8, 49, 2019}, {8, 50, 2560},
    };
    // clang-format on
    for (const auto& [ship, rank, expected] : cases) {
        const std::string name = "FleetManager.Ship" + std::to_string(ship);
        game.tuning.Set(name + "StartRankRequirement", 10);
        game.tuning.Set(name + "RankExponent", 1);
        MM.ShipRank[ship] = rank;
        EXPECT_EQ(fleet.RankRequirement(ship), expected) << ship << " at " << rank;
    }
    game.tuning.Set("FleetManager.Ship4UnlockCost", 1);
    MM.ShipRank[4] = 150;
    EXPECT_NEAR(Log10(fleet.RankRequirement(4)), 2361, 1);
}

TEST_F(FleetTest, OneRankACall) {
    MM.ShipRankProgress[1] = 1000;
    game.fleetManager.ShipRankUp(1);
    EXPECT_EQ(MM.ShipRank[1], 1);
    EXPECT_EQ(MM.ShipRankPoints[1], 1);
    EXPECT_EQ(MM.ShipRankProgress[1], 990);

    MM.LMLevel[LMPosition(207)] = 2;
    MM.ShipRankProgress[4] = 1e90;
    game.fleetManager.ShipRankUp(4);
    EXPECT_EQ(MM.ShipRank[4], 3);

    game.bonuses.Raise(Feature::Fleet, {Goal::FreeRanks, 1}, [] { return 2.9; });
    EXPECT_EQ(fleet.FinalRank(1), 3);
    MM.ShipRank[1] = std::numeric_limits<int>::max();
    EXPECT_EQ(fleet.FinalRank(1), std::numeric_limits<int>::max());
}

// One level of each install changes exactly what its row names, by exactly its bonus.
TEST_F(FleetTest, EveryInstallActs) {
    MM.QuorbGeneratorsMK = MM.QuorbGeneratorsMKManual = {{{80, 70, 60, 50, 40, 30, 20, 10}}};
    for (double& level : MM.TULevel)
        level = 3;
    MM.Ticks[ThisLoop] = 500;
    for (int count = 1; count < static_cast<int>(Counted::count); ++count)
        if (game.bonuses.Count(static_cast<Counted>(count)) == 0)
            game.bonuses.Declare(static_cast<Counted>(count), [] { return 30; });
    game.bonuses.Declare(Counted::Missions, [] { return 20'000; }); // farms are quick by the time that ship 7 has a crew

    std::vector<Target> targets;
    for (int id = 0; id < static_cast<int>(Goal::goalCount); ++id)
        for (int number = 0; number <= markCount; ++number)
            targets.push_back({static_cast<Goal>(id), number});
    const auto totals = [&] {
        std::vector<BigDouble> all;
        for (const Target& target : targets)
            all.push_back(game.bonuses.Total(target));
        return all;
    };
    for (int ship = 1; ship <= treeCount; ++ship)
        for (int install = 1; install <= installCount; ++install) {
            MM.ShipCrewLevel[ship] = ship == 7 ? 50 : 3;
            const auto before = totals();
            const BigDouble quorbs = game.generatorManager.QuorbProduction();
            MM.InstallLevel[ship][install] = 1;
            const BigDouble bonus = fleet.InstallBonus(ship, install);
            const auto after = totals();
            EXPECT_GT(bonus, 1.01) << ship << "." << install;
            EXPECT_TRUE(FindSavedField("RU" + std::to_string(install) + startShips[ship].tree + "Level"));
            const auto raises = [&](const Targets& any) {
                return std::ranges::find_first_of(any, startInstalls[ship][install].raises) != any.end();
            };
            for (std::size_t i = 0; i < targets.size(); ++i) {
                const bool named = raises(targets[i]);
                const bool throughTech = targets[i].goal == Goal::Output && raises(Goal::Hardware + Goal::Software);
                const bool adds = IsSum(targets[i].goal);
                const BigDouble change = adds ? after[i] - before[i] : after[i] / before[i];
                if (!throughTech) {
                    EXPECT_NEAR(change.ToDouble(), named ? bonus.ToDouble() : !adds, 1e-9) << ship << "." << install;
                }
            }
            const Targets production = Goal::Quorbs + MK(1) + Goal::AllOutput + Goal::Hardware + Goal::Software;
            EXPECT_EQ(game.generatorManager.QuorbProduction() > quorbs * 1.000001, raises(production));
            MM.InstallLevel[ship][install] = 0;
        }
    // the academy turns two of them around
    EXPECT_EQ(startInstalls[7][9].raises, Goal::Shards);
    EXPECT_EQ(startInstalls[7][10].raises, Goal::ResearchPoints);
}

TEST_F(FleetTest, SaysWhatInstallsRaise) {
    EXPECT_EQ(Text("TextHandler.RU1GenRaisesText"), "Quorb production");
    EXPECT_EQ(Text("TextHandler.RU4ShardRaisesText"), "MK1 and MK4 output");
    EXPECT_EQ(Text("TextHandler.RU7AcademyRaisesText"), "MK1 to MK8 output and academy points");
    EXPECT_EQ(Text("TextHandler.RU1ShardGrowsWithText"), "");
    EXPECT_EQ(Text("TextHandler.RU6ResearchGrowsWithText"), "");
    EXPECT_EQ(Text("TextHandler.RU11AcademyGrowsWithText"), "missions");

    MM.ShipCrewLevel[1] = 10;
    MM.InstallLevel[1][2] = 3;
    MM.InstallLevel[1][5] = 4;
    EXPECT_EQ(Text("TextHandler.RU2GenBonusText"), "x3.10");
    EXPECT_EQ(Text("TextHandler.RU2GenNextBonusText"), "x3.80");
    EXPECT_EQ(Text("TextHandler.RU1ShardBonusText"), "+0.00");
    MM.ShipCrewLevel[5] = 6;
    EXPECT_EQ(Text("TextHandler.RU1ShardNextBonusText"), "+12.00");

    // those that raise the same are one gift
    MM.QuorbGeneratorsMKManual[2] = 100;
    MM.InstallLevel[1][4] = 1;
    EXPECT_EQ(Text("TextHandler.RU4GenBonusText"), "x2.00");
    EXPECT_EQ(Text("TextHandler.Ship1GiftsText"), "bonus:x6.20 raises:MK1 output bonus:x3.80 raises:MK3 output");
}

TEST_F(FleetTest, OpensOnTheShipThatNeedsThePlayer) {
    MM.PlayerLevel = 1;
    MM.ShipIntroDone = MM.ShipUnlocked[1] = MM.ShipUnlocked[2] = true;
    const auto comeBack = [&] {
        game.Tap("NavigationManager.OpenGenerators");
        game.Tap("NavigationManager.OpenFleet");
        return InFront();
    };
    MM.ShipRankPoints[2] = 3;
    EXPECT_EQ(comeBack(), Value(2.0));
    MM.ShipRankPoints[2] = 0;
    EXPECT_EQ(comeBack(), Value(2.0)) << "where he left it";
    MM.ShipRankPoints[1] = 1;
    EXPECT_EQ(comeBack(), Value(1.0));
    MM.ShipRankPoints[2] = 1;
    MM.Quorbs = 1e18; // for ship 3
    EXPECT_EQ(comeBack(), Value(3.0));
}

TEST_F(FleetTest, OnEveryWayInTheShipThatWaitsIsInFrontUnlessTheWayNamesOne) {
    MM.PlayerLevel = 1;
    MM.ShipIntroDone = true;
    std::ranges::fill(MM.ShipUnlocked, true);
    const struct {
        std::vector<const char*> way; // from ship 3
        double leadsTo;
    } cases[] = {
        {{"OpenGenerators", "OpenFleet"}, 5},
        {{"OpenSettingsMenu", "OpenFleet"}, 5},
        {{"OpenSettingsMenu", "OpenNavConsole", "OpenFleet"}, 5},
        {{"OpenSettingsMenu", "Back"}, 5},
        {{"OpenShip3EvolvePage", "OpenPlayerMenu", "OpenAchievementsPage", "Back", "Back"}, 5},
        {{"OpenSettingsMenu", "OpenShip2EvolvePage", "Back"}, 2},
        {{"OpenInstallSheet1", "OpenFleet"}, 1},
        {{"OpenNavConsole", "OpenFleet"}, 3}, // he has not been away
    };
    for (const auto& [way, ship] : cases) {
        MM.ShipRankPoints[5] = 0;
        game.navigationManager.Open("Ship3MainPage");
        MM.ShipRankPoints[5] = 1;
        for (const std::string tap : way)
            game.Tap("NavigationManager." + tap);
        EXPECT_TRUE(game.navigationManager.Showing("Fleet"));
        EXPECT_EQ(InFront(), Value(ship)) << way.front() << " ... " << way.back();
    }
}

TEST_F(FleetTest, ARebuiltShipMakesRoomForTheNextOne) {
    MM.ShipIntroDone = MM.ShipUnlocked[4] = true;
    std::ranges::fill(MM.ShipFirstUnlockStat, true);
    MM.ShipFirstUnlockStat[1] = MM.ShipFirstUnlockStat[8] = false;
    MM.Quorbs = 1e130; // for five ships, and the last
    game.tuning.Set("FleetManager.Ship8UnlockCost", 1);
    game.navigationManager.Open("Ship3MainPage");
    game.Tap("FleetManager.UnlockShip3");
    EXPECT_EQ(InFront(), Value(5.0));
    game.Tap("FleetManager.UnlockShip5");
    EXPECT_EQ(InFront(), Value(1.0));
    game.Tap("FleetManager.UnlockShip1");
    EXPECT_EQ(InFront(), Value(1.0)) << "she is new";
    game.Tap("FleetManager.NextShipButton");
    game.Tap("FleetManager.UnlockShip2");
    EXPECT_EQ(InFront(), Value(2.0)) << "there is no other";
}

TEST_F(FleetTest, InstallsNeedPointsAndTheOnesBefore) {
    MM.ShipRankPoints[1] = 7;
    game.Tap("FleetManager.BuyRU3Gen");
    EXPECT_EQ(MM.InstallLevel[1][3], 0);
    EXPECT_EQ(Text("TextHandler.RU3GenReqText"), "5 levels in previous talents");
    for (int tap = 0; tap < 5; ++tap)
        game.Tap("FleetManager.BuyRU1Gen");
    EXPECT_FALSE(Flag("FleetManager.RU3GenRequirementOverlay"));
    game.tuning.Set("FleetManager.RU3GenMaxLevel", 1);
    game.Tap("FleetManager.BuyRU3Gen");
    game.Tap("FleetManager.BuyRU3Gen");
    EXPECT_EQ(Text("TextHandler.RU3GenLevelText"), "1 / 1");
    game.Tap("FleetManager.BuyRU2Gen");
    game.Tap("FleetManager.BuyRU2Gen");
    EXPECT_EQ(MM.InstallLevel[1][2], 1);
    EXPECT_EQ(MM.ShipRankPoints[1], 0);
    EXPECT_EQ(MM.ShipLoadoutProgress[1], 7);
}

TEST_F(FleetTest, WhatThePlayerDoesMovesTheRanks) {
    Build(2);
    Build(4);
    MM.ShipRankProgress = {};
    MM.Quorbs = 1e90;
    game.Tap("UnlockHandler.UnlockMK1");
    for (int tap = 0; tap < 30; ++tap) {
        game.Tap("GeneratorManager.BuyMK1");
        game.techUpgrades.OfflineBuyTU(1);
    }
    MM.QuorbGeneratorsMK[1] = 1e90;
    Play(9);
    for (const int ship : {1, 2, 4})
        EXPECT_GT(MM.ShipRank[ship], 0) << ship;
}

TEST_F(FleetTest, ResetsKeepWhatTheyPromise) {
    for (int ship = 1; ship <= shipCount; ++ship) {
        Build(ship);
        MM.ShipEvoLevel[ship] = 2;
        MM.ShipRank[ship] = MM.ShipRankPoints[ship] = 9;
        if (ship <= treeCount)
            MM.InstallLevel[ship][1] = 4;
    }
    for (int ship = 1; ship <= treeCount; ++ship)
        game.bonuses.Raise(Feature::Core, {Goal::RankPoints, ship}, [ship] { return treeCount - ship; });
    game.loopCycle.PerformLoop();
    EXPECT_EQ(MM.ShipRankPoints.items, (std::array{6, 5, 4, 3, 2, 1, 0, 9}));
    EXPECT_EQ(MM.ShipEvoLevel[3], 2);
    EXPECT_EQ(MM.ShipCrewLevel[3], 0);
    EXPECT_EQ(MM.InstallLevel[3][1], 0);
    EXPECT_TRUE(MM.ShipFirstUnlockStat[3] && !MM.ShipUnlocked[3] && MM.ShipUnlocked[8]);

    game.navigationManager.Open("OuroborosResetPanel");
    game.Tap("OuroborosResetter.PerformOuruborosReset");
    EXPECT_EQ(MM.ShipRankPoints.items, (std::array{0, 0, 0, 0, 0, 0, 0, 9}));
    EXPECT_EQ(MM.ShipEvoLevel[3], 0);
    EXPECT_TRUE(!MM.ShipFirstUnlockStat[3] && MM.ShipFirstUnlockStat[8]);
    EXPECT_NE(MM.ShipFirstUnlocked[3], "");
}
