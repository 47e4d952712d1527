/*
 * Lists the page states around looping, from the first visit to a reset and what follows it. The
 * set-ups form a chain, FirstLoop, Looping, Ready and TooEarly, each calling the one before and
 * then changing a few values, so an edit to an early one reaches all later ones. LargestLoop
 * stands apart and starts from Largest. The page functions run on a Game afterwards and can
 * therefore use amounts that the game itself computes, such as the needs of the current loop.
 */
#include "Pages.h"

namespace {

// Ships 1 to 3 are built with one crew each. The modifiers and the fourth mark are taken away
// after Middle, which may have granted them.
void FirstLoop(MasterManager& MM) {
    Middle(MM);
    for (int ship = 1; ship <= 3; ++ship) {
        MM.ShipUnlocked[ship] = MM.ShipFirstUnlockStat[ship] = true;
        MM.ShipCrewLevel[ship] = 1;
    }
    MM.LMLevel = {};
    MM.MKUnlockedBool[4] = false;
    MM.QuorbGeneratorsMK[4] = 0;
}

void Looping(MasterManager& MM) {
    FirstLoop(MM);
    MM.ShipEvoLevel[1] = MM.ShipEvoLevel[3] = 2;
    MM.LoopResetsPerformedAllTime = MM.LoopResetsPerformedThisConstruction = 4;
    MM.CurrentQuorbLoopAmount = MM.CurrentTickLoopAmount = 2;
    MM.LoopsFilled = 4;
    MM.ModPoints = 12.5;
    MM.ModPointsToBeGained = 48.2;
    MM.ModPointsEarned[LastLoop] = 41.7;
    // The ids are not indices into LMLevel, and LMPosition turns each into one.
    for (const int id : {0, 1, 2, 4, 5, 6, 9, 14, 22, 24})
        MM.LMLevel[LMPosition(id)] = 1;
}

void Ready(MasterManager& MM) {
    Looping(MM);
    MM.CurrentTickLoopAmount = 7;
    MM.LoopsFilled = 9;
    MM.CurrentLoopTickProgress = 9000; // back from a day away
}

// Keeps the nine filled loops of Ready but has seven ships, and the last loop paid far more than
// this one would.
void TooEarly(MasterManager& MM) {
    Ready(MM);
    BuildShips(MM, 7);
    MM.ModPoints = 1.788e31;
    MM.ModPointsToBeGained = 9.54e27;
    MM.ModPointsEarned[LastLoop] = 1.2e34;
}

void LargestLoop(MasterManager& MM) {
    Largest(MM);
    MM.ShipEvoLevel[3] = startShips[3].maxEvo;
    MM.LoopResetsPerformedThisConstruction = 1500;
    MM.LoopsFilled = MM.CurrentQuorbLoopAmount = 1234;
    MM.ModPoints = MM.ModPointsToBeGained = MM.ModPointsEarned[LastLoop] = MM.Shards = MM.ResearchPoints =
        BigDouble::FromParts(1, 1234);
    // Levels stop at 100 even where a modifier allows more, and at its maximum where it allows
    // less.
    for (int node = 1; node <= modifierCount; ++node)
        MM.LMLevel[node] = std::min(startModifiers[node].maxLevel, 100);
}

// Both goals are under way, whatever they ask for.
auto UnderWay(const std::string& place) {
    // Captures place by value, because the function returned here is called long after this one
    // has ended. Ticks are rounded down to whole ones: a need of 15 gives 10, not 10.5.
    return [=](Game& game) {
        game.state.CurrentLoopQuorbProgress = game.loopCycle.FinalQuorbsNeeded() * 0.3;
        game.state.CurrentLoopTickProgress = std::floor(game.loopCycle.FinalTicksNeeded() * 0.7f);
        Open(place)(game);
    };
}

// Raises the requirement bonus by half only if the requirement is a whole number. One that already
// has a fraction is left alone.
void HalfALoopLeft(Game& game) {
    if (const double loops = game.loopCycle.ResetRequirement(); loops == std::round(loops))
        game.bonuses.Raise(Feature::Core, Goal::Requirement, [] { return 0.5; });
    UnderWay("LoopModMainMenu")(game);
}

// Starts from home, performs the loop only if ship 3 is built, and opens the page last, so that it
// is met in its state after the reset.
auto AfterReset(const std::string& place) {
    return [=](Game& game) {
        Home(game);
        if (game.state.ShipUnlocked[3])
            game.loopCycle.PerformLoop();
        game.navigationManager.Open(place);
    };
}

// Ship 3 is locked again and the money set to exactly its price, so the unlock can be paid with
// nothing to spare.
void Construct(Game& game) {
    game.state.ShipUnlocked[3] = game.state.ShipFirstUnlockStat[3] = false;
    game.state.Quorbs = startShips[3].unlockCost;
    Open("Ship3MainPage")(game);
    game.fleetManager.UnlockShip(3);
}

const PageState states[] = {
    {"loop-constructed", FirstLoop, Construct, {}, {}, {}, 1.5},
    {"loop-ship", FirstLoop, Open("Ship3MainPage")},
    {"loop-locked-mark", Looping, Home},
    {"loop-new", FirstLoop, Open("LoopModMainMenu")},
    {"loop-pim", FirstLoop, Listen(DialogueManager::Loop, Open("LoopModMainMenu"))},
    {"loop", Looping, UnderWay("LoopModMainMenu")},
    {"loop-early", Looping, HalfALoopLeft, "RESET AND BANK"},
    {"loop-ready", Ready, UnderWay("LoopModMainMenu")},
    {"loop-too-early", TooEarly, UnderWay("LoopModMainMenu")},
    {"loop-largest", LargestLoop, UnderWay("LoopModMainMenu")},
    {"loop-console", Ready, Open("UpgradesConsole")},
    {"loop-statistics", Ready, Open("StatisticsPage"), "THIS\nCONSTRUCTION"},
    {"loop-reset", Ready, Open("LoopResetConfirmationPanel")},
    {"loop-reset-too-early", TooEarly, Open("LoopResetConfirmationPanel")},
    {"loop-reset-largest", LargestLoop, Open("LoopResetConfirmationPanel")},
    {"loop-after-home", Ready, AfterReset("Generators")},
    {"loop-after-fleet", Ready, AfterReset("Fleet")},
    {"loop-after-ship", Ready, AfterReset("Ship3MainPage")},
    {"loop-after-console", Ready, AfterReset("UpgradesConsole")},
    {"loop-after-player", Ready, AfterReset("PlayerMenu")},
    {"totals", Looping, Open("StatOverview")},
    {"totals-largest", LargestLoop, Open("StatOverview")},
};

}

INSTANTIATE_TEST_SUITE_P(Loop, Pages, testing::ValuesIn(states), NameOf);
