#pragma once

#include <QPainter>

// What the shops and the market show besides cards, by the words after "shop-" in its name:
// "ring-40" is filled to 40 %; "burst", "sparkle" and "medal" are for a celebration; "cube-7" and "inscryption-2" are goods;
// "window-cards", "window-lanes" and "window-market" look into a place.
void PaintShopArt(QPainter& painter, const QSize& size, const QString& name, const QString& which, const QColor& colour);
