#pragma once

#include "base/BigDouble.h"

#include <array>
#include <cassert>
#include <string>

// What bonuses act on. Each has a row in Targets.cpp: how its bonuses add up, what it is called and how it is shown.
enum class Goal {
    Quorbs,         // Quorbs a tick, beyond what the MK1 generators put out
    Output,         // what the generators of one mark put out
    AllOutput,      // the same for all marks
    MarkPrice,      // divides the price of one mark
    BoughtAtOnce,   // generators of one mark that one purchase gives
    Hardware,       // what hardware tech upgrades give
    Software,       // what software tech upgrades give
    TickReduction,  // seconds off the tick
    ModPoints,      // mod points a batch
    Shards,         // shards an operation
    ResearchPoints, // research points a study
    AcademyPoints,
    Materials,
    StartOperations, // shard operations that a new loop begins with
    CrewPrice,       // divides the price of one ship's crew
    FreeCrew,        // crew that nobody pays for, on each of the ships 1 to 7
    FreeRanks,       // of one ship
    ShipInstalls,    // all installs of one ship
    Install,         // one install; see InstallNumber
    InstallMaximum,  // the highest level of every install
    goalCount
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

// One goal; of those that exist once a mark, a ship or an install the one with this number.
struct Target {
    constexpr Target() = default;
    constexpr Target(Goal goal, int number = 0) : goal(goal), number(number) {}

    bool operator==(const Target&) const = default;

    Goal goal{};
    int number = 0;
};

// What one bonus raises; all of it adds up in the same way. After `using enum Goal` a table's row says `Quorbs`,
// `MK(1) + MK(4)`, `Marks(1, 8) + AcademyPoints` or `Each(CrewPrice, 1, 7)`.
class Targets {
public:
    constexpr Targets() = default;
    constexpr Targets(Target target) : list{target}, size(1) {}
    constexpr Targets(Goal goal, int number = 0) : Targets(Target(goal, number)) {}

    constexpr Targets& operator+=(const Targets& more) {
        assert(size + more.size <= list.size());
        for (const Target& target : more)
            list[size++] = target;
        return *this;
    }
    bool operator==(const Targets&) const = default;

    constexpr const Target* begin() const { return list.data(); }
    constexpr const Target* end() const { return list.data() + size; }
    constexpr bool empty() const { return size == 0; }

private:
    std::array<Target, 16> list{};
    std::size_t size = 0;
};

constexpr Targets operator+(Targets some, const Targets& more) {
    return some += more;
}
constexpr Targets operator+(Goal one, Goal other) {
    return Targets(one) + other;
}

constexpr Targets Each(Goal goal, int first, int last) {
    Targets targets;
    for (int number = first; number <= last; ++number)
        targets += {goal, number};
    return targets;
}
constexpr Targets Marks(int first, int last) {
    return Each(Goal::Output, first, last);
}
constexpr Targets MK(int mark) {
    return Marks(mark, mark);
}
constexpr int InstallNumber(int ship, int install) {
    return 100 * ship + install;
}

bool IsSum(Goal goal); // else its bonuses multiply
bool IsNumbered(Goal goal);
BigDouble Neutral(const Targets& targets); // the bonus that changes nothing: 1, or 0 in a sum

std::string TextOf(const Targets& targets);                            // "MK1 to MK3 output and academy points"
std::string SignOf(const Targets& targets);                            // the name of a picture
std::string ValueText(const Targets& targets, const BigDouble& bonus); // "x1.25", "/2.00", "+12.00", "+3", "-0.30 sec"
std::string TextOf(Counted count);                                     // "generators bought"
