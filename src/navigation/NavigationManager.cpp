#include "navigation/NavigationManager.h"

#include "Game.h"

NavigationManager::NavigationManager(Game& game) : Component(game) {
    for (const Place& place : Place::all)
        game.taps("NavigationManager.Open" + std::string(place.name), [this, place] { Open(place); });
    game.taps("NavigationManager.Back", [this] { Back(); });

    game.readings("LoadingScreen.LoadingFill", [this] { return loaded; });
    game.readings("LoadingScreen.LoadingText", [this] { return std::to_string(std::lround(100 * loaded)) + "%"; });
    game.readings("NavigationManager.BottomMenu", [this] { return MM.ShipIntroDone; });

    const char* layers[] = {"View", "Menu", "Page", "Panel"};
    for (int layer = Place::View; layer < Place::layerCount; ++layer)
        game.readings("NavigationManager." + std::string(layers[layer]), [this, layer] { return std::string(places[layer]); });
}

// The game has loaded before its first frame; the bar is there to be seen, and short.
Routine NavigationManager::InitLoadingScreen() {
    for (const double step : {0.8, 0.9, 1.0}) {
        loaded = step;
        co_await 0.2;
    }
    if (!Showing("LoadingScreen"))
        co_return;
    Open("Title");
    game.startGameSetter.CheckPrivacyAcceptance();
}

void NavigationManager::Open(Place place) {
    places[place.layer] = place.name;
    std::fill(places.begin() + place.layer + 1, places.end(), std::string_view());
    game.dialogueManager.OnOpened(place);
}

// False when there is nowhere to go back to.
bool NavigationManager::Back() {
    const bool mustStay =
        (Showing("OfflineIncomePanel") && MM.OfflineLoading) || (Showing("AcceptCanvas") && !MM.PrivacyPolicyAccepted);
    if (mustStay)
        return true;
    for (int layer = Place::Panel; layer > Place::View; --layer)
        if (!places[layer].empty()) {
            places[layer] = {};
            return true;
        }
    if (!Showing("Fleet") || !MM.ShipIntroDone)
        return false;
    Open("Generators");
    return true;
}
