/*
 * Prepares shard upgrades from a first visit to absurd levels and pairs them with the list, its
 * finished tab or the totals. FirstVisit is the ground for all setups; some then give levels one
 * by one through SetLevels, others give every upgrade the same level through AllAt. As with the
 * researches, prices are tuned before the list is built.
 */
#include "Pages.h"

namespace {

void FirstVisit(MasterManager& MM) {
    Middle(MM);
    MM.ShipUnlocked[5] = MM.ShipFirstUnlockStat[5] = true;
    MM.Shards = 2;
}

void SetLevels(MasterManager& MM, std::initializer_list<int> levels) {
    // The place in the list is the number of the upgrade, counted from 1: the counter is raised on
    // first use, and the next line relies on it. Upgrades beyond the list stay as they were.
    for (int upgrade = 0; const int level : levels) {
        MM.SULevel[++upgrade] = level;
        MM.SUUnlocked[upgrade] = true;
    }
}

void FirstDay(MasterManager& MM) {
    FirstVisit(MM);
    SetLevels(MM, {26});
    MM.Shards = 18'400;
}

void Mining(MasterManager& MM) {
    FirstVisit(MM);
    SetLevels(MM, {100, 74, 52, 49, 31, 24, 12, 11, 3});
    MM.Shards = 4.2e21;
}

void Resting(MasterManager& MM) {
    Mining(MM);
    // The ship is gone but was once owned, so the levels remain while the mining rests.
    MM.ShipUnlocked[5] = false;
    MM.Shards = 0;
}

// The level is a template parameter so that each instance fits into the table as a function of the
// state alone.
template <int level>
void AllAt(MasterManager& MM) {
    FirstVisit(MM);
    std::ranges::fill(MM.SULevel, level);
    std::ranges::fill(MM.SUUnlocked, true);
    MM.Shards = 999.99e15;
}

void Absurd(MasterManager& MM) {
    AllAt<99'999>(MM);
    Largest(MM);
    // Written last, so that Largest cannot replace it.
    MM.Shards = BigDouble::FromParts(1, 12345);
}

// The two upgrades with the most tiers and the longest captions are all that is left.
void ManyTiers(MasterManager& MM) {
    AllAt<140>(MM);
    MM.SULevel[18] = 80;
    MM.SULevel[26] = 61;
    MM.Shards = BigDouble::FromParts(1, 12345);
}

// The page rebuilds nothing by opening, so the list is built here as the start of the game would.
std::function<void(Game&)> List(const char* tap = "NavigationManager.ShardUnfinishedMilestones") {
    return [=](Game& game) {
        Open("ShardMilestonesPanel")(game);
        // Opening alone would show the list as it was built before the state was prepared.
        game.Tap(tap);
    };
}
const auto finished = List("NavigationManager.ShardFinishedMilestones");

void AbsurdPrices(Game& game) {
    // These are the two upgrades that ManyTiers leaves over. Their prices must be set before List
    // builds the rows.
    for (const std::string upgrade : {"SU18", "SU26"})
        game.tuning.Set("ShardMining." + upgrade + "StartCost", BigDouble::FromParts(1, upgrade == "SU18" ? 12000 : 12345));
    List()(game);
}

const PageState states[] = {
    {"shard-list-new", FirstVisit, List()},
    {"shard-list-pim", FirstVisit, Listen(DialogueManager::ShardMilestone, List())},
    {"shard-list-first-day", FirstDay, List()},
    {"shard-list-none-finished", FirstDay, finished},
    {"shard-list", Mining, List()},
    {"shard-list-resting", Resting, Listen(DialogueManager::ShardMilestone, List())},
    {"shard-list-dearest", ManyTiers, AbsurdPrices},
    {"shard-list-six-tiers", ManyTiers, AbsurdPrices, "LV. 80 / 100"},
    {"shard-list-nothing-left", AllAt<100>, List()},
    {"shard-list-all-maxed", AllAt<100>, finished},
    {"shard-list-largest", Absurd, finished, "LV. 99999 / 100"},
    {"shard-totals", Mining, Open("ShardTotals")},
    {"shard-totals-largest", Absurd, Open("ShardTotals")},
};

}

INSTANTIATE_TEST_SUITE_P(ShardList, Pages, testing::ValuesIn(states), NameOf);
