#include "academy/ConstructionProjects.h"

#include "Game.h"

namespace {

constexpr double before = 0.5, after = 1; // seconds
constexpr double betweenSteps = 0.02;
constexpr int steps = 50;

}

ConstructionProjects::ConstructionProjects(Game& game) : Component(game) {
    game.taps("ConstructionProjects.BuildOutpost", [this] { BuildOutpost(); });
    game.readings("StartGameSetter.BuildOutpostButton", [this] { return !MM.OutpostBuilt && !IsBuilding(); });
    game.readings("ConstructionProjects.Building0Object", [this] { return MM.OutpostBuilt ? 1 : building; });
    game.readings("ConstructionProjects.Building0GreenObject", [this] { return green; });
}

void ConstructionProjects::InitializeProjects() {
    builder.Stop();
    green = building = 0;
}

void ConstructionProjects::BuildOutpost() {
    if (!MM.OutpostBuilt && !IsBuilding())
        builder = BuildingBuilder();
}

// Whoever leaves meanwhile finds it finished, or begins again after a restart.
Routine ConstructionProjects::BuildingBuilder() {
    green = building = 0;
    co_await before;
    for (int step = 1; step <= steps; ++step) {
        green = double(step) / steps;
        co_await betweenSteps;
    }
    for (int step = 1; step <= steps; ++step) {
        building = double(step) / steps;
        green = 1 - building;
        co_await betweenSteps;
    }
    co_await after;
    MM.OutpostBuilt = true;
    game.academyTutorial.AfterOutpost();
}
