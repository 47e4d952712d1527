#pragma once

#include "base/BigDouble.h"

#include <array>
#include <functional>
#include <initializer_list>
#include <vector>

// Whose bonus it is; a statistics page can ask for one feature's share.
enum class Feature { Core, Fleet };

// What bonuses act on. Those of one target multiply, but for the sums at the end.
enum class Goal {
    Quorbs,         // Quorbs a tick, beyond what the MK1 generators put out
    Output,         // what the generators of one mark put out
    AllOutput,      // the same for all marks
    MarkPrice,      // divides the price of one mark
    BoughtAtOnce,   // generators of one mark that one purchase gives
    Hardware,       // what hardware tech upgrades give
    Software,       // what software tech upgrades give
    ModPoints,      // mod points a batch
    Shards,         // shards an operation
    ResearchPoints, // research points a study
    AcademyPoints,
    Materials,
    CrewPrice,      // divides the price of one ship's crew
    ShipInstalls,   // all installs of one ship
    Install,        // one install; see InstallNumber
    InstallMaximum, // the highest level of every install

    TickReduction,   // seconds off the tick
    FreeCrew,        // crew of every ship that nobody pays for
    FreeRanks,       // of one ship
    StartOperations, // shard operations that a new loop begins with
    count
};

// One goal; of those that exist once a mark, a ship or an install the one with this number.
struct Target {
    constexpr Target(Goal goal, int number = 0) : goal(goal), number(number) {}

    Goal goal;
    int number;
};

// What a bonus may grow with. Each count is declared by the feature that owns it, and is 0 until then.
enum class Counted {
    Nothing, // always 1
    GeneratorsBought,
    MK2Bought,
    MK3Bought,
    HardwareLevels,
    SoftwareLevels,
    TechLevels,
    ModifierLevels,
    LoopsDone,
    LoopResets,
    Automations,
    Ticks,
    Operations,
    Studies,
    StudiesAndOperations,
    FullResearches,
    ResearchLevels,
    Missions,
    count
};

// Every bonus of the game is declared here once, by the feature it comes from, with exactly what it raises. Whoever needs
// a total asks for its target and names no source, so a new feature plugs in without touching what it raises.
// A bonus may read state, counts, ranks and crews, but never a production total.
class Bonuses {
public:
    using Bonus = std::function<BigDouble()>;

    void Raise(Feature feature, Target target, Bonus bonus);
    void Raise(Feature feature, const std::vector<Target>& targets, const Bonus& bonus);

    BigDouble Total(Target target) const;
    BigDouble Share(Feature feature, Target target) const;

    void Declare(Counted what, Bonus count);
    BigDouble Count(Counted what) const;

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
    std::array<Bonus, static_cast<std::size_t>(Counted::count)> counts;
};
