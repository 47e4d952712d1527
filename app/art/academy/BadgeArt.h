#pragma once

#include <QPainter>

// A badge of the academy as a medal.
void PaintBadge(QPainter& painter, const QSize& size, int badge, const QColor& colour);
