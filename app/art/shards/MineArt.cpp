/*
 * Paints the pieces of a mining scene. PaintMine fits the painter to the picture, finds the
 * function for a piece by its name and passes on the number, which some pieces ignore. The round
 * pieces share one outline, which Ring shrinks and roughens, and Lit shades facets by their place
 * on a ball. The random generators get repeatable seeds, so a piece looks the same each time it is
 * painted with the same number, but one more or one fewer draw changes what comes after it.
 */
#include "art/shards/MineArt.h"

#include "art/shared/Colours.h"

#include <QDebug>
#include <QPainterPath>
#include <QRandomGenerator>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

// The square reaches from -50 to 50.
constexpr QColor night(8, 13, 26), shadow(20, 28, 50), stone(112, 128, 168);
// Radii at even angles. They stay below 50, so that the rock at full size does not touch the edge
// of the square.
constexpr double outline[] = {46, 47, 44, 48, 49, 45, 41, 45, 48, 47, 43, 46, 49, 46, 42, 45, 47, 46}; // from below, clockwise
constexpr int corners = std::size(outline);
constexpr double caveShare = 0.62;

// Turns count clockwise from straight down: a quarter gives (-length, 0), the left.
QPointF Towards(double turns, double length) {
    const double angle = 2 * std::numbers::pi * turns;
    return {-length * std::sin(angle), length * std::cos(angle)};
}

QPen Line(const QColor& colour, double width) {
    return {colour, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin};
}

// The rock's outline at a share of its size, the more ragged the rougher.
QPolygonF Ring(double share, double rough = 0, double turned = 0) {
    // Seeded by the share, so rings of different sizes are ragged in different ways, while one
    // asked for again comes out the same.
    QRandomGenerator random(static_cast<quint32>(100 * share));
    QPolygonF ring;
    for (int corner = 0; corner < corners; ++corner)
        ring << Towards((corner + turned) / corners, share * outline[corner] + rough * (random.bounded(2.0) - 1));
    return ring;
}

// Edged in its own colour, so that no seam shows between two.
void Face(QPainter& painter, const QPolygonF& face, const QColor& colour) {
    painter.setPen(Line(colour, 0.3));
    painter.setBrush(colour);
    painter.drawPolygon(face);
}

// Of a ball in the light from the upper left.
QColor Lit(QPointF at, double more = 0) {
    // The height of the ball's surface above the picture, 1 in the middle and 0 at 50 from it. The
    // limit keeps the root real for points beyond that.
    const double up = std::sqrt(std::max(0.0, 1 - QPointF::dotProduct(at, at) / 2500));
    // The middle gets 0.5, (-25, -25) about 0.76 and (25, 25) about 0.06.
    return Mixed(shadow, stone, std::clamp(0.2 - 0.0075 * at.x() - 0.0065 * at.y() + 0.3 * up + more, 0.0, 1.0));
}

// Facets between two rings, of which the inner is turned by half a corner.
void Band(QPainter& painter, const QPolygonF& outer, const QPolygonF& inner, QRandomGenerator& random) {
    // An inner corner lies between two outer ones, so each step fills the gap with two triangles,
    // one standing on the outer ring and one on the inner.
    for (int corner = 0; corner < corners; ++corner) {
        const int next = (corner + 1) % corners;
        for (const QPolygonF& face :
             {QPolygonF({outer[corner], outer[next], inner[corner]}), QPolygonF({inner[corner], outer[next], inner[next]})})
            Face(painter, face, Lit((face[0] + face[1] + face[2]) / 3, random.bounded(0.14) - 0.07));
    }
}

void Rock(QPainter& painter, int, const QColor& colour) {
    // Section starts with the same seed and the same two rings, so its outermost band matches this
    // one facet by facet. Change both together.
    QRandomGenerator random(3);
    // Each ring is turned half a corner further than the one around it, as Band needs. The last
    // has no size, so the innermost band closes to a point.
    const QPolygonF rings[] = {Ring(1), Ring(0.8, 3, 0.5), Ring(0.52, 4, 1), Ring(0.24, 3, 1.5), Ring(0)};
    for (int ring = 0; ring < 4; ++ring)
        Band(painter, rings[ring], rings[ring + 1], random);

    constexpr struct {
        QPointF at;
        double share;
    } craters[] = {{{-15, -17}, 0.24}, {{19, 9}, 0.17}, {{-21, 19}, 0.12}, {{15, -25}, 0.1}, {{1, 2}, 0.13}, {{6, 30}, 0.08}};
    // A bright lip, a dark pit and then a less dark floor. The floor is the part of the pit that
    // also lies in its copy moved to the lower right, which leaves a crescent of shade under the
    // upper left edge.
    for (const auto& [at, share] : craters) {
        const QPolygonF rim = Ring(share).translated(at);
        Face(painter, Ring(1.2 * share).translated(at), Lit(at, 0.16));
        Face(painter, rim, Lit(at, -0.36));
        Face(painter, rim.intersected(rim.translated(14 * share, 12 * share)), Lit(at, -0.14));
    }
    for (const QPointF glint : {QPointF(-33, -4), {-30, 1}, {28, -14}, {-5, 22}, {2, -35}, {27, 25}})
        Face(painter, QPolygonF({{0, -2}, {1.1, 0}, {0, 2}, {-1.1, 0}}).translated(glint), colour);
}

void Section(QPainter& painter, int, const QColor& colour) {
    QRandomGenerator random(3);
    Band(painter, Ring(1), Ring(0.8, 3, 0.5), random);
    // From the largest to the smallest, as each layer covers the middle of the one before.
    constexpr struct { double share, light; } strata[] = {{0.89, 0.3}, {0.8, 0.17}, {0.71, 0.25}, {0.62, 0.1}, {0.5, 0.03}};
    for (const auto& [share, light] : strata) {
        // The first layer is the cut itself: it follows the outline without roughness and is edged
        // in the given colour. Comparing for equality works because both are the same constant.
        const bool isCut = share == strata[0].share;
        painter.setPen(Line(Faded(isCut ? colour : stone, isCut ? 0.7 : 0.3), 0.5));
        painter.setBrush(Mixed(shadow, stone, light));
        painter.drawPolygon(Ring(share, isCut ? 0 : 1.3));
    }
    for (int grain = 0; grain < 70; ++grain) {
        // Between 26 and 36 from the middle, outside the innermost layer. Every fifth grain takes
        // the colour.
        const double away = 26 + random.bounded(10.0), turns = random.bounded(1.0), size = 0.3 + random.bounded(0.6);
        Face(painter, QPolygonF({{0, -size}, {size, 0}, {0, size}, {-size, 0}}).translated(Towards(turns, away)),
             grain % 5 ? Mixed(shadow, stone, 0.45) : Mixed(shadow, colour, 0.7));
    }
}

void Cracks(QPainter& painter, int twelfths, const QColor& colour) {
    constexpr int count = 11, bends = 6;
    QRandomGenerator random(11);
    QPainterPath cracks;
    for (int crack = 0; crack < count; ++crack) {
        // The random numbers are drawn for bends that have not grown yet too, so that a crack
        // keeps its course from one twelfth to the next.
        const double reach = 28 + random.bounded(10.0);
        QPointF from;
        for (int bend = 1; bend <= bends; ++bend) {
            // A bend takes two twelfths to grow. At 5 the first two are whole, the third is half
            // grown and the rest have no length.
            const double turns = (crack + random.bounded(0.6)) / count, grown = std::clamp(twelfths / 2.0 - bend + 1, 0.0, 1.0);
            const QPointF to = Towards(turns, reach * bend / bends);
            cracks.moveTo(from);
            cracks.lineTo(from + grown * (to - from));
            // A twig at every second bend. It starts at the end of the piece just drawn, runs back
            // along it and leaves to the side near its beginning.
            if (bend % 2 == 0)
                cracks.quadTo(from, from + grown * Towards(turns + (crack % 2 ? 0.14 : -0.14), 5));
            if (grown > 0)
                from = to;
        }
    }
    // A wide faint glow below a thin bright line. The cracks form one path, so the glow does not
    // add up where they cross.
    painter.strokePath(cracks, Line(Faded(colour, 0.2), 2.8));
    painter.strokePath(cracks, Line(Mixed(colour, Qt::white, 0.25), 0.7));
}

void Cave(QPainter& painter, int, const QColor& colour) {
    QRadialGradient light(0, 0, 50 * caveShare);
    light.setStops({{0, Mixed(night, colour, 0.5)}, {0.55, Mixed(night, colour, 0.16)}, {1, night}});
    const QPolygonF wall = Ring(caveShare + 0.04, 2.5);
    painter.setPen(Line(Mixed(shadow, colour, 0.55), 0.8));
    painter.setBrush(light);
    painter.drawPolygon(wall);
    for (int corner = 0; corner < corners; ++corner) { // too small to be worth the haul
        const QPointF a = wall[corner], b = wall[(corner + 1) % corners], foot = (a + b) / 2;
        // The teeth point to the middle and end at 0.8, 0.84 or 0.88 of the wall's distance in
        // turn, so that they do not look alike.
        const QPointF tip = foot * (0.8 + 0.04 * (corner % 3));
        Face(painter, {{(3 * a + b) / 4, tip, foot}}, Mixed(night, colour, 0.5));
        Face(painter, {{(a + 3 * b) / 4, tip, foot}}, Mixed(night, colour, 0.28));
    }
}

// The scanner's light, from the middle of the lower edge.
void Fan(QPainter& painter, int, const QColor& colour) {
    QRadialGradient light(0, 50, 100);
    light.setStops({{0, Faded(colour, 0.55)}, {0.3, Faded(colour, 0.16)}, {0.75, Faded(colour, 0)}});
    painter.setBrush(light);
    // Qt wants sixteenths of a degree, counter-clockwise from the right. The 84 degrees start at
    // 48 and end at 132, even on both sides of straight up. The narrow fan lies over the wide one
    // and makes the middle brighter.
    for (const int degrees : {84, 44})
        painter.drawPie(QRectF(-100, -50, 200, 200), 16 * (90 - degrees / 2), 16 * degrees);
}

void Crystal(QPainter& painter, int degrees, const QColor& colour) {
    painter.rotate(degrees);
    const QPointF tip(0, -48), foot(0, 48), left(-17, -24), right(17, -24), ridge(-3, -19);
    // The dark outline goes first; the faces then cover its inner half and leave a rim of 2.5.
    painter.setPen(Line(Faded(night, 0.7), 5));
    painter.drawPolygon(QPolygonF({tip, right, {9, 40}, foot, {-9, 40}, left}));
    Face(painter, {{left, ridge, foot, {-9, 40}}}, Mixed(colour, Qt::white, 0.2));
    Face(painter, {{right, ridge, foot, {9, 40}}}, Mixed(colour, night, 0.35));
    Face(painter, {{tip, left, ridge}}, Mixed(colour, Qt::white, 0.85));
    Face(painter, {{tip, right, ridge}}, Mixed(colour, Qt::white, 0.35));
}

void Rubble(QPainter& painter, int degrees, const QColor&) {
    // The degrees are the seed too, so another number gives another lump and not the same one
    // turned.
    QRandomGenerator random(static_cast<quint32>(degrees));
    QPolygonF edge;
    // The corners are turned instead of the painter, so that Lit still sees where they end up and
    // the light stays in the upper left.
    for (int corner = 0; corner < 6; ++corner)
        edge << Towards(degrees / 360.0 + corner / 6.0, 34 + random.bounded(14.0));
    painter.setPen(Line(night, 5));
    painter.drawPolygon(edge);
    for (int corner = 0; corner < 6; ++corner) {
        const QPointF a = edge[corner], b = edge[(corner + 1) % 6];
        Face(painter, {{a, b, {-7, -6}}}, Lit((a + b) / 3, -0.1));
    }
}

void Bit(QPainter& painter, int thirds, const QColor& colour) {
    QPainterPath cone;
    cone.addPolygon(QPolygonF({{0, -48}, {16, -16}, {28, 30}, {18, 46}, {-18, 46}, {-28, 30}, {-16, -16}, {0, -48}}));
    QLinearGradient round(-28, 0, 28, 0);
    round.setStops({{0, colour}, {0.3, Mixed(colour, Qt::white, 0.7)}, {1, Mixed(colour, night, 0.55)}});
    painter.strokePath(cone, Line(night, 5));
    painter.fillPath(cone, round);
    // The threads are 24 apart and a third moves them by 8, so 3 looks like 0 again and the bit
    // can turn without a jump. The first one starts above the tip, so that none is missing there.
    for (int y = -66 + 8 * thirds; y < 50; y += 24) {
        QPainterPath thread;
        thread.addPolygon(QPolygonF(QPolygon({{-30, y + 18}, {30, y}, {30, y + 8}, {-30, y + 26}})));
        painter.fillPath(thread.intersected(cone), Faded(night, 0.55));
    }
}

// The functions share one signature so that they fit into the table; a new piece needs a row here.
constexpr struct {
    const char* name;
    void (*paint)(QPainter&, int number, const QColor&);
} pieces[] = {{"rock", Rock}, {"section", Section}, {"cracks", Cracks}, {"cave", Cave},
              {"fan", Fan},   {"crystal", Crystal}, {"rubble", Rubble}, {"bit", Bit}};

}

// The painter is not restored, and "crystal" turns it as well, so the caller has to save it. For
// an unknown piece nothing is painted apart from the warning.
void PaintMine(QPainter& painter, const QSize& size, const QString& piece, int number, const QColor& colour) {
    painter.scale(size.width() / 100.0, size.height() / 100.0);
    painter.translate(50, 50);
    for (const auto& [name, paint] : pieces)
        if (piece == name)
            return paint(painter, number, colour);
    qWarning() << "the mine has no" << piece;
}
