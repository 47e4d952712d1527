#include "academy/AcademyTest.h"

#include <set>

namespace {

// Somebody who has just built ship 7, and does what he is told.
class AcademyTutorialTest : public AcademyTest {
protected:
    enum Interruption { None, Killed, SwitchedOff, LeftAlone };

    struct Step {
        bool SavedState::*done;
        std::function<void()> act;
    };

    AcademyTutorialTest() {
        MM.OutpostBuilt = MM.PersonnelBuilt = MM.FirstMissionDone = MM.TutorialDisabled = false;
        MM.PersonnelLevel = {};
        MM.Quorbs = BigDouble::Huge(1e6);
        Last("WCM1", 8);
        start = MM;
    }

    bool Speaks() const { return Flag("DialogueManager.TutorialBox"); }
    void Listen() {
        Interrupt();
        while (Speaks())
            game.Tap("DialogueManager.ContinueButton");
        Interrupt();
    }
    void Go(const char* place) {
        game.Tap("NavigationManager.Open" + std::string(place));
        Listen();
    }
    void Wait(double seconds) {
        Pass(seconds, 0.02);
        Listen();
    }

    void Interrupt() {
        if (point++ != interruptedAt)
            return;
        if (interruption == Killed)
            BeginAgain();
        else if (interruption == SwitchedOff)
            game.Tap("DialogueManager.DisableTutorial");
        else if (interruption == LeftAlone) {
            game.navigationManager.Open("Generators");
            Pass(30, 0.02);
        }
    }

    void BeginAgain() {
        MM.TimeOfSave = machine.now;
        ASSERT_TRUE(game.saveSystem.SaveGame());
        Reopen();
        SettleTheTime();
    }

    void PlayFromTheStart() {
        MM = start;
        BeginAgain();
        game.Tap("NavigationManager.OpenUpgradesConsole");
        EXPECT_EQ(game.navigationManager.Waits("MainAcademyView"), 1);
        for (const auto& [done, act] : steps)
            for (int attempt = 1; !(MM.*done); ++attempt) {
                ASSERT_LE(attempt, 3) << "he is stranded";
                game.Tap("NavigationManager.OpenMainAcademyView");
                act();
            }
        for (const char* place : {"PersonnelPanel", "MissionOverview", "LootReportsPanel", "TooltipMissions2", "TooltipMissions9"})
            EXPECT_EQ(Text("NavigationManager." + std::string(place) + "Closed"), "");
        EXPECT_TRUE(MM.FirstAcademyMainOpen);
    }

    const std::vector<Step> steps = {
        {&SavedState::OutpostBuilt,
         [&] {
             Listen();
             game.Tap("ConstructionProjects.BuildOutpost");
             Wait(4);
         }},
        {&SavedState::PersonnelBuilt,
         [&] {
             Go("PersonnelPanel");
             game.Tap("Personnel.BuyMiningPod");
             Listen();
             Wait(1.2);
         }},
        {&SavedState::FirstMissionDone,
         [&] {
             Go("MissionOverview");
             Wait(3.1);
             game.Tap("Missions.OpenWCM1");
             game.Tap("Missions.AssignMaxPersonnel");
             game.Tap("Missions.MissionStarter");
             Wait(10);
         }},
        {&SavedState::FirstLootClaimDone,
         [&] {
             Wait(4);
             Go("LootReportsPanel");
             game.Tap("Inventory.ClaimAllLootReports");
         }},
        {&SavedState::FirstGearPieceDone,
         [&] {
             Listen();
             Go("GearPanel");
             game.Tap("Gear.ShowTwoUnlockablePieces");
             Listen();
             game.Tap("Gear.UnlockPurple1");
         }},
        {&SavedState::AcademyTutorialCompleted,
         [&] {
             Go("GearPanel");
             Wait(4);
         }},
    };

    // The pages of the academy that are open, and the one that he is pointed to
    void ExpectOpen(int pages, const char* next) const {
        const char* const inOrder[] = {"PersonnelPanel", "MissionOverview", "LootReportsPanel", "GearPanel", "InventoryPanel"};
        for (int page = 0; page < 5; ++page)
            EXPECT_EQ(Locked("NavigationManager." + std::string(inOrder[page]) + "Closed"), page >= pages) << inOrder[page];
        EXPECT_EQ(Text("AcademyTutorial.NextPlace"), next);
    }

    MasterManager start;
    Interruption interruption = None;
    int interruptedAt = -1, point = 0;
};

}

TEST_F(AcademyTutorialTest, LeadsFromTheOutpostToTheFirstPieceOfGear) {
    PlayFromTheStart();
    for (const SavedField& field : SavedFields())
        for (const char* told : {"AcademyOutpostTutorialDone", "AcademyAfterOutpostTutorialDone", "AcademyFirstPersonnelDone",
                                 "AcademyAfterPersonnelDone", "FirstMissionViewDone", "AfterFirstMissionViewDone",
                                 "FirstLootTutorialDone", "FirstGearTutorialDone", "AfterFirstGearTutorialDone"})
            if (field.name == told)
                field.In(MM, [&]<class T>(const T* flag) { EXPECT_TRUE(flag && *flag != T{}) << told; });
}

TEST_F(AcademyTutorialTest, ShowsTheWay) {
    ExpectOpen(0, "");
    game.Tap("NavigationManager.OpenMainAcademyView");
    steps[0].act();
    ExpectOpen(1, "PersonnelPanel");
    steps[1].act();
    ExpectOpen(2, "MissionOverview");
    EXPECT_TRUE(game.navigationManager.Showing("MissionOverview"));
    game.Tap("NavigationManager.Back");
    game.Tap("NavigationManager.Back");
    Pass(4);
    EXPECT_FALSE(Speaks()); // of missions, on another page
    steps[2].act();
    EXPECT_TRUE(game.navigationManager.Showing("TooltipsPlanets1")); // on his way back
    Wait(2.2);
    EXPECT_TRUE(game.navigationManager.Showing("MainAcademyView"));
    ExpectOpen(3, "LootReportsPanel");
    steps[3].act();
    ExpectOpen(5, ""); // with nothing to craft
}

TEST_F(AcademyTutorialTest, LeadsNobodyWhoGoesHisOwnWay) {
    game.Tap("NavigationManager.OpenMainAcademyView");
    steps[0].act();
    steps[1].act();
    steps[2].act();
    Pass(3);
    MM.FirstMissionDone = MM.AfterFirstMissionViewDone = false; // once more
    Pass(2.5);
    ASSERT_TRUE(Speaks());
    MM.PersonnelLevel[1] = 5;
    game.Tap("Missions.OpenWCM2");
    game.Tap("Missions.AssignPersonnel1");
    Listen();
    Wait(4);
    EXPECT_TRUE(game.navigationManager.Showing("TooltipMissions2"));
    EXPECT_EQ(game.missionPanel.Picked(1), 1);
    game.navigationManager.Open("Generators");
    game.Tap("NavigationManager.OpenMainAcademyView");
    EXPECT_TRUE(Speaks() && Text("DialogueManager.CurrentSentence").starts_with("Open LOOT REPORTS"));
}

TEST_F(AcademyTutorialTest, SaysEverythingOnce) {
    game.Tap("NavigationManager.OpenMainAcademyView");
    steps[0].act();
    steps[1].act();
    game.Tap("Missions.OpenWCM1");
    game.Tap("Missions.AssignMaxPersonnel");
    game.Tap("Missions.MissionStarter");
    ExpectOpen(2, "");
    Pass(5, 0.02);
    EXPECT_FALSE(Speaks()); // of missions, while one is under way
    game.navigationManager.Open("Generators");
    Pass(12, 0.02);
    ASSERT_TRUE(Speaks());
    std::set<std::string> said = {Text("DialogueManager.CurrentSentence")};
    game.Tap("DialogueManager.ContinueButton"); // completes it
    game.Tap("DialogueManager.ContinueButton");
    const std::string sentence = Text("DialogueManager.CurrentSentence");
    game.Tap("NavigationManager.OpenMainAcademyView");
    EXPECT_EQ(Text("DialogueManager.CurrentSentence"), sentence);

    while (Speaks()) {
        const std::string now = Text("DialogueManager.CurrentSentence");
        ASSERT_TRUE(said.insert(now).second) << now;
        game.Tap("DialogueManager.ContinueButton");
        game.Tap("DialogueManager.ContinueButton");
    }
    EXPECT_EQ(said.size(), 4);
    EXPECT_TRUE(MM.FirstLootTutorialDone);
    Pass(5, 0.02);
    EXPECT_FALSE(Speaks());
}

// Whoever is quicker than Pim hears what comes next, and nothing from before.
TEST_F(AcademyTutorialTest, NoOldWordsComeBack) {
    BeginAgain();
    game.Tap("NavigationManager.OpenMainAcademyView");
    for (int step = 0; step < 4; ++step)
        steps[step].act();
    EXPECT_FALSE(Speaks());
    game.Tap("NavigationManager.Back");
    EXPECT_TRUE(Text("DialogueManager.CurrentSentence").starts_with("Academy points!"));
    const auto visitAll = [&] {
        for (const char* place : {"Generators", "MainAcademyView", "GearPanel", "MainAcademyView", "LootReportsPanel",
                                  "MainAcademyView", "PersonnelPanel", "MissionOverview", "Generators", "GearPanel"}) {
            game.Tap("NavigationManager.Open" + std::string(place));
            Pass(4, 0.02);
        }
    };
    game.Tap("DialogueManager.ContinueButton");
    game.Tap("DialogueManager.ContinueButton");
    visitAll();
    EXPECT_TRUE(Text("DialogueManager.CurrentSentence").starts_with("Open GEAR"));
    game.Tap("Gear.ShowTwoUnlockablePieces");
    game.Tap("Gear.UnlockPurple2");
    Pass(4);
    ASSERT_TRUE(Speaks());
    game.Tap("DialogueManager.ContinueButton");
    game.Tap("DialogueManager.ContinueButton");
    const std::string second = Text("DialogueManager.CurrentSentence");
    EXPECT_TRUE(second.starts_with("Complete a set"));
    visitAll();
    EXPECT_EQ(Text("DialogueManager.CurrentSentence"), second);
    Listen();
    EXPECT_TRUE(MM.AcademyTutorialCompleted);
    MM.ReachedLevel1 = true;

    visitAll();
    EXPECT_FALSE(Speaks());
    OuroborosReset();
    MM.ShipUnlocked[7] = true;
    visitAll();
    EXPECT_FALSE(Speaks());
    BeginAgain();
    visitAll();
    EXPECT_FALSE(Speaks());
}

TEST_F(AcademyTutorialTest, AStartOpensWhatWasReachedBefore) {
    MM.OutpostBuilt = true;
    BeginAgain();
    ExpectOpen(1, "PersonnelPanel");
    EXPECT_TRUE(MM.FirstAcademyMainOpen);
    MM = start;
    MM.AcademyTutorialCompleted = true;
    BeginAgain();
    ExpectOpen(5, "");
    EXPECT_EQ(game.navigationManager.Waits("MainAcademyView"), 0);
}

TEST_F(AcademyTutorialTest, ABuildingUnderWayEndsWhenTheGameIsReplaced) {
    ASSERT_TRUE(game.saveSystem.SaveGame());
    machine.files.files["/CLOUDDATA.text"] = machine.files.files.at("/DATA.text");
    game.Tap("ConstructionProjects.BuildOutpost");
    Pass(2, 0.02);
    EXPECT_GT(Fill("ConstructionProjects.Building0Object"), 0);
    game.saveSystem.LoadByCloudDeSerialization();
    EXPECT_EQ(Fill("ConstructionProjects.Building0Object"), 0);
    Pass(5, 0.02);
    EXPECT_FALSE(MM.OutpostBuilt);
    for (int tap = 1; tap <= 2; ++tap) { // the second one changes nothing
        game.Tap("ConstructionProjects.BuildOutpost");
        Pass(2, 0.02);
    }
    EXPECT_TRUE(MM.OutpostBuilt);
    game.Tap("ConstructionProjects.BuildOutpost");
    EXPECT_FALSE(game.expansions.IsBuilding());
}

TEST_F(AcademyTutorialTest, LeadsNobodyWhoWantsNone) {
    MM.TutorialDisabled = true;
    game.Tap("NavigationManager.OpenMainAcademyView");
    steps[0].act();
    steps[1].act();
    EXPECT_TRUE(game.navigationManager.Showing("PersonnelPanel"));
    steps[2].act();
    Wait(4);
    EXPECT_TRUE(MM.FirstMissionDone && game.navigationManager.Showing("TooltipMissions1"));
}

TEST_F(AcademyTutorialTest, StrandsNobodyWhereverItIsInterrupted) {
    for (const Interruption one : {Killed, SwitchedOff, LeftAlone}) {
        interruption = one;
        for (interruptedAt = 0; interruptedAt == 0 || point >= interruptedAt; ++interruptedAt) {
            SCOPED_TRACE("interruption " + std::to_string(interruption) + " at " + std::to_string(interruptedAt));
            point = 0;
            PlayFromTheStart();
            if (HasFailure())
                return;
        }
    }
}
