/*
 * Builds pictures out of layers of gradients and polygons. PaintScene lays down a sky with stars
 * and hands over to PaintLayers, which moves, turns and scales the painter for a layer and lets a
 * fresh Brush paint its motif about the origin, at a radius of about 1. Brush::Paint draws small
 * motifs on the spot, sends larger ones to their own methods and takes faceted ones from the
 * figures table. Random details are seeded from the scene's own values, so a repaint looks the
 * same. Filled shapes get the painter's current pen as an outline, so callers must turn the pen
 * off first.
 */
#include "art/shops/Scenery.h"

#include "art/shared/Colours.h"

#include <QPainterPath>
#include <QRandomGenerator>

#include <cmath>
#include <map>
#include <numbers>

namespace {

using enum Motif;

constexpr double circle = 2 * std::numbers::pi;
constexpr double far = 600; // beyond the edge of any frame

// A flat piece of a figure, from -1 for black to 1 for white.
struct Facet {
    double light;
    QPolygonF points;
};

// Points run from -1 to 1 with y pointing down, so -1 is the top. Facets are painted in the order
// they are written: large faces come first, and highlights or an eye go over them.
struct Figure {
    bool mirrored; // only the right half is written; its image lies in the light
    std::vector<Facet> facets;
};

// clang-format off
const std::map<Motif, Figure> figures = {
    {Crystal, {true, {
        {-0.5, {{{0, -1}, {0.3, -0.6}, {0.24, 0.7}, {0, 1}}}},
        {0, {{{0, -1}, {0.13, -0.52}, {0.1, 0.74}, {0, 1}}}},
        {0.35, {{{0, -1}, {0.3, -0.6}, {0.13, -0.52}}}},
    }}},
    {Pyramid, {false, {
        {0.1, {{{0, -1}, {0.3, 0.5}, {-1.15, 0.38}}}},
        {-0.62, {{{0, -1}, {1.1, 0.32}, {0.3, 0.5}}}},
        {0.8, {{{0, -1}, {0.07, -0.65}, {-0.27, -0.675}}}},
        {-0.1, {{{0, -1}, {0.25, -0.7}, {0.07, -0.65}}}},
    }}},
    {Peak, {false, {
        {-0.35, {{{0, -1}, {0.3, 1}, {-1.7, 1}, {-0.85, -0.05}, {-0.62, 0.05}}}},
        {-0.72, {{{0, -1}, {0.5, -0.25}, {0.7, -0.32}, {1.7, 1}, {0.1, 1}, {0.22, 0.25}, {-0.05, -0.3}}}},
        {0.9, {{{0, -1}, {-0.05, -0.3}, {-0.17, -0.46}, {-0.26, -0.25}, {-0.31, -0.47}}}},
        {0.25, {{{0, -1}, {0.38, -0.43}, {0.2, -0.5}, {0.16, -0.25}, {-0.05, -0.3}}}},
    }}},
    {Whale, {false, {
        {-0.35, {{{0.7, -0.1}, {0.72, -0.34}, {0.55, -0.56}, {0.8, -0.46}, {0.86, -0.36}, {0.97, -0.42}, {1.17, -0.36}, {0.9, -0.22},
                  {0.8, 0}}}},
        {-0.1, {{{-1, -0.02}, {-0.92, -0.2}, {-0.68, -0.31}, {-0.3, -0.32}, {0.15, -0.18}, {0.5, -0.06}, {0.72, -0.14}, {0.8, 0},
                 {0.58, 0.18}, {0.1, 0.33}, {-0.45, 0.34}, {-0.85, 0.2}}}},
        {0.3, {{{-0.92, -0.2}, {-0.68, -0.31}, {-0.3, -0.32}, {0.15, -0.18}, {0.5, -0.06}, {-0.4, -0.17}}}},
        {0.75, {{{-0.98, 0.03}, {-0.5, 0.11}, {0.1, 0.22}, {0.58, 0.18}, {0.1, 0.33}, {-0.45, 0.34}, {-0.85, 0.2}}}},
        {-0.45, {{{-0.38, 0.13}, {-0.12, 0.16}, {0.02, 0.42}, {0.17, 0.58}, {-0.2, 0.45}}}},
        {-0.9, {{{-0.6, -0.04}, {-0.56, -0.07}, {-0.52, -0.03}, {-0.56, 0.01}}}},
    }}},
    {Bird, {true, {
        {-0.25, {{{0, 0.1}, {0.2, 0.45}, {0.5, 0.72}, {0.42, 0.98}, {0.3, 0.72}, {0.06, 0.5}}}},
        {0.05, {{{0, 0.1}, {0.13, 0.7}, {0, 1.2}}}},
        {0.3, {{{0, -0.72}, {0.08, -0.62}, {0.06, -0.42}, {0.18, -0.15}, {0.1, 0.2}, {0, 0.4}}}},
        {0.1, {{{0, -0.7}, {0.17, -0.98}, {0.07, -0.62}}}},
        {0.7, {{{0, -1.05}, {0.04, -0.75}, {0, -0.6}}}},
    }}},
    {Lyre, {true, {
        {0.8, {{{0.07, -0.62}, {0.095, -0.62}, {0.07, 0.7}, {0.045, 0.7}}}},
        {0.8, {{{0.23, -0.62}, {0.255, -0.62}, {0.18, 0.7}, {0.155, 0.7}}}},
        {-0.3, {{{0, -0.68}, {0.62, -0.68}, {0.62, -0.58}, {0, -0.58}}}},
        {-0.1, {{{0, 0.62}, {0.32, 0.52}, {0.53, 0.22}, {0.5, -0.1}, {0.37, -0.5}, {0.43, -0.85}, {0.62, -1}, {0.78, -0.88}, {0.6, -0.84},
                 {0.53, -0.52}, {0.72, -0.1}, {0.74, 0.3}, {0.48, 0.72}, {0, 0.88}}}},
        {-0.4, {{{0, 0.85}, {0.18, 0.82}, {0.36, 1}, {0, 1}}}},
        {0.7, {{{0, 0.6}, {0.11, 0.74}, {0, 0.88}}}},
    }}},
    {Sword, {true, {
        {0.15, {{{0, -1}, {0.12, -0.76}, {0.1, 0.42}, {0, 0.42}}}},
        {-0.55, {{{0, 0.5}, {0.05, 0.5}, {0.05, 0.84}, {0, 0.84}}}},
        {-0.2, {{{0, 0.38}, {0.26, 0.4}, {0.42, 0.28}, {0.33, 0.52}, {0, 0.56}}}},
        {0.3, {{{0, 0.8}, {0.1, 0.9}, {0, 1}}}},
        {0.7, {{{0, 0.36}, {0.08, 0.47}, {0, 0.58}}}},
    }}},
    {Crown, {true, {
        {-0.55, {{{0, 0.4}, {0.3, -0.45}, {0.7, 0.4}}}},
        {-0.2, {{{0.25, 0.1}, {0.55, 0}, {0.98, -0.5}, {0.74, 0.45}, {0.2, 0.45}}}},
        {0.1, {{{0, -0.85}, {0.36, 0.08}, {0.3, 0.45}, {0, 0.45}}}},
        {-0.3, {{{0, 0.45}, {0.78, 0.45}, {0.74, 0.68}, {0, 0.68}}}},
        {0.75, {{{0, -0.15}, {0.12, 0.08}, {0, 0.3}}}},
        {0.7, {{{0.98, -0.66}, {1.07, -0.54}, {0.98, -0.42}, {0.89, -0.54}}}},
        {0.7, {{{0, -1.02}, {0.09, -0.9}, {0, -0.78}}}},
    }}},
};
// clang-format on

// Clockwise from straight up, in whole turns.
QPointF Towards(double turns, double radius = 1) {
    // Since y points down, the cosine is negated to make 0 turns point up. A quarter turn gives
    // (1, 0), which is to the right.
    return radius * QPointF(std::sin(turns * circle), -std::cos(turns * circle));
}

template <class Gradient>
Gradient With(Gradient gradient, const QGradientStops& stops) {
    // The gradient is taken by value and returned because setStops returns nothing; this way a
    // finished gradient can be written inside a call.
    gradient.setStops(stops);
    return gradient;
}

// Paints one layer about the origin, in its own size.
class Brush {
public:
    // The painter is already scaled by the layer's size, so dividing by that size cancels it: hair
    // comes to 0.8 scene units in a small motif and in a large one. The seed mixes place and
    // count, so moving a layer changes its random details while resizing or turning it does not. A
    // layer at (-80, -14) with a count of 2 gets 1000 - 560 - 14 + 2 = 428. Keep the sum at zero
    // or above, as a negative double has no defined conversion to an unsigned number.
    Brush(QPainter& painter, const Scene& scene, const Scene::Layer& layer)
        : painter(painter), sky(scene.sky), colour(layer.ink == Scene::First ? scene.first : scene.second),
          other(layer.ink == Scene::First ? scene.second : scene.first), count(layer.count), hair(0.8 / layer.size),
          wide(far / layer.size), random(static_cast<quint32>(1000 + 7 * layer.x + layer.y + layer.count)) {}

    void Paint(Motif motif);

private:
    // Shadows go towards a darkened sky instead of plain black, so they keep the tint of the
    // scene. The light isn't clamped here; it has to arrive between -1 and 1.
    QColor Lit(double light) const { return light < 0 ? Mixed(colour, sky.darker(220), -light) : Mixed(colour, Qt::white, light); }
    // The upper end is excluded. A call advances the generator, so adding, removing or reordering
    // calls changes all the random details that follow in the same layer.
    double Any(double from, double to) { return from + random.bounded(to - from); }

    void Disc(QPointF at, double radius, const QBrush& fill) {
        painter.setBrush(fill);
        painter.drawEllipse(at, radius, radius);
    }
    // Opacity drops to about a third before half the radius and reaches zero at the rim, so the
    // disc shows no edge.
    void Glow(QPointF at, double radius, const QColor& light, double strength) {
        Disc(at, radius,
             With(QRadialGradient(at, radius),
                  {{0, Faded(light, strength)}, {0.45, Faded(light, 0.35 * strength)}, {1, Faded(light, 0)}}));
    }
    void Fill(const QPolygonF& points, const QBrush& fill) {
        painter.setBrush(fill);
        painter.drawPolygon(points);
    }
    // The stroke brings its own pen and leaves the painter's pen as it was, so a later Disc or
    // Fill gets no outline from it. The path stays open unless the last point repeats the first.
    void Line(const QPolygonF& points, const QBrush& ink, double width) {
        QPainterPath path;
        path.addPolygon(points);
        painter.strokePath(path, QPen(ink, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    }
    // Of an ellipse, anticlockwise from its right end.
    void Arc(double radius, double flat, const QColor& ink, double width, double degrees = 360) {
        // An angle of 180 draws the upper half and -180 the lower one, which lets callers put
        // something between the two. Flat caps make the halves meet without overlapping, where
        // translucent ink would show twice.
        const QRectF box(-radius, -radius * flat, 2 * radius, 2 * radius * flat);
        QPainterPath path;
        path.arcMoveTo(box, 0);
        path.arcTo(box, 0, degrees);
        painter.strokePath(path, QPen(ink, width, Qt::SolidLine, Qt::FlatCap));
    }
    // Points up from the origin.
    void Leaf(double length, double width, const QColor& foot, const QColor& tip) {
        // A quadratic curve gets halfway to its control point, so each side bulges by width / 2
        // and the whole leaf is exactly width across at its widest, a little above the middle.
        QPainterPath leaf({0, 0});
        leaf.quadTo(width, -0.6 * length, 0, -length);
        leaf.quadTo(-width, -0.6 * length, 0, 0);
        painter.fillPath(leaf, With(QLinearGradient(0, 0, 0, -length), {{0.15, foot}, {1, tip}}));
        painter.strokePath(leaf, QPen(Faded(Lit(-0.8), 0.5), 0.5 * hair));
    }
    // The turns add up to a full circle, so the painter ends as it began and later strokes need no
    // correction. The callback draws as if its part pointed straight up and must leave the
    // transform alone. With a count of 0 nothing is painted and nothing is divided.
    void Around(int times, const auto& paint) {
        for (int at = 0; at < times; ++at) {
            paint(at);
            painter.rotate(360.0 / times);
        }
    }

    void PaintPlanet();
    void PaintGalaxy();
    void PaintWings();
    void PaintHelix();
    void PaintBolt();
    void PaintEye();
    void PaintAurora();
    void PaintTowers();
    void PaintRidge();
    void PaintSea();
    void PaintFigure(const Figure& figure);

    QPainter& painter;
    const QColor sky, colour, other;
    const int count;
    const double hair, wide; // a thin line, and further than the frame
    QRandomGenerator random;
};

// A motif without a case here must have an entry in figures, because at() throws when it finds
// none.
void Brush::Paint(Motif motif) {
    switch (motif) {
    case Cloud:
        return Glow({}, 1, colour, 0.55);
    case Rays:
        return Around(count, [&](int ray) {
            // A ray takes up 0.44 of its share of the circle, and the cap of 0.02 turns keeps rays
            // slim when there are fewer than 11. Odd rays are shorter, so an even count alternates
            // cleanly all the way round.
            const double length = ray % 2 ? 0.75 : 1, half = std::min(0.22 / count, 0.02);
            Fill({{{0, 0}, Towards(-half, length), Towards(half, length)}},
                 With(QRadialGradient({}, length), {{0, Faded(Lit(0.3), 0.75)}, {1, Faded(colour, 0)}}));
        });
    case Sun:
        Glow({}, 2.4, colour, 0.9);
        return Disc({}, 1, With(QRadialGradient({}, 1), {{0, Lit(0.95)}, {0.65, Lit(0.6)}, {1, Lit(0.1)}}));
    case Eclipse:
        Glow({}, 2.1, colour, 1);
        // The dark disc sits slightly to the lower left of the bright one, which leaves the rim
        // about 0.1 wide at the upper right and 0.04 at the lower left.
        Disc({}, 1.07, Lit(0.7));
        return Disc({-0.02, 0.02}, 1, Lit(-1));
    case Planet:
        return PaintPlanet();
    case Ringed:
        // The upper halves of the rings go first, then the planet, then the lower halves, so the
        // rings seem to pass behind it and come round in front. The jump from 1.64 to 1.85 leaves
        // a gap between two groups of rings.
        for (const double half : {180, -180}) {
            for (const double ring : {1.4, 1.52, 1.64, 1.85, 1.95})
                Arc(ring, 0.26, Faded(Mixed(other, Qt::white, 0.3), 2.1 - 0.8 * ring), 0.07, half);
            if (half > 0)
                PaintPlanet();
        }
        return;
    case Crescent: {
        Glow({}, 2, colour, 0.45);
        QPainterPath moon, shadow;
        moon.addEllipse({}, 100, 100); // paths are cut along straight pieces, which must be small
        // The shadow reaches past the moon's edge at the upper right, so what remains is a
        // crescent open to that side. At its thickest it is 100 + 45.7 - 88, or about 58 of the
        // moon's 200 across.
        shadow.addEllipse({42, -18}, 88, 88);
        painter.scale(0.01, 0.01);
        return painter.fillPath(moon - shadow, With(QLinearGradient(-100, 0, 60, 0), {{0, Lit(0.85)}, {1, colour}}));
    }
    case BlackHole:
        Glow({}, 2.6, other, 0.9);
        // These round rings form a halo outside the black disc. The flat ones below are split as
        // in Ringed: the disc hides the middle of the upper halves, and the lower halves cross in
        // front of it.
        for (int ring = 0; ring < 9; ++ring)
            Arc(1.04 + 0.06 * ring, 1, Faded(Lit(0.8 - 0.12 * ring), 1 - 0.11 * ring), 0.07);
        for (const double half : {180, -180}) {
            for (int ring = 0; ring < 16; ++ring)
                Arc(1.25 + 0.13 * ring, 0.17, Faded(Lit(0.9 - 0.07 * ring), 1 - 0.055 * ring), 0.06, half);
            if (half > 0)
                Disc({}, 1, Qt::black);
        }
        return;
    case Galaxy:
        return PaintGalaxy();
    case Comet:
        // The widest cone is the darkest and goes first, so the tail brightens towards its axis.
        // It points to the right until the layer's turn aims it elsewhere.
        for (const double spread : {0.26, 0.15, 0.06})
            Fill({{{0, -0.07}, {2, -spread}, {2, spread}, {0, 0.07}}},
                 With(QLinearGradient(0, 0, 2, 0), {{0, Faded(Lit(0.7 - 2 * spread), 0.7)}, {1, Faded(other, 0)}}));
        Glow({}, 0.36, colour, 1);
        return Disc({}, 0.095, Lit(0.9));
    case Orbits:
        for (int orbit = 1; orbit <= count; ++orbit) {
            const double radius = 0.5 + 0.5 * orbit / count;
            // The moon is placed on a circle and its y then flattened by 0.42, the same factor the
            // orbit gets, so it lies on the line. Change both together.
            const QPointF moon = Towards(0.31 + 0.42 * orbit, radius);
            Arc(radius, 0.42, Faded(colour, 0.6), hair);
            Disc({moon.x(), 0.42 * moon.y()}, 3 * hair, Lit(0.6));
        }
        return;
    case Atom:
        // The electron lies on its ellipse: at x = 0.8 the height is 0.36 * sqrt(1 - 0.64) =
        // 0.216. Half a turn maps an ellipse onto itself, so an even count draws orbits in
        // coinciding pairs; 3 gives three separate ones, 4 only two.
        return Around(count, [&](int) {
            Arc(1, 0.36, Faded(colour, 0.25), 4 * hair);
            Arc(1, 0.36, Lit(0.3), 1.4 * hair);
            Glow({0.8, 0.216}, 0.2, other, 1);
            Disc({0.8, 0.216}, 0.06, Qt::white);
        });
    case Halo:
        Arc(1, 1, Faded(colour, 0.9), hair);
        Arc(0.93, 1, Faded(colour, 0.4), 0.7 * hair);
        return Around(count, [&](int bead) {
            const double size = (bead % 2 ? 1.5 : 3) * hair;
            Fill({{{0, -1 - 1.8 * size}, {size, -1}, {0, -1 + 1.8 * size}, {-size, -1}}}, Lit(0.5));
        });
    case Star:
        Glow({}, 1.1, colour, 0.8);
        return Around(count, [&](int point) {
            // Above 5 points, odd ones are cut short: 8 gives four long and four short. A point is
            // a light and a dark triangle split along its axis, and neighbours share the notch
            // halfway between them at radius 0.27.
            const QPointF tip(0, count > 5 && point % 2 ? -0.62 : -1);
            Fill({{{0, 0}, tip, Towards(-0.5 / count, 0.27)}}, Lit(0.85));
            Fill({{{0, 0}, tip, Towards(0.5 / count, 0.27)}}, Lit(0.1));
        });
    case Petals:
        // Near the middle of a petal its share of the circle is about 3.5 / count, so a width of
        // 4.2 / count makes neighbours overlap.
        return Around(count, [&](int) { Leaf(1, 4.2 / count, Mixed(other, Lit(-0.6), 0.6), Lit(0.45)); });
    case Wheel:
        // Teeth and spokes go first so that the rim, which covers 0.64 to 0.84, and the hub hide
        // their ends. Spokes sit under the odd teeth, half as many as there are teeth when the
        // count is even.
        Around(count, [&](int tooth) {
            const double half = 1.5 / count;
            Fill({{{-half, -0.8}, {-0.6 * half, -1}, {0.6 * half, -1}, {half, -0.8}}}, Lit(-0.1));
            if (tooth % 2)
                Fill({{{-0.07, 0}, {-0.035, -0.7}, {0.035, -0.7}, {0.07, 0}}}, Lit(-0.25));
        });
        Arc(0.74, 1, colour, 0.2);
        Arc(0.81, 1, Lit(0.6), 0.035);
        Arc(0.65, 1, Lit(-0.5), 0.04);
        Disc({}, 0.22, Lit(0.2));
        return Disc({}, 0.1, Lit(-0.8));
    case Wings:
        return PaintWings();
    case Helix:
        return PaintHelix();
    case Bolt:
        return PaintBolt();
    case Eye:
        return PaintEye();
    case Aurora:
        return PaintAurora();
    case Towers:
        return PaintTowers();
    case Lanes:
        for (int lane = 0; lane < count; ++lane) {
            // Lanes spread evenly about the middle: with 3 their centres are at -2.6, 0 and 2.6
            // where y is 3, and they all meet at the origin. The outline is left open, so no line
            // is drawn across the near end.
            const double middle = 2.6 * (lane - (count - 1) / 2.0);
            const QPolygonF road{{{middle - 1.1, 3}, {0, 0}, {middle + 1.1, 3}}};
            Fill(road, With(QLinearGradient(0, 0, 0, 1.4), {{0, Faded(Lit(0.5), 0.7)}, {1, Faded(colour, 0.14)}}));
            Line(road, Faded(colour, 0.7), 0.7 * hair);
        }
        return;
    case Ridge:
        return PaintRidge();
    case Sea:
        return PaintSea();
    default:
        return PaintFigure(figures.at(motif));
    }
}

void Brush::PaintPlanet() {
    Disc({}, 1.16, With(QRadialGradient({}, 1.16), {{0.84, Faded(colour, 0.5)}, {1, Faded(colour, 0)}}));
    QGradientStops bands{{0, Lit(0.3)}};
    for (int band = 1; band <= count; ++band) {
        // A band's edge strays by at most 0.3 of a step, so edges stay at least 0.4 / (count + 1)
        // apart. That exceeds the 0.024 an edge takes up for counts up to 15, which keeps the
        // stops in ascending order. With 4 bands the first edge falls between 0.14 and 0.26.
        const double at = (band + Any(-0.3, 0.3)) / (count + 1);
        // The previous colour is repeated just before the edge, so a band stays even and blends
        // into the next over a narrow strip instead of along its whole width.
        bands << QGradientStop(at - 0.012, bands.last().second)
              << QGradientStop(at + 0.012, band % 2 ? Mixed(colour, other, Any(0.4, 0.9)) : Lit(Any(0, 0.5)));
    }
    Disc({}, 1, With(QLinearGradient(0, -1, 0, 1), bands));
    // Shading is centred at the upper left, leaves the bands untouched around 0.4 and darkens
    // towards the lower right. The disc is a hair larger than the planet so that no bright rim
    // shows.
    Disc({}, 1.005,
         With(QRadialGradient({-0.45, -0.5}, 1.7),
              {{0, Faded(Qt::white, 0.25)}, {0.4, Faded(colour, 0)}, {0.9, Faded(Lit(-1), 0.92)}}));
}

void Brush::PaintGalaxy() {
    // Flattening comes before the turns in Around, so the arms turn within the plane of the galaxy
    // and are squashed together afterwards.
    painter.scale(1, 0.5);
    Glow({}, 1.15, other, 0.6);
    Around(count, [&](int) {
        for (double out = 0.12; out < 1; out += 0.04) {
            // The angle grows along with the distance, which bends the arm into a spiral of nearly
            // one turn, while its colour moves from one ink to the other.
            const QPointF at = Towards(1.05 * out, out);
            const QColor light = Mixed(colour, other, out);
            Glow(at, 0.17, light, 0.55 - 0.3 * out);
            for (int star = 0; star < 4; ++star) {
                // Separate declarations fix the order of the random draws; as arguments of one
                // call their order would be up to the compiler.
                const double radius = Any(0.4, 1.2) * hair, away = Any(0, 0.1), turns = Any(0, 1);
                Disc(at + Towards(turns, away), radius, Mixed(light, Qt::white, 0.7));
            }
        }
    });
    Glow({}, 0.45, Lit(0.6), 1);
    Glow({}, 0.22, Qt::white, 1);
}

void Brush::PaintWings() {
    for (const double side : {1, -1})
        for (const double row : {1.0, 0.62})
            for (int feather = count - 1; feather >= 0; --feather) {
                // Runs from 0 for the top feather to 1 for the lowest, so the count must be at
                // least 2, or this divides zero by zero. With 9 feathers they fan from 48 to 120
                // degrees and shrink from 1 to 0.52. The lowest goes first, so higher ones overlap
                // it, and the short row covers the roots of the long one.
                const double down = feather / (count - 1.0);
                painter.save();
                painter.scale(side, 1);
                painter.translate(0.05 + 0.16 * (1 - down), -0.1 * (1 - down));
                painter.rotate(48 + 72 * down);
                Leaf(row * (1 - 0.48 * down), 0.15, row < 1 ? Lit(0.1) : Mixed(other, Lit(-0.5), 0.3), Lit(row < 1 ? 0.7 : 0.1));
                painter.restore();
            }
}

void Brush::PaintHelix() {
    // Gives 2 * count + 1 rungs from -1 to 1, so the count must be at least 1.
    for (int rung = -count; rung <= count; ++rung) {
        const double x = 1.0 * rung / count;
        const QPointF turn = Towards(0.85 * x); // its y is how near the first strand is
        Line({{{x, -0.24 * turn.x()}, {x, 0.24 * turn.x()}}}, Faded(Lit(0.5), 0.5), 1.3 * hair);
        // The farther bead comes first, so the nearer one covers it where the strands cross. In
        // the middle turn is (0, -1): the first strand has a nearness of -1 there and is painted
        // first, smaller and tinted with the sky.
        for (const double near : {-std::abs(turn.y()), std::abs(turn.y())}) {
            const bool isFirst = (near < 0) == (turn.y() < 0);
            const QPointF at(x, (isFirst ? 0.24 : -0.24) * turn.x());
            const QColor ink = isFirst ? colour : other;
            Glow(at, 0.1, ink, 0.45 + 0.3 * near);
            Disc(at, 0.034 + 0.012 * near, Mixed(ink, near < 0 ? sky : Qt::white, 0.5 * std::abs(near)));
        }
    }
}

void Brush::PaintBolt() {
    const QPolygonF bolt{{{0.02, -1},
                          {0.42, -1},
                          {0.14, -0.32},
                          {0.4, -0.34},
                          {0.02, 0.26},
                          {0.2, 0.24},
                          {-0.3, 1},
                          {-0.14, 0.42},
                          {-0.32, 0.44},
                          {-0.04, -0.12},
                          {-0.3, -0.1}}};
    Glow({}, 1.2, colour, 0.6);
    // Line doesn't close a shape, so the first point is added again. The fill then covers the
    // inner half of this outline.
    Line(bolt + QPolygonF{{bolt.first()}}, Faded(colour, 0.3), 4 * hair);
    Fill(bolt, With(QLinearGradient(0, -1, 0, 1), {{0, colour}, {1, Lit(0.95)}}));
}

void Brush::PaintEye() {
    // The curves peak at 0.5, and no point of them is closer than that to the centre, so the iris
    // of 0.46 fits inside without clipping. The lids are stroked again at the end to lie over
    // everything else.
    QPainterPath lids({-1, 0});
    lids.quadTo(0, -1, 1, 0);
    lids.quadTo(0, 1, -1, 0);
    painter.strokePath(lids, QPen(Faded(other, 0.3), 7 * hair));
    painter.fillPath(lids, Lit(-0.93));
    Disc({}, 0.46, With(QRadialGradient({}, 0.46), {{0.2, Lit(0.8)}, {0.7, colour}, {1, Lit(-0.5)}}));
    Around(count, [&](int) { Line({{{0, -Any(0.15, 0.3)}, {0, -0.44}}}, Faded(Lit(-0.7), 0.5), 0.6 * hair); });
    painter.setBrush(Qt::black);
    painter.drawEllipse({}, 0.09, 0.37);
    Disc({-0.17, -0.2}, 0.06, Qt::white);
    painter.strokePath(lids, QPen(Mixed(other, Qt::white, 0.3), 2.2 * hair));
}

void Brush::PaintAurora() {
    const QBrush veil =
        With(QLinearGradient(0, -1, 0, 0), {{0, Faded(other, 0)}, {0.45, Faded(other, 0.4)}, {0.9, colour}, {1, Faded(colour, 0)}});
    // Strips are 0.024 wide but 0.016 apart, so they overlap and leave no gaps. The count only
    // shifts the phase of the wave. The opacity falls to nothing at both ends and replaces
    // whatever the painter had, until restore brings that back.
    for (double x = -1; x < 1; x += 0.016) {
        painter.save();
        painter.translate(x, 0.13 * std::sin(4.5 * x + count) + 0.04 * std::sin(11 * x));
        painter.scale(1, Any(0.35, 0.55));
        painter.setOpacity(0.75 * (1 - x * x));
        painter.fillRect(QRectF(0, -1, 0.024, 1), veil);
        painter.restore();
    }
}

// The highest in the middle and in front.
void Brush::PaintTowers() {
    // Working inwards puts the taller middle in front. The count must be at least 1 because of the
    // division. Towers are 1.04 steps wide, so they overlap slightly; at 0 both sides land on the
    // same spot and the second covers the first.
    for (int out = count; out >= 0; --out)
        for (const double side : {-1, 1}) {
            const double step = 1.0 / count, x = side * out * step, half = 0.52 * step;
            const double top = out == 0 ? -1.2 : -(1 - 0.7 * out * step) * Any(0.65, 1);
            Fill({{{x - half, 0}, {x - half, top + 2 * half}, {x, top}, {x, 0}}}, Lit(0.25 - 0.5 * out * step));
            Fill({{{x + half, 0}, {x + half, top + 2 * half}, {x, top}, {x, 0}}}, Lit(-0.6));
            for (double y = top + 3 * half; y < -0.08; y += 0.1)
                if (Any(0, 1) < 0.7)
                    painter.fillRect(QRectF(x + 0.25 * half, y, 0.5 * half, 0.04), Mixed(other, Qt::white, 0.5));
        }
}

// The count is how dark it is, in tenths.
void Brush::PaintRidge() {
    QPolygonF crest;
    // Low and high points alternate by how many are already there, beginning low, which gives a
    // zigzag with uneven steps. The corners added below close it far outside the picture.
    for (double x = -wide; x < wide; x += Any(0.5, 1.3))
        crest << QPointF(x, crest.size() % 2 ? -Any(0.4, 1) : -Any(0, 0.3));
    Fill(crest + QPolygonF{{{wide, wide}, {-wide, wide}}},
         With(QLinearGradient(0, -1, 0, 2), {{0, Lit(-0.1 * count)}, {1, Lit(-1)}}));
    Line(crest, Faded(colour, 0.5), 0.7 * hair);
}

void Brush::PaintSea() {
    painter.fillRect(QRectF(-wide, 0, 2 * wide, wide), With(QLinearGradient(0, 0, 0, 1), {{0, Lit(-0.45)}, {1, Lit(-0.95)}}));
    Line({{{-wide, 0}, {wide, 0}}}, Faded(Lit(0.4), 0.7), 0.7 * hair);
    for (double y = 0.07; y < 1; y += 0.08) {
        // The first stroke of a row stays near the middle and grows longer and fainter towards the
        // viewer, like a reflection; the swell may lie anywhere across.
        const double x = Any(-0.12, 0.12), half = Any(0.15, 0.4) + 0.3 * y, swell = Any(-2.6, 2.2);
        Line({{{x - half, y}, {x + half, y}}}, Faded(Mixed(other, Qt::white, 0.4), 0.9 - 0.7 * y), 1.2 * hair);
        Line({{{swell, y}, {swell + 0.5, y}}}, Faded(colour, 0.4), hair);
    }
}

void Brush::PaintFigure(const Figure& figure) {
    for (const auto& [light, points] : figure.facets) {
        const auto shaded = [&](double lit) {
            // The gradient spans the whole figure, not the facet, so facets darken together
            // towards the foot. Clamping matters for the mirrored half: 0.8 + 0.3 + 0.12 would
            // exceed what Lit can mix.
            return With(QLinearGradient(0, -1, 0, 1), {{0, Lit(std::min(lit + 0.12, 1.0))}, {1, Lit(std::max(lit - 0.12, -1.0))}});
        };
        Fill(points, shaded(light));
        if (figure.mirrored)
            Fill(QTransform::fromScale(-1, 1).map(points), shaded(light + 0.3));
    }
}

}

void PaintLayers(QPainter& painter, const QRectF& frame, const Scene& scene) {
    // The smaller ratio keeps the whole 160 by 100 scene visible: a frame of 320 by 300 gets 2,
    // not 3. Nothing is clipped to the frame, so Ridge and Sea run past it.
    const double scale = std::min(frame.width() / 160, frame.height() / 100);
    for (const Scene::Layer& layer : scene.layers) {
        painter.save();
        // The offset is multiplied by hand because the painter isn't scaled yet. Turning comes
        // after moving, so a layer turns about its own place. Its size must not be 0, since Brush
        // divides by it.
        painter.translate(frame.center() + scale * QPointF(layer.x, layer.y));
        painter.rotate(layer.turn);
        painter.scale(scale * layer.size, scale * layer.size);
        Brush(painter, scene, layer).Paint(layer.motif);
        painter.restore();
    }
}

void PaintScene(QPainter& painter, const QRectF& frame, const Scene& scene) {
    painter.fillRect(frame,
                     With(QLinearGradient(frame.topLeft(), frame.bottomLeft()), {{0, scene.sky.darker(230)}, {1, scene.sky}}));
    // The sky's colour is the seed, so a scene keeps its stars through repaints.
    QRandomGenerator random(scene.sky.rgb());
    for (int star = 0; star < 50; ++star) {
        const double y = random.bounded(frame.height()), x = random.bounded(frame.width());
        // Cubing makes most stars faint: a draw of 0.5 gives 0.125. The radius grows with the
        // square root of the width, so a frame four times as wide has stars only twice as large.
        const double brightness = std::pow(random.bounded(1.0), 3),
                     radius = (0.35 + 0.5 * brightness) * std::sqrt(frame.width() / 160);
        painter.setBrush(Faded(Qt::white, 0.3 + 0.7 * brightness));
        painter.drawEllipse(frame.topLeft() + QPointF(x, y), radius, radius);
    }
    PaintLayers(painter, frame, scene);
}
