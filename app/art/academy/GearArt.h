#pragma once

#include <QPainter>

// A piece of the academy's gear, 1 to 22.
void PaintGear(QPainter& painter, const QSize& size, int piece, const QColor& colour);
