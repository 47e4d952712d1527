/*
 * Backdrops painted from the origin over the given size, tinted by one colour.
 */
#pragma once

#include <QPainter>

// What lies behind the pages.
void PaintSky(QPainter& painter, const QSize& size, const QColor& colour);
void PaintHorizon(QPainter& painter, const QSize& size, const QColor& colour);
void PaintGlow(QPainter& painter, const QSize& size, const QColor& colour);
