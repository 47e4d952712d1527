/*
 * Paints a shop card from a table of scenes. PaintCard looks up the scene, has Face draw the upper
 * picture into an image of its own, and lays that on a second image that holds the whole card,
 * where it fades into the ground. The finished image then fills a rounded outline on the caller's
 * painter, and the frame and, from firstGrand on, two corner ornaments go on top. The look steers
 * every stage: how the face is dimmed, the colour of the ground, the width of the line and the ink
 * of the frame.
 */
#include "art/shops/CardArt.h"

#include "art/shared/Colours.h"
#include "art/shops/Scenery.h"
#include "shops/DiamondShop.h"

#include <QPainterPath>

#include <cmath>
#include <span>

namespace {

using enum Motif;
// Short names that keep the rows of the table narrow: A takes the first ink of the scene, B the
// second.
constexpr Scene::Ink A = Scene::First, B = Scene::Second;

// clang-format off
const Table<Scene, DiamondShop::cardCount> faces = {{
    // sky, two inks; then layers: motif, ink, x, y, size, count, turn
    {"#1B3A78", "#FFC95A", "#4FA8FF", { // Alpha
        {Rays, A, 0, 8, 105, 22}, {Sun, A, 0, 6, 17}, {Planet, B, 0, 132, 118, 0, 42}}},
    {"#27205E", "#5FE0FF", "#FF8E4F", { // Beta
        {Orbits, A, 0, -2, 72, 3, -14}, {Sun, B, 23, -9, 11}, {Sun, A, -19, 3, 17}}},
    {"#07506B", "#6FD8FF", "#B8FFF0", { // Ceti
        {Rays, B, -30, -70, 150, 26, 5}, {Cloud, A, 0, 0, 70}, {Whale, A, 52, -30, 15, 0, 8}, {Whale, A, -6, 0, 54, 0, 6}}},
    {"#7A3450", "#FFC16B", "#FF8FA3", { // Delta
        {Cloud, B, 0, 25, 90}, {Planet, B, 50, -26, 11}, {Pyramid, A, -48, 19, 22}, {Pyramid, A, 50, 22, 17}, {Ridge, A, 0, 32, 5, 6},
        {Pyramid, A, 0, 12, 48}}},
    {"#123F4A", "#7DF0C8", "#F5E7A1", { // Epsilon
        {Cloud, A, -40, 20, 70}, {Ringed, A, 0, -2, 30, 6, -18}, {Planet, B, -58, -30, 5}}},
    {"#6B1620", "#FFB02E", "#FF4A2E", { // Fenix
        {Cloud, B, 0, 0, 85}, {Rays, A, 0, -6, 70, 18}, {Wings, A, 0, 4, 62, 8}, {Bird, A, 0, -1, 37}}},
    {"#0D3B24", "#7CFF6B", "#E4FF8A", { // Gamma
        {Cloud, A, 0, 0, 60}, {Comet, B, 0, -2, 55, 0, -32}, {Comet, B, 0, -2, 55, 0, 148}, {Orbits, A, 0, -2, 44, 4, 58},
        {Sun, A, 0, -2, 10}}},
    {"#8A3A0A", "#FFD23F", "#FF7A1F", { // Helion
        {Rays, B, 0, -2, 110, 32}, {Petals, B, 0, -2, 45, 18}, {Petals, A, 0, -2, 37, 18, 10}, {Sun, A, 0, -2, 22}}},
    {"#4A1450", "#FF7A59", "#FFD98A", { // Ixion
        {Comet, A, -12, -22, 52, 0, -8}, {Comet, A, -12, 22, 52, 0, -8}, {Comet, B, 0, -2, 60, 0, -8}, {Cloud, A, -16, 0, 62},
        {Wheel, B, -16, 0, 37, 16, 6}}},
    {"#3A2552", "#FFD9B0", "#C8553D", { // Juno
        {Planet, A, 30, 6, 50, 13, -12}, {Planet, B, -34, -18, 9}, {Planet, A, -56, 8, 5}, {Planet, A, -64, -32, 3}}},
    {"#16357A", "#FFF1B8", "#4C8DFF", { // Kappa
        {Cloud, B, 0, 15, 90}, {Crescent, A, 0, -14, 25}, {Star, A, 13, -19, 8, 4}, {Sea, B, 0, 18, 30}}},
    {"#3B1F7A", "#FFD98A", "#B79CFF", { // Lyra
        {Cloud, B, 0, 0, 75}, {Orbits, B, 0, 0, 74, 2, 12}, {Lyre, A, 0, -2, 37}, {Star, B, 50, -27, 13, 4}, {Star, B, -52, -18, 8, 4}}},
    {"#6E1B45", "#FF9CC8", "#FFE9A8", { // Miko
        {Cloud, A, 0, 0, 80}, {Petals, A, -56, 20, 15, 5, 20}, {Petals, A, 57, -26, 12, 5, 40}, {Petals, A, 0, -2, 41, 6, 30},
        {Petals, A, 0, -2, 33, 6}, {Star, B, 0, -2, 14, 12}}},
    {"#0B2B4A", "#5CFFB8", "#A56BFF", { // Nora
        {Aurora, B, 20, -12, 85, 3, -6}, {Aurora, A, -6, 2, 95, 1, 4}, {Ridge, A, 0, 30, 18, 7}, {Ridge, B, 0, 42, 12, 9}}},
    {"#26102E", "#FFB05C", "#FF4F8B", { // Omega
        {BlackHole, A, 0, -2, 22, 0, -12}}},
    {"#1F3F8F", "#E8F4FF", "#6BC6FF", { // Pegasus
        {Cloud, B, 10, 0, 85}, {Comet, B, 30, 18, 26, 0, -28}, {Comet, B, -50, -16, 22, 0, -28}, {Comet, A, -28, 16, 66, 0, -28}}},
    {"#0A4148", "#4FE3D2", "#FFF3A8", { // Qoru
        {Cloud, A, 0, -2, 70}, {Atom, A, 0, -2, 46, 3}, {Sun, A, 0, -2, 10}}},
    {"#10287A", "#7FB8FF", "#E0EEFF", { // Rigel
        {Rays, A, 0, -2, 100, 16}, {Star, A, 0, -2, 45, 8}, {Star, B, -55, -24, 9, 4}, {Star, B, 56, 16, 11, 4}}},
    {"#341A5E", "#FF7AD9", "#5FE0FF", { // Sigma
        {Cloud, A, -40, 15, 60}, {Cloud, B, 40, -20, 60}, {Helix, A, 0, -2, 92, 17, -16}}},
    {"#2A3550", "#FFF06B", "#8FA8D9", { // Typhon
        {Bolt, B, -44, -6, 26, 0, 8}, {Bolt, B, 46, -4, 22, 0, -22}, {Galaxy, B, 0, -50, 75, 3}, {Sea, B, 0, 26, 26}, {Bolt, A, 2, -8, 38}}},
    {"#0F5560", "#B5F5FF", "#FFD36B", { // Utopia
        {Sun, B, 34, -14, 13}, {Halo, A, 0, 28, 68, 24}, {Towers, A, 0, 28, 52, 6}, {Sea, A, 0, 28, 26}}},
    {"#4A0F2E", "#FFB52E", "#FF4F6D", { // Vex
        {Rays, B, 0, -2, 100, 28}, {Eye, A, 0, -2, 58, 36}}},
    {"#23124F", "#B6FF4F", "#C77DFF", { // Xeno
        {Cloud, A, 0, 5, 70}, {Crystal, B, -44, 20, 22, 0, -38}, {Crystal, B, 46, 20, 20, 0, 42}, {Crystal, A, -22, 10, 32, 0, -22},
        {Crystal, A, 23, 12, 29, 0, 24}, {Crystal, A, 0, -2, 42}, {Ridge, B, 0, 40, 9, 8}}},
    {"#5A3A8A", "#A8C4FF", "#FFD9A0", { // Zion
        {Rays, B, 0, -28, 110, 24}, {Ridge, A, 0, 26, 16, 5}, {Peak, A, 0, 16, 40}, {Star, B, 0, -32, 14, 4}}},

    {"#1E1260", "#FFB8F0", "#6B9CFF", { // Andromeda
        {Halo, A, 0, -2, 70, 24}, {Galaxy, A, 0, -2, 76, 3, -18}, {Star, B, -58, -28, 9, 4}, {Star, A, 58, 22, 7, 4}}},
    {"#4A0E3E", "#FF6BD0", "#FFD36B", { // Beerus
        {Rays, A, 0, -2, 115, 36}, {Halo, B, 0, -2, 41, 16}, {Crescent, B, -60, -2, 11, 0, 23}, {Crescent, B, 60, -2, 11, 0, 203},
        {Eclipse, A, 0, -2, 26}, {Star, B, 19, -21, 17, 4}}},
    {"#6B1414", "#FFD36B", "#DDE8FF", { // Centurion
        {Rays, A, 0, -2, 115, 28}, {Halo, A, 0, -2, 40, 16}, {Wings, A, 0, 8, 68, 10}, {Sword, B, 0, -3, 42}}},
    {"#0C3F52", "#5CF2E0", "#FF9CE0", { // Dahl
        {Rays, A, 0, -2, 115, 32}, {Halo, A, 0, -2, 62, 32}, {Petals, A, 0, -2, 52, 20}, {Petals, B, 0, -2, 41, 16, 11},
        {Petals, A, 0, -2, 29, 12}, {Petals, B, 0, -2, 18, 8, 22}, {Sun, A, 0, -2, 5}}},
    {"#1D5A8F", "#FFF0C2", "#7DF0B0", { // Elysium
        {Rays, A, 0, -14, 120, 28}, {Aurora, B, 0, 14, 100, 2}, {Halo, A, 0, -2, 43, 16}, {Peak, B, -58, 12, 9, 0, 180},
        {Towers, A, -58, 3, 11, 2}, {Peak, B, 58, -2, 8, 0, 180}, {Towers, A, 58, -10, 10, 2}, {Peak, B, 0, 22, 20, 0, 180},
        {Towers, A, 0, 2, 30, 4}}},
    {"#4A2A0C", "#FFD04F", "#FF8A4F", { // Ferrick
        {Rays, A, 0, -2, 115, 28}, {Wheel, B, -58, 14, 25, 12}, {Wheel, B, 58, -18, 25, 12, 10}, {Eclipse, B, 0, -2, 36},
        {Halo, A, 0, -2, 43, 16}, {Crown, A, 0, 0, 29}}},
}};
// clang-format on

constexpr int firstGrand = 25;
// The body of a card that isn't owned, the body of a closed one, the plain frame, and the metal of
// the grand cards. The first also serves as the veil over an unpaid face.
const QColor ground("#0F1828"), low("#0A101C"), edge("#1C2A44"), gold("#FFD36B");

// Light that runs over metal.
QLinearGradient Foil(const QSize& size, const QColor& first, const QColor& second) {
    // From corner to corner of the given size, so the bright stops at 0 and 0.7 cross a frame
    // diagonally.
    QLinearGradient foil(0, 0, size.width(), size.height());
    foil.setStops(
        {{0, Mixed(first, Qt::white, 0.7)}, {0.25, first}, {0.5, second}, {0.7, Mixed(first, Qt::white, 0.6)}, {1, second}});
    return foil;
}

// Only a hint of what it shows, in the colours of the night.
void Darken(QImage& image) {
    // Each pixel is read and written as a QRgb, so the image must have a 32-bit format, as the one
    // from Face has.
    for (int y = 0; y < image.height(); ++y)
        for (QRgb& pixel : std::span(reinterpret_cast<QRgb*>(image.scanLine(y)), static_cast<std::size_t>(image.width()))) {
            const int grey = qGray(pixel);
            // The divisors keep blue strongest and every sum within a byte without clamping: grey
            // 0 gives (8, 13, 24), 100 gives (28, 38, 57) and 255 gives (59, 76, 109).
            pixel = qRgb(8 + grey / 5, 13 + grey / 4, 24 + grey / 3);
        }
}

QImage Face(const QSize& size, const Scene& scene, CardLook look) {
    // A new QImage holds undefined pixels, so the scene has to cover the whole rectangle.
    QImage face(size, QImage::Format_RGB32);
    QPainter painter(&face);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    PaintScene(painter, face.rect(), scene);
    if (look == CardLook::Unpaid)
        painter.fillRect(face.rect(), Faded(ground, 0.3));
    // Painting must be over before Darken writes to the pixels directly.
    painter.end();
    if (look == CardLook::Closed)
        Darken(face);
    return face;
}

// The ornament is drawn for the left corner and mirrored by a negative scale for the right one.
// The brush follows the same transform, so foil shines alike on both sides. Nothing here sets a
// pen or smoothing: both are the caller's.
void PaintCorners(QPainter& painter, const QRectF& frame, double unit, const QBrush& ink) {
    painter.setBrush(ink);
    for (const double side : {-1, 1}) {
        painter.save();
        painter.translate(side > 0 ? frame.topLeft() : frame.topRight());
        painter.scale(side * unit, unit);
        painter.drawPolygon(QPolygonF{{{3, 3}, {34, 3}, {12, 7}, {16, 16}, {7, 12}, {3, 34}}});
        painter.restore();
    }
}

}

// The card must be a valid index of the table. Lengths are in units of 1/164 of the width, so a
// card looks the same at any size.
void PaintCard(QPainter& painter, const QSize& size, int card, CardLook look) {
    const Scene& scene = faces[card];
    const bool isOwned = look == CardLook::Owned, isClosed = look == CardLook::Closed, isGrand = card >= firstGrand;
    const double unit = size.width() / 164.0, line = std::round((isOwned || (isGrand && !isClosed) ? 2 : 1) * unit);
    const QColor below = isOwned ? Mixed(ground, scene.sky, 0.55) : isClosed ? low : ground;

    QImage whole(size, QImage::Format_RGB32);
    whole.fill(below);
    QPainter on(&whole);
    const int height = size.width() * 5 / 8;
    on.drawImage(0, 0, Face({size.width(), height}, scene, look));
    // The last fifth of the face goes over to the colour beneath it, so no seam shows. At a width
    // of 328 the face is 205 high and the fade starts at 164.
    QLinearGradient fade(0, 0.8 * height, 0, height);
    fade.setStops({{0, Faded(below, 0)}, {1, below}});
    on.fillRect(0, 0, size.width(), height, fade);
    if (isOwned) {
        QLinearGradient sheen(0, 0.1 * size.height(), size.width(), 0.9 * size.height());
        const QColor none = Faded(Qt::white, 0), light = Faded(Qt::white, 0.07);
        // Stops only 0.005 apart give the two slanting bands, a broad and a narrow one, edges that
        // are sharp but not jagged.
        sheen.setStops(
            {{0.5, none}, {0.505, light}, {0.62, light}, {0.625, none}, {0.66, none}, {0.665, light}, {0.7, light}, {0.705, none}});
        on.fillRect(whole.rect(), sheen);
    }
    // The image is used as a brush below, so its own painter has to finish first.
    on.end();

    const QColor dull = Mixed(ground, gold, isClosed ? 0.25 : 0.6);
    // Owned cards shine, in gold if grand and otherwise in their scene's two inks. A grand card
    // that isn't owned keeps a dull gold, fainter when closed. Of the rest, a payable one has a
    // hint of its first ink.
    const QBrush ink = isOwned                     ? (isGrand ? Foil(size, gold, "#D98A1F") : Foil(size, scene.first, scene.second))
                       : isGrand                   ? QBrush(dull)
                       : look == CardLook::Payable ? QBrush(Mixed(edge, scene.first, 0.45))
                                                   : QBrush(edge);
    // A stroke lies half on each side of its path. Moved in by half a line, all of it stays within
    // the card: a line of 4 covers 0 to 4.
    const QRectF frame = QRectF(whole.rect()).adjusted(line / 2, line / 2, -line / 2, -line / 2);
    QPainterPath outline;
    outline.addRoundedRect(frame, 13 * unit, 13 * unit);
    // As a texture the image starts at the painter's origin, where the outline lies too, so this
    // rounds the corners without a clip path.
    painter.fillPath(outline, whole);
    painter.strokePath(outline, QPen(ink, line));
    if (isGrand)
        PaintCorners(painter, frame.adjusted(3 * unit, 3 * unit, -3 * unit, 0), unit, ink);
}
