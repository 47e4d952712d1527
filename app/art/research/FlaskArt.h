#pragma once

#include <QPainter>

// The flask of a research, filled to so many sixths. Its belly has room for a sign; one that boils is corked no more.
void PaintFlask(QPainter& painter, const QSize& size, int research, int sixths, bool boils, const QColor& colour);

// Slanted strokes from end to end, for what is left to pay.
void PaintHatching(QPainter& painter, const QSize& size, const QColor& colour);
