#pragma once

#include <QColor>
#include <QSizeF>

class QPainter;

// The ships of the fleet, 1 to 8, at any stage of their evolution, in the colour of their place. They fill a portrait area of
// 100 to 136 at the painter's origin and are made for a transparent ground.
void PaintShip(QPainter& painter, const QSizeF& size, int ship, int stage, const QColor& tone);

// Her engines' flames, a picture of their own to lie behind the ship. They burn in its lower half, and each of four phases has
// other lengths.
void PaintFlames(QPainter& painter, const QSizeF& size, int ship, int stage, const QColor& tone, int phase = 0);

// Her shape in one colour.
void PaintSilhouette(QPainter& painter, const QSizeF& size, int ship, int stage, const QColor& colour);
