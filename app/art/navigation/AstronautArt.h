#pragma once

#include <QSizeF>
#include <QString>

class QPainter;

// Paints Pim, who speaks in the tutorial, as large as the size allows. The game names him by picture and pose:
// "Astronaut1-Hello"; the pose alone, "Hello", will do.
void PaintAstronaut(QPainter& painter, const QSizeF& size, const QString& name);
