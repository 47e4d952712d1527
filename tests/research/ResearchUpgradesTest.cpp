#include "research/ResearchTest.h"

namespace {

using DrainTest = ResearchTest;

class ResearchListTest : public ResearchTest {
protected:
    // The first six.
    std::string Rows() const {
        std::string text;
        for (int count = 0; const std::string& row : Words(Text("NavigationManager.ResearchRows")))
            if (count++ < 6)
                text += (text.empty() ? "" : " ") + row;
        return text;
    }

    const std::string incomplete = "NavigationManager.IncompleteResearches", completed = "NavigationManager.CompletedResearches",
                      sort = "NavigationManager.OnResearchSortToggle";
};

class ResearchPlacesTest : public ResearchTest {
protected:
    ResearchPlacesTest() { MM.ShipFirstUnlockStat[2] = true; }

    bool Reaches(const std::string& place) {
        game.Tap("NavigationManager.Open" + place);
        return game.navigationManager.Showing(place);
    }
};

}

// The drain

TEST_F(DrainTest, AStepMovesItsShareOrPaysJustWhatIsLeft) {
    const struct {
        double drained, balance;
        int level;
        double drainedAfter, balanceAfter;
    } steps[] = {
        {0, 995, 0, 99.5, 895.5},       {90, 1000, 1, 0, 990},
        {0, 1e6, 1, 0, 1e6 - 100},                                 // nothing flows on into the next level
        {99.9, 0.9, 0, 99.99, 0.81},                               // short by more than the tolerance
        {99.9, 0.94, 0, 99.994, 0.846}, {99.99, 0.06, 1, 0, 0.05}, // within it: pays more than the step
        {99.996, 0.001, 1, 0, -0.003},                             // and more than there is
        {99.996, 0, 0, 99.996, 0},      {99.996, -0.003, 0, 99.996, -0.003},
    };
    for (const auto& [drained, balance, level, drainedAfter, balanceAfter] : steps) {
        SCOPED_TRACE(std::to_string(drained) + " " + std::to_string(balance));
        MM.RULevel[1] = MM.RUpicker = 0;
        game.Tap(Toggle(1));
        MM.RUCurrentDrain[1] = drained;
        MM.ResearchPoints = balance;
        Drain();
        EXPECT_EQ(MM.RULevel[1], level);
        EXPECT_NEAR(MM.RUCurrentDrain[1].ToDouble(), drainedAfter, 1e-9);
        EXPECT_NEAR(MM.ResearchPoints.ToDouble(), balanceAfter, 1e-9);
        EXPECT_EQ(Selection(), level == 1 ? "0:" : "1:1");
        if (level == 1) {
            EXPECT_EQ(Changes([&] { Drain(); }), nothing);
        }
    }
}

TEST_F(DrainTest, OverdrawnPointsAreKeptButShownAsNone) {
    MM.ResearchPoints = -0.003;
    Restart();
    EXPECT_EQ(MM.ResearchPoints, -0.003);
    for (const std::string& name : Words("TextHandlerResearch.CurrentRPText TextHandler.StatsResearchPointsCurrentText"))
        EXPECT_EQ(Text(name), "0.00") << name;
    EXPECT_EQ(Text("TextHandler.LoopResetRPCurrencyText"), "0.00 RP");
}

TEST_F(DrainTest, EachTickDrainsIntoTheOneSelectedAndWhatIsInStays) {
    const auto tick = [&] {
        Ticks(1);
        return std::array{MM.ResearchPoints.ToDouble(), MM.RUCurrentDrain[1].ToDouble(), MM.RUCurrentDrain[2].ToDouble()};
    };
    using Held = std::array<double, 3>;
    ShortenStudies(5);
    MM.ResearchPoints = 125;
    game.Tap(Toggle(1));
    EXPECT_EQ(tick(), (Held{100, 25, 0}));
    game.Tap(Toggle(2));
    EXPECT_EQ(Selection(), "2:2");
    EXPECT_TRUE(Flag(RU(2, "StopResearchButton")) && !Flag(RU(1, "StopResearchButton")));
    EXPECT_EQ(tick(), (Held{80, 25, 20}));
    ExpectRefused(Toggle(3), silence); // locked, and the second goes on
    game.Tap(Toggle(2));
    EXPECT_EQ(Selection(), "0:");
    EXPECT_EQ(tick(), (Held{80, 25, 20}));
    game.Tap(Toggle(1));
    Restart();
    EXPECT_EQ(tick(), (Held{64, 41, 20}));
}

TEST_F(DrainTest, ACardShowsWhatIsLeft) {
    Tune(RU(2, "StartCost"), 500);
    MM.RULevel[2] = 1;
    for (const auto& [drained, text, fill] : {std::tuple{0.0, "1.00k RP", 1.0}, {250, "750.00 RP", 0.75}, {999.5, "0.50 RP", 0}}) {
        MM.RUCurrentDrain[2] = drained;
        EXPECT_EQ(Shown("RLRU2RPLeftText"), text);
        EXPECT_EQ(Fill(RU(2, "Fill")), fill);
    }
}

TEST_F(DrainTest, ACardTellsAboutHowLongItsLevelTakes) {
    const struct {
        double cost, balance;
        const char* text;
    } cases[] = {
        {100, 1000, "UNDER A MINUTE"},
        {1120, 0, "ABOUT 5 HOURS"},
        {16'200, 0, "ABOUT 3 DAYS"},
        {1e30, 0, "SLOW FOR NOW"},
    };
    for (const auto& [cost, balance, text] : cases) {
        Tune(RU(1, "StartCost"), cost);
        MM.ResearchPoints = balance;
        EXPECT_EQ(Text(RU(1, "TimeText")), text);
    }
    EXPECT_EQ(Text(RU(3, "TimeText")), ""); // locked
}

TEST_F(DrainTest, TheTimeThatACardTellsIsTheTimeThatItTakes) {
    GiveBadge(2);
    const struct {
        double cost, balance;
        int studied;
    } cases[] = {{15, 0, 0}, {15, 0, 9}, {100, 75, 3}, {500, 0, 5}, {1e4, 1e4, 0}, {1e4, 1.05e4, 0}, {1e4, 1.2e4, 7}};
    for (const auto& [cost, balance, studied] : cases) {
        Tune(RU(1, "StartCost"), cost);
        MM.RULevel[1] = 0;
        MM.ResearchPoints = balance;
        MM.ResearchTickProgress = studied;
        game.Tap(Toggle(1));
        const double told = std::stod(Text(RU(1, "TimeText")).substr(std::size("ABOUT")));
        int ticks = 0;
        for (; MM.RULevel[1] == 0; ++ticks)
            Ticks(1);
        EXPECT_NEAR(told, ticks * 8 / 60.0, 0.5 + 0.01 * told) << cost << " from " << balance;
    }
}

TEST_F(DrainTest, ALevelIsToldUntilTheNextIsSelected) {
    const auto told = [&] { return Text(Lab("JustReachedText")) + ": " + Text(Lab("JustGainedText")); };
    Own(2, {2});
    Give(2, 2, 1.5);
    Learn(2);
    EXPECT_EQ(told(), Text(RU(2, "Name")) + " REACHED LEVEL 2: Quorb production x1.5");
    game.Tap(Toggle(1));
    game.Tap(Toggle(1));
    EXPECT_EQ(told(), ": ");

    MM.RULevel[13] = 1;
    Learn(5);
    EXPECT_EQ(Text(Lab("JustGainedText")), "Counts as a level; " + Text(RU(13, "Name")) + " pays more");
    game.loopCycle.PerformLoop();
    EXPECT_EQ(told(), ": ");
}

TEST_F(DrainTest, EachLevelHasItsOwnLine) {
    Give(44, 2, 0.025);
    Give(49, 5, 3);
    Own(35, {1, 2});
    const std::tuple<int, int, std::string> lines[] = {{3, 2, "+2 levelPoint"},
                                                       {35, 2, "x3 quorb"},
                                                       {32, 3, "+1000 diamond"},
                                                       {44, 2, "+2.5 % operation"},
                                                       {49, 5, "x3 calendar"}};
    for (const auto& [research, level, line] : lines) {
        const std::string bonus = RU(research, "Bonus" + std::to_string(level));
        EXPECT_EQ(Text(bonus + "Text") + " " + Text(bonus + "Sign"), line);
        MM.RULevel[research] = level - 1;
        EXPECT_EQ(Text(RU(research, "Sign")), Text(bonus + "Sign"));
    }
}

TEST_F(DrainTest, TheLoopResetWarnsOfPointsThatWouldCompleteALevel) {
    Tune(RU(3, "StartCost"), 1); // locked
    MM.RUCurrentDrain[2] = 150;
    for (const double balance : {49, 50}) {
        MM.ResearchPoints = balance;
        EXPECT_EQ(Flag(Lab("AnyResearchToPay")), balance == 50);
    }
    EXPECT_EQ(Text("TextHandler.LoopResetRPCurrencyText"), "50.00 RP");
}

TEST_F(DrainTest, ASaveThatSelectsWhatCannotBeResearchedDrainsNothing) {
    const struct {
        int picker;
        const char *switches, *loaded;
    } saves[] = {
        {1, "RU1Active", "0:"},   // finished
        {80, "RU80Active", "0:"}, // locked
        {81, "", "0:"},           {-4, "", "0:"}, {0, "RU2Active", "0:"}, {2, "", "2:2"}, {2, "RU3Active RU4Active", "2:2"},
    };
    MM.RULevel[1] = 3;
    for (const auto& [picker, switches, loaded] : saves) {
        SCOPED_TRACE(picker);
        MM.RUpicker = picker;
        MM.RUActive = {};
        for (const std::string& name : Words(switches))
            Set(name, true);
        const auto drains = [&] {
            MM.ResearchPoints = 10;
            return Changes([&] { Drain(); }) != nothing;
        };
        EXPECT_EQ(drains(), picker == 2);
        Restart();
        EXPECT_EQ(Selection(), loaded);
        EXPECT_EQ(drains(), picker == 2);
    }
}

TEST_F(DrainTest, LevelsTooHighAreCutOnLoadingAndOpenNothing) {
    MM.RULevel[5] = 500;
    MM.RULevel[40] = 4;
    MM.RULevel[41] = 9;
    MM.RULevel[42] = 3;
    MM.RUpicker = 80;
    Restart();
    EXPECT_EQ((std::array{MM.RULevel[5], MM.RULevel[40], MM.RULevel[41], MM.RULevel[42]}), (std::array{3, 3, 6, 3}));
    EXPECT_EQ(MM.FullyCompletedResearches, 3);
    EXPECT_EQ(Selection(), "0:");
}

// The list

TEST_F(ResearchListTest, TheOpenRowsSortByPriceAndTheLockedFollowByNumber) {
    MM.RULevel[1] = 2; // opens 3 and 4, and costs as much as 4
    Tune(RU(3, "StartCost"), 50);
    Tune(RU(6, "StartCost"), 1);
    MM.ResearchCheapestSorting = false;
    game.Tap(incomplete);
    EXPECT_EQ(Rows(), "1 2 3 4 5 6");
    EXPECT_EQ(Tap(sort), By(1, "ResearchCheapestSorting"));
    EXPECT_EQ(Rows(), "3 2 4 1 5 6");
    EXPECT_EQ(Words(Text("NavigationManager.ResearchRows")).size(), researchCount);
    game.Tap(sort);
    EXPECT_EQ(Rows(), "1 2 3 4 5 6");
}

TEST_F(ResearchListTest, EachTabHasItsRowsAndTheSwitchLeavesTheCompletedAlone) {
    MM.ResearchCheapestSorting = false;
    Know(120 + 3);
    MM.RULevel[2] = 2;
    MM.RULevel[42] = 6;
    game.Tap(incomplete);
    EXPECT_EQ(Rows(), "2 41 43 44 45 46");
    Tune(RU(1, "StartCost"), 1e6);
    game.Tap(completed);
    game.Tap(sort);
    EXPECT_EQ(Rows(), "1 3 4 5 6 7");
    EXPECT_TRUE(Text("NavigationManager.ResearchRows").ends_with(" 39 40 42"));
}

TEST_F(ResearchListTest, RowsStayPutUntilSomethingRebuildsTheList) {
    MM.ResearchCheapestSorting = true;
    const std::pair<const char*, std::function<void()>> rebuilds[] = {
        {"tab", [&] { game.Tap(incomplete); }},
        {"shard upgrade",
         [&] {
             Tune("ShardMining.SU1UnlockReq", 0);
             game.Tap("ShardMining.UnlockMilestone1");
         }},
        {"load", [&] { Restart(); }},
    };
    Tune(RU(4, "StartCost"), 1);
    for (const auto& [name, rebuild] : rebuilds) {
        MM.InstantSorting = false;
        Know(0);
        game.Tap(incomplete);
        for (int level = 0; level < 3; ++level)
            Learn(1);
        EXPECT_EQ(Rows(), "1 2 3 4 5 6") << name;
        rebuild();
        EXPECT_EQ(Rows(), "4 2 3 5 6 7") << name;
    }
}

TEST_F(ResearchListTest, WithInstantSortingEveryLevelRebuildsIt) {
    MM.ResearchCheapestSorting = MM.InstantSorting = true;
    Tune(RU(3, "StartCost"), 1);
    for (const char* rows : {"3 2 1 4 5 6", "3 2 4 1 5 6", "3 2 4 5 6 7"}) {
        game.Tap(completed);
        Learn(1);
        EXPECT_EQ(Rows(), rows);
    }
}

// Places

TEST_F(ResearchPlacesTest, TheLaboratoryIsOpenOnlyWhileShip6IsBuilt) {
    const Names places = Words("ResearchMainMenu ResearchUpgradesMenu ResearchStatistics");
    for (const std::string& place : places)
        EXPECT_TRUE(Reaches(place)) << place;
    game.loopCycle.PerformLoop();
    EXPECT_TRUE(Locked("UnlockHandler.ResearchCenterOverlay"));
    for (const std::string& place : places)
        EXPECT_FALSE(Reaches(place)) << place;
}

TEST_F(ResearchPlacesTest, AMarkLeadsToTheListWhileAResearchCouldRunAndNoneDoes) {
    const int others = game.navigationManager.Waits("UpgradesConsole") - 1;
    const auto marks = [&] {
        return std::array{game.navigationManager.Waits("UpgradesConsole") - others,
                          game.navigationManager.Waits("ResearchUpgradesMenu"), int{Flag(Lab("Idle"))}};
    };
    const std::array idle{1, 1, 1}, none{0, 0, 0};
    EXPECT_EQ(marks(), idle);
    game.Tap(Toggle(1));
    EXPECT_EQ(marks(), none);
    MM.ResearchPoints = 1e6;
    Drain();
    EXPECT_EQ(marks(), idle);
    MM.ShipUnlocked[6] = false;
    EXPECT_EQ(marks(), none);
    BuildShip6();
    Know(allLevels - 1);
    EXPECT_EQ(marks(), idle);
    Know(allLevels);
    EXPECT_EQ(marks(), none);
}

TEST_F(ResearchPlacesTest, PimExplainsItOnceWhicheverPageComesFirst) {
    MM.TutorialDisabled = false;
    for (const std::string& place : Words("ResearchMainMenu ResearchUpgradesMenu")) {
        MM.FirstResearchOpen = MM.ResearchTutorialDone = false;
        const auto listen = [&] {
            Reaches(place);
            EXPECT_TRUE(Flag("DialogueManager.TutorialBox")) << place;
            for (int tap = 0; tap < 20; ++tap)
                game.dialogueManager.ContinueButton();
        };
        EXPECT_EQ(Changes(listen), By(1, "FirstResearchOpen ResearchTutorialDone"));
    }
    Reaches("ResearchMainMenu");
    EXPECT_FALSE(Flag("DialogueManager.TutorialBox"));
}
