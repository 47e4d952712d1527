#include "art/loopmods/LoopResetCanvas.h"

#include "art/shared/Colours.h"

#include <QPainter>

#include <algorithm>
#include <cmath>

namespace {

constexpr int rings = 5; // dials and thin ones in turn

// Of the first ring and from one to the next, as parts of the whole
constexpr double begins = -0.22, step = 0.1, lasts = 0.66;

}

LoopResetCanvas::LoopResetCanvas() : MomentCanvas(begins + 2 * step + lasts) {}

// Light replaces what lies there instead of mixing with it: Qt would hand large translucent strokes to other threads, and waking
// them takes longer.
void LoopResetCanvas::paint(QPainter* painter) {
    if (!into || !into->isVisible())
        return; // the player has gone on
    const QRectF target = mapRectFromItem(into, into->boundingRect());
    const QPointF end = target.center();
    painter->setRenderHint(QPainter::Antialiasing);
    painter->setCompositionMode(QPainter::CompositionMode_Source);
    PaintSparks(*painter, part, {.sparks = 60, .first = -0.25, .last = 0, .lasts = 0.85}, [&](int spark, double way) {
        const QPointF start(std::fmod(0.755 * spark, 1) * width(), std::fmod(0.57 * spark + 0.1, 1) * height());
        const double fall = way * way;
        return end + QTransform().rotate(45 * fall).map(start - end) * (1 - fall);
    });
    for (int ring = 0; ring < rings; ++ring)
        PaintRing(*painter, ring, end);

    painter->setCompositionMode(QPainter::CompositionMode_Clear); // it all goes in below the edge
    painter->setPen(Qt::NoPen);
    painter->setBrush(Qt::black);
    painter->drawRoundedRect(target, 14 * unit, 14 * unit);
}

void LoopResetCanvas::PaintRing(QPainter& painter, int ring, const QPointF& end) const {
    const double way = (part - begins - ring * step) / lasts;
    if (way <= 0 || way >= 1)
        return;
    const bool isDial = ring % 2 == 0;
    const double fall = std::pow(way, 1.8), light = std::min({1.0, 6 * way, 0.45 + fall});
    const double radius = std::hypot(width(), height()) / 2 * (1 - fall);
    const QPointF middle = boundingRect().center(), centre = middle + (end - middle) * std::pow(way, 1.3);
    const auto draw = [&](const QColor& colour, double width) {
        painter.setPen(QPen(colour, width * unit));
        painter.drawEllipse(centre, radius, radius);
    };
    painter.setBrush(Qt::NoBrush);
    if (!isDial)
        return draw(Faded(Mixed(tone, Qt::white, 0.2 * fall), light), 1.2);
    const QColor colour = Faded(Mixed(tone, Qt::white, 0.25 + 0.75 * fall), light);
    draw(Faded(tone, 0.16 * light), 14);
    draw(Faded(tone, 0.32 * light), 7);
    draw(colour, 3);

    constexpr int marks = 60;
    const double turn = ring + (ring % 4 ? 2 : -2) * fall; // in radians
    for (int mark = 0; mark < marks; ++mark) {
        const bool isHour = mark % 5 == 0;
        const double angle = turn + 2 * M_PI * mark / marks;
        const QPointF out(std::cos(angle), std::sin(angle));
        const double from = radius - std::min(0.05 * radius, 7 * unit);
        const double to = from - std::min(0.12 * radius, (isHour ? 16 : 7) * unit);
        painter.setPen(QPen(colour, (isHour ? 2.2 : 1.2) * unit));
        painter.drawLine(centre + from * out, centre + to * out);
    }
}
