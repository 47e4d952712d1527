/*
 * Prepares states of the game and pairs each with the way to a page, so that the Pages suite can
 * show the laboratory, and the pages that tell of it, in many situations. The setups are layers:
 * Idle starts from FirstStudy, Running from Idle and AlmostPaid from Running, so a number changed
 * in a lower layer reaches the pages of those above it. Setups write to MasterManager alone, while
 * the openers work on the Game.
 */
#include "Pages.h"

namespace {

void FirstStudy(MasterManager& MM) {
    Middle(MM);
    for (const int ship : {1, 2, 3, 5, 6}) {
        MM.ShipUnlocked[ship] = MM.ShipFirstUnlockStat[ship] = true;
        MM.ShipCrewLevel[ship] = 1;
    }
    MM.Quorbs = 3.2e154;
    MM.ResearchScientistsLevel = 1;
    MM.ResearchTickProgress = 3;
}

void Idle(MasterManager& MM) {
    FirstStudy(MM);
    MM.FirstResearchOpen = true;
    MM.LoopResetsPerformedAllTime = MM.LoopResetsPerformedThisConstruction = 60;
    MM.Quorbs = 4.1e160;
    MM.ResearchScientistsLevel = 14;
    MM.ResearchEquipmentLevel = 9;
    MM.ResearchQuantumTechLevel = 4;
    MM.ResearchTickProgress = 11;
    MM.ResearchPoints = 2710;
    MM.ResearchPointsEarned[ThisLoop] = MM.ResearchPointsEarned[AllTime] = 48'300;
    MM.Studies[ThisLoop] = MM.Studies[AllTime] = 58;
    MM.RULevel[1] = MM.RULevel[2] = MM.RULevel[3] = 3;
    MM.RULevel[4] = 1;
    MM.BoosterAdPhase[3] = true;
    MM.BoosterAdSeconds = 2500;
}

void Running(MasterManager& MM) {
    Idle(MM);
    MM.RUpicker = 4;
    // Idle leaves research 4 at level 1, and the drain is 40 percent of Cost(1), so the research
    // is partly paid.
    MM.RUCurrentDrain[4] = startResearches[4].Cost(1) * 0.4;
}

// The first tick pays the level.
void AlmostPaid(MasterManager& MM) {
    Running(MM);
    MM.ResearchPoints = 5e7;
}

void LargestLaboratory(MasterManager& MM) {
    // Has to come first, because the lines below overwrite what it sets.
    Largest(MM);
    MM.ResearchPoints = MM.ResearchPointsEarned[AllTime] = BigDouble::FromParts(1, 1234);
    MM.ResearchScientistsLevel = MM.ResearchEquipmentLevel = 1888;
    MM.ResearchQuantumTechLevel = 6400;
    MM.ResearchTickProgress = 7;
    MM.Studies[ThisLoop] = 999'990'000'000'000'000;
    MM.LMLevel[LMPosition(102)] = MM.LMLevel[LMPosition(120)] = MM.LMLevel[LMPosition(123)] = 7;
    MM.LMLevel[LMPosition(122)] = 10;
    for (int research = 1; research <= researchCount; ++research)
        MM.RULevel[research] = MaxResearchLevel(research);
    MM.RUpicker = researchCount;
    // RUpicker names this last research, so it stays one level short of its maximum and still has
    // something to run for.
    MM.RULevel[researchCount] -= 1;
    MM.BoosterAdPhase[5] = true;
    MM.BoosterAdSeconds = 7000;
}

void Finished(MasterManager& MM) {
    Idle(MM);
    MM.ResearchTickProgress = 18;
    for (int research = 1; research <= researchCount; ++research)
        MM.RULevel[research] = MaxResearchLevel(research);
}

void WithoutTheShip(MasterManager& MM) {
    FirstStudy(MM);
    // Takes back what FirstStudy gave for ship 6, its crew and scientists included. Exactly the
    // price is in hand for the tap in Unveiling.
    MM.ShipUnlocked[6] = MM.ShipFirstUnlockStat[6] = false;
    MM.ShipCrewLevel[6] = MM.ResearchScientistsLevel = 0;
    MM.Quorbs = startShips[6].unlockCost;
}

void Unveiling(Game& game) {
    Open("Ship6MainPage")(game);
    game.Tap("FleetManager.UnlockShip6");
}

// Stands above the table because objects in one file are initialised from top to bottom and the
// table copies it.
const auto laboratory = Open("ResearchMainMenu");

void AfterATick(Game& game) {
    // The page is open before the tick, so the level is reached in view.
    laboratory(game);
    game.researchLaboratory.Tick();
}

// Where a last number is given, the empty braces leave the fields before it at their defaults.
const PageState states[] = {
    {"laboratory-pim", FirstStudy, Listen(DialogueManager::Research, laboratory)},
    {"laboratory-new", FirstStudy, laboratory},
    {"laboratory-idle", Idle, laboratory},
    {"laboratory-running", Running, laboratory},
    {"laboratory-reached", AlmostPaid, AfterATick},
    {"laboratory-largest", LargestLaboratory, laboratory},
    {"laboratory-finished", Finished, laboratory},
    {"laboratory-booster", Running, Open("ResearchBooster")},
    {"laboratory-home", Idle, Home},
    {"laboratory-console", Idle, Open("UpgradesConsole")},
    {"laboratory-ship-for-sale", WithoutTheShip, Open("Ship6MainPage")},
    {"laboratory-unveiling", WithoutTheShip, Unveiling, {}, {}, {}, 1.3},
    {"laboratory-ship", Running, Open("Ship6MainPage")},
    {"laboratory-installs", Running, Open("Ship6UpgradesPage")},
    {"laboratory-away", Running, Away, {}, {}, {}, 1.7},
    {"laboratory-statistics", Running, Open("StatisticsPage"), "THIS LOOP"},
    {"laboratory-statistics-largest", LargestLaboratory, Open("StatisticsPage"), "THIS\nCONSTRUCTION"},
    {"laboratory-settings", Running, Open("SettingsMenu")},
    {"laboratory-loop-reset", AlmostPaid, Open("LoopResetConfirmationPanel")},
};

}

// The prefix must differ from those of the other instantiations of Pages.
INSTANTIATE_TEST_SUITE_P(Laboratory, Pages, testing::ValuesIn(states), NameOf);
