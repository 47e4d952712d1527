/*
 * Paints a gift box in one of three sizes, shut or open, in shades derived from one colour.
 * PaintGift sets up the coordinates and works from back to front: shadow, light if open, box, lid.
 * Wrapping holds the shades that the helpers share. The painter's transform stays changed
 * afterwards.
 */
#include "art/shops/GiftArt.h"

#include "art/shared/Colours.h"

#include <QPainterPath>

#include <algorithm>

// All in a square of 100, measured from the middle of the box's foot.
namespace {

constexpr double ribbon = 11, lidHeight = 13, overhang = 4;

// The whiter the band, the brighter the colour: at a value of 1 the factor for white is 0.85, at
// 0.5 it is 0.25.
struct Wrapping {
    explicit Wrapping(const QColor& colour)
        : paper(Mixed("#0B1226", colour, 0.72)), shade(Mixed("#0B1226", colour, 0.36)), lid(colour),
          band(Mixed(colour, Qt::white, 0.8 * colour.valueF() * colour.valueF() + 0.05)), fold(Mixed(band, shade, 0.45)) {}

    // Members are initialised in this order, and fold is mixed from band and shade, so it must
    // stay behind them.
    QColor paper, shade, lid, band, fold;
};

QLinearGradient Falling(const QRectF& area, const QColor& top, const QColor& bottom) {
    QLinearGradient gradient(area.topLeft(), area.bottomRight());
    gradient.setColorAt(0, top);
    gradient.setColorAt(1, bottom);
    return gradient;
}

// Each curve from tip to tip has the centre as its control point, which bends the sides inwards
// into a star with four points.
void PaintSparkle(QPainter& painter, QPointF at, double radius, const QColor& colour) {
    QPainterPath star(at + QPointF(0, -radius));
    for (const QPointF tip : {QPointF(1, 0), QPointF(0, 1), QPointF(-1, 0), QPointF(0, -1)})
        star.quadTo(at, at + radius * tip);
    painter.fillPath(star, colour);
}

// The small one is plain, the middle one striped, the large one has stars.
void PaintBox(QPainter& painter, const QRectF& box, int boxSize, const Wrapping& wrapping) {
    QPainterPath outline;
    outline.addRoundedRect(box, 3, 3);
    painter.fillPath(outline, Falling(box, wrapping.paper, wrapping.shade));
    // The stripes lean to the right by the height of the box, so the first starts that far left of
    // it to fill the upper left corner. Cutting them with the outline keeps the round corners.
    for (double x = box.left() - box.height(); boxSize == 2 && x < box.right(); x += 15) {
        QPainterPath stripe;
        stripe.addPolygon(QPolygonF(
            {{x, box.bottom()}, {x + 6, box.bottom()}, {x + 6 + box.height(), box.top()}, {x + box.height(), box.top()}}));
        painter.fillPath(stripe.intersected(outline), Faded(wrapping.lid, 0.4));
    }
    if (boxSize == 3)
        for (const double side : {-1, 1})
            for (const QPointF at : {QPointF(15, -32), QPointF(27, -22), QPointF(16, -11)})
                PaintSparkle(painter, {side * at.x(), at.y()}, 6, Faded(wrapping.band, 0.7));
    const QRectF band(-ribbon / 2, box.top(), ribbon, box.height());
    painter.fillRect(band, Falling(band, wrapping.band, wrapping.fold));
    // The shadow of the lid.
    painter.fillRect(QRectF(box.topLeft(), QSizeF(box.width(), 4)), Faded(Qt::black, 0.3));
}

// With its bow, above the origin.
void PaintLid(QPainter& painter, double width, const Wrapping& wrapping) {
    const QPointF knot(0, -lidHeight - 2);
    const double reach = 0.4 * width;
    for (const double side : {-1, 1})
        for (const double share : {1.0, 0.55}) {
            // The smaller loop in the fold's colour lies on the larger one and makes it look
            // hollow.
            QPainterPath loop(knot);
            loop.cubicTo(knot + share * QPointF(side * reach * 0.6, -reach * 1.5),
                         knot + share * QPointF(side * reach * 1.9, -reach * 0.1), knot + QPointF(0, 2));
            painter.fillPath(loop, share == 1 ? wrapping.band : wrapping.fold);
        }
    const QRectF lid(-width / 2, -lidHeight, width, lidHeight);
    painter.setBrush(Falling(lid, wrapping.lid, wrapping.paper));
    painter.drawRoundedRect(lid, 3, 3);
    painter.fillRect(QRectF(-ribbon / 2, -lidHeight, ribbon, lidHeight), wrapping.band);
    painter.setBrush(wrapping.band);
    // Last, because it covers the ends of all loops.
    painter.drawRoundedRect(QRectF(knot - QPointF(5, 4.5), QSizeF(10, 8)), 3, 3);
}

void PaintLight(QPainter& painter, const QRectF& box, const Wrapping& wrapping) {
    QRadialGradient light(0, box.top(), 48);
    light.setColorAt(0, Faded(wrapping.band, 0.8));
    light.setColorAt(0.4, Faded(wrapping.lid, 0.35));
    light.setColorAt(1, Faded(wrapping.lid, 0));
    painter.setBrush(light);
    // The beam widens by 20 on each side and ends 50 above the box, beyond the gradient's radius
    // of 48, so its upper edge can't be seen.
    painter.drawPolygon(QPolygonF({box.topLeft() + QPointF(2, 1), box.topLeft() + QPointF(-20, -50),
                                   box.topRight() + QPointF(20, -50), box.topRight() + QPointF(-2, 1)}));
    PaintSparkle(painter, {-24, box.top() - 16}, 8, wrapping.band);
    PaintSparkle(painter, {-11, box.top() - 32}, 5, wrapping.band);
    PaintSparkle(painter, {-37, box.top() - 30}, 4, wrapping.lid);
}

}

void PaintGift(QPainter& painter, const QSizeF& size, int boxSize, bool open, const QColor& colour) {
    const double scale = std::min(size.width(), size.height()) / 100;
    // The foot lies 46 below the middle, which leaves 4 for the lower half of the shadow.
    painter.translate(size.width() / 2, size.height() / 2 + 46 * scale);
    painter.scale(scale, scale);
    if (open)
        painter.scale(0.88, 0.88); // room for the lid

    const Wrapping wrapping(colour);
    // Sizes 1 to 3 give 56 by 39, 64 by 43 and 72 by 47.
    const double width = 48 + 8 * boxSize, height = 35 + 4 * boxSize;
    const QRectF box(-width / 2, -height, width, height);
    painter.setBrush(Faded(Qt::black, 0.3));
    painter.drawEllipse(QPointF(), width / 2 + 8, 4);
    if (open)
        PaintLight(painter, box, wrapping);
    PaintBox(painter, box, boxSize, wrapping);
    // A shut lid sits 1 lower than the box's top, so no gap shows. An open one floats up and to
    // the right, and is then tilted about its own lower middle.
    painter.translate(open ? 10 : 0, box.top() + (open ? -16 : 1));
    if (open) {
        painter.rotate(22);
        painter.scale(0.88, 0.88);
    }
    PaintLid(painter, width + 2 * overhang, wrapping);
}
