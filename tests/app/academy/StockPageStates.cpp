/*
 * Sets up the inventory, the exchanges and the project page, from a single material to amounts of
 * very many digits. The states form a chain: FirstProject and MiddleStock start from FirstStock,
 * LateStock from MiddleStock, and LargestStock from LateStock. A later one replaces whole lists,
 * and what it does not name stays as the earlier one left it. In such lists the first entry
 * belongs to number 1.
 */
#include "Pages.h"

namespace {

// With the first material.
void FirstStock(MasterManager& MM) {
    Middle(MM);
    BuildShips(MM, 7);
    MM.FirstAcademyMainOpen = MM.OutpostBuilt = MM.PersonnelBuilt = MM.FirstMissionDone = MM.FirstMissionViewDone = true;
    MM.FirstLootClaimDone = true;
    MM.CampaignMissionCompleted[1][1] = true;
    MM.PersonnelLevel[1] = 3;
    MM.Material[1] = 60;
    MM.MaterialUnlocked[1] = true;
}

void FirstProject(MasterManager& MM) {
    FirstStock(MM);
    MM.Material[2] = 14;
    MM.MaterialUnlocked[2] = true;
}

// Some projects can be begun, some run, and some lack a material.
void MiddleStock(MasterManager& MM) {
    FirstStock(MM);
    for (int mission = 2; mission <= 5; ++mission)
        MM.CampaignMissionCompleted[1][mission] = true;
    MM.Material = {8210, 3940, 20'120, 51, 44};
    for (int material = 1; material <= 5; ++material)
        MM.MaterialUnlocked[material] = true;
    MM.Tokenium = 132;
    MM.DailyTokenium = 87;
    MM.TokeniumUnlocked = true;
    MM.TokeniumDiamondUpgLevel = 3;
    // These three lines agree at 100 items a level: 1287 items are twelve levels and 87 towards
    // the next, while 45 are none and 45.
    MM.ProcessedItems = {1287, 45};
    MM.ProcessedItemProgress = {87, 45};
    MM.ProcessedItemMultiplierLevel = {12};
    MM.MaterialExchangeLevel = {731, 120, 63, 20, 12};
    MM.ProjectLevel = {9, 6, 1};
    MM.ProjectActive[1] = MM.ConstructionActive = true;
    MM.ProjectSecondsProgress[1] = 1234;
    MM.InnovationCoreProgress = 3;
}

void LateStock(MasterManager& MM) {
    MiddleStock(MM);
    MM.Material = {4e12, 3e12, 2e12, 9e11, 8e11, 7e11, 6e9, 5e9};
    MM.MaterialUnlocked = {true, true, true, true, true, true, true, true};
    MM.ProjectLevel = {31, 24, 18, 17, 12, 10, 5, 3, 1};
    for (int badge = 1; badge <= 9; ++badge)
        MM.BadgeAcquired[badge] = true;
    // The third item gets an amount only from here on, which is why the page of ItemExchange3 is
    // shown with this state.
    MM.ProcessedItems = {12'870, 9500, 2250};
    MM.ProcessedItemMultiplierLevel = {128, 95, 22};
}

void LargestStock(MasterManager& MM) {
    Largest(MM);
    // Runs after Largest and overwrites the fields both set, so the huge amounts have to be
    // assigned again below.
    LateStock(MM);
    const BigDouble large = BigDouble::FromParts(1, 1234);
    // Alternates an amount far beyond a double with one just under 1e18, so both ways of writing
    // them stand side by side.
    MM.Material = {large, 999.99e15, large, 999.99e15, large, 999.99e15, large, 999.99e15};
    MM.Tokenium = MM.DailyTokenium = 999.99e15;
    MM.TokeniumDiamondUpgLevel = 40;
    MM.ProcessedItems = {999.99e15, 1e300, 1e12};
    MM.ProcessedItemMultiplierLevel = {1e4, 1e3, 1e3};
    MM.MaterialExchangeLevel = {1e4, 1e4, 1e4, 1e4, 1e4, 1e4, 1e4, 1e4};
    MM.ProjectLevel = {1234, 1234, 1234, 1234, 1234, 1234, 1234, 1234, 1234};
    // Runs beside project 1, which has been active since MiddleStock.
    MM.ProjectActive[7] = true;
}

// The first day has begun, and what was found before it no longer counts.
void Selling(Game& game) {
    Open("TokeniumExchange")(game);
    game.Frame(0);
    game.Frame(0);
    // Has to follow the two frames, as the beginning of the day would discard it. With MiddleStock
    // both amounts are 132 afterwards.
    game.state.DailyTokenium = game.state.Tokenium;
}

const PageState states[] = {
    {"stock-first", FirstStock, Open("InventoryPanel")},
    {"stock", MiddleStock, Open("InventoryPanel")},
    {"stock-pim", MiddleStock, Listen(DialogueManager::FirstGear, Open("InventoryPanel"))},
    {"stock-largest", LargestStock, Open("InventoryPanel")},
    {"exchange-first", FirstStock, Open("ItemExchange1")},
    {"exchange", MiddleStock, Open("ItemExchange1")},
    {"exchange-pim", MiddleStock, Listen(DialogueManager::FirstGear, Open("ItemExchange1"))},
    {"exchange-cubes", LateStock, Open("ItemExchange3")},
    {"exchange-largest", LargestStock, Open("ItemExchange2")},
    {"tokenium", MiddleStock, Selling},
    {"tokenium-largest", LargestStock, Selling},
    {"projects-first", FirstProject, Open("ProjectsPanel")},
    {"projects", MiddleStock, Open("ProjectsPanel")},
    {"projects-pim", MiddleStock, Listen(DialogueManager::FirstGear, Open("ProjectsPanel"))},
    {"projects-late", LateStock, Open("ProjectsPanel")},
    {"projects-largest", LargestStock, Open("ProjectsPanel")},
};

}

INSTANTIATE_TEST_SUITE_P(Stock, Pages, testing::ValuesIn(states), NameOf);
