/*
 * Paints the laboratory in separate pieces, each on its own grid with x running from the middle
 * and y downwards from the upper edge. PaintLaboratory looks a piece up by name in a table, fits
 * the painter to its grid and calls its function with the number and the colour. The pieces share
 * colours, the heights of the shelves and the place of the quantum machine, so that tools and
 * orbits land where the room has prepared for them. Within a piece later shapes cover earlier
 * ones, so the order of calls matters.
 */
#include "art/research/LaboratoryArt.h"

#include "art/shared/Colours.h"
#include "art/shared/Painting.h"

#include <QDebug>

#include <algorithm>

namespace {

// Every piece is measured from the middle of its upper edge.
constexpr QColor night(8, 13, 26), wall(17, 30, 48), steel(112, 128, 168), coat(234, 242, 255);
constexpr QColor amber(255, 162, 74), sky(90, 169, 255), violet(167, 148, 255), rose(246, 126, 255);
// Upper edges of the boards, the lower shelf first. Room builds them and Tools stands on them, so
// a change here moves both.
constexpr double shelves[] = {62, 34};
constexpr QPointF core(69, 41); // of the quantum machine

QColor Metal(double light) {
    return Mixed(wall, steel, light);
}

// Box, Disc and Shape set only the brush. Their outline comes from the pen that the painter
// already has, so the caller must choose it.
void Box(QPainter& painter, const QRectF& box, double radius, const QBrush& brush) {
    painter.setBrush(brush);
    painter.drawRoundedRect(box, radius, radius);
}

void Disc(QPainter& painter, QPointF at, double radius, const QBrush& brush) {
    painter.setBrush(brush);
    painter.drawEllipse(at, radius, radius);
}

void Shape(QPainter& painter, const QPolygonF& corners, const QBrush& brush) {
    painter.setBrush(brush);
    painter.drawPolygon(corners);
}

void Stroke(QPainter& painter, const QPainterPath& path, const QColor& colour, double width) {
    painter.strokePath(path, QPen(colour, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
}

QPainterPath Oval(QPointF at, double across, double down) {
    QPainterPath path;
    path.addEllipse(at, across, down);
    return path;
}

// The light fades to nothing just at the edge of the disc, so no rim is seen.
void Shine(QPainter& painter, QPointF at, double radius, const QColor& colour, double strength) {
    QRadialGradient light(at, radius);
    light.setStops({{0, Faded(colour, strength)}, {1, Faded(colour, 0)}});
    Disc(painter, at, radius, light);
}

// The number has no name because the room has no parts to count. The bench is painted after the
// hull and covers its open lower end at 100.
void Room(QPainter& painter, int, const QColor& colour) {
    const QPainterPath hull = Through({{{-99, 100}, {-99, 16}, {-86, 3}, {86, 3}, {99, 16}, {99, 100}}});
    painter.fillPath(hull, Falling(0, 100, Mixed(wall, night, 0.4), Mixed(wall, colour, 0.07)));
    for (const double side : {-1, 1}) {
        Stroke(painter, Through({{{41 * side, 3}, {41 * side, 100}}}), Metal(0.1), 0.6);
        Box(painter, {68 * side - 12, 3, 24, 2.2}, 1, Mixed(colour, coat, 0.6));
        // The beam widens from 24 steps under the lamp to 54 at a height of 60, where its colour
        // has faded out.
        Shape(painter, {{{56 * side, 5}, {80 * side, 5}, {96 * side, 60}, {42 * side, 60}}},
              Falling(5, 60, Faded(colour, 0.13), Faded(colour, 0)));
    }
    Stroke(painter, Through({{{-99, 78}, {99, 78}}}), Metal(0.1), 0.6);
    Stroke(painter, hull, Metal(0.3), 1);

    const QPointF window(0, 54);
    Disc(painter, window, 38, Metal(0.2));
    Disc(painter, window, 35.5, night);
    // Lengths run from 20 to 34, so the stars stay inside the pane of 35.5 and leave its middle
    // free. Turning by 137.5 degrees each time keeps them out of rows: star 3 lies 26 away at
    // 412.5 degrees, which is 52.5. Every fourth is larger.
    for (int star = 1; star <= 36; ++star)
        Disc(painter, window + QLineF::fromPolar(20 + star * 7 % 15, 137.5 * star).p2(), star % 4 ? 0.3 : 0.55, Faded(coat, 0.6));
    Shine(painter, {0, 66}, 52, colour, 0.16);

    Shape(painter, {{{-99, 98}, {99, 98}, {99.5, 113}, {94, 119.5}, {-94, 119.5}, {-99.5, 113}}},
          Falling(98, 120, Metal(0.24), Metal(0.05)));
    // The seams spread towards the viewer: the outermost runs from 69 at the back to 90 in front.
    for (int seam = -3; seam <= 3; ++seam)
        Stroke(painter, Through({{{23.0 * seam, 98.5}, {30.0 * seam, 119}}}), Faded(night, 0.35), 0.5);
    Stroke(painter, Through({{{-99, 98}, {99, 98}}}), Metal(0.42), 0.8);

    for (const double y : shelves) {
        // The brackets begin at the board's upper edge, and the board is then painted over their
        // tops.
        for (const double x : {-88, -50})
            Shape(painter, {{{x - 1, y}, {x + 1, y}, {x + 1, y + 4}, {x - 1, y + 6}}}, Metal(0.25));
        Box(painter, {-95, y, 52, 2}, 1, Metal(0.55));
    }

    // The quantum machine's two poles, and its pipe to the flask
    const QPainterPath pipe = Through({{{0, 16}, {0, 11}, {3, 8}, {44, 8}, {50, 14}, {core.x() - 3, 14}, {core.x(), 17}}});
    // A broad stroke with a narrow one on it looks like a tube with something in it. Its end at y
    // 17 meets the upper pole, which reaches 24 above core.
    Stroke(painter, pipe, Metal(0.45), 2.6);
    Stroke(painter, pipe, Mixed(night, colour, 0.55), 1);
    for (const double side : {-1, 1}) {
        Shape(painter, QPolygonF({{-5, 19 * side}, {5, 19 * side}, {10, 24 * side}, {-10, 24 * side}}).translated(core),
              Metal(0.45));
        // The glowing faces lie 19 from core, just where the beam in Quantum begins and ends.
        Box(painter, QRectF(-5, 19 * side - 0.7, 10, 1.4).translated(core), 0.7, violet);
    }
    // The plate at 65 carries the lower pole, whose foot is 24 below core.
    Box(painter, {core.x() - 14, 65, 28, 2}, 1, Metal(0.55));

    // The burner
    painter.fillPath(Oval({0, 108}, 27, 5), Faded(night, 0.6));
    // The legs go down to 101, and the base painted next covers their feet.
    for (const double side : {-1, 1})
        Stroke(painter, Through({{{17 * side, 83}, {21 * side, 92}, {18 * side, 101}}}), Metal(0.7), 2.2);
    Shape(painter, {{{-20, 99}, {20, 99}, {24, 108}, {-24, 108}}}, Falling(99, 108, Metal(0.6), Metal(0.25)));
    Shine(painter, {0, 96}, 14, amber, 0.55);
    Box(painter, {-9, 97, 18, 2.4}, 1.2, Mixed(amber, coat, 0.3));
    for (const double x : {-6, 0, 6})
        Disc(painter, {x, 104}, 1.1, colour);
}

// A tool stands on the point 0, 0, and has 12 by 20 steps.
void Vessel(QPainter& painter, const QPolygonF& outline, double filled, const QColor& colour) {
    // The outline begins and ends at the rim, so its stroke leaves the top open, while the fills
    // close it. The level is measured upwards from the foot, and the rectangle is 18 wide, more
    // than the vessels here. The stroke comes last to keep the glass in front of the liquid.
    Shape(painter, outline, Faded(coat, 0.12));
    Shape(painter, outline.intersected(QRectF(-9, -filled, 18, filled)), colour);
    Stroke(painter, Through(outline), Faded(coat, 0.8), 0.6);
}

void Microscope(QPainter& painter) {
    // The arm comes first, so that the tube, the stage and the foot cover its ends.
    QPainterPath arm({2, -1});
    arm.cubicTo({6, -4}, {6, -11}, {0.5, -12.5});
    Stroke(painter, arm, steel, 2);
    Stroke(painter, Through({{{-2, -9}, {1, -16}}}), coat, 3);
    Stroke(painter, Through({{{1, -16}, {2, -18.4}}}), sky, 1.8);
    Box(painter, {-5, -5.6, 8, 1.2}, 0.6, sky);
    Box(painter, {-5, -2, 10, 2}, 0.8, coat);
}

void Cone(QPainter& painter) {
    Vessel(painter, {{{-1.6, -15}, {-1.6, -9}, {-5, -0.3}, {5, -0.3}, {1.6, -9}, {1.6, -15}}}, 6, amber);
}

void Tubes(QPainter& painter) {
    double x = -3.6;
    for (const QColor& colour : {rose, sky, amber}) {
        // The level falls from tube to tube: x is -3.6, 0 and 3.6, which gives 9.8, 8 and 6.2.
        Vessel(painter, {{{x - 1.1, -14}, {x - 1.1, -1}, {x + 1.1, -1}, {x + 1.1, -14}}}, 8 - x / 2, colour);
        x += 3.6;
    }
    // The bars of the rack come after the tubes to stand in front of them.
    for (const double y : {-5.5, -1.3})
        Box(painter, {-5.6, y, 11.2, 1.3}, 0.5, steel);
}

void Screen(QPainter& painter) {
    Shape(painter, {{{-1, -4}, {1, -4}, {3, 0}, {-3, 0}}}, Metal(0.7));
    Box(painter, {-5.6, -13, 11.2, 10}, 1.4, steel);
    Box(painter, {-4.7, -12.1, 9.4, 8.2}, 0.8, night);
    Stroke(painter, Through({{{-3.6, -6}, {-1.6, -8}, {0, -6.6}, {3.4, -10.6}}}), sky, 0.8);
}

void Specimen(QPainter& painter) {
    Vessel(painter, {{{-4.4, -13}, {-4.4, -0.3}, {4.4, -0.3}, {4.4, -13}}}, 11, Faded(sky, 0.3));
    Box(painter, {-5, -15, 10, 2.4}, 0.8, steel);
    // Painted after the vessel, so the liquid does not tint it.
    Disc(painter, {0, -6}, 3, QColor(79, 227, 210));
    for (const double x : {-1.1, 1.1})
        Disc(painter, {x, -6.4}, 0.5, night);
}

void Coil(QPainter& painter) {
    Box(painter, {-1, -13, 2, 12}, 0, steel);
    // Each turn is one step narrower and begins half a step further in, which keeps it centred:
    // the lowest runs from -4 to 4, the top one from -2.5 to 2.5.
    for (int turn = 0; turn < 4; ++turn)
        Box(painter, {-4 + 0.5 * turn, -4.4 - 2.2 * turn, 8.0 - turn, 1.4}, 0.7, amber);
    Box(painter, {-4.6, -2, 9.2, 2}, 0.8, steel);
    Shine(painter, {0, -15}, 7, sky, 0.6);
    Disc(painter, {0, -15}, 2.6, coat);
}

void Books(QPainter& painter) {
    double x = -5.2, height = 13;
    for (const QColor& colour : {violet, coat, sky}) {
        Box(painter, {x, -height, 3.2, height}, 0.5, Mixed(colour, wall, 0.25));
        Box(painter, {x, 2 - height, 3.2, 1}, 0, wall);
        x += 3.6;
        // Uses x after its step, so the order of these two lines counts. The books are 13, 12.8
        // and 11.2 high.
        height = 25 - height - x / 2;
    }
}

void Funnel(QPainter& painter) {
    Vessel(painter, {{{-4, -8}, {-4, -0.3}, {4, -0.3}, {4, -8}}}, 4, rose);
    Shape(painter, {{{-4.6, -17}, {4.6, -17}, {0.7, -12}, {0.7, -9}, {-0.7, -9}, {-0.7, -12}}}, Mixed(steel, coat, 0.5));
    // A drop between the spout, which ends at -9, and the surface at -4.
    Disc(painter, {0, -6.6}, 0.8, rose);
}

void Tools(QPainter& painter, int count, const QColor&) {
    // The order here is the order in which tools appear. There are four to a shelf, so a ninth
    // would need a third entry in shelves.
    constexpr void (*tools[])(QPainter&) = {Microscope, Cone, Tubes, Screen, Specimen, Coil, Books, Funnel};
    for (int tool = 0; tool < std::min<int>(count, std::size(tools)); ++tool) {
        painter.save();
        // Fills each shelf from right to left, the lower one first. Tool 5 stands at -62.9 on the
        // upper shelf. The leftmost place is -87.7, so a tool of 12 steps still fits on the board,
        // which begins at -95.
        painter.translate(-50.5 - 12.4 * (tool % 4), shelves[tool / 4]);
        tools[tool](painter);
        painter.restore();
    }
}

void Quantum(QPainter& painter, int orbits, const QColor&) {
    painter.translate(core);
    // With no orbits only a dull ring marks the place, without beam or light.
    if (orbits == 0)
        return Stroke(painter, Oval({}, 4, 4), Metal(0.4), 0.6);
    // Painted before the painter is turned, so the beam stays upright between the poles.
    Shape(painter, {{{-4, -19}, {4, -19}, {1, 0}, {4, 19}, {-4, 19}, {-1, 0}}}, Faded(violet, 0.22));
    Shine(painter, {}, 14 + 2 * orbits, violet, 0.55);
    painter.rotate(-20);
    for (int orbit = 0; orbit < orbits; ++orbit) {
        const QColor colour = orbit % 2 ? sky : violet;
        Stroke(painter, Oval({}, 16.5, 5.5), colour, 0.6);
        // Both points lie on the oval, and they alternate so that neighbouring orbits carry theirs
        // on opposite sides.
        Disc(painter, orbit % 2 ? QPointF(-14.3, 2.75) : QPointF(14.3, 2.75), 1.4, Mixed(colour, coat, 0.6));
        // The turns add up. Half a circle is enough, as an oval looks the same after 180 degrees:
        // three orbits lie at -20, 40 and 100.
        painter.rotate(180.0 / orbits);
    }
    Disc(painter, {}, 3.2, coat);
}

// United paths lose their curves, so this is done at ten times the size.
QPainterPath Glass(double inset) {
    // The inset narrows the belly and the neck and lowers the top by the same amount. The neck
    // reaches far enough into the belly for its lower corners to vanish in the union.
    const double radius = 270 - 10 * inset;
    QPainterPath neck;
    neck.addRect(QRectF(10 * inset - 80, 40 + 10 * inset, 160 - 20 * inset, 300));
    return QTransform::fromScale(0.1, 0.1).map(Oval({0, 510}, radius, radius).united(neck));
}

void Liquid(QPainter& painter, int, const QColor& colour) {
    QRadialGradient light(0, 62, 52);
    light.setStops({{0, Mixed(colour, coat, 0.45)}, {0.35, colour}, {1, Mixed(colour, night, 0.45)}});
    // The inset leaves a gap to the glass, whose stroke takes only 0.6 of it. The liquid fills the
    // whole form, whatever the number.
    painter.fillPath(Glass(2.2), light);
}

void Flask(QPainter& painter, int, const QColor& colour) {
    painter.fillPath(Glass(0), Faded(Mixed(colour, coat, 0.5), 0.1));
    Stroke(painter, Glass(0), Mixed(colour, coat, 0.75), 1.2);
    QPainterPath gleam;
    const QRectF within(-21.5, 29.5, 43, 43);
    // Moves to the start of the arc first, or arcTo would draw a line to it from the origin.
    // Angles run against the clock from the right, so 125 to 167 is the upper left.
    gleam.arcMoveTo(within, 125);
    gleam.arcTo(within, 125, 42);
    Stroke(painter, gleam, Faded(coat, 0.6), 2);
    // Even marks start at 10 and odd ones at 13, so long and short take turns.
    for (int mark = 0; mark < 5; ++mark)
        Stroke(painter, Through({{{mark % 2 ? 13.0 : 10.0, 39.0 + 6 * mark}, {17, 39.0 + 6 * mark}}}), Faded(coat, 0.55), 0.6);
    // The collar hides the upper edge of the neck at 4.
    Box(painter, {-10.5, 1.5, 21, 5}, 1.6, Falling(1, 7, Mixed(steel, coat, 0.5), Metal(0.6)));
}

void Scientist(QPainter& painter, int kind, const QColor& colour) {
    // The remainder of kind by 3 chooses both the tint and the thing held. At 0 the skin is the
    // plain colour.
    const QColor skin = Mixed(colour, kind % 3 == 1 ? sky : amber, kind % 3 ? 0.3 : 0), shade = Mixed(coat, steel, 0.45);
    painter.fillPath(Oval({0, 30.4}, 7.5, 1.5), Faded(night, 0.55));
    for (const double x : {-3.8, 0.6})
        Box(painter, {x, 26, 3.2, 4.6}, 1.2, Metal(0.6));
    const QPainterPath body = Through({{{-3.4, 16}, {3.4, 16}, {5, 26.6}, {-5, 26.6}, {-3.4, 16}}});
    // The dark stroke is wider than the white one below, which leaves a rim of 0.6 around the
    // coat. The rear arm goes in between, so the coat covers its shoulder.
    Stroke(painter, body, night, 2.6);
    Stroke(painter, Through({{{-3.8, 17}, {-6.4, 22.4}}}), shade, 2.4);
    Stroke(painter, body, coat, 1.4);
    painter.fillPath(body, coat);
    Shape(painter, {{{-2, 15}, {2, 15}, {0, 20}}}, Mixed(skin, night, 0.5));
    Stroke(painter, Through({{{0, 20}, {0, 27}}}), shade, 0.5);
    Stroke(painter, Through({{{3.8, 17.4}, {7, 19.6}}}), coat, 2.4);

    if (kind % 3 == 0) {
        Box(painter, {6.9, 11, 2.6, 8}, 1.2, Faded(coat, 0.5));
        Box(painter, {7.3, 14, 1.8, 4.6}, 0.9, amber);
    } else if (kind % 3 == 1) {
        Box(painter, {5.4, 14.4, 5.6, 7}, 0.8, Mixed(amber, night, 0.3));
        Box(painter, {6.2, 15.4, 4, 5.2}, 0.3, coat);
    } else {
        Stroke(painter, Through({{{7.6, 19}, {8.6, 15.6}}}), steel, 1);
        Disc(painter, {9, 13.6}, 2.5, steel);
        Disc(painter, {9, 13.6}, 1.7, sky);
    }
    // The hands come after the thing held, so that the right one closes over it.
    Disc(painter, {7.6, 19.4}, 1.3, skin);
    Disc(painter, {-6.6, 23.2}, 1.3, skin);

    // Comes before the head, which covers its lower end.
    Stroke(painter, Through({{{0, 5}, {-1, 2}}}), skin, 0.7);
    Disc(painter, {-1.1, 1.6}, 1.1, Mixed(skin, coat, 0.5));
    Disc(painter, {0, 10}, 6.4, night);
    Disc(painter, {0, 10}, 5.8, Falling(4, 16, Mixed(skin, coat, 0.25), Mixed(skin, night, 0.2)));
    Box(painter, {-5.9, 8.6, 11.8, 1.6}, 0.4, wall);
    // The glasses sit around 0.7 instead of 0, and the pupils are moved further right, so the face
    // looks towards the hand that holds something.
    for (const double x : {-1.7, 3.1}) {
        Disc(painter, {x, 9.4}, 2.6, wall);
        Disc(painter, {x, 9.4}, 1.9, coat);
        Disc(painter, {x + 0.6, 9.1}, 0.85, night);
    }
    Stroke(painter, Through({{{-0.4, 13.2}, {0.8, 13.7}, {2, 13.2}}}), wall, 0.5);
}

// A new piece needs a row here with its name, its grid and a function that paints on that grid.
constexpr struct {
    const char* name;
    QSizeF steps;
    void (*paint)(QPainter&, int number, const QColor&);
} pieces[] = {{"room", {200, 120}, Room},   {"tools", {200, 120}, Tools}, {"quantum", {200, 120}, Quantum},
              {"liquid", {64, 80}, Liquid}, {"flask", {64, 80}, Flask},   {"scientist", {24, 32}, Scientist}};

}

void PaintLaboratory(QPainter& painter, const QSize& size, const QString& piece, int number, const QColor& colour) {
    const auto found = std::ranges::find_if(pieces, [&](const auto& row) { return piece == row.name; });
    // An unknown name leaves the painter untouched and only gives a warning.
    if (found == std::end(pieces)) {
        qWarning() << "the laboratory has no" << piece;
        return;
    }
    painter.translate(size.width() / 2.0, 0);
    // Width and height are scaled apart, so a size of other proportions stretches the piece. A
    // scientist of 48 by 64 is doubled, and the middle of the head at (0, 10) lands on (24, 20).
    // The painter stays moved and scaled afterwards.
    painter.scale(size.width() / found->steps.width(), size.height() / found->steps.height());
    found->paint(painter, number, colour);
}
