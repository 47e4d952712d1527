/*
 * Holds eight ships as lists of parts and hands the list of the one asked for to the painters of
 * craft, which draw her, her flames or her silhouette. The lists describe right halves: x is
 * measured from the ship's axis, y downwards, in units of which her area has 100 by 136. Modules
 * are shapes with coordinates of their own, which a part puts into place with a size. A part's
 * first two numbers are its first and last stage, so a ship evolves as one range takes over from
 * another.
 */
#include "art/fleet/ShipArt.h"

#include "art/shared/Craft.h"
#include "base/Numbered.h"
#include "mechanisms/Counts.h"

using namespace craft;

namespace {

// Written as a right half as well: x goes from the module's own axis to its edge at 1, y from the
// top to the bottom at 1. A part gives the place of the origin, then the full width and the
// height. At {16.4, 50} with {12.5, 44} it reaches 6.25 to either side of x 16.4, and from y 50 to
// 94.
const Module trunk = {
    {Hull, {{0, 0}, {0.5, 0}, {0.88, 0.08}, {1, 0.22}, {1, 0.9}, {0.75, 1}, {0, 1}}, 5},
    {Deep, {{0, 0.035}, {0.45, 0.035}, {0.6, 0.085}, {0, 0.085}}},
};
// In the cradle it ends at y 94, while its engine is placed at 86 and listed before it. That order
// lets the hull cover the joint; the other way round the engine would lie on top.
const Module escort = {
    {Hull, {{0, 0}, {0.22, 0.07}, {0.8, 0.42}, {1, 0.58}, {1, 0.92}, {0.7, 1}, {0, 1}}, 6},
    {Glass, {{0, 0.24}, {0.26, 0.32}, {0.26, 0.42}, {0, 0.5}}},
};
// Stands in rows along the branches of auxesia, with a step that follows their slope. A row of
// three from x 10 with a step of 8.8 ends at 27.6, which is also where a mast stands; the row of
// four from 11 with 9.2 ends at 38.6, under another. Whoever changes a row has to move its mast
// too.
const Module rack = {
    {Hull, {{0, 0}, {0.8, 0}, {1, 0.08}, {1, 0.94}, {0.85, 1}, {0, 1}}, 4},
    {Port, {{0.3, 0.12}, {0.6, 0.12}, {0.6, 0.17}, {0.3, 0.17}}},
};
// Its half is 1 wide but goes from -1 to 1 in height, so it is round only if the width given is
// twice the height, as in each use below. The large one, 37 by 18.5, has a radius of 18.5 and its
// inner disc one of 14.06; the lights of koios at 16.2 run between the two.
const Module dome = {
    {Hull, Arc({0, 0}, 1, 0, 180)},
    {Hull, Arc({0, 0}, 0.76, 0, 180)},
    {Glass, {{0, -0.76}, {0.14, -0.74}, {0.2, 0}, {0.12, 0.16}, {0, 0.2}}},
};
// Widens towards its foot: with a width of 8 it has 6.4 at the top. It ends at y 56, and the block
// listed after it begins at 52 and hides the foot.
const Module chimney = {
    {Hull, {{0, 0}, {0.8, 0}, {1, 1}, {0, 1}}, 3},
    {Port, {{0, 0}, {0.55, 0}, {0.55, 0.06}, {0, 0.06}}},
};
// Both ends have to be hidden. Those from y 44 to 92 go under the gable, which ends at 46, and the
// base, which begins at 90, and both are listed later. The rows of lights at x 10.8 and 19.9 lie
// midway between the columns at 6.2, 15.4 and 24.4, so these numbers belong together.
const Module column = {
    {Hull, {{0, 0}, {0.72, 0}, {0.78, 1}, {0, 1}}, 5},
};
// Hangs down from its origin until it is turned. By -104 degrees its length of 40 points outwards
// and a little up, from {8, 86} to about {47, 76}, which keeps it inside the 50 units of a half.
const Module vane = {
    {Bright, {{0, 0}, {1, 0}, {1, 0.96}, {0.8, 1}, {0, 1}}, 5},
};
// Reaches from -0.5 to 0.65, more than its height: one of 8.4 is 9.66 long. The surplus lets
// neighbours in a row overlap like scales.
const Module scale = {
    {Hull, {{0, -0.5}, {0.8, -0.5}, {1, -0.25}, {0.95, 0.65}, {0, 0.65}}},
};
// Its origin is in the middle of its length, so it turns on the spot. Turned by -90 degrees at the
// top of the circle it looks to the left, towards the first scales of the tail, and lies on them
// because it is listed last.
const Module head = {
    {Hull, {{0, -0.5}, {0.35, -0.48}, {0.62, -0.2}, {1, 0.15}, {0.85, 0.42}, {0.6, 0.5}, {0, 0.5}}, 3},
    {Port, {{0.45, -0.12}, {0.62, 0.02}, {0.66, 0.14}, {0.5, 0.06}}},
};
// One slanting shard, which the mirroring makes a pair on both sides of a stalk. The shard starts
// at x 0.15 and the stalk, which reaches 0.16, is drawn over that end. In demeter the four rows
// replace each other by stage and lengthen the ear from 6 grains to 15.
const Module grain = {
    {Glass, {{0.15, 0.6}, {0.4, -0.1}, {1, -0.6}, {0.8, 0.2}}},
    {Hull, {{0, -0.5}, {0.16, -0.5}, {0.16, 0.5}, {0, 0.5}}},
};

// A band 1.6 wide inside the given radius. The moons of koios sit on its middle line, 0.8 further
// in: the orbit of 27.5 carries one at x 26.7, that of 46 one at 45.2, and those at {31.4, 25.9}
// and {31.4, 62.1} are 36.2 from the centre of the orbit of 37. A new width or radius would leave
// them beside their paths.
Points Ring(QPointF centre, double radius) {
    // The outer arc runs down and the inner one back up, so that the two close into one outline;
    // both running down, it would cross itself.
    return Arc(centre, radius, 0, 180) + Arc(centre, radius - 1.6, 180, 0);
}

// The capsule of the first days, around which a flagship grows.
const std::vector<Part> cradle = {
    // wings
    {7, end, Wing, {{18, 58}, {32, 46}, {46, 14}, {50, 6}, {52, 14}, {50, 40}, {40, 68}, {22, 80}}, 4},
    {7, end, Line, {{46, 34}, {49.5, 16}}},
    {5, end, Wing, {{20, 58}, {34, 72}, {50, 106}, {50, 120}, {43, 110}, {34, 98}, {20, 97}}, 5},
    {5, end, Line, {{41.5, 90}, {47, 104}}},
    {3, end, Wing, {{8, 44}, {37, 73}, {37, 88}, {27, 95}, {8, 92}}, 4},
    {3, end, Line, {{23.5, 65}, {29.5, 71}}},
    {3, 5, Hull, {{36, 70}, {37, 56}, {38.5, 48}, {40, 56}, {41, 70}, {41, 92}, {38.5, 101}, {36, 92}}, 4},
    {6, end, engine, {36, 86}, {8, 20}},
    {6, end, escort, {36, 34}, {11, 60}},
    {4, 6, Wing, {{4, 22}, {19, 38}, {19, 45}, {7, 42}}, 2},
    {7, end, Wing, {{4, 26}, {15, 38}, {15, 45}, {7, 42}}, 2},
    {2, 2, Wing, {{8, 36}, {18, 48}, {38, 74}, {38, 86}, {30, 82}, {8, 82}}, 5},
    {2, 2, Line, {{29, 67}, {36, 76}}},
    {2, 2, engine, {21, 64}, {9, 23}},
    {1, 1, Wing, {{10, 50}, {25, 68}, {25, 79}, {19, 76}, {10, 74}}, 2},

    // engines, and the lances before them
    {3, end, engine, {17.5, 82}, {10, 23}},
    {7, end, Hull, {{14.6, 62}, {15.4, 20}, {16.4, 6}, {17.4, 20}, {18.2, 62}}, 5},
    {4, end, trunk, {16.4, 50}, {12.5, 44}},
    {3, end, engine, {5, 86}, {9.6, 24}},

    // the capsule, then the fighter around it
    {0, 0, nozzle, {5, 48}, {6, 5}},
    {1, 2, nozzle, {5.5, 74}, {9, 7}},
    {1, 2, Hull, {{0, 44}, {11, 44}, {15, 64}, {15, 70}, {11, 76}, {0, 76}}, 3},
    {1, 2, Lights, {{9.5, 53}, {11.8, 68}}},
    {0, 0, Hull, {{8, 34}, {15, 42}, {16, 50}, {13, 50}, {8, 46}}},
    {0, 2, Hull, {{0, 15}, {2.5, 15}, {4.5, 18}, {11, 40}, {11, 45}, {9, 49}, {0, 49}}, 3},
    {3, 6, Hull, {{0, 0}, {1.6, 4}, {5.4, 26}, {6, 38}, {9.5, 54}, {10, 92}, {7, 99}, {0, 99}}, 6},
    {7, end, Hull, {{0, -10}, {1.4, -3}, {5.4, 26}, {6, 38}, {9.5, 54}, {10, 92}, {7, 99}, {0, 99}}, 7},
    {3, end, Lights, {{7.6, 60}, {7.6, 88}}},
    {5, end, Hull, {{0, 54}, {2.4, 58}, {3.4, 66}, {3.4, 84}, {0, 92}}, 3},
    {5, end, Port, {{0, 64}, {0.7, 65}, {0.7, 74}, {0, 75}}},
    {0, end, Glass, {{0, 22}, {1.8, 26}, {2.8, 34}, {2.4, 40}, {0, 44}}},
};

// A tree of computers: branch after branch grows out of her trunk, each full of racks, and at last they bear lamps.
const std::vector<Part> auxesia = {
    // antennas
    {4, end, mast, {9, -8}, {2.4, 24}},
    {3, end, mast, {17.8, 1}, {2.4, 20}},
    {2, end, mast, {27.6, 28}, {2.4, 20}},
    {2, end, mast, {38.6, 57}, {2.4, 20}},

    {0, end, engine, {0, 93}, {12, 24}},
    {0, end, engine, {14, 87}, {9.6, 22}},
    {2, end, engine, {27, 92}, {8, 20}},

    // branches with their racks and lamps, the upper ones first
    {4, end, pod, {26.5, 27}, {7, 14}},
    {3, end, rack, {9, 14}, {8.4, 16}, 0, {2, {8.8, 5}}},
    {3, end, Wing, {{2, 26}, {28, 40}, {30, 44}, {24, 43}, {2, 35}}, 3},
    {3, end, Line, {{7, 31.5}, {26, 41.5}}},
    {4, end, pod, {36.5, 54}, {7.6, 16}},
    {1, end, rack, {10, 36}, {8.4, 18}, 0, {3, {8.8, 5}}},
    {1, end, Wing, {{2, 50}, {37, 69}, {40, 74}, {32, 73}, {2, 60}}, 3},
    {1, end, Line, {{8, 56}, {35, 70.5}}},
    {4, end, pod, {48.5, 83}, {8.2, 18}},
    {0, 1, rack, {11, 60}, {8.8, 20}, 0, {3, {9.2, 5}}},
    {0, 1, Wing, {{2, 76}, {38, 95}, {42, 101}, {33, 99}, {2, 89}}, 4},
    {0, 1, Line, {{9, 82.5}, {36, 96.5}}},
    {2, end, rack, {11, 60}, {8.8, 20}, 0, {4, {9.2, 5}}},
    {2, end, Wing, {{2, 76}, {49, 101}, {53, 107}, {44, 105}, {2, 89}}, 5},
    {2, end, Line, {{9, 82.5}, {47, 102.5}}},

    // the trunk
    {0, 0, Hull, {{0, 36}, {1.4, 39}, {5.6, 54}, {7, 66}, {7, 92}, {4.6, 99}, {0, 99}}, 6},
    {1, 2, Hull, {{0, 12}, {1.4, 15}, {5.6, 34}, {7, 50}, {7, 92}, {4.6, 99}, {0, 99}}, 8},
    {3, end, Hull, {{0, -12}, {1.4, -9}, {5.6, 12}, {7, 32}, {7, 92}, {4.6, 99}, {0, 99}}, 10},
    {0, 0, Bright, {{0, 40}, {0.9, 43}, {2.6, 53}, {0, 58}}},
    {1, 2, Bright, {{0, 16}, {0.9, 19}, {2.6, 30}, {0, 35}}},
    {3, end, Bright, {{0, -8}, {0.9, -5}, {2.6, 7}, {0, 12}}},
    {3, end, Glass, {{0, 18}, {2.6, 25}, {2.6, 30}, {0, 39}}},
    {1, end, Glass, {{0, 41}, {2.8, 48}, {2.8, 54}, {0, 64}}},
    {0, end, Glass, {{0, 66}, {3, 74}, {3, 80}, {0, 91}}},
};

// A dagger between horns that close into loops.
const std::vector<Part> zagreus = {
    // the loop
    {2, end, Line, Arc({0, 60}, 34.5, 0, 180)},
    Around(4, end, thorn, {0, 60}, 45, 136, 46, 7, {9, 12}, 0.94, 38),
    Around(3, end, scale, {0, 60}, 27, 165, 30, 11, {10, 6.6}, 0.86),
    Around(2, 3, scale, {0, 60}, 42, 168, 16, 15, {17, 10.4}, 0.88),
    Around(4, end, scale, {0, 60}, 42, 168, 8, 16, {21, 10.4}, 0.88),
    Around(1, 1, scale, {0, 60}, 42, 168, 50, 12, {16, 10.2}, 0.85),
    Around(0, 0, scale, {0, 60}, 42, 168, 90, 8, {15, 11}, 0.78),

    {2, end, engine, {14, 92}, {8, 20}},
    {0, end, engine, {5, 96}, {9.5, 22}},
    {3, end, Wing, {{4, 40}, {18, 62}, {15, 68}, {6, 66}}, 2},
    {1, end, Wing, {{6, 60}, {21, 76}, {17, 80}, {21, 92}, {8, 98}}, 3},
    {0, end, Hull, {{0, 0}, {1.4, 8}, {5, 44}, {4, 50}, {10, 72}, {11, 98}, {7, 106}, {0, 106}}, 8},
    {0, end, Bright, {{0, 6}, {0.9, 12}, {2.6, 34}, {0, 40}}},
    {0, end, Glass, {{0, 56}, {2, 62}, {2.6, 70}, {0, 80}}},
};

// A forge with cranes, foundries and an anvil.
const std::vector<Part> hephaestus = {
    // engines
    {4, end, engine, {51, 78}, {10, 25}},
    {0, 0, engine, {32, 78}, {10, 22}},
    {1, end, engine, {35, 84}, {13, 28}},
    {0, end, engine, {9, 86}, {15, 32}},
    // cranes
    {2, end, arm, {36, 52}, {8, 38}, 14},
    {2, end, claw, {20, 0}, {15, 11}, -62},
    {2, end, arm, {45, 16}, {7, 28}, -59},
    {2, end, hub, {45, 16}, {11, 5.5}},
    // foundries and their chimneys
    {4, end, chimney, {51, 32}, {8, 24}},
    {4, end, block, {51, 52}, {14, 34}},
    {0, 0, block, {32, 52}, {13, 34}},
    {1, end, block, {35, 44}, {18, 48}},
    // the anvil, and what is wrought on it
    {5, end, Glass, {{0, -12}, {8, -4}, {8, 6}, {0, 16}}},
    {3, end, Hull, {{0, 15}, {22, 15}, {31, 18}, {23, 25}, {16, 36}, {0, 36}}, 2},
    {0, 2, claw, {0, 32}, {22, 14}},
    // the forge
    {0, end, Hull, {{0, 30}, {16, 30}, {25, 41}, {25, 82}, {18, 93}, {0, 93}}, 6},
    {0, end, Deep, {{0, 41}, {11, 41}, {18, 49}, {18, 65}, {11, 73}, {0, 73}}},
    {0, end, Glass, {{0, 46}, {8.5, 46}, {13, 52}, {13, 62}, {8.5, 68}, {0, 68}}},
    {0, end, Lights, {{5, 78}, {17, 78}}},
    {0, end, Lights, {{5, 82}, {17, 82}}},
};

// A drill, crystal holds, and ears of wheat made of shards.
const std::vector<Part> demeter = {
    {0, end, Line, Arc({0, 52}, 42, 110, 170)},
    Around(3, end, grain, {0, 52}, 42, 160, 24, 15, {16, 10}, 0.97),
    Around(2, 2, grain, {0, 52}, 42, 160, 52, 12, {16, 10}, 0.97),
    Around(1, 1, grain, {0, 52}, 42, 160, 79, 9, {16, 10}, 0.97),
    Around(0, 0, grain, {0, 52}, 42, 160, 110, 6, {16, 10}, 0.97),
    {2, end, engine, {15, 86}, {9, 24}},
    {0, end, engine, {5.5, 92}, {10.5, 24}},
    // crystal holds
    {0, end, hold, {14, 55}, {10, 13}, 14},
    {0, end, hold, {16.5, 68}, {10, 13}},
    {0, end, hold, {15, 81}, {10, 13}, -14},
    {0, end, Hull, {{0, 44}, {10, 45}, {13, 52}, {14, 70}, {12, 90}, {8, 99}, {0, 99}}, 6},
    {0, end, Glass, {{0, 60}, {4, 64}, {4.6, 71}, {3.4, 80}, {0, 85}}},
    // the drills
    {2, end, bit, {15, 22}, {3, 6}, 0, {5, {0, 5.2}, 0, 1.3}},
    {0, 0, thorn, {0, 18}, {6, 9}},
    {0, 0, bit, {0, 19}, {11, 9}, 0, {3, {0, 8.5}, 0, 1.45}},
    {1, end, thorn, {0, 0}, {5, 9}},
    {1, end, bit, {0, 2}, {7, 9}, 0, {5, {0, 8.5}, 0, 1.36}},
};

// An observatory whose dome is the sun of her moons.
const std::vector<Part> koios = {
    // orbits
    {4, end, Wing, Ring({0, 44}, 46), 9},
    {1, end, Wing, Ring({0, 44}, 37), 9},
    {0, end, Wing, Ring({0, 44}, 27.5), 9},

    {2, end, vane, {8, 86}, {9, 40}, -104},
    {0, end, engine, {24, 78}, {7, 18}},
    {0, end, engine, {12, 82}, {9, 21}},
    {0, end, engine, {0, 86}, {12, 23}},
    {0, end, Wing, {{4, 70}, {26, 80}, {29, 86}, {29, 92}, {24, 90}, {4, 92}}, 4},
    {0, end, Hull, {{0, 40}, {8, 40}, {8, 62}, {7, 68}, {11, 78}, {11, 90}, {7, 96}, {0, 96}}, 7},
    {0, end, Lights, {{4.5, 64}, {4.5, 76}}},

    // moons
    {0, end, dome, {26.7, 44}, {12, 6}},
    {1, end, dome, {31.4, 25.9}, {13, 6.5}},
    {3, end, dome, {31.4, 62.1}, {13, 6.5}},
    {4, end, dome, {45.2, 44}, {15, 7.5}},

    // the dome
    {0, end, Hull, {{0, 14}, {1, 14}, {1.6, 30}, {0, 30}}},
    {0, end, dish, {0, 14}, {30, 10}},
    {0, end, dome, {0, 44}, {37, 18.5}},
    {0, end, Lights, Arc({0, 44}, 16.2, 0, 180)},
};

// A temple: the gable is her prow, lecture halls lie between the columns, lightning makes her fins.
// clang-format off
const std::vector<Part> zeus = {
    // lightning
    {6, end, Bright, {{22, 40}, {38, 26}, {33, 17}, {50, -12}, {43, 14}, {48, 23}, {27, 50}}},
    {5, end, Bright, {{24, 42}, {43, 56}, {38, 62}, {50, 82}, {44, 86}, {50, 124}, {36, 91}, {41, 87}, {30, 68},
                      {35, 62}, {24, 56}}},
    {2, 4, Bright, {{29, 44}, {44, 57}, {40, 62}, {49, 78}, {44, 82}, {49, 112}, {37, 85}, {42, 81}, {33, 67},
                    {38, 62}, {29, 54}}},

    {1, 2, engine, {33, 90}, {7.6, 19}},
    {0, end, engine, {24.2, 92}, {8, 21}},
    {0, end, engine, {15, 96}, {8, 22}},
    {0, end, engine, {5.5, 98}, {9.5, 24}},

    // halls between columns
    {0, 0, block, {24, 70}, {10, 26}},
    {1, 2, block, {33, 62}, {9, 34}},
    {1, 2, block, {24, 42}, {11, 54}},
    {0, 0, Deep, {{0, 60}, {17, 60}, {17, 94}, {0, 94}}},
    {1, end, Deep, {{0, 40}, {17, 40}, {17, 94}, {0, 94}}},
    {3, end, Deep, {{17, 40}, {26, 40}, {26, 94}, {17, 94}}},
    {0, 0, Lights, {{1.5, 73}, {1.5, 89}}},
    {0, 0, Lights, {{10.8, 73}, {10.8, 89}}},
    {1, end, Lights, {{1.5, 48}, {1.5, 89}}},
    {1, end, Lights, {{10.8, 48}, {10.8, 89}}},
    {3, end, Lights, {{19.9, 48}, {19.9, 89}}},
    {0, 0, column, {6.2, 66}, {6, 26}},
    {0, 0, column, {15.4, 66}, {6, 26}},
    {1, end, column, {6.2, 44}, {6, 48}},
    {1, end, column, {15.4, 44}, {6, 48}},
    {3, end, column, {24.4, 44}, {6, 48}},
    {0, 2, Hull, {{0, 90}, {20, 90}, {22, 95}, {19, 100}, {0, 100}}},
    {3, end, Hull, {{0, 90}, {29, 90}, {32, 95}, {28, 100}, {0, 100}}},

    // the gable is the prow
    {4, end, Hull, {{26, 42}, {27, 20}, {28.5, 4}, {30, 20}, {31, 42}}, 3},
    {4, end, Hull, {{12, 22}, {13, 2}, {14.5, -12}, {16, 2}, {17, 28}}, 3},
    {0, 0, Hull, {{0, 32}, {3, 36}, {21, 62}, {21, 69}, {0, 69}}, 3},
    {0, 0, Glass, {{0, 43}, {3.4, 52}, {3.4, 56}, {0, 63}}},
    {1, 2, Hull, {{0, 2}, {3, 6}, {30, 38}, {30, 46}, {0, 46}}, 4},
    {1, 2, Deep, {{0, 13}, {20, 38}, {0, 38}}},
    {3, end, Hull, {{0, -14}, {2, -4}, {31, 37}, {31, 46}, {0, 46}}, 5},
    {3, end, Deep, {{0, 6}, {21, 37}, {0, 37}}},
    {3, end, Bright, {{0, 11}, {17, 35.5}, {0, 35.5}}},
    {3, end, Lights, {{2, 41.5}, {29, 41.5}}},
    {1, end, Glass, {{0, 21}, {3, 28}, {3, 31}, {0, 36}}},
};
// clang-format on

// A serpent around a star, biting her tail.
const std::vector<Part> ouroboros = {
    Around(0, end, thorn, {0, 62}, 45.5, 360, 10, 35, {5, 9}, 1, 50),
    {0, end, nozzle, {33, 88}, {9, 8}},
    {0, end, nozzle, {21, 98}, {10, 9}},
    {0, end, nozzle, {7.4, 102}, {11, 9}},

    // the star that she guards
    {0, end, Line, {{0, 62}, {28, 62}}},
    {0, end, Line, {{0, 34}, {0, 90}}},
    {0, end, Line, Arc({0, 62}, 28, 0, 180)},
    {0, end, Lights, Arc({0, 62}, 31, 0, 180)},
    {0, end, Glass, {{0, 48}, {2, 57}, {8, 62}, {2, 67}, {0, 76}}},

    // from the tail around to the head, which bites it
    Around(0, end, scale, {0, 62}, 40, 360, 10, 35, {7, 8.4}, 1.023),
    {0, end, head, {0, 22}, {22, 26}, -90},
};

// The order gives the ships their numbers, from 1 for the cradle to 8 for ouroboros, so a new
// order would give callers other ships. Only pointers are kept, and the lists above stay the
// single copy.
const Table<const std::vector<Part>*, shipCount> ships = {
    {&cradle, &auxesia, &zagreus, &hephaestus, &demeter, &koios, &zeus, &ouroboros}};

}

// The number is not checked here and must be from 1 to 8. Parts whose range is open to the end
// stay for good, so a late stage still has a whole ship.
void PaintShip(QPainter& painter, const QSizeF& size, int ship, int stage, const QColor& tone) {
    PaintCraft(painter, size, *ships[ship], stage, tone);
}

// Reads the same list as PaintShip, since the engines move and multiply with the stage: zeus has
// four on each side at stages 1 and 2, but three before and after. Size and stage therefore have
// to match those of the ship drawn over the flames.
void PaintFlames(QPainter& painter, const QSizeF& size, int ship, int stage, const QColor& tone, int phase) {
    PaintCraftFlames(painter, size, *ships[ship], stage, tone, phase);
}

// Takes its shape from the same list too, so a silhouette changes with the stage just as the ship
// does.
void PaintSilhouette(QPainter& painter, const QSizeF& size, int ship, int stage, const QColor& colour) {
    PaintCraftSilhouette(painter, size, *ships[ship], stage, colour);
}
