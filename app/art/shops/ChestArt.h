#pragma once

#include <QPainter>

// Chest 1 holds tokens, chest 2 diamonds. The picture is 8 wide to 7 high.
void PaintChest(QPainter& painter, const QSize& size, int chest, bool open, const QColor& colour);

// The light that breaks out of an open one, from the middle of the lower edge.
void PaintChestLight(QPainter& painter, const QSize& size, const QColor& colour);
