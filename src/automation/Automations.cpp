#include "automation/Automations.h"

namespace {

using enum Automation::Family;
using enum Automation::Prices;

}

// clang-format off
constinit const Numbered<AutomationFamily, Laboratory> startAutomationFamilies = {{{
    // price: times, base, growth
    {10, 2, 0}, // Generators
    {10, 2, 0}, // Tech
    {10, 2, 0}, // Crews
    {10, 2, 0}, // Laboratory
}}};

constinit const Numbered<Automation, automationCount> startAutomations = {{{
    // buys             extra   price                max  prices
    {Generators,  1,   0.06f,  1e25,                50,  Short},
    {Generators,  2,   0.2f,   1e26,                30,  Short},
    {Generators,  3,   0.4f,   1e28,                20,  Short},
    {Generators,  4,   0.6f,   1e45,                18,  Short},
    {Generators,  5,   0.8f,   1e80,                15,  Short},
    {Generators,  6,   0.95f,  1e150,               14,  Short},
    {Generators,  7,   1.5f,   1e250,               12,  FirstInFull},
    {Generators,  8,   3.f,    BigDouble::Huge(400),  8,  FirstInFull},
    {Tech,        1,   0.3f,   1e27,                25,  Short},
    {Tech,        3,   0.6f,   1e29,                20,  Short},
    {Tech,        5,   0.9f,   1e31,                16,  Short},
    {Tech,        7,   1.2f,   1e48,                14,  Short},
    {Tech,        9,   1.5f,   1e85,                12,  Short},
    {Tech,       11,   2.5f,   1e155,               10,  Short},
    {Tech,       13,   4.f,    1e255,                8,  InFull},
    {Tech,       15,   8.f,    BigDouble::Huge(410),  5,  InFull},
    {Tech,        2,   0.3f,   1e27,                25,  Short},
    {Tech,        4,   0.66f,  1e29,                20,  Short},
    {Tech,        6,   0.9f,   1e31,                16,  Short},
    {Tech,        8,   1.2f,   1e48,                14,  Short},
    {Tech,       10,   1.5f,   1e85,                12,  Short},
    {Tech,       12,   2.5f,   1e155,               10,  InFull},
    {Tech,       14,   4.f,    1e255,                8,  InFull},
    {Tech,       16,   8.f,    BigDouble::Huge(410),  5,  InFull},
    {Crews,       1,   1.f,    1e30,                15,  Short},
    {Crews,       2,   2.f,    1e32,                12,  Short},
    {Crews,       3,   3.f,    1e40,                10,  Short},
    {Crews,       4,   4.f,    1e50,                 8,  Short},
    {Crews,       5,   5.f,    1e130,                8,  Short},
    {Crews,       6,   6.f,    1e165,                7,  InFull},
    {Crews,       7,   8.f,    1e260,                6,  InFull},
    {Crews,       8,   12.f,   BigDouble::Huge(2300),  5,  InFull},
    {Laboratory,  1,   1.f,    1e160,               12,  InFull},
    {Laboratory,  2,   3.f,    1e165,                8,  InFull},
    {Laboratory,  3,   6.f,    1e170,                6,  InFull},
}}};
// clang-format on
