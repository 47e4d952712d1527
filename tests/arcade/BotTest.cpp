#include "TestGame.h"
#include "player/ArcadeBot.h"

#include <algorithm>
#include <cmath>

namespace {

using Games = ArcadeManager::Games;

// Whole games by people of every skill, without any upgrade and with all of them.
class BotTest : public GameTest, public testing::WithParamInterface<std::tuple<Games, bool>> {
protected:
    static constexpr int seeds = 8;
    static constexpr double frame = 1 / 30.0;

    BotTest() {
        MM.LMLevel[LMPosition(0, 3)] = 1;
        game.arcadeManager.ArcadeInitializer();
        if (std::get<bool>(GetParam()))
            for (auto& levels : MM.MGAULevel)
                std::ranges::fill(levels, 1'000);
        game.arcadeShop.ArcadeShopInitiator(); // no more than there are
    }

    // To the end of its rewards. Tells how long it was played.
    double PlayAGame(ArcadeBot& bot, const std::function<void()>& look) {
        MM.ArcadeCooldown = 0;
        MM.BlingBlongNext = std::get<Games>(GetParam()) == ArcadeManager::BlingBlong;
        game.Tap("NavigationManager.OpenMainArcade");
        game.Tap("ArcadeManager.StartGameButton");
        double played = 0;
        for (double time = 0; time < 100 && !Flag("ArcadeManager.ContinueButton"); time += frame) {
            bot.Act(frame);
            game.Frame(frame);
            if (Flag("ArcadeManager.InPlay")) {
                played += frame;
                look();
            }
            game.events.Take();
        }
        EXPECT_TRUE(Flag("ArcadeManager.ContinueButton"));
        game.Tap("NavigationManager.Back");
        return played;
    }

    // Follows the ball from one paddle or goal to the next.
    void FollowBall() {
        using Table = BlingBlongGameManager;
        untouched += frame;
        for (const Event& event : game.events.Take())
            if (event.name == "BallTouchPlayer" || event.name == "BallTouchEnemy" || event.name == "BallTouchGoal" ||
                event.name == "NegativeAction") {
                EXPECT_FALSE(event.name == "NegativeAction" && wasInPaddle);
                untouched = 0;
                wasInPaddle = false;
            }
        const auto [x, y] = game.blingBlong.Ball();
        const auto paddle = game.blingBlong.PlayerPaddle();
        if (std::abs(x - paddle.x) < game.blingBlong.PlayerWidth() / 2 &&
            std::abs(paddle.y - Table::thickness - y) < Table::thickness / 2)
            wasInPaddle = true;
    }
    double untouched = 0;
    bool wasInPaddle = false;
};

}

TEST_P(BotTest, NothingLeavesItsArenaAndEachGameEndsInTime) {
    const bool isSnek = std::get<Games>(GetParam()) == ArcadeManager::Snek;
    int games = 0, won = 0;
    for (const double skill : {0.0, 0.5, 1.0})
        for (unsigned seed = 1; seed <= seeds; ++seed) {
            SCOPED_TRACE("skill " + std::to_string(skill) + ", seed " + std::to_string(seed));
            game.random.seed(seed);
            ArcadeBot bot(game, ArcadeBot::Skill(skill), seed);
            double furthest = 0, longest = untouched = 0;
            wasInPaddle = false;
            const auto look = [&] {
                if (isSnek) {
                    const std::vector<Snake::Cell>& pieces = game.snake.Segments();
                    const Snake::Cell head = pieces[0], from = pieces.size() > 1 ? pieces[1] : game.snake.Vacated();
                    const auto seen = [this](int before, int now) { return std::abs(std::lerp(before, now, game.snake.Glide())); };
                    furthest = std::max(
                        {furthest, seen(from.x, head.x) / (Snake::columns / 2.0), seen(from.y, head.y) / (Snake::rows / 2.0)});
                    return;
                }
                using Table = BlingBlongGameManager;
                constexpr double middle = (Table::top + Table::bottom) / 2;
                const auto [x, y] = game.blingBlong.Ball();
                furthest = std::max({furthest, std::abs(x) / Table::right, std::abs(y - middle) / (Table::top - middle)});
                FollowBall();
                longest = std::max(longest, untouched);
            };
            const int before = MM.ArcadePoints;
            const double played = PlayAGame(bot, look);
            EXPECT_LT(furthest, 1);
            EXPECT_LT(longest, 5);
            EXPECT_LT(played, 61 + 2 * frame);
            ++games;
            won += MM.ArcadePoints > before;
        }
    EXPECT_GT(won, 0.8 * games);
}

INSTANTIATE_TEST_SUITE_P(Arcade, BotTest,
                         testing::Combine(testing::Values(ArcadeManager::Snek, ArcadeManager::BlingBlong), testing::Bool()));
