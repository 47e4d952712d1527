/*
 * Blends two colours by a share, or gives one another alpha.
 */
#pragma once

#include <QColor>

inline QColor Mixed(const QColor& a, const QColor& b, double share) {
    /* The alphas are not blended; the result is opaque. */
    const auto s = static_cast<float>(share);
    return QColor::fromRgbF(a.redF() + s * (b.redF() - a.redF()), a.greenF() + s * (b.greenF() - a.greenF()),
                            a.blueF() + s * (b.blueF() - a.blueF()));
}

inline QColor Faded(QColor colour, double alpha) {
    colour.setAlphaF(static_cast<float>(alpha));
    return colour;
}
