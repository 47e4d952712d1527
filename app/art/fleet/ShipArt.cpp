#include "art/fleet/ShipArt.h"

#include "art/shared/Colours.h"

#include <QPainter>
#include <QPainterPath>

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

// A ship is a table of parts, seen from above with her bow at the top. Points are measured to the right from her middle axis
// and downwards; only the right half is written, the left one is its mirror image. She needs no frame and no scale: each
// stage of her evolution is fitted into the picture, a later one larger. To add a stage, add rows that begin with it.

namespace {

enum class Paint {
    Hull,   // armour: a dark body edged in the ship's colour, under lighter plates from bow to stern
    Wing,   // darker armour, its plates side by side
    Bright, // armour in the ship's colour
    Glass,  // windows and crystals
    Deep,   // an opening, dark
    Port,   // an opening, lit from within
    Line,
    Lights, // a row of small windows
    Flame,
};
using enum Paint;

using Points = QPolygonF;

// A half that begins on the axis is joined to its image; any other stands beside the axis, as its image does on the left.
struct Shape {
    Paint paint;
    Points half;
    int plates = 1;
};

// Shapes about an axis of their own, 1 wide on each side and 1 long, which are stretched to the size that a ship gives them.
using Module = std::vector<Shape>;

// Further copies of a module, each placed as seen from the one before.
struct Next {
    int copies = 1; // with the first
    QPointF step;
    double turn = 0;
    double width = 1; // a factor
};

constexpr int end = 99;

// A row of a ship's table: the first and the last stage that show the part, then either a paint with points and a number of
// plates, or a module with its place, its width and length, and its turn in degrees. A module that stands beside the axis has
// a twin on the left. Later rows lie on top.
struct Part {
    Part(int from, int until, Paint paint, Points half, int plates = 1) : from(from), until(until), module{{paint, half, plates}} {}
    Part(int from, int until, const Module& module, QPointF at, QSizeF size, double turn = 0, Next next = {})
        : from(from), until(until), module(module), at(at), size(size), turn(turn), next(next) {}

    int from, until;
    Module module;
    QPointF at;
    QSizeF size{2, 1};
    double turn = 0;
    Next next;
};

// From one direction to another, in degrees clockwise from straight ahead.
Points Arc(QPointF centre, double radius, double from, double to) {
    Points points;
    const int steps = static_cast<int>(std::abs(to - from) / 5) + 1;
    for (int i = 0; i <= steps; ++i) {
        const double angle = (from + (to - from) * i / steps) * M_PI / 180;
        const double x = radius * std::sin(angle);
        points << centre + QPointF(std::abs(x) < 1e-9 ? 0 : x, -radius * std::cos(angle));
    }
    return points;
}

const Module engine = {
    {Flame, {{0, 0.97}, {0.7, 0.97}, {0.62, 1.2}, {0.3, 1.7}, {0, 2.1}}},
    {Deep, {{0, 0.8}, {0.7, 0.8}, {0.76, 0.98}, {0, 0.98}}},
    {Hull, {{0, 0}, {0.7, 0}, {1, 0.12}, {1, 0.75}, {0.78, 0.92}, {0, 0.92}}, 3},
    {Port, {{0, 0.95}, {0.7, 0.95}, {0.7, 1}, {0, 1}}},
};
const Module nozzle = {
    {Flame, {{0, 0.9}, {0.8, 0.9}, {0.7, 1.8}, {0.35, 3.2}, {0, 4.5}}},
    {Hull, {{0, 0}, {0.55, 0}, {0.95, 1}, {0, 1}}},
    {Port, {{0, 0.8}, {0.8, 0.8}, {0.86, 1}, {0, 1}}},
};
const Module trunk = {
    {Hull, {{0, 0}, {0.5, 0}, {0.88, 0.08}, {1, 0.22}, {1, 0.9}, {0.75, 1}, {0, 1}}, 5},
    {Deep, {{0, 0.035}, {0.45, 0.035}, {0.6, 0.085}, {0, 0.085}}},
};
const Module escort = {
    {Hull, {{0, 0}, {0.22, 0.07}, {0.8, 0.42}, {1, 0.58}, {1, 0.92}, {0.7, 1}, {0, 1}}, 6},
    {Glass, {{0, 0.24}, {0.26, 0.32}, {0.26, 0.42}, {0, 0.5}}},
};
const Module rack = {
    {Hull, {{0, 0}, {0.8, 0}, {1, 0.08}, {1, 0.94}, {0.85, 1}, {0, 1}}, 4},
    {Port, {{0.3, 0.12}, {0.6, 0.12}, {0.6, 0.17}, {0.3, 0.17}}},
};
const Module mast = {
    {Hull, {{0, 0}, {0.25, 0}, {0.6, 1}, {0, 1}}},
    {Port, {{0, -0.04}, {0.7, -0.02}, {0.7, 0.02}, {0, 0.04}}},
};
const Module dish = {
    {Hull, {{0, -0.4}, {0.06, -0.4}, {0.06, 0.6}, {0, 0.6}}},
    {Wing, {{0, 0.55}, {0.5, 0.42}, {1, 0}, {0.95, 0.4}, {0.55, 0.85}, {0, 1}}},
    {Port, {{0, -0.5}, {0.12, -0.4}, {0, -0.3}}},
};
const Module dome = {
    {Hull, Arc({0, 0}, 1, 0, 180)},
    {Hull, Arc({0, 0}, 0.76, 0, 180)},
    {Glass, {{0, -0.76}, {0.14, -0.74}, {0.2, 0}, {0.12, 0.16}, {0, 0.2}}},
};
const Module pod = {
    {Hull, {{0, 0}, {0.5, 0.02}, {1, 0.14}, {1, 0.86}, {0.5, 0.98}, {0, 1}}, 3},
    {Glass, {{0, 0.18}, {0.4, 0.24}, {0.4, 0.6}, {0, 0.66}}},
};
const Module block = {
    {Hull, {{0, 0}, {0.75, 0}, {1, 0.08}, {1, 0.92}, {0.8, 1}, {0, 1}}, 4},
    {Deep, {{0, 0.12}, {0.6, 0.12}, {0.6, 0.24}, {0, 0.24}}},
    {Port, {{0, 0.16}, {0.45, 0.16}, {0.45, 0.2}, {0, 0.2}}},
};
const Module chimney = {
    {Hull, {{0, 0}, {0.8, 0}, {1, 1}, {0, 1}}, 3},
    {Port, {{0, 0}, {0.55, 0}, {0.55, 0.06}, {0, 0.06}}},
};
const Module column = {
    {Hull, {{0, 0}, {0.72, 0}, {0.78, 1}, {0, 1}}, 5},
};
const Module hold = {
    {Hull, {{0, -0.5}, {0.6, -0.46}, {1, -0.2}, {1, 0.2}, {0.6, 0.46}, {0, 0.5}}},
    {Glass, {{0, -0.34}, {0.4, -0.3}, {0.7, -0.1}, {0.7, 0.1}, {0.4, 0.3}, {0, 0.34}}},
};
const Module vane = {
    {Bright, {{0, 0}, {0.8, 0}, {1, 0.1}, {1, 0.9}, {0.8, 1}, {0, 1}}, 6},
};
const Module arm = {
    {Hull, {{0, -1}, {0.6, -1}, {1, 0}, {0, 0}}, 3},
};
const Module hub = {
    {Hull, Arc({0, 0}, 1, 0, 180)},
    {Port, Arc({0, 0}, 0.3, 0, 180)},
};
const Module claw = {
    {Hull, {{0.15, 0.1}, {0.75, -0.2}, {1, -0.6}, {0.45, -1.2}, {0.6, -0.6}, {0.4, -0.3}, {0.15, -0.2}}},
    {Hull, Arc({0, 0}, 0.4, 0, 180)},
};
const Module beam = {
    {Hull, {{0, 0}, {1, 0}, {1, 1}, {0, 1}}},
};
const Module scale = {
    {Hull, {{0, -0.5}, {0.8, -0.5}, {1, -0.25}, {0.95, 0.65}, {0, 0.65}}},
};
const Module thorn = {
    {Hull, {{0, -1}, {0.3, -0.3}, {1, 0.4}, {0, 0.4}}},
};
const Module head = {
    {Hull, {{0, -0.5}, {0.35, -0.48}, {0.62, -0.2}, {1, 0.15}, {0.85, 0.42}, {0.6, 0.5}, {0, 0.5}}, 3},
    {Port, {{0.45, -0.12}, {0.62, 0.02}, {0.66, 0.14}, {0.5, 0.06}}},
};
const Module bit = {
    {Hull, {{0, 0}, {0.6, 0}, {1, 0.85}, {0.8, 1.1}, {0, 1.1}}},
};
const Module grain = {
    {Glass, {{0.15, 0.6}, {0.4, -0.1}, {1, -0.6}, {0.8, 0.2}}},
    {Hull, {{0, -0.5}, {0.16, -0.5}, {0.16, 0.5}, {0, 0.5}}},
};

// Copies of a module along such an arc, each a factor wider than the one before; they point along it or lean to its side.
Part Around(int from, int until, const Module& module, QPointF centre, double radius, double start, double stop, int copies,
            QSizeF size, double width = 1, double lean = 0) {
    const double turn = (stop - start) / copies;
    const double length = 2 * radius * std::sin(std::abs(turn) / 2 * M_PI / 180);
    const double angle = start * M_PI / 180;
    const QPointF at = centre + radius * QPointF(std::sin(angle), -std::cos(angle));
    const QPointF step = QTransform().rotate(turn / 2 - lean).map(QPointF(0, -length));
    return {from, until, module, at, size, start + (turn < 0 ? -90 : 90) + lean, {copies, step, turn, width}};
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

// A trunk that puts out shelf after shelf of racks.
const std::vector<Part> auxesia = {
    // antennas
    {4, end, mast, {8.7, 2}, {2.4, 24}},
    {3, end, mast, {4, 16}, {2.4, 24}},
    {4, end, mast, {4, -2}, {2.4, 24}},
    {0, 2, mast, {0, 32}, {2.6, 24}},
    {3, 3, mast, {0, 10}, {2.6, 26}},
    {4, end, mast, {0, -8}, {2.6, 26}},
    {2, end, mast, {27.3, 50}, {2.4, 24}},
    {4, end, mast, {18, 28}, {2.4, 24}},
    {4, end, mast, {36.6, 52}, {2.4, 24}},
    {4, end, mast, {45.9, 78}, {2.4, 24}},

    {2, end, engine, {27.3, 96}, {8, 22}},
    {1, end, engine, {13.4, 98}, {9, 24}},
    {1, end, engine, {0, 100}, {10, 27}},
    {0, 0, engine, {0, 80}, {10, 25}},

    // racks on their shelves
    {4, end, beam, {0, 34}, {28, 3}},
    {3, end, beam, {0, 57}, {47, 3}},
    {0, 1, beam, {0, 80}, {28, 3}},
    {2, 3, beam, {0, 80}, {65, 3}},
    {4, end, beam, {0, 80}, {83, 3}},
    {1, 1, beam, {0, 103}, {47, 3}},
    {2, 3, beam, {0, 103}, {83, 3}},
    {4, end, beam, {0, 103}, {101, 3}},
    {4, end, rack, {8.7, 18}, {8.8, 17}},
    {3, end, rack, {8.7, 39}, {8.8, 19}},
    {3, end, rack, {18, 42}, {8.8, 16}},
    {0, end, rack, {8.7, 62}, {8.8, 19}},
    {2, end, rack, {18, 64}, {8.8, 17}},
    {2, end, rack, {27.3, 66}, {8.8, 15}},
    {4, end, pod, {36.6, 68}, {8.8, 13}},
    {1, end, rack, {8.7, 85}, {8.8, 19}},
    {1, end, rack, {18, 87}, {8.8, 17}},
    {2, end, rack, {27.3, 89}, {8.8, 15}},
    {2, end, rack, {36.6, 91}, {8.8, 13}},
    {4, end, pod, {45.9, 93}, {8.8, 11}},

    // the trunk
    {0, 0, Hull, {{0, 44}, {2, 47}, {4, 56}, {4, 86}, {2, 90}, {0, 90}}, 5},
    {1, 2, Hull, {{0, 44}, {2, 47}, {4, 56}, {4, 105}, {2, 109}, {0, 109}}, 7},
    {3, 3, Hull, {{0, 26}, {2, 29}, {4, 38}, {4, 105}, {2, 109}, {0, 109}}, 8},
    {4, end, Hull, {{0, 14}, {2, 17}, {4, 28}, {4, 105}, {2, 109}, {0, 109}}, 10},
    {4, end, Glass, {{0, 21}, {1.7, 26}, {1.7, 32}, {0, 37}}},
    {3, end, Glass, {{0, 40}, {1.7, 45}, {1.7, 51}, {0, 56}}},
    {0, end, Glass, {{0, 63}, {1.7, 68}, {1.7, 74}, {0, 79}}},
    {1, end, Glass, {{0, 86}, {1.7, 91}, {1.7, 97}, {0, 102}}},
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
    {1, end, Line, Arc({0, 52}, 42, 110, 170)},
    Around(3, end, grain, {0, 52}, 42, 160, 24, 15, {16, 10}, 0.97),
    Around(2, 2, grain, {0, 52}, 42, 160, 70, 10, {16, 10}, 0.97),
    Around(1, 1, grain, {0, 52}, 42, 160, 110, 6, {16, 10}, 0.97),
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

// An observatory on a long mast, with its moons.
const std::vector<Part> koios = {
    // moons on their orbits
    {4, end, Line, Arc({0, 24}, 22, 0, 180)},
    {1, end, Line, Arc({0, 64}, 40, 90, 180)},
    {2, end, Line, Arc({0, 50}, 27, 90, 180)},
    {4, end, dome, {22, 24}, {8, 4}},
    {1, end, dome, {40, 64}, {13, 6.5}},
    {2, end, dome, {27, 50}, {10, 5}},
    {3, end, vane, {2, 80}, {6, 29}, -78},

    {3, end, engine, {7, 104}, {6, 15}},
    {0, 0, engine, {0, 76}, {9, 19}},
    {1, end, engine, {0, 108}, {9, 19}},
    {0, 0, Hull, {{0, 20}, {2.4, 20}, {2.4, 48}, {4, 52}, {4, 68}, {6, 72}, {6, 79}, {0, 81}}, 8},
    {1, end, Hull, {{0, 20}, {2.4, 20}, {2.4, 74}, {4, 78}, {4, 98}, {6, 103}, {6, 110}, {0, 112}}, 12},
    {1, end, Lights, {{0, 44}, {0, 72}}},
    {0, end, Hull, {{0, -2}, {0.8, -2}, {1.4, 20}, {0, 20}}},
    {0, end, dish, {0, -3}, {28, 9}},
    {0, end, dome, {0, 24}, {30, 15}},
    {2, end, Lights, Arc({0, 24}, 13.2, 0, 180)},
};

// A temple: the gable is her prow, lecture halls lie between the columns, lightning makes her fins.
// clang-format off
const std::vector<Part> zeus = {
    // lightning
    {6, end, Bright, {{22, 40}, {38, 26}, {33, 17}, {50, -12}, {43, 14}, {48, 23}, {27, 50}}},
    {5, end, Bright, {{24, 42}, {43, 56}, {38, 62}, {50, 82}, {44, 86}, {50, 124}, {36, 91}, {41, 87}, {30, 68},
                      {35, 62}, {24, 56}}},
    {2, 4, Bright, {{24, 44}, {39, 57}, {35, 62}, {44, 78}, {39, 82}, {44, 112}, {32, 85}, {37, 81}, {28, 67},
                    {33, 62}, {24, 54}}},

    {1, end, engine, {24.2, 92}, {8, 21}},
    {0, end, engine, {15, 96}, {8, 22}},
    {0, end, engine, {5.5, 98}, {9.5, 24}},

    // halls between columns
    {1, 2, block, {25, 62}, {9, 34}},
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
    {1, 2, Hull, {{0, 2}, {3, 7}, {21, 38}, {21, 46}, {0, 46}}, 4},
    {1, 2, Deep, {{0, 13}, {14, 38}, {0, 38}}},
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

const std::vector<Part>* const ships[] = {&cradle, &auxesia, &zagreus, &hephaestus, &demeter, &koios, &zeus, &ouroboros};

constexpr QColor night(13, 21, 40);

double Cross(QPointF a, QPointF b) {
    return a.x() * b.y() - a.y() * b.x();
}

double Length(QPointF a) {
    return std::hypot(a.x(), a.y());
}

double Area(const Points& p) {
    double area = 0;
    for (int i = 0; i < p.size(); ++i)
        area += Cross(p[i], p[(i + 1) % p.size()]);
    return area / 2;
}

// What of the polygon lies beyond a line across the direction.
Points Beyond(const Points& p, QPointF direction, double line) {
    Points kept;
    for (int i = 0; i < p.size(); ++i) {
        const QPointF a = p[i], b = p[(i + 1) % p.size()];
        const double beyondA = QPointF::dotProduct(a, direction) - line;
        const double beyondB = QPointF::dotProduct(b, direction) - line;
        if (beyondA >= 0)
            kept << a;
        if (beyondA * beyondB < 0)
            kept << a + (b - a) * (beyondA / (beyondA - beyondB));
    }
    return kept;
}

Points Between(const Points& p, QPointF direction, double from, double to) {
    return Beyond(Beyond(p, direction, from), -direction, -to);
}

std::pair<double, double> Extent(const Points& p, QPointF direction) {
    const QRectF bounds = p.boundingRect();
    return {QPointF::dotProduct(bounds.topLeft(), direction), QPointF::dotProduct(bounds.bottomRight(), direction)};
}

Points Left(const Points& half, const QTransform& place) {
    return (QTransform::fromScale(-1, 1) * place).map(half);
}

QPainterPath Outline(const Points& half, const QTransform& place) {
    const Points right = place.map(half);
    Points left = Left(half, place);
    QPainterPath path;
    if (half.front().x() == 0) {
        std::reverse(left.begin(), left.end());
        path.addPolygon(left + right);
    } else {
        path.addPolygon(left);
        path.addPolygon(right);
    }
    return path;
}

// One stage of a ship, fitted into the picture.
class Drawing {
public:
    Drawing(QPainter& painter, const QSizeF& size, int ship, int stage, const QColor& tone)
        : painter(painter), tone(tone), tint(std::pow(1 - tone.hsvSaturationF(), 2)) {
        const std::vector<Part>& parts = *ships[ship - 1];
        const int lastStage = std::ranges::max(parts, {}, &Part::from).from;
        stage = std::min(stage, lastStage); // she may be tuned to evolve further than she is drawn
        for (const Part& part : parts)
            if (part.from <= stage && stage <= part.until)
                Place(part);

        QRectF bounds;
        for (const Placed& placed : shapes)
            bounds |= Outline(placed.shape.half, placed.place).boundingRect();
        const double share = lastStage ? 0.72 + 0.26 * stage / lastStage : 0.98;
        const double halfWidth = std::max(-bounds.left(), bounds.right());
        const double scale = share * std::min(size.width() / 2 / halfWidth, size.height() / bounds.height());
        area = QRectF(-size.width() / 2 / scale, bounds.center().y() - size.height() / 2 / scale, size.width() / scale,
                      size.height() / scale);
        unit = area.width() / 100;
        pixel = 1 / scale;
        fine = unit > 1.2 * pixel;
        line = std::max(0.3 * unit, 0.8 * pixel);

        painter.save();
        painter.setRenderHint(QPainter::Antialiasing);
        painter.scale(scale, scale);
        painter.translate(-area.topLeft());
    }
    ~Drawing() { painter.restore(); }

    void DrawShip() {
        for (const auto& [shape, place] : shapes)
            switch (shape.paint) {
            case Hull:
            case Wing:
            case Bright:
                DrawArmour(shape, place);
                break;
            case Glass:
                Fold(shape.half, place, {Mixed(night, tone, 0.8), Mixed(tone, Qt::white, 0.45)});
                if (fine) {
                    const double middle = shape.half.boundingRect().center().y();
                    const QTransform inner(0.6, 0, 0, 0.6, 0, 0.4 * middle);
                    Fold(inner.map(shape.half), place, {Mixed(tone, Qt::white, 0.3), Mixed(tone, Qt::white, 0.9)});
                }
                break;
            case Deep:
                Fold(shape.half, place, {"#060A14", "#0A1020"});
                break;
            case Line:
                painter.strokePath(Outline(shape.half, place), QPen(tone, 1.5 * line));
                break;
            case Lights:
                DrawLights(shape.half, place);
                break;
            case Port:
                painter.fillPath(Outline(shape.half, place), Mixed(tone, Qt::white, 0.6));
                break;
            case Flame:
                break;
            }
    }

    // A flame's length changes with the phase; those at the same distance from the axis stay alike.
    void DrawFlames(int phase) {
        for (const auto& [shape, place] : shapes)
            if (shape.paint == Flame) {
                const int distance = qRound(std::abs(place.dx()));
                const double length = 1 - 0.05 * ((3 * distance + phase) & 3);
                const double top = shape.half.front().y();
                const QPainterPath path = Outline(QTransform(1, 0, 0, length, 0, top * (1 - length)).map(shape.half), place);
                const QRectF area = path.boundingRect();
                QLinearGradient flame(area.topLeft(), area.bottomLeft());
                flame.setColorAt(0, Mixed(tone, Qt::white, 0.7));
                flame.setColorAt(0.35, Faded(tone, 0.8));
                flame.setColorAt(1, Faded(tone, 0));
                painter.fillPath(path, flame);
            }
    }

    void DrawSilhouette() {
        for (const auto& [shape, place] : shapes)
            if (shape.paint == Line)
                painter.strokePath(Outline(shape.half, place), QPen(tone, 1.5 * line));
            else if (shape.paint != Flame && shape.paint != Lights)
                painter.fillPath(Outline(shape.half, place), tone);
    }

private:
    struct Placed {
        const Shape& shape;
        QTransform place;
    };

    struct Tones {
        QColor dark, lit;
    };

    void Place(const Part& part) {
        QTransform place;
        place.translate(part.at.x(), part.at.y());
        place.rotate(part.turn);
        double width = part.size.width() / 2;
        for (int copy = 0; copy < part.next.copies; ++copy) {
            const QTransform right = QTransform::fromScale(width, part.size.height()) * place;
            for (const Shape& shape : part.module) {
                if (std::abs(part.at.x()) > 1e-6)
                    shapes.push_back({shape, right * QTransform::fromScale(-1, 1)});
                shapes.push_back({shape, right});
            }
            place.translate(part.next.step.x(), part.next.step.y());
            place.rotate(part.next.turn);
            width *= part.next.width;
        }
    }

    void Fill(const Points& polygon, const QColor& colour) {
        QPainterPath path;
        path.addPolygon(polygon);
        painter.fillPath(path, colour);
    }

    // Both halves slope away from the axis between them; the light comes from the left and a little from ahead.
    void Fold(const Points& half, const QTransform& place, const Tones& tones) {
        if (half.empty())
            return;
        const QPointF outwards(place.m11(), place.m12());
        const double light = 0.5 + 0.5 * QPointF::dotProduct(outwards, {-0.9, -0.4}) / Length(outwards);
        const Points right = place.map(half);
        const Points left = Left(half, place);
        Points first = right;
        if (half.front().x() == 0) // under both, or the ground would shine through the fold
            std::copy(left.rbegin(), left.rend(), std::back_inserter(first));
        Fill(first, Mixed(tones.dark, tones.lit, light));
        Fill(left, Mixed(tones.dark, tones.lit, 1 - light));
    }

    void DrawArmour(const Shape& shape, const QTransform& place) {
        const bool joined = shape.half.front().x() == 0;
        const QPainterPath outline = Outline(joined ? shape.half : Points(shape.half + Points{shape.half.front()}), place);
        if (fine)
            for (const Points& polygon : outline.toSubpathPolygons())
                DrawShadow(polygon.translated(QPointF(0.8, 1.4) * unit));
        painter.fillPath(outline, Mixed("#16203A", tone, 0.35 * tint));
        painter.strokePath(outline, QPen(Mixed("#1A2742", tone, shape.paint == Wing ? 0.4 : 0.5), line));

        const Points plates = Inset(shape.half, place);
        if (plates.empty())
            return;
        if (shape.paint == Wing) {
            DrawPlates(plates, place, {1, 0}, shape.plates,
                       {Mixed("#1B2946", tone, 0.4 * tint), Mixed("#32466F", tone, 0.6 * tint)});
            return;
        }
        const Tones tones = shape.paint == Bright ? Tones{Mixed(night, tone, 0.5), tone}
                                                  : Tones{Mixed("#1C2B4F", tone, 0.6 * tint), Mixed("#6A88C2", tone, tint)};
        DrawPlates(plates, place, {0, 1}, shape.plates, tones);
        const bool wide = plates.boundingRect().width() * Length({place.m11(), place.m12()}) > 2.2 * unit;
        if (fine && wide && joined) // a flatter deck along the axis
            DrawPlates(QTransform::fromScale(0.5, 1).map(plates), place, {0, 1}, (shape.plates + 1) / 2,
                       {Mixed(tones.dark, tones.lit, 0.25), Mixed(tones.lit, tones.dark, 0.2)});
    }

    // In strips, because Qt hands larger translucent fills to other threads, and waking them takes longer than the fill.
    void DrawShadow(const Points& polygon) {
        const QRectF bounds = polygon.boundingRect();
        const double strip = 8 * pixel;
        painter.setCompositionMode(QPainter::CompositionMode_SourceAtop);
        for (double y = area.top() + std::floor((bounds.top() - area.top()) / strip) * strip; y < bounds.bottom(); y += strip)
            Fill(Between(polygon, {0, 1}, y, y + strip), QColor(0, 2, 10, 110));
        painter.setCompositionMode(QPainter::CompositionMode_SourceOver);
    }

    // The outline moved inwards, except along the axis; empty if nothing is left.
    Points Inset(const Points& half, const QTransform& place) const {
        const qsizetype n = half.size();
        const Points p = place.map(half);
        double girth = 0;
        for (int i = 0; i < n; ++i)
            girth += Length(p[(i + 1) % n] - p[i]);
        const double by = std::copysign(std::min(0.8 * unit, 0.4 * std::abs(Area(p)) / girth), Area(p));
        Points at, along;
        for (int i = 0; i < n; ++i) {
            const qsizetype j = (i + 1) % n;
            along << (p[j] - p[i]) / Length(p[j] - p[i]);
            const bool onAxis = half[i].x() == 0 && half[j].x() == 0;
            at << (onAxis ? p[i] : p[i] + by * QPointF(-along[i].y(), along[i].x()));
        }
        const QTransform back = place.inverted();
        Points inner;
        for (int i = 0; i < n; ++i) {
            const qsizetype h = (i + n - 1) % n;
            const double bend = Cross(along[h], along[i]);
            inner << back.map(std::abs(bend) < 1e-3 ? at[i] : at[h] + along[h] * (Cross(at[i] - at[h], along[i]) / bend));
            if (half[i].x() == 0)
                inner.back().setX(0);
        }
        return Area(inner) * Area(half) > 0 ? inner : Points();
    }

    // Cuts the armour into plates along the direction, wide and narrow ones in turn.
    void DrawPlates(const Points& half, const QTransform& place, QPointF direction, int count, const Tones& tones) {
        static constexpr double rhythm[] = {3, 2, 4, 1.5, 3, 2.5, 1.5};
        if (!fine)
            count = 1;
        double total = 0;
        for (int plate = 0; plate < count; ++plate)
            total += rhythm[plate % 7];
        const auto [start, stop] = Extent(half, direction);
        const double gap = 0.22 * unit / Length(place.map(direction) - place.map(QPointF(0, 0)));

        double from = start;
        for (int plate = 0; plate < count; ++plate) {
            const double to = from + (stop - start) * rhythm[plate % 7] / total;
            const bool last = plate + 1 == count;
            const Points piece = Between(half, direction, plate ? from + gap : start - 1, last ? stop + 1 : to - gap);
            from = to;
            const double astern = (place.map(piece.boundingRect().center()).y() - area.top()) / area.height();
            const double dim = std::clamp(0.55 * astern - 0.1 + plate * 37 % 5 * 0.035, 0.0, 1.0);
            const Tones own{Mixed(tones.dark, night, dim), Mixed(tones.lit, night, dim)};
            if (!fine) {
                Fold(piece, place, {Mixed(own.dark, own.lit, 0.3), own.lit});
                continue;
            }
            if (piece.empty())
                continue;
            const QColor edge = Mixed(Mixed(own.dark, own.lit, 0.6), Qt::white, 0.15); // shines on the side of the light
            painter.fillPath(Outline(piece, place).translated(QPointF(-0.12, -0.2) * unit), edge);
            Fold(piece, place, own);
            if (count > 1) {
                const QPointF across(direction.y(), direction.x());
                const auto [near, far] = Extent(piece, across);
                const Points rim = Between(piece, across, near + (far - near) * (0.55 + plate * 3 % 5 * 0.06), far + 1);
                Fold(rim, place, {Mixed(own.dark, night, 0.2), Mixed(own.lit, night, 0.14)});
            }
        }
    }

    // Whole windows at even distances, also where a ring closes.
    void DrawLights(const Points& half, const QTransform& place) {
        const QPainterPath path = Outline(half, place);
        const bool ring = half.front().x() == 0;
        QPen pen(Mixed(tone, Qt::white, 0.6), 0.8 * unit, Qt::CustomDashLine, Qt::FlatCap);
        const double window = 1.2;
        const double length = ring ? path.length() / pen.widthF() : path.length() / 2 / pen.widthF() - window;
        const double period = length / std::max(1.0, std::round(length / 3.6));
        pen.setDashPattern({window, period - window});
        pen.setDashOffset(ring ? window / 2 : 0);
        painter.strokePath(path, pen);
    }

    QPainter& painter;
    QColor tone;
    double tint; // of the armour: the paler the colour, the paler the ship
    std::vector<Placed> shapes;

    // in the ship's measure
    QRectF area;
    double unit, pixel, line; // a hundredth of the picture's width, one pixel, the width of a line
    bool fine;                // large enough for details
};

}

void PaintShip(QPainter& painter, const QSizeF& size, int ship, int stage, const QColor& tone) {
    Drawing(painter, size, ship, stage, tone).DrawShip();
}

void PaintFlames(QPainter& painter, const QSizeF& size, int ship, int stage, const QColor& tone, int phase) {
    Drawing(painter, size, ship, stage, tone).DrawFlames(phase);
}

void PaintSilhouette(QPainter& painter, const QSizeF& size, int ship, int stage, const QColor& colour) {
    Drawing(painter, size, ship, stage, colour).DrawSilhouette();
}
