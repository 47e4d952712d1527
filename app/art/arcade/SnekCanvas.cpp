#include "art/arcade/SnekCanvas.h"

#include <QPainter>

void SnekCanvas::paint(QPainter* painter) {
    const double cell = width() / Snake::columns;
    painter->translate(width() / 2, height() / 2);
    const auto draw = [&](Snake::Cell at, const QColor& colour) {
        painter->fillRect(QRectF((at.x - 0.5) * cell, (-at.y - 0.5) * cell, cell, cell), colour);
    };
    for (const Snake::Obstacle& obstacle : game->snake.Obstacles())
        draw(obstacle.cell, Qt::red);
    draw(game->snake.CurrentFood().cell, Qt::white);
    for (const Snake::Cell segment : game->snake.Segments())
        draw(segment, tone);
}
