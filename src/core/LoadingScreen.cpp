#include "core/LoadingScreen.h"

#include "Game.h"

#include <cmath>

LoadingScreen::LoadingScreen(Game& game) : Component(game) {
    game.navigationManager.Declare({.name = "LoadingScreen", .kind = Place::Screen, .title = "QUORBS"});

    game.tuning("LoadingScreen.speed", speed);
    game.tuning("LoadingScreen.Timer", Timer);
    game.readings("LoadingScreen.LoadingFill", [this] { return double(LoadingFill); });
    game.readings("LoadingScreen.LoadingText", [this] { return std::to_string(std::lrint(100 * LoadingFill)) + "%"; });
}

void LoadingScreen::InitLoadingScreen() {
    game.navigationManager.Open("LoadingScreen");
    LoadingEnum();
}

std::array<float, 3> LoadingScreen::PickRandoms() {
    const auto stop = [this](int from, int to) { return float(std::uniform_int_distribution(from, to)(game.random)) / 100; };
    return {stop(5, 19), stop(40, 49), stop(65, 79)};
}

int LoadingScreen::DelayPicker() {
    return std::uniform_int_distribution(0, 1)(game.random);
}

Routine LoadingScreen::LoadingEnum() {
    const auto stops = PickRandoms();
    for (const float stop : stops) {
        const int pause = DelayPicker();
        while (Timer < stop) {
            co_await speed;
            LoadingFill = Timer += 0.01f;
            if (Timer >= stop)
                co_await pause;
        }
    }
    LoadingFill = 0.9f;
    co_await 0.2;
    LoadingFill = 1;
    co_await nextFrame;
    co_await 0.4;
    if (game.navigationManager.Showing("LoadingScreen"))
        game.startGameSetter.ShowTitle();
}
