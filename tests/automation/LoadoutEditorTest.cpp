/*
 * Drives the loadout page through its buttons and compares what the player reads with what the
 * game state holds. The plan being written, which Plan() reads back from the prompt text, is kept
 * apart from the list saved for each ship and slot in MM.ShipLoadoutList. Taps change the plan,
 * Apply carries it into the saved list, and a restart or InitializeLoadouts fills the plan from
 * the selected slot. A test that writes lists straight into MM needs one of these two before the
 * plan shows them.
 */
#include "automation/AutomationTest.h"

namespace {

class LoadoutEditorTest : public LoadoutTest {
protected:
    // A requirement of 0 lets tests add ship 1's installs to an empty plan in any order.
    LoadoutEditorTest() {
        for (int install = 1; install <= installCount; ++install)
            Require(1, install, 0);
        OpenPage(1);
    }

    // ASSERT_TRUE returns from its function, which a constructor does not allow, so the check sits
    // in this helper. When it fails, only the helper ends and the calling test goes on.
    void OpenPage(int ship) {
        MM.ShipFirstUnlockStat[2] = true;
        game.Tap(Auto("OnShip" + std::to_string(ship) + "LoadoutOpen"));
        ASSERT_TRUE(game.navigationManager.Showing("SelectedShipView" + std::to_string(ship)));
    }
    // One tap for each number, in the order given. How many levels a tap adds depends on the bulk
    // mode.
    void Add(const std::string& installs, int ship = 1) {
        for (const std::string& install : Words(installs))
            game.Tap(Auto("LoadoutAddShip" + std::to_string(ship) + "RU" + install));
    }
    void Do(const std::string& what, int ship = 1) { game.Tap(Auto(what + "Ship" + std::to_string(ship) + "Loadout")); }

    // Its first level doubles all maximums.
    void LearnResearch68() {
        // The fill comes first because it would overwrite the levels set for 80 and 68.
        std::ranges::fill(MM.RULevel, 3);
        MM.RULevel[80] = 6;
        MM.RULevel[68] = MM.RUpicker = 0;
        MM.RUCurrentDrain = {};
        game.Tap("ResearchLaboratory.ToggleRU68Drain");
        MM.ResearchPoints = 1e300;
        game.researchUpgrades.TheRPDrainer();
        ASSERT_EQ(MM.RULevel[68], 1);
    }

    // The plan of a ship, from its read-out.
    std::string Plan(int ship = 1) const {
        std::string plan;
        // Held in a local because the loop walks a reference into it.
        const Value steps = game.Read(Auto("Ship" + std::to_string(ship) + "LoadoutPromptText"));
        // Turns each line back into an install number by its name: "LEVEL IN IMPROVED TIMING BELTS
        // (1/10)" gives 2. The " (" keeps a name from matching a longer one that starts alike. A
        // line that matches no name adds nothing, so a wrong text shows up as a gap.
        for (const Value& step : std::get<Value::List>(steps))
            for (int install = 1; install <= installCount; ++install)
                if (InWords(step).starts_with(std::string("LEVEL IN ") + game.fleetManager.Install(ship, install).name + " ("))
                    plan += (plan.empty() ? "" : " ") + std::to_string(install);
        return plan;
    }
    bool IsUnsaved(int ship = 1) const { return Flag(Auto("Ship" + std::to_string(ship) + "LoadoutUnsavedNotification")); }
    std::string Row(int install) const {
        return Text("TextHandlerLoadouts.Ship1RU" + std::to_string(install) + "ScrollviewLevelText");
    }
};

}

TEST_F(LoadoutEditorTest, FourBulkModesAddAndUndo) {
    Limit(1, 2, 12);
    // Taps stop at the maximum of 12: x5 gives 5, 10, 12 and then nothing more. Undo removes a
    // whole bulk and not what the last tap added: 12 - 5 = 7, then 2, then 0. Under Max it takes
    // ten, as under x10.
    const struct {
        const char* mode;
        std::vector<int> added, undone;
    } cases[] = {{"x1", {1, 2, 3}, {2, 1, 0, 0}},
                 {"x5", {5, 10, 12, 12}, {7, 2, 0}},
                 {"x10", {10, 12, 12}, {2, 0}},
                 {"Max", {12, 12}, {2, 0}}};
    for (const auto& [mode, added, undone] : cases) {
        SCOPED_TRACE(mode);
        game.Tap(Auto("SetLoadoutBulk" + std::string(mode)));
        for (const int count : added) {
            Add("2");
            EXPECT_EQ(Row(2), std::to_string(count) + "/12");
        }
        for (const int count : undone) {
            Do("Undo");
            EXPECT_EQ(Row(2), std::to_string(count) + "/12");
        }
    }
    game.Tap(Auto("SetLoadoutBulkx1"));
    Add("2 2 2 5 5");
    // The tap adds five levels of 3, which the first undo removes. The second takes five again,
    // across installs 5 and 2, and so empties the plan.
    game.Tap(Auto("SetLoadoutBulkx5"));
    Add("3");
    Do("Undo");
    EXPECT_EQ(Plan(), "2 2 2 5 5");
    Do("Undo");
    // An empty plan, then "0/12" and "0/10" run together.
    EXPECT_EQ(Plan() + Row(2) + Row(5), "0/120/10");
}

// Not in the fleet, whose installs come and go.
TEST_F(LoadoutEditorTest, AnInstallNeedsOthersInThePlanBeforeIt) {
    // Nine levels would meet each requirement below if the fleet counted.
    MM.InstallLevel[1][1] = 9;
    Require(1, 1, 5);
    Require(1, 2, 2.5);
    Require(1, 3, 4);
    // Each round checks the plan that the taps of the round before have left. From "1 1" both taps
    // count, since the third level meets the 2.5 of install 2; the fourth then admits install 3.
    // Install 1 goes in at once despite its 5.
    for (const char* plan : {"", "1", "1 1", "1 1 1 2", "1 1 1 2 3 2"}) {
        EXPECT_EQ(Plan(), plan);
        const auto planned = std::ssize(Words(plan));
        EXPECT_EQ(Flag("ButtonRecoloring.Ship1LoadoutRU2Recolor"), planned >= 3);
        EXPECT_EQ(Flag("ButtonRecoloring.Ship1LoadoutRU3Recolor"), planned >= 4);
        Add(planned == 2 ? "1 2" : planned == 4 ? "3 2" : "3 2 1");
    }
}

TEST_F(LoadoutEditorTest, TheReadOutCountsTheLevels) {
    Limit(1, 1, 25);
    Limit(1, 2, 10);
    EXPECT_EQ(Text(Auto("Ship1LoadoutPromptText")), "");
    Add("1 2 1");
    // Each install is counted by itself, so the third line is the second level of install 1.
    EXPECT_EQ(Text(Auto("Ship1LoadoutPromptText")), "LEVEL IN MITOSIS ENHANCEMENT (1/25) "
                                                    "LEVEL IN IMPROVED TIMING BELTS (1/10) "
                                                    "LEVEL IN MITOSIS ENHANCEMENT (2/25)");
}

TEST_F(LoadoutEditorTest, APlanCountsOnceItIsApplied) {
    MM.ShipLoadoutList[1][2] = {7};
    Add("1 2 1");
    EXPECT_TRUE(IsUnsaved());
    EXPECT_EQ(Saved(1, 1), "");
    Do("Apply");
    EXPECT_FALSE(IsUnsaved());
    EXPECT_EQ(Saved(1, 1), "1 2 1");
    // The goal is how often the install occurs in the plan, here twice in "1 2 1".
    EXPECT_EQ(MM.ShipAppliedRUAutomationLevelGoal[1][1], 2);

    // Drops earlier events, so that the first one read next is the answer to Clear.
    game.events.Take();
    Do("Clear");
    EXPECT_EQ(game.events.Take().at(0).text, "LIST CLEARED!");
    EXPECT_TRUE(IsUnsaved());
    EXPECT_EQ(Plan() + "/" + Saved(1, 1), "/1 2 1");

    // While the automation is not bought, Apply still sets the goal of install 3 but leaves the
    // saved list alone.
    MM.ShipLoadoutAutomationPurchased[1] = false;
    Add("3");
    Do("Apply");
    EXPECT_EQ(Saved(1, 1), "1 2 1");
    EXPECT_EQ(MM.ShipAppliedRUAutomationLevelGoal[1][3], 1);
    EXPECT_EQ(Saved(1, 2), "7");
}

TEST_F(LoadoutEditorTest, AnotherSlotAsksBeforeChangesAreLost) {
    for (const bool applies : {true, false}) {
        Save(1, "1", "2 2", "3");
        MM.ShipLoadoutSelected[1] = 1;
        // Loads slot 1 into the plan, which in the second round also replaces the "2 2" left by
        // the first.
        game.shipLoadouts.InitializeLoadouts();
        Add("4");
        game.Tap(Auto("SelectLoadout1")); // changes nothing
        game.Tap(Auto("SelectLoadout2"));
        EXPECT_TRUE(game.navigationManager.Showing("UnappliedChangesWarning"));
        EXPECT_EQ(Plan(), "1 4");
        // Both answers go on to slot 2. They differ in whether "1 4" is saved to slot 1 first.
        game.Tap(Auto(applies ? "OnApplyAfterWarning" : "OnCancelAfterWarning"));
        EXPECT_FALSE(game.navigationManager.Showing("UnappliedChangesWarning"));
        EXPECT_EQ(Plan(), "2 2");
        EXPECT_FALSE(IsUnsaved());
        EXPECT_EQ(Saved(1), applies ? "1 4/2 2/3" : "1/2 2/3");
    }
    // Selecting a slot to edit it does not put it in use; that takes a button of its own.
    EXPECT_EQ(MM.ShipLoadoutInUse[1], 1);
    EXPECT_EQ(Text(Auto("UseThisLoadoutText")), "USE THIS LOADOUT");
    game.Tap(Auto("OnUseThisLoadoutButton"));
    EXPECT_EQ(MM.ShipLoadoutInUse[1], 2);
    EXPECT_EQ(Text(Auto("UseThisLoadoutText")), "LOADOUT ACTIVE");
}

TEST_F(LoadoutEditorTest, ASlotIsBoughtOnceForAllShips) {
    Tune(Auto("Loadout2UnlockCost"), 200);
    Tune(Auto("Loadout3UnlockCost"), 500);
    MM.Diamonds = 499;
    ExpectRefused(Auto("UnlockLoadout3"), silence);
    MM.Diamonds = 1000;
    EXPECT_EQ(Tap(Auto("UnlockLoadout3")), (Amounts{{"Diamonds", -500}, {"Loadout3Purchased", 1}}));
    EXPECT_EQ(heard, silence);
    // The 500 Diamonds left would pay the price again, so this refusal comes from the slot being
    // owned.
    ExpectRefused(Auto("UnlockLoadout3"), silence);
    for (const int ship : {1, 7}) {
        OpenPage(ship);
        EXPECT_FALSE(Flag(Auto("UseLoadout2Button")));
        EXPECT_TRUE(Flag(Auto("UseLoadout1Button")) && Flag(Auto("UseLoadout3Button")));
    }
}

TEST_F(LoadoutEditorTest, EachShipHasItsOwnPlanAndTexts) {
    const Names names = Words("CRADLE AUXESIA ZAGREUS HEPHAESTUS DEMETER KOIOS ZEUS");
    for (int ship = 1; ship <= 7; ++ship)
        for (int install = 1; install <= installCount; ++install)
            Limit(ship, install, ship + install);
    for (int ship = 1; ship <= 7; ++ship) {
        Add("1", ship);
        // A tap for this ship must leave the plan of the ship before at "1". Ship 1 has none
        // before it and is checked itself.
        EXPECT_EQ(Plan(std::max(ship - 1, 1)), "1");
        OpenPage(ship);
        // The sum of ship + install over installs 1 to 11: 1 + ... + 11 = 66, plus 11 times the
        // ship, so 77 for ship 1.
        const std::string most = std::to_string(66 + 11 * ship);
        EXPECT_EQ(Text(Auto("RUCountText")), names[static_cast<std::size_t>(ship - 1)] + " INSTALL COUNT: 1/" + most);
        EXPECT_EQ(Text(Auto("RUCountText2")), (ship == 1 ? "INSTALLS: 1 / " : "INSTALLS: 1/") + most);
    }
}

TEST_F(LoadoutEditorTest, NothingThatIsBoughtTouchesAPlanThatIsBeingWritten) {
    for (int ship = 1; ship <= 6; ++ship)
        MM.ShipLoadoutAutomationPurchased[ship] = ship == 1;
    MM.LMLevel[LMPosition(106)] = 1;
    // In the second round the saved list differs from the plan, so a purchase that reloaded the
    // plan from it would show.
    for (const char* saved : {"", "2 2"}) {
        MM.ShipLoadoutList[1][1] = Read(saved);
        Do("Clear");
        Add("1 3 1");
        MM.Quorbs = MM.ModPoints = 1e300;
        MM.MKUnlockedBool[1] = false;
        game.Tap("UnlockHandler.UnlockMK1");
        for (const char* item : {"MK1", "Tech1Hardware", "Ship1Crew", "Equipment"})
            game.Tap(Auto("Buy" + std::string(item) + "Automation"));
        game.Tap("LoopModifiers.BuyLM107");
        game.Tap("LoopModifiers.BuyLM112");
        LearnResearch68();
        EXPECT_EQ(Plan(), "1 3 1");
        EXPECT_EQ(Saved(1, 1), saved);
        // Compares the counts without the maximums, which research 68 has just doubled.
        EXPECT_EQ(Row(1).substr(0, 2) + Row(3).substr(0, 2), "2/1/");
        Do("Undo");
        EXPECT_EQ(Plan(), "1 3");
        // Lets the second round buy the same automations again.
        MM.AutomationPurchased = {};
    }
}

TEST_F(LoadoutEditorTest, ItsModifierOpensALoadoutWithAnEmptyFirstSlot) {
    Tune("AchievementManager.AutomationStartGoal", 1000);
    MM.ModPoints = 1e300;
    for (int ship = 1; ship <= 7; ++ship) {
        MM.ShipLoadoutAutomationPurchased[ship] = false;
        MM.ShipLoadoutActivated[ship] = true;
        Save(ship, "1 1", "2", "3");
        game.shipLoadouts.InitializeLoadouts();
        const int acquired = MM.AutomationsAcquired;
        // Ships 1 to 6 have the modifiers 106 to 111, ship 7 has 171.
        game.Tap("LoopModifiers.BuyLM" + std::to_string(ship == 7 ? 171 : 105 + ship));
        EXPECT_TRUE(MM.ShipLoadoutAutomationPurchased[ship]);
        EXPECT_EQ(MM.AutomationsAcquired - acquired, ship != 7); // hers comes with a list, and counts as none
        EXPECT_EQ(MM.ShipLoadoutActivated[ship], ship == 7);
        EXPECT_EQ(Saved(ship), ship == 7 ? "1 1/2/3" : "/2/3");
        EXPECT_FALSE(IsUnsaved(ship));
    }
}

// Maximums can fall after a list was written. Slots 2 and 3 were paid for, and their plans fit again later.
TEST_F(LoadoutEditorTest, OnlyTheFirstListIsEmptiedWhenItIsBeyondAllMaximums) {
    // Only install 1 has room, for five levels, so a list of five fits and one of six does not.
    for (int install = 1; install <= installCount; ++install)
        Limit(3, install, install == 1 ? 5 : 0);
    // The list is emptied when four things meet: it is in slot 1, has six levels, slot 1 is
    // selected and ship 4 was unlocked before. The other rows each miss at least one of them.
    const struct {
        int slot, length, selected;
        bool hadShip4, emptied;
    } cases[] = {{1, 5, 1, true, false}, {1, 6, 1, false, false}, {1, 6, 1, true, true}, {1, 6, 2, true, false},
                 {2, 6, 1, true, false}, {2, 6, 2, true, false},  {3, 6, 3, true, false}};
    for (const auto& [slot, length, selected, hadShip4, emptied] : cases) {
        SCOPED_TRACE(std::to_string(slot) + " " + std::to_string(length) + " " + std::to_string(selected));
        MM.ShipFirstUnlockStat[4] = MM.ShipUnlocked[4] = hadShip4;
        MM.AutomationStatus = false;
        Save(3, "1", "1", "1");
        MM.ShipLoadoutList[3][slot].assign(static_cast<std::size_t>(length), 1);
        MM.ShipLoadoutSelected[3] = selected;
        MM.ShipAppliedRUAutomationLevelGoal[3][1] = length;
        Restart();
        EXPECT_EQ(game.navigationManager.Showing("LoadoutErrorPanel"), emptied);
        EXPECT_EQ(MM.ShipLoadoutList[3][slot].size(), emptied ? 0u : static_cast<std::size_t>(length));
        // The next slot, with 1 after 3, must keep its single level.
        EXPECT_EQ(MM.ShipLoadoutList[3][slot % 3 + 1].size(), 1u);
        EXPECT_EQ(MM.ShipAppliedRUAutomationLevelGoal[3][1], emptied ? 0 : length);
        EXPECT_FALSE(IsUnsaved(3));
    }

    MM.ShipFirstUnlockStat[4] = true;
    // A game loaded from the cloud goes through the same check as a restart.
    MM.ShipLoadoutList[1][1].assign(500, 1);
    game.saveSystem.SaveGame();
    machine.files.files["/CLOUDDATA.text"] = machine.files.files["/DATA.text"];
    game.saveSystem.LoadByCloudDeSerialization();
    game.Frame(0);
    EXPECT_TRUE(MM.ShipLoadoutList[1][1].empty());
    EXPECT_TRUE(game.navigationManager.Showing("LoadoutErrorPanel"));
    // List 3 of ship 3 still holds six levels from the last case, but it is not a first list and
    // so is not named.
    EXPECT_EQ(Text(Auto("LoadoutErrorText")), "CRADLE LIST 1");
}

TEST_F(LoadoutEditorTest, ResetsAndRestarts) {
    for (int ship = 1; ship <= 7; ++ship) {
        Save(ship, "3", "2 2", "1");
        MM.ShipLoadoutProgress[ship] = 4;
        MM.ShipLoadoutActivated[ship] = true;
    }
    // Ship 2 is the one that shows slot 2, so its plan reads "2 2" below.
    MM.ShipLoadoutSelected[2] = MM.ShipLoadoutInUse[2] = 2;
    MM.LoadoutPurchased[2] = true;
    MM.LoadoutBulkMode = 4;
    for (const int node : {106, 107, 108, 109, 110, 111, 171})
        MM.LMLevel[LMPosition(node)] = 1;
    Add("4");
    Restart();
    EXPECT_EQ(Plan(1) + "/" + Plan(2) + "/" + Plan(3), "3/2 2/3"); // what was not applied is gone

    const SavedState before = MM;
    game.loopCycle.PerformLoop();
    // A loop may change any field without Loadout in its name, but of the others just the
    // progress.
    for (const std::string& name : Differences(before, MM))
        EXPECT_TRUE(name.find("Loadout") == std::string::npos || name.ends_with("LoadoutProgress")) << name;
    EXPECT_EQ(MM.ShipLoadoutProgress[7], 0);

    OuroborosReset();
    for (int ship = 1; ship <= 7; ++ship) {
        // The reset puts a starting list into slot 1: five levels of install 1 or, for ship 7, one
        // each of 1 to 5. Slots 2 and 3 and the selected slot stay as they were.
        const std::string first = ship == 7 ? "1 2 3 4 5" : "1 1 1 1 1";
        EXPECT_FALSE(MM.ShipLoadoutAutomationPurchased[ship] || MM.ShipLoadoutActivated[ship]);
        EXPECT_EQ(Saved(ship), first + "/2 2/1");
        EXPECT_EQ(Plan(ship), ship == 2 ? "2 2" : first);
        EXPECT_FALSE(IsUnsaved(ship));
    }
    EXPECT_EQ(MM.ShipLoadoutInUse[2], 2);
    EXPECT_EQ(MM.LoadoutBulkMode, 4);
    EXPECT_TRUE(MM.LoadoutPurchased[2]);
}
