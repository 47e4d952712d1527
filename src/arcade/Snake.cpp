#include "arcade/Snake.h"

#include "Game.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int cellsAUnit = 5;
constexpr int bigFoodEvery = 5, obstaclesAtOnce = 4;
constexpr int mostTries = 100;

constexpr Snake::Cell steps[] = {{0, 1}, {0, -1}, {-1, 0}, {1, 0}};

// Things are placed near whole units, moved toward the centre by one of these. None is 0, so the way from the start is free.
constexpr int obstacleX[] = {1, 2, 3, 4}, obstacleY[] = {3, 4, 2, 4};
constexpr int foodX[] = {2, 3, 1, 4}, foodY[] = {3, 2, 4, 2};

// Whether the head, which is as wide as a cell, touches it.
bool Touches(Snake::Cell head, const Snake::Food& food) {
    const int x = head.x - food.cell.x, y = head.y - food.cell.y;
    return x * x + y * y <= (food.isBig ? 2 : 1);
}

}

Snake::Snake(Game& game) : Minigame(game) {
    const Ids directions = Ids::Words({"Up", "Down", "Left", "Right"});
    game.tuning("Snake.initialSize", initialSize);
    game.taps("Snake.Move{}", directions, [this](int direction) { Move(static_cast<Direction>(direction)); });
    game.readings("Snake.FoodIsAbove", [this] { return food.cell.y > 0; }); // the middle
    game.readings("Snake.Button{}", directions, [this](int direction) { return chosen == direction; });
}

void Snake::GamePrep() {
    ObstacleThreshholdCount = 1;
    sinceMove = 0;
    ResetState();
    BigQuorbCounter = 0; // the one on the board doesn't count
}

void Snake::StartRound() {
    interval = game.arcadeShop.MovementSpeedSnek();
}

// Steering

void Snake::Move(Direction button) {
    chosen = button;
    Turn();
}

// Never back into itself. A button along the way is remembered, and does its work after the next turn.
void Snake::Turn() {
    const Cell wish = steps[chosen - 1];
    if ((wish.x == 0) != (direction.x == 0))
        input = wish;
}

void Snake::Step() {
    for (Obstacle& obstacle : obstacles)
        obstacle.rises = std::max(obstacle.rises - 1, 0);
    sinceMove += stepSeconds;
    if (sinceMove < interval)
        return;
    sinceMove -= interval;
    TheMoveMethod();
}

double Snake::Glide() const {
    const double since = sinceMove + game.arcadeManager.PartOfStep() * stepSeconds;
    return std::clamp(since / interval, 0.0, 1.0);
}

// Food is eaten where the head has arrived, and a hit counts as soon as the head sets out for it: as the eye sees them.
void Snake::TheMoveMethod() {
    if (Touches(segments.front(), food))
        Eat();
    direction = input;
    Turn();
    const Cell head = segments.front() + direction;
    vacated = segments.back();
    std::shift_right(segments.begin(), segments.end(), 1);
    segments.front() = head;

    const bool hits = std::abs(head.x) > columns / 2 || std::abs(head.y) > rows / 2 ||
                      std::count(segments.begin() + 1, segments.end(), head) > 0 ||
                      std::ranges::any_of(obstacles, [&](const Obstacle& one) { return one.rises == 0 && one.cell == head; });
    if (hits)
        game.arcadeManager.LoseLife();
}

void Snake::Eat() {
    const bool wasBig = food.isBig;
    segments.push_back(vacated);
    SpawnObstacle();
    RandomizeFoodPosition();
    game.arcadeManager.CountAllTime();
    game.arcadeManager.Score(wasBig ? game.arcadeShop.PointBoosterSnekGOAL() : game.arcadeShop.PointBoosterSnekTOUCH());
    game.soundManager.Play(wasBig ? Clip("QuorbPickUpLarge") : Clip("QuorbPickUpSmall"));
}

// The arena

void Snake::ResetState() {
    direction = input = steps[Right - 1];
    chosen = Right;
    segments.clear();
    for (int piece = 0; piece < std::max(initialSize, 1); ++piece)
        segments.push_back({-piece, 0});
    vacated = segments.back() + steps[Left - 1];
    BigQuorbCounter = 0;
    obstacles.clear();
    SpawnOneObstacle();
    RandomizeFoodPosition();
}

void Snake::SpawnObstacle() {
    const float threshold = game.arcadeShop.ObstacleSpawnsSnek();
    if (static_cast<float>(ObstacleThreshholdCount) < threshold) {
        ++ObstacleThreshholdCount;
        return;
    }
    for (int more = obstaclesAtOnce; more > 0; --more)
        SpawnOneObstacle();
    ObstacleThreshholdCount = 1;
}

void Snake::SpawnOneObstacle() {
    obstacles.push_back({RandomCell(obstacleX, obstacleY), riseSteps});
}

// Never on an obstacle, between three of them or under the snake while there is room: in an arena that is full of obstacles, one
// makes way.
void Snake::RandomizeFoodPosition() {
    food.isBig = ++BigQuorbCounter >= bigFoodEvery;
    if (food.isBig)
        BigQuorbCounter = 0;
    const auto isUnderFood = [this](const Obstacle& obstacle) { return obstacle.cell == food.cell; };
    const auto isBesideFood = [this](const Obstacle& obstacle) { return Touches(obstacle.cell, food); };
    int tries = 0;
    do
        food.cell = RandomCell(foodX, foodY);
    while (++tries < mostTries && (std::ranges::any_of(obstacles, isUnderFood) || std::ranges::count(segments, food.cell) > 0 ||
                                   std::ranges::count_if(obstacles, isBesideFood) > 2));
    std::erase_if(obstacles, isUnderFood);
}

Snake::Cell Snake::RandomCell(const int (&offsetsX)[4], const int (&offsetsY)[4]) {
    const int offset = std::uniform_int_distribution(0, 3)(game.random);
    const auto place = [this](int cells, int towardCentre) {
        const double most = cells / 2.0 / cellsAUnit;
        const int unit = static_cast<int>(std::nearbyint(std::uniform_real_distribution(-most, most)(game.random)));
        return unit * cellsAUnit + (unit < 0 ? towardCentre : -towardCentre);
    };
    return {place(columns, offsetsX[offset]), place(rows, offsetsY[offset])};
}
