/*
 * Shows the arcade in the list at home and its shop, from locked to fully bought. The setups build
 * on one another: Playing is the base, and the others change what it has set, so their own lines
 * must come after that call. Each state pairs a setup with the function that opens the page.
 */
#include "Pages.h"

namespace {

// One upgrade can be paid.
void Playing(MasterManager& MM) {
    Middle(MM);
    MM.ShipUnlocked[3] = MM.ShipFirstUnlockStat[3] = true;
    MM.LMLevel[LMPosition(0, 3)] = 1;
    MM.ArcadePoints = 740;
    MM.MGAULevel[1][1] = 3;
    MM.MGAULevel[2][2] = 1;
}

void Locked(MasterManager& MM) {
    Playing(MM);
    MM.LMLevel[LMPosition(0, 3)] = 0;
}

void Unplayed(MasterManager& MM) {
    Playing(MM);
    MM.ArcadePoints = 0;
    MM.MGAULevel = {};
}

void Resting(MasterManager& MM) {
    Playing(MM);
    MM.ArcadeCooldown = 1'752;
    MM.BlingBlongNext = true;
}

// The last level of each is still to be bought.
void Richest(MasterManager& MM) {
    Resting(MM);
    Largest(MM);
    // These follow Largest, so they hold whatever it sets.
    MM.AutomationStatus = MM.AutomationPurchased[1] = MM.AutomationEnabled[1] = true;
    MM.ArcadePoints = std::numeric_limits<int>::max();
    for (auto& levels : MM.MGAULevel)
        std::ranges::fill(levels, 7);
}

void Complete(MasterManager& MM) {
    Playing(MM);
    Largest(MM);
    for (auto& levels : MM.MGAULevel)
        std::ranges::fill(levels, 1000);
}

// With no more levels than there are
void OpenShop(Game& game) {
    // Complete writes 1000 levels for each upgrade. This has to cut them down before the page
    // opens.
    game.arcadeShop.ArcadeShopInitiator();
    Open("ArcadeShop")(game);
}

void OpenList(Game& game) {
    Home(game);
    // A tap on a list that is already down would fold it.
    if (!game.dropDownButton.IsDown())
        game.Tap("DropDownButton.DropDownMethod");
}

const PageState states[] = {
    {"arcade-home", Playing, Home},
    {"arcade-list", Playing, OpenList},
    {"arcade-list-locked", Locked, OpenList},
    {"arcade-list-resting", Resting, OpenList},
    {"arcade-list-largest", Richest, Listen(DialogueManager::ArcadeModifier, OpenList)},
    {"arcade-shop", Playing, Open("ArcadeShop")},
    {"arcade-shop-new", Unplayed, Listen(DialogueManager::ArcadeShop, Open("ArcadeShop"))},
    {"arcade-shop-unplayed", Unplayed, Open("ArcadeShop")},
    {"arcade-shop-largest", Richest, Open("ArcadeShop")},
    {"arcade-shop-full", Complete, OpenShop},
    {"arcade-console", Richest, Open("NavConsole")},
};

}

INSTANTIATE_TEST_SUITE_P(ArcadeShop, Pages, testing::ValuesIn(states), NameOf);
