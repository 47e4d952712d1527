#pragma once

#include <QPainter>

// The academy's base, seen from the side. Its "land" is 200 steps high, as wide as one likes, and has the horizon at 120. Each of
// its buildings stands in the middle of the lower edge of a picture of 120 steps by 100, as a "building" or as the "frame" that it
// begins with.
void PaintBase(QPainter& painter, const QSize& size, const QString& piece, int building, const QColor& colour);
