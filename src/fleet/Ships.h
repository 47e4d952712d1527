#pragma once

#include "base/Numbered.h"
#include "mechanisms/Targets.h"

struct RankStep {
    int from;
    double factor;
};

// The price of the next crew member is
// unlockCost * crewFactor * (E / crewStart + E / crewGrowth * crew) ^ (crew * extra), E being crewCostExponent;
// extra is extraStart, and from extraFrom crew on grows by extraStep for each one beyond extraBefore.
struct Ship {
    const char *name, *tree, *feature;  // the feature that opens with her
    const char* laterFeature = nullptr; // and in later loops, if not the same
    const char* deeds;                  // what she ranks up by
    BigDouble unlockCost;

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
    Targets evolutionRaises;
    int maxEvo;
    std::array<BigDouble, 7> evolutionBonus; // by stage, from the first on; a stage without one gives 1
};

struct InstallRow {
    const char* name;
    Counter count;
    Targets raises;
    int maxLevel;
    float baseBonus, requirement;
};

using InstallTable = Table<Table<InstallRow, installCount>, treeCount>;

extern const Table<Ship, shipCount> startShips;
extern const InstallTable startInstalls;
