/*
 * Paints a planet either whole, with its air and perhaps a ring of scrap, or as the top of a much
 * larger ball that serves as land. Both ways go through Paint, which scales the painter so that
 * the planet's radius is 1; Ball and Scrap work in that unit. The random generators start from
 * fixed seeds, so a planet keeps its patches and scrap from one call to the next. Closing and
 * fading come last and work on the pixels already there and their alpha, so they need a surface of
 * their own with alpha.
 */
#include "art/academy/PlanetArt.h"

#include "art/shared/Colours.h"

#include <QPainterPath>
#include <QRandomGenerator>
#include <QVector3D>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr QColor night(5, 8, 15);

struct Planet {
    QColor ground[4]; // the patches that it is made of
    QColor air, seam; // between some patches
    double seams;     // the share of them
    double light;     // that reaches it from the sun
    bool hasScrap;    // round it
};

const Planet planets[] = {
    // clang-format off
    {{"#A4552B", "#7C3D24", "#C9783C", "#8C8378"}, "#FF9A4A", "#3A1C14", 0.5,  1,    true},
    {{"#E9F6FF", "#BFE2FA", "#D6EEFF", "#92C8EE"}, "#7FD4FF", "#4A9AD8", 0.25, 1,    false},
    {{"#1B1230", "#130D22", "#241640", "#0E0A1A"}, "#A66BFF", "#B583FF", 0.2,  0.8,  false},
    // clang-format on
};

QPen Line(const QColor& colour, double width) {
    return {colour, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin};
}

// A ball of patches, with its radius 1: the finer, the more of them. The light comes from the upper left.
template <int fine>
void Ball(QPainter& painter, const Planet& planet, double line) {
    constexpr int rows = 11 * fine, columns = 20 * fine;
    const QVector3D sun = QVector3D(-0.55f, -0.6f, 0.6f).normalized();
    QRandomGenerator random(8);
    QVector3D corners[rows + 1][columns];
    for (int row = 0; row <= rows; ++row)
        for (int column = 0; column < columns; ++column) {
            // A pole is not shifted, so its whole row of corners meets in one point. Other rows
            // shift by up to 0.35 of a row either way and columns by up to 0.7 one way, which
            // leaves at least 0.3 between neighbours, so patches don't fold over each other.
            const bool isPole = row == 0 || row == rows;
            const double down = std::numbers::pi * (row + (isPole ? 0 : random.bounded(0.7) - 0.35)) / rows;
            const double round = 2 * std::numbers::pi * (column + random.bounded(0.7)) / columns;
            const double x = std::sin(down) * std::cos(round), y = -std::cos(down), z = std::sin(down) * std::sin(round);
            // y points down and z to the viewer. The nod comes first and leans the top pole away,
            // from y = -1 to a front of about -0.34; then the tilt turns the ball in the plane of
            // the picture.
            constexpr double tilt = 0.42, nod = -0.35;
            const double front = z * std::cos(nod) - y * std::sin(nod), up = y * std::cos(nod) + z * std::sin(nod);
            corners[row][column] =
                QVector3D(static_cast<float>(x * std::cos(tilt) - up * std::sin(tilt)),
                          static_cast<float>(up * std::cos(tilt) + x * std::sin(tilt)), static_cast<float>(front));
        }
    painter.setPen(Qt::NoPen);
    painter.setBrush(planet.ground[1]);
    painter.drawEllipse(QPointF(), 1, 1);
    QPainterPath seams;
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            const int next = (column + 1) % columns;
            const QVector3D face[] = {corners[row][column], corners[row][next], corners[row + 1][next], corners[row + 1][column]};
            const QVector3D middle = ((face[0] + face[1] + face[2] + face[3]) / 4).normalized();
            // Both draws come before the skip, so what a patch gets doesn't depend on which others
            // face the viewer.
            const QColor ground = planet.ground[random.bounded(4)];
            const bool hasSeam = random.bounded(1.0) < planet.seams;
            if (middle.z() < -0.1f)
                continue;
            // Full light from a dot product of about 0.79 up, and the least, 0.06, from -0.2 down,
            // so the night side still shows its patches faintly.
            const double light = planet.light * std::clamp(0.25 + 0.95 * QVector3D::dotProduct(middle, sun), 0.06, 1.0);
            QPolygonF patch;
            for (const QVector3D& corner : face)
                patch << corner.toPointF();
            const QColor colour = Mixed(night, ground, light);
            // An outline in the patch's own colour closes the hairlines that antialiasing leaves
            // between neighbours.
            painter.setPen(Line(colour, 0.012));
            painter.setBrush(colour);
            painter.drawPolygon(patch);
            if (hasSeam) {
                // Two of the four edges are enough, as the others belong to the patch before and
                // the one below. Gathered in one path, the seams lie above the patches and don't
                // thicken where they meet.
                seams.moveTo(patch[0]);
                seams.lineTo(patch[1]);
                seams.lineTo(patch[2]);
            }
        }
    painter.strokePath(seams, Line(Faded(planet.seam, 0.25), 3 * line));
    painter.strokePath(seams, Line(Faded(planet.seam, 0.8), line));
}

// Half of the scrap that circles a planet: what is behind it, or before it.
void Scrap(QPainter& painter, const Planet& planet, bool isBefore) {
    QRandomGenerator random(4);
    painter.save();
    painter.rotate(-22);
    painter.setPen(Qt::NoPen);
    for (int piece = 0; piece < 110; ++piece) {
        const double turn = random.bounded(2 * std::numbers::pi), away = 1.26 + random.bounded(0.2);
        const double size = 0.015 + 0.04 * std::pow(random.bounded(1.0), 2), spin = random.bounded(360.0);
        const QColor colour = planet.ground[random.bounded(4)];
        // Both halves draw the same numbers for each piece and choose only afterwards, so a piece
        // lands in exactly one half. A positive sine is lower in the picture, which counts as
        // before the planet.
        if ((std::sin(turn) > 0) != isBefore)
            continue;
        painter.save();
        painter.translate(away * std::cos(turn), 0.26 * away * std::sin(turn));
        painter.rotate(spin);
        painter.setBrush(Mixed(night, colour, isBefore ? 1 : 0.6));
        painter.drawPolygon(QPolygonF({{-size, -size}, {1.6 * size, -0.6 * size}, {size, size}, {-0.7 * size, 0.8 * size}}));
        painter.restore();
    }
    painter.restore();
}

template <int fine>
void Paint(QPainter& painter, const Planet& planet, QPointF at, double radius) {
    // In units of the radius, yet on the screen it grows with the root: radius 100 gives 0.017, or
    // 1.7 pixels, and radius 400 gives 3.4.
    const double line = 0.17 / std::sqrt(radius);
    painter.save();
    painter.translate(at);
    painter.scale(radius, radius);

    QRadialGradient air(QPointF(), 1.45);
    for (const double at : {0.0, 0.25, 0.5, 0.75, 1.0})
        air.setColorAt(0.67 + 0.33 * at, Faded(planet.air, 0.5 * (1 - at) * (1 - at)));
    painter.setBrush(air);
    painter.drawEllipse(QPointF(), 1.45, 1.45);
    if (planet.hasScrap)
        Scrap(painter, planet, false);

    painter.save();
    QPainterPath disc;
    disc.addEllipse(QPointF(), 1, 1);
    painter.setClipPath(disc);
    Ball<fine>(painter, planet, line);
    painter.restore();
    QLinearGradient rim(-0.7, -0.7, 0.5, 0.5);
    rim.setColorAt(0, Mixed(planet.air, Qt::white, 0.4));
    rim.setColorAt(1, Faded(planet.air, 0.1));
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(rim, 1.2 * line));
    // The pen is 1.2 lines wide, so its outer edge falls exactly on 1.
    painter.drawEllipse(QPointF(), 1 - 0.6 * line, 1 - 0.6 * line);
    if (planet.hasScrap)
        Scrap(painter, planet, true);
    painter.restore();
}

}

void PaintPlanet(QPainter& painter, const QSize& size, int planet, bool isClosed) {
    // planet counts from 1. With a third of the shorter side as the radius, the air at 1.45 still
    // fits: on 300 pixels it reaches 145 of the 150 to the edge.
    Paint<1>(painter, planets[planet - 1], QPointF(size.width(), size.height()) / 2, std::min(size.width(), size.height()) / 3.0);
    if (isClosed) {
        painter.setCompositionMode(QPainter::CompositionMode_SourceAtop);
        painter.fillRect(QRect({}, size), Faded(night, 0.78));
    }
}

void PaintLand(QPainter& painter, const QSize& size, int planet) {
    // The top of the ball lies at 0.3 of the height whatever the radius: at 400 by 200 the radius
    // is 340, the centre is at 400 and the top at 60.
    const double radius = std::min(1.2 * size.width(), 1.7 * size.height());
    Paint<2>(painter, planets[planet - 1], {size.width() / 2.0, 0.3 * size.height() + radius}, radius);
    const auto fade = [&](QPainter::CompositionMode mode, const QGradientStops& stops) {
        QLinearGradient down(0, 0, 0, size.height());
        down.setStops(stops);
        painter.setCompositionMode(mode);
        painter.fillRect(QRect({}, size), down);
    };
    // It sinks into the night before it ends, so no star shines through it.
    fade(QPainter::CompositionMode_SourceAtop, {{0.3, Faded(night, 0.15)}, {0.65, Faded(night, 0.5)}, {1, night}});
    // Keeps the picture by the alpha of these stops; their colours don't matter.
    fade(QPainter::CompositionMode_DestinationIn,
         {{0, Qt::transparent}, {0.3, Qt::black}, {0.65, Qt::black}, {1, Qt::transparent}});
}
