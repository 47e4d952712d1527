#pragma once

#include <QPainter>

// The crystal of a shard upgrade, which grows with the tiers reached; with none it is a shadow. Crystal 0 is the mark of a tier.
void PaintCrystal(QPainter& painter, const QSize& size, int upgrade, int tiers);
