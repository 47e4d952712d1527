/*
 * Paints the moment in which the old game is swallowed: a ring grows and turns about its heart
 * until its hole takes in the whole canvas, while a star flies from there to an item and ends in
 * waves. componentComplete must run first, as it notes where the ring stood and prepares its
 * pictures; without them paint draws nothing. After that each frame follows from part alone, and
 * painting changes no member.
 */
#include "art/persistence/OuroborosResetCanvas.h"

#include "art/fleet/ShipArt.h"
#include "art/shared/Colours.h"

#include <QPainter>
#include <QPainterPath>

#include <algorithm>
#include <cmath>

namespace {

// In her picture, in parts of its width
constexpr QPointF heart(0.5, 0.549);
// Radii in widths of the picture, like both parts of heart, so its height is not needed: at a
// width of 800 the hole reaches 204.8 pixels.
constexpr double body = 0.372, hole = 0.256; // from there to the middle of her body, and to all that is hers

constexpr double swallowed = 0.58; // a part of the whole: she has passed the edges of the screen

}

OuroborosResetCanvas::OuroborosResetCanvas() : MomentCanvas(0.66) {}

void OuroborosResetCanvas::componentComplete() {
    MomentCanvas::componentComplete();
    if (!outOf)
        return; // nobody has seen her
    const double width = outOf->width();
    first = {mapFromItem(outOf, heart * width), width};
    // Keeps the middle at least one width below the upper edge: with a width of 200, a y of -340
    // becomes 200.
    first.middle.setY(std::max(first.middle.y(), width)); // even if the player has scrolled on

    QImage picture(800, 1088, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    PaintShip(painter, picture.size(), 8, 0, tone);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setCompositionMode(QPainter::CompositionMode_Clear); // the star goes its own way
    painter.setPen(Qt::NoPen);
    painter.setBrush(Qt::black);
    painter.drawEllipse(heart * picture.width(), hole * picture.width(), hole * picture.width());
    painter.end();
    // Gives widths of 800, 400, 200 and 100. PaintSwallowing relies on this falling order.
    for (; picture.width() >= 100; picture = picture.scaledToWidth(picture.width() / 2, Qt::SmoothTransformation))
        pictures.push_back(picture);
}

void OuroborosResetCanvas::paint(QPainter* painter) {
    if (pictures.empty())
        return;
    painter->setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    // The power makes her start slowly: at part 0.29 way is 0.5, but growth only about 0.33. From
    // swallowed on way stays 1, so the star starts from the centre of the canvas.
    const double way = std::min(1.0, part / swallowed), growth = std::pow(way, 1.6);
    const Ring ring = Grown(growth);
    if (way < 1)
        PaintSwallowing(*painter, way, ring, -150 * growth);
    if (!into || !into->isVisible())
        return; // the player has gone on
    const QPointF end = mapFromItem(into, into->boundingRect().center());
    if (part < arrival)
        PaintStar(*painter, part / arrival, ring.middle, end);
    else
        PaintWaves(*painter, (part - arrival) / (1 - arrival), end);
}

// On her way to the middle of the screen.
OuroborosResetCanvas::Ring OuroborosResetCanvas::Grown(double growth) const {
    // At the last width the hole reaches the corners. The width grows by equal factors: on 600 by
    // 800, from 200 to about 1953, half the growth gives 625, and the middle has then moved by
    // 0.49 of its way.
    const double last = std::hypot(width(), height()) / 2 / hole, now = first.width * std::pow(last / first.width, growth);
    const double moved = std::sqrt((now - first.width) / (last - first.width));
    return {first.middle + (boundingRect().center() - first.middle) * moved, now};
}

void OuroborosResetCanvas::PaintSwallowing(QPainter& painter, double way, const Ring& ring, double turn) const {
    const auto& [middle, size] = ring;
    painter.setCompositionMode(QPainter::CompositionMode_Source);
    // The path fills by the odd-even rule, so the ellipse cuts a hole into the rectangle. Its edge
    // runs under the middle of her body, which hides the seam.
    QPainterPath outside;
    outside.addRect(boundingRect());
    outside.addEllipse(middle, body * size, body * size);
    painter.fillPath(outside, Faded(ground, std::lerp(0.8, 0.3, way)));
    PaintSparks(painter, way, {.sparks = 150, .first = -0.3, .last = 0.6, .lasts = 0.5}, [&](int spark, double way) {
        const double angle = 2 * M_PI * std::fmod(0.755 * spark, 1) + 1.2 * way * way;
        // Sparks start more than half a diagonal away and end at her body. The square lets them
        // fall faster and faster.
        const double start = std::hypot(width(), height()) * (0.55 + 0.15 * std::fmod(0.31 * spark, 1));
        const double distance = std::lerp(start, body * size, way * way);
        return middle + distance * QPointF(std::cos(angle), std::sin(angle));
    });

    // Searches from the smallest picture upwards for one that need not be enlarged: size 300 takes
    // 400. Above 800 the largest must do.
    const auto smallest =
        std::ranges::find_if(pictures.rbegin(), pictures.rend(), [&](const QImage& one) { return one.width() >= size; });
    const QImage& picture = smallest == pictures.rend() ? pictures.front() : *smallest;
    painter.save();
    painter.setCompositionMode(QPainter::CompositionMode_SourceOver);
    painter.translate(middle);
    painter.rotate(turn);
    painter.scale(size / picture.width(), size / picture.width());
    // Puts the heart on the origin, so that she turns and grows about it.
    painter.drawImage(-heart * picture.width(), picture);
    painter.restore();
}

void OuroborosResetCanvas::PaintStar(QPainter& painter, double way, const QPointF& start, const QPointF& end) const {
    // The star waits until way is 0.375, then flies with a soft start and end.
    const double flight = std::clamp(1.6 * way - 0.6, 0.0, 1.0), eased = flight * flight * (3 - 2 * flight);
    const QPointF centre = start + (end - start) * eased;
    const double size = first.width * (0.075 + 0.06 * std::sin(M_PI * way));
    QPolygonF star;
    for (int corner = 0; corner < 8; ++corner) {
        // Odd corners are the notches, 2 and 6 the side points, 0 and 4 the longer upright ones.
        const double angle = corner * M_PI / 4, length = size * (corner % 2 ? 0.36 : corner % 4 ? 1 : 1.75);
        star << centre + length * QPointF(std::sin(angle), -std::cos(angle));
    }
    painter.setCompositionMode(QPainter::CompositionMode_SourceOver);
    painter.setPen(Qt::NoPen);
    painter.setBrush(Mixed(tone, quorbs, eased));
    painter.drawPolygon(star);
}

void OuroborosResetCanvas::PaintWaves(QPainter& painter, double way, const QPointF& centre) const {
    painter.setCompositionMode(QPainter::CompositionMode_Source);
    painter.setBrush(Qt::NoBrush);
    for (const double late : {0.0, 0.3}) {
        // The first wave is over at way 0.77. The second starts at 0.23 and ends just at 1.
        const double own = 1.3 * way - late;
        if (own <= 0 || own >= 1)
            continue;
        const double radius = (20 + 150 * std::sqrt(own)) * unit;
        // The broad faint line comes first, since in Source mode the narrow bright one replaces
        // what lies under it.
        for (const auto& [width, light] : {std::pair(9.0, 0.25), {2.0, 1.0}}) {
            painter.setPen(QPen(Faded(Mixed(quorbs, Qt::white, 0.5 * light), light * (1 - own)), width * unit));
            painter.drawEllipse(centre, radius, radius);
        }
    }
}
