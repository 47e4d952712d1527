#include "art/arcade/BlingBlongCanvas.h"

#include <QPainter>

void BlingBlongCanvas::paint(QPainter* painter) {
    const BlingBlongGameManager& play = game->blingBlong;
    const double unit = width() / 2 / BlingBlongGameManager::right;
    painter->translate(width() / 2, BlingBlongGameManager::top * unit);
    painter->scale(unit, -unit);
    const auto [x, y] = play.Ball();
    painter->setBrush(tone);
    painter->drawEllipse(QPointF(x, y), BlingBlongGameManager::ballRadius, BlingBlongGameManager::ballRadius);
    painter->fillRect(QRectF(play.PlayerPaddle().x - play.PlayerWidth() / 2, play.PlayerPaddle().y, play.PlayerWidth(), -0.2),
                      tone);
    painter->fillRect(QRectF(play.AIPaddle().x - play.AIWidth() / 2, play.AIPaddle().y, play.AIWidth(), 0.2), tone);
}

QPointF BlingBlongCanvas::Eye() const {
    const auto [x, y] = game->blingBlong.Ball();
    return width() / 2 / BlingBlongGameManager::right * QPointF(BlingBlongGameManager::right + x, BlingBlongGameManager::top - y);
}
