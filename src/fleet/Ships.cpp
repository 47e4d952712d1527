/*
 * Gives the starting figures of the ships and of their installs, with the formulas that turn a
 * rank into a requirement. A ship's row holds a pointer to one of these formulas in rankBase, and
 * the formula gets that same row back as its argument, so a row's numbers and its formula have to
 * be tuned together. Both tables are constinit: all that goes into them must be a constant
 * expression, and they are ready before any code runs. Position is identity here, as the third row
 * is the ship that the loop code knows as 3. In each ship's row evolutionBonus has as many entries
 * as maxEvo.
 */
#include "fleet/Ships.h"

#include <algorithm>

namespace {

using enum Counted;
using enum Goal;

// Grows with the square of the rank, whatever the name says: the rank stands once inside the
// brackets and once outside. Numerator is the hundredths that each rank adds to the factor. With
// 8, rankExponent 1 and a start of 10, as in the first row, rank 0 gives 10, rank 10 gives (0.8 +
// 0.9) * 10 + 10 = 27 and rank 20 gives (1.6 + 0.9) * 20 + 10 = 60.
template <int Numerator>
BigDouble CubicRank(const Ship& ship, int rank) {
    // The divisor has to be a floating-point number, since 8 / 100 in integers is 0 and the rank
    // would then drop out of the brackets. The first product is made in single precision; 0.9 is a
    // double and takes the rest of the sum into double precision. Changing either type can shift a
    // requirement by a tiny amount, which matters where progress is compared with it exactly.
    return (static_cast<float>(rank) * (Numerator / 100.0f) + 0.9) * ship.rankExponent * rank + ship.startRankRequirement;
}

// A wider step every few ranks.
template <int Ranks, int Less = 0>
BigDouble SteppedRank(const Ship& ship, int rank) {
    // The division is between integers, so the factor stays the same for a run of ranks and then
    // goes up by one. It applies to the whole rank, not just to the part after the step, so the
    // requirement jumps there. With Ranks 3 and a start of 5, rank 2 gives 1 * 2 + 5 = 7, rank 3
    // gives 2 * 3 + 5 = 11 and rank 6 gives 3 * 6 + 5 = 23. Less comes off the start: in the row
    // with 23 and a Less of 3, rank 0 gives 20 and rank 3 gives 26.
    return ship.rankExponent * static_cast<float>(rank / Ranks + 1) * static_cast<float>(rank) +
           static_cast<float>(ship.startRankRequirement) - Less;
}

// Has the shape of CubicRank with a tenth per rank and a constant of 1, but is a function of its
// own because it stays in single precision to the end. With rankExponent 0.5 and a start of 5,
// rank 0 gives 5, rank 10 gives 0.5 * 2 * 10 + 5 = 15 and rank 100 gives 0.5 * 11 * 100 + 5 = 555.
BigDouble LoopRank(const Ship& ship, int rank) {
    // Converted once, so that both uses of the rank below are the same float. Whole numbers are
    // exact in a float up to 2^24, far above the ranks that the tables deal with.
    const auto r = static_cast<float>(rank);
    // The f on 0.1f matters: a plain 0.1 would pull the sum into double precision and could change
    // the last digits of the result. The value becomes a BigDouble only on return.
    return ship.rankExponent * (r * 0.1f + 1) * r + static_cast<float>(ship.startRankRequirement);
}

// She counts Quorbs, not deeds.
BigDouble QuorbRank(const Ship& ship, int rank) {
    // The rank enters three times below, once in the base and twice in the exponent, which is why
    // this requirement outruns the other formulas by far.
    const auto r = static_cast<float>(rank);
    // Base and exponent both grow. With unlockCost 1e23 and rankExponent 1, rank 0 gives 1e24 *
    // 1^0 = 1e24, rank 1 gives 1e24 * 2^1.04, about 2.06e24, and rank 10 gives 1e24 * 11^14, about
    // 3.8e38. Rank 100 comes to 101^500 times 1e24, near 1e1026, which no double can hold, so the
    // result has to stay a BigDouble. startRankRequirement is not read here; changing it in a row
    // that uses this formula does nothing to the base requirement.
    return ship.unlockCost * 10 * Pow(ship.rankExponent + ship.rankExponent * r, (r * 0.04f + 1) * r);
}

// Linear within each ten ranks, with a steeper slope from one ten to the next until rank 50. As
// the slope covers all the ranks and not just the new ones, each ten opens with a jump: with
// rankExponent 1 and a start of 10, rank 9 gives 1 * 9 + 10 = 19 and rank 10 gives 11 * 10 + 10 =
// 120. Rank 49 gives 41 * 49 + 10 = 2019 and rank 50 gives 51 * 50 + 10 = 2560.
BigDouble OuroborosRank(const Ship& ship, int rank) {
    // Integer division drops the odd ranks, so 10 to 19 count as one ten. The cap of 5 holds the
    // extra at 50 from rank 50 on; after that each rank adds the same amount, and rank 60 asks for
    // 51 * 60 + 10 = 3070.
    const int extra = 10 * std::min(rank / 10, 5);
    // The extra is added to rankExponent, not multiplied by it, so raising rankExponent by 1 adds
    // just one per rank, in the late tens as in the first.
    return (ship.rankExponent + static_cast<float>(extra)) * static_cast<float>(rank) +
           static_cast<float>(ship.startRankRequirement);
}

}

// clang-format off
constinit const Table<Ship, shipCount> startShips = {{
    {
        .name = "THE CRADLE", .tree = "Gen", .feature = "",
        .deeds = "GENERATORS BOUGHT",
        .unlockCost = 10,
        .crewFactor = 6, .crewCostExponent = 2, .crewStart = 1.2f, .crewGrowth = 4, .crewInDouble = false,
        .extraFrom = 120, .extraBefore = 120, .extraStart = 1, .extraStep = 0.0081f,
        .startRankRequirement = 10, .rankExponent = 1, .rankBase = CubicRank<8>,
        .rankSteps = {{{43, 1.25}, {70, 1.25}, {100, 1.25}, {125, 1.25}}},
        .evolutionFactor = 2e4, .evolutionRaises = Marks(1, 3), .maxEvo = 7,
        .evolutionBonus = {2, 5, 25, 250, 1e4, 1e7, 1e12},
    },
    {
        .name = "THE AUXESIA", .tree = "Tech", .feature = "TECH UPGRADES",
        .deeds = "TECH LEVELS BOUGHT",
        .unlockCost = 4e4,
        .crewFactor = 8, .crewCostExponent = 2, .crewStart = 1.2f, .crewGrowth = 3, .crewInDouble = false,
        .extraFrom = 100, .extraBefore = 99, .extraStart = 1, .extraStep = 0.0135f,
        .startRankRequirement = 5, .rankExponent = 0.5f, .rankBase = CubicRank<9>,
        .rankSteps = {{{40, 1.25}, {60, 1.25}, {80, 1.25}, {100, 1.25}}},
        .evolutionFactor = 4e4, .evolutionRaises = Hardware + Software, .maxEvo = 4,
        .evolutionBonus = {1.5, 3, 10, 100},
    },
    {
        .name = "THE ZAGREUS", .tree = "Loop", .feature = "LOOP MODIFIERS", .laterFeature = "LOOP GOALS",
        .deeds = "LOOP GOALS",
        .unlockCost = 1e18,
        .crewFactor = 1e5, .crewCostExponent = 1.2f, .crewStart = 1, .crewGrowth = 2, .crewInDouble = false,
        .extraFrom = 40, .extraBefore = 39, .extraStart = 1, .extraStep = 0.0235f,
        .startRankRequirement = 5, .rankExponent = 0.5f, .rankBase = LoopRank, .rankSteps = {{{100, 1.25}}},
        .evolutionFactor = 6e4, .evolutionRaises = ModPoints, .maxEvo = 4,
        .evolutionBonus = {2, 5, 25, 250},
    },
    {
        .name = "THE HEPHAESTUS", .tree = "Auto", .feature = "AUTOMATIONS", .laterFeature = "",
        .deeds = "QUORBS MADE",
        .unlockCost = 1e23,
        .crewFactor = 1e6, .crewCostExponent = 1.2f, .crewStart = 1, .crewGrowth = 1.5, .crewInDouble = true,
        .extraFrom = 30, .extraBefore = 29, .extraStart = 1, .extraStep = 0.031f,
        .startRankRequirement = 1, .rankExponent = 1, .rankBase = QuorbRank,
        .rankSteps = {{{65, 1e4}, {80, 1e5}, {90, 1e6}, {100, 1e7}, {110, 1e8}, {120, 1e9}, {130, 1e10}, {140, 1e11}, {150, 1e12}}},
        .evolutionFactor = 8e4, .evolutionRaises = Quorbs, .maxEvo = 5,
        .evolutionBonus = {5, 50, 1e4, 1e9, 1e20},
    },
    {
        .name = "THE DEMETER", .tree = "Shard", .feature = "SHARD MINING",
        .deeds = "MINING OPERATIONS",
        .unlockCost = 1e120,
        .crewFactor = 1e7, .crewCostExponent = 1.2f, .crewStart = 1, .crewGrowth = 1, .crewInDouble = false,
        .extraFrom = 5, .extraBefore = 4, .extraStart = 1, .extraStep = 0.034f,
        .startRankRequirement = 5, .rankExponent = 1, .rankBase = SteppedRank<3>, .rankSteps = {},
        .evolutionFactor = 1e7, .evolutionRaises = Shards, .maxEvo = 3,
        .evolutionBonus = {2, 10, 100},
    },
    {
        .name = "THE KOIOS", .tree = "Research", .feature = "RESEARCH LABORATORY",
        .deeds = "STUDIES",
        .unlockCost = 1e155,
        .crewFactor = 1e9, .crewCostExponent = 1.2f, .crewStart = 1, .crewGrowth = 1, .crewInDouble = false,
        .extraFrom = 3, .extraBefore = 2, .extraStart = 1, .extraStep = 0.039f,
        .startRankRequirement = 5, .rankExponent = 1, .rankBase = SteppedRank<2>,
        .rankSteps = {{{75, 1.5}, {100, 1.6}, {125, 1.7}, {150, 1.8}}},
        .evolutionFactor = 1.2e9, .evolutionRaises = ResearchPoints, .maxEvo = 4,
        .evolutionBonus = {2, 10, 100, 1000},
    },
    {
        .name = "THE ZEUS", .tree = "Academy", .feature = "SPACE ACADEMY", .laterFeature = "",
        .deeds = "MISSIONS",
        .unlockCost = 1e260,
        .crewFactor = 1e11, .crewCostExponent = 1.2, .crewStart = 1, .crewGrowth = 1, .crewInDouble = true,
        .extraFrom = 2, .extraBefore = 1, .extraStart = 1.5f, .extraStep = 0.049f,
        .startRankRequirement = 23, .rankExponent = 1, .rankBase = SteppedRank<3, 3>,
        .rankSteps = {{{10, 1.25}, {20, 1.25}, {30, 1.25}, {40, 1.25}, {50, 1.25},
                       {60, 1.25}, {70, 1.25}, {80, 1.25}, {90, 1.25}, {100, 1.25}}},
        .evolutionFactor = 1.4e11, .evolutionRaises = AcademyPoints, .maxEvo = 6,
        .evolutionBonus = {2, 5, 25, 100, 500, 5000},
    },
    {
        .name = "THE OUROBOROS", .tree = "Ouroboros", .feature = "OUROBOROS",
        .deeds = "",
        .unlockCost = BigDouble::Huge(2700),
        .crewFactor = 1e13, .crewCostExponent = 1.2, .crewStart = 1, .crewGrowth = 1, .crewInDouble = true,
        .extraFrom = 1, .extraBefore = 0, .extraStart = 2, .extraStep = 0.08f,
        .startRankRequirement = 10, .rankExponent = 1, .rankBase = OuroborosRank, .rankSteps = {},
        .evolutionFactor = 1.6e15, .evolutionRaises = {}, .maxEvo = 0, .evolutionBonus = {},
    },
}};

// The blocks follow the order of the ships, without one for the last ship. A row has no field
// names, so its values must keep the order of InstallRow. Levels are looked up by ship and install
// number in MM.InstallLevel, so a row that moves takes over the level of the row whose place it
// gets. The trees share one frame: seven installs of 10 levels, then four of 25, with the same
// ladder of needed levels from 0 to 90. The eighth install raises AllOutput and the last one
// Quorbs in every tree.
constinit const InstallTable startInstalls = {{
    // name                               grows with             raises                          max base         levels needed

    // Gen
    {{
        {"MITOSIS ENHANCEMENT",               Nothing,              Quorbs,                         10, 0.07f,       0},
        {"IMPROVED TIMING BELTS",             Nothing,              MK(1),                          10, 0.07f,       0},
        {"IMPROVED PRINTING ENGINES",         Nothing,              MK(2),                          10, 0.07f,       5},
        {"PRINTER TWEAKS",                    {Bought, 2},          MK(1),                          10, 0.001f,      10},
        {"IMPROVED CAPACITORS",               Nothing,              MK(3),                          10, 0.07f,       15},
        {"IMPROVED COOLING SYSTEMS",          Nothing,              MK(4),                          10, 0.07f,       20},
        {"PRINTER MODULIZATION",              {Bought, 3},          MK(2),                          10, 0.002f,      30},
        {"MOLECULE INFUSING TECH",            GeneratorsBought,     AllOutput,                      25, 0.0003f,     45},
        {"BRAIN CAPACITY GENETICS",           GeneratorsBought,     ResearchPoints,                 25, 0.0003f,     60},
        {"ON-SITE MINING PRINTERS",           GeneratorsBought,     Shards,                         25, 0.0003f,     75},
        {"IMPROVED GENERATOR EQUIPMENT",      GeneratorsBought,     Quorbs,                         25, 0.0003f,     90},
    }},
    // Tech
    {{
        {"IMPROVED TECH SOFTWARE",            Nothing,              Software,                       10, 0.05f,       0},
        {"IMPROVED TECH HARDWARE",            Nothing,              Hardware,                       10, 0.05f,       0},
        {"PRECISE CALCULATIONS",              TechLevels,           Quorbs,                         10, 0.0008f,     5},
        {"OPTIMIZED CHIPSETS",                TechLevels,           MK(1),                          10, 0.0008f,     10},
        {"OPTIMIZED POWER SUPPLIES",          TechLevels,           MK(2),                          10, 0.0008f,     15},
        {"OPTIMIZED HARD DRIVES",             TechLevels,           MK(3),                          10, 0.0008f,     20},
        {"OPTIMIZED QUORB VACUUM",            TechLevels,           MK(4),                          10, 0.0008f,     30},
        {"MODIFIED QUORB TURBINES",           HardwareLevels,       AllOutput,                      25, 0.001f,      45},
        {"ROBO-ENGINEER ASSISTANTS",          SoftwareLevels,       ResearchPoints,                 25, 0.002f,      60},
        {"SHARD-BASED COOLING TOWERS",        HardwareLevels,       Shards,                         25, 0.001f,      75},
        {"BIO-MECH QUORB COATING",            SoftwareLevels,       Quorbs,                         25, 0.002f,      90},
    }},
    // Loop
    {{
        {"ACCUMULATION THEORY",               ModifierLevels,       Quorbs,                         10, 0.005f,      0},
        {"FEEDBACK THEORY",                   LoopsDone,            Marks(1, 3),                    10, 0.01f,       0},
        {"DEJA VU THEORY",                    LoopResets,           ModPoints,                      10, 0.02f,       5},
        {"DATA THEORY",                       ModifierLevels,       MK(2),                          10, 0.005f,      10},
        {"FLASHBACK THEORY",                  ModifierLevels,       MK(3),                          10, 0.005f,      15},
        {"OBSERVATION THEORY",                ModifierLevels,       MK(4),                          10, 0.005f,      20},
        {"REFLECTION THEORY",                 ModifierLevels,       MK(5),                          10, 0.005f,      30},
        {"LOOP THROTTLE INTEGRATIONS",        ModifierLevels,       AllOutput,                      25, 0.005f,      45},
        {"DATABYTE INTEGRATIONS",             LoopsDone,            ResearchPoints,                 25, 0.01f,       60},
        {"MINING DATA BLOCK SYSTEM",          ModifierLevels,       Shards,                         25, 0.005f,      75},
        {"Q.U.O.R.B MAINFRAME INTEGRATION",   LoopsDone,            Quorbs,                         25, 0.01f,       90},
    }},
    // Auto
    {{
        {"PRODUCTION LINE CONNECTIONS",       Automations,          Marks(1, 4),                    10, 0.002f,      0},
        {"DELIVERY DRONES",                   Ticks,                Hardware + Software,            10, 0.00002f,    0},
        {"MODIFICATIONS CONNECTION",          Automations,          ModPoints,                      10, 0.001f,      5},
        {"HEAVY DUTY GRABBIES",               Automations,          Quorbs,                         10, 0.002f,      10},
        {"MANUAL OVERKILL",                   GeneratorsBought,     Quorbs,                         10, 0.0002f,     15},
        {"ACCUMULATION MODIFICATION",         GeneratorsBought,     ModPoints,                      10, 0.00005f,    20},
        {"FIVER CONNECTION",                  Automations,          MK(5),                          10, 0.002f,      30},
        {"FASTER TRANSPORTATION",             Nothing,              AllOutput,                      25, 0.2f,        45},
        {"IMPROVED BLUEPRINTS",               Ticks,                ResearchPoints,                 25, 0.00005f,    60},
        {"AUTO-MINING MACHINA",               Ticks,                Shards,                         25, 0.00005f,    75},
        {"FACTORY MAINTAINER DRONE",          Ticks,                Quorbs,                         25, 0.00005f,    90},
    }},
    // Shard
    {{
        {"AHEAD OF THE CURVE",                Nothing,              StartOperations,                10, 2.0f,        0},
        {"BETTER MINIRAL EXTRACTION",         Nothing,              Shards,                         10, 0.1f,        0},
        {"RARE ORGANISM DETECTION",           Operations,           Quorbs,                         10, 0.003f,      5},
        {"CANNED MINERAL WATER",              Operations,           MK(1) + MK(4),                  10, 0.003f,      10},
        {"BI-PRODUCT GOO",                    Operations,           MK(2) + MK(5),                  10, 0.003f,      15},
        {"THE HEXAGONAL ADVANTAGE",           Operations,           ModPoints,                      10, 0.0005f,     20},
        {"SHARDLYTICS",                       Operations,           MK(3) + MK(6),                  10, 0.003f,      30},
        {"LIQUID EXTRACTION TECH",            Nothing,              AllOutput,                      25, 0.2f,        45},
        {"PHYLOGENETIC ANALYSIS",             Operations,           ResearchPoints,                 25, 0.003f,      60},
        {"ON-SITE GPR HOTSPOT SCANNERS",      Operations,           Shards,                         25, 0.003f,      75},
        {"ON-SITE PRINTING VEHICLES",         Operations,           Quorbs,                         25, 0.003f,      90},
    }},
    // Research
    {{
        {"THE VENN HYPOTHESIS",               StudiesAndOperations, Quorbs,                         10, 0.001f,      0},
        {"UNOBTANIUM DRILLS",                 Studies,              Shards,                         10, 0.0002f,     0},
        {"MODIFICATION THESIS",               FullResearches,       ModPoints,                      10, 0.005f,      5},
        {"THE STUDY OF THREESIUM",            ResearchLevels,       MK(3) + MK(6),                  10, 0.005f,      10},
        {"THE BIG BRAINIUM THESIS",           Studies,              ResearchPoints,                 10, 0.001f,      15},
        {"THE CONNECTIVITY THESIS",           Nothing,              ModPoints + Shards,             10, 0.05f,       20},
        {"THE OVERCLOCKING THESIS",           Studies,              Marks(1, 6),                    10, 0.0003f,     30},
        {"MODIFIED PORTABLE ARCADE",          Nothing,              AllOutput,                      25, 0.2f,        45},
        {"ROBO-RESEARCH ASSISTANTS",          Studies,              ResearchPoints,                 25, 0.001f,      60},
        {"SHARD SCANNING BREAKTHROUGH",       Studies,              Shards,                         25, 0.001f,      75},
        {"IMPROVED MK1 PRINTING FUEL",        Studies,              Quorbs,                         25, 0.001f,      90},
    }},
    // Academy
    {{
        {"ACADEMY JANITOR BOTS",              Missions,             Quorbs,                         10, 0.00002f,    0},
        {"PERFECT STUDENT BLUEPRINT",         Nothing,              AcademyPoints,                  10, 0.02f,       0},
        {"MATERIAL SCAVANGER VEHICLES",       Nothing,              Materials,                      10, 0.02f,       5},
        {"ACADEMY MINING BOTS",               Missions,             Quorbs + Shards,                10, 0.000002f,   10},
        {"DATABASE BRAIN-LINK INTEGRATION",   Missions,             Quorbs + ResearchPoints,        10, 0.000002f,   15},
        {"ACADEMY AUTO-SCRAPPERS",            Nothing,              ModPoints + Materials,          10, 0.001f,      20},
        {"ON-SITE AUTO CONSTRUCTION",         Nothing,              allMarks + AcademyPoints,       10, 0.001f,      30},
        {"REMOTE PRINTING FACILITIES",        Missions,             AllOutput,                      25, 2e-8f,       45},
        {"ORBITAL HOTSPOT SCANNER",           Missions,             Shards,                         25, 2e-7f,       60},
        {"CLUSTER SCANS",                     Missions,             ResearchPoints,                 25, 2e-7f,       75},
        {"ACADEMY FLIGHT-KICKS",              Missions,             Quorbs,                         25, 0.000002f,   90},
    }},
}};
// clang-format on
