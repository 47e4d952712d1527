#pragma once

#include <QPainter>

// A badge of the academy as a medal; 0 is an empty one.
void PaintBadge(QPainter& painter, const QSize& size, int badge, const QColor& colour);
