/*
 * Joins corners into a path by straight lines, and makes an upright gradient of two colours
 * between two heights.
 */
#pragma once

#include <QLinearGradient>
#include <QPainterPath>

inline QPainterPath Through(const QPolygonF& corners) {
    QPainterPath path;
    path.addPolygon(corners);
    return path;
}

inline QLinearGradient Falling(double from, double to, const QColor& upper, const QColor& lower) {
    QLinearGradient gradient(0, from, 0, to);
    gradient.setStops({{0, upper}, {1, lower}});
    return gradient;
}
