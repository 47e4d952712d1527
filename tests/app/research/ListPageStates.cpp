/*
 * Prepares research levels, points and a running research, and pairs them with the list, its
 * finished tab or the totals. Untouched is the ground for all setups: Midway and Running fill it
 * in part, while Completed raises everything to the maximum and its followers lower a few
 * researches again. The openers write prices or bonuses into the tuning before they open a page,
 * so most pictures of the list do not hang on the game's own prices.
 */
#include "Pages.h"

namespace {

void Untouched(MasterManager& MM) {
    Middle(MM);
    MM.ShipUnlocked[6] = MM.ShipFirstUnlockStat[6] = true;
    MM.ResearchScientistsLevel = 1;
}

void Midway(MasterManager& MM) {
    Untouched(MM);
    // Thirteen levels are written, and the researches after them keep what Untouched left.
    std::ranges::copy(std::array{3, 2, 2, 1, 1, 2, 0, 1, 0, 3, 1, 3, 1}, MM.RULevel.begin());
    MM.ResearchScientistsLevel = 40;
    MM.ResearchPoints = 840;
}

void Running(MasterManager& MM) {
    Midway(MM);
    MM.ResearchTickProgress = 7;
    MM.RUpicker = 3;
    // Points paid in are kept for each research, whether it runs or not. RUpicker alone tells
    // which one runs.
    MM.RUCurrentDrain[3] = 5'000;
    MM.RUCurrentDrain[4] = 5'000; // was stopped
}

void Completed(MasterManager& MM) {
    Untouched(MM);
    for (int research = 1; research <= researchCount; ++research)
        MM.RULevel[research] = MaxResearchLevel(research);
}

// All that is left has the longest names and lines.
void Wordy(MasterManager& MM) {
    // With everything at its maximum, the levels lowered below are all that the list has left to
    // show.
    Completed(MM);
    for (const auto& [research, level] : {std::pair(29, 2), {35, 1}, {44, 1}, {49, 4}, {58, 3}, {62, 2}, {68, 2}, {75, 5}})
        MM.RULevel[research] = level;
    MM.RUpicker = 75;
}

// As a template parameter the number leaves a function of the state alone, which is what the table
// takes.
template <int research>
void OnlyLeft(MasterManager& MM) {
    Completed(MM);
    MM.RULevel[research] = 2;
}

// The bank's exponents that research 13 has replaced, and the longest line in the pinned card.
void Replaced(MasterManager& MM) {
    OnlyLeft<68>(MM);
    // A single level of research 13 is enough to replace what research 5 gives.
    MM.RULevel[5] = MM.RULevel[13] = 1;
    MM.RULevel[49] = 3;
    MM.RUpicker = 68;
}

void Absurd(MasterManager& MM) {
    Wordy(MM);
    // Follows Wordy and precedes the lines below, since the last value written counts.
    Largest(MM);
    MM.ResearchEquipmentLevel = 99'999;
    MM.ResearchPoints = BigDouble::FromParts(8.88, 12340);
}

// With prices of its own. The page rebuilds nothing by opening, so the list is built as the start of the game would.
std::function<void(Game&)> List(const char* tab = "NavigationManager.IncompleteResearches", BigDouble price = 10) {
    // Copies tab and price, because the function runs long after List has returned.
    return [=](Game& game) {
        for (int research = 1; research <= researchCount; ++research) {
            const std::string name = "ResearchLaboratory.RU" + std::to_string(research);
            // Prices rise with the number throughout: 40 for research 1, 160 for research 2, about
            // 1.2e25 for research 40 and, with the larger base, about 4.5e29 for research 41.
            game.tuning.Set(name + "StartCost", price * Pow(research < 41 ? 4 : 5, research));
            game.tuning.Set(name + "GrowthExponent", 5);
        }
        Open("ResearchUpgradesMenu")(game);
        // Building the list is left to this tap, so it must follow the prices.
        game.Tap(tab);
    };
}
const auto finished = List("NavigationManager.CompletedResearches");
const auto dearest = List("NavigationManager.IncompleteResearches", BigDouble::FromParts(1, 12345));

void HugeTotals(Game& game) {
    // A std::string, as two literals could not be joined with a plus.
    for (const std::string research : {"73", "74", "75"})
        game.tuning.Set("ResearchLaboratory.RU" + research + "Bonus1", BigDouble::FromParts(1, 12345));
    Open("ResearchStatistics")(game);
}

const PageState states[] = {
    {"research-list-new", Untouched, List()},
    {"research-list-none-finished", Untouched, finished},
    {"research-list-idle", Midway, List()},
    {"research-list-running", Running, List()},
    {"research-list-pim", Running, Listen(DialogueManager::Research, List())},
    {"research-list-wordy", Wordy, List()},
    {"research-list-replaced", Replaced, List()},
    {"research-list-three-levels", OnlyLeft<35>, List(), "LOOP MOMENTUM"},
    {"research-list-six-levels", OnlyLeft<68>, List(), "ROOMIER HULLS"},
    {"research-list-largest", Absurd, dearest},
    {"research-list-nothing-left", Completed, List()},
    {"research-list-all-finished", Completed, finished},
    {"research-totals-none", Untouched, Open("ResearchStatistics")},
    {"research-totals-largest", Completed, HugeTotals},
};

}

INSTANTIATE_TEST_SUITE_P(ResearchList, Pages, testing::ValuesIn(states), NameOf);
