/*
 * Plays the snake game by bot up to chosen moments, for the page tests to show. After returns the
 * function that does so, and each state pairs it with Snek, which prepares the saved state. One
 * seed feeds both the game's random numbers and the bot, so a new seed means another course of
 * play.
 */
#include "Pages.h"
#include "player/ArcadeBot.h"

namespace {

void Snek(MasterManager& MM) {
    Middle(MM);
    MM.LMLevel[LMPosition(0, 3)] = 1;
    MM.SnekHighscore = 1'840;
}

// Some seconds into a good game. The snake then takes 10 s a step, and is seen in the middle of one.
std::function<void(Game&)> After(double seconds, unsigned seed = 1, float foodPoints = 20) {
    // Captured by value, since the returned function runs long after the arguments are gone.
    return [=](Game& game) {
        game.tuning.Set("ArcadeShop.SnekMovementStart", 0.18f);
        game.tuning.Set("ArcadeShop.PointsPerQuorbStart", foodPoints);
        Home(game);
        game.arcadeManager.ArcadeInitializer();
        game.state.ArcadeCooldown = 0;
        game.state.BlingBlongNext = false;
        game.random.seed(seed);
        game.navigationManager.Open("MainArcade");
        game.Tap("ArcadeManager.StartGameButton");
        ArcadeBot::Skill skill(1);
        skill.slips = skill.unsteady = 0;
        ArcadeBot bot(game, skill, seed);
        // The countdown is added to the playing time: After(25) runs 29 s, about 1450 frames.
        constexpr double frame = 0.02, countdown = 4;
        for (double time = 0; time < countdown + seconds; time += frame) {
            bot.Act(frame);
            game.Frame(frame);
        }
        // Only now, as the bot needs the quick steps of 0.18 s to get anywhere.
        game.tuning.Set("ArcadeShop.SnekMovementStart", 10.f);
        game.snake.StartRound();
        game.events.Take();
    };
}

const PageState states[] = {
    {"snek-first-steps", Snek, After(1)},
    {"snek", Snek, After(25)},
    {"snek-late", Snek, After(48.5, 4)},
    {"snek-largest", Snek, After(35, 2, 12'345)},
};

}

INSTANTIATE_TEST_SUITE_P(Snek, Pages, testing::ValuesIn(states), NameOf);
