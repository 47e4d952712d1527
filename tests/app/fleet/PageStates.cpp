/*
 * Fills a table of named page states for the parameterised Pages suite, each pairing a function
 * that sets up a MasterManager with one that brings a Game to the page. The set-ups build on one
 * another: Grown and LastStage start from Evolvable, which starts from Middle, so their own
 * assignments have to follow that call or they would be overwritten. Construct and Evolve go
 * further and perform the action itself once the page is open.
 */
#include "Pages.h"

namespace {

// Ship 1 with a crew that is complete, and the money to evolve.
void Evolvable(MasterManager& MM) {
    Middle(MM);
    MM.Quorbs = BigDouble::FromParts(4.8, 190);
    MM.ShipUnlocked[1] = MM.ShipFirstUnlockStat[1] = true;
    MM.ShipEvoLevel[1] = 2;
    MM.ShipCrewLevel[1] = 100;
    MM.ShipCrewLevel[2] = 14;
    MM.ShipEvoLevel[2] = 1;
    MM.ShipRank[1] = 31;
    MM.ShipRankPoints[1] = 4;
    MM.ShipRankProgress[1] = 71;
    // The division is integral, so the last term counts only for install 6: the levels run 8, 6,
    // 4, 2, 0 and then 2 instead of -2.
    for (int install = 1; install <= 6; ++install)
        MM.InstallLevel[1][install] = 10 - 2 * install + install / 6 * 4;
}

// The ship of Evolvable on its way there: 48 of the 100 crew, and far less money.
void Grown(MasterManager& MM) {
    Evolvable(MM);
    MM.Quorbs = 3.1e8;
    MM.ShipCrewLevel[1] = 48;
    MM.ShipRankPoints[1] = 1;
}

void LastStage(MasterManager& MM) {
    Evolvable(MM);
    MM.ShipEvoLevel[1] = 7;
    MM.ShipCrewLevel[1] = 1234;
}

void NewShip(MasterManager& MM) {
    MM.PlayerLevel = 1;
    MM.Quorbs = 4200;
    MM.ShipUnlocked[1] = MM.ShipFirstUnlockStat[1] = true;
    MM.ShipCrewLevel[1] = 1;
}

void LargestFleet(MasterManager& MM) {
    Largest(MM);
    for (int ship = 1; ship <= treeCount; ++ship) {
        // One stage short of the last, so that an evolution is still ahead.
        MM.ShipEvoLevel[ship] = startShips[ship].maxEvo - 1;
        MM.ShipCrewLevel[ship] = 9999;
        MM.ShipRank[ship] = MM.ShipRankPoints[ship] = 123456;
        MM.ShipRankProgress[ship] = BigDouble::FromParts(8.88, 123456);
        for (int install = 1; install <= installCount; ++install)
            MM.InstallLevel[ship][install] = startInstalls[ship][install].maxLevel;
    }
}

void FirstShip(Game& game) {
    game.state.ShipIntroDone = false;
    game.navigationManager.Open("Fleet");
}

// Ship 2 is locked again first, whatever the set-up did with it. Its page opens before the unlock,
// so that the construction happens in front of the page.
void Construct(Game& game) {
    game.state.ShipUnlocked[2] = game.state.ShipFirstUnlockStat[2] = false;
    game.state.Quorbs = 1e5;
    Open("Ship2MainPage")(game);
    game.fleetManager.UnlockShip(2);
}

// Grown leaves 48 crew and 3.1e8 Quorbs, so crew and money are raised to what Evolvable has as
// complete before the evolution is asked for.
void Evolve(Game& game) {
    game.state.ShipEvoLevel[1] = 2;
    game.state.ShipCrewLevel[1] = 100;
    game.state.Quorbs = BigDouble::FromParts(1, 190);
    Open("Ship1EvolvePage")(game);
    game.fleetManager.ShipEvoleShip(1);
}

const PageState states[] = {
    {"fleet-first", New, FirstShip},
    {"fleet-new", NewShip, Open("Ship1MainPage")},
    {"fleet-pim", NewShip, Listen(DialogueManager::FleetMain, Open("Ship1MainPage"))},
    {"fleet", Grown, Open("Ship1MainPage")},
    {"fleet-evolvable", Evolvable, Open("Ship1MainPage")},
    {"fleet-last-stage", LastStage, Open("Ship1MainPage")},
    {"fleet-unbuilt", NewShip, Open("Ship2MainPage")},
    {"fleet-unbuilt-pim", NewShip, Listen(DialogueManager::FleetMain, Open("Ship2MainPage"))},
    {"fleet-later", Grown, Open("Ship4MainPage")},
    {"fleet-8", Largest, Open("Ship8MainPage")},
    {"fleet-largest", LargestFleet, Open("Ship7MainPage")},
    {"installs", Grown, Open("Ship1UpgradesPage")},
    {"installs-new", NewShip, Listen(DialogueManager::FleetUpgrades, Open("Ship1UpgradesPage"))},
    {"installs-sheet", Grown, Open("Ship1UpgradesPage"), "6/10"},
    {"installs-sheet-locked", Grown, Listen(DialogueManager::FleetUpgrades, Open("InstallSheet8"))},
    {"installs-sheet-largest", LargestFleet, Open("InstallSheet73")},
    {"installs-largest", LargestFleet, Open("Ship7UpgradesPage")},
    {"evolve", Grown, Open("Ship1EvolvePage")},
    {"evolve-new", NewShip, Listen(DialogueManager::FleetEvolve, Open("Ship1EvolvePage"))},
    {"evolve-ready", Evolvable, Open("Ship1EvolvePage")},
    {"evolve-largest", LargestFleet, Open("Ship4EvolvePage")},
    {"evolve-last-stage", LastStage, Open("Ship1EvolvePage")},
    {"constructed", Grown, Construct, {}, {}, {}, 1.5},
    {"evolved", Grown, Evolve, {}, {}, {}, 1.5},
};

}

INSTANTIATE_TEST_SUITE_P(Fleet, Pages, testing::ValuesIn(states), NameOf);
