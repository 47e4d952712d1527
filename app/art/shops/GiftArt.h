#pragma once

#include <QPainter>

// A wrapped box of size 1 to 3, tied up or with its lid flying off, as large as the picture allows.
void PaintGift(QPainter& painter, const QSizeF& size, int boxSize, bool open, const QColor& colour);
