#pragma once

#include <QSizeF>
#include <QString>

class QPainter;

// Paints Pim, who speaks in the tutorial, as large as the size allows, in a pose like "Hello".
void PaintAstronaut(QPainter& painter, const QSizeF& size, const QString& pose);
