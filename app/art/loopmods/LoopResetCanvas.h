#pragma once

#include "art/shared/MomentCanvas.h"

#include <QColor>

// Time folds in: dials as wide as the screen close around one place, and sparks of all that was fly there.
class LoopResetCanvas : public MomentCanvas {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor tone MEMBER tone)

public:
    LoopResetCanvas();
    void paint(QPainter* painter) override;

private:
    void PaintRing(QPainter& painter, int ring, const QPointF& end) const;

    QColor tone;
};
