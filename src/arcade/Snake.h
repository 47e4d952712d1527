#pragma once

#include "arcade/Minigame.h"

#include <random>
#include <vector>

// Snek: the snake moves on by a cell at a time and grows with every Quorb that it eats. Walls, obstacles and its own body cost
// a life, and it begins again in the middle.
class Snake : public Minigame {
public:
    // A place in the arena, from its centre to the right and up.
    struct Cell {
        int x = 0, y = 0;

        bool operator==(const Cell&) const = default;
        Cell operator+(Cell other) const { return {x + other.x, y + other.y}; }
    };
    struct Food {
        Cell cell;
        bool isBig = false;
    };
    struct Obstacle {
        Cell cell;
        int rises = 0; // steps until it is solid
    };
    enum Direction { Up = 1, Down, Left, Right };

    static constexpr int columns = 21, rows = 27;
    static constexpr int riseSteps = 50; // of an obstacle, so that none comes up under the snake's nose

    explicit Snake(Game& game);

    void GamePrep() override;
    void StartRound() override;
    void NextLife() override { ResetState(); }
    void Step() override;
    void Move(Direction chosen);

    // What the eye sees. The head is first; each piece glides from the place of the one behind it, the last one from `vacated`.
    const std::vector<Cell>& Segments() const { return segments; }
    Cell Vacated() const { return vacated; }
    double Glide() const; // from 0 to 1
    Cell Heading() const { return direction; }
    Cell Wish() const { return input; } // from the next step on
    const Food& CurrentFood() const { return food; }
    const std::vector<Obstacle>& Obstacles() const { return obstacles; }

private:
    void Turn();
    void TheMoveMethod();
    void Eat();
    void ResetState();
    void SpawnObstacle();
    void SpawnOneObstacle();
    void RandomizeFoodPosition();
    Cell RandomCell(const int (&offsetsX)[4], const int (&offsetsY)[4]);

    int initialSize = 1;

    std::vector<Cell> segments;
    Cell vacated, direction, input;
    Direction chosen = Right; // the button that is lit
    double interval = 1, sinceMove = 0;

    Food food;
    int BigQuorbCounter = 0; // placed since the last big one
    std::vector<Obstacle> obstacles;
    int ObstacleThreshholdCount = 1; // the next one eaten, counted from the last obstacles
};
