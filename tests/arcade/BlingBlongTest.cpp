#include "arcade/ArcadeTest.h"

namespace {

// The ball sets out with a speed of 4. A touch is worth 3 points and a goal 7. A wide paddle meets every ball, a narrow one none.
class BlingBlongTest : public ArcadeTest {
protected:
    static constexpr double wide = 6, narrow = 0.05;

    BlingBlongTest() {
        Tune("Ball.speed", 200);
        Tune("ArcadeShop.PointsPerBallTouchStart", 3);
        Tune("ArcadeShop.PointsPerGoalStart", 7);
        Tune("Snake.GameDuration", 1e6);
    }

    void BeginWith(double player, double rival) {
        Tune("PlayerPaddle.width", player);
        Tune("ArcadeShop.PlingPlongEnemySizeStart", rival);
        Begin(BlingBlong);
    }
    int Points() const { return std::stoi(Shown("CurrentScoreText")); }
    double PlayerX() const { return table.PlayerPaddle().x; }
    double RivalX() const { return table.AIPaddle().x; }
    void Hold(const std::string& side, bool down) { game.Tap("JoystickButtonHold" + side + ".OnPointer" + (down ? "Down" : "Up")); }

    // Serves until the ball goes up or down, and moves it on.
    void Serve(bool up, int steps) {
        do {
            Steps(1); // or the last serve would add to this one
            game.blingBlong.StartRound();
            Steps(2);
        } while ((table.Ball().y > 0) != up);
        Steps(steps - 2);
    }

    void ScoreGoals(int goals) {
        const float goal = MM.BlingBlongAllTimeScore + static_cast<float>(goals);
        for (int steps = 0; steps < 2'000 * goals && MM.BlingBlongAllTimeScore < goal; ++steps)
            Steps(1);
        ASSERT_EQ(MM.BlingBlongAllTimeScore, goal);
    }

    const BlingBlongGameManager& table = game.blingBlong;
};

}

TEST_F(BlingBlongTest, AServeIsNeverFlat) {
    BeginWith(wide, wide);
    std::set<std::pair<bool, bool>> ways;
    double flattest = 1, steepest = 0;
    for (int serve = 0; serve < 200; ++serve) {
        Steps(1);
        game.blingBlong.StartRound();
        EXPECT_EQ(table.Ball().x, 0);
        Steps(2); // what is seen is a step behind
        const auto [x, y] = table.Ball();
        EXPECT_NEAR(std::abs(x), 0.08, 1e-6);
        flattest = std::min(flattest, std::abs(y / x));
        steepest = std::max(steepest, std::abs(y / x));
        ways.emplace(x > 0, y > 0);
    }
    game.arcadeManager.Frame(0.01);
    EXPECT_NEAR(std::abs(table.Ball().x), 0.12, 1e-6); // between two steps
    EXPECT_EQ(ways.size(), 4u);
    EXPECT_NEAR(flattest, 0.71, 0.011);
    EXPECT_NEAR(steepest, 0.99, 0.011);
}

TEST_F(BlingBlongTest, TouchesGoalsAndLostBalls) {
    BeginWith(wide, wide);
    Serve(false, 90);
    EXPECT_EQ(Points(), 3);
    for (int step = 0, touches = 1; step < 1'000; ++step) {
        game.events.Take();
        Steps(1);
        touches += static_cast<int>(std::ranges::count(game.events.Take(), Sound("BallTouchPlayer")));
        ASSERT_EQ(Points(), 3 * touches);
        ASSERT_TRUE(step < 999 || touches > 3);
    }

    BeginWith(wide, narrow);
    ScoreGoals(1);
    EXPECT_EQ(Points() % 3, 7 % 3);
    EXPECT_EQ(table.Ball().x, 0);
    EXPECT_EQ(table.Ball().y, 0);
    EXPECT_EQ(Lives(), "3");

    BeginWith(narrow, wide);
    for (const std::string lives : {"2", "1", "0"}) {
        int points = 0;
        for (int step = 0; step < 5'000 && Lives() != lives; ++step) {
            points = Points(); // even a narrow one may meet a ball
            Steps(1);
        }
        const double lost = table.Ball().y;
        EXPECT_LT(lost, BlingBlongGameManager::bottom + 0.5);
        Steps(29);
        EXPECT_EQ(table.Ball().y, lost); // for the eye
        Steps(1);
        EXPECT_TRUE(lives == "0" ? !Shows("InPlay") : table.Ball().y == 0);
        EXPECT_EQ(Points(), points);
    }
    EXPECT_EQ(MM.BlingBlongAllTimeScore, 1);
}

// Upward as long as the player has touched it last
TEST_F(BlingBlongTest, EachSurfacePushesTheBallOffAndOnToTheOtherSide) {
    Tune("Ball.restitution", 0.8);
    Tune("BouncySurface.bounceStrength", 0.6);
    BeginWith(wide, wide);
    std::vector<BlingBlongGameManager::Point> at;
    std::vector<double> offMiddle; // where a paddle was touched, in eighths of its width: so many straight pieces make its front
    std::vector<std::string> touched;
    for (int step = 0; step < 3'000; ++step) {
        game.events.Take();
        at.push_back(table.Ball());
        Steps(1);
        touched.emplace_back();
        for (const Event& event : game.events.Take())
            if (event.name.starts_with("BallTouch"))
                touched.back() += event.name.substr(9);
        const double middle = touched.back() == "Enemy" ? RivalX() : PlayerX();
        offMiddle.push_back(table.Touches().empty() ? 0 : (table.Touches().back().at.x - middle) / wide * 8);
    }
    std::map<std::string, int> seen;
    double upward = 0;
    for (std::size_t step = 3; step + 3 < at.size(); ++step) {
        const std::string& what = touched[step];
        if (what == "Player" || what == "Enemy")
            upward = what == "Player" ? 1 : -1;
        const bool isOne = what == "Wall" || what == "Player" || what == "Enemy";
        if (!isOne || upward == 0 || !(touched[step - 1] + touched[step + 1]).empty())
            continue;
        const auto speed = [&](std::size_t from) { // what is seen is a step behind
            return BlingBlongGameManager::Point{(at[from + 1].x - at[from].x) / 0.02, (at[from + 1].y - at[from].y) / 0.02};
        };
        const auto before = speed(step), after = speed(step + 2);
        if (what == "Wall") {
            EXPECT_NEAR(std::abs(after.x), 0.8 * std::abs(before.x) + 0.6, 0.01) << step;
            EXPECT_NEAR(after.y, before.y + upward * 0.5 * 0.6, 0.01) << step;
        } else {
            const double piece = std::floor(offMiddle[step]), slope = BlingBlongGameManager::roundness * (2 * piece + 1) / 8;
            if (std::abs(offMiddle[step] - piece - 0.5) > 0.4)
                continue;                                             // between two pieces
            const double y = 1 / std::hypot(slope, 1), x = slope * y; // off the paddle
            const double bounce = 1.8 * std::abs(before.x * x + upward * before.y * y) + 0.6;
            EXPECT_NEAR(after.x, before.x + bounce * x, 0.02) << what << step;
            EXPECT_NEAR(after.y, before.y + upward * (bounce * y + (0.5 + 0.6) * 0.6), 0.02) << what << step;
        }
        ++seen[what];
    }
    EXPECT_EQ(seen.size(), 3u);
}

TEST_F(BlingBlongTest, TheRivalFollowsARisingBallAndGetsQuickerWithEachGoal) {
    Tune("AIPaddle.defaultspeed", 0.6);
    Tune("AIPaddle.AISPeedReduction", 0.2);
    Tune("AIPaddle.drag", 4);
    Tune("Paddle.mass", 0.05);
    const auto expectPush = [&](double push, double drag) {
        Serve(true, 3);
        EXPECT_NEAR(std::abs(RivalX()), push / 0.05 * 0.02 / (1 + drag * 0.02) * 0.02, 1e-5);
        EXPECT_GT(RivalX() * table.Ball().x, 0);
        Serve(false, 3);
        EXPECT_EQ(RivalX(), 0);
    };
    BeginWith(wide, narrow);
    expectPush(0.4, 4);
    ScoreGoals(1);
    expectPush(0.65, 3.95);
    ScoreGoals(89);
    expectPush(22.9, 0); // never below, or it would fly off
    for (int step = 0; step < 3'000; ++step) {
        Steps(1);
        ASSERT_LE(std::abs(RivalX()), BlingBlongGameManager::right - narrow / 2 + 1e-4);
    }
    BeginWith(wide, narrow);
    expectPush(0.4, 4);
}

TEST_F(BlingBlongTest, HeldButtonsMoveThePaddleAndLeftWins) {
    Tune("Ball.speed", 0);
    BeginWith(1.5, 3);
    const auto moved = [&](int steps) {
        const double before = PlayerX();
        Steps(steps);
        return PlayerX() - before;
    };
    EXPECT_EQ(moved(5), 0);
    Hold("Right", true);
    EXPECT_GT(moved(20), 0.1);
    Hold("Left", true);
    EXPECT_LT(moved(50), -0.1);
    const double before = PlayerX();
    game.arcadeManager.Frame(0.01);
    EXPECT_LT(PlayerX(), before); // between two steps
    Hold("Left", false);
    EXPECT_GT(moved(500), 0.1);
    const double end = BlingBlongGameManager::right - 1.5 / 2;
    EXPECT_NEAR(PlayerX(), end, 1e-4);
    Hold("Left", true);
    moved(500);
    EXPECT_NEAR(PlayerX(), -end, 1e-4);
    Hold("Left", false);
    Hold("Right", true);
    moved(5);
    Hold("Right", false);
    game.blingBlong.StartRound(); // it stands still again
    Steps(2);
    EXPECT_EQ(PlayerX(), 0);

    Hold("Left", true);
    BeginWith(1.5, 3); // nothing is held any more
    EXPECT_EQ(moved(20), 0);
}

TEST_F(BlingBlongTest, AnUpgradePushesThePaddleHarder) {
    Tune("ArcadeShop.PlingPlongMovementAdd", 0.5);
    Tune("ArcadeShop.PlingPlongMovementStart", 1);
    double moved[2] = {};
    for (const int level : {0, 1}) {
        MM.MGAULevel[1][2] = level;
        BeginWith(1.5, 3);
        Hold("Left", true);
        Steps(10);
        moved[level] = PlayerX();
    }
    EXPECT_NEAR(moved[1] / moved[0], 1.5, 1e-4);
}

// Somebody who holds anything pushes many balls into the corners.
TEST_F(BlingBlongTest, ATouchCountsOnceAndNoBallIsTooQuickToFollow) {
    for (unsigned seed = 1; seed <= 40; ++seed) {
        game.random.seed(seed);
        BeginWith(2, 2);
        std::string last;
        for (int step = 0; step < 3'000 && Shows("InPlay"); ++step) {
            if (step % 10 == 0)
                Hold(game.random() % 2 ? "Left" : "Right", game.random() % 2);
            game.events.Take();
            Steps(1);
            for (const Event& event : game.events.Take())
                if (event.kind == Event::Sound && event.name != "BallTouchWall") {
                    EXPECT_TRUE(event.name != last || event.name == "BallTouchGoal" || event.name == "NegativeAction") << last;
                    last = event.name;
                }
            const auto now = table.Ball(), before = table.Ball(5);
            ASSERT_LT(std::hypot(now.x - before.x, now.y - before.y) / 0.1, 10) << "seed " << seed;
        }
    }
}
