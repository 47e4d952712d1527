#include "navigation/NavigationManager.h"

#include "Game.h"

NavigationManager::NavigationManager(Game& game) : Component(game) {
    for (const Place& place : Place::all)
        if (place.name != "Title")
            game.taps("NavigationManager.Open" + std::string(place.name), [this, place] { Open(place); });
    game.taps("NavigationManager.Back", [this] { Back(); });

    const char* layers[] = {"View", "Menu", "Page", "Panel"};
    for (int layer = Place::View; layer < Place::layerCount; ++layer)
        game.readings("NavigationManager." + std::string(layers[layer]), [this, layer] { return std::string(places[layer]); });
}

void NavigationManager::Open(Place place) {
    places[place.layer] = place.name;
    std::fill(places.begin() + place.layer + 1, places.end(), std::string_view());
}

// False when there is nowhere to go back to.
bool NavigationManager::Back() {
    if (MM.OfflineLoading)
        return true; // the summary stays until it is complete
    for (int layer = Place::Panel; layer > Place::View; --layer)
        if (!places[layer].empty()) {
            places[layer] = {};
            return true;
        }
    if (Showing("Title") || Showing("Generators"))
        return false;
    Open("Generators");
    return true;
}
