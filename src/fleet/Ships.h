#pragma once

#include "base/Numbered.h"
#include "mechanisms/Bonuses.h"

constexpr int shipCount = 8;
constexpr int treeCount = 7; // ship 8 has no installs
constexpr int installCount = 11;

// What installs and evolutions raise; several at once are combined.
using Raises = unsigned;
namespace raises {
constexpr Raises Quorbs = 1 << 0;
constexpr Raises AllMarks = 1 << 9; // between them the eight marks
constexpr Raises Hardware = 1 << 10;
constexpr Raises Software = 1 << 11;
constexpr Raises ModPoints = 1 << 12;
constexpr Raises Shards = 1 << 13;
constexpr Raises ResearchPoints = 1 << 14;
constexpr Raises AcademyPoints = 1 << 15;
constexpr Raises Materials = 1 << 16;
constexpr Raises StartOperations = 1 << 17;
constexpr Raises MK(int mark) {
    return 1u << mark;
}
constexpr Raises Marks(int first, int last) {
    return (2u << last) - MK(first);
}
}

std::vector<Target> TargetsOf(Raises what);
std::string TextOf(Raises what);   // "MK1 to MK3 output and academy points"
std::string SignOf(Raises what);   // the name of a picture for it
std::string TextOf(Counted count); // "generators bought"

struct RankStep {
    int from;
    double factor;
};

// The price of the next crew member is
// unlockCost * crewFactor * (E / crewStart + E / crewGrowth * crew) ^ (crew * extra), E being crewCostExponent;
// extra is extraStart, and from extraFrom crew on grows by extraStep for each one beyond extraBefore.
struct Ship {
    const char *name, *tree, *feature; // the feature that opens with her
    const char* deeds;                 // what she ranks up by
    BigDouble unlockCost;
    bool featureExists; // or she can't be built yet

    double crewFactor, crewCostExponent;
    double crewStart, crewGrowth;
    bool crewInDouble; // else the base is computed in single precision
    int extraFrom, extraBefore;
    float extraStart, extraStep;

    int startRankRequirement;
    float rankExponent;
    BigDouble (*rankBase)(const Ship& ship, int rank);
    std::array<RankStep, 10> rankSteps;

    double evolutionFactor; // times the crew price
    Raises evolutionRaises;
    int maxEvo;
    std::array<BigDouble, 7> evolutionBonus; // by stage, from the first on
};

struct Install {
    const char* name;
    Counted count;
    Raises raises;
    int maxLevel;
    float baseBonus, requirement;
};

extern const Numbered<Ship, shipCount> startShips;
extern const Numbered<Numbered<Install, installCount>, treeCount> startInstalls;
