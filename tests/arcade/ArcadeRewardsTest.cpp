#include "arcade/ArcadeTest.h"
#include "ui/Converter.h"

namespace {

// Loops, ranks and projects are out of reach.
class ArcadeRewardsTest : public ArcadeTest {
protected:
    ArcadeRewardsTest() {
        Tune("LoopModifiers.StartTicksNeeded", 1e6);
        Tune("LoopModifiers.StartGoalQuorbs", 1e100);
        for (const char* ship : {"3", "4", "5", "6", "7"})
            Tune("FleetManager.Ship" + std::string(ship) + "StartRankRequirement", 1e9);
        Tune("ConstructionProjects.Project1BaseSecondsRequirement", 1e6);
    }

    void Build(std::initializer_list<int> ships) {
        for (const int ship : ships)
            MM.ShipUnlocked[ship] = MM.ShipFirstUnlockStat[ship] = true;
    }

    // What the rewards of a game change when nobody waits for them.
    Amounts Rewards(double score) {
        Begin(Snek);
        Score(score);
        game.saveSystem.SaveGame(); // counts the time played
        return Changes([&] { End(), Leave(); });
    }

    std::string Line(const std::string& name) const { return Text("TextHandler." + name + "Text"); }
    std::string Loaded() const { return Line("RewardTicksDoneLoading"); }
};

}

TEST_F(ArcadeRewardsTest, AScoreBecomesTicksAndAQuarterOfTheirTimeForTheAcademy) {
    double tickTime = 8;
    game.bonuses.Raise(Feature::Core, Goal::TickReduction, [&] { return 8 - tickTime; });
    Tune("DiamondShop.CenturionArcadeTicksBonus", 1.5);
    Build({7});
    const struct {
        double score, divider, power, tick;
        bool card;
        int ticks, academySeconds;
    } cases[] = {
        {100, 8, 1, 8, false, 13, 26},      {100, 8, 1, 2.5, false, 25, 25}, {1, 8, 1, 10, false, 1, 2},
        {400, 4, 0.5, 8, false, 10, 20},    {100, 8, 1, 8, true, 19, 38},    {0, 8, 0.6, 8, true, 0, 0},
        {5000, 8, 1, 4, false, 1250, 1250},
    };
    for (const auto& [score, divider, power, tick, card, ticks, academySeconds] : cases) {
        SCOPED_TRACE(std::to_string(score) + " at " + std::to_string(tick));
        Tune("ArcadeManager.ScoreDivider", divider);
        Tune("ArcadeManager.ScorePower", power);
        tickTime = tick;
        Set("CenturionCardPurchased", card);
        MM.ProjectActive[1] = true;
        const Amounts changes = Rewards(score);
        const std::string all = std::to_string(ticks);
        EXPECT_EQ(Loaded(), "TICKS LOADED: " + all + " / " + all);
        EXPECT_EQ(Line("RewardTick"), GetNumberIntoString(ticks, WholeNumber) + " TICKS");
        EXPECT_EQ(changes.contains("TicksAllTime") ? changes.at("TicksAllTime") : 0, ticks);
        EXPECT_EQ(changes.contains("Project1SecondsProgress") ? changes.at("Project1SecondsProgress") : 0, academySeconds);
    }
}

// The Quorbs count twice for the loop and for ship 4.
TEST_F(ArcadeRewardsTest, ThreeTicksChangeThisAndNothingElse) {
    Build({3, 4});
    MM.QuorbGeneratorsMK[1] = 1;
    const double quorbs = 3 * game.generatorManager.QuorbProduction().ToDouble();
    Rewards(4); // nothing of the last game is paid again
    EXPECT_EQ(Rewards(3),
              By(quorbs, "Quorbs CurrentXP QuorbsThisLoop QuorbsThisConstruction QuorbsAllTime AchievementQuorbProgress") +
                  By(2 * quorbs, "CurrentLoopQuorbProgress Ship4RankProgress") +
                  By(3, "TicksThisLoop TicksThisConstruction TicksAllTime CurrentLoopTickProgress") +
                  By(3, "ArcadePoints ArcadePointsAllTime") + By(1, "SnekGamesPlayed") + By(600, "ArcadeCooldown"));
    EXPECT_EQ(Line("MK1RewardGains"), Display(quorbs, TwoDecimals) + " QUORBS");
}

TEST_F(ArcadeRewardsTest, ARewardedTickMakesWhatATickDoesAndTheSummaryTellsIt) {
    Build({5, 6, 7});
    Tune("ResearchLaboratory.BaseStudyTickGoal", 3);
    for (int phase = 1; phase <= 6; ++phase)
        Tune("ShardMining.SMPhase" + std::to_string(phase) + "TickGoal", 1);
    MM.ResearchScientistsLevel = 1;
    for (int mark = 1; mark <= markCount; ++mark) {
        MM.MKUnlockedBool[mark] = true;
        MM.QuorbGeneratorsMK[mark] = 10 * mark;
    }
    const auto produced = [&](const std::function<void()>& action) {
        Amounts changes = Changes(action);
        std::erase_if(changes, [](const auto& change) {
            return std::ranges::none_of(Words("Quorb Shards NewSM SM Research Studies"),
                                        [&](const std::string& start) { return change.first.starts_with(start); });
        });
        return changes;
    };
    Begin(Snek);
    Score(20);
    const MasterManager before = MM;
    const Amounts rewarded = produced([&] { End(), Pass(3, 0.1); });
    const MasterManager after = MM;
    EXPECT_EQ(Loaded(), "TICKS LOADED: 20 / 20");

    for (int mark = 1; mark <= markCount; ++mark) {
        const BigDouble made =
            mark == 1 ? after.Quorbs - before.Quorbs : after.QuorbGeneratorsMK[mark - 1] - before.QuorbGeneratorsMK[mark - 1];
        EXPECT_EQ(Line("MK" + std::to_string(mark) + "RewardGains"),
                  Display(made, TwoDecimals) + (mark == 1 ? " QUORBS" : " MK" + std::to_string(mark - 1) + " GENS"));
    }
    EXPECT_EQ(Line("OperationsRewardGains"), "2 OPERATIONS");
    EXPECT_EQ(Line("ShardsRewardGains"), Display(after.Shards, TwoDecimals) + " SHARDS");
    EXPECT_EQ(Line("StudyCompletedRewardGains"), "6 STUDIES");
    EXPECT_EQ(Line("ResearchPointsRewardGains"), Display(after.ResearchPoints, TwoDecimals) + " RP");

    MM = before;
    Tune("TickHandler.TickSpeed", 1);
    EXPECT_EQ(rewarded, produced([&] {
                  for (int tick = 0; tick < 20; ++tick)
                      game.tickHandler.Frame(8);
              }));
    EXPECT_EQ(Line("OperationsRewardGains"), "2 OPERATIONS"); // what comes after the rewards is none of theirs
}

TEST_F(ArcadeRewardsTest, TheAcademyGoesOn) {
    Build({7});
    Tune("Missions.SecondsPerMP", 1e-9);
    Tune("ConstructionProjects.Project1BaseSecondsRequirement", 100);
    MM.ProjectActive[1] = true;
    for (const int planet : {1, 3}) {
        MM.FarmMissionActive[planet][1] = true;
        MM.FarmPersonnelOnMission[planet][1] = {{1}};
    }
    const Amounts changes = Rewards(60); // 120 seconds, and a farm takes 2 at least
    EXPECT_EQ(changes.at("MissionsCompletedAllTime"), 120);
    EXPECT_EQ(Line("AcademyMissionsReward"), "120 MISSIONS");
    EXPECT_EQ(Line("AcademyAPGainReward"), Display(changes.at("ClaimableAP"), TwoDecimals) + " AP");
    EXPECT_EQ(Line("AcademyProjectReward"), "1 PROJECT(S)");
    EXPECT_EQ(MM.ProjectLevel[1], 1);

    MM.FarmMissionActive = {};
    Rewards(60);
    EXPECT_EQ(Line("AcademyMissionsReward") + Line("AcademyProjectReward"), "0 MISSIONS0 PROJECT(S)");
}

TEST_F(ArcadeRewardsTest, EachGoalIsReachedOnceAtTheEnd) {
    Build({3, 5});
    Tune("LoopModifiers.StartTicksNeeded", 10);
    Tune("LoopModifiers.StartGoalQuorbs", 10);
    MM.CurrentLoopTickProgress = 1e6;
    MM.CurrentLoopQuorbProgress = MM.CurrentXP = 1e90;
    MM.GoalXP = 10;
    MM.ShipRankProgress[5] = 1e15;
    const Amounts changes = Rewards(3);
    for (const char* goal : {"CurrentTickLoopAmount", "CurrentQuorbLoopAmount", "PlayerLevel", "Ship5Rank"})
        EXPECT_EQ(changes.contains(goal) ? changes.at(goal) : 0, 1) << goal;
}

TEST_F(ArcadeRewardsTest, TheFirstTicksCanBeWatched) {
    Begin(Snek);
    Score(25);
    End();
    double now = 0;
    for (const auto& [seconds, ticks] :
         {std::pair{0.05, 1}, {0.15, 2}, {1.95, 20}, {2.005, 21}, {2.015, 22}, {2.035, 24}, {2.045, 25}}) {
        Pass(seconds - now, 0.005);
        now = seconds;
        EXPECT_EQ(Loaded(), "TICKS LOADED: " + std::to_string(ticks) + " / 25") << seconds;
        EXPECT_EQ(Fill("ArcadeManager.RewardFill"), ticks / 25.0);
        EXPECT_TRUE(game.navigationManager.Back() && !Shows("ContinueButton"));
    }
    Pass(0.02, 0.005);
    EXPECT_TRUE(Shows("ContinueButton"));
    game.navigationManager.Back();
    EXPECT_TRUE(game.navigationManager.Showing("Generators"));
}

TEST_F(ArcadeRewardsTest, AutomationsBuyOnEachTickWatchedOrNot) {
    Build({2, 4});
    for (const int item : {1, 9}) { // a mark and its hardware
        MM.AutomationPurchased[item] = MM.AutomationEnabled[item] = true;
        MM.AutomationLevel[item] = 1;
    }
    MM.MKUnlockedBool[1] = MM.AutomationStatus = true;
    for (const bool watched : {true, false}) {
        MM.Quorbs = 1e90;
        const Amounts changes = Changes([&] {
            Begin(Snek);
            Score(5);
            End();
            if (watched)
                Pass(2, 0.05);
            Leave();
            EXPECT_GE(MM.TULevel[1], watched ? 5 : 9); // the app may close now, with one pass under way
            Pass(0.1, 0.01);
        });
        EXPECT_EQ(changes.at("QuorbGeneratorsMK1Level"), 5) << watched;
        EXPECT_EQ(changes.at("TU1Level"), 5) << watched;
    }
    MM.AutomationStatus = false;
    EXPECT_FALSE(Rewards(5).contains("TU1Level"));
}
