#include "art/academy/BadgeArt.h"

#include "art/shared/Colours.h"
#include "art/shared/Pieces.h"
#include "base/Numbered.h"
#include "mechanisms/Counts.h"

#include <cmath>
#include <numbers>

namespace {

struct Medal {
    int points; // of its edge
    double depth;
    double turn; // of the motif, in degrees
    std::vector<Piece> motif;
};

// clang-format off
const Medal loopers{16, 3, 0, {
    {Ink::Light, 8, {{0, 0}, {11, -11}, {22, -9}, {27, 0}, {22, 9}, {11, 11}, {0, 0},
                     {-11, -11}, {-22, -9}, {-27, 0}, {-22, 9}, {-11, 11}, {0, 0}}, 1, true}}};

const Medal ofMilestone{6, 6.4, 0, {}}; // with room for its number

const Table<Medal, badgeCount> ofBadges = {{
    {6, 6.4, 0, { // workers
        {Ink::Own, 5, {{20, 23}, {-15, -14}}, 1, false, true},
        {Ink::Light, 6.5, {{-28, 1}, {-23, -13}, {-14, -22}, {-5, -26}}, 1, true, true}}},
    {12, 4, 0, { // innovation
        {Ink::Light, 0, {{0, -23}, {12, -19}, {16, -7}, {11, 4}, {7, 12}, {-7, 12}, {-11, 4}, {-16, -7}, {-12, -19}}, 1, true},
        {Ink::Dark, 2.4, {{-5, 11}, {-7, -4}, {0, 1}, {7, -4}, {5, 11}}},
        {Ink::Own, 3.6, {{-6.5, 17}, {6.5, 17}}},
        {Ink::Own, 3.6, {{-4, 23}, {4, 23}}}}},
    {8, 5, 0, { // tinkering
        {Ink::Light, 0, {{-5.5, -27}, {5.5, -27}, {7.5, -16}, {-7.5, -16}}, 8},
        {Ink::Light, 9, {{18, 0}, {12.7, 12.7}, {0, 18}, {-12.7, 12.7}, {-18, 0}, {-12.7, -12.7}, {0, -18}, {12.7, -12.7}, {18, 0}}, 1, true},
        {Ink::Own, 0, {{0, -9}, {7.8, -4.5}, {7.8, 4.5}, {0, 9}, {-7.8, 4.5}, {-7.8, -4.5}}}}},
    loopers,
    {10, 5, 0, { // efficiency
        {Ink::Light, 0, {{6, -28}, {-16, 4}, {-3, 4}, {-8, 28}, {16, -6}, {3, -6}}}}},
    {6, 9, 40, { // engineering
        {Ink::Own, 0, {{0, 14}, {6, 17}, {0, 31}, {-6, 17}}},
        {Ink::Own, 0, {{8, -2}, {17, 10}, {16, 18}, {7, 12}}, 1, false, true},
        {Ink::Light, 0, {{0, -30}, {8, -18}, {9.5, -4}, {7, 13}, {-7, 13}, {-9.5, -4}, {-8, -18}}, 1, true},
        {Ink::Dark, 0, {{4.5, -9}, {0, -4.5}, {-4.5, -9}, {0, -13.5}}, 1, true}}},
    {24, 3, 0, { // momentum
        {Ink::Own, 5, {{0, -26}, {0, -20}}},
        {Ink::Own, 5, {{17, -17}, {19, -19}}},
        {Ink::Light, 5.5, {{21, 3}, {14.8, 17.8}, {0, 24}, {-14.8, 17.8}, {-21, 3}, {-14.8, -11.8}, {0, -18}, {14.8, -11.8}, {21, 3}}, 1, true},
        {Ink::Own, 0, {{0, 3}, {0, -12}, {10, -8}, {14.5, 3}}},
        {Ink::Light, 3.6, {{0, -10}, {0, 3}, {9, 3}}}}},
    {8, 9, 0, { // impactful
        {Ink::Own, 0, {{-3, -15}, {0, -32}, {3, -15}}, 8},
        {Ink::Light, 0, {{0, -21}, {11, -7}, {7, 13}, {0, 21}, {-7, 13}, {-11, -7}}},
        {Ink::Own, 0, {{0, -21}, {11, -7}, {7, 13}, {0, 21}, {3, -3}}}}},
    {12, 7, 0, { // researchers
        {Ink::Light, 3.6, {{0, -28}, {7.6, -19.8}, {10.5, 0}, {7.6, 19.8}, {0, 28}, {-7.6, 19.8}, {-10.5, 0}, {-7.6, -19.8}, {0, -28}}, 3, true},
        {Ink::Own, 0, {{0, -6.5}, {6.5, 0}, {0, 6.5}, {-6.5, 0}}, 1, true}}},
    loopers,
    {10, 8, 45, { // stimpack
        {Ink::Light, 3, {{0, 16}, {0, 33}}},
        {Ink::Light, 4, {{0, -16}, {0, -28}}},
        {Ink::Light, 4.5, {{-8, -29}, {8, -29}}},
        {Ink::Light, 0, {{-9, -17}, {9, -17}, {9, 12}, {4, 18}, {-4, 18}, {-9, 12}}},
        {Ink::Own, 0, {{-5.5, -5}, {5.5, -5}, {5.5, 10.5}, {2.5, 14}, {-2.5, 14}, {-5.5, 10.5}}},
        {Ink::Light, 4.5, {{-13, -17}, {13, -17}}}}},
}};
// clang-format on

const QColor night("#0A101C");

// A cut edge around the enamel, which reaches as far as `field`.
void PaintBody(QPainter& painter, const Medal& medal, const QColor& colour, double field) {
    QPolygonF edge, ring;
    for (int step = 0; step <= 2 * medal.points; ++step) {
        const double angle = std::numbers::pi * step / medal.points;
        const QPointF out(std::sin(angle), -std::cos(angle));
        edge << (48 - step % 2 * medal.depth) * out;
        ring << field * out;
    }
    painter.setBrush(Faded(Qt::black, 0.4));
    painter.drawPolygon(edge.translated(0, 2));
    for (int side = 0; side < 2 * medal.points; ++side) {
        const QPointF along = edge[side + 1] - edge[side];
        const double light = (along.x() - 0.5 * along.y()) / std::hypot(along.x(), along.y()); // from above and the left
        const QColor facet = Mixed(colour, light > 0 ? QColor(Qt::white) : night, 0.5 * std::abs(light));
        painter.setPen(QPen(facet, 0.4)); // no gaps
        painter.setBrush(facet);
        painter.drawPolygon(QPolygonF{{edge[side], edge[side + 1], ring[side + 1], ring[side]}});
    }

    QLinearGradient rim(0, -field, 0, field);
    rim.setColorAt(0, Mixed(colour, night, 0.5));
    rim.setColorAt(1, Mixed(colour, Qt::white, 0.6));
    QRadialGradient enamel(QPointF(0, -0.3 * field), 1.3 * field);
    enamel.setColorAt(0, Mixed(night, colour, 0.5));
    enamel.setColorAt(1, Mixed(night, colour, 0.08));
    painter.setPen(QPen(QBrush(rim), 2.5));
    painter.setBrush(enamel);
    painter.drawEllipse(QPointF(), field, field);
    painter.setPen(Qt::NoPen);
}

}

void PaintBadge(QPainter& painter, const QSize& size, int badge, const QColor& colour) {
    const Medal& medal = badge == 0 ? ofMilestone : ofBadges[badge];
    painter.translate(size.width() / 2.0, size.height() / 2.0);
    painter.scale(size.width() / 100.0, size.height() / 100.0);
    const double field = 41 - medal.depth;
    PaintBody(painter, medal, colour, field);
    PaintPieces(painter, medal.motif, colour, QTransform::fromScale(field / 37, field / 37).rotate(medal.turn));
}
