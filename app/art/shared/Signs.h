#pragma once

#include <QPainter>

// The small pictures that all pages use, each from a few polygons. False when none has this name.
bool PaintSign(QPainter& painter, const QSize& size, const QString& name, const QColor& colour);

// The same as a part of a larger picture: with its middle at a point, and turned by so many degrees.
void PlaceSign(QPainter& painter, const QString& name, QPointF at, double size, const QColor& colour, double turn = 0);
