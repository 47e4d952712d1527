#include "art/academy/BaseArt.h"

#include "art/shared/Colours.h"
#include "art/shared/Painting.h"

#include <QDebug>

#include <cmath>
#include <vector>

namespace {

enum class Paint {
    Front, // armour that faces the light,
    Side,  // and that which doesn't
    Roof,
    Deep,   // an opening
    Bright, // armour in the academy's colour
    Glass,
    Leaves,
    Line,
    Lights, // a row of windows
    Beacon,
    Portal,
};
using enum Paint;

// Corners are measured from the middle of the building's foot, to the right and upwards. Later shapes lie on top.
struct Shape {
    Paint paint;
    QPolygonF corners;
};
using Shapes = std::vector<Shape>;

QPolygonF Box(double left, double right, double foot, double top) {
    return {{{left, foot}, {left, top}, {right, top}, {right, foot}}};
}

QPolygonF Arch(double middle, double foot, double across, double up) {
    QPolygonF arch;
    for (int step = 0; step <= 16; ++step)
        arch << QPointF(middle - across * std::cos(step * M_PI / 16), foot + up * std::sin(step * M_PI / 16));
    return arch;
}

// A hall with a round roof
QPolygonF Vault(double middle, double across, double wall, double up) {
    return QPolygonF{{middle - across, 0}} + Arch(middle, wall, across, up) + QPolygonF{{middle + across, 0}};
}

// A cooling tower
QPolygonF Funnel(double middle, double foot, double waist, double top) {
    QPolygonF right, left;
    for (int step = 0; step <= 12; ++step) {
        const double up = step / 12.0, beyond = (up - 0.72) / 0.72;
        const double across = waist + (foot - waist) * beyond * beyond;
        right << QPointF(middle + across, top * up);
        left.prepend({middle - across, top * up});
    }
    return right + left;
}

QPolygonF Disc(QPointF middle, double radius) {
    return Arch(middle.x(), middle.y(), radius, radius) + Arch(middle.x(), middle.y(), -radius, -radius);
}

const Shapes outpost = {
    // masts
    {Line, {{{-33, 30}, {-33, 58}}}},
    {Line, {{{-37, 47}, {-29, 47}}}},
    {Line, {{{-35.5, 52}, {-30.5, 52}}}},
    {Beacon, {{{-33, 59}}}},
    {Line, {{{4, 78}, {4, 95}}}},
    {Beacon, {{{4, 96}}}},
    // the tower
    {Side, {{{9, 0}, {9, 62}, {16, 62}, {20, 0}}}},
    {Front, {{{-12, 0}, {-8, 62}, {9, 62}, {11, 0}}}},
    {Bright, {{{-9.5, 40}, {-9.1, 45}, {9.5, 45}, {9.7, 40}}}},
    {Lights, {{{-6.5, 52}, {7, 52}}}},
    {Lights, {{{-7, 34}, {8, 34}}}},
    // its bridge
    {Side, {{{14, 60}, {19, 66}, {19, 72}, {14, 74}}}},
    {Front, {{{-14, 66}, {-9, 60}, {14, 60}, {15, 66}, {15, 74}, {-14, 74}}}},
    {Glass, {{{-13, 66.5}, {-13, 72}, {14.5, 72}, {14.5, 66.5}}}},
    {Roof, {{{-16, 74}, {-12, 77}, {16, 77}, {20, 74}}}},
    {Front, Arch(2, 77, 8, 5)},
    // the dome of the cadets
    {Side, {{{-14, 0}, {-14, 18}, {-9, 16}, {-9, 0}}}},
    {Front, Box(-46, -14, 0, 18)},
    {Roof, {{{-48, 18}, {-47, 20.5}, {-13, 20.5}, {-12, 18}}}},
    {Glass, Arch(-30, 20.5, 14, 13)},
    {Line, {{{-30, 20.5}, {-30, 33}}}},
    {Line, {{{-38, 20.5}, {-36, 31.5}}}},
    {Line, {{{-22, 20.5}, {-24, 31.5}}}},
    {Lights, {{{-43, 12}, {-17, 12}}}},
    {Lights, {{{-43, 6}, {-17, 6}}}},
    // the hangar
    {Side, {{{44, 0}, {44, 24}, {51, 20}, {52, 0}}}},
    {Front, {{{13, 0}, {13, 24}, {18, 29}, {39, 29}, {44, 24}, {44, 0}}}},
    {Roof, {{{17, 29}, {20, 32}, {42, 32}, {47, 28}, {44, 24}, {39, 29}}}},
    {Deep, {{{18, 0}, {18, 17}, {21, 20.5}, {36, 20.5}, {39, 17}, {39, 0}}}},
    {Bright, Box(18, 39, 15.5, 17)},
    {Lights, {{{20, 24.5}, {37, 24.5}}}},
    // the stairs
    {Front, {{{-13, 0}, {-10, 5}, {11, 5}, {14, 0}}}},
    {Deep, {{{-4, 5}, {-4, 15}, {-1.5, 18}, {3.5, 18}, {6, 15}, {6, 5}}}},
    {Bright, {{{-4.8, 18}, {-4.8, 19.6}, {6.8, 19.6}, {6.8, 18}}}},
};

const Shapes hangar = {
    {Side, Vault(8, 42, 14, 32)},
    {Front, Vault(-4, 44, 14, 34)},
    {Line, Arch(-4, 14, 39, 29.5)},
    {Bright, Vault(-4, 34, 12, 24.5)},
    {Deep, Vault(-4, 32.5, 12, 23)},
    {Lights, {{{-13, 41.5}, {5, 41.5}}}},
    // a ship that waits in it
    {Side, {{{-27, 5}, {-13, 12}, {5, 12}, {19, 5}}}},
    {Front, {{{-12, 3}, {-10, 16}, {-4, 25}, {2, 16}, {4, 3}}}},
    {Glass, {{{-6.5, 15}, {-4, 21}, {-1.5, 15}}}},
    {Bright, {{{-9, 5}, {-9, 8}, {1, 8}, {1, 5}}}},
    // its control tower
    {Line, {{{46, 46}, {46, 62}}}},
    {Beacon, {{{46, 63}}}},
    {Side, {{{51, 0}, {51, 34}, {55, 32}, {55, 0}}}},
    {Front, Box(39, 51, 0, 34)},
    {Glass, {{{36.5, 34}, {35.5, 42}, {55.5, 42}, {54.5, 34}}}},
    {Roof, {{{34, 42}, {37, 46}, {54, 46}, {57, 42}}}},
    {Lights, {{{41, 22}, {49.5, 22}}}},
    {Lights, {{{41, 13}, {49.5, 13}}}},
};

const Shapes greenhouse = {
    {Glass, Arch(-34, 8, 20, 22)},
    {Glass, Arch(35, 8, 19, 20)},
    {Leaves, {{{-50, 8}, {-46, 17}, {-42, 13}, {-38, 23}, {-33, 14}, {-28, 20}, {-24, 13}, {-18, 8}}}},
    {Leaves, {{{20, 8}, {25, 16}, {30, 12}, {36, 21}, {41, 13}, {46, 16}, {51, 8}}}},
    {Line, {{{-34, 8}, {-34, 30}}}},
    {Line, {{{-46, 8}, {-42, 27}}}},
    {Line, {{{35, 8}, {35, 28}}}},
    {Line, {{{46, 8}, {42, 26}}}},
    {Glass, Arch(0, 8, 29, 44)},
    {Leaves, {{{-26, 8}, {-22, 20}, {-17, 16}, {-12, 30}, {-8, 23}, {-1, 43}, {6, 25}, {11, 31}, {16, 17}, {21, 21}, {26, 8}}}},
    {Line, {{{0, 8}, {0, 52}}}},
    {Line, {{{-16, 8}, {-14, 24}, {-8, 42}, {0, 52}, {8, 42}, {14, 24}, {16, 8}}}},
    {Line, {{{-26, 28}, {26, 28}}}},
    {Beacon, {{{0, 54}}}},
    {Side, {{{54, 0}, {54, 8}, {57, 7}, {57, 0}}}},
    {Front, Box(-56, 54, 0, 8)},
    {Roof, Box(-57, 56, 8, 10)},
    {Lights, {{{-51, 4.5}, {-12, 4.5}}}},
    {Lights, {{{12, 4.5}, {50, 4.5}}}},
    {Front, Vault(0, 9, 12, 6)},
    {Deep, Vault(0, 6, 10, 5)},
};

const Shapes observatory = {
    {Side, {{{-20, 0}, {-20, 15}, {-16, 13}, {-16, 0}}}},
    {Front, Box(-46, -20, 0, 15)},
    {Roof, {{{-48, 15}, {-46, 18}, {-20, 18}, {-18, 15}}}},
    {Lights, {{{-43, 8}, {-24, 8}}}},
    {Side, {{{18, 52}, {26, 50}, {30, 0}, {22, 0}}}},
    {Front, {{{-22, 0}, {-18, 52}, {18, 52}, {22, 0}}}},
    {Bright, {{{-19.2, 36}, {-18.9, 40}, {18.9, 40}, {19.2, 36}}}},
    {Lights, {{{-14, 45.5}, {14, 45.5}}}},
    {Lights, {{{-15, 27}, {15, 27}}}},
    {Lights, {{{-15, 17}, {15, 17}}}},
    {Deep, Vault(0, 5, 8, 4)},
    {Roof, {{{-26, 52}, {-24, 56.5}, {27, 56.5}, {31, 52}}}},
    {Front, Arch(2, 56.5, 24, 25)},
    {Deep, {{{4, 57}, {4, 81}, {13, 78.5}, {17, 75}, {17, 57}}}},
    // the telescope
    {Front, {{{5, 69}, {27, 95}, {34, 89}, {12, 63}}}},
    {Bright, {{{20, 86.8}, {22.4, 89.6}, {29.4, 83.6}, {27, 80.8}}}},
    {Glass, {{{26, 96}, {28, 98.3}, {37, 90.6}, {35, 88.3}}}},
};

const Shapes workshop = {
    {Beacon, {{{40, 74}}}},
    {Side, {{{42, 0}, {43, 70}, {46, 69}, {48, 0}}}},
    {Front, {{{33, 0}, {36, 70}, {43, 70}, {43.5, 0}}}},
    {Bright, {{{35.4, 58}, {35.6, 63}, {43, 63}, {43, 58}}}},
    {Roof, Box(34, 47, 70, 73)},
    // its crane
    {Line, {{{-36, 30}, {-36, 64}, {-32, 64}, {-32, 30}}}},
    {Line, {{{-36, 34}, {-32, 40}, {-36, 46}, {-32, 52}, {-36, 58}}}},
    {Line, {{{-52, 60}, {16, 60}, {-34, 70}, {-52, 60}}}},
    {Line, {{{6, 60}, {6, 46}}}},
    {Bright, Box(1, 11, 40, 46)},
    // the hall under its lights
    {Side, {{{26, 0}, {26, 26}, {33, 23}, {34, 0}}}},
    {Roof, {{{-50, 26}, {-50, 42}, {-25, 26}}}},
    {Roof, {{{-25, 26}, {-25, 42}, {0, 26}}}},
    {Roof, {{{0, 26}, {0, 42}, {26, 26}}}},
    {Glass, {{{-47.5, 28}, {-47.5, 37.5}, {-33, 28}}}},
    {Glass, {{{-22.5, 28}, {-22.5, 37.5}, {-8, 28}}}},
    {Glass, {{{2.5, 28}, {2.5, 37.5}, {17, 28}}}},
    {Front, Box(-50, 26, 0, 26)},
    {Deep, Box(-42, -16, 0, 17)},
    {Bright, Box(-42, -16, 17, 19)},
    {Lights, {{{-10, 17}, {22, 17}}}},
    {Lights, {{{-10, 9}, {22, 9}}}},
};

const Shapes reactor = {
    {Side, Funnel(-28, 21, 12, 86)},
    {Front, Funnel(-32, 21, 12, 86)},
    {Bright, {{{-44.1, 66}, {-44.1, 71}, {-19.9, 71}, {-19.9, 66}}}},
    {Side, Funnel(36, 19, 11, 74)},
    {Front, Funnel(32, 19, 11, 74)},
    {Bright, {{{20.9, 57}, {20.9, 62}, {43.1, 62}, {43.1, 57}}}},
    {Beacon, {{{-32, 88}}}},
    {Beacon, {{{32, 76}}}},
    // its core
    {Front, {{{-14, 0}, {-10, 46}, {-5, 46}, {-5, 0}}}},
    {Side, {{{14, 0}, {10, 46}, {5, 46}, {5, 0}}}},
    {Line, {{{-20, 56}, {20, 56}}}},
    {Deep, Disc({0, 56}, 15)},
    {Portal, Disc({0, 56}, 15)},
    {Side, {{{54, 0}, {54, 10}, {57, 9}, {57, 0}}}},
    {Front, Box(-56, 54, 0, 10)},
    {Roof, Box(-57, 56, 10, 12)},
    {Lights, {{{-50, 5.5}, {48, 5.5}}}},
};

const Shapes shipyard = {
    // the frame
    {Side, {{{-40, 0}, {-38, 86}, {-34, 86}, {-32, 0}}}},
    {Side, {{{46, 0}, {44, 86}, {48, 86}, {52, 0}}}},
    {Front, {{{-52, 0}, {-46, 86}, {-38, 86}, {-40, 0}}}},
    {Front, {{{34, 0}, {36, 86}, {44, 86}, {46, 0}}}},
    {Lights, {{{-47, 60}, {-40, 60}}}},
    {Lights, {{{-48, 36}, {-41, 36}}}},
    {Lights, {{{36, 60}, {43, 60}}}},
    {Lights, {{{35.5, 36}, {44, 36}}}},
    // a ship that grows in it
    {Line, {{{-38, 46}, {34, 46}}}},
    {Line, {{{-38, 24}, {34, 24}}}},
    {Side, {{{-26, 6}, {-22, 22}, {-10, 42}, {8, 42}, {20, 22}, {24, 6}}}},
    {Front, {{{-11, 6}, {-12, 44}, {-8, 62}, {-1, 76}, {6, 62}, {10, 44}, {9, 6}}}},
    {Glass, {{{-5, 54}, {-1, 66}, {3, 54}}}},
    {Bright, {{{-11.7, 34}, {-11.9, 39}, {9.9, 39}, {9.7, 34}}}},
    {Lights, {{{-8, 27}, {6, 27}}}},
    {Lights, {{{-8, 19}, {6, 19}}}},
    {Deep, {{{-8, 1}, {-6, 7}, {4, 7}, {6, 1}}}},
    // the crane above it
    {Line, {{{-18, 86}, {-18, 60}}}},
    {Line, {{{18, 86}, {18, 60}}}},
    {Roof, {{{-57, 86}, {-54, 94}, {56, 94}, {59, 86}}}},
    {Bright, Box(-26, -12, 83, 87)},
    {Bright, Box(12, 26, 83, 87)},
    {Lights, {{{-50, 90}, {52, 90}}}},
    {Beacon, {{{-54, 96}}}},
    {Beacon, {{{56, 96}}}},
    {Front, {{{-56, 0}, {-54, 4}, {54, 4}, {56, 0}}}},
};

// Two horns that hold the light between them
const Shapes starGate = [] {
    Shapes gate{{Portal, Disc({0, 52}, 40)}};
    const auto at = [](double turn, double radius) { return QPointF(radius * std::sin(turn), 52 + radius * std::cos(turn)); };
    constexpr int plates = 11;
    for (const int side : {-1, 1}) {
        const auto edge = [&](double plate) { return side * (0.16 + 2.34 * plate / plates); };
        const auto inner = [](double plate) { return 46 - 12 * std::sqrt(plate / plates); };
        for (int plate = 0; plate < plates; ++plate) {
            if (plate % 3 == 2) // thorns
                gate.push_back({Bright, {{at(edge(plate), 45), at(edge(plate - 0.5), 55), at(edge(plate + 1), 45)}}});
            gate.push_back({side > 0 ? Side : Front,
                            {{at(edge(plate), inner(plate)), at(edge(plate), 48), at(edge(plate + 1), 48),
                              at(edge(plate + 1), inner(plate + 1))}}});
        }
        gate.push_back({Beacon, {{at(edge(0), 47)}}});
        gate.push_back({Front, {{{side * 52.0, 0}, {side * 44.0, 24}, {side * 30.0, 30}, {side * 14.0, 0}}}});
        gate.push_back({Lights, {{{side * 32.0 - 7, 12}, {side * 32.0 + 7, 12}}}});
    }
    gate.push_back({Roof, {{{-24, 0}, {-16, 9}, {16, 9}, {24, 0}}}});
    return gate;
}();

const struct Building {
    const Shapes& shapes;
    QColor glow = {}; // of what shines inside; without one it is the academy's colour
    double haze = 0;  // of the distance
} buildings[] = {
    {outpost},
    {hangar},
    {greenhouse, QColor(96, 214, 120)},
    {observatory, QColor(150, 205, 255), 0.2},
    {workshop, {}, 0.3},
    {reactor, QColor(79, 227, 210), 0.2},
    {shipyard, {}, 0.3},
    {starGate, QColor(130, 140, 255), 0.12},
};

constexpr QSizeF plot(120, 108);
constexpr double foot = 7; // how far back on its plot a building stands
constexpr QColor night(8, 13, 26), armour(118, 134, 172), coat(234, 242, 255), rock(64, 58, 82);

void Shine(QPainter& painter, QPointF at, double radius, const QColor& colour, double strength) {
    QRadialGradient light(at, radius);
    light.setStops({{0, Faded(colour, strength)}, {0.4, Faded(colour, 0.35 * strength)}, {1, Faded(colour, 0)}});
    painter.setBrush(light);
    painter.drawEllipse(at, radius, radius);
}

// A value from 0 to 1 that belongs to a number.
double Chance(int number) {
    const double value = std::sin(number * 127.1 + 11.7) * 43758.5453;
    return value - std::floor(value);
}

// Armour in plates, darker towards the foot, with a rim where the light falls on its upper edge.
void PaintArmour(QPainter& painter, const QPolygonF& corners, const QColor& lit) {
    const QPainterPath path = Through(corners);
    const QRectF area = path.boundingRect();
    painter.save();
    painter.setClipPath(path, Qt::IntersectClip);
    painter.fillRect(area, Falling(area.top(), area.bottom(), lit, Mixed(lit, night, 0.5)));
    const int across = std::max(1, static_cast<int>(area.width() / 11)), down = std::max(1, static_cast<int>(area.height() / 9));
    for (int plate = 0; plate < across * down; ++plate) {
        const QRectF place(area.left() + plate % across * area.width() / across, area.top() + plate / across * area.height() / down,
                           area.width() / across, area.height() / down);
        painter.fillRect(place, Faded(Chance(plate) < 0.5 ? night : coat, 0.09 * Chance(plate + 5)));
        painter.fillRect(QRectF(place.left(), place.top(), place.width(), 0.3), Faded(night, 0.4));
        painter.fillRect(QRectF(place.left(), place.top(), 0.3, place.height()), Faded(night, 0.25));
    }
    painter.fillRect(QRectF(area.left(), area.top(), area.width(), 0.7), Faded(coat, 0.35));
    painter.restore();
    painter.strokePath(path, QPen(Mixed(night, lit, 0.25), 0.6));
}

void PaintShape(QPainter& painter, const Shape& shape, const QColor& colour, const QColor& glow) {
    const QPolygonF& corners = shape.corners;
    const QRectF area = corners.boundingRect();
    const QPainterPath path = Through(corners);
    switch (shape.paint) {
    case Front:
        return PaintArmour(painter, corners, armour);
    case Side:
        return PaintArmour(painter, corners, Mixed(armour, night, 0.55));
    case Roof:
        return PaintArmour(painter, corners, Mixed(armour, coat, 0.35));
    case Bright:
        painter.fillPath(path, Falling(area.top(), area.bottom(), Mixed(colour, coat, 0.2), Mixed(colour, night, 0.25)));
        break;
    case Deep:
        painter.fillPath(path, Falling(area.top(), area.bottom(), night, Mixed(night, colour, 0.55)));
        painter.strokePath(path, QPen(Mixed(night, armour, 0.7), 0.7));
        break;
    case Glass:
        painter.fillPath(path, Falling(area.top(), area.bottom(), Mixed(glow, coat, 0.55), Mixed(glow, night, 0.45)));
        painter.strokePath(path, QPen(Mixed(armour, coat, 0.4), 0.7));
        break;
    case Leaves:
        painter.fillPath(path, Falling(area.top(), area.bottom(), Mixed(glow, night, 0.3), Mixed(glow, night, 0.7)));
        break;
    case Portal: {
        QRadialGradient light(area.center(), area.width() / 2);
        light.setStops({{0, Mixed(glow, coat, 0.85)},
                        {0.35, Faded(glow, 0.95)},
                        {0.8, Faded(Mixed(glow, night, 0.45), 0.9)},
                        {1, Faded(Mixed(glow, coat, 0.3), 0.9)}});
        painter.fillPath(path, light);
        for (int whirl = 1; whirl < 7; ++whirl) {
            const double across = area.width() * whirl / 14;
            QPainterPath arc;
            const QRectF ring(area.center().x() - across, area.center().y() - across, 2 * across, 2 * across);
            arc.arcMoveTo(ring, 77 * whirl);
            arc.arcTo(ring, 77 * whirl, 210);
            painter.strokePath(arc, QPen(Faded(Mixed(glow, coat, 0.7), 0.4), 0.02 * area.width(), Qt::SolidLine, Qt::RoundCap));
        }
        break;
    }
    case Line:
        painter.strokePath(path, QPen(Mixed(armour, coat, 0.25), 0.8));
        break;
    case Lights: {
        const double count = std::round(area.width() / 4.5);
        for (int window = 0; window < count; ++window) {
            const QRectF pane(area.left() + (window + 0.2) * area.width() / count, area.top() - 1, 0.6 * area.width() / count, 2);
            painter.fillRect(pane, window * 7 % 5 == 3 ? Mixed(night, armour, 0.3) : Mixed(colour, coat, 0.6));
        }
        break;
    }
    case Beacon:
        Shine(painter, corners.front(), 5, colour, 0.8);
        painter.setBrush(Mixed(colour, coat, 0.7));
        painter.drawEllipse(corners.front(), 1.1, 1.1);
    }
}

// To the painter's measure, which counts downwards
Shape Turned(const Shape& shape) {
    return {shape.paint, QTransform::fromScale(1, -1).map(shape.corners)};
}

void PaintBuilding(QPainter& painter, const Building& building, const QColor& colour) {
    for (const Shape& shape : building.shapes)
        PaintShape(painter, Turned(shape), colour, building.glow.isValid() ? building.glow : colour);
    painter.setCompositionMode(QPainter::CompositionMode_SourceAtop);
    const QColor dusk = Mixed(rock, colour, 0.4);
    painter.fillRect(QRectF(-60, -108, 120, 116), Falling(-90, 0, Faded(dusk, 0.3 * building.haze), Faded(dusk, building.haze)));
}

// What the builders of light set up first
void PaintFrame(QPainter& painter, const Building& building, const QColor& colour) {
    for (const Shape& shape : building.shapes) {
        const QPainterPath path = Through(Turned(shape).corners);
        if (shape.paint != Line && shape.paint != Lights && shape.paint != Beacon)
            painter.fillPath(path, Faded(colour, 0.16));
    }
    painter.save();
    for (const Shape& shape : building.shapes) {
        const QPolygonF corners = Turned(shape).corners;
        painter.strokePath(Through(corners + QPolygonF{corners.front()}), QPen(Mixed(colour, coat, 0.2), 0.6));
    }
    painter.restore();
}

// Table mountains from one end to the other
void PaintRidge(QPainter& painter, double half, int seed, double height, double width, const QBrush& brush, const QColor& rim) {
    QPolygonF ridge{{-half - width, 4}};
    QPainterPath light;
    for (int rise = 0; rise * width < 2 * half + 2 * width; ++rise) {
        // counted from the middle, so that a wider window only adds to both ends
        const int number = seed + rise - static_cast<int>(std::ceil(half / width));
        const double left = width * (number - seed) + width * 0.2 * Chance(number),
                     top = -height * (0.35 + 0.65 * Chance(number + 50));
        const double flat = width * (0.3 + 0.45 * Chance(number + 90)), slope = width * 0.12;
        ridge << QPointF(left, top * 0.3) << QPointF(left + slope, top) << QPointF(left + slope + flat, top * 0.96)
              << QPointF(left + 2 * slope + flat, top * 0.4);
        light.moveTo(left, top * 0.3);
        light.lineTo(left + slope, top);
        light.lineTo(left + slope + flat, top * 0.96);
    }
    ridge << QPointF(half + 2 * width, 4);
    painter.fillPath(Through(ridge), brush);
    painter.strokePath(light, QPen(rim, 0.5));
}

void PaintGiant(QPainter& painter, const QColor& colour) {
    painter.save();
    painter.translate(68, -92);
    painter.rotate(-18);
    const double radius = 21;
    Shine(painter, {}, 28, colour, 0.6); // up to the edge of the picture
    const auto ring = [&](int from) {
        for (const double wide : {31.0, 34.5, 37.0}) {
            QPainterPath arc;
            const QRectF oval(-wide, -wide * 0.2, 2 * wide, wide * 0.4);
            arc.arcMoveTo(oval, from);
            arc.arcTo(oval, from, 180);
            painter.strokePath(arc, QPen(Faded(Mixed(colour, coat, 0.4), wide > 36 ? 0.25 : 0.5), wide < 32 ? 1 : 2));
        }
    };
    ring(0);
    QPainterPath ball;
    ball.addEllipse(QPointF(), radius, radius);
    painter.setClipPath(ball);
    QRadialGradient light(-9, -4, 34);
    light.setStops({{0, Mixed(colour, coat, 0.35)}, {0.5, Mixed(colour, night, 0.35)}, {1, Mixed(night, colour, 0.12)}});
    painter.fillPath(ball, light);
    for (int band = 0; band < 7; ++band)
        painter.fillRect(QRectF(-radius, -17 + 5.4 * band, 2 * radius, 1 + 2.4 * Chance(band)),
                         Faded(band % 2 ? coat : night, 0.12));
    painter.setClipping(false);
    ring(180);
    painter.restore();
}

void PaintLand(QPainter& painter, double half, const QColor& colour) {
    PaintGiant(painter, colour);

    // the last light behind the mountains
    QRadialGradient dawn(-30, 0, 110);
    dawn.setStops({{0, Faded(Mixed(colour, coat, 0.2), 0.5)}, {0.35, Faded(colour, 0.2)}, {1, Faded(colour, 0)}});
    painter.fillRect(QRectF(-half, -110, 2 * half, 112), dawn);

    PaintRidge(painter, half, 3, 34, 38, Falling(-34, 0, Mixed(rock, colour, 0.14), Mixed(rock, colour, 0.42)), Faded(colour, 0.5));
    PaintRidge(painter, half, 31, 17, 27, Falling(-17, 2, Mixed(night, rock, 0.75), Mixed(rock, colour, 0.16)), Faded(colour, 0.4));

    // the rock on which all stands
    QLinearGradient ground(0, 0, 0, 80);
    ground.setStops(
        {{0, Mixed(rock, colour, 0.3)}, {0.2, Mixed(rock, colour, 0.08)}, {0.65, Mixed(rock, night, 0.55)}, {1, Faded(night, 0)}});
    painter.fillRect(QRectF(-half, 0, 2 * half, 80), ground);
    painter.fillRect(QRectF(-half, -0.2, 2 * half, 0.6), Faded(Mixed(colour, coat, 0.3), 0.6));
    for (int stone = 0; stone < 90; ++stone) {
        const double depth = std::pow(Chance(stone), 1.6), y = 3 + 62 * depth;
        const double x = (stone % 2 ? 1 : -1) * 3.6 * stone * (0.8 + 0.4 * Chance(stone + 7)),
                     wide = (1 + 5 * depth) * (0.6 + Chance(stone + 40));
        if (std::abs(x) > half)
            continue;
        const double strength = 1 - depth;
        painter.setBrush(Faded(night, 0.45 * strength));
        painter.drawEllipse(QPointF(x, y), wide, 0.24 * wide);
        painter.setBrush(Faded(Mixed(rock, colour, 0.35), 0.6 * strength));
        painter.drawEllipse(QPointF(x + 0.1 * wide, y + 0.1 * wide), 0.8 * wide, 0.15 * wide);
    }
}

// Levelled ground with lamps at its edge
void PaintSite(QPainter& painter, const QColor& colour) {
    const QPolygonF plate{{{-52, -5}, {52, -5}, {59, 5}, {-59, 5}}};
    painter.translate(0, -foot);
    painter.fillPath(Through(plate.translated(0, 2)), Mixed(night, rock, 0.5));
    painter.fillPath(Through(plate), Falling(-5, 5, Mixed(rock, night, 0.15), Mixed(rock, armour, 0.45)));
    for (int seam = -4; seam <= 4; ++seam)
        painter.strokePath(Through({{{10.4 * seam, -5}, {11.8 * seam, 5}}}), QPen(Faded(night, 0.4), 0.4));
    painter.strokePath(Through({{{-45, -3}, {45, -3}, {49, 3}, {-49, 3}, {-45, -3}}}), QPen(Faded(colour, 0.55), 0.6));
    painter.fillRect(QRectF(-59, 5, 118, 0.6), Mixed(armour, coat, 0.2));
    for (int lamp = -4; lamp <= 4; ++lamp) {
        Shine(painter, {14 * lamp + 0.0, 5}, 3.4, colour, 0.7);
        painter.fillRect(QRectF(14 * lamp - 1, 4.6, 2, 0.9), Mixed(colour, coat, 0.6));
    }
}

// Where a unit hovers, 40 steps by 12
void PaintPad(QPainter& painter, const QColor& colour) {
    painter.setBrush(Faded(night, 0.7));
    painter.drawEllipse(QPointF(0, 1), 17, 4.4);
    painter.setBrush(Falling(-4, 4, Mixed(rock, night, 0.2), Mixed(rock, armour, 0.5)));
    painter.drawEllipse(QPointF(), 17, 4);
    QRadialGradient light(0, 0, 13);
    light.setStops({{0, Faded(Mixed(colour, coat, 0.4), 0.85)}, {1, Faded(colour, 0)}});
    painter.scale(1, 0.24);
    painter.setBrush(light);
    painter.drawEllipse(QPointF(), 13, 13);
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(Faded(colour, 0.8), 0.8));
    painter.drawEllipse(QPointF(), 14.5, 14.5);
}

}

void PaintBase(QPainter& painter, const QSize& size, const QString& piece, int building, const QColor& colour) {
    if (piece == "land") {
        const double step = size.height() / 200.0;
        painter.translate(size.width() / 2.0, 120 * step);
        painter.scale(step, step);
        return PaintLand(painter, size.width() / 2.0 / step, colour);
    }
    if (piece == "pad") {
        painter.translate(size.width() / 2.0, size.height() / 2.0);
        painter.scale(size.width() / 40.0, size.height() / 12.0);
        return PaintPad(painter, colour);
    }
    painter.translate(size.width() / 2.0, size.height());
    painter.scale(size.width() / plot.width(), size.height() / plot.height());
    if (piece == "site")
        return PaintSite(painter, colour);
    painter.translate(0, 1 - foot);
    if (piece == "building")
        PaintBuilding(painter, buildings[building], colour);
    else if (piece == "frame")
        PaintFrame(painter, buildings[building], colour);
    else
        qWarning() << "the base has no" << piece;
}
