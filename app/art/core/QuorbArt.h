#pragma once

#include <QPainter>

// The gem of light that the whole game is about, cut like a brilliant. It fills the picture, or half of it if it shines.
void PaintQuorb(QPainter& painter, const QSize& size, bool shines, const QColor& colour);
