#pragma once

#include <QPainter>

#include <vector>

// What badges and gear are made of.
enum class Ink {
    Light, // nearly white
    Own,   // in the colour asked for
    Steel,
    Dark, // sunk in
    Beam, // of light, translucent
};

// In points from the middle of a picture that is 100 wide. Without a width it is filled, else a line. Several are copies turned
// about the middle. A mirrored one that begins on the axis is joined to its image.
struct Piece {
    Ink ink;
    double width;
    std::vector<QPointF> points;
    int copies = 1;
    bool curved = false, mirrored = false;
};

// Light falls from above on whatever stands out; later pieces lie on top.
void PaintPieces(QPainter& painter, const std::vector<Piece>& pieces, const QColor& colour, const QTransform& place);
