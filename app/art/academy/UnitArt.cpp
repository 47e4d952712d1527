#include "art/academy/UnitArt.h"

#include "art/shared/Craft.h"

using namespace craft;

namespace {

// A round capsule behind a drill, which learns to grip and to carry.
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
    {3, end, bit, {17, 10}, {4, 6}, 0, {4, {0, 6}, 0, 1.3}},
    {5, end, bit, {50, 22}, {4, 6}, 0, {4, {0, 6}, 0, 1.3}},
    // the capsule
    {0, end, Hull, Arc({0, 54}, 24, 0, 180), 3},
    {0, end, Bright, Arc({0, 54}, 16, 0, 180), 2},
    {0, end, Glass, Arc({0, 52}, 10, 0, 180)},
    // the drill
    {0, end, bit, {0, 2}, {6, 8}, 0, {4, {0, 7.5}, 0, 1.42}},
};

// Cabins on both sides of a blunt bow, one for each team.
const std::vector<Part> fireteamCarrier = {
    {0, end, engine, {7, 76}, {11, 22}},
    {2, end, engine, {23, 72}, {10, 22}},
    {4, end, engine, {39, 68}, {9, 20}},
    {3, end, Wing, {{10, 34}, {48, 50}, {54, 60}, {54, 74}, {10, 74}}, 4},
    {4, end, pod, {39, 44}, {12, 30}},
    {2, end, pod, {25, 38}, {13, 38}},
    {0, end, Wing, {{8, 40}, {19, 48}, {19, 72}, {8, 74}}, 2},
    {1, end, pod, {16, 26}, {10, 34}},
    {5, end, mast, {50, 36}, {5, 30}},
    {0, end, Hull, {{0, 14}, {7, 15}, {12, 24}, {13, 70}, {9, 82}, {0, 82}}, 5},
    {0, end, Glass, {{0, 20}, {5, 21}, {8, 28}, {0, 32}}},
    {0, end, Bright, {{0, 42}, {5, 42}, {5, 66}, {0, 66}}, 3},
};

// A long back with containers on both sides.
const std::vector<Part> titanHauler = {
    {0, end, engine, {6, 92}, {11, 24}},
    {2, end, engine, {20, 92}, {11, 22}},
    {4, end, engine, {36, 88}, {11, 20}},
    {0, end, beam, {0, 42}, {26, 3}},
    {0, end, block, {11, 30}, {14, 27}},
    {0, end, block, {11, 60}, {14, 27}},
    {2, end, block, {27, 36}, {14, 24}},
    {1, end, block, {27, 62}, {14, 25}},
    {3, end, block, {43, 64}, {14, 22}},
    {4, end, block, {43, 40}, {14, 22}},
    {5, end, block, {11, 4}, {14, 23}},
    {0, end, Hull, {{0, 4}, {5, 6}, {7, 16}, {4, 24}, {4, 94}, {0, 94}}, 8},
    {0, end, Glass, {{0, 8}, {3.4, 10}, {4, 16}, {0, 18}}},
};

// Swept blades around a gun.
const std::vector<Part> combatCorvette = {
    {0, end, engine, {6, 78}, {10, 22}},
    {3, end, engine, {20, 74}, {9, 22}},
    {4, end, Wing, {{10, 30}, {52, 8}, {46, 40}, {12, 58}}, 4},
    {0, end, Wing, {{6, 40}, {38, 76}, {38, 90}, {8, 80}}, 4},
    {0, end, Bright, {{35, 66}, {39, 70}, {39, 96}, {35, 90}}, 2},
    {0, end, Hull, {{0, 0}, {2, 6}, {8, 44}, {11, 76}, {7, 86}, {0, 86}}, 7},
    {0, end, Glass, {{0, 34}, {3, 42}, {3.4, 50}, {0, 58}}},
};

const std::vector<Part>* const units[] = {&miningPod, &fireteamCarrier, &titanHauler, &combatCorvette};

}

void PaintUnit(QPainter& painter, const QSizeF& size, int unit, int stage, const QColor& tone) {
    PaintCraft(painter, size, *units[unit - 1], stage, tone);
}
