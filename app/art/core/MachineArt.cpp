/*
 * Draws a generator's machine as blocks with slanting, lit edges, and the ring that spreads from
 * it. PaintMachine picks the parts that a mark has reached, fits them into the picture and gives
 * each to a Workshop, which mirrors its half and cuts it into edges and a face. The parts share
 * one system of coordinates around the core and are drawn in the order of their list. Both
 * painters leave the painter moved and scaled, so the caller has to save and restore it.
 */
#include "art/core/MachineArt.h"

#include "art/shared/Colours.h"
#include "art/shared/Craft.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace {

// Shade gives Hollow the colour of Iron; what sets it apart is in Cut, which turns the light on
// its edges round and fills its face with a gradient from the core.
enum class Made {
    Steel,
    Iron, // darker
    Light,
    Hollow, // sunk into what lies below, and lit by the core
};

// A block with slanting edges, which stay clear where a craft's plates are too small to be seen. Points are measured from the
// middle of the core; only the right half is written, and one that begins on the axis is joined to its image. Later rows lie on
// top.
struct Part {
    int mark; // the first that has it
    Made made;
    // How far the face lies inside the rim, measured at right angles to each edge.
    double slant;
    QPolygonF half;
};

// Points up at first, between 42 and 61 from the core's middle, and is then turned clockwise
// around that middle. The turns used below bring it wholly to the right, so that Build adds a
// separate image on the left.
QPolygonF Blade(double turn) {
    return QTransform().rotate(turn).map(QPolygonF{{{-4, -42}, {-5, -48}, {0, -61}, {5, -48}, {4, -42}}});
}

// clang-format off
const std::vector<Part> parts = {
    // crystals
    {8, Made::Light, 1.6, Blade(21)},
    {8, Made::Light, 1.6, Blade(115)},
    {8, Made::Light, 1.6, Blade(158)},
    // wings
    {7, Made::Iron, 2.5, {{36, -16}, {58, -25}, {58, -14}, {50, 18}, {36, 16}}},
    {7, Made::Light, 1, {{49.5, -13}, {54, -15}, {48, 12}, {44.5, 12}}},
    // ring
    {6, Made::Iron, 2, craft::Arc({0, 0}, 45, 0, 180)},
    {6, Made::Light, 1, craft::Arc({0, 0}, 41.5, 0, 180)},
    {6, Made::Hollow, 2, craft::Arc({0, 0}, 38, 0, 180)},
    // horns
    {5, Made::Iron, 2.5, {{12, -24}, {22, -18}, {37, -34}, {32, -40}}},
    {5, Made::Light, 1.5, {{31, -39}, {37, -33}, {42, -46}}},
    // feet
    {4, Made::Iron, 2.5, {{12, 22}, {23, 16}, {33, 40}, {23, 40}}},
    {4, Made::Steel, 2, {{20, 38}, {36, 38}, {39, 45}, {18, 45}}},
    // mast
    {3, Made::Iron, 2, {{0, -42}, {5, -42}, {9, -26}, {0, -26}}},
    {3, Made::Light, 1.5, {{0, -49}, {5.5, -45}, {5.5, -40}, {0, -37}}},
    // cheeks
    {2, Made::Iron, 2.5, {{24, -17}, {38, -12}, {38, 12}, {24, 17}}},
    {2, Made::Light, 0.8, {{31, -8}, {34.5, -7}, {34.5, 7}, {31, 8}}},
    // core, and the Quorb in it
    {1, Made::Steel, 4, {{0, -32}, {27.7, -16}, {27.7, 16}, {0, 32}}},
    {1, Made::Light, 1, {{0, -22}, {19, -11}, {19, 11}, {0, 22}}},
    {1, Made::Hollow, 3, {{0, -20}, {17.3, -10}, {17.3, 10}, {0, 20}}},
    {1, Made::Light, 4, {{0, -11.5}, {6, -9}, {9.8, -4}, {9.8, 4}, {6, 9}, {0, 11.5}}},
};
// clang-format on

const QColor steel("#6F8AB2"), iron("#435C86"), glow("#4FE3D2"), out("#22304F"), night("#070C18");

class Workshop {
public:
    Workshop(QPainter& painter, bool idle) : painter(painter), idle(idle) {}

    // The image is built back to front, since mirroring alone would reverse the direction of the
    // outline and with it what outwards returns.
    void Build(const Part& part) const {
        QPolygonF left;
        for (const QPointF& point : part.half)
            left.prepend({-point.x(), point.y()});
        // The test is exact, so a half that is to be joined begins at precisely 0 and also ends on
        // the axis. The image's first and last points repeat those two and are dropped: the 4
        // points of the core become a hexagon, not 8 points with two edges of no length, whose
        // direction cannot be computed.
        if (part.half.front().x() == 0)
            return Cut(part, part.half + left.mid(1, left.size() - 2));
        Cut(part, part.half);
        Cut(part, left);
    }

private:
    // Light comes from the left and above; 1 is all of it, -1 is shadow.
    QColor Shade(Made made, double light) const {
        // A light of 0.5 mixes in the bright colour with a weight of 0.325. Hollow edges go down
        // to about -1.5, where the weight is still just below 1.
        const QColor& colour = made == Made::Steel ? steel : made != Made::Light ? iron : idle ? out : glow;
        const QColor shaded = Mixed(colour, light > 0 ? "#F0FAFF" : night, 0.65 * std::abs(light));
        return idle ? Mixed(shaded, "#131D31", 0.5) : shaded;
    }

    void Fill(const QPolygonF& polygon, const QBrush& brush) const {
        painter.setPen(QPen(brush, 0.3)); // no gaps
        painter.setBrush(brush);
        painter.drawPolygon(polygon);
    }

    void Cut(const Part& part, const QPolygonF& rim) const {
        const bool hollow = part.made == Made::Hollow;
        const qsizetype sides = rim.size();
        // A unit vector at right angles to an edge, which points out of a rim that runs clockwise
        // on the screen. The remainder lets the last edge lead back to the first corner.
        const auto outwards = [&](qsizetype side) {
            const QPointF along = rim[(side + 1) % sides] - rim[side % sides];
            return QPointF(along.y(), -along.x()) / std::hypot(along.x(), along.y());
        };
        QPolygonF face;
        for (qsizetype corner = 0; corner < sides; ++corner) {
            const QPointF before = outwards(corner + sides - 1), after = outwards(corner);
            // Moves a corner so that the face keeps the same distance from both its edges. At a
            // right angle the product is 0, and a slant of 2 moves it by 2 along each direction;
            // on a straight line the product is 1, and the move is 2 in all. An edge that doubles
            // back would divide by zero.
            face << rim[corner] - part.slant * (before + after) / (1 + QPointF::dotProduct(before, after));
        }
        for (qsizetype side = 0; side < sides; ++side) {
            const qsizetype next = (side + 1) % sides;
            const double light = QPointF::dotProduct(outwards(side), {-0.5, -0.87});
            // For an upper edge light is 0.87. In a hollow that becomes -1.37, a deep shadow,
            // while its lower edge gets 0.37 and catches the light.
            Fill({{rim[side], rim[next], face[next], face[side]}}, Shade(part.made, hollow ? -light - 0.5 : light));
        }
        const QRectF area = face.boundingRect();
        if (hollow) {
            // The centre is the origin, not the middle of the face, so the glow comes from the
            // core in the ring's hollow as well.
            QRadialGradient depth({}, area.height() / 2);
            depth.setColorAt(0.4, idle ? night : Mixed(night, glow, 0.75));
            depth.setColorAt(1, night);
            return Fill(face, depth);
        }
        const double shine = part.made == Made::Light ? 0.5 : 0;
        QLinearGradient top(area.topLeft(), area.bottomRight());
        top.setColorAt(0, Shade(part.made, shine + 0.3));
        top.setColorAt(1, Shade(part.made, shine - 0.4));
        Fill(face, top);
    }

    QPainter& painter;
    bool idle;
};

}

// The mark must be at least 1: with no part the area stays empty and the scale divides by zero.
void PaintMachine(QPainter& painter, const QSize& size, int mark, bool idle) {
    QRectF area;
    for (const Part& part : parts)
        if (part.mark <= mark)
            area |= part.half.boundingRect();
    // The area covers right halves only, so its right edge is compared with half the width, but
    // its height with all of it. Mark 1 reaches 27.7 to the right and is 64 high; in a picture of
    // 100 by 100 the height decides, with a scale of 1.53. Later parts enlarge the area, so the
    // core shrinks as the machine grows.
    const double scale = 0.98 * std::min(size.width() / 2 / area.right(), size.height() / area.height());
    painter.translate(size.width() / 2.0, size.height() / 2.0);
    painter.scale(scale, scale);
    // From mark 3 on the machine is not even above and below the core: the mast reaches -49 but
    // the core only 32, which moves mark 3 down by 8.5.
    painter.translate(0, -area.center().y());
    for (const Part& part : parts)
        if (part.mark <= mark)
            Workshop(painter, idle).Build(part);
}

void PaintRing(QPainter& painter, const QSize& size, int step) {
    // The ring widens as it fades: at step 3 its radius is 38 in hundredths of the height, and the
    // light 0.6 for the narrow line and 0.24 for the wide one.
    const double part = step / 6.0, radius = 28 + 20 * part;
    painter.translate(size.width() / 2.0, size.height() / 2.0);
    painter.scale(size.height() / 100.0, size.height() / 100.0);
    QPolygonF ring;
    for (int corner = 0; corner < 6; ++corner)
        ring << QTransform().rotate(60 * corner).map(QPointF(0, -radius));
    painter.setBrush(Qt::NoBrush);
    // The wide, faint line comes first, so that the narrow one lies on it and seems to glow.
    for (const auto& [width, light] : {std::pair(6.0, 0.4), {2.0, 1.0}}) {
        painter.setPen(QPen(Faded(glow, light * (1.1 - part)), width));
        painter.drawPolygon(ring);
    }
}
