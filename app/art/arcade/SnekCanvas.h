#pragma once

#include "art/arcade/ArenaCanvas.h"

#include <QImage>

class SnekCanvas : public ArenaCanvas {
    Q_OBJECT
    QML_ELEMENT

public:
    void paint(QPainter* painter) override;

private:
    // What the eye needs to know of the last step to see it as one motion
    struct LastStep {
        Snake::Cell head, from = {1, 0}, heading = {1, 0}; // from: it looked there before
        std::size_t length = 0;
        int steps = 9; // since it began in the middle
        bool ate = false;
        Snake::Food food, eaten;
    };

    QPointF Eye() const override;
    double CellSize() const;
    void Follow();
    QPointF Head() const;
    QImage Ground() const;
    void PaintFood(QPainter& painter) const;
    void PaintBody(QPainter& painter) const;
    void PaintHead(QPainter& painter) const;

    LastStep last;
    std::vector<int> swallowed; // steps ago
    QImage ground;              // with all that stands still, which is
    std::vector<Snake::Cell> solid;
};
