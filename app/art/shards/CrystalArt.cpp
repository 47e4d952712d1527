/*
 * Draws the crystal of an upgrade out of flat facets that are lit one by one. PaintCrystal fits
 * the painter to the picture, looks the upgrade up in a table and hands the row to Cutter::Paint,
 * which builds the form from prisms, cut gems and a rock. These all end in Facet, which sets the
 * brush and pen and can turn the whole stone into a shadow. Later facets cover earlier ones, so
 * the order of the calls is part of each form.
 */
#include "art/shards/CrystalArt.h"

#include "art/shared/Colours.h"
#include "shards/Milestones.h"

#include <QPainterPath>

#include <cmath>
#include <numbers>

namespace {

enum Form {
    Gem,     // cut, with so many sides
    Star,    // with so many points
    Cluster, // so many prisms that fan out of a rock
    Pillars, // side by side
    Burst,   // prisms from one middle
    Wreath,  // gems around a gem
    Geode,   // teeth in a broken stone
    Comet,   // a gem with a tail of splinters
};

struct Crystal {
    Form form;
    int count;
    // Stretches the width of a gem, a geode and a comet's head. For prisms it scales the
    // thickness, for a star how far out the notches lie, and for a wreath the size of the outer
    // gems.
    double girth; // 1 is the usual
    // Clockwise. A cluster ignores it.
    double tilt;  // degrees
    QRgb colour, second;
};

// clang-format off
constexpr Crystal crystals[] = {
    // form   count girth tilt  colours
    {Gem,     10,   1.0,  0,    0x4FE3D2, 0xA8FFF0},
    {Gem,     8,    0.62, 40,   0xFF4F6D, 0xFFA0B0},
    {Wreath,  8,    0.8,  0,    0x8FB8FF, 0xE8F0FF},
    {Burst,   12,   0.55, 0,    0xF3E3C3, 0xFFC45E},
    {Pillars, 1,    1.5,  215,  0x47CCFF, 0x47CCFF},
    {Pillars, 4,    0.75, 60,   0x7FF0C0, 0x5AD0E8},
    {Cluster, 2,    1.3,  0,    0x4FE3D2, 0xFF6F8D},
    {Wreath,  4,    1.35, 0,    0xA794FF, 0x6FD8FF},
    {Pillars, 3,    1.15, 0,    0xFF7A3D, 0xFFB347},
    {Cluster, 3,    0.85, 0,    0x7BE05A, 0xC8F56E},
    {Gem,     3,    1.0,  0,    0x5A8CFF, 0x9EC4FF},
    {Cluster, 7,    0.95, 0,    0x47CCFF, 0x5A8CFF},
    {Geode,   11,   1.0,  0,    0x4FE3D2, 0xA8FFF0},
    {Pillars, 2,    0.8,  20,   0xD5E2FF, 0xA9BCF0},
    {Gem,     6,    1.0,  0,    0xFF8A3D, 0xFFD07A},
    {Geode,   8,    0.8,  25,   0xB76BFF, 0xF0A8FF},
    {Star,    4,    0.8,  0,    0x4FE08A, 0xC8FFD8},
    {Pillars, 5,    0.62, 0,    0xD9A066, 0x62D6A8},
    {Burst,   7,    1.0,  0,    0xF67EFF, 0xA794FF},
    {Wreath,  6,    0.62, 15,   0xFFD836, 0xFFF3B0},
    {Star,    5,    1.15, -10,  0xFFA24A, 0xFFE0A0},
    {Gem,     4,    1.0,  0,    0x2FD57A, 0x9CFFC4},
    {Wreath,  6,    1.15, 0,    0x5AA9FF, 0xFFD836},
    {Gem,     7,    0.75, -15,  0xF5A623, 0xFFD966},
    {Comet,   3,    1.0,  45,   0xFF5C8A, 0x8FE0FF},
    {Cluster, 5,    1.05, 0,    0xE8304F, 0xFFD836},
    {Star,    8,    1.25, 0,    0xC08CFF, 0xFFC8F5},
    {Star,    6,    0.95, 0,    0x3D6BFF, 0xA8D4FF},
    {Burst,   10,   0.9,  0,    0xF2F6FF, 0xF67EFF},
};
// clang-format on
static_assert(std::size(crystals) == milestoneCount);

// Degrees clockwise from straight up.
QPointF Towards(double degrees, double length) {
    // Qt's y grows downwards, hence the minus: 0 degrees gives (0, -length) and 90 gives (length,
    // 0).
    const double angle = degrees * std::numbers::pi / 180;
    return {length * std::sin(angle), -length * std::cos(angle)};
}

// Paints in a square from -1 to 1. The light comes from the upper left, however a stone is turned.
struct Cutter {
    QPainter& painter;
    bool isShadow;

    // Light runs from -1 to 1: above zero the colour goes up to 60% towards white, below zero up
    // to 62% towards a dark blue. In a shadow one colour replaces the stone's own and highlights
    // shrink to 8%, so that the form still shows.
    void Facet(const QPolygonF& corners, const QColor& colour, double light) const {
        const QColor own = isShadow ? QColor(0x222F4A) : colour;
        const QColor lit = light > 0 ? Mixed(own, Qt::white, light * (isShadow ? 0.08 : 0.6)) : Mixed(own, 0x0A1030, -0.62 * light);
        painter.setBrush(lit);
        painter.setPen(QPen(lit, 0.015, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin)); // closes the seams
        painter.drawPolygon(corners);
    }

    // Gives 1 for a side that faces -45 degrees, the upper left, and -1 for one that faces 135.
    static double Light(double facing) { return std::cos((facing + 45) * std::numbers::pi / 180); }

    // The width is half of what is seen, and the length runs from the foot to the tip. Of the
    // three faces the outer two are lit by the way they face, so a prism must be given its turn
    // here and not by turning the painter.
    void Prism(QPointF foot, double turn, double length, double width, const QColor& colour) const {
        const auto at = [&](double across, double along) {
            return foot + Towards(turn + 90, across * width) + Towards(turn, along);
        };
        const double shoulder = length - 1.3 * width;
        const double edges[] = {-1, -0.35, 0.45, 1};
        for (int face = 0; face < 3; ++face) {
            const double left = edges[face], right = edges[face + 1];
            // An upright prism gets 0.53 on its left face and -0.53 on its right one; the middle
            // face looks at the viewer and stays at 0.05 whatever the turn.
            const double light = face == 1 ? 0.05 : 0.75 * Light(turn + 90 * (face - 1));
            // The two inner edges end 0.3 widths lower than the outer ones, which bends the
            // shoulder.
            const auto top = [&](double edge) { return at(edge, shoulder - (std::abs(edge) < 1 ? 0.3 * width : 0)); };
            Facet({{at(0.7 * left, 0), top(left), top(right), at(0.7 * right, 0)}}, colour, light - 0.15);
            // The tip is brighter than the face below it. A face turned right into the light would
            // reach 1.2, hence the limit.
            Facet({{top(left), at(0, length), top(right)}}, colour, std::min(1.0, light + 0.45));
        }
    }

    // Corner 0 points straight up before the turn. The girth narrows the stone before it is
    // turned, so it follows the stone's own axis and not the picture's.
    void Cut(QPointF middle, double radius, int sides, double girth, double turn, const QColor& colour, const QColor& table) const {
        const auto at = [&](double corner, double share) {
            const QPointF point = Towards(360 * corner / sides, radius * share);
            return middle + QTransform().rotate(turn).map(QPointF(girth * point.x(), point.y()));
        };
        QPolygonF top;
        for (int side = 0; side < sides; ++side) {
            // Half a side further on is the middle of the side, which is the way it faces.
            const double light = Light(turn + 360 * (side + 0.5) / sides);
            const QPointF rim = (at(side, 1) + at(side + 1, 1)) / 2;
            Facet({{at(side, 1), at(side + 1, 1), at(side + 1, 0.55), at(side, 0.55)}}, colour, 0.75 * light - 0.25);
            // A brighter triangle over the facet just drawn, from the middle of the rim to the
            // edge of the table, splits it into three.
            Facet({{rim, at(side + 1, 0.55), at(side, 0.55)}}, colour, 0.7 * light + 0.05);
            top << at(side, 0.55);
        }
        Facet(top, Mixed(colour, table, 0.8), 0.3);
        // Keeps the first half of the corners, those clockwise from the top: with 10 sides corners
        // 0 to 5. Drawn again in a darker tone, they split the table in two.
        top.resize(sides / 2 + 1);
        Facet(top, Mixed(colour, table, 0.45), 0.05);
    }

    // Goes over the feet of the prisms, so it has to be painted after them.
    void Rock(double width) const {
        const QColor stone(0x46557A);
        const QPointF left(-width, 0.9), right(width, 0.9), peak(-0.1, 0.52), foot(0.12, 0.92);
        Facet({{left, {-0.7 * width, 0.62}, peak, foot}}, stone, 0.05);
        Facet({{peak, {0.65 * width, 0.6}, right, foot}}, stone, -0.45);
    }

    void Paint(const Crystal& crystal) const {
        const auto [form, count, girth, tilt, rgb, secondRgb] = crystal;
        const QColor colour(rgb), second(secondRgb);
        // The half is the place of the middle one, 2 of 0 to 4 with a count of five, so that
        // offsets from it are even on both sides.
        const double step = 360.0 / count, half = (count - 1) / 2.0;
        switch (form) {
        case Gem:
            // A triangle reaches 1.02 above its middle but only 0.51 below, so it is moved down by
            // 0.22 and then spans -0.8 to 0.73.
            return Cut({0, count == 3 ? 0.22 : 0}, count < 5 ? 1.02 : 0.9, count, girth, tilt, colour, second);
        case Star:
            for (int point = 0; point < count; ++point)
                for (const int side : {-1, 1}) {
                    const double turn = tilt + point * step;
                    Facet({{{}, Towards(turn, 1.02), Towards(turn + side * step / 2, 0.44 * girth)}}, colour,
                          0.7 * Light(turn + 70 * side));
                }
            // Covers the point where the rays meet.
            return Cut({}, 0.24, count, 1, tilt, second, second);
        case Cluster:
            for (int built = 0; built < count; ++built) { // from the outside in
                // With five prisms this gives -2, 2, -1, 1, 0, so the middle one, which is the
                // longest, is painted last and stands in front.
                const double out = (half - built / 2) * (built % 2 ? 1 : -1);
                // Two prisms lie half a step out, which would round to 0 for both, so there the
                // order decides the colour.
                const bool isSecond = count == 2 ? built : static_cast<int>(std::abs(out)) % 2;
                // The floor of 1.5 keeps small clusters from losing too much length: the outer
                // ones of three are 1.24 long, those of five 1.0.
                Prism({0.09 * out, 0.72}, out * std::min(38.0, 125.0 / count), 1.72 - 0.72 * std::abs(out) / std::max(half, 1.5),
                      0.23 * girth, isSecond ? second : colour);
            }
            return Rock(0.62);
        case Pillars:
            for (int pillar = 0; pillar < count; ++pillar) {
                // The width is half a pillar, so a distance of 1.85 lets neighbours overlap a
                // little, while 2.8 leaves a gap between two.
                const double width = 0.25 * girth, across = (pillar - half) * width * (count == 2 ? 2.8 : 1.85);
                // From three pillars on they get shorter outwards, and every other one loses 0.15
                // more. The parity is taken from count / 2, so that the middle one of three or
                // five keeps its length.
                const double length = count < 3 ? 1.8 : 1.75 - 0.7 * std::abs(across) - 0.15 * (pillar % 2 != count / 2 % 2);
                Prism(Towards(tilt + 90, across) - Towards(tilt, count < 3 ? 0.82 : 0.75), tilt, length, width,
                      pillar % 2 ? second : colour);
            }
            // Upright pillars stand on the rock. Tilted ones get a cut stone at the foot if they
            // are one or two, and nothing otherwise.
            if (tilt == 0)
                return Rock(0.88);
            if (count < 3)
                Cut(Towards(tilt, -0.62), 0.34, 6, 1.6, tilt, Mixed(colour, 0x46557A, 0.6), second);
            return;
        case Burst:
            // The shorter odd rays come first, so that the longer even ones lie over them.
            for (const int layer : {1, 0})
                for (int ray = layer; ray < count; ray += 2)
                    Prism({}, tilt + ray * step, layer ? 0.82 : 1.02, 0.19 * girth, layer ? second : colour);
            return Cut({}, 0.3, 6, 1, 0, second, colour);
        case Wreath:
            // The distance and the radius of a gem nearly cancel the girth out: at 1.35 they are
            // 0.575 and 0.42, which together still end just inside the square.
            for (int gem = 0; gem < count; ++gem)
                Cut(Towards(tilt + gem * step, 0.98 - 0.3 * girth), 0.31 * girth, count == 4 ? 4 : 6, 1, tilt + gem * step, colour,
                    second);
            return Cut({}, count == 4 ? 0.26 : 0.36, count, 1, tilt, second, second);
        case Geode:
            Cut({}, 0.98, count, girth, tilt, 0x566690, 0x566690);
            // Prism knows no girth, so from here the painter does the stretching and turning, in
            // the same order as Cut. That is why the hollow is cut with a girth of 1 and no turn.
            painter.save();
            painter.rotate(tilt);
            painter.scale(girth, 1);
            Cut({}, 0.76, count, 1, 0, Mixed(colour, 0x0A1030, 0.7), 0x0A1030);
            // The teeth stand on the middles of the sides, and the added 180 degrees points them
            // inwards.
            for (int tooth = 0; tooth < count; ++tooth)
                Prism(Towards((tooth + 0.5) * step, 0.72), 180 + (tooth + 0.5) * step, tooth % 2 ? 0.4 : 0.56, 1.5 / count,
                      tooth % 2 ? second : colour);
            return painter.restore();
        case Comet:
            // The middle splinter comes last, over the others. It ends 1.25 from the centre, which
            // fits into the square because the tilt in the table points it at a corner.
            for (const int side : {-1, 1, 0})
                Prism(Towards(tilt, -0.3) + Towards(tilt + 90, 0.3 * side), tilt + 3 * side, side ? 1.15 : 1.55, 0.14, second);
            return Cut(Towards(tilt, -0.45), 0.56, 8, girth, 0, colour, Qt::white);
        }
    }
};

// The curves between the four tips all have the middle as their control point, which pulls the
// sides in to a thin star.
void PaintGlint(QPainter& painter, QPointF at, double radius) {
    QPainterPath glint(at + Towards(0, radius));
    for (int point = 1; point <= 4; ++point)
        glint.quadTo(at, at + Towards(90 * point, radius));
    painter.fillPath(glint, Qt::white);
}

}

// The upgrade has to lie between 0 and milestoneCount. The painter keeps the scale and shift made
// here, so a caller who goes on painting must save it first.
void PaintCrystal(QPainter& painter, const QSize& size, int upgrade, int tiers) {
    painter.scale(size.width() / 2.0, size.height() / 2.0);
    painter.translate(1, 1);
    // Without tiers both halves of the lozenge get the same flat tone; with them the left half is
    // the brighter one.
    if (upgrade == 0) {
        const Cutter cutter{painter, false};
        for (const int side : {-1, 1})
            cutter.Facet({{{0, -0.8}, {0.8 * side, 0}, {0, 0.8}}}, tiers ? 0x47CCFF : 0x34496F, tiers ? -0.3 * side : 0);
        return;
    }
    const Crystal& crystal = crystals[upgrade - 1];
    if (tiers > 0) {
        QRadialGradient halo(0, 0, 1);
        halo.setColorAt(0.2, Faded(crystal.colour, 0.2 + 0.08 * tiers));
        halo.setColorAt(1, Faded(crystal.colour, 0));
        painter.fillRect(QRectF(-1, -1, 2, 2), halo);
    }
    painter.save();
    // One tier gives 0.7 and three give 0.86; from four on it stays at 0.92, which leaves room for
    // forms that reach a little beyond 1. The shadow has a size of its own.
    const double growth = tiers ? std::min(0.92, 0.62 + 0.08 * tiers) : 0.85;
    painter.scale(growth, growth);
    Cutter{painter, tiers == 0}.Paint(crystal);
    painter.restore();

    constexpr QPointF glints[] = {{0.6, -0.62}, {-0.68, 0.3}, {-0.52, -0.66}, {0.72, 0.46}, {-0.1, -0.1}};
    // The second tier brings the first glint, and after the sixth there are no more to add. They
    // are painted after the restore, so their places do not move as the crystal grows.
    for (int glint = 0; glint < std::min<int>(tiers - 1, std::size(glints)); ++glint)
        PaintGlint(painter, glints[glint], glint % 2 ? 0.17 : 0.24);
}
