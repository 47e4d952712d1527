#pragma once

#include <QPainter>

// What the game shows of itself outside its window: the picture that stands for it, and the one that the README opens with.
void PaintIcon(QPainter& painter, const QSize& size);
void PaintBanner(QPainter& painter, const QSize& size);
