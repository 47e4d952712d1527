/*
 * Supplies the Pages suite with states of shard mining, from a first operation to the largest
 * numbers. Each entry pairs a function that fills in the MasterManager with one that drives the
 * game to the place to be shown. The preparers build on each other, so each calls its base first
 * and then overrides single fields.
 */
#include "Pages.h"

namespace {

void FirstOperation(MasterManager& MM) {
    Middle(MM);
    // Ship 4 is missing from the list and stays as Middle leaves it.
    for (const int ship : {1, 2, 3, 5}) {
        MM.ShipUnlocked[ship] = MM.ShipFirstUnlockStat[ship] = true;
        MM.ShipCrewLevel[ship] = 1;
    }
}

void Mining(MasterManager& MM) {
    FirstOperation(MM);
    MM.FirstShardMenuOpen = true;
    MM.LoopResetsPerformedAllTime = MM.LoopResetsPerformedThisConstruction = 40;
    MM.Shards = 482.5;
    MM.ShardsEarned[AllTime] = MM.ShardsEarned[ThisLoop] = 3120;
    MM.NewSMOpsFromMining = 58;
    MM.NewSMOpsFromAOTCThisRun = 6;
    MM.Operations[ThisLoop] = 64;
    MM.LPBonusLevel[3] = 5;
    MM.ShipEvoLevel[5] = 1;
    MM.SUUnlocked[1] = true;
    MM.SULevel[1] = 14;
    MM.BoosterAdPhase[3] = true;
    MM.BoosterAdSeconds = 2500;
}

void WithoutTheShip(MasterManager& MM) {
    Mining(MM);
    // ShipFirstUnlockStat[5] stays true, and so do the shards and upgrades from Mining: a ship
    // once had, but not at present.
    MM.ShipUnlocked[5] = false;
}

void LargestMine(MasterManager& MM) {
    Largest(MM);
    MM.ShipEvoLevel[5] = startShips[5].maxEvo;
    MM.Shards = MM.ShardsEarned[AllTime] = BigDouble::FromParts(1, 1234);
    MM.Operations[ThisLoop] = MM.NewSMOpsFromMining = MM.NewSMOpsFromAOTCThisRun = MM.NewSMOpsFromRetentionThisRun = 999.99e15;
    std::ranges::fill(MM.CardPurchased, true);
    std::ranges::fill(MM.SUUnlocked, true);
    std::ranges::fill(MM.SULevel, 1000);
    MM.BoosterAdPhase[5] = true;
    MM.BoosterAdSeconds = 7000;
}

// So many ticks into an operation.
auto After(int ticks) {
    return [=](Game& game) {
        for (int tick = 0; tick < ticks; ++tick)
            game.shardMining.Tick();
        // The page opens after the ticks, so it shows the progress they have already made.
        Open("ShardMainPanel")(game);
    };
}

// The counts given to After are totals, not steps from one entry to the next. Fields left off the
// end take their defaults; {} fills a place so that a later field, such as the 1.7, can be given.
const PageState states[] = {
    {"mine-new", FirstOperation, After(0)},
    {"mine-pim", FirstOperation, Listen(DialogueManager::ShardMain, After(3))},
    {"mine-1-scan", Mining, After(5)},
    {"mine-2-anchor", Mining, After(13)},
    {"mine-3-drill", Mining, After(26)},
    {"mine-4-blast", Mining, After(37)},
    {"mine-5-sift", Mining, After(44)},
    {"mine-6-haul", Mining, After(52)},
    {"mine-7-cooldown", Mining, After(60)},
    {"mine-largest", LargestMine, After(50)},
    {"mine-booster", Mining, Open("ShardBooster")},
    {"operations-new", FirstOperation, Open("ShardOperationsPanel")},
    {"operations-pim", Mining, Listen(DialogueManager::ShardOperation, Open("ShardOperationsPanel"))},
    {"operations-largest", LargestMine, Open("ShardOperationsPanel")},
    {"shards-console", FirstOperation, Open("UpgradesConsole")},
    {"shards-console-no-ship", WithoutTheShip, Open("UpgradesConsole")},
    {"shards-ship", Mining, Open("Ship5MainPage")},
    {"shards-installs", Mining, Open("Ship5UpgradesPage")},
    {"shards-away", Mining, Away, {}, {}, {}, 1.7},
    {"shards-statistics", Mining, Open("StatisticsPage"), "THIS LOOP"},
    {"shards-settings", Mining, Open("SettingsMenu")},
    {"shards-loop-reset", Mining, Open("LoopResetConfirmationPanel")},
    {"shards-player", Mining, Open("PlayerMenu")},
};

}

// GoogleTest needs a prefix of its own for each instantiation of Pages; Home and Rewards are
// taken.
INSTANTIATE_TEST_SUITE_P(Mine, Pages, testing::ValuesIn(states), NameOf);
