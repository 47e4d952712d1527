#pragma once

#include <QPainter>

// The pieces of the mining scene, each in the middle of a square; the ship comes from below. "rock", "section", "cracks" (grown
// by a number of twelfths), "cave" and "fan" lie on one another. "crystal" and "rubble" are turned by a number of degrees, and
// "bit" by thirds of its thread.
void PaintMine(QPainter& painter, const QSize& size, const QString& piece, int number, const QColor& colour);
