/*
 * Shows the arcade's own page before a game and after one, for a new player and for one with very
 * large numbers. Offer and End return the functions that bring the page there, and End begins with
 * Offer. The same pages thus appear with short and with long texts.
 */
#include "Pages.h"

namespace {

// The next game, and whoever has played it for months.
void Veteran(MasterManager& MM) {
    Largest(MM);
    MM.ResearchScientistsLevel = MM.ResearchEquipmentLevel = MM.ResearchQuantumTechLevel = 500;
    for (int farm = 1; farm <= 3; ++farm) {
        MM.FarmMissionActive[1][farm] = true;
        MM.FarmPersonnelOnMission[1][farm] = {0, 0, 0, 4};
    }
    MM.SnekHighscore = MM.BlingBlongHighscore = 123'456;
    MM.SnekAllTimeScore = MM.BlingBlongAllTimeScore = 16'777'216;
    MM.SnekGamesPlayed = MM.BlingBlongGamesPlayed = 12'345;
}

auto Offer(ArcadeManager::Games next) {
    return [=](Game& game) {
        Home(game);
        // Set before the page opens, so that it opens with the wanted game.
        game.state.BlingBlongNext = next == ArcadeManager::BlingBlong;
        game.navigationManager.Open("MainArcade");
    };
}

auto End(ArcadeManager::Games next, double score) {
    return [=](Game& game) {
        Offer(next)(game);
        game.Tap("ArcadeManager.StartGameButton");
        // 45 frames of 0.1 s are 4.5 s, which takes the game past its countdown of 4 s.
        for (int frame = 0; frame < 45; ++frame)
            game.Frame(0.1);
        // Comes before the end of the game, which rewards the score reached by then.
        game.arcadeManager.Score(score);
        game.Tap("ArcadeManager.EndGameButton");
    };
}

const PageState states[] = {
    {"arcade-snek-first", Middle, Offer(ArcadeManager::Snek)},
    {"arcade-snek", Veteran, Offer(ArcadeManager::Snek)},
    {"arcade-bling-blong-first", Middle, Offer(ArcadeManager::BlingBlong)},
    {"arcade-bling-blong", Veteran, Offer(ArcadeManager::BlingBlong)},
    {"arcade-nothing-won", New, End(ArcadeManager::Snek, 0)},
    {"arcade-won-first", Middle, End(ArcadeManager::Snek, 420)},
    {"arcade-won-arriving", Veteran, End(ArcadeManager::BlingBlong, 123'400)},
    {"arcade-won-largest", Veteran, End(ArcadeManager::BlingBlong, 9'999)},
};

}

INSTANTIATE_TEST_SUITE_P(Visit, Pages, testing::ValuesIn(states), NameOf);
