#pragma once

#include "art/arcade/ArenaCanvas.h"

class BlingBlongCanvas : public ArenaCanvas {
    Q_OBJECT
    QML_ELEMENT

public:
    void paint(QPainter* painter) override;

private:
    QPointF Eye() const override;
};
