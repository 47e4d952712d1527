/*
 * Repaints whenever its time moves on, and tells when the light arrives and when the time is up.
 * Each change of part runs Move, which sends arrived once in the object's life and over when part
 * is exactly 1. PaintSparks draws the sparks in flight, along a way that its caller gives as a
 * function.
 */
#include "art/shared/MomentCanvas.h"

#include "art/shared/Colours.h"

#include <QPainter>

#include <algorithm>
#include <cmath>
#include <utility>

MomentCanvas::MomentCanvas(double arrival) : arrival(arrival) {
    connect(this, &MomentCanvas::moved, this, &MomentCanvas::Move);
}

void MomentCanvas::Move() {
    update();
    if (part >= arrival && !std::exchange(isThere, true))
        emit arrived();
    if (part == 1)
        emit over();
}

void MomentCanvas::PaintSparks(QPainter& painter, double part, const Flight& flight,
                               const std::function<QPointF(int spark, double way)>& place) const {
    painter.setPen(Qt::NoPen);
    for (int spark = 0; spark < flight.sparks; ++spark) {
        // Steps of 0.618, taken without their whole part, scatter the starts between first and
        // last: the first four sparks get 0, 0.618, 0.236 and 0.854.
        const double setsOut = std::lerp(flight.first, flight.last, std::fmod(0.618 * spark, 1));
        const double way = (part - setsOut) / flight.lasts;
        if (way <= 0 || way >= 1)
            continue;
        const QColor tone = Mixed(tones[spark % tones.size()].value<QColor>(), Qt::white, 0.7 * way * way);
        const double light = std::min(1.0, 5 * way), radius = (1 + 0.4 * (spark % 3)) * unit;
        const QPointF head = place(spark, way), tail = place(spark, std::max(0.0, way - 0.1));
        const QPointF side = radius * (QLineF(head, tail).normalVector().unitVector().p2() - head);
        painter.setBrush(Faded(tone, 0.6 * light));
        painter.drawPolygon(QPolygonF{head + side, tail, head - side});
        painter.setBrush(Faded(tone, light));
        painter.drawEllipse(head, radius, radius);
    }
}
