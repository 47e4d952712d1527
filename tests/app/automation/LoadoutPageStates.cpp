/*
 * Shows the loadout pages, where a list of installs tells a ship what to buy, from closed ones to
 * the longest lists. The setups write lists, slots and progress into the state. Loadouts then
 * initializes them before it opens a page, and Changed and AnotherSlot go on from there with taps.
 * Emptied instead spoils a list while the game is already running.
 */
#include "Pages.h"

namespace {

void OpenLoadouts(MasterManager& MM, int ships) {
    for (int ship = 1; ship <= ships; ++ship)
        MM.ShipLoadoutAutomationPurchased[ship] = true;
}

void Closed(MasterManager& MM) {
    Middle(MM);
    BuildShips(MM, 4);
}

void FirstLoadout(MasterManager& MM) {
    Closed(MM);
    OpenLoadouts(MM, 1);
    MM.Diamonds = 120;
}

void MiddleLoadouts(MasterManager& MM) {
    Closed(MM);
    OpenLoadouts(MM, 4);
    MM.AutomationStatus = MM.AutomationEnabled[1] = true;
    MM.LoadoutPurchased[2] = true;
    MM.Diamonds = 640;
    MM.LoadoutBulkMode = 2;
    for (int ship = 1; ship <= 3; ++ship) {
        // Whole-number division: ships 1, 2 and 3 get the levels 3, 2 and 2.
        MM.ShipEvoLevel[ship] = 3 - ship / 2;
        MM.ShipLoadoutActivated[ship] = true;
        // 26 installs, with some of install 2 coming back later, so the list has five separate
        // runs.
        MM.ShipLoadoutList[ship][1] = {2, 2, 2, 2, 2, 3, 3, 3, 3, 3, 4, 4, 4, 4, 4, 4, 4, 4, 4, 4, 2, 2, 2, 6, 6, 6};
        // 21, 12 and 3 for the three ships, each short of the list's end.
        MM.ShipLoadoutProgress[ship] = 30 - 9 * ship;
    }
}

void LongestLoadouts(MasterManager& MM) {
    Largest(MM);
    OpenLoadouts(MM, 7);
    MM.AutomationStatus = MM.AutomationEnabled[1] = true;
    MM.LoadoutPurchased[2] = MM.LoadoutPurchased[3] = true;
    MM.LoadoutBulkMode = 4;
    // Goes with the lists below, which hold twice as many of each install as it has levels at
    // first.
    MM.RULevel[68] = 1;
    for (int ship = 1; ship <= treeCount; ++ship) {
        MM.ShipEvoLevel[ship] = startShips[ship].maxEvo;
        // Ships with odd numbers are on and the others off, so both looks are in one picture.
        MM.ShipLoadoutActivated[ship] = ship % 2 == 1;
        for (int install = 1; install <= installCount; ++install)
            for (int level = 0; level < 2 * startInstalls[ship][install].maxLevel; ++level)
                MM.ShipLoadoutList[ship][1].push_back(install);
        MM.ShipLoadoutProgress[ship] = 340;
    }
}

// An Ouroboros reset has taken the research that doubled the maximums.
void SurplusLoadout(MasterManager& MM) {
    MiddleLoadouts(MM);
    // Selected and in use are kept apart. Both point to the second slot here, so that its list is
    // the one shown and followed.
    MM.ShipLoadoutSelected[1] = MM.ShipLoadoutInUse[1] = 2;
    // Twenty of install 1, more than can be bought without that research.
    MM.ShipLoadoutList[1][2].assign(20, 1);
}

auto Loadouts(const std::string& place) {
    return [=](Game& game) {
        // The setup has written the lists straight into the state, so they have to be initialized
        // before a page shows them.
        game.shipLoadouts.InitializeLoadouts();
        Open(place)(game);
    };
}

auto Changed(const std::string& place, const std::string& tap) {
    return [=](Game& game) {
        Loadouts(place)(game);
        // Adds one install without applying it. The page therefore has an open change when the
        // second tap comes, and choosing another slot then brings up the warning.
        game.Tap("AutomationManager.LoadoutAddShip1RU6");
        game.Tap("AutomationManager." + tap);
    };
}

void AnotherSlot(Game& game) {
    // Nothing has been changed here, so the other slot opens without a question.
    Loadouts("SelectedShipView3")(game);
    game.Tap("AutomationManager.SelectLoadout2");
}

void Emptied(Game& game) {
    Home(game);
    // 500 of one install are beyond its maximum. They are written after Home, so that the check
    // below is what deals with them.
    game.state.ShipLoadoutList[1][1].assign(500, 1);
    game.shipLoadouts.CheckOverMaxLoadouts();
}

const PageState states[] = {
    {"loadouts-closed", Closed, Loadouts("ShipLoadsoutsView")},
    {"loadouts-first", FirstLoadout, Loadouts("ShipLoadsoutsView")},
    {"loadouts", MiddleLoadouts, Changed("ShipLoadsoutsView", "ToggleShip4Loadout")},
    {"loadouts-longest", LongestLoadouts, Loadouts("ShipLoadsoutsView")},
    {"loadout-new", FirstLoadout, Loadouts("SelectedShipView1")},
    {"loadout", MiddleLoadouts, Loadouts("SelectedShipView1")},
    {"loadout-changed", MiddleLoadouts, Changed("SelectedShipView1", "SetLoadoutBulkx10")},
    {"loadout-another-slot", MiddleLoadouts, AnotherSlot},
    {"loadout-longest", LongestLoadouts, Loadouts("SelectedShipView7")},
    {"loadout-longest-name", LongestLoadouts, Loadouts("SelectedShipView4")},
    {"loadout-longest-words", LongestLoadouts, Loadouts("SelectedShipView6")},
    {"loadout-pim", MiddleLoadouts, Listen(DialogueManager::Automation, Loadouts("SelectedShipView2"))},
    {"loadout-list", MiddleLoadouts, Loadouts("LoadoutInfo")},
    {"loadout-list-longest", LongestLoadouts, Loadouts("LoadoutInfo")},
    {"loadout-list-surplus", SurplusLoadout, Loadouts("LoadoutInfo")},
    {"loadout-warning", MiddleLoadouts, Changed("SelectedShipView1", "SelectLoadout2")},
    {"loadout-emptied", MiddleLoadouts, Emptied},
};

}

INSTANTIATE_TEST_SUITE_P(Loadouts, Pages, testing::ValuesIn(states), NameOf);
