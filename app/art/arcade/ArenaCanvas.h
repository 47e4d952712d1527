#pragma once

#include "Game.h"
#include "art/shared/Colours.h"

#include <QColor>
#include <QQmlEngine>
#include <QQuickPaintedItem>

// What both games look like: the ground, what earns points and what costs a life.
inline const QColor night("#060B14"), gold("#FFC94A"), danger("#FF3B5C");
void PaintDisc(QPainter& painter, QPointF at, double radius, const QBrush& brush);

// A running game as one picture, painted anew with each frame: its things glide by fractions of a pixel, and many of them move.
class ArenaCanvas : public QQuickPaintedItem {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QColor tone MEMBER tone) // of the game
    Q_PROPERTY(QPointF eye MEMBER eye)  // where the player looked in the last frame: there happens whatever is told now

protected:
    void componentComplete() override;
    virtual QPointF Eye() const = 0;

    const Game* game = nullptr;
    QColor tone;
    QPointF eye;
};
