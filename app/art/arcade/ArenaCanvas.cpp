#include "art/arcade/ArenaCanvas.h"

#include "Ui.h"

void ArenaCanvas::componentComplete() {
    QQuickPaintedItem::componentComplete();
    const Ui* ui = Ui::create(qmlEngine(this), nullptr);
    game = &ui->game;
    connect(ui, &Ui::refreshed, this, [this] {
        eye = Eye();
        update();
    });
}
