/*
 * Holds four craft as lists of parts and hands the one asked for, with its stage and tone, to
 * PaintCraft. A part starts with the first and the last stage it belongs to, both counted in: the
 * corvette's small wings run from 0 to 1 and the wide ones from 2 on, so a craft grows by these
 * numbers alone. The shapes keep to x = 0 or more, one side of the long axis. The hauler, for
 * example, has 2, 3, 4, 5, 6 and 8 containers on that side at stages 0 to 5.
 */
#include "art/academy/UnitArt.h"

#include "art/shared/Craft.h"

using namespace craft;

namespace {

// A module is drawn in a box of about 1 by 1, and each use gives it a place and a size. The
// hauler's boxes are 16 wide in columns 17 apart, at 12, 29 and 46, which leaves a gap of 1.
const Module crate = {
    {Bright, {{0, 0}, {0.86, 0}, {1, 0.08}, {1, 0.92}, {0.86, 1}, {0, 1}}, 4},
    {Deep, {{0, 0.42}, {0.55, 0.42}, {0.55, 0.58}, {0, 0.58}}},
};
// The port is wider than the barrel, 0.5 to 0.4, and begins at -0.03, so it stands out a little at
// the barrel's end.
const Module gun = {
    {Hull, {{0, 0}, {0.4, 0}, {0.4, 0.55}, {1, 0.62}, {1, 1}, {0, 1}}, 2},
    {Port, {{0, -0.03}, {0.5, -0.03}, {0.5, 0.04}, {0, 0.04}}},
};

// A round capsule behind a drill, which learns to grip, to carry and to drill on all sides.
const std::vector<Part> miningPod = {
    {0, end, nozzle, {8, 74}, {11, 8}},
    {3, end, engine, {25, 66}, {11, 22}},
    {5, end, engine, {42, 62}, {10, 20}},
    // holds for the ore
    {4, end, hold, {41, 58}, {15, 24}},
    {2, end, hold, {27, 56}, {18, 28}},
    // arms
    {1, end, arm, {18, 44}, {7, 26}, 38},
    {1, end, claw, {34, 22}, {17, 15}, -8},
    {1, end, hub, {34, 23}, {9, 4.5}},
    // the smaller drills
    {3, end, bit, {15, 10}, {4, 6}, 0, {4, {0, 6}, 0, 1.3}},
    {5, end, arm, {46, 50}, {6, 18}, 12},
    {5, end, bit, {50, 10}, {4, 6}, 0, {4, {0, 6}, 0, 1.36}},
    // the capsule
    {0, end, Hull, Arc({0, 54}, 24, 0, 180), 3},
    {0, end, Bright, Arc({0, 54}, 16, 0, 180), 2},
    {0, end, Glass, Arc({0, 52}, 10, 0, 180)},
    // the drill
    {0, end, bit, {0, 2}, {6, 8}, 0, {4, {0, 7.5}, 0, 1.42}},
};

// Cabins on both sides of a blunt bow, one for each team.
const std::vector<Part> fireteamCarrier = {
    {0, end, engine, {7, 74}, {12, 20}},
    {2, end, engine, {25, 70}, {10, 20}},
    {4, end, engine, {40, 66}, {9, 18}},
    {0, 2, Wing, {{8, 38}, {27, 56}, {27, 72}, {8, 74}}, 3},
    {3, end, Wing, {{10, 30}, {50, 52}, {56, 62}, {56, 74}, {10, 76}}, 4},
    {5, end, gun, {52, 32}, {7, 34}},
    {4, end, pod, {40, 40}, {13, 32}},
    {2, end, pod, {26, 32}, {14, 40}},
    {1, end, pod, {15, 22}, {12, 38}},
    {0, end, Hull, {{0, 10}, {8, 11}, {14, 22}, {15, 68}, {10, 82}, {0, 82}}, 5},
    {0, end, Glass, {{0, 17}, {6, 18}, {9, 27}, {0, 32}}},
    {0, end, Bright, {{0, 40}, {6.5, 40}, {6.5, 68}, {0, 68}}, 3},
    {3, end, Lights, {{11.5, 34}, {11.5, 66}}},
};

// A long back with more and more containers on both sides.
const std::vector<Part> titanHauler = {
    {0, end, engine, {7, 90}, {13, 24}},
    {2, end, engine, {24, 88}, {13, 22}},
    {4, end, engine, {40, 84}, {12, 20}},
    {5, end, crate, {12, 4}, {16, 23}},
    {5, end, block, {29, 13}, {16, 23}},
    {0, end, block, {12, 28}, {16, 30}},
    {0, end, crate, {12, 60}, {16, 30}},
    {2, end, crate, {29, 37}, {16, 24}},
    {1, end, block, {29, 63}, {16, 26}},
    {3, end, crate, {46, 63}, {16, 24}},
    {4, end, block, {46, 39}, {16, 22}},
    {0, end, Hull, {{0, -2}, {5, 0}, {8, 10}, {4.5, 20}, {4.5, 94}, {0, 94}}, 8},
    {0, end, Glass, {{0, 2}, {3.6, 4}, {4.6, 10}, {0, 13}}},
};

// A needle with a gun, then blades and more guns.
const std::vector<Part> combatCorvette = {
    {0, end, engine, {6, 76}, {11, 22}},
    {2, end, engine, {21, 74}, {10, 22}},
    {5, end, engine, {35, 78}, {9, 20}},
    {5, end, gun, {45, 28}, {6, 44}},
    {3, end, gun, {30, 30}, {6, 40}},
    {1, end, gun, {17, 30}, {6, 36}},
    // blades, at last also forwards
    {5, end, Wing, {{8, 46}, {30, 44}, {56, 12}, {61, 2}, {60, 24}, {46, 62}, {10, 72}}, 4},
    {0, 1, Wing, {{6, 38}, {30, 74}, {30, 88}, {8, 80}}, 3},
    {2, end, Wing, {{6, 38}, {48, 80}, {48, 94}, {8, 84}}, 5},
    {0, 1, Bright, {{27, 62}, {31, 68}, {31, 94}, {27, 88}}, 2},
    {2, end, Bright, {{45, 62}, {49, 70}, {49, 104}, {45, 96}}, 3},
    {4, end, Bright, {{5, 22}, {24, 34}, {26, 42}, {7, 40}}, 2},
    {0, end, Hull, {{0, -6}, {2, 4}, {8, 42}, {11, 74}, {7, 86}, {0, 86}}, 7},
    {0, end, Glass, {{0, 30}, {3.4, 39}, {4, 48}, {0, 58}}},
    {3, end, Bright, {{0, 62}, {4, 64}, {5, 78}, {0, 80}}, 2},
};

// In the order of the unit's number, which runs from 1 to 4 and isn't checked. The lists are built
// when the program starts, so painting from another file's static initialiser could come before
// them.
const std::vector<Part>* const units[] = {&miningPod, &fireteamCarrier, &titanHauler, &combatCorvette};

}

void PaintUnit(QPainter& painter, const QSizeF& size, int unit, int stage, const QColor& tone) {
    // Judged by the width alone, as the picture is a square: 47 is a sign, 48 is not.
    const bool isSign = size.width() < 48; // among words, where every pixel tells
    PaintCraft(painter, size, *units[unit - 1], stage, tone, {.polish = isSign ? 0.4 : 0.3, .first = isSign ? 0.98 : 0.78});
}
