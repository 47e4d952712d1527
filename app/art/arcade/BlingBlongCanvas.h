/*
 * Shows the ball game frame by frame: a stored picture of the ground, with touches, paddles and
 * ball painted over it anew.
 */
#pragma once

#include "art/arcade/ArenaCanvas.h"

#include <QImage>

class BlingBlongCanvas : public ArenaCanvas {
    Q_OBJECT
    QML_ELEMENT

public:
    void paint(QPainter* painter) override;

private:
    QPointF Eye() const override;
    QTransform View() const;
    QImage Ground() const;
    void PaintTouches(QPainter& painter) const;
    void PaintBall(QPainter& painter) const;

    QImage ground; // with all that stands still
};
