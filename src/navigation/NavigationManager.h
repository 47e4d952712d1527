#pragma once

#include "mechanisms/Component.h"

#include <array>
#include <string_view>

// A place of the game: a main view, a menu over it, a page within the menu, or a panel over everything.
// A name that is none does not compile.
struct Place {
    enum Layer { View, Menu, Page, Panel, layerCount };

    static const Place all[];

    consteval Place(const char* name);
    constexpr Place(const char* name, Layer layer) : name(name), layer(layer) {}

    std::string_view name;
    Layer layer;
};

inline constexpr Place Place::all[] = {
    {"LoadingScreen", View},
    {"Title", View},
    {"TheCradle", View},
    {"Generators", View},
    {"Fleet", View},
    {"ShipUpgradesPage", Page},
    {"ShipEvolvePage", Page},
    {"FleetAnimationPanel", Panel},
    {"OuroborosResetPanel", Panel},
    {"UpgradesConsole", Menu},
    {"NavConsole", Menu},
    {"TechUpgradesMainMenu", Menu},
    {"PlayerMenu", Menu},
    {"StatisticsPage", Page},
    {"SettingsMenu", Menu},
    {"OfflineIncomePanel", Panel},
    {"CloudProgressWarningPanel", Panel},
    {"AcceptCanvas", Panel},
};

consteval Place::Place(const char* name) : name(name), layer(View) {
    for (const Place& place : all)
        if (place.name == this->name) {
            layer = place.layer;
            return;
        }
    throw "no such place";
}

// Where the player is. Opening a place closes what lies on the layers above it; going back closes the topmost one.
class NavigationManager : public Component {
public:
    explicit NavigationManager(Game& game);

    Routine InitLoadingScreen();
    void Open(Place place);
    bool Back();
    bool Showing(Place place) const { return places[place.layer] == place.name; }

private:
    double loaded = 0;
    std::array<std::string_view, Place::layerCount> places{"LoadingScreen"}; // by layer, empty when nothing is open there
};
