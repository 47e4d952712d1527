#pragma once

#include <QPainter>

// The planets of the missions, by number. A closed one lies in the dark.
void PaintPlanet(QPainter& painter, const QSize& size, int planet, bool isClosed);

// The land of one, up to where it meets the sky. It fades out towards its foot.
void PaintLand(QPainter& painter, const QSize& size, int planet);
