#pragma once

#include "base/Numbered.h"
#include "mechanisms/Targets.h"

#include <vector>

// One of an upgrade's bonuses. From its level on it gives its amount to the power of the level less the offset; if it
// shortens the tick, so many times its amount in seconds.
struct Tier {
    enum Form { Usual, ThreeDecimals, SinglePrecision };

    int from, offset;
    Targets raises;
    float amount;
    Form form = Usual;
    int markedFrom = from; // when the page calls it reached

    BigDouble Bonus(int level) const;
    bool IsSeconds() const { return raises == Goal::TickReduction; }
};

// Prices meet a wall at each of the levels 100 to 400: a further factor of base ^ (exponent + slope * (level - offset)).
constexpr int wallCount = 4;
struct Wall {
    BigDouble base, exponent;
};
using Walls = Numbered<Wall, wallCount>;

// A shard upgrade. Its price is startCost * (costExponent + level * growthExponent) ^ level, times its walls.
struct Milestone {
    struct Steepness {
        double slope = 0; // 0: the upgrade doesn't meet this wall
        int offset = 0;
    };
    // From this level on, a factor of 1 + base ^ level for every hundred levels.
    struct LastWall {
        int from;
        double base;
    };

    const char* name;
    int unlockReq; // levels of all upgrades together
    BigDouble startCost, costExponent, growthExponent;
    Steepness steepness[wallCount];
    LastWall lastWall;
    std::vector<Tier> tiers;

    BigDouble Cost(int level, const Walls& walls) const;
};

extern const Table<Milestone, milestoneCount> startMilestones;
extern const Walls startWalls;
