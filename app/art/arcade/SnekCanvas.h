#pragma once

#include "art/arcade/ArenaCanvas.h"

class SnekCanvas : public ArenaCanvas {
    Q_OBJECT
    QML_ELEMENT

public:
    void paint(QPainter* painter) override;
};
