#pragma once

#include <QPainter>

// The academy's base, seen from the side. Its "land" is 200 steps high, as wide as one likes, and has the horizon at 120. A unit's
// "pad" is 40 steps by 12. All else is 120 by 108: the "site" of a building, the building itself, and the "frame" of light that it
// begins with.
void PaintBase(QPainter& painter, const QSize& size, const QString& piece, int building, const QColor& colour);
