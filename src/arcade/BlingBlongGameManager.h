#pragma once

#include "arcade/Minigame.h"

#include <memory>
#include <vector>

// Bling Blong: a ball between two paddles. Touches and goals earn points, each goal makes the computer faster, and a ball that
// gets past the player costs a life. Ball, walls and paddles are physical bodies; the paddles run on rails.
class BlingBlongGameManager : public Minigame {
public:
    struct Point {
        double x = 0, y = 0;
    };
    enum class Touched { SideWall, TopWall, BottomWall, Player, Enemy };
    struct Touch {
        Touched what;
        Point at;
        int step = 0; // of the game
    };

    // The arena, seen from where the ball is served
    static constexpr double right = 3.1, top = 2.9, bottom = -5, ballRadius = 0.17;

    static constexpr double thickness = 0.26; // of a paddle
    static constexpr double roundness = 0.25; // x from its middle, its front lies back by roundness * x * x / width

    explicit BlingBlongGameManager(Game& game);
    ~BlingBlongGameManager();

    void GamePrep() override;
    void StartRound() override;
    void NextLife() override { StartRound(); }
    void Step() override;

    // What the eye sees once a game is prepared. A paddle is where the middle of its front is.
    static constexpr int longestTrail = 10, longestTouch = 40; // steps
    Point Ball(int stepsAgo = 0) const;
    const std::vector<Touch>& Touches() const { return touches; }
    Point PlayerPaddle() const;
    Point AIPaddle() const;
    double PlayerWidth() const { return playerWidth; }
    double AIWidth() const;

private:
    struct World;

    void Steer();
    void TouchFromTheSide(int now);
    void Bounce(Touched what, float normalX, float normalY);
    void PlayerScores();

    float playerWidth = 2.5f, playerDrag = 8;
    float defaultspeed = 1.25f, drag = 4, AISPeedReduction = 0.2f; // of the computer's paddle
    float paddleMass = 0.1f;
    float serveForce = 200, restitution = 0.9f, bounceStrength = 0.4f;

    std::unique_ptr<World> world;
    bool Left = false, Right = false;        // the buttons that are held
    float currentSpeed = 0, currentDrag = 0; // of the computer's paddle; each goal changes them
    bool PlayerHasBall = false;              // or else the computer: who touched it last
    std::vector<Touch> touches;              // the latest
};
