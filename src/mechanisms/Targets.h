#pragma once

#include "base/BigDouble.h"
#include "mechanisms/Counts.h"

#include <array>
#include <cassert>
#include <string>
#include <vector>

// What bonuses act on. Each has a row in Targets.cpp: how its bonuses add up, what it is called and how it is shown.
// They stand by feature, in the order in which the ships open them; ShipOf goes by that.
enum class Goal {
    // Production
    Quorbs,        // Quorbs a tick, beyond what the MK1 generators put out
    Output,        // what the generators of one mark put out
    AllOutput,     // the same for all marks
    MarkPrice,     // divides the price of one mark
    BoughtAtOnce,  // generators of one mark that one purchase gives
    Hardware,      // what hardware tech upgrades give
    Software,      // what software tech upgrades give
    TickReduction, // seconds off the tick

    // Paid by their source when it is bought; the total tells what has been given
    LevelPoints,
    Diamonds,
    InnovationCores,

    // Rewards
    ChestTokens,   // more in a token chest
    ChestDiamonds, // more in a diamond chest
    ChestSeconds,  // more that either chest skips
    BankCap,
    BankFill,     // tokens that a chest drops into the bank
    BankExponent, // the bank pays what it holds to this power
    DailyTokens,
    DailyDiamonds,
    ArcadeTicks, // that a game's score wins

    // The loop
    ModPoints,       // a batch
    TickGoal,        // ticks off it
    QuorbGoalBase,   // off the factor from one Quorb goal to the next
    QuorbGoalGrowth, // off what that factor grows by
    GoalsAtOnce,     // further Quorb goals, and ranks of ship 4, that a tick may bring
    Requirement,     // loops off what the reset needs
    FreeLoops,       // that count as filled from the start

    // The fleet
    CrewPrice,        // divides the price of one ship's crew
    FreeCrew,         // crew that nobody pays for, on each of the ships 1 to 7
    FreeRanks,        // of one ship
    RankPoints,       // that one ship begins a loop with
    ShipInstalls,     // all installs of one ship
    Install,          // one install; see InstallNumber
    InstallMaximum,   // the highest level of every install
    LoadoutPurchases, // further installs that one ship's loadout buys in a run

    // Shard mining
    Shards,          // an operation
    StartOperations, // that the fleet gives a new loop
    KeptOperations,  // that research keeps for a new loop
    PhaseTicks,      // off one phase
    ShardLevelCap,
    Miners,          // robotic ones, before their factor
    MinersAPurchase, // beyond the one
    MinerFactor,
    OperationsAtOnce,  // that one round completes, and pays
    OperationsCounted, // what one counts for

    // Research
    ResearchPoints, // a study
    StudyTicks,     // off a study
    StudiesAtOnce,  // beyond the one
    StudyFactor,    // on all that complete at once
    KeptStudies,    // that a new loop begins with
    ScientistPrice, // divides it
    ScientistsAPrint,
    EquipmentFactor, // added to the factor of each level
    StudiesCounted,  // what one counts for, also towards the ranks of ship 6

    // The academy
    AcademyPoints,
    Materials,
    MissionXP,
    MissionSpeed,
    KeptMissions, // the share of all missions ever that a new loop begins with
    UnitPower,    // of one kind of personnel
    FreeUnits,
    Mastery, // one of its five bonuses
    AllMastery,
    MasteryStep,  // levels that one level-up gives, and so its goal
    Exchange,     // what the items of one of the three give
    ProjectTime,  // divides it
    ProjectPrice, // likewise
    TokeniumLimit,
    MissionsCounted, // what one counts for
    goalCount
};

// What a bonus may grow with. Each count is declared by the feature that owns it, and is 0 until then.
enum class Counted {
    Nothing, // always 1
    PlayerLevel,
    GeneratorsBought,
    Bought, // of one mark
    HardwareLevels,
    SoftwareLevels,
    TechLevels,
    Rank, // of one ship, the free ones included; likewise her crew
    Crew,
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

// One count; of those that exist once a mark or a ship the one with this number.
struct Counter {
    constexpr Counter(Counted what = Counted::Nothing, int number = 0) : what(what), number(number) {}

    Counted what;
    int number;
};

// One goal; of those that exist once a mark, a ship, a phase and so on the one with this number.
struct Target {
    constexpr Target() = default;
    constexpr Target(Goal goal, int number = 0) : goal(goal), number(number) {}

    bool operator==(const Target&) const = default;

    Goal goal{};
    int number = 0;
};

// What one bonus raises; all of it adds up in the same way. After `using enum Goal` a table's row says `Quorbs`,
// `MK(1) + MK(4)`, `allMarks + AcademyPoints` or `Each(CrewPrice, 1, 7)`.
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
constexpr Targets allMarks = Marks(1, markCount);

constexpr int InstallNumber(int ship, int install) {
    return 100 * ship + install;
}

bool IsSum(Goal goal); // else its bonuses multiply
bool IsNumbered(Goal goal);
BigDouble Neutral(const Targets& targets); // the bonus that changes nothing: 1, or 0 in a sum

// The ship that brings a goal or a count into the game; 1 for what is always there.
int ShipOf(Target target);
int ShipOf(Counter count);

std::string TextOf(const Targets& targets);                            // "MK1 to MK3 output and academy points"
std::string SignOf(const Targets& targets);                            // the name of a picture
std::string ValueText(const Targets& targets, const BigDouble& bonus); // "x1.25", "/2.00", "+12.00", "+3", "-0.30 sec"
std::string TextOf(Counter count);                                     // "generators bought"
std::string TextOfOne(Counter count);                                  // "generator bought"

std::string InWords(const std::vector<int>& numbers); // "1 to 3 and 5"

// The same for a step of a bonus, with no more digits than it has: {'x', "1.5"}, {'-', "0.05 sec"}.
struct Step {
    char operation;
    std::string amount;
};
Step StepOf(const Targets& targets, const BigDouble& amount);
