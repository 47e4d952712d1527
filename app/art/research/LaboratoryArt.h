#pragma once

#include <QPainter>

// The pieces of the laboratory. The "room" is 200 steps by 120, and so are its "tools" and its "quantum" machine, each with a
// number of parts. "liquid" and "flask" lie on one another, 64 by 80. A "scientist" is 24 by 32, and holds one of three things.
void PaintLaboratory(QPainter& painter, const QSize& size, const QString& piece, int number, const QColor& colour);
