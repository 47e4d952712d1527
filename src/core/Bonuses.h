#pragma once

#include "base/BigDouble.h"

#include <array>
#include <functional>
#include <vector>

// Whose bonus it is; a statistics page can ask for one feature's share.
enum class Feature { Core, count };

// What bonuses act on. Those of one target multiply, but for the sums at the end.
enum class Goal {
    Quorbs,       // Quorbs a tick, beyond what the MK1 generators put out
    Output,       // what the generators of one mark put out
    AllOutput,    // the same for all marks
    MarkPrice,    // divides the price of one mark
    BoughtAtOnce, // generators of one mark that one purchase gives
    Hardware,     // what hardware tech upgrades give
    Software,     // what software tech upgrades give

    TickReduction, // seconds off the tick
    count
};

// One goal; of those that exist once a mark (a ship, an install, ...) the one with this number.
struct Target {
    constexpr Target(Goal goal, int number = 0) : goal(goal), number(number) {}

    Goal goal;
    int number;
};

// Every bonus of the game is declared here once, by the feature it comes from, with exactly what it raises. Whoever needs
// a total asks for its target and names no source, so a new feature plugs in without touching what it raises.
// A bonus may read state, counts, ranks and crews, but never a production total.
class Bonuses {
public:
    using Bonus = std::function<BigDouble()>;

    void Raise(Feature feature, Target target, Bonus bonus);

    BigDouble Total(Target target) const;
    BigDouble Share(Feature feature, Target target) const;

private:
    struct Source {
        Feature feature;
        Bonus bonus;
    };
    struct Sources {
        std::vector<Source> list;
        mutable bool asked = false;
    };

    template <class Filter>
    BigDouble Combine(Target target, Filter filter) const;

    std::array<std::vector<Sources>, static_cast<std::size_t>(Goal::count)> goals; // by goal and number
};
