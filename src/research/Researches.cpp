/*
 * Sets the starting values of the researches and does the sums on them: the price of the next
 * level, and what the levels reached give to one target. No progress is kept here, so callers pass
 * the levels in. Two ways of counting meet: Cost takes the levels already reached, from 0, while
 * Amount, Raises and Feeds take the number of a level, from 1. Bonus joins those three, going up
 * from the first level and folding in the amount of each one that feeds the target.
 */
#include "research/Researches.h"

#include <algorithm>

namespace {

using enum Goal;

// Up to this number a research has three levels, after it six. The opens column counts on that: 40
// * 3 = 120 levels, so the 41st opens at 119 and the 42nd at 120, and ten more with six levels
// each make 180, where the 51st opens. Moving the bound alone would put the two out of step.
constexpr int lastShortResearch = 40;

// One entry for each of six levels, paired by position with the amounts beside it in the table.
// FIELD MANUALS gives 1.5 to MissionXP at level 1, 1.25 to Materials at 2, 4 and 6, and 1.5 to
// AcademyPoints at 3 and 5. It has to stand above the table, which copies it while the globals of
// this file are set up from top to bottom.
const std::vector<Targets> fieldwork = {MissionXP, Materials, AcademyPoints, Materials, AcademyPoints, Materials};
// A single entry with several targets, so one level raises them all by the same amount: level 2 of
// ROOMIER HULLS gives 5 to each. As separate entries they would take turns, level by level.
constexpr Targets points = Each(RankPoints, 1, treeCount) + LevelPoints;

}

// The 41st opens when all but one level before it are done, the 51st when all are: no price up to there may stand out.
// clang-format off
const Table<Research, researchCount> startResearches = {{
    // name                    opens price   growth its levels give, by turns                    and raise, by turns
    // 1
    {"ROOMIER PIGGY BANK",     0,    20.f,   5.f,   {1.2f},                                      {BankCap}},
    {"QUORB ANATOMY",          0,    200.f,  5.f,   {1.5},                                       {Quorbs}},
    {"STUDY HABITS",           1,    1e3f,   5.f,   {1, 2, 3},                                   {LevelPoints}},
    {"TICK TRIMMING",          2,    1e4f,   10.f,  {0.05f},                                     {TickReduction}},
    {"COMPOUND INTEREST",      3,    1e5f,   10.f,  {1.05f, 1.08f, 1.1f},                        {BankExponent}},
    {"LOOP TOPOLOGY",          5,    1e6f,   10.f,  {1.1},                                       {ModPoints}},
    {"QUORB NUTRITION",        7,    1e7f,   20.f,  {1.5},                                       {Quorbs}},
    {"ROCK READING",           9,    1e8f,   20.f,  {1.25},                                      {Shards}},
    {"CARBON PRESS",           10,   1e9f,   20.f,  {500, 600, 700},                             {Diamonds}},
    {"SHARPER PENCILS",        12,   1e10f,  20.f,  {3.f},                                       {ResearchPoints}},
    // 11
    {"FIRST AND FIFTH",        14,   1e11f,  20.f,  {1.25f},                                     {MK(1) + MK(5)}},
    {"NIGHT SCHOOL",           16,   1e12f,  20.f,  {2, 3, 4},                                   {LevelPoints}},
    {"CREATIVE ACCOUNTING",    18,   1e13f,  20.f,  {1.12f, 1.15f, 1.18f},                       {BankExponent}},
    {"CLEAN PETRI DISHES",     20,   1e14f,  20.f,  {3.f},                                       {ResearchPoints}},
    {"KNOT THEORY",            22,   1e15f,  20.f,  {1.1},                                       {ModPoints}},
    {"QUORB LULLABIES",        24,   1e16f,  20.f,  {2.0},                                       {Quorbs}},
    {"SHORTER SECONDS",        26,   1e17f,  20.f,  {0.05f},                                     {TickReduction}},
    {"CRYSTAL GROWTH",         28,   1e18f,  20.f,  {1.2},                                       {Shards}},
    {"EVEN NUMBERS",           30,   1e19f,  20.f,  {1.25f},                                     {MK(2) + MK(4)}},
    {"WIDER NOZZLES",          32,   1e20f,  20.f,  {2.f},                                       {ScientistsAPrint}},
    // 21
    {"BETTER COFFEE",          34,   1e21f,  20.f,  {2.f},                                       {ResearchPoints}},
    {"SLEEP LEARNING",         36,   5e21f,  20.f,  {3, 4, 5},                                   {LevelPoints}},
    {"QUORB GENETICS",         38,   3e22f,  20.f,  {2.0},                                       {Quorbs}},
    {"RULE OF THREE",          40,   2e23f,  20.f,  {1.25f},                                     {MK(3) + MK(6)}},
    {"SEISMIC ECHOES",         42,   1e24f,  20.f,  {1.2},                                       {Shards}},
    {"VAULT GEOMETRY",         44,   1e25f,  20.f,  {1.25f},                                     {BankCap}},
    {"DEJA VU",                46,   1e26f,  20.f,  {1.1},                                       {ModPoints}},
    {"CITATION ENGINE",        48,   1e27f,  20.f,  {1.5f},                                      {ResearchPoints}},
    {"QUORB PHOTOSYNTHESIS",   50,   1e28f,  20.f,  {2.0},                                       {Quorbs}},
    {"LOWER DECKS",            52,   1e29f,  20.f,  {1.25f},                                     {Marks(1, 3)}},
    // 31
    {"FAULT LINES",            54,   1e30f,  50.f,  {1.25},                                      {Shards}},
    {"DIAMOND RAIN",           56,   1e31f,  50.f,  {800, 900, 1000},                            {Diamonds}},
    {"MONEY TREE",             59,   1e32f,  50.f,  {1.2f, 1.22f, 1.25f},                        {BankExponent}},
    {"CLOCK SURGERY",          62,   1e33f,  50.f,  {0.05f},                                     {TickReduction}},
    {"LOOP MOMENTUM",          65,   1e34f,  50.f,  {1.f},                                       {Quorbs}, Research::ByLoops},
    {"CAUSAL SHORTCUTS",       68,   1e35f,  50.f,  {1.15},                                      {ModPoints}},
    {"HIVE MIND",              71,   1e36f,  50.f,  {1.5f},                                      {ResearchPoints}},
    {"BIO-INK",                74,   1e37f,  50.f,  {2.f},                                       {ScientistsAPrint}},
    {"UPPER DECKS",            77,   5e37f,  50.f,  {1.5f},                                      {Marks(4, 6)}},
    {"GRADUATION",             80,   2e38f,  50.f,  {10},                                        {LevelPoints}},
    // 41
    {"QUORB FUSION",           119,  1e42,   10.f,  {2.0},                                       {Quorbs}},
    {"CLOSED TIMELINES",       120,  3e42,   30.f,  {1.15},                                      {ModPoints}},
    {"FIELD MANUALS",          121,  1e44,   100.f, {1.5f, 1.25f, 1.5f, 1.25f, 1.5f, 1.25f},     fieldwork},
    {"LONG MEMORY",            122,  1e46,   100.f, {0.002f},                                    {KeptStudies, KeptOperations}},
    {"QUORB SUPERFLUID",       123,  1e49,   100.f, {3.0},                                       {Quorbs}},
    {"MASTER CLASS",           124,  1e52,   100.f, {10, 12, 14, 16, 18, 20},                    {LevelPoints}},
    {"MANTLE TAPPING",         125,  1e55,   100.0, {1.25},                                      {Shards}},
    {"COMMON DRIVESHAFT",      126,  1e57,   100.0, {1.2},                                       {AllOutput}},
    {"THEORY OF LUCK",         127,  3e58,   100.0, {3.f, 1.5f, 1.5f, 1.5f, 2, 5},
        {ChestTokens, BankFill, BankCap, DailyTokens, DailyDiamonds, ChestDiamonds}},
    {"FIRST SYNTHESIS",        128,  1e60,   100.0, {100.0, 0.1f, 2.0, 2.0, 2.0, 2.0},
        {Quorbs, TickReduction, ModPoints, AcademyPoints, AllOutput, Shards}},
    // 51
    {"STONE ARCHIVES",         180,  1e71,   1e4f,  {0.003f},                                    {KeptStudies, KeptOperations}},
    {"QUORB PLASMA",           180,  1e74,   1e4f,  {100.0},                                     {Quorbs}},
    {"COMET HERDING",          180,  1e78,   1e4f,  {5.0},                                       {Shards}},
    {"TENURE",                 181,  1e82,   1e4f,  {5, 5, 5, 10, 10, 10},                       {LevelPoints}},
    {"ALIEN PHRASEBOOK",       182,  1e85,   1e4f,  {2.f, 1.5f, 2.f, 1.5f, 2.f, 1.5f},           fieldwork},
    {"BRAIDED TIME",           184,  1e88,   1e4f,  {3.0},                                       {ModPoints}},
    {"FRICTIONLESS GEARS",     194,  1e91,   1e4f,  {3.0},                                       {AllOutput}},
    {"WARP LOGISTICS",         194,  1e94,   1e4f,  {1.1f, 20, 1.1f, 10, 1.1f, 5},
        {MissionSpeed, {FreeUnits, 1}, MissionSpeed, {FreeUnits, 2}, MissionSpeed, {FreeUnits, 3}}},
    {"QUORB CONDENSATE",       198,  1e97,   1e4f,  {1e3},                                       {Quorbs}},
    {"SECOND SYNTHESIS",       200,  1e100,  1e4,   {1e6, 2.f, 20.0, 3.0, 20.0, 20.0},
        {Quorbs, Materials, ModPoints, AcademyPoints, AllOutput, Shards}},
    // 61
    {"CRYSTAL ARCHIVES",       200,  1e105,  1e4f,  {0.005f},                                    {KeptStudies, KeptOperations}},
    {"PREFAB HABITATS",        202,  1e109,  1e4f,  {1.25f, 1.5f, 1.25f, 1.5f, 1.25f, 1.5f},     {ProjectTime, ProjectPrice}},
    {"DARK QUORBS",            204,  1e113,  1e4f,  {1e4},                                       {Quorbs}},
    {"UNBREAKABLE LATTICE",    210,  1e116,  1e4,   {2, 10.0, 10.0, 10.0, 10.0, 10.0},
        {ShardLevelCap, Shards, Shards, Shards, Shards, Shards}},
    {"PARADOX HARVEST",        220,  1e121,  1e4,   {5.0},                                       {ModPoints}},
    {"EMERITUS",               230,  1e128,  1e4,   {10, 10, 10, 15, 15, 15},                    {LevelPoints}},
    {"PLANETARY ATLAS",        235,  1e131,  1e4,   {2.f, 2.f, 3.f, 2.f, 3.f, 2.f},              fieldwork},
    {"ROOMIER HULLS",          240,  1e134,  1e4,   {2, 5, 5, 10, 10, 15},
        {InstallMaximum, points, points, points, points, points}},
    {"SELF-WINDING ENGINES",   245,  1e137,  1e4,   {5.0},                                       {AllOutput}},
    {"THIRD SYNTHESIS",        250,  1e143,  1e4,   {1e10, 3.0, 100.0, 5.f, 1.2f, 20.0},
        {Quorbs, Materials, ModPoints, AcademyPoints, MissionSpeed, AllOutput}},
    // 71
    {"ETERNAL ARCHIVES",       260,  1e149,  1e4,   {0.01f},                                     {KeptStudies, KeptOperations}},
    {"LIVING CONCRETE",        265,  1e152,  1e4,   {1.5f, 2.f, 2.f, 2.f, 2.f, 2.f},
        {ProjectTime, ProjectPrice, ProjectPrice, ProjectPrice, ProjectPrice, ProjectPrice}},
    {"QUORB SINGULARITY",      270,  1e154,  1e4,   {1e6},                                       {Quorbs}},
    {"NEUTRON QUARRY",         275,  1e155,  1e4,   {20.0},                                      {Shards}},
    {"YESTERDAY'S TOMORROW",   280,  1e157,  1e4,   {10.0},                                      {ModPoints}},
    {"LIFETIME AWARD",         285,  1e159,  1e4,   {15, 15, 15, 20, 20, 20},                    {LevelPoints}},
    {"GALACTIC CENSUS",        290,  1e161,  1e4,   {3.f, 3.f, 5.f, 3.f, 5.f, 3.f},              fieldwork},
    {"FLEET OVERHAUL",         295,  1e163,  1e4,   {1.3f},
        {{ShipInstalls, 1}, {ShipInstalls, 2}, {ShipInstalls, 3}, {ShipInstalls, 4}, {ShipInstalls, 5}, {ShipInstalls, 6}},
        Research::OneAmount},
    {"PERPETUAL MOTION",       300,  1e165,  1e4,   {5.0},                                       {AllOutput}},
    {"FINAL SYNTHESIS",        305,  1e167,  1e4,   {1e20, 5.0, 1e3, 10.f, 1.25f, 100.0},
        {Quorbs, Materials, ModPoints, AcademyPoints, MissionSpeed, AllOutput}},
}};
// clang-format on

int MaxResearchLevel(int research) {
    // Researches count from 1: 40 gives 3 and 41 gives 6. The lists in the table are read round
    // and round up to this level, so two targets share six levels as three each.
    return research <= lastShortResearch ? 3 : 6;
}

// The level is the number already reached, so 0 asks for the price of the first. LOOP TOPOLOGY
// costs 1e6, 1e7 and 1e8 for 0, 1 and 2. Passing the number of the level being bought would charge
// one growth too many.
BigDouble Research::Cost(int level) const {
    return startCost.value * Pow(growth.value, level);
}

// An entry may name several targets, so this looks for the one asked about inside it. Levels start
// at 1: for 0, Raises would wrap to a huge unsigned number, and the remainder would pick an entry
// that belongs to another level.
bool Research::Feeds(int level, Target target) const {
    return std::ranges::count(Raises(level), target) > 0;
}

// The levels are replayed one by one, since both amount and target may change between them.
// UNBREAKABLE LATTICE gives its first level to ShardLevelCap, so at level 4 three amounts of 10 go
// to Shards. Nothing caps the number here: a seventh level would begin the lists again, so it has
// to stay within MaxResearchLevel.
Number Research::Bonus(Target target, int reached) const {
    // The form decides as well as the goal: the amounts of LOOP MOMENTUM add up whatever IsSum
    // says of its target, so three levels of 1 make 3, where a product would stay at 1.
    const bool adds = IsSum(target.goal) || form == ByLoops;
    // Starts at the value its operation leaves unchanged, which is also the answer when no level
    // feeds the target. From 0 a product would stay 0, and from 1 a sum would come out one too
    // high.
    Number bonus = adds ? 0 : 1;
    for (int level = 1; level <= reached; ++level)
        if (Feeds(level, target))
            bonus = adds ? bonus + Amount(level) : bonus * Amount(level);
    // For ByLoops this is the sum for a single loop, still to be multiplied by the loops filled.
    // Before the first level it is 0, not the 1 of a product.
    return bonus;
}
