/*
 * Draws a cut gem seen from straight above, with an optional halo. At places points on a shallow
 * solid, PaintFacet shades each facet by the way it faces and drops its height, and PaintQuorb
 * goes round the sides and lays a soft light over the middle. The painter is left scaled and
 * moved, and its pen is used as it comes: at this scale a width of 1 would be as thick as the
 * gem's radius.
 */
#include "art/core/QuorbArt.h"

#include "art/shared/Colours.h"

#include <QVector3D>

#include <cmath>
#include <numbers>

namespace {

constexpr int sides = 8;

// A point of the gem, whose rim has a radius of 1 and whose middle rises towards the eye.
QVector3D At(double side, double radius, double height) {
    // Side 0 lies 11.25 degrees clockwise from the top and side -0.5 as far to the other side, so
    // the rim has a level edge there. Halves lie midway between whole sides, and side 8 falls on
    // side 0 again, so the loop below needs no wrapping.
    const double angle = 2 * std::numbers::pi * (side + 0.25) / sides;
    return QVector3D(QPointF(radius * std::sin(angle), -radius * std::cos(angle))) + QVector3D(0, 0, static_cast<float>(height));
}

// The light comes from the upper left, and some from within.
void PaintFacet(QPainter& painter, const QList<QVector3D>& corners, const QColor& colour, double within) {
    // The first three corners decide the direction; they must run clockwise on the screen for the
    // normal to point at the eye.
    const QVector3D facing = QVector3D::normal(corners[0], corners[1], corners[2]);
    // Subtracting 0.42 makes a facet that looks straight at the eye exactly as light as its
    // within.
    const double light = within + QVector3D::dotProduct(facing, {-0.55f, -0.72f, 0.42f}) - 0.42;
    QPolygonF outline;
    for (const QVector3D& corner : corners)
        outline << corner.toPointF();
    painter.setBrush(light > 0 ? Mixed(colour, Qt::white, std::min(1.0, 1.2 * light)) : Mixed(colour, "#00385E", -0.85 * light));
    painter.drawPolygon(outline);
}

void PaintHalo(QPainter& painter, const QColor& colour) {
    QRadialGradient halo(0, 0, 1);
    // Seven stops follow a square curve, as a gradient is straight between two: the strength is
    // 0.5 at 0.4, 0.125 at 0.7 and nothing at the edge.
    for (const double at : {0.4, 0.5, 0.6, 0.7, 0.8, 0.9, 1.0})
        halo.setColorAt(at, Faded(colour, 0.5 * std::pow((1 - at) / 0.6, 2)));
    painter.fillRect(QRectF(-1, -1, 2, 2), halo);
}

}

void PaintQuorb(QPainter& painter, const QSize& size, bool shines, const QColor& colour) {
    painter.scale(size.width() / 2.0, size.height() / 2.0);
    painter.translate(1, 1);
    if (shines) {
        PaintHalo(painter, colour);
        painter.scale(0.5, 0.5);
    }

    QPolygonF rim;
    for (int corner = 0; corner < 2 * sides; ++corner)
        rim << At(corner / 2.0, 1, 0).toPointF();
    painter.setBrush(colour); // it shows between the facets
    painter.drawPolygon(rim);

    for (int side = 0; side < sides; ++side) {
        const double left = side - 0.5, right = side + 0.5, next = side + 1;
        const QVector3D table = At(side, 0.58, 0.4), nextTable = At(next, 0.58, 0.4), waist = At(right, 0.78, 0.24);
        PaintFacet(painter, {waist, At(side, 1, 0), At(right, 1, 0)}, colour, -0.12);
        PaintFacet(painter, {waist, At(right, 1, 0), At(next, 1, 0)}, colour, -0.12);
        PaintFacet(painter, {table, At(left, 0.78, 0.24), At(side, 1, 0), waist}, colour, 0.02);
        PaintFacet(painter, {table, waist, nextTable}, colour, 0.1);

        // The heart lies lower than the notches, and these lower than the table's corners, so the
        // star is a bowl. Its two halves of a ray get 0.3 and 0.14 to stand out from each other.
        const QVector3D heart(0, 0, 0.2f), notch = At(right, 0.3, 0.3); // of the star that one sees through the table
        PaintFacet(painter, {notch, table, nextTable}, colour, 0.02);
        PaintFacet(painter, {heart, table, notch}, colour, 0.3);
        PaintFacet(painter, {heart, At(left, 0.3, 0.3), table}, colour, 0.14);
    }
    QRadialGradient light(0, 0, 0.58);
    light.setColorAt(0, Faded(Qt::white, 0.9));
    light.setColorAt(0.4, Faded(Qt::white, 0.35));
    light.setColorAt(1, Faded(Qt::white, 0));
    painter.setBrush(light);
    painter.drawEllipse(QPointF(), 0.58, 0.58);
}
