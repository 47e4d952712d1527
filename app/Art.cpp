/*
 * Turns a text id into a painted image of the requested size. requestImage splits the id into a
 * name and a colour, clears an image and picks a painter by the name: the sky, the horizon or the
 * glow from here, the ships and astronauts from their own headers, or else a picture from the
 * table of symmetrical shapes. A picture goes through Draw, which has Path build both halves from
 * the right one and then fills or strokes them. The functions here count on a painter that comes
 * antialiased and without a pen. Random places come from fixed seeds, so the sky doesn't change
 * from one request to the next.
 */
#include "Art.h"

#include "AstronautArt.h"
#include "ShipArt.h"

#include <QPainter>
#include <QPainterPath>
#include <QRandomGenerator>

#include <cmath>
#include <map>
#include <vector>

namespace {

enum class Paint {
    Line, Fill, Tint, Light, // in the colour asked for; a tint is a breath of it, a light nearly white
    Pane,                    // a tint with a line around it
};

// The right half of a shape, in points from the middle axis and from the top; the left half is its mirror image. A half
// that begins on the axis is joined to its image.
struct Shape {
    Paint paint;
    // There must be at least one, since Path looks at the first. Its x decides whether the halves
    // are joined.
    std::vector<QPointF> points;
};

// The shapes are painted in their order, so a light comes after the fill that it lies on.
struct Picture {
    // The grid that the points are measured in, which is stretched to the size asked for. In a
    // grid 24 wide, x runs from 0 to 12; points that stay within 11 leave room for half the width
    // of a line.
    QSizeF size;
    std::vector<Shape> shapes;
};

// The key is the whole name in the id. An outline that should close away from the axis repeats its
// first point, as the squares of "menu" do; a fill is closed by itself.
const std::map<QString, Picture> pictures = {
    {"hexagon", {{24, 26}, {
        {Paint::Pane, {{0, 1}, {11, 7}, {11, 19}, {0, 25}}},
    }}},
    {"diamond", {{24, 24}, {
        {Paint::Fill, {{0, 3}, {6, 3}, {11, 9}, {0, 22}}},
        {Paint::Light, {{0, 9}, {5, 9}, {0, 20}}},
    }}},
    {"token", {{24, 24}, {
        {Paint::Fill, {{0, 2}, {5, 3}, {9, 7}, {10, 12}, {9, 17}, {5, 21}, {0, 22}}},
        {Paint::Light, {{0, 7}, {4.3, 9.5}, {4.3, 14.5}, {0, 17}}},
    }}},
    {"lock", {{24, 24}, {
        {Paint::Line, {{0, 3}, {3, 4}, {5, 7}, {5, 11}}},
        {Paint::Fill, {{0, 11}, {8, 11}, {8, 21}, {0, 21}}},
    }}},
    {"expand", {{24, 24}, {{Paint::Line, {{0, 15}, {7, 8}}}}}},
    {"collapse", {{24, 24}, {{Paint::Line, {{0, 9}, {7, 16}}}}}},

    {"rise", {{24, 24}, {{Paint::Fill, {{0, 3}, {9, 13}, {3.5, 13}, {3.5, 21}, {0, 21}}}}}},

    // of gains
    {"levelPoint", {{24, 24}, {{Paint::Fill, {{0, 2}, {3, 8.5}, {10, 9.2}, {4.8, 14}, {6.3, 21}, {0, 17.3}}}}}},
    {"modPoint", {{24, 24}, {
        {Paint::Pane, {{0, 1}, {10, 6.5}, {10, 17.5}, {0, 23}}},
        {Paint::Fill, {{0, 6}, {5.5, 9}, {5.5, 15}, {0, 18}}},
    }}},
    {"arcadePoint", {{24, 24}, {
        {Paint::Fill, {{0, 2}, {3, 3}, {4, 6}, {3, 9}, {1, 10}, {1, 15}, {8, 15}, {9, 21}, {0, 21}}},
    }}},
    {"heart", {{24, 24}, {{Paint::Fill, {{0, 7}, {2, 4.5}, {5.5, 3}, {9, 4.5}, {10.5, 8.5}, {8, 14}, {0, 21.5}}}}}},

    // of what installs raise
    {"quorb", {{24, 24}, {
        {Paint::Fill, {{0, 3}, {5, 5}, {8.5, 9}, {8.5, 15}, {5, 19}, {0, 21}}},
        {Paint::Light, {{0, 7}, {3.5, 8.5}, {4.5, 12}, {3.5, 15.5}, {0, 17}}},
    }}},
    {"shard", {{24, 24}, {
        {Paint::Fill, {{0, 1}, {4.5, 8}, {3.5, 19}, {0, 23}}},
        {Paint::Light, {{0, 6}, {1.8, 9}, {1.4, 17}, {0, 19}}},
        {Paint::Fill, {{6.5, 10}, {9.5, 14}, {8.5, 20}, {5.5, 21}}},
    }}},
    {"research", {{24, 24}, {
        {Paint::Line, {{0, 3}, {4, 3}}},
        {Paint::Line, {{2.5, 3}, {2.5, 9}, {8.5, 19}, {7.5, 21.5}, {0, 21.5}}},
        {Paint::Fill, {{0, 14}, {4, 14}, {7, 19.5}, {0, 19.8}}},
    }}},
    {"academy", {{24, 24}, {
        {Paint::Fill, {{0, 4}, {11, 9}, {0, 14}}},
        {Paint::Line, {{6, 13}, {6, 17}, {3, 19}, {0, 19.5}}},
    }}},
    {"material", {{24, 24}, {
        {Paint::Line, {{0, 2}, {9, 7}, {9, 17}, {0, 22}}},
        {Paint::Line, {{9, 7}, {0, 12}}},
        {Paint::Tint, {{0, 2}, {9, 7}, {0, 12}}},
    }}},
    {"operation", {{24, 24}, {
        {Paint::Line, {{0, 2}, {0, 8}}},
        {Paint::Fill, {{0, 8}, {6, 8}, {4.5, 13}, {0, 22}}},
        {Paint::Line, {{8, 21.5}, {10.5, 21.5}}},
    }}},

    {"offline", {{24, 24}, {
        {Paint::Line, {{0, 4}, {4, 4.6}, {8, 6.6}, {11, 9.5}}},
        {Paint::Line, {{0, 9}, {3.5, 9.7}, {6.5, 12}}},
        {Paint::Line, {{3.5, 15}, {0, 18.5}, {3.5, 22}}},
    }}},

    // places
    {"generators", {{24, 24}, {
        {Paint::Pane, {{0, 1}, {10, 6.5}, {10, 17.5}, {0, 23}}},
        {Paint::Fill, {{0, 8}, {3.5, 10}, {3.5, 14}, {0, 16}}},
    }}},
    {"fleet", {{24, 24}, {
        {Paint::Pane, {{0, 1}, {3, 7}, {3.5, 12}, {10, 18}, {10, 20}, {0, 19}}},
        {Paint::Line, {{2.5, 19.5}, {2.5, 22.5}}},
    }}},
    {"upgrades", {{24, 24}, {
        {Paint::Line, {{0, 3}, {8, 10}}},
        {Paint::Line, {{0, 9}, {8, 16}}},
        {Paint::Line, {{0, 15}, {8, 22}}},
    }}},
    {"menu", {{24, 24}, {
        {Paint::Line, {{3, 3}, {10, 3}, {10, 10}, {3, 10}, {3, 3}}},
        {Paint::Line, {{3, 14}, {10, 14}, {10, 21}, {3, 21}, {3, 14}}},
    }}},
    {"chip", {{24, 24}, {
        {Paint::Line, {{0, 5}, {7, 5}, {7, 19}, {0, 19}}},
        {Paint::Fill, {{0, 9}, {3, 9}, {3, 15}, {0, 15}}},
        {Paint::Line, {{7, 9}, {10.5, 9}}},
        {Paint::Line, {{7, 15}, {10.5, 15}}},
        {Paint::Line, {{3, 5}, {3, 1.5}}},
        {Paint::Line, {{3, 19}, {3, 22.5}}},
    }}},
    {"player", {{24, 24}, {
        {Paint::Line, {{0, 2}, {3, 3.2}, {4.5, 6.5}, {3, 9.8}, {0, 11}}},
        {Paint::Line, {{0, 14}, {5, 14.6}, {8.5, 17.5}, {9.5, 22}, {0, 22}}},
    }}},
    {"settings", {{24, 24}, {
        {Paint::Line, {{0, 1}, {1.9, 1.2}, {2.2, 4}, {4.2, 4.8}, {6.3, 3}, {9, 5.7}, {7.2, 7.8}, {8, 9.8}, {10.8, 10.1},
                       {10.8, 13.9}, {8, 14.2}, {7.2, 16.2}, {9, 18.3}, {6.3, 21}, {4.2, 19.2}, {2.2, 20}, {1.9, 22.8}, {0, 23}}},
        {Paint::Line, {{0, 8.5}, {2.5, 9.5}, {3.5, 12}, {2.5, 14.5}, {0, 15.5}}},
    }}},
};

// The order is reversed so that the image ends where the right half begins. {0, 15}, {7, 8}
// becomes {-7, 8}, {0, 15}, and with the right half after it the line runs from one side to the
// other without a break.
QPolygonF Mirrored(const std::vector<QPointF>& points) {
    QPolygonF image;
    for (auto point = points.rbegin(); point != points.rend(); ++point)
        image << QPointF(-point->x(), point->y());
    return image;
}

QPainterPath Path(const Shape& shape) {
    const QPolygonF right(QList<QPointF>(shape.points.begin(), shape.points.end()));
    QPainterPath path;
    // Only the first point counts. In "material", the line from {9, 7} to {0, 12} ends on the axis
    // but begins off it, so it becomes two strokes that meet there. Joining those would draw a
    // line across from {0, 12} to {9, 7} all the same, but in "menu" it would tie the left square
    // to the right one.
    if (right.first().x() == 0) {
        path.addPolygon(Mirrored(shape.points) + right);
    } else {
        path.addPolygon(Mirrored(shape.points));
        path.addPolygon(right);
    }
    return path;
}

// The alpha replaces the one that the colour had and isn't multiplied by it. A caller that wants
// to keep the transparency of a colour has to work it in itself.
QColor Faded(QColor colour, float alpha) {
    colour.setAlphaF(alpha);
    return colour;
}

// A share of 0 gives a and 1 gives b; a channel of 0.5 mixed with white by 0.6 becomes 0.5 + 0.6 *
// 0.5 = 0.8. The result is opaque, whatever the alpha of the two.
QColor Mixed(const QColor& a, const QColor& b, float share) {
    return QColor::fromRgbF(a.redF() + share * (b.redF() - a.redF()), a.greenF() + share * (b.greenF() - a.greenF()),
                            a.blueF() + share * (b.blueF() - a.blueF()));
}

void Draw(QPainter& painter, const Shape& shape, const QColor& colour) {
    const QPainterPath path = Path(shape);
    switch (shape.paint) {
    case Paint::Pane:
        // The tint goes first, so that the line lies on top of it with its full colour.
        painter.fillPath(path, Faded(colour, 0.2f));
        [[fallthrough]];
    case Paint::Line:
        // The width is in units of the grid and grows with the picture: at 48 pixels for a grid of
        // 24, a line is 3.2 pixels wide.
        painter.strokePath(path, QPen(colour, 1.6, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        break;
    case Paint::Fill:
        painter.fillPath(path, colour);
        break;
    case Paint::Tint:
        painter.fillPath(path, Faded(colour, 0.2f));
        break;
    case Paint::Light:
        painter.fillPath(path, Mixed(colour, Qt::white, 0.6f));
    }
}

// The ground of all pages, with clouds of light in a colour that isn't transparent. They are soft, so they are painted small.
QImage Space(const QColor& colour) {
    // DrawSky stretches this to the size of the page, so the clouds keep their place relative to
    // it and take the same work at any size.
    constexpr int width = 90, height = 160;
    QImage image(width, height, QImage::Format_RGB32);
    QPainter painter(&image);
    QLinearGradient ground(0, 0, 0, height);
    ground.setColorAt(0, "#0B1730");
    ground.setColorAt(1, "#05080F");
    painter.fillRect(image.rect(), ground);

    // The seed is fixed, or the clouds would move whenever the image is asked for again. Another
    // draw in the loop would shift all clouds after it.
    QRandomGenerator random(5);
    painter.setPen(Qt::NoPen);
    for (int cloud = 0; cloud < 60; ++cloud) {
        const double along = random.bounded(1.0), radius = 12 + random.bounded(30.0); // in a band from the left up to the right
        // The middle of the band falls from 0.62 * 160 = 99 at the left edge to 0.12 * 160 = 19 at
        // the right, and a cloud lies up to 30 above or below it.
        const QPointF at(width * along, height * (0.62 - 0.5 * along) + random.bounded(60.0) - 30);
        QRadialGradient light(at, radius);
        // One cloud is barely visible; the light comes from many that overlap. The alpha of the
        // colour is multiplied in here because Faded would drop it, so a colour of half alpha
        // gives clouds of 0.01.
        light.setColorAt(0, Faded(colour, 0.02f * colour.alphaF()));
        light.setColorAt(1, Faded(colour, 0));
        painter.setBrush(light);
        painter.drawEllipse(at, radius, radius);
    }
    return image;
}

// Few faint stars, the same ones at any size.
void DrawSky(QPainter& painter, const QSize& size, const QColor& colour) {
    // Without this, the few pixels of the ground would show as blocks when they are enlarged.
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    painter.drawImage(QRect({}, size), Space(colour));

    QRandomGenerator random(7);
    for (int star = 0; star < 100; ++star) {
        // Places are drawn as shares of the size, which keeps the pattern when the size changes.
        const QPointF at(random.bounded(1.0) * size.width(), random.bounded(1.0) * size.height());
        const bool behindFigures = at.y() < 0.24 * size.height(); // where a bright one would read as a point
        // A star behind the figures draws no number here. That depends on its share of the height
        // alone, so the sequence stays the same at any size. The fourth power keeps bright stars
        // rare: a draw of 0.5 gives 0.06, and one of 0.9 gives 0.66.
        const double brightness = behindFigures ? 0 : std::pow(random.bounded(1.0), 4);
        // If the shorter side is 800 pixels, the radius goes from 1 for the faintest star to 2 for
        // the brightest.
        const double radius = (0.5 + 0.5 * brightness) * std::min(size.width(), size.height()) / 400;
        painter.setBrush(Faded("#C8DCFF", static_cast<float>(0.2 + 0.6 * brightness)));
        painter.drawEllipse(at, radius, radius);
    }
}

// The limb of a dark planet in the light of the sun behind it.
void DrawHorizon(QPainter& painter, const QSize& size, const QColor& colour) {
    // All lengths follow from the width, and the height only decides how much of the planet is
    // seen. At a width of 1000 the radius is 1400 and the limb lies 140 below the top in the
    // middle, and about 232 below it at the sides.
    const double width = size.width();
    const double radius = 1.4 * width;
    const double top = 0.14 * width; // room for the air
    const QPointF centre(width / 2, top + radius);

    QRadialGradient air(centre, radius + top);
    // The share of the gradient at which the air begins, 1.4 / 1.54 or about 0.91. The stops after
    // it are shares of what remains up to 1, which is reached at the top edge in the middle.
    const double edge = radius / (radius + top);
    air.setColorAt(edge, Faded(colour, 0.55f));
    air.setColorAt(edge + (1 - edge) * 0.15, Faded(colour, 0.25f));
    air.setColorAt(edge + (1 - edge) * 0.45, Faded(colour, 0.07f));
    air.setColorAt(1, Faded(colour, 0));
    painter.fillRect(QRect({}, size), air);

    // This is painted after the air, whose first colour also fills the inside of the limb and has
    // to be covered. The ground is dark up to three quarters of the radius and brightens towards
    // the limb.
    QRadialGradient ground(centre, radius);
    ground.setColorAt(0.75, "#05080F");
    ground.setColorAt(0.95, Mixed("#05080F", colour, 0.05f));
    ground.setColorAt(1, Mixed("#05080F", colour, 0.28f));
    painter.setBrush(ground);
    painter.setPen(QPen(colour, width / 250));
    painter.drawEllipse(centre, radius, radius);
}

// A breath of light behind a ship.
void DrawGlow(QPainter& painter, const QSize& size, const QColor& colour) {
    // In a unit square the light is round; on an image that isn't square it becomes an ellipse
    // that touches all four sides.
    painter.scale(size.width(), size.height());
    QRadialGradient light(0.5, 0.5, 0.5);
    // A gradient is linear between its stops, so six of them follow the curve: 0.3 in the middle,
    // 0.19 at 0.2, 0.11 at 0.4 and nothing at the rim. The soft end leaves no visible edge.
    for (const float at : {0.0f, 0.2f, 0.4f, 0.6f, 0.8f, 1.0f})
        light.setColorAt(at, Faded(colour, 0.3f * (1 - at) * (1 - at)));
    painter.fillRect(QRectF(0, 0, 1, 1), light);
}

}

QImage Art::requestImage(const QString& id, QSize* size, const QSize& requestedSize) {
    const QString name = id.section('/', 0, 0);
    // The id has the colour without its "#", which would begin the fragment of an address.
    // "heart/FF0000" is a red heart; with eight digits, the first two are the alpha.
    const QColor colour("#" + id.section('/', 1));
    *size = requestedSize.expandedTo({1, 1}); // an item may ask before it has its size
    // The sky covers its whole image and needs no alpha, while the others are laid over what is
    // behind them.
    QImage image(*size, name == "sky" ? QImage::Format_RGB32 : QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);

    const QStringList words = name.split('-'); // "ship-3-1" is ship 3 at stage 1, "flames-3-1-2" her flames in phase 2
    // A part that is absent or no number counts as 0, so "ship-3" is ship 3 at stage 0. The first
    // word needs no such care, since even an empty name splits into one.
    const auto number = [&](int at) { return words.value(at).toInt(); };
    if (name == "sky") {
        DrawSky(painter, *size, colour);
    } else if (words[0] == "ship") {
        PaintShip(painter, *size, number(1), number(2), colour);
    } else if (words[0] == "flames") {
        PaintFlames(painter, *size, number(1), number(2), colour, number(3));
    } else if (words[0] == "silhouette") {
        PaintSilhouette(painter, *size, number(1), number(2), colour);
    } else if (words[0].startsWith("Astronaut")) {
        PaintAstronaut(painter, *size, name);
    } else if (name == "glow") {
        DrawGlow(painter, *size, colour);
    } else if (name == "horizon") {
        DrawHorizon(painter, *size, colour);
    } else {
        const auto picture = pictures.find(name);
        if (picture == pictures.end()) {
            qWarning() << "there is no picture" << name;
            // The caller still gets an image of the size it was told, with nothing on it.
            return image;
        }
        const QSizeF& grid = picture->second.size;
        painter.scale(size->width() / grid.width(), size->height() / grid.height());
        // The move comes after the scaling and is therefore in units of the grid; it puts x = 0 on
        // the middle axis. At 48 by 48 for a grid of 24, the point {5, 3} lands on (34, 6) and its
        // image on (14, 6).
        painter.translate(grid.width() / 2, 0);
        for (const Shape& shape : picture->second.shapes)
            Draw(painter, shape, colour);
    }
    return image;
}
