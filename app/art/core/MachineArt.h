#pragma once

#include <QPainter>

// The machine of a mark of generators, from 1 to 8: each has one part more than the one before. It is lit unless it is `idle`.
void PaintMachine(QPainter& painter, const QSize& size, int mark, bool idle);

// The ring that leaves a machine with a tick, at one of its six steps.
void PaintRing(QPainter& painter, const QSize& size, int step);
