#include "Pages.h"
#include "player/ArcadeBot.h"

namespace {

void Snek(MasterManager& MM) {
    Middle(MM);
    MM.LMLevel[LMPosition(0, 3)] = 1;
    MM.SnekHighscore = 1'840;
    MM.BlingBlongHighscore = 2'310;
}

void BlingBlong(MasterManager& MM) {
    Snek(MM);
    MM.BlingBlongNext = true;
}

// Some seconds into a game of the bot's. The snake then takes 10 s a step, and is seen in the middle of one.
std::function<void(Game&)> After(double seconds, unsigned seed = 1, double foodPoints = 20) {
    return [=](Game& game) {
        const bool isSnek = !game.state.BlingBlongNext;
        game.random.seed(seed);
        game.tuning.Set("ArcadeShop.SnekMovementStart", 0.18f);
        game.tuning.Set("ArcadeShop.PointsPerQuorbStart", static_cast<float>(foodPoints));
        Home(game);
        game.arcadeManager.ArcadeInitializer();
        game.state.ArcadeCooldown = 0;
        game.navigationManager.Open("MainArcade");
        game.Tap("ArcadeManager.StartGameButton");
        ArcadeBot::Skill skill(1);
        skill.slips = skill.unsteady = 0;
        ArcadeBot bot(game, skill, seed);
        for (double time = 0; time < 4 + seconds; time += 0.02) {
            bot.Act(0.02);
            game.Frame(0.02);
        }
        game.events.Take();
        game.state.BlingBlongNext = !isSnek;
        if (isSnek) {
            game.tuning.Set("ArcadeShop.SnekMovementStart", 10.f);
            game.snake.StartRound();
        }
    };
}

const PageState states[] = {
    {"snek-first-steps", Snek, After(1)},   {"snek", Snek, After(25)},
    {"snek-late", Snek, After(48, 4)},      {"snek-largest", Snek, After(35, 2, 12'345)},
    {"bling-blong", BlingBlong, After(10)},
};

}

INSTANTIATE_TEST_SUITE_P(ArcadeGames, Pages, testing::ValuesIn(states), NameOf);
