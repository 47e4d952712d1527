#pragma once

#include <QPainter>

// The small pictures that all pages use, each from a few polygons. False when none has this name.
bool PaintSign(QPainter& painter, const QSize& size, const QString& name, const QColor& colour);
