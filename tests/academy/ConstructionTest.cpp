/*
 * Plays the construction projects and the expansions they lead to, by tapping named buttons and
 * moving the clock, then checks the saved state in MM, the texts shown and the panel in view. A
 * case sets MM, begins projects, lets time pass with Step, Pass or an absence, and compares the
 * fields that changed. Completed projects feed a progress count that claims of expansions spend,
 * and the expansion level selects which parts enter the Quorb bonus. The fixture gives the
 * projects one common price and duration, so a case that needs other numbers tunes them again
 * before it begins a project.
 */
#include "academy/AcademyTest.h"
#include "ui/Converter.h"

namespace {

// Every project is open, lasts 100 seconds and takes one of each of its materials.
class ConstructionTest : public AcademyTest {
protected:
    // Zero seconds of increase and an exponent of 1 keep duration and price the same at any level,
    // so a case can repeat a project without working out new numbers. The stock of one each is
    // just enough for a single project.
    ConstructionTest() {
        MM.MaterialUnlocked = {{true, true, true, true, true, true, true, true}};
        MM.BadgeAcquired = {{true, true, true, true, true, true, true, true, true}};
        MM.Material = {{1, 1, 1, 1, 1, 1, 1, 1}};
        for (int project = 1; project <= projectCount; ++project) {
            Tune(Key(project) + "BaseSecondsRequirement", 100);
            Tune(Key(project) + "SecondsIncreasePerLevel", 0);
            Tune(Key(project) + "CostExponent", 1);
            for (std::size_t place = 1; place <= materials[project - 1].size(); ++place)
                Tune(Key(project) + "BaseCost" + std::to_string(place), 1);
        }
        Tune("ConstructionProjects.ExpansionProjectBaseRequirement", 10);
    }

    static std::string Key(int project) { return "ConstructionProjects.Project" + std::to_string(project); }
    static std::string Beginning(int project) { return "ConstructionProjects.BeginProject" + std::to_string(project); }

    void Claim() { game.Tap("ConstructionProjects.ClaimNextExpansion"); }
    // How far a building has risen, read from its picture: 0 is not there, 1 is complete, and
    // anything between means that it is still rising.
    double Stands(int building) const { return Fill("ConstructionProjects.Building" + std::to_string(building) + "Object"); }
    bool Shows(const char* place) const { return game.navigationManager.Showing(place); }

    // With a few of all that enters the formula
    void ReachExpansion(int level) {
        MM.ProjectsMainPageLevel = level;
        // Ten and ten make the 20 completed projects, three and two missions hold two pairs, and
        // four and six make the ten generators that the expected bonuses count with.
        MM.ProjectLevel = {{10, 10}};
        MM.PlanetCampaignProgress = {{3, 2}};
        MM.QuorbGeneratorsMKManual = {{4, 6}};
        MM.PlayerLevel = 300;
        MM.LMLevel[LMPosition(1)] = MM.LMLevel[LMPosition(2)] = 1;
        MM.RULevel[1] = 150;
    }

    // The materials of a project in the order of its cost places, with project 1 at index 0. The
    // constructor can already read this, because members are initialized before its body runs.
    const std::vector<int> materials[projectCount] = {{1, 2},       {1, 2, 3}, {3, 4, 5}, {2, 3, 4, 5}, {6, 7},
                                                      {5, 6, 7, 8}, {1, 4, 7}, {2, 5},    {3, 6, 8}};
};

}

TEST_F(ConstructionTest, AProjectTakesAllItsMaterialsOrNone) {
    for (int project = 1; project <= projectCount; ++project) {
        SCOPED_TRACE(project);
        const auto& needed = materials[project - 1];
        // The stock of a material equals its number here, so the text at a cost place reveals
        // which material that place asks for.
        MM.Material = {{1, 2, 3, 4, 5, 6, 7, 8}};
        for (std::size_t place = 0; place < needed.size(); ++place)
            EXPECT_EQ(Text(FillPattern("TextHandlerSpaceAcademy.Project{1}Cost{2}StockText", std::to_string(project),
                                       std::to_string(place + 1))),
                      std::to_string(needed[place]));
        MM.Material = {{5, 5, 5, 5, 5, 5, 5, 5}};
        // One material at a time drops to half of what is needed while the others stay plentiful,
        // so a refusal can come from that one alone. Its stock is put back before the next turn.
        for (const int material : needed) {
            const BigDouble had = std::exchange(MM.Material[material], 0.5);
            ExpectRefused(Beginning(project), silence);
            MM.Material[material] = had;
        }
        for (const int material : needed)
            MM.Material[material] = 1; // it just suffices
        game.Tap(Beginning(project));
        for (int material = 1; material <= Loot::materials; ++material)
            EXPECT_EQ(MM.Material[material], std::ranges::count(needed, material) ? 0 : 5) << material;
        // The stock is refilled so that a lack of materials can't be the cause of the refusal that
        // follows.
        MM.Material = {{5, 5, 5, 5, 5, 5, 5, 5}};
        ExpectRefused(Beginning(project), silence); // it is under way
    }
}

TEST_F(ConstructionTest, AProjectOpensWithItsMaterialOrBadges) {
    // For projects 1 to 6, the material that has to be unlocked, which is the highest number among
    // those the project takes. Projects 7 to 9 look at the badge with their own number instead.
    const int opensWith[] = {2, 3, 5, 5, 7, 8};
    for (int project = 1; project <= projectCount; ++project) {
        SCOPED_TRACE(project);
        bool& opening = project <= 6 ? MM.MaterialUnlocked[opensWith[project - 1]] : MM.BadgeAcquired[project];
        // The badges after the project's own are taken away as well, so it has to open without
        // them. For project 7 these are badges 8 and 9; for project 9 the range is empty.
        if (project > 6)
            std::fill(MM.BadgeAcquired.begin() + project, MM.BadgeAcquired.end(), false);
        opening = false;
        MM.Material = {{5, 5, 5, 5, 5, 5, 5, 5}};
        ExpectRefused(Beginning(project), silence);
        opening = true;
        EXPECT_EQ(Tap(Beginning(project)).at("Project" + std::to_string(project) + "Active"), 1);
        // The next project must start from a full set again, or the badges cleared here would
        // decide its result.
        MM.BadgeAcquired = {{true, true, true, true, true, true, true, true, true}};
    }
}

TEST_F(ConstructionTest, ACompletionPaysAndEveryFourthBringsACore) {
    const int blueprints[] = {1, 1, 1, 1, 1, 1, 2, 2, 3};
    for (int project = 1; project <= projectCount; ++project) {
        SCOPED_TRACE(project);
        MM.Material = {{5, 5, 5, 5, 5, 5, 5, 5}};
        game.Tap(Beginning(project));
        // One second short of the 100, so that the single Step measured below holds the completion
        // and nothing of the run before it.
        Step(99);
        const std::string name = "Project" + std::to_string(project);
        EXPECT_EQ(Text("TextHandlerSpaceAcademy." + name + "TimeRemainingText"), ConvertSecondsToTimeFormat(1));
        Amounts changes = Changes([&] { Step(); });
        // The count of completions goes 1, 2, 3, and the fourth turns it into a core and returns
        // it to 0. The change is then -3 instead of 1, which happens at projects 4 and 8.
        const bool brings = project % 4 == 0;
        const Amounts expected = {{name + "Active", -1},
                                  {name + "Level", 1},
                                  {name + "SecondsProgress", -99},
                                  {"ConstructionActive", -1},
                                  {"ProjectsMainPageProgress", 1},
                                  {"AchievementConstructionProgress", 1},
                                  {"Blueprints", blueprints[project - 1]},
                                  {"InnovationCoreProgress", brings ? -3 : 1}};
        // Just the listed fields are compared, so further changes during that second don't fail
        // the case.
        for (const auto& [field, by] : expected)
            EXPECT_EQ(changes[field], by) << field;
        EXPECT_EQ(changes["InnovationCores"], brings);
        EXPECT_EQ(heard.back().text, Text("ConstructionProjects.Project" + std::to_string(project) + "Name") + " is now level 1");
    }
}

TEST_F(ConstructionTest, ProjectsRunSideBySideAndLongerWithEachLevel) {
    // At level 3 project 5 takes 100 + 3 * 10 = 130 seconds. It is still running when project 1
    // ends at 100 and at 129, and completes with the step to 130. Until then ConstructionActive
    // has to stay set, although one project is done.
    Tune(Key(5) + "SecondsIncreasePerLevel", 10);
    MM.ProjectLevel[5] = 3;
    game.Tap(Beginning(1));
    game.Tap(Beginning(5));
    Step(100);
    EXPECT_EQ(MM.ProjectLevel[1], 1);
    EXPECT_TRUE(MM.ConstructionActive);
    Step(29);
    EXPECT_EQ(MM.ProjectLevel[5], 3);
    Step();
    EXPECT_EQ(MM.ProjectLevel[5], 4);
    EXPECT_FALSE(MM.ConstructionActive);

    // What makes projects quicker or cheaper helps at once.
    MM.Material = {{1, 1, 1, 1, 1, 1, 1, 1}};
    // Project 2 now asks for two of material 1 while one is in stock. A price divided by 2 makes
    // that one enough and takes half of material 2, which leaves 0.5.
    Tune(Key(2) + "BaseCost1", 2);
    ExpectRefused(Beginning(2), silence);
    game.bonuses.Raise(Feature::Core, Goal::ProjectPrice, [] { return 2; });
    game.Tap(Beginning(2));
    EXPECT_EQ(MM.Material[2], 0.5);
    // After 60 of 100 seconds the time is halved to 50. The project is already past that, so the
    // next step completes it.
    Step(60);
    game.bonuses.Raise(Feature::Core, Goal::ProjectTime, [] { return 2; });
    Step();
    EXPECT_EQ(MM.ProjectLevel[2], 1);
}

TEST_F(ConstructionTest, AnAbsenceCompletesEachProjectOnceAtMost) {
    // Project 8 outlasts the absence of 20,000 seconds, while projects 1 and 6 could have run 200
    // times in it. They must still gain a single level, since a completed project has to be begun
    // again by hand.
    Tune(Key(8) + "BaseSecondsRequirement", 50'000);
    const struct {
        const char* what;
        std::function<void()> be;
    } absences[] = {{"in the background", [&] { ComeBackAfter(20'000); }}, {"closed", [&] { Restart(20'000); }}};
    for (const auto& [what, beAway] : absences) {
        SCOPED_TRACE(what);
        MM.Material = {{5, 5, 5, 5, 5, 5, 5, 5}};
        const auto before = MM.ProjectLevel;
        for (const int project : {1, 6, 8})
            game.Tap(Beginning(project));
        beAway();
        EXPECT_EQ(Text("TextHandler.AcademyProjectsOfflineText"), "2");
        for (int project = 1; project <= projectCount; ++project)
            EXPECT_EQ(MM.ProjectLevel[project] - before[project], project == 1 || project == 6) << project;
        EXPECT_TRUE(MM.ProjectActive[8] && MM.ConstructionActive);
        EXPECT_FALSE(MM.ProjectActive[1]);
        EXPECT_EQ(MM.ProjectSecondsProgress[1], 0);
        // The tolerance leaves room for a few seconds that pass around the absence itself.
        EXPECT_NEAR(MM.ProjectSecondsProgress[8], 20'000, 5);
        // Project 8 is still under way and would refuse to begin in the next round, so it is
        // stopped by hand.
        MM.ProjectSecondsProgress[8] = 0;
        MM.ProjectActive[8] = false;
    }
}

TEST_F(ConstructionTest, BlueprintsComeBackUntilAMilestoneIsReached) {
    Tune("ConstructionMilestones.Milestone2Requirement", 3);
    EXPECT_TRUE(Locked("StartGameSetter.AcademyMilestonesButton"));
    MM.ProjectLevel[2] = 1;
    EXPECT_FALSE(Locked("StartGameSetter.AcademyMilestonesButton"));
    MM.Blueprints = 5;
    // The number that waits is the number of blueprints still to be placed, not just a yes or no.
    EXPECT_EQ(game.navigationManager.Waits("MilestonesPanel"), 5);
    const std::string insert = "ConstructionMilestones.BuyMilestone2", takeBack = "ConstructionMilestones.SubtractMilestone2";
    ExpectRefused(takeBack, silence);
    const Amounts one = {{"Blueprints", -1}, {"Milestone2Progress", 1}};
    EXPECT_EQ(Tap(insert), one);
    EXPECT_EQ(Tap(insert), one);
    // Both inserted blueprints come back one by one. With the milestone at 0 again there is
    // nothing left to take, hence the refusal that follows.
    EXPECT_EQ(Tap(takeBack), (Amounts{{"Blueprints", 1}, {"Milestone2Progress", -1}}));
    game.Tap(takeBack);
    EXPECT_EQ(MM.Blueprints, 5);
    ExpectRefused(takeBack, silence);
    for (int blueprint = 1; blueprint <= 3; ++blueprint)
        game.Tap(insert);
    EXPECT_TRUE(MM.MilestoneAcquired[2]);
    EXPECT_TRUE(Shows("MilestoneAnimation"));
    // This reads the number of the milestone being celebrated, not a share between 0 and 1.
    EXPECT_EQ(Fill("SpaceAcademyMain.NewMilestone"), 2);
    // Two of the five blueprints are left, so the refusal comes from the milestone being reached
    // and not from an empty stock. Reaching it also makes the inserted ones final.
    ExpectRefused(insert, silence);
    ExpectRefused(takeBack, silence);
    MM.Blueprints = 0;
    ExpectRefused("ConstructionMilestones.BuyMilestone1", silence);
}

// Expansions

TEST_F(ConstructionTest, EachExpansionBringsSomethingNewIntoTheFormula) {
    // The part from the projects is 20 times the expansion level. Level 2 gives (20 * 2) squared =
    // 1600, and level 3 gives (20 * 3) squared * 10 = 36,000. The next bonus is computed with the
    // present level, so level 1 announces 20 squared = 400 and not 1600. At level 7 the last
    // factor is 2 * 7 = 14.
    const struct {
        double bonus, next;
    } levels[] = {
        {1, 20},                  // the projects completed
        {20, 400},                // squared, by two pairs of campaign missions
        {1600, 16'000},           // times ten generators
        {36'000, 3'600'000},      // what comes next is told in a way of its own
        {4.096e9, 4.096e10},      // squared, by the player's level
        {1e11, 1e22},             // times five for each modifier level
        {4.29981696e22, 5.16e23}, // squared, by research
        {2.0661e24, 0},           // times two, by twenty projects, and its level
    };
    for (int level = 0; level <= 7; ++level) {
        ReachExpansion(level);
        EXPECT_NEAR(game.expansions.ExpansionQuorbBonus().ToDouble() / levels[level].bonus, 1, 1e-4) << level;
        Tune("ConstructionProjects.Project1BaseBonus", 1);
        // Dividing the total by the same total at expansion level 0 cancels whatever else raises
        // Quorbs and leaves the factor of the expansions.
        const BigDouble all = game.bonuses.Total(Goal::Quorbs);
        MM.ProjectsMainPageLevel = 0;
        EXPECT_NEAR((all / game.bonuses.Total(Goal::Quorbs)).ToDouble() / levels[level].bonus, 1, 1e-4) << level;
        MM.ProjectsMainPageLevel = level;
        if (level < 7) {
            EXPECT_NEAR(game.expansions.ExpansionNextQuorbBonus().ToDouble() / levels[level].next, 1, 1e-4) << level;
        }
    }
    EXPECT_EQ(Text("ConstructionProjects.ExpansionNextBonusNumbersText"), "MAXED");
}

TEST_F(ConstructionTest, ANewLoopNeverStandsStill) {
    for (int level = 1; level <= 7; ++level) {
        ReachExpansion(level);
        game.loopCycle.PerformLoop();
        // The parts are multiplied and raised to powers, so a part left at zero after a loop would
        // pull the whole bonus to zero. The bound of 1 guards against that.
        EXPECT_GE(game.expansions.ExpansionQuorbBonus(), 1) << level;
        MM.QuorbGeneratorsMKManual[1] = 1000; // whoever bought them
        // The generators enter the formula at level 3, so below that a thousand of them make no
        // difference.
        if (level >= 3) {
            EXPECT_GT(game.expansions.ExpansionQuorbBonus(), 1000) << level;
        }
    }
}

// Farms bring loot all the time; a mark that never goes out would tell nothing.
TEST_F(ConstructionTest, LootIsToldOfWhenItIsAllThatSomethingNeeds) {
    const auto waits = [this] { return game.navigationManager.Waits("LootReportsPanel"); };
    MM.FirstLootClaimDone = true;
    MM.Material = {{5}};
    MM.ClaimableMaterial[1] = 5;
    EXPECT_EQ(waits(), 0);
    // Project 1 has material 1 in stock and lacks just material 2, which the loot can supply. Both
    // claimable materials are then counted, hence 2 and not 1.
    MM.ClaimableMaterial[2] = 5;
    EXPECT_EQ(waits(), 2);
    // Once project 1 runs it needs nothing, and project 2 can't be helped because material 3 is
    // neither in stock nor claimable.
    MM.ProjectActive[1] = true;
    EXPECT_EQ(waits(), 0);
    MM.MaterialUnlocked[2] = false; // the first of its kind
    EXPECT_EQ(waits(), 2);
    MM.MaterialUnlocked[2] = true;
    game.gear.InitializeGear();
    // Claimable academy points add a third kind to the count. One point already in hand ends the
    // need for them, and the mark goes out although the loot is still there.
    MM.ClaimableAP = 1;
    EXPECT_EQ(waits(), 3);
    MM.AcademyPoints = 1;
    EXPECT_EQ(waits(), 0);
}

TEST_F(ConstructionTest, AnExpansionIsClaimedAndRises) {
    MM.ProjectsMainPageProgress = 9;
    ExpectRefused("ConstructionProjects.ClaimNextExpansion", silence);
    // Expansions cost 10, 20, 30 and so on. From 35 the first leaves 25 and the second leaves 5,
    // too little for the third.
    MM.ProjectsMainPageProgress = 35;
    EXPECT_EQ(game.navigationManager.Waits("ExpansionPanel"), 1);
    game.navigationManager.Open("ExpansionPanel");
    EXPECT_EQ(Tap("ConstructionProjects.ClaimNextExpansion"),
              (Amounts{{"ProjectsMainPageProgress", -10}, {"ProjectsMainPageLevel", 1}, {"Expansion1Claimed", 1}}));
    EXPECT_TRUE(Shows("MainAcademyView"));
    EXPECT_EQ(Stands(1), 0);
    // Two seconds are not enough to finish the rise, so the building is caught between 0 and 1.
    Pass(2, 0.02);
    EXPECT_TRUE(Stands(1) > 0 && Stands(1) < 1);

    // The next one at once
    game.navigationManager.Open("ExpansionPanel");
    // A claim during a rise completes the building before it and starts the new one from 0, so two
    // never rise together.
    Claim();
    EXPECT_EQ(MM.ProjectsMainPageProgress, 5);
    EXPECT_EQ(Stands(1), 1);
    EXPECT_EQ(Stands(2), 0);
    Pass(4, 0.02);
    EXPECT_EQ(Stands(2), 1);
    EXPECT_TRUE(Shows("ExpansionPanel"));
    ExpectRefused("ConstructionProjects.ClaimNextExpansion", silence);

    // Who leaves meanwhile is left alone.
    MM.ProjectsMainPageProgress = 30;
    // The end of a rise normally brings the panel back. Having gone to another view or opened the
    // console in the meantime must prevent that.
    Claim();
    game.navigationManager.Open("Generators");
    Pass(4, 0.02);
    EXPECT_TRUE(Shows("Generators"));
    MM.ProjectsMainPageProgress = 40;
    game.navigationManager.Open("ExpansionPanel");
    Claim();
    game.Tap("NavigationManager.OpenUpgradesConsole");
    Pass(4, 0.02);
    EXPECT_TRUE(Shows("UpgradesConsole"));
    // A restart doesn't resume the rise: a claimed building stands complete after loading.
    MM.ProjectsMainPageProgress = 50;
    Claim();
    Restart();
    EXPECT_EQ(Stands(5), 1);
    EXPECT_EQ(Stands(6), 0);

    MM.ProjectsMainPageProgress = 1000;
    // Five taps, but just levels 6 and 7 are left to claim. They cost 60 and 70, and the other
    // taps must take nothing.
    for (int claim = 1; claim <= 5; ++claim)
        Claim();
    EXPECT_EQ(MM.ProjectsMainPageLevel, 7);
    EXPECT_EQ(MM.ProjectsMainPageProgress, 1000 - 60 - 70);
    EXPECT_EQ(Text("TextHandlerSpaceAcademy.ProjectsMainPageProgressText"), "EXPANSIONS MAXED");

    // The Ouroboros reset leaves the outpost alone on its rock, whatever was rising.
    Pass(2, 0.02);
    OuroborosReset();
    Pass(4, 0.02);
    for (int building = 0; building <= 7; ++building)
        EXPECT_EQ(Stands(building), building == 0) << building;
    EXPECT_FALSE(Shows("ExpansionPanel"));
}
