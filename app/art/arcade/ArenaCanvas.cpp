/*
 * Ties a canvas to the running game once QML has completed it, then notes the eye and repaints
 * each time the Ui is refreshed.
 */
#include "art/arcade/ArenaCanvas.h"

#include "Ui.h"

#include <QPainter>

void ArenaCanvas::componentComplete() {
    QQuickPaintedItem::componentComplete();
    const Ui* ui = Ui::create(qmlEngine(this), nullptr);
    game = &ui->game;
    connect(ui, &Ui::refreshed, this, [this] {
        eye = Eye();
        update();
    });
}

void PaintDisc(QPainter& painter, QPointF at, double radius, const QBrush& brush) {
    painter.setBrush(brush);
    painter.drawEllipse(at, radius, radius);
}
