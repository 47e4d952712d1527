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
    for (int install = 1; install <= 6; ++install)
        MM.InstallLevel[1][install] = 10 - 2 * install + install / 6 * 4;
}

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
        MM.ShipEvoLevel[ship] = startShips[ship].maxEvo - 1;
        MM.ShipCrewLevel[ship] = 9999;
        MM.ShipRank[ship] = MM.ShipRankPoints[ship] = 123456;
        MM.ShipRankProgress[ship] = BigDouble::FromParts(8.88, 123456);
        for (int install = 1; install <= installCount; ++install)
            MM.InstallLevel[ship][install] = startInstalls[ship][install].maxLevel;
    }
}

auto Fleet(int ship, const std::string& place = "Fleet") {
    return [=](Game& game) {
        for (int step = 1; step < shipCount; ++step)
            game.Tap("FleetManager.PreviousShipButton");
        for (int step = 1; step < ship; ++step)
            game.Tap("FleetManager.NextShipButton");
        Open(place)(game);
    };
}

void FirstShip(Game& game) {
    game.state.ShipIntroDone = false;
    game.navigationManager.Open("Fleet");
}

void Construct(Game& game) {
    game.state.ShipUnlocked[2] = game.state.ShipFirstUnlockStat[2] = false;
    game.state.Quorbs = 1e5;
    Fleet(2)(game);
    game.fleetManager.UnlockShip(2);
}

void Evolve(Game& game) {
    game.state.ShipEvoLevel[1] = 2;
    game.state.ShipCrewLevel[1] = 100;
    game.state.Quorbs = BigDouble::FromParts(1, 190);
    Fleet(1, "Ship1EvolvePage")(game);
    game.fleetManager.ShipEvoleShip(1);
}

const PageState states[] = {
    {"fleet-first", New, FirstShip},
    {"fleet-new", NewShip, Fleet(1)},
    {"fleet-pim", NewShip, Listen(DialogueManager::FleetMain, Fleet(1))},
    {"fleet", Grown, Fleet(1)},
    {"fleet-evolvable", Evolvable, Fleet(1)},
    {"fleet-last-stage", LastStage, Fleet(1)},
    {"fleet-unbuilt", NewShip, Fleet(2)},
    {"fleet-unbuilt-pim", NewShip, Listen(DialogueManager::FleetMain, Fleet(2))},
    {"fleet-later", Grown, Fleet(4)},
    {"fleet-8", Largest, Fleet(8)},
    {"fleet-largest", LargestFleet, Fleet(7)},
    {"installs", Grown, Fleet(1, "Ship1UpgradesPage")},
    {"installs-new", NewShip, Listen(DialogueManager::FleetUpgrades, Fleet(1, "Ship1UpgradesPage"))},
    {"installs-sheet", Grown, Fleet(1, "Ship1UpgradesPage"), "6/10"},
    {"installs-sheet-locked", Grown, Listen(DialogueManager::FleetUpgrades, Fleet(1, "InstallSheet8"))},
    {"installs-sheet-largest", LargestFleet, Fleet(7, "InstallSheet73")},
    {"installs-largest", LargestFleet, Fleet(7, "Ship7UpgradesPage")},
    {"evolve", Grown, Fleet(1, "Ship1EvolvePage")},
    {"evolve-new", NewShip, Listen(DialogueManager::FleetEvolve, Fleet(1, "Ship1EvolvePage"))},
    {"evolve-ready", Evolvable, Fleet(1, "Ship1EvolvePage")},
    {"evolve-largest", LargestFleet, Fleet(4, "Ship4EvolvePage")},
    {"evolve-last-stage", LastStage, Fleet(1, "Ship1EvolvePage")},
    {"constructed", Grown, Construct, {}, {}, {}, 1.5},
    {"evolved", Grown, Evolve, {}, {}, {}, 1.5},
};

}

INSTANTIATE_TEST_SUITE_P(Fleet, Pages, testing::ValuesIn(states), NameOf);
