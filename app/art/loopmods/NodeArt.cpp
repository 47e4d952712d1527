/*
 * Paints one node of the modifier tree around the origin. The constructor takes colours and fonts
 * out of the theme once, and no method changes them later, so a new look needs a new NodeArt.
 * Paint lays body, emblem and plus over each other, then adds level and name unless it is the
 * small overview. NameLines decides the line break both for the text and for NameAreas, so what is
 * measured is also what is written.
 */
#include "art/loopmods/NodeArt.h"

#include "art/shared/Colours.h"
#include "art/shared/Signs.h"

#include <QPainterPath>
#include <QVariant>

#include <cmath>
#include <numbers>

namespace {

// Names start just under the level plate, which ends at 16 + 14 = 30. nameWidth is no hard limit:
// four fifths of it, 67.2, is the width above which NameLines looks for a break.
constexpr double nameTop = 32, nameWidth = 84, lineHeight = 11;

const QMap<QString, QColor> outlines = {
    {"grey", {156, 156, 156, 110}}, {"green", {50, 248, 83}}, {"yellow", {243, 248, 50}}, {"red", {248, 50, 50}}};

// Corner 0 is at the top and the others follow clockwise, as y grows downwards: Corner(1, 25) is
// about (21.7, -12.5).
QPointF Corner(int corner, double radius) {
    const double angle = corner * std::numbers::pi / 3;
    return radius * QPointF(std::sin(angle), -std::cos(angle));
}

QPainterPath Hexagon(double radius) {
    QPainterPath path(Corner(0, radius));
    for (int corner = 1; corner < 6; ++corner)
        path.lineTo(Corner(corner, radius));
    // Closing gives corner 0 a round join like the others; a mere line back would leave two flat
    // ends there.
    path.closeSubpath();
    return path;
}

QPainterPath Shape(const NodeFace& face, double radius) {
    if (face.forSale)
        return Hexagon(radius);
    QPainterPath circle;
    // At 0.9 of the radius the circle covers nearly the area of the hexagon: 2.54 against 2.60
    // times the radius squared.
    circle.addEllipse({}, 0.9 * radius, 0.9 * radius);
    return circle;
}

QPen Pen(const QColor& colour, double width, Qt::PenStyle style = Qt::SolidLine) {
    return {colour, width, style, Qt::FlatCap, Qt::RoundJoin};
}

void Sign(QPainter& painter, const QString& name, QPointF centre, int size, const QColor& colour) {
    painter.save();
    painter.translate(centre - QPointF(size, size) / 2);
    PaintSign(painter, {size, size}, name, colour);
    painter.restore();
}

void Write(QPainter& painter, const QString& text, QPointF centre, const QFont& font, const QColor& colour) {
    const QFontMetricsF metrics(font);
    painter.setFont(font);
    painter.setPen(colour);
    // drawText wants the left end of the baseline, so the text goes back by half its width and
    // down by half the height of a capital. Tails below the line are not counted.
    painter.drawText(centre + QPointF(-metrics.horizontalAdvance(text), metrics.capHeight()) / 2, text);
}

QColor Colour(const QObject& of, const char* name) {
    return of.property(name).value<QColor>();
}

}

NodeArt::NodeArt(const QObject& theme, bool overview)
    : overview(overview), radius(overview ? 11.5 : 25), ink(Colour(theme, "ink")), quiet(Colour(theme, "quiet")),
      faint(Colour(theme, "faint")), card(Colour(theme, "card")), low(Colour(theme, "low")),
      words(theme.property("figures").toString()) {
    const QObject& tones = *theme.property("red").value<QObject*>();
    bright = Colour(tones, "bright");
    lit = Colour(tones, "lit");
    deep = Colour(tones, "deep");
    // Pixel sizes are in node units and grow with the painter's scale. Without hinting the letters
    // scale evenly, so widths measured here still fit; subpixel smoothing would need an opaque
    // ground, and the picture is transparent.
    words.setPixelSize(10);
    words.setHintingPreference(QFont::PreferNoHinting);
    words.setStyleStrategy(QFont::NoSubpixelAntialias);
    figures = words;
    figures.setBold(true);
}

QRectF NodeArt::Bounds() const {
    // TreeCanvas makes its pictures this large, so what Paint draws beyond it is cut off. The glow
    // just fits: 1.7 * 25 = 42.5 within 44, and 19.55 within 20 in the overview.
    return overview ? QRectF(-20, -20, 40, 40) : QRectF(-52, -44, 104, 112);
}

void NodeArt::Paint(QPainter& painter, const NodeFace& face) const {
    PaintBody(painter, face);
    PaintEmblem(painter, face);
    if (face.payable)
        PaintPlus(painter, face);
    if (overview)
        return;
    PaintLevel(painter, face);
    const QList<QRectF> areas = NameAreas(face);
    for (int line = 0; const QString& text : NameLines(face))
        Write(painter, text, areas[line++].center(), words, face.payable ? ink : Mixed(quiet, ink, 0.2));
}

void NodeArt::PaintBody(QPainter& painter, const NodeFace& face) const {
    const double size = face.stage == NodeFace::Closed ? 0.7 * radius : radius, line = overview ? 1 : 1.5;
    if (face.payable) {
        QRadialGradient glow({}, 1.7 * radius);
        // Stops are shares of the glow's radius. At 42.5 it is strongest up to 19, hidden under
        // the shape, and clear at its end, so the filled rectangle shows no edge.
        glow.setStops({{0.45, Faded(bright, 0.8)}, {0.7, Faded(bright, 0.25)}, {1, Faded(bright, 0)}});
        painter.fillRect(Bounds(), glow);
    }

    const QPainterPath shape = Shape(face, size);
    // Indexed by stage, like edges below and inks in Ink: the order must follow NodeFace::Stage.
    const QColor solid = Mixed(lit, bright, 0.3), fills[] = {low, card, deep, solid};
    painter.fillPath(shape, fills[face.stage]);
    if (face.stage == NodeFace::Bought) {
        painter.save();
        // The level rises from 0.55 of the size below the middle to 0.75 above it, so a small
        // share already shows and a nearly full node keeps a dark top. Half filled at size 25, it
        // stands at 25 * (0.55 - 0.65) = -2.5.
        painter.setClipRect(QRectF(-size, size * (0.55 - 1.3 * face.filled), 2 * size, 2 * size));
        painter.fillPath(shape, lit);
        painter.restore();
    }

    const QColor edges[] = {Mixed(low, faint, 0.7), quiet, bright, solid};
    painter.strokePath(shape, face.payable ? Pen(ink, 1.5 * line)
                                           : Pen(edges[face.stage], line, face.forSale ? Qt::SolidLine : Qt::DashLine));
    if (face.stage == NodeFace::Maxed && !overview)
        painter.strokePath(Shape(face, size - 3.5), Pen(deep, 1));
    if (!face.outline.isEmpty())
        painter.strokePath(Shape(face, size + (overview ? 2 : 4.5)),
                           Pen(outlines[face.outline], face.outline == "grey" ? 1 : 1.7 * line,
                               face.outline == "red" ? Qt::DotLine : Qt::SolidLine)); // or it would pass for bought
}

QColor NodeArt::Ink(const NodeFace& face) const {
    const QColor inks[] = {Mixed(faint, quiet, 0.25), Mixed(quiet, ink, 0.3), ink, Mixed(bright, ink, 0.8)};
    return face.payable ? ink : inks[face.stage];
}

void NodeArt::PaintEmblem(QPainter& painter, const NodeFace& face) const {
    const double size = (face.stage == NodeFace::Closed ? 0.7 : 1) * (overview ? 13 : 24);
    if (overview || face.number.isEmpty())
        return Sign(painter, face.sign, {0, overview ? 0. : -2}, qRound(size), Ink(face));
    QFont font = figures;
    font.setPixelSize(qRound(0.55 * size));
    Sign(painter, face.sign, {-0.21 * size, -2}, qRound(0.85 * size), Ink(face));
    Write(painter, face.number, {0.44 * size, -2}, font, Ink(face));
}

// Two of them where the outline says that two levels can be paid.
void NodeArt::PaintPlus(QPainter& painter, const NodeFace& face) const {
    const double size = overview ? 4.5 : 8, arm = size / 2;
    // Before the last level there is just one left to buy, so even a green outline gets a single
    // plus then.
    const int count = face.outline == "green" && !face.lastLevel && !overview ? 2 : 1;
    const QPointF first = Corner(1, radius) + QPointF(-1, -arm), step(2.5 * arm, 0), half(size, size);
    painter.setPen(Qt::NoPen);
    painter.setBrush(ink);
    painter.drawRoundedRect(QRectF(first - half, first + (count - 1) * step + half), size, size);
    painter.setPen(Pen(lit, overview ? 1.4 : 2));
    for (int plus = 0; plus < count; ++plus) {
        const QPointF at = first + plus * step;
        painter.drawLines({QLineF(at - QPointF(arm, 0), at + QPointF(arm, 0)), QLineF(at - QPointF(0, arm), at + QPointF(0, arm))});
    }
}

void NodeArt::PaintLevel(QPainter& painter, const NodeFace& face) const {
    painter.setBrush(low);
    if (face.stage == NodeFace::Closed) {
        painter.setPen(Qt::NoPen);
        painter.drawEllipse(QPointF(0, 16), 7, 7);
        return Sign(painter, "lock", {0, 16}, 12, Ink(face));
    }
    const double check = face.stage == NodeFace::Maxed ? 10 : 0;
    // A text 20 wide with a check gives a plate of 20 + 10 + 10 = 40, from -20 to 20. The check is
    // centred at -11, and the text, moved by 5, runs from -5 to 15.
    const double width = QFontMetricsF(figures).horizontalAdvance(face.level) + check + 10;
    const QRectF plate(-width / 2, 16, width, 14);
    painter.setPen(Pen(face.payable ? ink : face.stage == NodeFace::Open ? faint : lit, 1));
    painter.drawRoundedRect(plate, 7, 7);
    if (check)
        Sign(painter, "check", {plate.left() + 9, plate.center().y()}, 11, bright);
    Write(painter, face.level, plate.center() + QPointF(check / 2, 0), figures, Ink(face));
}

// A long name is broken where its two lines come out most alike.
QStringList NodeArt::NameLines(const NodeFace& face) const {
    if (overview || face.stage == NodeFace::Closed)
        return {};
    const QFontMetricsF metrics(words);
    QStringList best{face.name};
    double least = metrics.horizontalAdvance(face.name);
    // Spaces are tried from the left, and the break whose wider line is narrowest is kept, but the
    // search ends once that line is at most 67.2. A name that first breaks into 34 and 63 is
    // settled there. Without a space the name stays whole.
    for (qsizetype at = 0; least > 0.8 * nameWidth && (at = face.name.indexOf(' ', at + 1)) > 0;) {
        const QStringList lines{face.name.left(at), face.name.mid(at + 1)};
        if (const double width = std::max(metrics.horizontalAdvance(lines[0]), metrics.horizontalAdvance(lines[1]));
            width < least) {
            least = width;
            best = lines;
        }
    }
    return best;
}

QList<QRectF> NodeArt::NameAreas(const NodeFace& face) const {
    QList<QRectF> areas;
    for (const QString& line : NameLines(face)) {
        const double width = QFontMetricsF(words).horizontalAdvance(line) + 4;
        areas << QRectF(-width / 2, nameTop + lineHeight * static_cast<double>(areas.size()), width, lineHeight);
    }
    return areas;
}

// Four corners, like those of a viewfinder.
void NodeArt::PaintSelection(QPainter& painter) const {
    const double reach = overview ? 17 : 33, arm = reach / 3;
    painter.setPen(QPen(ink, 2, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    for (const double x : {-1, 1})
        for (const double y : {-1, 1}) {
            const QPointF corner(x * reach, y * reach - (overview ? 0 : 3));
            painter.drawPolyline(QPolygonF({corner - QPointF(x * arm, 0), corner, corner - QPointF(0, y * arm)}));
        }
}

void NodeArt::PaintWave(QPainter& painter, double spread) const {
    // At radius 25 the wave grows to 55, beyond Bounds, so it has to be painted straight onto the
    // canvas and not into a node's picture. Halfway it is 40 wide from the middle and a quarter
    // opaque.
    const QPainterPath wave = Hexagon(radius * (1 + 1.2 * spread));
    painter.fillPath(wave, Faded(bright, 0.5 * (1 - spread)));
    painter.strokePath(wave, Pen(Faded(ink, 1 - spread), 2));
}

QPen NodeArt::EdgePen(bool isLit, NodeFace::Stage into) const {
    const double width = overview ? 1 : 1.5;
    return isLit ? Pen(bright, 2 * width) : Pen(Faded(into == NodeFace::Closed ? faint : quiet, 0.6), width);
}
