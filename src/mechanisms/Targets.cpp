/*
 * Holds one table row for each goal and each count, and answers from it how bonuses combine, what
 * a target is called, which sign it has and how its value is written. A list of targets becomes
 * text in steps: neighbours with the same goal are grouped, their numbers shortened to runs, the
 * runs put into the goal's pattern and the parts joined. Bonuses relies on the same rows to choose
 * between adding and multiplying. Rows are found by the value of the enum, so their order is
 * checked when compiling.
 */
#include "mechanisms/Targets.h"

#include "base/Names.h"
#include "ui/Converter.h"

#include <algorithm>
#include <cctype>
#include <vector>

namespace {

using enum Goal;
using enum Counted;

// Decides the value that a total starts from: 1 for a product, 0 for a sum.
enum AddsUp { Product, Sum };

// How a value is written. The first character of before is more than decoration: ValueText
// recognises a reduction by '-', and StepOf hands the character out by itself.
struct Shown {
    const char* before;
    Decimals decimals;
    const char* after;
};
constexpr Shown factor{"x", TwoDecimals, ""};
// Just puts a slash before the bonus; the value is not inverted for it, so a bonus of 2 reads as
// divided by 2.
constexpr Shown divider{"/", TwoDecimals, ""};
constexpr Shown amount{"+", TwoDecimals, ""};
constexpr Shown whole{"+", WholeNumber, ""}; // of which a fraction counts for nothing
constexpr Shown secondsMore{"+", WholeNumber, " sec"};
// Bonuses to goals shown like this are positive when they take something off; the minus comes from
// here and not from the value.
constexpr Shown secondsOff{"-", TwoDecimals, " sec"};
constexpr Shown ticksOff{"-", WholeNumber, " ticks"};
constexpr Shown amountOff{"-", TwoDecimals, ""};

// The order matters: from PerUnit on, numbers stand for things with names of their own, and
// Numbers tests for that with a comparison. A new entry has to go on the right side of PerUnit.
enum Per { Once, PerMark, PerShip, PerInstall, PerPhase, PerUnit, PerMastery, PerExchange };

// These three lists are read with number - 1, so the first word belongs to number 1, and a number
// past the end would read outside the list.
constexpr const char* units[] = {"mining pods", "fireteam carriers", "titan haulers", "combat corvettes"};
constexpr const char* masteries[] = {"Quorb", "mod point", "shard", "research", "generator"};
constexpr const char* exchanges[] = {"tech samples", "fuel Quorbs", "data cubes"};

// Names one numbered thing as it appears inside a goal's text. The number must be one that exists
// for this kind, as nothing here checks it.
std::string NameOf(Per per, int number) {
    switch (per) {
    case PerInstall:
        // One number holds both ship and install, with InstallNumber(1, 0) as the step from ship
        // to ship. Two steps plus 3 therefore reads "install 3 of ship 2".
        return "install " + std::to_string(number % InstallNumber(1, 0)) + " of " + NameOf(PerShip, number / InstallNumber(1, 0));
    case PerUnit:
        return units[number - 1];
    case PerMastery:
        return masteries[number - 1];
    case PerExchange:
        return exchanges[number - 1];
    default:
        // Marks, ships and phases differ just in the word before the number, as in "MK3", "ship 3"
        // and "phase 3". TextOf handles goals without numbers before it gets here.
        return (per == PerMark ? "MK" : per == PerShip ? "ship " : "phase ") + std::to_string(number);
    }
}

// All that is known of a goal outside the feature that raises it. Changing addsUp changes the
// arithmetic of its total and not just the text, and changing per changes which target numbers
// Raise accepts.
struct GoalRow {
    Goal id;
    AddsUp addsUp;
    Per per;
    const char* text; // {} stands for the marks, ships and so on
    const char* sign;
    Shown shown;
};

// The texts for several and for a single one. The wording is kept apart because the plural isn't
// always at the end: "ranks of ship {}" against "rank of ship {}".
struct CountRow {
    Counted id;
    const char *text, *one; // {} stands for the number
};

// clang-format off
constexpr GoalRow goals[] = {
    // goal            adds up  exists       is called                                      sign          shown as
    {Quorbs,           Product, Once,        "Quorb production",                            "quorb",      factor},
    {Output,           Product, PerMark,     "{} output",                                   "generators", factor},
    {AllOutput,        Product, Once,        "all generators",                              "generators", factor},
    {MarkPrice,        Product, PerMark,     "{} price",                                    "priceTag",   divider},
    {BoughtAtOnce,     Product, PerMark,     "{} bought at once",                           "twice",      factor},
    {Hardware,         Product, Once,        "hardware upgrades",                           "chip",       factor},
    {Software,         Product, Once,        "software upgrades",                           "chip",       factor},
    {TickReduction,    Sum,     Once,        "tick length",                                 "hourglass",  secondsOff},
    {LevelPoints,      Sum,     Once,        "level points",                                "levelPoint", whole},
    {Diamonds,         Sum,     Once,        "diamonds",                                    "diamond",    whole},
    {InnovationCores,  Sum,     Once,        "innovation cores",                            "core",       whole},
    {ChestTokens,      Sum,     Once,        "tokens in a token chest",                     "token",      amount},
    {ChestDiamonds,    Sum,     Once,        "diamonds in a diamond chest",                 "diamond",    amount},
    {ChestSeconds,     Sum,     Once,        "time skip of both chests",                    "hourglass",  secondsMore},
    {BankCap,          Product, Once,        "size of the token bank",                      "token",      factor},
    {BankFill,         Product, Once,        "tokens that a chest banks",                   "token",      factor},
    {BankExponent,     Product, Once,        "exponent of the token bank",                  "token",      factor},
    {DailyTokens,      Product, Once,        "tokens of the daily gifts",                   "calendar",   factor},
    {DailyDiamonds,    Product, Once,        "diamonds of the daily gifts",                 "calendar",   factor},
    {ArcadeTicks,      Product, Once,        "arcade rewards",                              "arcadePoint",factor},
    {ModPoints,        Product, Once,        "mod points",                                  "modPoint",   factor},
    {TickGoal,         Sum,     Once,        "tick goal",                                   "goal",       ticksOff},
    {QuorbGoalBase,    Sum,     Once,        "factor between Quorb goals",                  "goal",       amountOff},
    {QuorbGoalGrowth,  Sum,     Once,        "growth of the factor between Quorb goals",    "goal",       amountOff},
    {GoalsAtOnce,      Sum,     Once,        "Quorb goals and ranks of ship 4 in one tick", "goal",       whole},
    {Requirement,      Sum,     Once,        "loops needed for a reset",                    "loop",       amountOff},
    {FreeLoops,        Sum,     Once,        "loops filled from the start",                 "loop",       whole},
    {CrewPrice,        Product, PerShip,     "crew price of {}",                            "player",     divider},
    {FreeCrew,         Sum,     Once,        "free crew",                                   "player",     whole},
    {FreeRanks,        Sum,     PerShip,     "free ranks of {}",                            "upgrades",   whole},
    {RankPoints,       Sum,     PerShip,     "rank points of {}",                           "fleet",      whole},
    {ShipInstalls,     Product, PerShip,     "installs of {}",                              "fleet",      factor},
    {Install,          Product, PerInstall,  "{}",                                          "fleet",      factor},
    {InstallMaximum,   Product, Once,        "highest install levels",                      "fleet",      factor},
    {LoadoutPurchases, Sum,     PerShip,     "installs at once by the loadout of {}",       "loadout",    whole},
    {Shards,           Product, Once,        "shards",                                      "shard",      factor},
    {StartOperations,  Sum,     Once,        "operations in a new loop",                    "operation",  amount},
    {KeptOperations,   Sum,     Once,        "operations kept for a new loop",              "operation",  amount},
    {PhaseTicks,       Sum,     PerPhase,    "ticks off mining {}",                         "operation",  ticksOff},
    {ShardLevelCap,    Product, Once,        "highest shard upgrade levels",                "shard",      factor},
    {Miners,           Sum,     Once,        "robotic miners",                              "miner",      whole},
    {MinersAPurchase,  Sum,     Once,        "robotic miners a purchase",                   "miner",      whole},
    {MinerFactor,      Product, Once,        "all robotic miners",                          "miner",      factor},
    {OperationsAtOnce, Product, Once,        "operations at once",                          "operation",  factor},
    {OperationsCounted,Product, Once,        "operations counted",                          "operation",  factor},
    {ResearchPoints,   Product, Once,        "research points",                             "research",   factor},
    {StudyTicks,       Sum,     Once,        "length of a study",                           "study",      ticksOff},
    {StudiesAtOnce,    Sum,     Once,        "studies at once",                             "study",      whole},
    {StudyFactor,      Product, Once,        "all studies at once",                         "study",      factor},
    {KeptStudies,      Sum,     Once,        "studies kept for a new loop",                 "study",      whole},
    {ScientistPrice,   Product, Once,        "price of bio-scientists",                     "scientist",  divider},
    {ScientistsAPrint, Product, Once,        "bio-scientists per print",                    "scientist",  factor},
    {EquipmentFactor,  Sum,     Once,        "what each equipment level adds",              "scientist",  amount},
    {StudiesCounted,   Product, Once,        "studies counted",                             "study",      factor},
    {AcademyPoints,    Product, Once,        "academy points",                              "academy",    factor},
    {Materials,        Product, Once,        "materials",                                   "material",   factor},
    {MissionXP,        Product, Once,        "mission XP",                                  "mission",    factor},
    {MissionSpeed,     Product, Once,        "mission speed",                               "mission",    factor},
    {KeptMissions,     Sum,     Once,        "missions kept for a new loop",                "mission",    amount},
    {UnitPower,        Sum,     PerUnit,     "power of {}",                                 "unit",       amount},
    {FreeUnits,        Sum,     PerUnit,     "free {}",                                     "unit",       whole},
    {Mastery,          Product, PerMastery,  "{} mastery",                                  "mastery",    factor},
    {AllMastery,       Product, Once,        "all mastery bonuses",                         "mastery",    factor},
    {MasteryStep,      Product, Once,        "mastery levels at once",                      "mastery",    factor},
    {Exchange,         Product, PerExchange, "bonus of {}",                                 "exchange",   factor},
    {ProjectTime,      Product, Once,        "building time of projects",                   "material",   divider},
    {ProjectPrice,     Product, Once,        "price of projects",                           "material",   divider},
    {TokeniumLimit,    Sum,     Once,        "daily Tokenium limit",                        "token",      amount},
    {MissionsCounted,  Product, Once,        "missions counted",                            "mission",    factor},
};

// Nothing has a row with empty texts because the place in this table is the value of the enum, and
// the first row has to stand for value 0.
constexpr CountRow counts[] = {
    {Nothing,              "",                              ""},
    {PlayerLevel,          "player levels",                 "player level"},
    {GeneratorsBought,     "generators bought",             "generator bought"},
    {Bought,               "MK{} bought",                   "MK{} bought"},
    {HardwareLevels,       "hardware levels",               "hardware level"},
    {SoftwareLevels,       "software levels",               "software level"},
    {TechLevels,           "tech upgrade levels",           "tech upgrade level"},
    {Rank,                 "ranks of ship {}",              "rank of ship {}"},
    {Crew,                 "crew of ship {}",               "crew member of ship {}"},
    {ModifierLevels,       "loop modifier levels",          "loop modifier level"},
    {LoopsDone,            "loops filled",                  "loop filled"},
    {LoopResets,           "loop resets",                   "loop reset"},
    {Automations,          "automations",                   "automation"},
    {Ticks,                "ticks in this loop",            "tick in this loop"},
    {Operations,           "mining operations",             "mining operation"},
    {Studies,              "studies",                       "study"},
    {StudiesAndOperations, "studies and mining operations", "study and mining operation"},
    {FullResearches,       "finished research",             "finished research"},
    {ResearchLevels,       "research levels",               "research level"},
    {Missions,             "missions",                      "mission"},
};
// clang-format on

constexpr bool HasAllInOrder(const auto& rows, auto end) {
    // Counts along with the rows, so it catches a swapped, doubled or left out row at the first
    // place where id and position differ.
    int next = 0;
    for (const auto& row : rows)
        if (static_cast<int>(row.id) != next++)
            return false;
    // Rows missing at the end leave the order intact, so the number of rows is compared as well.
    return next == static_cast<int>(end);
}
static_assert(HasAllInOrder(goals, Goal::goalCount), "one row a goal, in the order of Goal");
static_assert(HasAllInOrder(counts, Counted::count), "one row a count, in the order of Counted");

// Takes the row by position and doesn't look at its id, which is right because of the checks
// above. The goal must be a real one and not goalCount, which has no row.
const GoalRow& Row(Goal goal) {
    return goals[static_cast<std::size_t>(goal)];
}

// Speaks for the whole list. That works for adding or multiplying because Raise asserts that the
// targets of one bonus agree on it; for the way a value is shown, the first target simply decides.
// An empty list has no first row and is not allowed.
const GoalRow& FirstRow(const Targets& targets) {
    assert(!targets.empty());
    return Row(targets.begin()->goal);
}

// "a", "a and b", "a, b and c"
std::string Listed(const std::vector<std::string>& parts) {
    std::string text;
    // With three parts, the second gets ", " before it and the third " and "; with two, the second
    // is already the last and gets " and ". No parts give an empty text.
    for (std::size_t i = 0; i < parts.size(); ++i)
        text += (i == 0 ? "" : i + 1 < parts.size() ? ", " : " and ") + parts[i];
    return text;
}

// "MK1 to MK3 and MK5"
template <class Name>
std::string InWords(const std::vector<int>& numbers, bool haveNames, Name name) {
    // The numbers are taken in the order given and not sorted, so runs are found just where they
    // rise by one: 1, 2, 3 is a run, but 3, 2, 1 is written out.
    std::vector<std::string> parts;
    for (auto first = numbers.begin(); first != numbers.end();) {
        auto last = first;
        // Moves last to the end of the run that starts at first; the test for the end comes before
        // the look at the next number.
        while (last + 1 != numbers.end() && last[1] == *last + 1)
            ++last;
        // A run of two is no shorter with "to", so 1, 2, 4 becomes "1, 2 and 4", while 1, 2, 3, 5
        // becomes "1 to 3 and 5". Things with names are written out too, since a reader can't tell
        // what lies between two names.
        if (last - first < 2 || haveNames)
            last = first;
        parts.push_back(name(*first) + (last == first ? "" : " to " + name(*last)));
        // After a run that was not used, this goes on with its second number, so nothing is lost.
        first = last + 1;
    }
    return Listed(parts);
}

// Expects a stretch of targets that share one goal, as TextOf cuts them, because per is applied to
// all of their numbers.
std::string Numbers(Per per, const Target* first, const Target* end) {
    std::vector<int> numbers;
    std::transform(first, end, std::back_inserter(numbers), [](const Target& target) { return target.number; });
    return InWords(numbers, per >= PerUnit, [per](int number) { return NameOf(per, number); });
}

}

// The same for bare numbers, which may be shortened to runs: 4, 5, 6, 9 gives "4 to 6 and 9".
std::string InWords(const std::vector<int>& numbers) {
    return InWords(numbers, false, [](int number) { return std::to_string(number); });
}

// Combine asks this to choose both the operation and the value it starts from, so the two can't
// disagree.
bool IsSum(Goal goal) {
    return Row(goal).addsUp == Sum;
}

// Raise asserts that a target has a number above 0 exactly when this is true; otherwise its number
// is 0.
bool IsNumbered(Goal goal) {
    return Row(goal).per != Once;
}

// The value that leaves a total as it is. It must match what Combine starts with, 0 for a sum and
// 1 for a product, and it needs at least one target.
BigDouble Neutral(const Targets& targets) {
    return FirstRow(targets).addsUp == Sum ? 0 : 1;
}

// Marks 1 to 3 of Output followed by Shards give "MK1 to MK3 output and shards". Neighbours with
// the same goal are put together, but a goal that returns after another one gets a second part, so
// the order of the targets shapes the text.
std::string TextOf(const Targets& targets) {
    std::vector<std::string> parts;
    for (const Target* first = targets.begin(); first != targets.end();) {
        const GoalRow& row = Row(first->goal);
        // The first target has the row's own goal, so end lies at least one further and the loop
        // always moves on.
        const Target* end = std::find_if(first, targets.end(), [&](const Target& target) { return target.goal != row.id; });
        parts.push_back(row.per == Once ? row.text : FillPattern(row.text, Numbers(row.per, first, end)));
        first = end;
    }
    // The capital is set after joining, so that the later parts stay in lower case. The check is
    // for an empty list of targets, which gives an empty text here, unlike in the functions that
    // need a first row.
    std::string text = Listed(parts);
    if (!text.empty())
        text[0] = static_cast<char>(std::toupper(text[0]));
    return text;
}

// A sign that many marks or ships share tells the least, so it comes last.
std::string SignOf(const Targets& targets) {
    // For a mark's output together with shards this gives "shard", even if the mark comes first.
    // If all goals are numbered, the sign of the first one has to do.
    for (const Target& target : targets)
        if (!IsNumbered(target.goal))
            return Row(target.goal).sign;
    return FirstRow(targets).sign;
}

// Writes a bonus in the manner of the first target, whatever the others are. The value is expected
// in the sense of the goal, so a positive one takes off where the row shows a minus.
std::string ValueText(const Targets& targets, const BigDouble& bonus) {
    const auto& [before, decimals, after] = FirstRow(targets).shown;
    // A bonus of -3 to a goal shown with '-' is written with "+" and 3. Display gets the value
    // turned positive, so no two signs meet.
    if (*before == '-') // a reduction may turn out to add
        return (bonus < 0 ? "+" + Display(-bonus, decimals) : before + Display(bonus, decimals)) + after;
    // Whole amounts are cut before Display sees them, so its rounding can't promise one more than
    // the bonus gives: 2.7 counts as 2.
    return before + Display(decimals == WholeNumber ? Truncate(bonus) : bonus, decimals) + after;
}

// Gives the sign character and the amount with its unit apart from each other. The sign comes
// straight from the row, so the amount should be positive.
Step StepOf(const Targets& targets, const BigDouble& amount) {
    const Shown& shown = FirstRow(targets).shown;
    // Compares the characters and not the pointers, and applies to goals counted in ticks: an
    // amount of 1 gets " tick", while 2 keeps " ticks" and seconds keep " sec".
    const std::string unit = amount == 1 && std::string_view(shown.after) == ticksOff.after ? " tick" : shown.after;
    // Below 1000 the amount fits a double with ease and is written by Plain; from 1000 on Display
    // writes it as a whole number.
    return {shown.before[0], (amount < 1000 ? Plain(amount.ToDouble()) : Display(amount, WholeNumber)) + unit};
}

// Three ranks' worth of wording lives in the table: the counter for Rank of ship 3 gives "ranks of
// ship 3".
std::string TextOf(Counter count) {
    return FillPattern(counts[static_cast<std::size_t>(count.what)].text, std::to_string(count.number));
}

// The same counter gives "rank of ship 3" here, for a sentence about a single one.
std::string TextOfOne(Counter count) {
    return FillPattern(counts[static_cast<std::size_t>(count.what)].one, std::to_string(count.number));
}

// Sorts a target to a ship mostly by where its goal stands in the order of Goal, so inserting or
// moving a goal can change the answer. The tests go from the end of that order to its start, and
// each relies on the ones before it having returned.
int ShipOf(Target target) {
    // InnovationCores stands far ahead of AcademyPoints in the order and has to be named by
    // itself.
    if (target.goal >= AcademyPoints || target.goal == InnovationCores)
        return 7;
    // From Shards up to the goal before ResearchPoints the answer is 5, from there up to the goal
    // before AcademyPoints it is 6.
    if (target.goal >= Shards)
        return target.goal >= ResearchPoints ? 6 : 5;
    // Has to come before the last line, which would take the joint number of ship and install for
    // a ship.
    if (target.goal == Install)
        return target.number / InstallNumber(1, 0);
    // From CrewPrice on the number is the ship, and goals without one have 0, which becomes 1. A
    // loadout answers 4 at least: ship 2 gives 4, ship 6 gives 6. Goals before CrewPrice give 1.
    return target.goal >= CrewPrice ? std::max(target.number, target.goal == LoadoutPurchases ? 4 : 1) : 1;
}

// The same for a counter, again by the order of the enum: from Operations on the answer is 5 for
// Operations, 7 for Missions and 6 for what lies between. Before that, ranks and crews name their
// own ship, automations give 4 and the rest 1.
int ShipOf(Counter count) {
    if (count.what >= Operations)
        return count.what == Missions ? 7 : count.what == Operations ? 5 : 6;
    return count.what == Rank || count.what == Crew ? count.number : count.what == Automations ? 4 : 1;
}
