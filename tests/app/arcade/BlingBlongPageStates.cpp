/*
 * Plays Bling Blong by itself up to a chosen moment and shows that picture to the Pages tests.
 * After starts a game and steers the paddle towards the ball through the same buttons a player
 * holds.
 */
#include "Pages.h"

namespace {

void FirstGame(MasterManager& MM) {
    Middle(MM);
    MM.LMLevel[LMPosition(0, 3)] = 1;
}

void NarrowestRival(MasterManager& MM) {
    FirstGame(MM);
    MM.BlingBlongHighscore = 8'640;
    for (int upgrade = 1; upgrade <= 3; ++upgrade)
        MM.MGAULevel[1][upgrade] = 10;
}

// A game whose player has followed the ball for so long, and then only watches.
std::function<void(Game&)> After(double seconds, unsigned seed) {
    return [=](Game& game) {
        Home(game);
        game.arcadeManager.ArcadeInitializer();
        game.state.ArcadeCooldown = 0;
        game.state.BlingBlongNext = true;
        // A fixed seed repeats the same rally, so the picture stays comparable.
        game.random.seed(seed);
        game.tuning.Set("PlayerPaddle.drag", 1); // quick enough for it
        game.navigationManager.Open("MainArcade");
        game.Tap("ArcadeManager.StartGameButton");
        const auto hold = [&](const std::string& button, bool held) {
            game.Tap("JoystickButtonHold" + button + (held ? ".OnPointerDown" : ".OnPointerUp"));
        };
        // Four seconds are always added: After(0) still plays about 200 frames of 0.02.
        for (double time = 0; time < 4 + seconds; time += 0.02) {
            // Positive when the ball is to the right. Within 0.1 both buttons are let go, which
            // keeps the paddle from trembling.
            const double way = game.blingBlong.Ball().x - game.blingBlong.PlayerPaddle().x;
            hold("Left", way < -0.1);
            hold("Right", way > 0.1);
            game.Frame(0.02);
        }
        hold("Left", false);
        hold("Right", false);
        game.events.Take();
    };
}

const PageState states[] = {
    {"bling-blong-serve", FirstGame, After(0, 17)},
    {"bling-blong-rally", FirstGame, After(20, 35)},
    {"bling-blong-narrowest", NarrowestRival, After(40, 9)},
};

}

INSTANTIATE_TEST_SUITE_P(BlingBlong, Pages, testing::ValuesIn(states), NameOf);
