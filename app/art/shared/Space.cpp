#include "art/shared/Space.h"

#include "art/shared/Colours.h"

#include <QRandomGenerator>

#include <cmath>

namespace {

// The ground of all pages, with clouds of light in a colour that isn't transparent. They are soft, so they are painted small.
QImage Space(const QColor& colour) {
    constexpr int width = 90, height = 160;
    QImage image(width, height, QImage::Format_RGB32);
    QPainter painter(&image);
    QLinearGradient ground(0, 0, 0, height);
    ground.setColorAt(0, "#0B1730");
    ground.setColorAt(1, "#05080F");
    painter.fillRect(image.rect(), ground);

    QRandomGenerator random(5);
    painter.setPen(Qt::NoPen);
    for (int cloud = 0; cloud < 60; ++cloud) {
        const double along = random.bounded(1.0), radius = 12 + random.bounded(30.0); // in a band from the left up to the right
        const QPointF at(width * along, height * (0.62 - 0.5 * along) + random.bounded(60.0) - 30);
        QRadialGradient light(at, radius);
        light.setColorAt(0, Faded(colour, 0.02f * colour.alphaF()));
        light.setColorAt(1, Faded(colour, 0));
        painter.setBrush(light);
        painter.drawEllipse(at, radius, radius);
    }
    return image;
}

}

// Faint stars, the same ones at any size. A bright one would read as a point or an accent among words, so it stands beside
// the pages, in a window that has room for more than two.
void PaintSky(QPainter& painter, const QSize& size, const QColor& colour) {
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    painter.drawImage(QRect({}, size), Space(colour));

    QRandomGenerator random(7);
    for (int star = 0; star < 150; ++star) {
        const double y = random.bounded(1.0) * size.height(), x = random.bounded(1.0) * size.width();
        const double drawn = std::pow(random.bounded(1.0), 4);
        const bool isAlone = std::abs(x - size.width() / 2.0) > 0.875 * size.height();
        const double brightness = isAlone ? drawn : 0;
        const double radius = (0.5 + 0.5 * brightness) * std::min(size.width(), size.height()) / 400;
        painter.setBrush(Faded("#C8DCFF", 0.18 + 0.12 * drawn + 0.5 * brightness));
        painter.drawEllipse(QPointF(x, y), radius, radius);
    }
}

// The limb of a dark planet in the light of the sun behind it.
void PaintHorizon(QPainter& painter, const QSize& size, const QColor& colour) {
    const double width = size.width();
    const double radius = 1.4 * width;
    const double top = 0.14 * width; // room for the air
    const QPointF centre(width / 2, top + radius);

    QRadialGradient air(centre, radius + top);
    const double edge = radius / (radius + top);
    air.setColorAt(edge, Faded(colour, 0.55f));
    air.setColorAt(edge + (1 - edge) * 0.15, Faded(colour, 0.25f));
    air.setColorAt(edge + (1 - edge) * 0.45, Faded(colour, 0.07f));
    air.setColorAt(1, Faded(colour, 0));
    painter.fillRect(QRect({}, size), air);

    QRadialGradient ground(centre, radius);
    ground.setColorAt(0.75, "#05080F");
    ground.setColorAt(0.95, Mixed("#05080F", colour, 0.05f));
    ground.setColorAt(1, Mixed("#05080F", colour, 0.28f));
    painter.setBrush(ground);
    painter.setPen(QPen(colour, std::sqrt(width) / 13));
    painter.drawEllipse(centre, radius, radius);
}

// A breath of light behind a ship.
void PaintGlow(QPainter& painter, const QSize& size, const QColor& colour) {
    painter.scale(size.width(), size.height());
    QRadialGradient light(0.5, 0.5, 0.5);
    for (const float at : {0.0f, 0.2f, 0.4f, 0.6f, 0.8f, 1.0f})
        light.setColorAt(at, Faded(colour, 0.3f * (1 - at) * (1 - at)));
    painter.fillRect(QRectF(0, 0, 1, 1), light);
}
