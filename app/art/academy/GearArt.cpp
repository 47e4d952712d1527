/*
 * Paints one of 22 pieces of gear as flat vector art. A constant table holds each item as a list
 * of layered pieces plus a tilt, and small helpers turn a few numbers into mirrored shapes,
 * curves, discs, rings and stars while that table is built. PaintGear picks an item by its place
 * in the table, fits the painter to the wanted size and hands pieces, colour and tilt to
 * PaintPieces. Coordinates are centred on 0, 0 with y growing downwards, and 100 units span the
 * picture each way. The table fills its vectors at program start, so PaintGear must not run from
 * another file's static initialiser.
 */
#include "art/academy/GearArt.h"

#include "art/shared/Pieces.h"

#include <algorithm>
#include <cmath>

namespace {

using enum Ink;
using Points = std::vector<QPointF>;

// An item carries no name or number: its place in the table is its identity, counted from 1. A new
// one belongs at the end, since inserting it earlier would shift the number of everything after
// it.
struct Item {
    // Items are drawn upright and tilted as a whole; positive turns clockwise. This also lets long
    // ones use the diagonal: the plasma cutter's star reaches down to y = 59, past the edge at 50,
    // but at 45 degrees that point lands near -42, 42.
    double turn; // in degrees
    // Order matters, as the table counts on later pieces covering earlier ones. The scanner's dark
    // disc of radius 23 over a light one of 27 leaves a light rim 4 wide.
    std::vector<Piece> pieces;
};

// Both halves of what is alike on both sides; of those that are not joined, each is a piece.
Piece Both(Ink ink, const Points& half, bool curved = false) {
    // Width 0 marks a filled shape, not a stroke, and the last value asks for the mirrored half.
    // Halves are given with x at 0 or more; one that starts and ends at x = 0 meets its mirror
    // image there, as in the helmet, while the jetpack's flames stay apart.
    return {ink, 0, half, 1, curved, true};
}

// The same mirroring for strokes. Width counts across the line, half to each side: the jetpack's
// tanks, 25 wide at x = 21, span 8.5 to 33.5, which is why their light caps have corners at
// exactly those values.
Piece BothLines(Ink ink, double width, const Points& half, bool curved = false) {
    return {ink, width, half, 1, curved, true};
}

// A smoothed line without a mirror image, so its points must describe the whole shape. With width
// 0 it gives a filled, rounded shape instead, as for the palm of the gloves.
Piece Curve(Ink ink, double width, const Points& points) {
    return {ink, width, points, 1, true};
}

Piece Disc(Ink ink, QPointF at, double radius) {
    return {ink, 2 * radius, {at, at + QPointF(0.01, 0)}};
}

// The radius runs to the middle of the stroke, so radius 5 with width 5 covers 2.5 to 7.5 from the
// centre. A flat below 1 squeezes only the height, which makes the headlamp's strap an ellipse.
Piece Ring(Ink ink, double width, QPointF at, double radius, double flat = 1) {
    Points points;
    // Twelve steps of 30 degrees need 13 points: the last falls on the first again and closes the
    // line, which would otherwise have a gap at the top left.
    for (int corner = 0; corner <= 12; ++corner) {
        const double angle = M_PI * corner / 6;
        // Corner 0 is at the top and the rest follow clockwise. The corners sit slightly outside
        // the radius because the middle of each side lies nearer the centre: 1.035 times the
        // cosine of 15 degrees is about 1, so the sides touch the wanted circle.
        points.push_back(at + 1.035 * radius * QPointF(std::sin(angle), -flat * std::cos(angle)));
    }
    return {ink, width, points, 1, true};
}

// Inner is the depth of the notches as a share of the radius; smaller values give sharper tips.
Piece Star(Ink ink, QPointF at, double radius, int tips, double inner = 0.45) {
    Points points;
    // Tips and notches alternate, hence two corners per tip. No closing point is repeated here,
    // unlike in Ring, because the result is filled.
    for (int corner = 0; corner < 2 * tips; ++corner) {
        const double angle = M_PI * corner / tips;
        // Even corners are tips and odd ones notches, starting with a tip straight up. The
        // shield's star, radius 23 around 0, -1 with 5 tips, begins at 0, -24 and goes on 36
        // degrees later at radius 10.35, near 6.1, -9.4.
        points.push_back(at + (corner % 2 ? inner : 1) * radius * QPointF(std::sin(angle), -std::cos(angle)));
    }
    return {ink, 0, points};
}

// clang-format off
const Item items[] = {
    {0, { // helmet
        BothLines(Own, 16, {{37, -12}, {37, 6}}),
        Both(Steel, {{0, 24}, {29, 24}, {35, 42}, {0, 42}}),
        Both(Light, {{0, -46}, {28, -46}, {42, -26}, {42, 10}, {30, 32}, {0, 32}}, true),
        Both(Own, {{0, -30}, {28, -30}, {36, -12}, {32, 12}, {20, 22}, {0, 22}}, true),
        Both(Dark, {{0, -25}, {25, -25}, {31, -11}, {27, 10}, {18, 17}, {0, 17}}, true),
        Curve(Light, 4, {{-20, -2}, {-20, -14}, {-8, -18}}),
        Disc(Light, {17, 6}, 2),
        {Own, 5, {{-24, 37}, {24, 37}}}}},
    {0, { // gloves
        {Light, 12, {{-15, -4}, {-18, -26}}},
        {Light, 12, {{-4, -6}, {-5, -36}}},
        {Light, 12, {{8, -6}, {9, -35}}},
        {Light, 12, {{19, -2}, {23, -24}}},
        {Light, 14, {{-14, 18}, {-33, 0}}},
        Curve(Light, 0, {{-24, -10}, {28, -10}, {26, 10}, {22, 34}, {-16, 34}, {-26, 14}}),
        {Own, 7, {{-14, -2}, {18, -2}}},
        {Own, 0, {{-19, 24}, {23, 24}, {28, 46}, {-24, 46}}},
        {Dark, 3, {{-18, 32}, {22, 32}}}}},
    {0, { // boots
        {Own, 0, {{-28, 24}, {42, 24}, {44, 40}, {10, 40}, {6, 35}, {-6, 35}, {-8, 40}, {-28, 40}}},
        {Light, 0, {{-26, -34}, {12, -34}, {13, -2}, {34, 6}, {42, 16}, {42, 28}, {-28, 28}}},
        {Own, 0, {{-30, -46}, {16, -46}, {15, -30}, {-29, -30}}},
        {Steel, 0, {{26, 4}, {34, 6}, {42, 16}, {42, 28}, {24, 28}}},
        {Own, 6, {{-22, -14}, {10, -14}}},
        {Own, 6, {{-22, 4}, {16, 4}}},
        Disc(Light, {2, -14}, 5), Disc(Light, {6, 4}, 5)}},
    {0, { // jetpack
        Both(Beam, {{12, 30}, {30, 30}, {28, 42}, {21, 52}, {14, 42}}, true),
        Both(Light, {{16, 30}, {26, 30}, {21, 46}}, true),
        Both(Steel, {{14, 18}, {28, 18}, {33, 32}, {9, 32}}),
        Curve(Steel, 6, {{-14, -28}, {-12, -46}, {12, -46}, {14, -28}}),
        Both(Steel, {{0, -24}, {12, -24}, {12, 16}, {0, 16}}),
        BothLines(Own, 25, {{21, -24}, {21, 12}}),
        Both(Light, {{8.5, -24}, {12, -36}, {21, -44}, {30, -36}, {33.5, -24}}),
        BothLines(Dark, 3, {{13, 4}, {29, 4}}),
        Disc(Light, {0, -6}, 6),
        Disc(Own, {0, -6}, 3)}},
    {0, { // air tank
        Curve(Steel, 5, {{-4, -36}, {34, -44}, {42, -10}, {36, 20}}),
        Curve(Light, 0, {{26, 14}, {46, 14}, {46, 34}, {26, 34}}),
        {Steel, 0, {{-16, -38}, {-4, -38}, {-4, -26}, {-16, -26}}},
        {Light, 6, {{-20, -42}, {0, -42}}},
        {Own, 40, {{-10, -8}, {-10, 24}}},
        {Light, 0, {{-30, -6}, {10, -6}, {10, 22}, {-30, 22}}},
        Ring(Own, 5, {-15, 6}, 7),
        {Own, 4, {{-3, 6}, {3, 5}, {4, 9}, {-3, 16}, {5, 16}}}}},
    {0, { // tool belt
        {Steel, 8, {{-27, 0}, {-27, -26}}},
        {Steel, 7, {{-34, -42}, {-34, -34}, {-27, -28}, {-20, -34}, {-20, -42}}},
        {Light, 6, {{27, 0}, {27, -30}}},
        {Steel, 0, {{14, -44}, {36, -44}, {42, -34}, {36, -28}, {14, -28}}},
        Curve(Own, 15, {{-42, -10}, {0, 4}, {42, -10}}),
        Both(Light, {{16, 2}, {38, -4}, {38, 30}, {30, 36}, {18, 36}, {16, 34}}),
        Both(Own, {{15, 0}, {39, -6}, {39, 8}, {27, 18}, {15, 12}}),
        Both(Light, {{0, -14}, {13, -14}, {13, 10}, {0, 10}}),
        Both(Dark, {{0, -8}, {7, -8}, {7, 4}, {0, 4}})}},
    {0, { // headlamp
        Ring(Steel, 8, {0, -22}, 36, 0.45),
        Both(Beam, {{0, 4}, {14, 4}, {44, 48}, {0, 48}}),
        Curve(Own, 10, {{-36, -22}, {-32, -4}, {0, -2}, {32, -4}, {36, -22}}),
        Both(Steel, {{0, -20}, {18, -20}, {18, 14}, {0, 14}}, true),
        Disc(Own, {0, 0}, 17),
        Disc(Light, {0, 0}, 12)}},
    {45, { // plasma cutter
        Curve(Steel, 7, {{0, -40}, {0, -56}, {22, -52}, {30, -34}}),
        Both(Beam, {{0, 8}, {9, 8}, {7, 26}, {0, 50}}),
        Both(Steel, {{0, -8}, {12, -8}, {7, 12}, {0, 12}}),
        {Own, 28, {{0, -38}, {0, -14}}},
        {Light, 6, {{-11, -12}, {11, -12}}},
        {Dark, 3.5, {{-8, -24}, {8, -24}}},
        {Dark, 3.5, {{-8, -33}, {8, -33}}},
        Star(Light, {0, 44}, 15, 8, 0.35)}},
    {0, { // rock drill
        {Steel, 8, {{-24, -40}, {24, -40}}},
        Both(Own, {{0, -42}, {11, -42}, {20, -32}, {20, -6}, {0, -6}}),
        Both(Steel, {{0, -8}, {24, -8}, {24, 2}, {0, 2}}),
        Both(Light, {{0, 2}, {20, 2}, {0, 48}}),
        {Dark, 3.5, {{-17, 8}, {13, 16}}},
        {Dark, 3.5, {{-12, 20}, {8, 27}}},
        {Dark, 3, {{-7, 31}, {4, 36}}},
        {Dark, 4, {{-8, -28}, {8, -28}}},
        {Dark, 4, {{-8, -19}, {8, -19}}}}},
    {0, { // shield
        Both(Light, {{0, -46}, {18, -38}, {38, -36}, {38, 2}, {28, 26}, {0, 47}}),
        Both(Own, {{0, -37}, {17, -30}, {30, -29}, {30, 1}, {22, 20}, {0, 37}}),
        Star(Light, {0, -1}, 23, 5)}},
    {0, { // grapple
        Curve(Own, 6, {{0, -30}, {0, -46}, {-28, -46}, {-32, -26}, {-44, -22}}),
        BothLines(Light, 8, {{0, 30}, {24, 34}, {38, 20}, {36, 0}}, true),
        Both(Light, {{28, 2}, {37, -12}, {44, 4}}),
        {Light, 10, {{0, -14}, {0, 36}}},
        Both(Light, {{0, 10}, {8, 24}, {0, 46}}),
        Ring(Steel, 7, {0, -24}, 9),
        {Own, 8, {{-7, -4}, {7, -4}}}}},
    {-24, { // flare gun
        Curve(Steel, 5, {{-10, 8}, {-8, 28}, {12, 26}, {12, 8}}),
        {Steel, 0, {{-34, 0}, {-12, 0}, {-15, 34}, {-38, 34}}},
        {Own, 0, {{-40, -18}, {-34, -24}, {12, -24}, {12, 10}, {-36, 10}}},
        {Dark, 4, {{-26, -8}, {0, -8}}},
        {Light, 0, {{8, -28}, {20, -28}, {20, 14}, {8, 14}}},
        Star(Own, {36, -7}, 19, 8, 0.5),
        Star(Light, {36, -7}, 11, 8, 0.5)}},
    {0, { // scanner
        {Steel, 6, {{22, -30}, {22, -45}}},
        Both(Own, {{0, -34}, {28, -34}, {34, -28}, {34, 24}, {20, 46}, {0, 46}}),
        Disc(Light, {0, -4}, 27),
        Disc(Dark, {0, -4}, 23),
        {Beam, 0, {{0, -4}, {0, -26}, {9, -24}, {16, -20}}},
        Ring(Own, 2.5, {0, -4}, 12),
        Disc(Light, {-10, 5}, 3),
        Disc(Light, {0, 36}, 5)}},
    {0, { // compass
        Ring(Steel, 5, {0, -42}, 5),
        Disc(Own, {0, 2}, 43),
        Disc(Light, {0, 2}, 35),
        Disc(Dark, {0, 2}, 31),
        {Light, 4, {{0, -24}, {0, -20}}}, {Light, 4, {{0, 24}, {0, 28}}}, {Light, 4, {{-26, 2}, {-22, 2}}}, {Light, 4, {{22, 2}, {26, 2}}},
        {Own, 0, {{15, -24}, {8, 6}, {-8, -2}}},
        {Light, 0, {{-15, 28}, {8, 6}, {-8, -2}}},
        Disc(Steel, {0, 2}, 4)}},
    {0, { // translator
        {Own, 0, {{-36, -8}, {-16, 0}, {-42, 18}}},
        {Own, 44, {{-23, -22}, {3, -22}}},
        {Light, 5.5, {{-20, -9}, {-10, -35}, {0, -9}}},
        {Light, 5, {{-16, -17}, {-4, -17}}},
        {Light, 0, {{18, 34}, {38, 26}, {43, 50}}},
        {Light, 42, {{0, 20}, {24, 20}}},
        Ring(Own, 5, {2, 21}, 7),
        {Own, 5, {{2, 7}, {2, 34}}},
        {Own, 5, {{18, 10}, {28, 20}, {18, 31}}},
        Disc(Own, {31, 32}, 3)}},
    {0, { // seed capsule
        {Dark, 50, {{0, -16}, {0, 16}}},
        Both(Steel, {{0, 14}, {25, 14}, {25, 24}, {0, 24}}),
        Curve(Own, 6, {{0, 18}, {-2, 6}, {0, -6}}),
        Both(Own, {{1, -2}, {1, -2}, {4, -20}, {21, -22}, {20, -4}}, true),
        Both(Light, {{0, -47}, {14, -45}, {28, -34}, {28, -26}, {0, -26}}),
        Both(Light, {{0, 47}, {14, 45}, {28, 34}, {28, 22}, {0, 22}}),
        {Own, 5, {{-18, 33}, {18, 33}}},
        {Light, 3, {{-20, -16}, {-20, 10}}}}},
    {0, { // water still
        Curve(Steel, 9, {{-16, 0}, {-16, -34}, {-8, -42}, {22, -42}, {28, -34}, {28, -14}}),
        Disc(Light, {-16, 16}, 28),
        Disc(Dark, {-16, 16}, 23),
        Curve(Own, 0, {{-38, 16}, {6, 16}, {6, 28}, {-6, 38}, {-26, 38}, {-38, 28}}),
        Disc(Light, {-22, 22}, 3), Disc(Light, {-10, 28}, 2.5),
        Curve(Own, 0, {{28, -12}, {28, -12}, {36, 6}, {28, 14}, {20, 6}}),
        {Light, 0, {{15, 20}, {41, 20}, {37, 45}, {19, 45}}},
        {Own, 0, {{18, 29}, {38, 29}, {35, 42}, {21, 42}}}}},
    {0, { // radio
        {Steel, 5, {{24, -12}, {6, -42}}},
        Disc(Light, {6, -42}, 5),
        Curve(Own, 4, {{20, -46}, {25, -40}, {22, -32}}),
        Curve(Own, 4, {{-8, -46}, {-13, -40}, {-10, -32}}),
        {Own, 0, {{-40, -16}, {40, -16}, {45, -11}, {45, 39}, {40, 44}, {-40, 44}, {-45, 39}, {-45, -11}}},
        Disc(Light, {-19, 14}, 21),
        Disc(Dark, {-19, 14}, 17),
        Ring(Steel, 3, {-19, 14}, 10),
        Disc(Steel, {-19, 14}, 4),
        {Light, 0, {{9, -6}, {38, -6}, {38, 10}, {9, 10}}},
        {Own, 3, {{28, -3}, {28, 7}}},
        Disc(Light, {16, 27}, 7), Disc(Light, {33, 27}, 7)}},
    {0, { // cryo flask
        Both(Steel, {{0, -38}, {12, -38}, {12, -26}, {0, -26}}),
        Both(Light, {{0, -47}, {18, -47}, {18, -35}, {0, -35}}),
        Both(Own, {{0, -30}, {14, -30}, {32, -18}, {32, 40}, {25, 47}, {0, 47}}),
        {Light, 4, {{0, 0}, {0, -21}}, 6},
        {Light, 4, {{-6, -19}, {0, -12}, {6, -19}}, 6},
        {Light, 6, {{-21, 35}, {21, 35}}}}},
    {0, { // holo map
        Both(Steel, {{0, 34}, {16, 34}, {26, 46}, {0, 46}}),
        {Beam, 0, {{-42, 10}, {42, 4}, {8, 36}, {-8, 36}}},
        {Own, 0, {{-45, -28}, {-15, -38}, {-15, 2}, {-45, 12}}},
        {Light, 0, {{-15, -38}, {15, -28}, {15, 12}, {-15, 2}}},
        {Own, 0, {{15, -28}, {45, -38}, {45, 2}, {15, 12}}},
        {Dark, 3.5, {{-36, -2}, {-28, -10}}},
        {Dark, 3.5, {{-20, -14}, {-9, -12}}},
        {Dark, 3.5, {{0, -8}, {10, -6}}},
        {Light, 5, {{25, -22}, {36, -12}}}, {Light, 5, {{35, -25}, {26, -9}}}}},
    {30, { // magnet
        Curve(Own, 20, {{-25, -8}, {-25, 14}, {-21, 32}, {0, 40}, {21, 32}, {25, 14}, {25, -8}}),
        Both(Light, {{14, -26}, {36, -26}, {36, -6}, {14, -6}}),
        BothLines(Own, 4.5, {{25, -33}, {25, -41}}),
        BothLines(Own, 4.5, {{12, -32}, {7, -38}})}},
    {45, { // star key
        {Light, 9, {{0, -4}, {0, 50}}},
        {Light, 8, {{0, 48}, {16, 48}}},
        {Light, 8, {{0, 32}, {13, 32}}},
        Star(Own, {0, -26}, 30, 5, 0.5),
        Disc(Light, {0, -26}, 9),
        Disc(Dark, {0, -26}, 5)}},
};
// clang-format on

}

// Expects the painter's origin at the top left of the area to fill. The painter's transform is
// changed and not put back here, so a caller that paints more afterwards has to save and restore
// it.
void PaintGear(QPainter& painter, const QSize& size, int piece, const QColor& colour) {
    // Piece counts from 1, and the lower bound of 1 keeps the subtraction from wrapping. 0 gives
    // the helmet and anything above 22 the star key; a negative number also ends at the star key,
    // as the cast makes it huge before the clamp.
    const Item& item = items[std::clamp<std::size_t>(static_cast<std::size_t>(piece), 1, std::size(items)) - 1];
    // The move must come before the scaling, or it would be scaled as well: at 200 by 200 the
    // centre would land at 200, 200 instead of 100, 100.
    painter.translate(size.width() / 2.0, size.height() / 2.0);
    // Width and height scale separately, so a size that isn't square stretches the item.
    painter.scale(size.width() / 100.0, size.height() / 100.0);
    // The tilt goes along as a transform of its own, in the 100-unit space, rather than being set
    // on the painter.
    PaintPieces(painter, item.pieces, colour, QTransform().rotate(item.turn));
}
