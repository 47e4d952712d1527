#pragma once

#include "art/shared/MomentCanvas.h"

#include <QColor>
#include <QImage>

#include <vector>

// The Ouroboros swallows all that was. She grows from where she stood until she takes in the whole screen, and the new game is
// seen through her. The star that she guards becomes its first Quorbs.
class OuroborosResetCanvas : public MomentCanvas {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* outOf MEMBER outOf)
    Q_PROPERTY(QColor ground MEMBER ground) // around her
    Q_PROPERTY(QColor tone MEMBER tone)
    Q_PROPERTY(QColor quorbs MEMBER quorbs)

public:
    OuroborosResetCanvas();
    void paint(QPainter* painter) override;

private:
    struct Ring {
        QPointF middle;
        double width = 0; // of her picture
    };

    void componentComplete() override;
    Ring Grown(double growth) const;
    void PaintSwallowing(QPainter& painter, double way, const Ring& ring, double turn) const;
    void PaintStar(QPainter& painter, double way, const QPointF& start, const QPointF& end) const;
    void PaintWaves(QPainter& painter, double way, const QPointF& centre) const;

    QPointer<QQuickItem> outOf; // which is gone when the new game is there
    QColor ground, tone, quorbs;
    Ring first;
    std::vector<QImage> pictures; // of her, each half as wide as the one before
};
