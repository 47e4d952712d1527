/*
 * Prices the shard upgrades and works out the bonus of each of their tiers from the level alone.
 * Cost starts from a power whose base grows with the level, multiplies in the walls met so far,
 * then the last wall. Bonus gives for one tier either a factor or seconds off the tick. Neither
 * changes the tables, and the walls come in as an argument, one set for whichever upgrade is
 * priced.
 */
#include "shards/Milestones.h"

#include <cmath>

namespace {

using enum Goal;
using enum Tier::Form;

// Both the distance between the walls and the step in which the last wall's power rises, so
// changing it moves both.
constexpr int levelsAWall = 100;
constexpr int fullSecondsFrom = 100;
// What the tick tiers reach by themselves at level 100: 0.01 for each of 100 - 70 = 30 steps.
// Level 99 gives 0.29, so the cap follows without a jump; another amount or offset in the table
// would make one.
constexpr float fullSeconds = 0.3f;

}

// clang-format off
const Walls startWalls = {{{{100, 2}, {8, 1.12}, {8, 1.12}, {100, 1.45}}}};

// Walls that a row leaves out keep the slope 0 and are skipped, and each row's last wall begins a
// hundred levels after the last one it lists. A sixth value in a tier only moves markedFrom: the
// AllOutput tier of COMET HEART pays from level 25 but is marked at 30.
const Table<Milestone, milestoneCount> startMilestones = {{
    // name                opens  price  base  growth walls at 100 to 400: slope, offset                   last wall
    //  tiers: from level, offset, raises, amount
    {"QUORB POLISH",       0,     2,     1.2,  0.005, {{0.5, 70}, {0.32, 1}, {0.25, 1}, {0.44, 60}},       {500, 1.06}, {
        {1, 0, Quorbs, 1.1f}, {25, 20, MK(5), 1.1f}, {50, 45, Shards, 1.05f}}},
    {"LOOP LENS",          10,    1000,  1.2,  0.005, {{0.51, 70}, {0.32, 1}, {0.25, 1}, {0.42, 60}},      {500, 1.08}, {
        {1, 0, ModPoints, 1.05f}, {25, 20, MK(4), 1.1f}, {50, 45, Quorbs, 1.1f}}},
    {"CRYSTAL BEARINGS",   40,    3e5,   1.2,  0.005, {{0.52, 70}, {0.32, 1}, {0.25, 1}, {0.39, 60}},      {500, 1.09}, {
        {1, 0, MK(1), 1.1f}, {25, 20, MK(2), 1.1f}, {50, 45, MK(3), 1.1f}}},
    {"QUARTZ CLOCK",       80,    1e8,   1.2,  0.005, {{0.53, 70}, {0.27, 1}, {0.23, 1}, {0.21, 150}},     {500, 1.11}, {
        {1, 0, ModPoints, 1.03f}, {25, 20, ModPoints, 1.02f}, {50, 45, ModPoints, 1.02f}, {75, 70, TickReduction, 0.01f}}},
    {"SHARD-TIPPED DRILL", 130,   3e10,  1.2,  0.005, {{0.53, 70}, {0.29, 1}, {0.22, 1}, {0.41, 70}},      {500, 1.12}, {
        {1, 0, Shards, 1.05f}, {25, 20, Quorbs, 1.08f}, {50, 45, MK(5), 1.08f}}},
    {"GLASS CONVEYORS",    200,   1e13,  1.2,  0.005, {{0.55, 70}, {0.29, 1}, {0.22, 1}, {0.43, 150}},     {500, 1.13}, {
        {1, 0, MK(2), 1.06f}, {25, 20, MK(3), 1.06f}, {50, 45, MK(4), 1.06f}}},
    {"TWIN PRISM",         270,   3e15,  1.2,  0.005, {{0.56, 70}, {0.29, 1}, {0.2, 50}, {0.18, 250}},     {500, 1.14}, {
        {1, 0, Quorbs, 1.05f}, {25, 20, ModPoints, 1.02f}, {50, 45, Quorbs, 1.05f}, {75, 70, ModPoints, 1.02f}}},
    {"RESONANT LATTICE",   340,   1e18,  1.2,  0.005, {{0.56, 70}, {0.19, 1}, {0.18, 70}, {0.19, 300}},    {500, 1.15}, {
        {1, 0, Quorbs, 1.04f}, {10, 8, MK(1) + MK(2), 1.02f}, {25, 20, Quorbs, 1.04f}, {50, 45, MK(3) + MK(4), 1.03f},
        {75, 70, Quorbs, 1.05f}}},
    {"DEEP FOUNDRY",       430,   3e20,  1.2,  0.005, {{0.58, 70}, {0.22, 1}, {0.22, 70}, {0.27, 250}},    {500, 1.16}, {
        {1, 0, MK(5), 1.05f}, {25, 20, MK(4), 1.05f}, {50, 45, MK(3), 1.05f}}},
    {"SEED CRYSTALS",      530,   1e23,  1.2,  0.005, {{0.59, 70}, {0.22, 1}, {0.22, 70}, {0.37, 300}},    {500, 1.17}, {
        {1, 0, MK(2), 1.05f}, {25, 20, MK(1), 1.05f}, {50, 45, MK(6), 1.1f}}},
    {"THREEFOLD FACET",    630,   3e25,  1.2,  0.005, {{0.6, 70}, {0.2, 1}, {0.2, 70}, {0.31, 350}},       {500, 1.18}, {
        {1, 0, MK(3), 1.04f}, {25, 20, MK(3), 1.04f}, {50, 45, MK(3), 1.04f}, {75, 70, MK(3), 1.04f}}},
    {"BONANZA VEIN",       730,   1e28,  1.2,  0.005, {{0.58, 70}, {0.13, 50}, {0.13, 180}, {0.07, 390}},  {500, 1.19}, {
        {1, 0, Shards, 1.03f}, {10, 8, ModPoints, 1.02f}, {25, 20, ModPoints + Shards, 1.01f}, {50, 45, MK(6), 1.1f},
        {75, 70, ModPoints + Shards, 1.02f}}},
    {"THUNDER EGG",        830,   3e30,  1.2,  0.005, {{0.62, 70}, {0.15, 1}, {0.15, 150}, {0.07, 390}},   {500, 1.2}, {
        {1, 0, Quorbs, 1.05f}, {25, 20, Quorbs, 1.05f}, {50, 45, Quorbs, 1.05f}}},
    {"TUNING FORK",        930,   1e33,  1.2,  0.005, {{0.63, 70}, {0.13, 1}, {0.13, 180}, {0.07, 380}},   {500, 1.21}, {
        {1, 0, MK(3), 1.06f}, {25, 20, MK(4), 1.06f}, {50, 45, MK(5), 1.06f}, {75, 70, TickReduction, 0.01f}}},
    {"HEXAGON FORGE",      1050,  3e35,  1.2,  0.005, {{0.64, 70}, {0.13, 50}, {0.13, 180}, {0.08, 380}},  {500, 1.22}, {
        {1, 0, MK(6), 1.08f, SinglePrecision}, {25, 20, MK(6), 1.08f}, {50, 45, MK(6), 1.08f}}},
    {"ECHO CHAMBER",       1150,  1e38,  1.2,  0.005, {{0.65, 70}, {0.13, 100}, {0.13, 200}, {0.08, 380}}, {500, 1.23}, {
        {1, 0, ModPoints, 1.03f}, {25, 20, MK(5), 1.08f}, {50, 45, ModPoints, 1.02f}, {75, 70, MK(5), 1.08f}}},
    {"SURVEY SCOPE",       1250,  3e40,  1.2,  0.005, {{0.66, 70}, {0.13, 100}, {0.13, 200}},              {400, 1.24}, {
        {1, 0, Quorbs, 1.1f}, {10, 8, ResearchPoints, 1.03f}, {25, 20, Shards + ResearchPoints, 1.02f},
        {50, 45, ResearchPoints, 1.02f}, {75, 70, ModPoints + ResearchPoints, 1.02f}}},
    {"CORE SAMPLES",       1350,  1e43,  1.2,  0.005, {{0.77, 70}, {0.33, 100}},                           {300, 1.5}, {
        {1, 0, ResearchPoints, 1.03f}, {5, 3, ResearchPoints, 1.02f}, {10, 6, Quorbs, 1.1f}, {25, 19, ModPoints, 1.02f},
        {50, 45, Shards, 1.03f}, {75, 70, ResearchPoints + AcademyPoints, 1.02f}}},
    {"SEVENTH SEAM",       1450,  3e45,  1.2,  0.005, {{0.68, 70}, {0.13, 100}, {0.13, 200}, {0.1, 300}},  {500, 1.25}, {
        {1, 0, MK(7), 1.1f}, {25, 20, MK(7), 1.1f}, {50, 45, MK(7), 1.1f}}},
    {"GLITTER DUST",       1550,  1e48,  1.2,  0.005, {{0.69, 70}, {0.13, 100}, {0.13, 200}, {0.1, 300}},  {500, 1.26}, {
        {1, 0, Quorbs, 1.1f}, {25, 20, MK(2), 1.1f}, {50, 45, Shards, 1.03f}}},
    {"CADET'S CHARM",      1650,  3e50,  1.2,  0.005, {{0.7, 70}, {0.13, 100}, {0.13, 200}, {0.1, 300}},   {500, 1.27}, {
        {1, 0, AcademyPoints, 1.03f}, {25, 20, ModPoints, 1.03f}, {50, 45, ResearchPoints, 1.03f}}},
    {"FOURFOLD CUT",       1750,  1e53,  1.2,  0.005, {{0.71, 70}, {0.13, 100}, {0.13, 200}},              {400, 1.28}, {
        {1, 0, MK(4), 1.08f}, {25, 20, MK(4), 1.08f}, {50, 45, MK(4), 1.08f}, {75, 70, MK(4), 1.08f}}},
    {"GRAND ARRAY",        1850,  3e55,  1.2,  0.005, {{0.72, 70}, {0.13, 100}, {0.13, 200}},              {400, 1.29}, {
        {1, 0, AllOutput, 1.02f}, {10, 8, ModPoints, 1.03f}, {25, 20, AllOutput, 1.02f}, {50, 45, AcademyPoints, 1.02f},
        {75, 70, AllOutput, 1.02f}}},
    {"TIME AMBER",         1950,  1e58,  1.2,  0.005, {{0.76, 67}, {0.13, 100}},                           {300, 1.3}, {
        {1, 0, ModPoints, 1.03f}, {25, 20, ModPoints + Shards + ResearchPoints, 1.02f}, {50, 45, Shards, 1.03f},
        {75, 70, ModPoints, 1.03f}}},
    {"COMET HEART",        2050,  3e60,  1.2,  0.005, {{0.77, 67}},                                        {200, 1.31}, {
        {1, 0, ModPoints + Shards + ResearchPoints, 1.03f}, {25, 20, AllOutput, 1.03f, Usual, 30},
        {50, 45, ModPoints, 1.03f, Usual, 60}}},
    {"CROWN JEWEL",        2150,  1e63,  1.2,  0.005, {{0.8, 67}},                                         {200, 1.32}, {
        {1, 0, Quorbs + ModPoints + ResearchPoints, 1.05f}, {30, 25, AcademyPoints, 1.015f, ThreeDecimals},
        {60, 55, AllOutput + Materials, 1.015f, ThreeDecimals}, {90, 84, Materials, 1.015f, ThreeDecimals},
        {120, 115, AcademyPoints + AllOutput, 1.015f, ThreeDecimals}}},
    {"EIGHTH WONDER",      2250,  3e65,  1.2,  0.005, {{0.46, 82}, {0.13, 100}},                           {300, 1.33}, {
        {1, 0, ModPoints, 1.05f}, {25, 20, MK(8), 1.25f}, {50, 45, ResearchPoints, 1.05f}}},
    {"STAR SAPPHIRE",      2350,  1e68,  1.2,  0.005, {{0.46, 82}, {0.13, 100}},                           {300, 1.34}, {
        {1, 0, AcademyPoints, 1.03f}, {25, 20, MK(1), 1.25f}, {50, 45, Shards, 1.05f}}},
    {"THE LAST VEIN",      2450,  3e70,  1.2,  0.005, {{0.46, 82}, {0.13, 100}},                           {300, 1.35}, {
        {1, 0, ResearchPoints, 1.05f}, {25, 20, Materials, 1.015f, ThreeDecimals}, {50, 45, Materials, 1.015f, ThreeDecimals}}},
}};
// clang-format on

BigDouble Tier::Bonus(int level) const {
    // Has to come before the steps are counted, as they could be negative: at level 10 the tick
    // tier of QUARTZ CLOCK would give 0.01 * (10 - 70) = -0.6 seconds, and a factor would sink
    // below 1.
    if (level < from)
        return Neutral(raises);
    // An offset below the starting level makes a tier begin with several steps at once: from 25
    // with offset 20 it has 5, so an amount of 1.1 starts at about 1.61.
    const int steps = level - offset;
    // Seconds add up step by step where the other tiers multiply, and from level 100 on they no
    // longer grow.
    if (IsSeconds())
        return level < fullSecondsFrom ? amount * static_cast<float>(steps) : fullSeconds;
    // A float ends near 3.4e38, which 1.08 to the power of the level passes at 1153. The result is
    // then infinite, the test fails and the BigDouble below takes over.
    if (form == SinglePrecision)
        if (const float power = std::pow(amount, static_cast<float>(steps)); std::isfinite(power))
            return power;
    // ThreeDecimals ends up here just as Usual does; it makes no difference to the value.
    return Pow(amount, steps);
}

// At level 0 the power is 1 and the price is startCost. The level counts in the base and in the
// exponent, so each step is steeper than the one before: QUORB POLISH costs 2 at level 0, 2 *
// 1.205 = 2.41 at 1 and 2 * 1.25 ^ 10, about 18.6, at 10.
BigDouble Milestone::Cost(int level, const Walls& walls) const {
    BigDouble cost = startCost * Pow(costExponent + level * growthExponent, level);
    const int hundreds = level / levelsAWall;
    // Walls pile up: at level 200 the second joins the first. The bound wallCount keeps higher
    // levels within the arrays, of which steepness counts from 0 and walls from 1. QUORB POLISH
    // meets its first at level 100 with 100 ^ (2 + 0.5 * (100 - 70)) = 100 ^ 17, a factor of 1e34.
    for (int wall = 1; wall <= wallCount && wall <= hundreds; ++wall)
        if (const auto& [slope, offset] = steepness[wall - 1]; slope > 0)
            cost *= Pow(walls[wall].base, walls[wall].exponent.ToDouble() + slope * (level - offset));
    // The power counts all hundreds since level 0, not just those after this wall begins. For
    // QUORB POLISH it is 5 at level 500 and 6 at 600, so the price jumps at each full hundred and
    // climbs with the base in between.
    if (level >= lastWall.from)
        cost *= Pow(1 + Pow(lastWall.base, level), hundreds);
    return cost;
}
