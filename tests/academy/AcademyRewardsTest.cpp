#include "academy/AcademyTest.h"
#include "ui/Converter.h"

#include <fnmatch.h>

namespace {

using enum Goal;

// Badges, mastery, personnel and loot
class AcademyRewardsTest : public AcademyTest {
protected:
    static Amounts Moved(const Targets& targets, double by) {
        Amounts moves;
        for (const auto& [goal, number] : targets)
            moves["goal " + std::to_string(static_cast<int>(goal)) + "/" + std::to_string(number)] = by;
        return moves;
    }
    bool IsLocked(int badge) const { return Locked("Badges.Badge" + std::to_string(badge) + "LockedOverlay"); }
    void Learn() { game.clock.Frame(0.02, 0.02); }
};

}

TEST_F(AcademyRewardsTest, EachBadgeRaisesWhatItNamesAndNothingElse) {
    for (const char* name :
         {"Badge1Bonus", "Badge2Bonus", "Badge3Bonus", "Badge4Bonus", "Badge5Bonus", "Badge5Bonus2", "Badge6Bonus1", "Badge6Bonus2",
          "Badge8Bonus", "Badge9Bonus", "Badge10Bonus", "Badge11Bonus1", "Badge11Bonus2"})
        Tune("Badges." + std::string(name), 3);
    Tune("Badges.Badge7Bonus", 0.25);
    const Table<Amounts, badgeCount> raised = {{
        Moved(ShardLevelCap, 3),
        Moved(Each(ShipInstalls, 1, 4), 3),
        By(3, "Hardware Software"),
        By(3, "MP"),
        By(3, "Shards") + Moved(OperationsAtOnce + StudyFactor + Each(BoughtAtOnce, 1, 8), 3),
        Moved(MissionSpeed + MissionXP, 3),
        By(-0.25, "Tick"),
        By(3, "Shards"),
        By(3, "RP"),
        By(3, "MP"),
        By(3, "AP") + Moved(MissionXP, 3),
    }};
    const Table<std::set<int>, badgeCount> forSale = {
        {{1}, {2, 3, 4, 5, 6}, {3, 4, 5, 6}, {4, 5, 6}, {5, 6}, {6}, {7}, {8, 9}, {9}, {10, 11}, {11}}};
    for (int badge = 1; badge <= badgeCount; ++badge)
        Tune("Badges.Badge" + std::to_string(badge) + "Cost", 20 - badge);
    MM.CampaignMissionCompleted[1][3] = true; // which opens their page
    for (int badge = 1; badge <= badgeCount; ++badge) {
        SCOPED_TRACE(badge);
        const std::string buy = "Badges.BuyBadge" + std::to_string(badge);
        MM.InnovationCores = 1000;
        std::set<int> open;
        for (int other = 1; other <= badgeCount; ++other)
            if (!MM.BadgeAcquired[other] && !IsLocked(other))
                open.insert(other);
            else
                ExpectRefused("Badges.BuyBadge" + std::to_string(other), silence);
        EXPECT_EQ(open, forSale[badge]);
        EXPECT_EQ(game.navigationManager.Waits("BadgesPanel"), open.size());

        MM.InnovationCores = 19 - badge;
        ExpectRefused(buy, silence);
        MM.InnovationCores = 20 - badge;
        EXPECT_EQ(MovesOf(buy), raised[badge]);
        EXPECT_EQ(MM.InnovationCores, 0);
        EXPECT_TRUE(game.navigationManager.Showing("AcademyBadgeAnimation"));
        if (badge == 4) {
            EXPECT_EQ(Text("Badges.Order"), "6 5 7 9 8 11 10 4 3 2 1");
        }
    }
}

TEST_F(AcademyRewardsTest, BadgeFiveCountsThePastTwice) {
    game.tuning.Set("FleetManager.RU1ShardBaseBonus", 2);
    MM.BadgeAcquired[1] = true;
    MM.InnovationCores = 10;
    Tune("Badges.Badge5Cost", 10);
    MM.ShipCrewLevel[5] = 3;
    MM.InstallLevel[5][1] = 4;
    const BigDouble headStart = game.bonuses.Total(StartOperations);
    MM.Operations[ThisLoop] = 11;
    MM.NewSMOpsFromMining = 5;
    MM.NewSMOpsFromAOTCThisRun = 6;
    MM.Studies[ThisLoop] = 7;
    MM.QuorbGeneratorsMKManual = {{3, 0, 0, 0, 0, 0, 0, 2}};
    game.tuning.Set("FleetManager.Ship1StartRankRequirement", 1000);
    const Amounts expected = {
        {"InnovationCores", -10},        {"Badge5Acquired", 1},          {"NewSMOperationsThisLoop", 11},
        {"NewSMOpsFromMining", 5},       {"NewSMOpsFromAOTCThisRun", 6}, {"StudiesThisLoop", 7},
        {"StudiesThisConstruction", 14}, {"StudiesAllTime", 14},         {"QuorbGeneratorsMK1Manual", 3},
        {"QuorbGeneratorsMK8Manual", 2}, {"Ship1RankProgress", 5},       {"AchievementManualGenProgress", 5},
        {"ManualGensAllTime", 10},
    };
    EXPECT_EQ(Tap("Badges.BuyBadge5"), expected);
    EXPECT_EQ(game.bonuses.Total(StartOperations), 2 * headStart);
    EXPECT_GT(headStart, 0);

    // Twelve ranks at the most
    MM.BadgeAcquired[5] = false;
    MM.InnovationCores = 10;
    MM.QuorbGeneratorsMKManual[1] = 1e300;
    const double ranks = Tap("Badges.BuyBadge5")["Ship1Rank"];
    EXPECT_EQ(ranks, 12);
}

TEST_F(AcademyRewardsTest, MasteryIsLearnedLevelByLevel) {
    Tune("Missions.MasteryBaseXPGoal", 100);
    Tune("Missions.MasteryXPExponent", 0);
    const struct {
        const char *growth, *moves;
        int from;
    } rows[] = {{"Quorb", "Quorbs", 0}, {"MP", "MP", 3}, {"Shard", "Shards", 5}, {"RP", "RP", 8}, {"AllGens", "Marks", 10}};
    for (int row = 1; row <= 5; ++row) {
        Tune("Missions." + std::string(rows[row - 1].growth) + "AdditiveExponent", 0.5 * row);
        if (row > 1)
            Tune("Missions.Mastery" + std::to_string(row) + "Requirement", rows[row - 1].from);
    }
    const auto expectBonuses = [&](double level) {
        for (int row = 1; row <= 5; ++row) {
            const bool isOpen = level >= rows[row - 1].from;
            const std::string name = std::to_string(row);
            EXPECT_EQ(Text("TextHandlerSpaceAcademy.Mastery" + name + "BonusText"),
                      "x" + Display(isOpen ? 1 + level * 0.5 * row : 1, TwoDecimals))
                << level << ", " << row;
            EXPECT_EQ(Locked("Missions.Mastery" + name + "Overlay"), !isOpen) << level << ", " << row;
        }
    };
    expectBonuses(0);
    MM.MasteryLevelXPProgress = 900;
    for (int level = 1; level <= 10; ++level) {
        level == 1 ? game.missionMastery.CheckMasteryLevelUp() : Learn();
        game.missionMastery.CheckMasteryLevelUp(); // it is under way
        EXPECT_EQ(MM.MasteryLevelNew, level);
        expectBonuses(level);
        if (level == 4)
            MM.MasteryLevelXPProgress += 150; // a crew comes home
    }
    Learn();
    EXPECT_EQ(MM.MasteryLevelNew, 10);
    EXPECT_EQ(MM.MasteryLevelXPProgress, 50);
    EXPECT_EQ(Text("TextHandlerSpaceAcademy.MasteryXpFillText"), "50%");

    Amounts moves;
    for (int row = 1; row <= 5; ++row)
        moves = moves + By(1 + 5 * row, rows[row - 1].moves);
    MM.MasteryLevelNew = 0;
    EXPECT_EQ(Moves([&] { MM.MasteryLevelNew = 10; }), moves);

    // More levels at once are as much dearer.
    game.bonuses.Raise(Feature::Core, MasteryStep, [] { return 2.5; });
    MM.MasteryLevelXPProgress = 250;
    game.tickHandler.Frame(8);
    EXPECT_EQ(MM.MasteryLevelNew, 12.5);
    EXPECT_EQ(MM.MasteryLevelXPProgress, 0);

    // What strengthens a bonus doesn't open it.
    game.bonuses.Raise(Feature::Core, Goal::AllMastery, [] { return 3; });
    MM.MasteryLevelNew = 2;
    EXPECT_EQ(Text("TextHandlerSpaceAcademy.Mastery1BonusText"), "x6.00");
    EXPECT_EQ(Text("TextHandlerSpaceAcademy.Mastery2BonusText"), "x1.00");
    game.bonuses.Raise(Feature::Core, {Goal::Mastery, 1}, [] { return 1.5; });
    EXPECT_EQ(Text("TextHandlerSpaceAcademy.Mastery1BonusText"), "x9.00");
}

TEST_F(AcademyRewardsTest, UnitsEvolveTogetherAndOpenTheNextKind) {
    MM.PersonnelLevel = {};
    MM.PersonnelBuilt = false;
    for (const std::string& unit : Words("MiningPod FireteamCarrier")) {
        Tune("Personnel." + unit + "StartCost", 4);
        Tune("Personnel." + unit + "CostExponent", 2);
        Tune("Personnel." + unit + "EvoRequirement", 3);
        Tune("Personnel." + unit + "EvoExponent", 7);
        Tune("Personnel." + unit + "MaxEvo", 2);
    }
    const auto buy = [&](int times) {
        for (int level = MM.PersonnelLevel[1]; times > 0; --times, ++level) {
            MM.Quorbs = 4 * std::pow(2, level) - 0.5;
            ExpectRefused("Personnel.BuyMiningPod", silence);
            MM.Quorbs += 0.5;
            game.Tap("Personnel.BuyMiningPod");
            EXPECT_EQ(MM.Quorbs, 0);
        }
    };
    buy(2);
    EXPECT_TRUE(MM.PersonnelBuilt);
    ExpectRefused("Personnel.EvolveMiningPod", silence);
    MM.Quorbs = 1e9;
    ExpectRefused("Personnel.BuyFireteamCarrier", silence);
    buy(6);
    EXPECT_EQ(game.navigationManager.Waits("PersonnelPanel"), 1);
    EXPECT_TRUE(Locked("Personnel.Unit2Overlay"));
    EXPECT_EQ(Tap("Personnel.EvolveMiningPod"), (Amounts{{"MiningPodEvo", 1}, {"MiningPodEvoProgress", -3}}));
    EXPECT_FALSE(Locked("Personnel.Unit2Overlay"));
    EXPECT_TRUE(game.navigationManager.Showing("PersonnelEvoAnimation"));
    EXPECT_EQ(game.personnel.IndividualOutput(1), 8);
    Pass(2);
    EXPECT_EQ(Tap("Personnel.EvolveMiningPod"), (Amounts{{"MiningPodEvo", 1}, {"MiningPodEvoProgress", -5}})); // the last one
    Pass(3);
    EXPECT_TRUE(game.navigationManager.Showing("PersonnelEvoAnimation")); // of the second one
    Pass(2);
    EXPECT_FALSE(game.navigationManager.PanelIsOpen());
    buy(3);
    EXPECT_EQ(MM.PersonnelEvoProgress[1], 0);
    ExpectRefused("Personnel.EvolveMiningPod", silence);

    MM.Quorbs = 4;
    EXPECT_EQ(Tap("Personnel.BuyFireteamCarrier").at("FireteamCarrierLevel"), 1);
    game.bonuses.Raise(Feature::Core, Each(FreeUnits, 2, 3), [] { return 3; });
    EXPECT_EQ(game.personnel.TotalUnits(2), 4);
    EXPECT_TRUE(Locked("Personnel.Unit3Overlay") && Flag("Personnel.AssignBoxPersonnel3")); // they are only lent
    EXPECT_FALSE(Flag("Personnel.AssignBoxPersonnel4"));
}

TEST_F(AcademyRewardsTest, ANewCelebrationTakesThePlaceOfTheLast) {
    MM.PersonnelEvoProgress[1] = MM.InnovationCores = 1000;
    game.Tap("Personnel.EvolveMiningPod");
    game.Tap("Badges.BuyBadge1");
    Pass(5);
    EXPECT_TRUE(game.navigationManager.Showing("AcademyBadgeAnimation"));
    game.Tap("NavigationManager.Back");
    EXPECT_FALSE(game.navigationManager.PanelIsOpen());
}

TEST_F(AcademyRewardsTest, ClaimsMoveLootAndCountIt) {
    const std::string materials[] = {"Difar", "Kento", "Chromium", "Exon", "Organium", "Adamorphium", "Moskom", "Darkseid"};
    std::vector<std::pair<std::string, Amounts>> kinds = {
        {"AP", By(6, "AcademyPoints AcademyPointsAllTime AcademyPointsThisLoop AcademyPointsThisConstruction "
                     "AchievementAcademyPointsProgress")},
        {"Diamonds", By(6, "Diamonds DiamondsAllTime")},
        {"InnovationCores", {{"InnovationCores", 6}}},
    };
    for (const std::string& material : materials)
        kinds.push_back({material, {{material + "New", 6}, {material + "Unlocked", 1}}});
    kinds.push_back({"Tokenium", {{"Tokenium", 6}, {"TokeniumUnlocked", 1}}});

    for (std::size_t kind = 0; kind < kinds.size(); ++kind) {
        auto& [name, moves] = kinds[kind];
        Set("Claimable" + name, 6);
        MM.ClaimableReports = 1;
        MM.FirstLootClaimDone = false;
        Amounts expected = moves + Amounts{{"Claimable" + name, -6}, {"ClaimableReports", -1}};
        if (kind < 6)
            expected["FirstLootClaimDone"] = 1;
        EXPECT_EQ(Tap("Inventory.Claim" + name), expected) << name;
        EXPECT_EQ(Tap("Inventory.Claim" + name), nothing) << name;
    }

    Amounts all;
    for (const auto& [name, moves] : kinds) {
        Set("Claimable" + name, 6);
        all = all + moves + Amounts{{"Claimable" + name, -6}};
        std::erase_if(all, [](const auto& change) { return change.first.ends_with("Unlocked"); });
    }
    EXPECT_EQ(game.navigationManager.Waits("LootReportsPanel"), 12);
    MM.FirstLootClaimDone = true;
    EXPECT_EQ(game.navigationManager.Waits("LootReportsPanel"), 12);
    for (int* rare : {&MM.ClaimableDiamonds, &MM.ClaimableInnovationCores}) {
        const MasterManager before = MM;
        MM.ClaimableDiamonds = MM.ClaimableInnovationCores = 0;
        EXPECT_EQ(game.navigationManager.Waits("LootReportsPanel"), 0); // the rest farms bring all the time
        *rare = 1;
        EXPECT_EQ(game.navigationManager.Waits("LootReportsPanel"), 11);
        MM = before;
    }
    MM.ClaimableReports = 0;
    EXPECT_EQ(Tap("Inventory.ClaimAllLootReports"), all);

    Tune("AchievementManager.AcademyPointsStartGoal", 1000);
    MM.ClaimableAP = 1000;
    Tap("Inventory.ClaimAP");
    const Event reached = {Event::Notice, "AchievementNotificationPanel", "Achievement Unlocked! \n AP Goal Reached!", 4};
    EXPECT_EQ(heard, Heard{reached});
}

TEST_F(AcademyRewardsTest, TheOuroborosResetKeepsWhatLastsBeyondIt) {
    const char* cleared =
        "@(MasteryLevel@(XPProgress|New)|@(MiningPod|FireteamCarrier|TitanHauler|CombatCorvette)@(Level|Evo|EvoProgress)|"
        "@(Difar|Kento|Chromium|Exon|Organium|Adamorphium|Moskom|Darkseid|Tokenium)@(New|Unlocked)|Tokenium|Claimable*|"
        "InnovationCore@(s|Progress)|Badge[1-9]Acquired|*OnMission|AcademyPoints@(|ThisLoop|LastLoop|ThisConstruction)|"
        "MissionsCompletedThisLoop|@(Wasta|Cryton|Egetuar)@(MissionActive|CampaignProgress|FarmActiveCount|"
        "[1-8]@(Completed|Active|Progress)|[1-3]FarmProgress|Farm[1-3]@(Completions|Active))|*ExchangeLevel|"
        "@(TechSample|FuelQuorb|DataCube)*|ProjectsMainPage*|Expansion?Claimed|ConstructionActive|Blueprints|"
        "Project?@(Level|Unlocked|Active|SecondsProgress)|Milestone+([0-9])@(Acquired|Progress)|MilestonesShip?RankPointsStat|"
        "@(Purple|Orange|Red|Green|Blue)Item?@(Level|Unlocked)|Gear@(*SetProgress|Available|AvailbleForUnlock|UnlockedCount))";
    const char* kept = "@(MasteryLevel|TokeniumDiamondUpgLevel|DailyTokenium|Badge1[01]Acquired|@(Cryton|Egetuar)Unlocked|"
                       "AcademyPointsAllTime|MissionsCompleted@(AllTime|*Construction)|OutpostBuilt|PersonnelBuilt|"
                       "First@(Academy|Mission|Loot|Gear)*|Academy*@(Done|Completed)|OrangeSetDiamondsRewarded)";
    const auto fits = [](const SavedField& field, const char* pattern) {
        return fnmatch(pattern, field.name.c_str(), FNM_EXTMATCH) == 0;
    };
    int fields[2] = {};
    for (const SavedField& field : SavedFields())
        if (fits(field, cleared) || fits(field, kept)) {
            Set(field.name, 3);
            ++fields[fits(field, kept)];
        }
    MM.GearUnlockedList.assign(pieceCount, true);
    MM.GearAvailbleForUnlock = {7, 8};
    EXPECT_GT(fields[0], 400);
    EXPECT_GT(fields[1], 20);
    const MasterManager before = MM;
    OuroborosReset();
    for (const std::string& name : Differences(before, MM))
        EXPECT_FALSE(fits(*FindSavedField(name), kept)) << name;
    const MasterManager fresh{};
    for (const std::string& name : Differences(fresh, MM))
        EXPECT_FALSE(fits(*FindSavedField(name), cleared)) << name;

    EXPECT_EQ(MM.GearUnlockedList, std::vector<bool>(pieceCount));
    EXPECT_EQ(game.navigationManager.Waits("MainAcademyView"), 0);

    // The planets stay open, and each begins anew.
    for (int mission = 1; mission <= missionCount; ++mission)
        EXPECT_EQ(game.missions.CanStart(mission), PlaceOf(mission) == 1) << mission;
}
