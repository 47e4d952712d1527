/*
 * Holds the starting figures of the automations in two constant tables, one with a row for each
 * automation and one with the price factors of each family. A row's place, counted from 1, is its
 * item number, and the levels kept in MM are found by that same number. An automation takes its
 * price, extra and maximum from its own row and the other three price numbers from its family's
 * row. Compile-time checks tie the ends of the blocks to the constants with which AutomationPass
 * divides its steps.
 */
#include "automation/Automations.h"

namespace {

using enum Automation::Family;
using enum Automation::Prices;

}

// clang-format off
constinit const Numbered<AutomationFamily, Laboratory> startAutomationFamilies = {{{
    // price: times, base, growth
    {1, 1, 1},  // Generators
    {10, 9, 0}, // Tech
    {10, 9, 0}, // Crews
    {10, 9, 0}, // Laboratory
}}};

// Odd tech upgrades fill rows 9 to 16 and even ones rows 17 to 24, so that each half can be named
// by its first and last row. By the formula in the header, row 9 at level 1 costs 1e46 * 10 * 9 ^
// (1 * (1 + 0.3 * 1)), about 1.7e48.
constexpr Table<Automation, automationCount> startAutomations = {{
    // buys             extra  price                 max  prices
    {Generators,  1,   0.06f, 1e21,                  60,  Short},
    {Generators,  2,   0.2f,  1e22,                  40,  Short},
    {Generators,  3,   0.4f,  1e24,                  30,  Short},
    {Generators,  4,   0.6f,  1e57,                  25,  Short},
    {Generators,  5,   0.8f,  1e115,                 20,  Short},
    {Generators,  6,   0.95f, 1e230,                 17,  Short},
    {Generators,  7,   1.5f,  BigDouble::Huge(345),  12,  FirstInFull},
    {Generators,  8,   3.f,   BigDouble::Huge(455),   8,  FirstInFull},
    {Tech,        1,   0.3f,  1e46,                  50,  Short},
    {Tech,        3,   0.6f,  1e54,                  35,  Short},
    {Tech,        5,   0.9f,  1e66,                  30,  Short},
    {Tech,        7,   1.2f,  1e75,                  25,  Short},
    {Tech,        9,   1.5f,  1e125,                 20,  Short},
    {Tech,       11,   2.5f,  1e250,                 15,  Short},
    {Tech,       13,   4.f,   BigDouble::Huge(370),  12,  InFull},
    {Tech,       15,   8.f,   BigDouble::Huge(470),   8,  InFull},
    {Tech,        2,   0.3f,  1e49,                  50,  Short},
    {Tech,        4,   0.66f, 1e58,                  35,  Short},
    {Tech,        6,   0.9f,  1e72,                  30,  Short},
    {Tech,        8,   1.2f,  1e77,                  25,  Short},
    {Tech,       10,   1.5f,  1e142,                 20,  Short},
    {Tech,       12,   2.5f,  1e262,                 15,  InFull},
    {Tech,       14,   4.f,   BigDouble::Huge(390),  12,  InFull},
    {Tech,       16,   8.f,   BigDouble::Huge(500),   8,  InFull},
    {Crews,       1,   1.f,   1e42,                  25,  Short},
    {Crews,       2,   2.f,   1e52,                  18,  Short},
    {Crews,       3,   3.f,   1e62,                  15,  Short},
    {Crews,       4,   4.f,   1e70,                  12,  Short},
    {Crews,       5,   5.f,   1e135,                 12,  Short},
    {Crews,       6,   6.f,   1e185,                 10,  InFull},
    {Crews,       7,   8.f,   1e270,                  8,  InFull},
    {Crews,       8,   12.f,  BigDouble::Huge(2300),  3,  InFull},
    {Laboratory,  1,   1.f,   1e160,                 20,  InFull},
    {Laboratory,  2,   3.f,   1e172,                 12,  InFull},
    {Laboratory,  3,   6.f,   1e180,                  8,  InFull},
}};
// clang-format on

namespace {

// Can run at compile time because the table is constexpr here, although the header declares it
// only const.
constexpr bool Buys(int item, Automation::Family family, int number) {
    return startAutomations[item].family == family && startAutomations[item].buys == number;
}
// Compares just the last row of four blocks. Rows swapped inside a block still compile but would
// give one automation's saved level to another.
static_assert(Buys(markCount, Generators, markCount) && Buys(lastHardwareAutomation, Tech, techUpgradeCount - 1) &&
                  Buys(lastTechAutomation, Tech, techUpgradeCount) && Buys(lastCrewAutomation, Crews, shipCount),
              "a save knows the automations by their order");

}
