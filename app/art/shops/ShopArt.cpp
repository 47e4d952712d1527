/*
 * Chooses and paints the shops' pictures by name. PaintShopArt is the way in: it reads the second
 * text as a percentage, a place or a number, depending on the picture. Windows are painted into an
 * image first, where a scene from Scenery gets a hand of cards, rewards or a cube on top; the
 * other pictures go straight to the painter. The runes on cubes and inscryptions come from seeded
 * random numbers, so a given number keeps its look.
 */
#include "art/shops/ShopArt.h"

#include "art/shared/Colours.h"
#include "art/shared/Signs.h"
#include "art/shops/CardArt.h"
#include "art/shops/Scenery.h"

#include <QDebug>
#include <QPainterPath>
#include <QRandomGenerator>

namespace {

using enum Motif;
constexpr Scene::Ink A = Scene::First, B = Scene::Second;

// These must stay above the scenes, which copy some of them during start-up; within a file, such
// constants are set up from top to bottom.
const QColor night("#0A101C"), diamond("#F67EFF"), token("#FFD836");

// clang-format off
const Scene behindCards{"#3A1A5C", diamond, "#7FB8FF", {
    {Cloud, A, 0, 10, 110}, {Rays, A, 0, 30, 150, 30}, {Star, B, -52, -41, 6, 4}, {Star, A, 50, -41, 8, 4}}};
// PaintRewards repeats the vanishing point and the spread of the Lanes layer in its own numbers,
// so change them together.
const Scene lanes{"#1E2260", "#A794FF", "#FFE9A8", {
    {Cloud, A, 0, -20, 120}, {Rays, B, 0, -24, 70, 20}, {Ridge, A, 0, -18, 10, 7}, {Lanes, A, 0, -24, 62, 3}, {Star, B, 0, -27, 18, 8}}};
const Scene market{"#10233A", "#FF6B5C", "#6BF0A8", {
    {Cloud, A, -70, 10, 110}, {Cloud, B, 70, -10, 110}, {Galaxy, A, -80, -14, 34, 2, 20}, {Galaxy, B, 80, 12, 32, 2, -25},
    {Halo, B, 0, 0, 42, 12}}};
// The halo lies inside the dark disc of the eclipse. Its count is left at 0, so it has rings but
// no beads.
const Scene medal{"#403610", token, "#FF9A2E", {
    {Wings, A, 0, 10, 72, 9}, {Star, A, 0, 0, 46, 16}, {Eclipse, A, 0, 0, 24}, {Halo, A, 0, 0, 21}}};
const std::vector<Scene::Layer> burst = {{Cloud, A, 0, 0, 78}, {Rays, A, 0, 0, 80, 28}};
const std::vector<Scene::Layer> sparkle = {{Star, A, 0, 0, 72, 4}};
// clang-format on

void PaintRing(QPainter& painter, const QSize& size, int percent, const QColor& colour) {
    // The box is drawn in by half the pen's width, so the stroke stays inside the picture.
    const double width = size.width() / 12.0;
    const QRectF box = QRectF({}, size).adjusted(width / 2, width / 2, -width / 2, -width / 2);
    painter.setPen(QPen(QColor("#26385A"), width));
    painter.drawEllipse(box);
    painter.setPen(QPen(colour, width, Qt::SolidLine, Qt::RoundCap));
    // Angles are in sixteenths of a degree, and negative ones run clockwise: 25 percent gives
    // -1440, a quarter turn from the top. At zero the round cap would still leave a dot, so
    // nothing is drawn.
    if (percent > 0)
        painter.drawArc(box, 90 * 16, -percent * 360 * 16 / 100);
}

// Strokes between the points of a grid of 3 by 3, in a square from 0 to 1. A seed always gives the same.
void Rune(QPainter& painter, int seed, const QColor& colour) {
    QRandomGenerator random(static_cast<quint32>(seed));
    QPainterPath rune;
    // Adding 1 to 8 modulo 9 can't land on the same point, so no stroke is empty. From 4 a draw of
    // 7 leads to 2, the upper right. The first pass only sets the start, which leaves five
    // strokes.
    for (int stroke = 0, at = 4; stroke < 6; ++stroke, at = (at + random.bounded(1, 9)) % 9) {
        const QPointF point(0.25 + 0.25 * (at % 3), 0.25 + 0.25 * (at / 3));
        stroke ? rune.lineTo(point) : rune.moveTo(point);
    }
    painter.strokePath(rune, QPen(colour, 0.07, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
}

// About the origin, 1 in radius.
void Cube(QPainter& painter, int cube) {
    // Cubes 1 to 3 get the related hues 252, 274 and 230, the next three start 90 further on, and
    // cube 0 stands alone at 140.
    const QColor colour = QColor::fromHsv((140 + (cube + 2) / 3 * 90 + cube % 3 * 22) % 360, 150, 255);
    const QPointF left(-0.866, -0.5), right(0.866, -0.5), down(0, 1);
    const std::tuple<QPointF, QPointF, double> sides[] = {{left, right, 0.7}, {left, down, 0.42}, {right, down, 0.2}};
    int seed = 3 * cube;
    for (const auto& [along, across, light] : sides) {
        painter.save();
        // Maps the unit square onto a slanted side, so the square and its rune are drawn flat. The
        // three sides share the corner at the origin.
        painter.setTransform({along.x(), along.y(), across.x(), across.y(), 0, 0}, true);
        painter.setBrush(Mixed(night, colour, light));
        painter.setPen(QPen(colour, 0.035, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        painter.drawRect(QRectF(0, 0, 1, 1));
        Rune(painter, ++seed, Mixed(colour, Qt::white, light + 0.25));
        painter.restore();
    }
}

void PaintInscryption(QPainter& painter, const QSize& size, int item, const QColor& colour) {
    painter.scale(size.width(), size.height());
    painter.setBrush(Mixed(night, colour, 0.22));
    painter.setPen(QPen(Mixed(night, colour, 0.7), 0.03));
    painter.drawPolygon(QPolygonF{{{0.3, 0.03}, {0.7, 0.03}, {0.88, 0.2}, {0.88, 0.97}, {0.12, 0.97}, {0.12, 0.2}}});
    // Shrinks the rune and centres it at (0.5, 0.53), slightly low because the upper corners are
    // cut off.
    painter.translate(0.05, 0.08);
    painter.scale(0.9, 0.9);
    Rune(painter, 100 + item, Mixed(colour, Qt::white, 0.3));
}

// A hand of cards between diamonds.
void PaintHand(QPainter& painter, double scale) {
    for (const auto& [x, y, size] : {std::tuple(-68, 34, 16), {-73, -30, 9}, {69, 33, 14}, {73, -29, 10}})
        PlaceSign(painter, "diamond", QPointF(x, y), size, diamond);
    // A card is painted at the size it will have on screen, at least 8 pixels wide, and then drawn
    // into a box of 54 by 67.5, which has the same 4 to 5 shape. The painter must already be
    // scaled by scale.
    const int width = std::max(static_cast<int>(54 * scale), 8);
    // Outer cards come first, so the middle one ends on top. They fan out about a point below the
    // scene.
    for (const auto& [card, place] : {std::pair(5, -1.0), {14, 1.0}, {3, -0.5}, {25, 0.5}, {6, 0.0}}) {
        QImage image(width, width * 5 / 4, QImage::Format_ARGB32_Premultiplied);
        image.fill(Qt::transparent);
        QPainter on(&image);
        on.setRenderHint(QPainter::Antialiasing);
        on.setPen(Qt::NoPen);
        PaintCard(on, image.size(), card, CardLook::Owned);
        on.scale(image.width() / 58.0, image.width() / 58.0);
        on.setBrush(Faded(Qt::white, 0.3));
        on.drawRoundedRect(QRectF(17, 40, 24, 3.5), 1.5, 1.5);
        for (const double y : {50, 56, 62})
            on.drawRoundedRect(QRectF(8, y, 42, 1.6), 0.8, 0.8);
        on.end();

        painter.save();
        painter.translate(0, 84);
        painter.rotate(26 * place);
        painter.drawImage(QRectF(-27, -122, 54, 67.5), image);
        painter.restore();
    }
}

// Rewards that lie on the lanes, smaller in the distance.
void PaintRewards(QPainter& painter) {
    const std::pair<const char*, QColor> rewards[] = {{"quorb", "#4FE3D2"}, {"diamond", diamond}, {"token", token}};
    for (const double near : {15, 31, 56})
        for (int lane = 0; lane < 3; ++lane)
            PlaceSign(painter, rewards[lane].first, QPointF(0.87 * near * (lane - 1), near - 26), 0.45 * near,
                      rewards[lane].second);
}

void PaintWindow(QPainter& painter, const QSize& size, const QString& place) {
    QImage view(size, QImage::Format_RGB32);
    QPainter on(&view);
    on.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    on.setPen(Qt::NoPen);
    const Scene& scene = place == "cards" ? behindCards : place == "lanes" ? lanes : market;
    const double radius = size.width() / 28.0;
    // A window 280 by 200 has a radius of 10 and gives up 20 at the bottom, so the scene is
    // centred in the upper 180.
    const double covered = place == "market" ? 0 : std::min(2 * radius, size.height() / 2.0); // by the button below it
    const QRectF frame(0, 0, size.width(), size.height() - covered);
    // The sky's gradient ends in this same colour, so the strip below the frame joins it without a
    // seam.
    view.fill(scene.sky);
    PaintScene(on, frame, scene);
    // Must match the scale in PaintLayers, or the things on top drift away from the scene.
    const double scale = std::min(frame.width() / 160, frame.height() / 100);
    on.translate(frame.center());
    on.scale(scale, scale);
    if (place == "cards") {
        PaintHand(on, scale);
    } else if (place == "lanes") {
        PaintRewards(on);
    } else {
        on.scale(28, 28);
        Cube(on, 0);
    }
    on.end();
    // Using the view as a brush rounds its corners smoothly. It is laid out from the painter's
    // origin, which therefore has to be the window's corner.
    painter.setBrush(view);
    painter.setPen(QPen(QColor("#34496F"), 1));
    painter.drawRoundedRect(QRectF(view.rect()).adjusted(0.5, 0.5, -0.5, -0.5), radius, radius);
}

}

void PaintShopArt(QPainter& painter, const QSize& size, const QString& name, const QString& which, const QColor& colour) {
    const QRectF frame({}, size);
    if (name == "ring") {
        PaintRing(painter, size, which.toInt(), colour);
    } else if (name == "window") {
        PaintWindow(painter, size, which);
    } else if (name == "burst") {
        // No sky is painted here; night only tints the shadows.
        PaintLayers(painter, frame, {night, colour, Qt::white, burst});
    } else if (name == "sparkle") {
        PaintLayers(painter, frame, {night, colour, Qt::white, sparkle});
    } else if (name == "medal") {
        PaintLayers(painter, frame, medal);
    } else if (name == "inscryption") {
        PaintInscryption(painter, size, which.toInt(), colour);
    } else if (name == "cube") {
        // The painter stays moved and scaled afterwards, as it does for an inscryption, so a
        // caller that goes on painting must save and restore it.
        painter.translate(frame.center());
        painter.scale(0.47 * size.width(), 0.47 * size.height());
        Cube(painter, which.toInt());
    } else {
        qWarning() << "the shops have no picture" << name;
    }
}
