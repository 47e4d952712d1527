/*
 * Draws a flask whose shape follows from the number of a research and whose liquid rises with the
 * sixths, and a row of slanted strokes. PaintFlask gets its outline from Glass and uses it for the
 * fill, the liquid and the rim. Neither function saves the painter, so its changed state is left
 * to the caller, whose pen also outlines the bubbles, the cork and the strokes.
 */
#include "art/research/FlaskArt.h"

#include "art/shared/Colours.h"

#include <QPainterPath>

namespace {

constexpr double mouth = -17, bottom = 24; // on a grid of 56, from its middle

struct Form {
    double neck;          // half its width
    double shoulder;      // where the neck ends
    QList<QPointF> belly; // the right side, downwards
    double rounding;      // of its corners, up to a half
};

// clang-format off
const Form forms[] = {
    // neck shoulder belly                                   rounding
    {6,     -10,     {{23, bottom}},                         0.14},
    {5,     -9.5,    {{18, -3}, {19, 17}, {8, bottom}},      0.5},
    {9,     -11,     {{16, -9}, {16, bottom}},               0.2},
    {5,     -10,     {{18, -1}, {18, 15}, {7, bottom}},      0.08},
    {6,     -11,     {{21, -7}, {12, bottom}},               0.3},
};
// clang-format on

QPainterPath Glass(const Form& form) {
    // Goes down the right side and, mirrored, up the left. The loop takes the size before it
    // appends, so it meets only the right side's corners.
    QList<QPointF> corners = QList<QPointF>{{form.neck, mouth}, {form.neck, form.shoulder}} + form.belly;
    for (auto at = corners.size(); at-- > 0;)
        corners << QPointF(-corners[at].x(), corners[at].y());
    QPainterPath glass(corners.first());
    for (int at = 1; at + 1 < corners.size(); ++at) {
        // Each curve begins and ends a part of the edge away from its corner. In the first form
        // the corner (6, -10) is cut from (6, -10.98) to (8.38, -5.24). At 0.5 neighbouring curves
        // meet; more would make them overlap.
        const auto towards = [&](int other) { return corners[at] + form.rounding * (corners[other] - corners[at]); };
        glass.lineTo(towards(at - 1));
        glass.quadTo(corners[at], towards(at + 1));
    }
    // The path stays open at the mouth, where PaintFlask draws the lip.
    glass.lineTo(corners.last());
    return glass;
}

}

void PaintFlask(QPainter& painter, const QSize& size, int research, int sixths, bool boils, const QColor& colour) {
    painter.scale(size.width() / 56.0, size.height() / 56.0);
    painter.translate(28, 28);
    // The forms repeat: research 7 gets the third. The cast keeps the index in range even for a
    // negative number.
    const Form& form = forms[static_cast<std::size_t>(research) % std::size(forms)];
    const QPainterPath glass = Glass(form);
    const QColor dark(0x0A101C), rim = Mixed(colour, Qt::white, 0.2);

    QRadialGradient halo(0, 2, 27);
    halo.setColorAt(0.4, Faded(colour, 0.06 * sixths));
    halo.setColorAt(1, Faded(colour, 0));
    painter.fillRect(QRectF(-28, -28, 56, 56), halo);
    painter.fillPath(glass, Mixed(dark, colour, 0.04));

    // At 0 sixths 4 steps of liquid remain, and at 6 the surface is at -11.2, still below the
    // mouth. The depth is thus at least 4, which the division for the bright layer needs.
    const double surface = bottom - 4 - 5.2 * sixths;
    QLinearGradient liquid(0, surface, 0, bottom);
    liquid.setColorAt(0, colour);
    // Keeps the bright layer 1.5 steps thick at any level.
    liquid.setColorAt(1.5 / (bottom - surface), Mixed(dark, colour, 0.45));
    liquid.setColorAt(1, Mixed(dark, colour, 0.2));
    QPainterPath below;
    below.addRect(-28, surface, 56, 56);
    painter.fillPath(glass.intersected(below), liquid);

    if (boils) {
        painter.setBrush(rim);
        for (const auto& [x, y, radius] : {std::tuple(-3.0, -22.0, 2.4), {4, -25, 1.8}, {1.5, -13, 1.5}, {-8, -26, 1.1}})
            painter.drawEllipse(QPointF(x, y), radius, radius);
    } else {
        painter.setBrush(Mixed(dark, colour, 0.45));
        painter.drawRoundedRect(QRectF(1 - form.neck, mouth - 6, 2 * form.neck - 2, 9), 1.5, 1.5);
    }
    painter.setPen(QPen(rim, 1.5, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.strokePath(glass, painter.pen());
    painter.drawLine(QPointF(-form.neck - 2, mouth), QPointF(form.neck + 2, mouth));
}

void PaintHatching(QPainter& painter, const QSize& size, const QColor& colour) {
    const double step = size.height();
    painter.setBrush(colour);
    // A stroke is two steps wide and the next begins after one and a half. Only whole ones are
    // drawn: 100 by 10 gets six, the last ending at 95. The height must be above 0, as it moves
    // the loop on.
    for (double x = 0; x + 2 * step <= size.width(); x += 1.5 * step)
        painter.drawPolygon(QPolygonF({{x, step}, {x + step, 0}, {x + 2 * step, 0}, {x + step, step}}));
}
