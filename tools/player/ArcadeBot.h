#pragma once

#include "Game.h"

#include <deque>
#include <random>

// Plays the games of the arcade as a person would: by taps alone, with what the eye sees and a thumb that comes later, not always
// in time and not always where it should.
class ArcadeBot {
public:
    // What someone can do, from 0 for a beginner to 1 for a good player. All times in seconds.
    struct Skill {
        explicit Skill(double skill);

        double reaction;    // from seeing to tapping
        double unsteady;    // the usual error of a moment that he can foresee
        double betweenTaps; // at least
        double slips;       // of all taps
        double foresight;   // 0: goes where the ball is; 1: where it will come down
        double misjudges;   // the usual error of that
    };

    ArcadeBot(Game& game, Skill skill, unsigned seed);

    void Act(double seconds); // what he does in the frame to come

private:
    struct Tap {
        double time;
        std::string name;
        Snake::Cell turn = {};
    };

    bool Slips();
    void Plan(double time, const std::string& name, Snake::Cell turn = {});

    void PlaySnek();
    void Foresee(double interval);
    Snake::Cell Turn(Snake::Cell from, Snake::Cell heading, bool hurries) const;

    void PlayBlingBlong(double seconds);
    double Goal();

    Game& game;
    const Skill skill;
    std::mt19937 random;
    double time = 0, lastTap = 0;
    std::deque<Tap> taps; // that are on their way

    Snake::Cell head;
    std::deque<Snake::Cell> way; // where he thinks that it will be after each of the next steps

    struct Look {
        double time;
        BlingBlongGameManager::Point ball;
    };
    std::deque<Look> seen; // from his reaction time ago
    double paddle = 0, misjudged = 0;
    int held = 0; // the button: -1 is left
};
