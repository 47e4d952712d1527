/*
 * Composes the game's icon and its wide banner from pictures that other painters make. Those draw
 * from the painter's origin to a given size, so Show moves the origin to a place, passes on that
 * place's size and restores the painter afterwards. What is drawn first lies at the back: the
 * ground and glow behind the icon's machine, the sky and the fleet behind the banner's horizon and
 * title.
 */
#include "art/core/FaceArt.h"

#include "art/core/MachineArt.h"
#include "art/core/QuorbArt.h"
#include "art/fleet/ShipArt.h"
#include "art/shared/Colours.h"
#include "art/shared/Painting.h"
#include "art/shared/Space.h"

namespace {

const QColor home("#4FE3D2");

// Places are in the banner's own units of 1280 by 480: middle is the centre in x, bottom the lower
// edge in y, and the height follows from the width.
struct Craft {
    int ship, stage;
    QColor tone;
    int middle, bottom, width;
};

// From the back to the front; the flagship flies through the ring of the last.
// clang-format off
const Craft fleet[] = {
    {8, 0, "#E8F0FF",  640, 442, 330},
    {2, 4, "#4FE08A",   87, 350, 144},
    {6, 4, "#4FE08A", 1195, 350, 144},
    {5, 3, "#5AA9FF",  233, 347, 160},
    {3, 4, "#FF4F6D", 1044, 347, 160},
    {4, 5, "#4FE08A",  389, 344, 172},
    {7, 6, "#FFA24A",  891, 344, 172},
    {1, 7, "#5AA9FF",  640, 328, 200},
};
// clang-format on

// A picture as a part of a larger one.
void Show(QPainter& painter, const QRect& place, auto paint, const auto&... details) {
    // The painters called here scale and move the painter and leave it so; without the restore
    // each picture would distort the next.
    painter.save();
    painter.translate(place.topLeft());
    paint(painter, place.size(), details...);
    painter.restore();
}

}

void PaintIcon(QPainter& painter, const QSize& size) {
    const int width = size.width();
    if (width < 40) // where a machine is a smudge
        return PaintQuorb(painter, size, false, home);
    // A line lies half on each side of its path, so the path moves in by that half: at a width of
    // 192 the line is 2 wide and its path 1 from the edge.
    const double line = std::max(1.0, width / 96.0), edge = line / 2;
    painter.setBrush(Falling(0, width, "#1B3158", "#05080F"));
    painter.setPen(QPen(Mixed("#05080F", home, 0.45), line));
    painter.drawRoundedRect(QRectF({}, size).adjusted(edge, edge, -edge, -edge), 0.22 * width, 0.22 * width);
    painter.setPen(Qt::NoPen);
    Show(painter, {{}, size}, PaintGlow, home);
    const int margin = width / 10;
    Show(painter, QRect({}, size).adjusted(margin, margin, -margin, -margin), PaintMachine, 1, false);
}

void PaintBanner(QPainter& painter, const QSize& size) {
    painter.scale(size.width() / 1280.0, size.height() / 480.0);
    Show(painter, {0, 0, 1280, 480}, PaintSky, "#5AA9FF");
    for (const auto& [ship, stage, tone, middle, bottom, width] : fleet) {
        const int height = width * 136 / 100;
        const QRect place(middle - width / 2, bottom - height, width, height);
        Show(painter, place.adjusted(-width / 4, 0, width / 4, width / 4), PaintGlow, tone);
        // The phase is given although it has a default, since a function passed on as a value
        // loses its defaults.
        Show(painter, place, PaintFlames, ship, stage, tone, 0);
        Show(painter, place, PaintShip, ship, stage, tone);
    }
    Show(painter, {-200, 148, 1680, 332}, PaintHorizon, "#2C8F8A");

    constexpr int spacing = 29;
    QFont font("Play");
    font.setPixelSize(64);
    font.setBold(true);
    font.setLetterSpacing(QFont::AbsoluteSpacing, spacing);
    painter.setFont(font);
    painter.setPen("#EAF2FF");
    // Qt adds the spacing after the last letter too, so the area is wider by as much and the
    // visible word stays centred on 640.
    painter.drawText(QRect(0, 400, 1280 + spacing, 70), Qt::AlignCenter, "QUORBS");
    // PaintQuorb sets no pen of its own and would outline its facets with the one of the title.
    painter.setPen(Qt::NoPen);
    Show(painter, {558, 384, 104, 104}, PaintQuorb, true, home); // covers the O
}
