/*
 * Turns tables of points into embossed or glowing shapes. For each piece PaintPieces has ShapeOf
 * build the whole path, with its copies and its mirror image, moves it to its place, and then lets
 * the ink decide between Emboss, Shine and a flat dark fill. Nothing is kept between calls.
 */
#include "art/shared/Pieces.h"

#include "art/shared/Colours.h"

#include <QPainterPath>

namespace {

const QColor night("#0A101C");

// Through the middles of its sides, if it is curved.
QPainterPath Outline(const std::vector<QPointF>& points, bool filled, bool curved) {
    QPainterPath path;
    if (!curved) {
        path.addPolygon(QPolygonF(QList<QPointF>(points.begin(), points.end())));
        return path;
    }
    const bool closed = filled || points.front() == points.back();
    // A last point that repeats the first is dropped, so that the loop below does not bend twice
    // at one corner. An open curve of P0 to P3 starts at P0, bends at P1 to the middle of P1 and
    // P2, then bends at P2 and ends in P3.
    const std::size_t count = points.size() - (points.front() == points.back());
    const auto at = [&](std::size_t point) { return points[point % count]; };
    const auto middle = [&](std::size_t point) { return (at(point) + at(point + 1)) / 2; };
    path.moveTo(closed ? middle(0) : points.front());
    for (std::size_t point = 1; point < (closed ? count + 1 : count - 1); ++point)
        path.quadTo(at(point), closed || point + 2 < count ? middle(point) : points.back());
    return path;
}

QPainterPath ShapeOf(const Piece& piece) {
    std::vector<QPointF> points = piece.points;
    const bool joined = piece.mirrored && points.front().x() == 0;
    // Each image goes in at the front, so the left side ends up in reverse order: {0, 0}, {5, 1},
    // {0, 9} becomes {-5, 1}, {0, 0}, {5, 1}, {0, 9}. Points on the axis are their own image and
    // are not repeated.
    if (joined)
        for (const QPointF& point : piece.points)
            if (point.x() != 0)
                points.insert(points.begin(), {-point.x(), point.y()});
    QPainterPath one = Outline(points, piece.width == 0, piece.curved);
    if (piece.width > 0) {
        QPainterPathStroker line(QPen(Qt::black, piece.width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        one = line.createStroke(one);
    }
    QPainterPath all;
    all.setFillRule(Qt::WindingFill);
    for (int copy = 0; copy < piece.copies; ++copy)
        all.addPath(QTransform().rotate(360.0 * copy / piece.copies).map(one));
    // Mirroring turns the direction of the path round. Reversing it restores the direction;
    // otherwise, under the winding rule, image and original would cancel out where they overlap.
    if (piece.mirrored && !joined)
        all.addPath(QTransform::fromScale(-1, 1).map(one).toReversed());
    return all;
}

void Emboss(QPainter& painter, const QPainterPath& shape, const QColor& colour) {
    painter.fillPath(shape.translated(0, 1.8), Faded(Qt::black, 0.45));
    const QRectF area = shape.boundingRect();
    QLinearGradient light(area.topLeft(), area.bottomLeft());
    light.setColorAt(0, Mixed(colour, Qt::white, 0.45));
    light.setColorAt(0.55, colour);
    light.setColorAt(1, Mixed(colour, night, 0.3));
    painter.fillPath(shape, light);
}

// Fades downwards, before the piece is turned.
void Shine(QPainter& painter, const QPainterPath& shape, const QColor& colour, const QTransform& place) {
    const QRectF area = place.inverted().mapRect(shape.boundingRect());
    QLinearGradient light(place.map(area.topLeft()), place.map(area.bottomLeft()));
    light.setColorAt(0, Faded(Mixed(colour, Qt::white, 0.7), 0.9));
    light.setColorAt(1, Faded(Mixed(colour, Qt::white, 0.4), 0.1));
    painter.fillPath(shape, light);
}

}

void PaintPieces(QPainter& painter, const std::vector<Piece>& pieces, const QColor& colour, const QTransform& place) {
    for (const Piece& piece : pieces) {
        // The path is moved before it is painted, not the painter, so the shadow and the light of
        // Emboss still fall straight down when the place is turned.
        const QPainterPath shape = place.map(ShapeOf(piece));
        switch (piece.ink) {
        case Ink::Light:
            Emboss(painter, shape, Mixed(colour, Qt::white, 0.8));
            break;
        case Ink::Own:
            Emboss(painter, shape, colour);
            break;
        case Ink::Steel:
            Emboss(painter, shape, Mixed("#6A80AC", colour, 0.1));
            break;
        case Ink::Dark:
            painter.fillPath(shape, Mixed(night, colour, 0.3));
            break;
        case Ink::Beam:
            Shine(painter, shape, colour, place);
        }
    }
}
