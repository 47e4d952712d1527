#pragma once

#include "player/Wishes.h"

#include <map>
#include <optional>
#include <set>

constexpr double minute = 60, hour = 60 * minute, day = 24 * hour;

// Something that is measured all along.
struct Figure {
    enum Kind { Plain, Best, Power, Currency }; // all but the first: the best that a loop has had

    bool IsPower() const { return kind >= Power; } // of ten

    const char* name;
    Kind kind;
    BigDouble (*value)(const Game&);
};
extern const std::vector<Figure> figures;

bool HasBegunAnew(const Game& game); // by the Ouroboros reset

// How a game went. All times are seconds since its first tap.
class Diary {
public:
    struct Milestone {
        std::string name;
        std::function<bool(const Game&)> reached;
        std::optional<double> time = {};
    };
    struct First {
        double time;
        std::string name;
        double effect; // the largest rise of a shown production: 0.05 is 5 %
    };
    struct Reset {
        double time, length; // of the run that it ended
        BigDouble quorbs, paid, shards, researchPoints;
        int rebuilt = 0;                     // ships, when the visit was over
        std::optional<double> caughtUp = {}; // so long the next run took to make as many Quorbs, or mod points
    };
    struct ArcadeGame {
        double time;
        std::string title;
        int points;
        double ticks;
        BigDouble factor; // on the Quorbs of this run, by its ticks
    };
    struct Sample {
        double time;
        std::vector<double> values; // one a figure
    };
    // Diamonds or tokens.
    struct Purse {
        struct Day {
            std::map<std::string, double> income; // by where it came from
            double balance = 0;
        };
        double LongestOutOfReach(double now) const { return std::max(longestWait, now - inReach); }

        const char* name;
        Currency currency;
        std::map<int, Day> days = {}; // from 1
        double allTime = 0;
        double inReach = 0, longestWait = 0; // when the cheapest thing could last be paid, and the longest until it could again
    };

    Diary();

    void Begin(const Game& game, double time); // what a save has reached already is not told
    void Watch(const Game& game, double time);
    void Measure(const Game& game, double time);
    void Book(const Game& game, double time, const std::string& source); // of all that has come in since the last call
    void CouldPay(const Wish& wish, double time);
    void WillReset(const Game& game, double time);

    std::optional<double> Reached(const std::string& milestone) const;

    double start = 0;
    std::vector<Milestone> milestones;
    std::vector<double> visits, purchases;
    std::vector<First> firsts;
    std::vector<Reset> resets;
    std::vector<ArcadeGame> games;
    std::vector<Sample> samples;
    std::array<Purse, 2> purses = {{{"Diamonds", Currency::Diamonds}, {"Tokens", Currency::Tokens}}};
    std::set<std::string> offered, bought;
    std::set<std::string> heard; // clips

private:
    void WatchResearch(const Game& game, double time);
    void WatchAcademy(const Game& game, double time);
    void WatchRun(const Game& game, double time, Reset& reset);

    decltype(SavedState::RULevel) researched = {};
    std::vector<int> academy; // how far each part of it is
    double forecast = 0;      // when this run will be as far as the last
};
