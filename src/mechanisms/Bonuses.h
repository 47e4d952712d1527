#pragma once

#include "mechanisms/Targets.h"

#include <algorithm>
#include <array>
#include <functional>
#include <vector>

// Whose bonus it is; a statistics page can ask for one feature's share.
enum class Feature { Core, Fleet, Modifiers, Shards, Research, Shops, Academy };

// Every bonus of the game is declared here once, by the feature it comes from, with exactly what it raises. Whoever needs
// a total asks for its target and names no source, so a new feature plugs in without touching what it raises.
// A bonus may read state, counts, ranks and crews, but never a production total.
class Bonuses {
public:
    using Bonus = std::function<BigDouble()>;

    void Raise(Feature feature, const Targets& targets, const Bonus& bonus);

    BigDouble Total(Target target) const;
    float SingleTotal(Target target) const { return static_cast<float>(Total(target).ToDouble()); }
    BigDouble Share(Feature feature, Target target) const;

    void Declare(Counter counter, Bonus count);
    BigDouble Count(Counter counter) const;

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

    using Counts = std::array<Bonus, 1 + std::max(markCount, shipCount)>; // by number

    std::array<std::vector<Sources>, static_cast<std::size_t>(Goal::goalCount)> goals; // by goal and number
    std::array<Counts, static_cast<std::size_t>(Counted::count)> counts;
};
