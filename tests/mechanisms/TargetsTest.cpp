/*
 * Checks how a set of targets is put into words, which sign stands for it and how an amount is
 * written for it.
 */
#include "mechanisms/Targets.h"

#include <gtest/gtest.h>

TEST(Targets, SayWhatTheyAre) {
    using enum Goal;
    // clang-format off
    const struct {
        // Two neighbouring marks are joined by "and", longer runs by "to", and the shared word
        // comes once: Marks(1, 2) + Marks(4, 8) gives "MK1, MK2 and MK4 to MK8 output".
        Targets targets;
        const char *text, *sign, *value; // of 2.75
    } cases[] = {
        {MK(3),                               "MK3 output",                             "generators", "x2.75"},
        {Marks(1, 2),                         "MK1 and MK2 output",                     "generators", "x2.75"},
        {Marks(1, 2) + Marks(4, 8),           "MK1, MK2 and MK4 to MK8 output",         "generators", "x2.75"},
        {Marks(1, 3) + AcademyPoints,         "MK1 to MK3 output and academy points",   "academy",    "x2.75"},
        {ModPoints + Shards + ResearchPoints, "Mod points, shards and research points", "modPoint",   "x2.75"},
        {MK(1) + Each(MarkPrice, 2, 2),       "MK1 output and MK2 price",               "generators", "x2.75"},
        {Each(CrewPrice, 1, 7),               "Crew price of ship 1 to ship 7",         "player",     "/2.75"},
        {{Install, InstallNumber(2, 11)},     "Install 11 of ship 2",                   "fleet",      "x2.75"},
        {{FreeRanks, 4},                      "Free ranks of ship 4",                   "upgrades",   "+2"},
        {StartOperations,                     "Operations in a new loop",               "operation",  "+2.75"},
        {TickReduction,                       "Tick length",                            "hourglass",  "-2.75 sec"},
    };
    // clang-format on
    for (const auto& [targets, text, sign, value] : cases) {
        EXPECT_EQ(TextOf(targets), text);
        EXPECT_EQ(SignOf(targets), sign) << text;
        // The same 2.75 multiplies an output, divides a price and is added to operations. Free
        // ranks come whole, so it is cut to +2.
        EXPECT_EQ(ValueText(targets, 2.75), value) << text;
    }
    // An empty set must give an empty text.
    EXPECT_EQ(TextOf(Targets()), "");
}
