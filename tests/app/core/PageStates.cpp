#include "Pages.h"

namespace {

void Title(Game& game) {
    game.navigationManager.Open("Title");
}

void Notice(Game& game) {
    game.navigationManager.Open("AcceptCanvas");
}

void LoseNetworkAndDim(Game& game) {
    Home(game);
    game.offlineManager.OnNetStatusChanged(false);
    game.state.DimScreenSetting = 3;
}

const PageState states[] = {
    {"notice", New, Notice},
    {"title", New, Title},
    {"home-first", New, Listen(DialogueManager::HomePagePre, Home)},
    {"home-fleet-opens", Middle, Listen(DialogueManager::Level1, Home)},
    {"home-new", New, Home},
    {"home", Middle, Home},
    {"home-largest", Largest, Home},
    {"home-offline-dim", New, LoseNetworkAndDim},
    {"tech", Middle, Open("TechUpgradesMainMenu")},
    {"tech-first", Middle, Listen(DialogueManager::TechUpgrades, Open("TechUpgradesMainMenu"))},
    {"tech-largest", Largest, Open("TechUpgradesMainMenu")},
    {"player", Middle, Open("PlayerMenu")},
    {"player-new", New, Open("PlayerMenu")},
    {"player-first", Middle, Listen(DialogueManager::PlayerMenu, Open("PlayerMenu"))},
    {"player-largest", Largest, Open("PlayerMenu")},
    {"settings", Middle, Open("SettingsMenu")},
};

}

INSTANTIATE_TEST_SUITE_P(Core, Pages, testing::ValuesIn(states), NameOf);
