#include "mechanisms/Targets.h"

#include "base/Names.h"
#include "ui/Converter.h"

#include <algorithm>
#include <cctype>
#include <vector>

namespace {

using enum Goal;
using enum Counted;

enum AddsUp { Product, Sum };

struct Shown {
    const char* before;
    Decimals decimals;
    const char* after;
};
constexpr Shown factor{"x", TwoDecimals, ""};
constexpr Shown divider{"/", TwoDecimals, ""};
constexpr Shown amount{"+", TwoDecimals, ""};
constexpr Shown whole{"+", WholeNumber, ""}; // of which a fraction counts for nothing
constexpr Shown secondsOff{"-", TwoDecimals, " sec"};

enum Per { Once, PerMark, PerShip, PerInstall };

std::string NameOf(Per per, int number) {
    if (per == PerInstall)
        return "install " + std::to_string(number % InstallNumber(1, 0)) + " of " + NameOf(PerShip, number / InstallNumber(1, 0));
    return (per == PerMark ? "MK" : "ship ") + std::to_string(number);
}

struct GoalRow {
    Goal id;
    AddsUp addsUp;
    Per per;
    const char* text; // {} stands for the marks, ships or installs
    const char* sign;
    Shown shown;
};

struct CountRow {
    Counted id;
    const char* text;
};

// clang-format off
constexpr GoalRow goals[] = {
    // goal           adds up  exists      is called                   sign          shown as
    {Quorbs,          Product, Once,       "Quorb production",         "quorb",      factor},
    {Output,          Product, PerMark,    "{} output",                "generators", factor},
    {AllOutput,       Product, Once,       "all generators",           "generators", factor},
    {MarkPrice,       Product, PerMark,    "{} price",                 "generators", divider},
    {BoughtAtOnce,    Product, PerMark,    "{} bought at once",        "generators", factor},
    {Hardware,        Product, Once,       "hardware upgrades",        "chip",       factor},
    {Software,        Product, Once,       "software upgrades",        "chip",       factor},
    {TickReduction,   Sum,     Once,       "tick length",              "hourglass",  secondsOff},
    {ModPoints,       Product, Once,       "mod points",               "modPoint",   factor},
    {Shards,          Product, Once,       "shards",                   "shard",      factor},
    {ResearchPoints,  Product, Once,       "research points",          "research",   factor},
    {AcademyPoints,   Product, Once,       "academy points",           "academy",    factor},
    {Materials,       Product, Once,       "materials",                "material",   factor},
    {StartOperations, Sum,     Once,       "operations in a new loop", "operation",  amount},
    {CrewPrice,       Product, PerShip,    "crew price of {}",         "player",     divider},
    {FreeCrew,        Sum,     Once,       "free crew",                "player",     whole},
    {FreeRanks,       Sum,     PerShip,    "free ranks of {}",         "upgrades",   whole},
    {ShipInstalls,    Product, PerShip,    "installs of {}",           "fleet",      factor},
    {Install,         Product, PerInstall, "{}",                       "fleet",      factor},
    {InstallMaximum,  Product, Once,       "highest install levels",   "fleet",      factor},
};

constexpr CountRow counts[] = {
    {Nothing,              ""},
    {GeneratorsBought,     "generators bought"},
    {MK2Bought,            "MK2 bought"},
    {MK3Bought,            "MK3 bought"},
    {HardwareLevels,       "hardware levels"},
    {SoftwareLevels,       "software levels"},
    {TechLevels,           "tech upgrade levels"},
    {ModifierLevels,       "loop modifier levels"},
    {LoopsDone,            "loop goals reached"},
    {LoopResets,           "loops"},
    {Automations,          "automations"},
    {Ticks,                "ticks in this loop"},
    {Operations,           "mining operations"},
    {Studies,              "studies"},
    {StudiesAndOperations, "studies and mining operations"},
    {FullResearches,       "finished research"},
    {ResearchLevels,       "research levels"},
    {Missions,             "missions"},
};
// clang-format on

constexpr bool HasAllInOrder(const auto& rows, auto end) {
    int next = 0;
    for (const auto& row : rows)
        if (static_cast<int>(row.id) != next++)
            return false;
    return next == static_cast<int>(end);
}
static_assert(HasAllInOrder(goals, Goal::goalCount), "one row a goal, in the order of Goal");
static_assert(HasAllInOrder(counts, Counted::count), "one row a count, in the order of Counted");

const GoalRow& Row(Goal goal) {
    return goals[static_cast<std::size_t>(goal)];
}

const GoalRow& FirstRow(const Targets& targets) {
    assert(!targets.empty());
    return Row(targets.begin()->goal);
}

// "a", "a and b", "a, b and c"
std::string Listed(const std::vector<std::string>& parts) {
    std::string text;
    for (std::size_t i = 0; i < parts.size(); ++i)
        text += (i == 0 ? "" : i + 1 < parts.size() ? ", " : " and ") + parts[i];
    return text;
}

// "MK1 to MK3 and MK5"
std::string Numbers(Per per, const Target* first, const Target* end) {
    std::vector<std::string> parts;
    while (first != end) {
        const Target* last = first;
        while (last + 1 != end && last[1].number == last->number + 1)
            ++last;
        if (last - first < 2)
            last = first;
        parts.push_back(NameOf(per, first->number) + (last == first ? "" : " to " + NameOf(per, last->number)));
        first = last + 1;
    }
    return Listed(parts);
}

}

bool IsSum(Goal goal) {
    return Row(goal).addsUp == Sum;
}

bool IsNumbered(Goal goal) {
    return Row(goal).per != Once;
}

BigDouble Neutral(const Targets& targets) {
    return FirstRow(targets).addsUp == Sum ? 0 : 1;
}

std::string TextOf(const Targets& targets) {
    std::vector<std::string> parts;
    for (const Target* first = targets.begin(); first != targets.end();) {
        const GoalRow& row = Row(first->goal);
        const Target* end = std::find_if(first, targets.end(), [&](const Target& target) { return target.goal != row.id; });
        parts.push_back(row.per == Once ? row.text : FillPattern(row.text, Numbers(row.per, first, end)));
        first = end;
    }
    std::string text = Listed(parts);
    if (!text.empty())
        text[0] = static_cast<char>(std::toupper(text[0]));
    return text;
}

// A sign that many marks or ships share tells the least, so it comes last.
std::string SignOf(const Targets& targets) {
    for (const Target& target : targets)
        if (!IsNumbered(target.goal))
            return Row(target.goal).sign;
    return FirstRow(targets).sign;
}

std::string ValueText(const Targets& targets, const BigDouble& bonus) {
    const auto& [before, decimals, after] = FirstRow(targets).shown;
    return before + Display(decimals == WholeNumber ? Truncate(bonus) : bonus, decimals) + after;
}

std::string TextOf(Counted count) {
    return counts[static_cast<std::size_t>(count)].text;
}
