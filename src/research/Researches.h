#pragma once

#include "base/Number.h"
#include "base/Numbered.h"
#include "mechanisms/Targets.h"

#include <vector>

// One thing to research. A level costs startCost * growth ^ (the levels reached) and raises its targets by its amount. The
// levels take amounts and targets from their lists by turns, so a list of one serves them all.
struct Research {
    enum Form {
        Usual,
        ByLoops,   // its amounts add up, and the sum counts once for every loop filled
        OneAmount, // for all its levels, also when it is tuned
    };

    const char* name;
    int unlockAt; // levels of all researches together
    Number startCost, growth;
    std::vector<Number> amounts;
    std::vector<Targets> raises;
    Form form = Usual;

    BigDouble Cost(int level) const;
    const Number& Amount(int level) const { return amounts[static_cast<std::size_t>(level - 1) % amounts.size()]; }
    const Targets& Raises(int level) const { return raises[static_cast<std::size_t>(level - 1) % raises.size()]; }
    bool Feeds(int level, Target target) const;
    Number Bonus(Target target, int reached) const; // of the levels reached, in the width of their amounts
};

extern const Table<Research, researchCount> startResearches;

int MaxResearchLevel(int research);

// The amounts of these are shares of what has been done in all time.
constexpr bool IsShareOfAllTime(Goal goal) {
    return goal == Goal::KeptStudies || goal == Goal::KeptOperations;
}
