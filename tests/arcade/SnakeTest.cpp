#include "arcade/ArcadeTest.h"

#include <ranges>

namespace {

// The snake moves by a cell a step. A small Quorb is worth 3 points, a big one 7, and no more obstacles come.
class SnakeTest : public ArcadeTest {
protected:
    using Cell = Snake::Cell;

    SnakeTest() {
        Tune("ArcadeShop.SnekMovementStart", Minigame::stepSeconds);
        Tune("ArcadeShop.PointsPerQuorbStart", 3);
        Tune("ArcadeShop.PointsPerBigQuorbStart", 7);
        Tune("ArcadeShop.SnekObstacleSpawnRateStart", 1e6);
        Tune("Snake.GameDuration", 1e6);
        Tune("Snake.initialSize", 1);
    }

    // Each time another board, and nothing lies near its middle.
    void BeginSnek() {
        const auto isNear = [](Cell cell) { return Distance(cell, {}) < 6; };
        do {
            game.random.seed(++board);
            Visit(Snek);
        } while (isNear(snake.CurrentFood().cell) || isNear(snake.Obstacles().front().cell));
        game.Tap("ArcadeManager.StartGameButton");
        Pass(4);
    }

    static int Distance(Cell a, Cell b) { return std::abs(a.x - b.x) + std::abs(a.y - b.y); }
    Cell Head() const { return snake.Segments().front(); }
    std::size_t Length() const { return snake.Segments().size(); }
    void Press(char direction) {
        for (const char* name : {"Up", "Down", "Left", "Right"})
            if (*name == direction) {
                game.Tap("Snake.Move" + std::string(name));
                EXPECT_TRUE(Flag("Snake.Button" + std::string(name)));
            }
    }
    // Where it went with the last step.
    char Way(Cell from) const {
        for (const auto& [name, step] : ways)
            if (from + step == Head())
                return name;
        return '?';
    }

    // One step toward a place, round what is in the way. After a lost life, the next one begins.
    void StepTo(Cell target) {
        const std::string lives = Lives();
        int least = 1'000;
        char best = 'U';
        for (const auto& [name, step] : ways) {
            const Cell next = Head() + step;
            const auto isHere = [&](const Snake::Obstacle& one) { return one.cell == next; };
            if ((next != target && std::ranges::any_of(snake.Obstacles(), isHere)) || std::abs(next.x) > Snake::columns / 2 ||
                std::abs(next.y) > Snake::rows / 2 || std::ranges::count(snake.Segments(), next) > 0 ||
                snake.Heading() + step == Cell{})
                continue;
            if (const int way = Distance(next, target); way < least) {
                least = way;
                best = name;
            }
        }
        Press(best);
        Steps(1);
        if (Lives() != lives)
            Steps(30);
    }
    void GoTo(Cell target) {
        const std::string lives = Lives();
        for (int steps = 0; steps < 200 && Head() != target && Lives() == lives; ++steps)
            StepTo(target);
    }
    void Eat(int quorbs) {
        const float goal = MM.SnekAllTimeScore + static_cast<float>(quorbs);
        for (int steps = 0; steps < 200 * quorbs && MM.SnekAllTimeScore < goal; ++steps)
            StepTo(snake.CurrentFood().cell);
        ASSERT_EQ(MM.SnekAllTimeScore, goal);
    }

    unsigned board = 0;
    const Snake& snake = game.snake;
    const std::pair<char, Cell> ways[4] = {{'U', {0, 1}}, {'D', {0, -1}}, {'L', {-1, 0}}, {'R', {1, 0}}};
};

}

TEST_F(SnakeTest, ItTurnsWithTheNextStepAndNeverBack) {
    // A dot is a step.
    const std::pair<const char*, const char*> cases[] = {
        {"..", "RR"}, {"L..", "RR"},    {"U..", "UU"},   {"D.L.", "DL"},    {"LU..", "UU"},    {"UL..", "UL"},    {"UR..", "UR"},
        {"UD.", "D"}, {"U.D..", "UUU"}, {"ULD..", "DD"}, {"U.LR..", "URR"}, {"U.DL..", "ULL"}, {"U.LD..", "ULD"}, {"R.L.R.", "RRR"},
    };
    for (const auto& [input, expected] : cases) {
        BeginSnek();
        std::string went;
        for (const char* key = input; *key; ++key)
            if (*key == '.') {
                const Cell from = Head();
                Steps(1);
                went += Way(from);
            } else {
                Press(*key);
            }
        EXPECT_EQ(went, expected) << input;
    }
}

TEST_F(SnakeTest, EachBitePaysAndGrowsItsTailAndEveryFifthIsBig) {
    BeginSnek();
    const auto sizes = [&](int quorbs) {
        std::string eaten;
        for (int more = quorbs; more > 0; --more) {
            eaten += snake.CurrentFood().isBig ? 'B' : 's';
            const std::string score = Shown("CurrentScoreText");
            const std::size_t length = Length();
            Eat(1);
            EXPECT_EQ(std::stoi(Shown("CurrentScoreText")) - std::stoi(score), eaten.back() == 'B' ? 7 : 3);
            EXPECT_EQ(Length(), length + 1);
            for (std::size_t piece = 1; piece < Length(); ++piece) {
                EXPECT_EQ(Distance(snake.Segments()[piece - 1], snake.Segments()[piece]), 1) << piece;
            }
            EXPECT_EQ(Distance(snake.Segments().back(), snake.Vacated()), 1); // which the eye sees it glide from
        }
        return eaten;
    };
    EXPECT_EQ(sizes(11), "sssssBssssB"); // the first lay there before the game
    GoTo(snake.Obstacles().front().cell);
    EXPECT_EQ(Lives(), "2");
    EXPECT_EQ(sizes(6), "ssssBs");
}

// A small Quorb from beside it, a big one also from across its corner
TEST_F(SnakeTest, ItEatsWhatItsHeadTouchesInPassing) {
    const struct { bool big, corner, eaten; } cases[] = {{false, false, true}, {false, true, false}, {true, true, true}};
    for (const auto& [big, corner, eaten] : cases) {
        Cell food;
        do {
            BeginSnek();
            Eat(big ? 5 : 0);
            food = snake.CurrentFood().cell;
        } while (std::abs(food.x - Head().x) < 2 || std::abs(food.y - Head().y) < 2);
        ASSERT_EQ(snake.CurrentFood().isBig, big);
        GoTo({food.x + (food.x > Head().x ? -1 : 1), corner ? food.y + (food.y > Head().y ? -1 : 1) : food.y});
        const float before = MM.SnekAllTimeScore;
        Steps(1);
        EXPECT_EQ(MM.SnekAllTimeScore - before, eaten) << big << corner;
    }
}

TEST_F(SnakeTest, WallsCostALifeAndTheThirdEndsTheGame) {
    constexpr int right = Snake::columns / 2, top = Snake::rows / 2;
    for (const auto& [way, edge] :
         {std::pair<char, Cell>{'R', {right, 0}}, {'L', {-right, 0}}, {'U', {0, top}}, {'D', {0, -top}}}) {
        BeginSnek();
        for (const char* left : {"2", "1", "0"}) {
            GoTo(edge);
            ASSERT_EQ(Head(), edge);
            Press(way);
            Steps(1);
            EXPECT_EQ(Lives(), left) << way;
            const Cell hit = Head();
            Steps(29); // for the eye
            EXPECT_EQ(Head(), hit);
            Press(way == 'U' ? 'L' : 'U');
            Steps(1);
            if (*left == '0')
                break;
            EXPECT_EQ(Head(), (Cell{0, 0}));
            EXPECT_EQ(Length(), 1u);
            EXPECT_TRUE(snake.Heading() == (Cell{1, 0}) && Flag("Snake.ButtonRight"));
        }
        EXPECT_TRUE(Shows("RewardsPanel"));
    }
}

TEST_F(SnakeTest, ItsBodyCostsALifeButNotWhereItsTailJustWas) {
    for (const auto& [pieces, lives] : {std::pair{4, "3"}, {5, "2"}}) {
        Tune("Snake.initialSize", pieces);
        BeginSnek();
        for (const char way : {'U', 'L', 'D'}) { // round to where its second piece lay
            Press(way);
            Steps(1);
        }
        EXPECT_EQ(Lives(), lives) << pieces;
    }
}

TEST_F(SnakeTest, FourObstaclesComeWithEveryFourthBiteWhateverItsLives) {
    Tune("ArcadeShop.SnekObstacleSpawnRateStart", 4);
    for (int game = 0; game < 2; ++game) {
        BeginSnek();
        for (int bites = 0; bites < 10;) {
            const std::size_t obstacles = snake.Obstacles().size();
            const std::string lives = Lives();
            const float eaten = MM.SnekAllTimeScore;
            StepTo(bites > 5 && lives == "3" ? snake.Obstacles().front().cell : snake.CurrentFood().cell);
            ASSERT_TRUE(Shows("InPlay"));
            const bool bit = MM.SnekAllTimeScore > eaten;
            bites += bit;
            EXPECT_EQ(snake.Obstacles().size(), Lives() != lives ? 1 : obstacles + (bit && bites % 4 == 0 ? 4 : 0)) << bites;
        }
        EXPECT_NE(Lives(), "3");
    }
}

TEST_F(SnakeTest, ANewObstacleIsHarmlessForASecond) {
    Tune("ArcadeShop.SnekObstacleSpawnRateStart", 1);
    for (const int eaten : {0, 1}) {
        BeginSnek();
        Eat(eaten);
        const auto nearest = std::ranges::min(snake.Obstacles() | std::views::drop(eaten), {},
                                              [&](const Snake::Obstacle& one) { return Distance(one.cell, Head()); });
        GoTo(nearest.cell);
        EXPECT_EQ(Head(), nearest.cell);
        EXPECT_EQ(Lives(), "3");
        for (int step = 0; step < 50; ++step)
            StepTo({0, 0});
        ASSERT_EQ(Lives(), "3");
        GoTo(nearest.cell);
        EXPECT_EQ(Lives(), "2");
    }
}

TEST_F(SnakeTest, FoodComesUpNeitherOnAnObstacleNorUnderTheSnake) {
    for (int visit = 0; visit < 20; ++visit) {
        const bool hasRoom = visit % 2 == 0;
        Tune("ArcadeShop.SnekObstacleSpawnRateStart", hasRoom ? 1e6 : 0);
        BeginSnek();
        game.random.seed(static_cast<unsigned>(visit));
        for (int step = 0; step < 1'000 && Shows("InPlay"); ++step) {
            const Cell eaten = snake.CurrentFood().cell;
            StepTo(eaten);
            const Cell food = snake.CurrentFood().cell;
            EXPECT_EQ(std::ranges::count(snake.Obstacles(), food, &Snake::Obstacle::cell), 0);
            if (hasRoom && food != eaten) {
                EXPECT_EQ(std::ranges::count(snake.Segments() | std::views::drop(1), food), 0);
            }
        }
    }
}

TEST_F(SnakeTest, EachMomentHasItsSound) {
    BeginSnek();
    const std::pair<const char*, std::function<void()>> moments[] = {
        {"QuorbPickUpSmall", [&] { Eat(1); }},
        {"QuorbPickUpLarge", [&] { Eat(5); }},
        {"NegativeAction", [&] { GoTo(snake.Obstacles().front().cell); }},
        {"GameOver", [&] { End(); }},
        {"StartGameClip", [&] { Visit(Snek); }},
    };
    for (const auto& [sound, moment] : moments) {
        game.events.Take();
        moment();
        EXPECT_EQ(std::ranges::count(game.events.Take(), Sound(sound)), 1) << sound;
    }
}

TEST_F(SnakeTest, AnUpgradeMakesItQuickerFromTheNextGameOn) {
    Tune("ArcadeShop.SnekMovementStart", 0.2);
    Tune("ArcadeShop.SnekMovementAdd", 0.1);
    for (const int level : {0, 1}) {
        MM.MGAULevel[2][2] = level;
        BeginSnek();
        MM.MGAULevel[2][2] = 1;
        Steps(52);
        EXPECT_EQ(Head(), (Cell{level == 0 ? 5 : 10, 0}));
        game.arcadeManager.Frame(0.03);
        EXPECT_NEAR(snake.Glide(), level == 0 ? 0.35 : 0.7, 1e-5); // between two steps
        Visit(Snek);
        EXPECT_EQ(snake.Glide(), 0); // it waits
    }
}
