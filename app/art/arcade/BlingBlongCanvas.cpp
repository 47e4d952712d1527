/*
 * Paints each frame of the ball game from the state of its manager: first the stored ground, then
 * touches, paddles and ball, so the ball lies on top. The game counts y upwards and the painter
 * downwards; At turns places over, and field is turned already. View fits the field and its walls
 * into the item, and Ground, Eye and paint share it, so the stored picture and what moves over it
 * line up. The fills count on a painter without a pen, which PaintTouches restores at its end.
 */
#include "art/arcade/BlingBlongCanvas.h"

#include <QPainter>
#include <QPainterPath>
#include <QQuickWindow>

#include <cmath>

// All lengths are the game's, from where the ball is served to the right and down.
namespace {

using Play = BlingBlongGameManager;
using enum Play::Touched;

constexpr double wall = 0.1;
constexpr QRectF field(-Play::right, -Play::top, 2 * Play::right, Play::top - Play::bottom);

const QColor rival("#E07BFF");

QPointF At(Play::Point place) {
    return {place.x, -place.y};
}

// It pales from its middle and reaches so far to the sides, and up and down.
void PaintLight(QPainter& painter, QPointF at, QSizeF reach, const QColor& colour) {
    QRadialGradient light(0, 0, 1);
    // The light falls with the square of the way left: from an alpha of 0.8 it goes over 0.45, 0.2
    // and 0.05 to 0. So the square that is filled below shows no corners.
    for (const double part : {0.0, 0.25, 0.5, 0.75, 1.0})
        light.setColorAt(part, Faded(colour, colour.alphaF() * (1 - part) * (1 - part)));
    painter.save();
    painter.translate(at);
    painter.scale(reach.width(), reach.height());
    painter.fillRect(QRectF(-1, -1, 2, 2), light);
    painter.restore();
}

// Light that grows towards the goal.
void PaintGoal(QPainter& painter, double line, double inwards, const QColor& colour) {
    QLinearGradient light(0, line, 0, line + inwards);
    light.setStops({{0, Faded(colour, 0.35)}, {0.4, Faded(colour, 0.12)}, {1, Faded(colour, 0)}});
    // For the lower goal inwards is negative, and so is the height until normalized() turns it
    // over.
    painter.fillRect(QRectF(-Play::right, line, 2 * Play::right, inwards).normalized(), light);
}

// A bow with round ends. The ball touches its front.
void PaintPaddle(QPainter& painter, Play::Point place, double width, const QColor& colour) {
    // The round caps add half the thickness at each end, so the line itself is shorter: width 3
    // and thickness 0.4 would give a half of 1.26.
    const double back = place.y < 0 ? 1 : -1, half = (width - Play::thickness) / 2 - 0.04;
    const double bulge = back * Play::roundness * half * half / width;
    QPainterPath bow({-half, bulge});
    // With the ends at bulge and the control point at -bulge, the curve's middle comes to 0.25 -
    // 0.5 + 0.25 = 0 bulges, exactly on the paddle's place. The ends bend back, away from the
    // field's middle.
    bow.quadTo({0, -bulge}, {half, bulge});
    const auto layer = [&](double deeper, double thick, const QColor& ink) {
        painter.strokePath(bow.translated(At(place) + QPointF(0, back * deeper)), QPen(ink, thick, Qt::SolidLine, Qt::RoundCap));
    };
    layer(Play::thickness / 2, Play::thickness + 0.16, Faded(colour, 0.15));
    layer(Play::thickness / 2, Play::thickness, colour);
    layer(Play::thickness / 2 + 0.03, Play::thickness - 0.12, Mixed(colour, night, 0.25));
    layer(0.05, 0.05, Mixed(colour, Qt::white, 0.7));
}

}

QTransform BlingBlongCanvas::View() const {
    const double unit = std::min(width() / (field.width() + 2 * wall), height() / (field.height() + 2 * wall));
    // Puts the field's centre on the item's, even if the field reaches further up than down.
    const QPointF middle = boundingRect().center() - unit * field.center();
    return QTransform(unit, 0, 0, unit, middle.x(), middle.y());
}

QPointF BlingBlongCanvas::Eye() const {
    return View().map(0.8 * At(game->blingBlong.Ball())); // beside it, and not where a goal shines
}

QImage BlingBlongCanvas::Ground() const {
    const double density = window()->effectiveDevicePixelRatio();
    QImage image((size() * density).toSize(), QImage::Format_RGB32);
    image.setDevicePixelRatio(density);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setTransform(View(), true);

    // The first pass also covers what the item shows beside the walls, as a new image has no
    // defined pixels. The second goes 0.05 beyond the field and dims the inner half of the wall.
    for (const auto& [beyond, light] : {std::pair(9.0, 1.0), std::pair(wall / 2, 0.35)}) {
        const QRectF walls = field.adjusted(-beyond, -beyond, beyond, beyond);
        painter.fillRect(walls, Mixed(night, tone, light));
        painter.fillRect(QRectF(walls.topLeft(), QPointF(walls.right(), field.top())), Mixed(night, gold, light));
        painter.fillRect(QRectF(QPointF(walls.left(), field.bottom()), walls.bottomRight()), Mixed(night, danger, light));
    }
    painter.fillRect(field, Mixed(night, tone, 0.05));
    painter.setPen(QPen(Mixed(night, tone, 0.12), 0.02));
    for (int line = -2; line <= 4; ++line) {
        const double at = line * Play::right / 3;
        painter.drawLine(QLineF(at, field.top(), at, field.bottom()));
        painter.drawLine(QLineF(field.left(), at, field.right(), at));
    }
    painter.setPen(QPen(Mixed(night, tone, 0.3), 0.04));
    painter.drawLine(QLineF(field.left(), 0, field.right(), 0));
    // The pen of the middle line is still set and rings this disc.
    PaintDisc(painter, {0, 0}, 0.8, Mixed(night, tone, 0.08));

    PaintGoal(painter, field.top(), 1.2, gold);
    PaintGoal(painter, field.bottom(), -1.2, danger);
    return image;
}

void BlingBlongCanvas::PaintTouches(QPainter& painter) const {
    for (const auto& [what, at, step] : game->blingBlong.Touches()) {
        const bool isGoal = what == TopWall || what == BottomWall;
        // Runs from 0 at the touch to 1 at its end: one that is no goal is at 0.5 after 8 steps.
        // The part of the step keeps it smooth between steps.
        const double past =
            (game->arcadeManager.StepsPlayed() - step + game->arcadeManager.PartOfStep()) / (isGoal ? Play::longestTouch : 16);
        if (past >= 1)
            continue;
        const QColor colour = what == TopWall ? gold : what == BottomWall ? danger : what == Enemy ? rival : tone;
        const QSizeF reach = isGoal ? QSizeF(6, 3) : what == SideWall ? QSizeF(0.5, 1.6) : QSizeF(1.2, 0.8);
        PaintLight(painter, At(at), reach, Faded(Mixed(colour, Qt::white, 0.4), 0.9 * (1 - past)));
        if (what != SideWall) {
            painter.setPen(QPen(Faded(colour, 1 - past), 0.1 * (1 - past)));
            // The root lets the ring start fast and slow down: after a quarter of the time it has
            // half its size.
            PaintDisc(painter, At(at), (isGoal ? 3 : 0.9) * std::sqrt(past), Qt::NoBrush);
        }
        if (isGoal && past < 0.5) { // the next ball is served
            painter.setPen(QPen(Faded(Qt::white, 2 * past), 0.05));
            PaintDisc(painter, At(game->blingBlong.Ball()), std::lerp(2.5, Play::ballRadius, 2 * past), Qt::NoBrush);
        }
    }
    painter.setPen(Qt::NoPen);
}

// With its way of the last steps.
void BlingBlongCanvas::PaintBall(QPainter& painter) const {
    const QPointF ball = At(game->blingBlong.Ball());
    QPolygonF left, right;
    for (int ago = 0; ago < Play::longestTrail; ++ago) {
        const QLineF way(At(game->blingBlong.Ball(ago)), At(game->blingBlong.Ball(ago + 1)));
        // A ball that hardly moved gives no direction, and the division below needs a length.
        if (way.length() < 0.001)
            continue;
        const QPointF side =
            (way.normalVector().p2() - way.p1()) / way.length() * Play::ballRadius * (1 - double(ago) / Play::longestTrail);
        left << way.p1() + side;
        // One side runs out along the trail and the other comes back, so left + right is one
        // closed outline.
        right.prepend(way.p1() - side);
    }
    QRadialGradient trail(ball, 1.4);
    trail.setStops({{0, Faded(Mixed(tone, Qt::white, 0.6), 0.8)}, {1, Faded(tone, 0)}});
    painter.setBrush(trail);
    // Winding keeps the trail filled where it overlaps itself after a bounce.
    painter.drawPolygon(left + right, Qt::WindingFill);

    PaintLight(painter, ball, {0.6, 0.6}, Faded(Mixed(tone, Qt::white, 0.5), 0.7));
    PaintDisc(painter, ball, Play::ballRadius, Qt::white);
}

void BlingBlongCanvas::paint(QPainter* painter) {
    // An empty image has no size, so the first frame paints the ground too.
    if (ground.deviceIndependentSize() != size())
        ground = Ground();
    painter->drawImage(0, 0, ground);

    const BlingBlongGameManager& play = game->blingBlong;
    painter->setRenderHint(QPainter::Antialiasing);
    painter->setPen(Qt::NoPen);
    // Combined with the transform the painter already has, and set after the image, which is in
    // the item's units.
    painter->setTransform(View(), true);
    PaintTouches(*painter);
    PaintPaddle(*painter, play.AIPaddle(), play.AIWidth(), rival);
    PaintPaddle(*painter, play.PlayerPaddle(), play.PlayerWidth(), tone);
    PaintBall(*painter);
}
