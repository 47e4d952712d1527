/*
 * Paints the snake as something that glides, though the game moves it from cell to cell. paint
 * calls Follow first, which compares the snake with the one last seen and keeps in last and
 * swallowed what the step brought: a turn, a meal, the count of steps. Glide, the part of the step
 * that is done, then moves head, tail, food and bulges between cells. Mines that have risen belong
 * to the stored ground, which is painted again when they or the size change; rising ones are
 * painted each frame. The fills rely on a painter without a pen.
 */
#include "art/arcade/SnekCanvas.h"

#include <QPainter>
#include <QPainterPath>
#include <QQuickWindow>

#include <algorithm>
#include <cmath>
#include <numbers>

// All lengths are in cells, from the arena's centre to the right and down.
namespace {

constexpr double wall = 0.3;
constexpr double headSize = 0.56;
constexpr double smallQuorb = 0.58, bigQuorb = 1.05; // as large as they are eaten from

QPointF At(Snake::Cell cell) {
    return QPointF(cell.x, -cell.y);
}

QPointF Between(QPointF a, QPointF b, double share) {
    return a + share * (b - a);
}

double Length(QPointF way) {
    return std::hypot(way.x(), way.y());
}

// A mine that fills its cell. While it rises, the cell is marked and the mine pale.
void PaintObstacle(QPainter& painter, QPointF at, double risen = 1) {
    constexpr int spikes = 8;
    const double light = risen < 1 ? 0.5 : 1;
    const QRectF cell(at - QPointF(0.5, 0.5), QSizeF(1, 1));
    painter.fillRect(cell, Faded(danger, 0.2));
    if (risen < 1) {
        painter.setPen(QPen(Faded(danger, 0.8), 0.08));
        painter.setBrush(Qt::NoBrush);
        painter.drawRect(cell);
        painter.setPen(Qt::NoPen);
    }
    QPolygonF star;
    for (int corner = 0; corner < 2 * spikes; ++corner) {
        const double angle = std::numbers::pi * corner / spikes, radius = risen * (corner % 2 ? 0.32 : 0.54);
        star << at + radius * QPointF(std::sin(angle), std::cos(angle));
    }
    painter.setBrush(Faded(danger, light));
    painter.drawPolygon(star);
    PaintDisc(painter, at, 0.24 * risen, Faded(Mixed(danger, night, 0.85), light));
    PaintDisc(painter, at, 0.11 * risen, Faded(Mixed(danger, Qt::white, 0.6), light));
}

}

double SnekCanvas::CellSize() const {
    return std::min(width() / (Snake::columns + 2 * wall), height() / (Snake::rows + 2 * wall));
}

QPointF SnekCanvas::Eye() const {
    // Head() is in cells from the centre, so it is scaled and shifted here as paint does with its
    // painter.
    return boundingRect().center() + CellSize() * (Head() - 2.4 * At(game->snake.Heading())); // not in its way
}

// Notices when the head sets out for another cell.
void SnekCanvas::Follow() {
    const Snake& snake = game->snake;
    const Snake::Cell head = snake.Segments().front(), heading = snake.Heading();
    const std::size_t length = snake.Segments().size();
    // Between two steps there is nothing to note, and last must keep what the step brought.
    if (head == last.head && length == last.length)
        return;
    // If the head didn't move exactly one cell along its heading, as when it is put back to its
    // start, from becomes the new heading and PaintHead shows no turn.
    const bool goesOn = last.head + heading == head, ate = length > last.length && last.length > 0;
    // The right side is built in full before it replaces last, so last.food is still the food from
    // before this step, the one that was eaten if ate is set. steps goes back to 0 when the head
    // jumps to Cell().
    last = {.head = head,
            .from = goesOn ? last.heading : heading,
            .heading = heading,
            .length = length,
            .steps = goesOn || head != Snake::Cell() ? last.steps + 1 : 0,
            .ate = ate,
            .food = snake.CurrentFood(),
            .eaten = last.food};
    // Older bites move on before the new one is added, so that it starts at 0. A bite further back
    // than the snake is long is dropped: with 5 pieces, at 6.
    for (int& steps : swallowed)
        ++steps;
    if (ate)
        swallowed.push_back(0);
    std::erase_if(swallowed, [&](int steps) { return steps > static_cast<int>(length); });
}

QPointF SnekCanvas::Head() const {
    const std::vector<Snake::Cell>& pieces = game->snake.Segments();
    // pieces[0] is the cell that the head already holds in the game; it is drawn on its way there
    // from the cell before. A lone head comes from the vacated cell.
    return Between(At(pieces.size() > 1 ? pieces[1] : game->snake.Vacated()), At(pieces[0]), game->snake.Glide());
}

QImage SnekCanvas::Ground() const {
    const double density = window()->effectiveDevicePixelRatio(), cell = CellSize();
    QImage image((size() * density).toSize(), QImage::Format_RGB32);
    image.setDevicePixelRatio(density);
    image.fill(night);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    painter.translate(boundingRect().center());
    painter.scale(cell, cell);

    const QRectF field(-Snake::columns / 2.0, -Snake::rows / 2.0, Snake::columns, Snake::rows);
    painter.fillRect(field.adjusted(-wall, -wall, wall, wall), tone);
    painter.fillRect(field.adjusted(-wall / 2, -wall / 2, wall / 2, wall / 2), Mixed(night, tone, 0.3));
    const QColor light = Mixed(night, tone, 0.07), dark = Mixed(night, tone, 0.035);
    // The squares line up with At() for odd counts: 15 columns would start at -7.5, which puts the
    // first square's middle at -7.
    for (int x = 0; x < Snake::columns; ++x)
        for (int y = 0; y < Snake::rows; ++y)
            painter.fillRect(QRectF(field.x() + x, field.y() + y, 1, 1), (x + y) % 2 ? light : dark);
    for (const Snake::Cell obstacle : solid)
        PaintObstacle(painter, At(obstacle));
    return image;
}

void SnekCanvas::PaintFood(QPainter& painter) const {
    const double glide = game->snake.Glide();
    const auto radius = [](const Snake::Food& food) { return food.isBig ? bigQuorb : smallQuorb; };
    const Snake::Food& food = game->snake.CurrentFood();
    const QPointF at = At(food.cell);
    // New food grows for the length of one step: halfway, a small one has 0.65 of 0.58, about
    // 0.38, while the ring around a small eaten one is at 0.87.
    const double size = radius(food) * (last.ate ? std::lerp(0.3, 1.0, glide) : 1);

    QRadialGradient glow(at, 2 * size);
    glow.setStops({{0, Faded(gold, 0.5)}, {1, Faded(gold, 0)}});
    PaintDisc(painter, at, 2 * size, glow);
    QRadialGradient body(at, size, at - QPointF(0.3, 0.3) * size);
    body.setStops({{0, Qt::white}, {0.35, Mixed(gold, Qt::white, 0.5)}, {0.8, gold}, {1, Mixed(gold, night, 0.35)}});
    PaintDisc(painter, at, size, body);

    if (last.ate) {
        painter.setPen(QPen(Faded(gold, 1 - glide), 0.2 * (1 - glide)));
        PaintDisc(painter, At(last.eaten.cell), radius(last.eaten) * (1 + glide), Qt::NoBrush);
        painter.setPen(Qt::NoPen);
    }
}

// From the tip of the tail to the head, rounded at each turn.
void SnekCanvas::PaintBody(QPainter& painter) const {
    const std::vector<Snake::Cell>& pieces = game->snake.Segments();
    const QPointF vacated = At(game->snake.Vacated());
    const double glide = game->snake.Glide();
    QPolygonF cells;
    // A lone head is drawn 1 long: at a glide of 0.25 the tail ends 0.75 behind the vacated cell
    // and the head is 0.25 ahead of it. A body of n pieces is n - 1 long, so going from one piece
    // to two adds no length and the tail glides on even after that meal; from three pieces on it
    // waits.
    if (pieces.size() == 1) // a head has a tail too
        cells << vacated - (1 - glide) * At(last.from) << vacated;
    else if (last.ate && pieces.size() > 2) // it has just grown, and waits for the rest
        cells << At(pieces.back());
    else
        cells << Between(vacated, At(pieces.back()), glide);
    for (std::size_t piece = pieces.size() - 1; piece > 0; --piece)
        cells << At(pieces[piece]);
    cells << Head();

    QPolygonF way;
    std::vector<double> lengths; // from the tip
    const auto add = [&](QPointF point) {
        const double step = way.empty() ? 0 : Length(point - way.back());
        // Points closer than 0.02 are left out, as when the tail rests on the last piece and that
        // cell is listed twice. Equal points would leave band without a direction.
        if (way.empty() || step > 0.02) {
            lengths.push_back(way.empty() ? 0 : lengths.back() + step);
            way << point;
        }
    };
    add(cells.front());
    for (qsizetype corner = 1; corner + 1 < cells.size(); ++corner) {
        // A curve from the middle of one stretch to the middle of the next, pulled towards the
        // cell between: for (0, 0), (1, 0) and (1, 1) it starts at (0.5, 0), passes (0.875, 0.125)
        // and ends at (1, 0.5).
        const QPointF from = Between(cells[corner - 1], cells[corner], 0.5), to = Between(cells[corner], cells[corner + 1], 0.5);
        for (const double part : {0.0, 0.2, 0.4, 0.6, 0.8, 1.0})
            add(Between(Between(from, cells[corner], part), Between(cells[corner], to, part), part));
    }
    add(cells.back());
    if (way.size() < 2)
        return;

    const auto band = [&](double width) {
        QPolygonF left, right;
        for (qsizetype at = 0; at < way.size(); ++at) {
            const QPointF along = way[std::min(at + 1, way.size() - 1)] - way[std::max<qsizetype>(at - 1, 0)];
            const double fromTip = lengths[static_cast<std::size_t>(at)], fromHead = lengths.back() - fromTip;
            double half = width;
            // A bite lies steps + glide behind the head: with 2 steps and a glide of 0.5 it swells
            // the body 2.5 cells back, so it moves on without a jump when the next step begins.
            for (const int steps : swallowed)
                half += 0.14 * std::exp(-3 * std::pow(fromHead - steps - glide, 2));
            // Tapers over the last 4 cells, or over a shorter snake's whole length and 0.5 more.
            // On a long one, 1 cell from the tip leaves sqrt(1 / 4), half the width.
            half *= std::min(1.0, std::sqrt(fromTip / std::min(4.0, lengths.back() + 0.5)));
            const QPointF side = QPointF(-along.y(), along.x()) * half / Length(along);
            left << way[at] + side;
            right.prepend(way[at] - side);
        }
        return left + right;
    };
    const std::pair<double, QColor> layers[] = {
        {0.62, Faded(tone, 0.13)}, {0.42, Mixed(tone, night, 0.25)}, {0.3, tone}, {0.1, Mixed(tone, Qt::white, 0.55)}};
    for (const auto& [half, colour] : layers) {
        painter.setBrush(colour);
        painter.drawPolygon(band(half), Qt::WindingFill);
    }
}

void SnekCanvas::PaintHead(QPainter& painter) const {
    // The turn is finished after a third of the step.
    const QPointF look = Between(At(last.from), At(last.heading), std::min(1.0, 3 * game->snake.Glide()));
    const QPointF at = Head(), side(-look.y() / Length(look), look.x() / Length(look)), ahead(side.y(), -side.x());
    PaintDisc(painter, at, headSize + 0.3, Faded(tone, 0.18));
    PaintDisc(painter, at, headSize, Mixed(tone, night, 0.25));
    PaintDisc(painter, at + 0.02 * ahead, headSize - 0.08, Mixed(tone, Qt::white, 0.15));
    for (const double eye : {-0.27, 0.27}) {
        const QPointF place = at + 0.17 * ahead + eye * side;
        PaintDisc(painter, place, 0.24, Mixed(tone, night, 0.5));
        PaintDisc(painter, place, 0.2, Qt::white);
        // For a wish one cell long, 0.09 + 0.11 is just the 0.2 of the white, so the pupil touches
        // its edge and stays inside.
        PaintDisc(painter, place + 0.09 * At(game->snake.Wish()), 0.11, night); // so a tap is answered before it turns
    }
}

void SnekCanvas::paint(QPainter* painter) {
    Follow();
    std::vector<Snake::Cell> standing;
    for (const Snake::Obstacle& obstacle : game->snake.Obstacles())
        if (obstacle.rises == 0)
            standing.push_back(obstacle.cell);
    if (ground.deviceIndependentSize() != size() || solid != standing) {
        // Ground() paints the mines in solid, so this has to come first.
        solid = standing;
        ground = Ground();
    }
    painter->drawImage(0, 0, ground);

    painter->setRenderHint(QPainter::Antialiasing);
    painter->setPen(Qt::NoPen);
    painter->translate(boundingRect().center());
    painter->scale(CellSize(), CellSize());
    PaintFood(*painter);
    for (const auto& [cell, rises] : game->snake.Obstacles())
        if (rises > 0)
            PaintObstacle(*painter, At(cell), 1 - double(rises) / Snake::riseSteps);
    PaintBody(*painter);
    PaintHead(*painter);
    if (game->arcadeManager.StandsStill()) { // this is what it has hit
        painter->setPen(QPen(danger, 0.2));
        PaintDisc(*painter, At(game->snake.Segments().front()), 1, Qt::NoBrush);
    }
    // Where it begins, a ring leads the eye there.
    if (const double arrived = (last.steps + game->snake.Glide()) / 3; arrived < 1) {
        // Halfway, 1.5 steps in, the ring has shrunk to 2.4 and its strength to 0.4.
        painter->setPen(QPen(Faded(tone, 0.8 * (1 - arrived)), 0.15));
        PaintDisc(*painter, Head(), std::lerp(4, 0.8, arrived), Qt::NoBrush);
    }
}
