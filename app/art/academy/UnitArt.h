#pragma once

#include <QColor>
#include <QSizeF>

class QPainter;

// The units of the academy at any stage of their evolution, 0 to 5, in a square: mining pod, fireteam carrier, titan hauler and
// combat corvette, by number.
void PaintUnit(QPainter& painter, const QSizeF& size, int unit, int stage, const QColor& tone);
