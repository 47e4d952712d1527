/*
 * Draws a chest, shut or open, from tables of polygons on a small grid, and the rays of light for
 * an open one. PaintChest fits the grid to the size and paints from back to front: the lid, then
 * for an open chest a shine and a heap of signs, then the body and the lock. Draw colours each
 * polygon by its kind of paint, and Path completes it with its mirror image, so the tables
 * describe just the right halves. Both public functions leave the painter moved and scaled.
 */
#include "art/shops/ChestArt.h"

#include "art/shared/Colours.h"
#include "art/shared/Signs.h"

#include <QPainterPath>

#include <vector>

namespace {

// The values index the paints in Draw, so both lists must keep the same order.
enum Paint { Wall, Facet, Dark, Seam, Trim, Gleam, Light };

// The right half of a shape, in points from the middle axis and from the top; the left half is its mirror image.
struct Shape {
    // Shapes are painted in the order of their list. A Facet, Seam or Gleam is translucent and
    // tints what lies under it, so it has to come after its wall.
    Paint paint;
    std::vector<QPointF> points;
};
using Shapes = std::vector<Shape>;

// A sign placed on the grid: its middle, its size in grid points and its turn in degrees.
struct Piece {
    QPointF at;
    double size, turn;
};

struct Chest {
    const char* sign; // of what it holds
    QColor wall;
    // The body is used with either lid. Its rim starts where the lids end and covers their lower
    // edge.
    Shapes body, closedLid, openLid;
    Piece lock;
    std::vector<Piece> heap; // from the back to the front
};

// Across, the points run from -64 to 64 around the middle axis; down, from 0 to 112.
constexpr QSizeF grid(128, 112);

// clang-format off
const Chest chests[] = {
    {.sign = "token", .wall = "#8A4A22",
     .body = {
        {Wall, {{0, 64}, {44, 64}, {41, 102}, {0, 102}}},
        {Seam, {{0, 79}, {43, 79}, {43, 80}, {0, 80}}},
        {Seam, {{0, 90}, {42, 90}, {42, 91}, {0, 91}}},
        {Trim, {{25, 64}, {34, 64}, {32.5, 102}, {24, 102}}},
        {Dark, {{29.2, 74}, {31, 76}, {29.2, 78}, {27.4, 76}}},
        {Dark, {{28.6, 89}, {30.4, 91}, {28.6, 93}, {26.8, 91}}},
        {Trim, {{0, 99}, {43, 99}, {44, 107}, {32, 107}, {30, 104}, {0, 104}}},
        {Trim, {{0, 63}, {47, 63}, {47, 69}, {0, 69}}},
        {Trim, {{0, 63}, {13, 63}, {13, 79}, {8, 86}, {0, 89}}},
        {Dark, {{0, 65.5}, {10.5, 65.5}, {10.5, 78}, {6.5, 83.8}, {0, 86.2}}}},
     .closedLid = {
        {Wall, {{0, 30}, {30, 30}, {36, 31.5}, {41, 36}, {44, 43}, {45.5, 52}, {45.5, 60}, {0, 60}}},
        {Gleam, {{0, 33}, {31, 33}, {36, 35}, {38, 38}, {0, 38}}},
        {Seam, {{0, 45}, {44.3, 45}, {44.4, 46}, {0, 46}}},
        {Trim, {{21, 28.5}, {29, 28.5}, {32, 34}, {34, 44}, {34.5, 60}, {25.5, 60}, {25, 44}, {23.5, 34}}},
        {Dark, {{29.6, 45}, {31.4, 47}, {29.6, 49}, {27.8, 47}}},
        {Trim, {{0, 56}, {48, 56}, {48, 62}, {0, 62}}},
        {Trim, {{0, 51}, {6, 51}, {9, 54}, {9, 62}, {0, 62}}}},
     .openLid = {
        {Trim, {{0, 12}, {32, 12}, {39, 13.5}, {44, 18}, {46, 25}, {40, 54}, {0, 54}}},
        {Wall, {{0, 17}, {31, 17}, {36, 18}, {39.5, 21}, {40.5, 26}, {35.5, 51}, {0, 51}}},
        {Seam, {{0, 28}, {40, 28}, {39.8, 29}, {0, 29}}},
        {Seam, {{0, 39}, {38, 39}, {37.8, 40}, {0, 40}}},
        {Trim, {{0, 7}, {6, 7}, {9, 10}, {9, 17}, {0, 17}}},
        {Trim, {{0, 53}, {40, 53}, {47, 63}, {0, 63}}},
        {Light, {{0, 55}, {37, 55}, {42, 63}, {0, 63}}}},
     .lock = {{0, 75}, 18, 0},
     .heap = {{{-2, 42}, 19, 10}, {{-14, 48}, 19, -20}, {{12, 47}, 19, 25}, {{-25, 55}, 18, 0}, {{24, 54}, 18, 15},
              {{-1, 53}, 20, 30}, {{-33, 62}, 16, 10}, {{33, 62}, 16, 0}, {{-14, 60}, 19, 20}, {{13, 60}, 19, -10}}},

    {.sign = "diamond", .wall = "#4B2E96",
     .body = {
        {Trim, {{30, 96}, {44, 96}, {52, 108}, {36, 108}}},
        {Wall, {{0, 62}, {54, 62}, {52, 82}, {42, 103}, {0, 103}}},
        {Facet, {{38, 62}, {54, 62}, {52, 82}, {42, 103}, {31, 103}, {38, 82}}},
        {Light, {{43.5, 73}, {47.5, 73}, {46.5, 82}, {41, 94}, {38.5, 94}, {43, 82}}},
        {Seam, {{0, 92}, {22, 92}, {30, 80}, {30, 68}, {31.2, 68}, {31.2, 80.5}, {22.6, 93.2}, {0, 93.2}}},
        {Trim, {{0, 99}, {44, 99}, {42, 104}, {0, 104}}},
        {Trim, {{0, 61}, {58, 61}, {55, 68}, {0, 68}}},
        {Trim, {{0, 61}, {14, 61}, {20, 71}, {0, 96}}},
        {Dark, {{0, 63.5}, {12.5, 63.5}, {16.8, 70.8}, {0, 92}}}},
     .closedLid = {
        {Trim, {{38, 38}, {51, 20}, {54, 34}, {49, 50}}},
        {Trim, {{0, 8}, {7, 19}, {5, 28}, {0, 28}}},
        {Wall, {{0, 24}, {26, 24}, {46, 38}, {55, 57}, {0, 57}}},
        {Facet, {{26, 24}, {46, 38}, {55, 57}, {38, 57}, {34, 40}}},
        {Gleam, {{0, 24}, {26, 24}, {34, 40}, {17, 40}, {0, 27}}},
        {Light, {{0, 34}, {9, 45}, {0, 51}}},
        {Trim, {{23, 22.5}, {27.5, 22.5}, {36.5, 39.5}, {40.5, 57}, {36, 57}, {32, 40.5}}},
        {Trim, {{0, 54}, {56, 54}, {58, 60}, {0, 60}}}},
     .openLid = {
        {Trim, {{40, 18}, {56, 4}, {56, 18}, {50, 30}}},
        {Trim, {{0, 1}, {6, 7}, {28, 7}, {54, 22}, {47, 52}, {0, 52}}},
        {Wall, {{0, 12}, {27, 12}, {48.5, 24.5}, {43, 49}, {0, 49}}},
        {Facet, {{27, 12}, {48.5, 24.5}, {43, 49}, {28, 49}, {31, 28}}},
        {Trim, {{0, 51}, {47, 51}, {58, 61}, {0, 61}}},
        {Light, {{0, 53}, {44, 53}, {52, 61}, {0, 61}}}},
     .lock = {{0, 76}, 24, 0},
     .heap = {{{-19, 44}, 22, -25}, {{20, 43}, 22, 20}, {{0, 38}, 30, 0}, {{-33, 53}, 20, -35}, {{33, 53}, 20, 40},
              {{-43, 60}, 14, -10}, {{43, 60}, 14, 15}, {{-15, 57}, 22, 15}, {{14, 57}, 22, -20}}},
};
// clang-format on

QPainterPath Path(const Shape& shape) {
    const QPolygonF right(QList<QPointF>(shape.points.begin(), shape.points.end()));
    QPainterPath path;
    path.addPolygon(right);
    path.closeSubpath();
    path.addPolygon(QTransform::fromScale(-1, 1).map(right));
    path.closeSubpath();
    // Halves that meet on the axis become one outline here; otherwise the edge they share would be
    // stroked as a line down the middle. Shapes that stay off the axis, such as the straps, remain
    // two separate pieces.
    return path.simplified();
}

void Draw(QPainter& painter, const Shapes& shapes, const QColor& wall, const QColor& colour) {
    const QColor night("#0A0814");
    // One row for each value of Paint, in its order: the colours at the top and at the bottom of a
    // shape, and whether it has a dark outline.
    const struct {
        QColor top, bottom;
        bool edged = false;
    } paints[] = {
        {wall, Mixed(wall, night, 0.5), true},
        {Faded(night, 0.25), Faded(night, 0.4)},
        {Mixed(wall, night, 0.75), Mixed(wall, night, 0.75)},
        {Faded(night, 0.45), Faded(night, 0.45)},
        {Mixed(colour, Qt::white, 0.3), Mixed(colour, wall, 0.45), true},
        {Faded(Qt::white, 0.22), Faded(Qt::white, 0.06)},
        {Mixed(colour, Qt::white, 0.8), colour},
    };
    for (const Shape& shape : shapes) {
        const QPainterPath path = Path(shape);
        const auto& paint = paints[shape.paint];
        // The shade runs straight down over the shape's own height, so a low strip gets the full
        // range as well as a high wall.
        QLinearGradient shade(path.boundingRect().topLeft(), path.boundingRect().bottomLeft());
        shade.setStops({{0, paint.top}, {1, paint.bottom}});
        // Stroked before the fill, which then hides the inner half: of the 1.6 points 0.8 remain,
        // all outside the shape.
        if (paint.edged)
            painter.strokePath(path, QPen(Faded(night, 0.7), 1.6, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        painter.fillPath(path, shade);
    }
}

}

void PaintChest(QPainter& painter, const QSize& size, int number, bool open, const QColor& colour) {
    // Chests count from 1, and no other number than 1 or 2 may come in.
    const Chest& chest = chests[number - 1];
    // Each axis has its own factor, so the proportions hold just for sizes of 8 to 7: 256 by 224
    // gives 2 for both.
    painter.scale(size.width() / grid.width(), size.height() / grid.height());
    painter.translate(grid.width() / 2, 0);

    Draw(painter, open ? chest.openLid : chest.closedLid, chest.wall, colour);
    if (open) {
        // The light fades out 46 points from its centre, which is the top and the sides of the
        // rectangle below. Its lower end at 62 lies by the rim of the body.
        QRadialGradient shine(0, 54, 46);
        shine.setStops({{0, Faded(Mixed(colour, Qt::white, 0.6), 0.9)}, {1, Faded(colour, 0)}});
        painter.fillRect(QRectF(-46, 8, 92, 54), shine);
        // Each sign is painted twice, first larger and darker. The extra 2.5 points leave an edge
        // of about 1.25 around it, which sets it off from those behind.
        for (const Piece& piece : chest.heap) {
            PlaceSign(painter, chest.sign, piece.at, piece.size + 2.5, Mixed(colour, chest.wall, 0.7), piece.turn); // its edge
            PlaceSign(painter, chest.sign, piece.at, piece.size, colour, piece.turn);
        }
    }
    // After the heap, so that the front wall hides the lower signs and they seem to lie inside.
    Draw(painter, chest.body, chest.wall, colour);
    PlaceSign(painter, chest.sign, chest.lock.at, chest.lock.size, colour, chest.lock.turn);
}

void PaintChestLight(QPainter& painter, const QSize& size, const QColor& colour) {
    constexpr int rays = 9;
    painter.translate(size.width() / 2.0, size.height());
    // The unit circle now reaches both sides and the top. The rays are circular if the picture is
    // twice as wide as high, and stretched otherwise.
    painter.scale(size.width() / 2.0, size.height());
    QRadialGradient light(0, 0, 1);
    light.setStops({{0, Faded(colour, 0.8)}, {0.5, Faded(colour, 0.3)}, {1, Faded(colour, 0)}});
    painter.setBrush(light);
    for (int ray = 0; ray < rays; ++ray) {
        // The middles stand at 10, 30 and so on up to 170 degrees, with wide and narrow rays in
        // turn. drawPie counts in sixteenths of a degree: ray 0 covers 4 to 16 degrees, so it
        // starts at 64 and spans 192.
        const int middle = 180 * (2 * ray + 1) / (2 * rays), width = ray % 2 ? 6 : 12; // degrees
        painter.drawPie(QRectF(-1, -1, 2, 2), 16 * (middle - width / 2), 16 * width);
    }
}
