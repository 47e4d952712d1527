/*
 * Draws crafts that are even on both sides, from parts whose shapes are given as right halves.
 * Each of the public functions that paint builds a Drawing for one call: its constructor picks the
 * parts of the stage, places their copies, measures them and scales the painter to fit, then one
 * Draw method paints, and the destructor gives the painter back as it was. Shapes go from the
 * module's own measure through their place into the craft's measure, in which light, insets and
 * gaps are worked out. A half that starts at an x of exactly 0 is joined to its mirror image, and
 * several steps depend on that zero.
 */
#include "art/shared/Craft.h"

#include "art/shared/Colours.h"

#include <QPainter>

#include <algorithm>
#include <cmath>
#include <utility>

namespace craft {

namespace {

constexpr QColor night(13, 21, 40);

// Above zero if b points clockwise from a on the screen, as y grows downwards.
double Cross(QPointF a, QPointF b) {
    return a.x() * b.y() - a.y() * b.x();
}

double Length(QPointF a) {
    return std::hypot(a.x(), a.y());
}

// Signed: above zero for corners that run clockwise on the screen. A mirrored place flips the
// sign, which Inset has to allow for.
double Area(const Points& p) {
    double area = 0;
    for (int i = 0; i < p.size(); ++i)
        area += Cross(p[i], p[(i + 1) % p.size()]);
    return area / 2;
}

// What of the polygon lies beyond a line across the direction.
Points Beyond(const Points& p, QPointF direction, double line) {
    Points kept;
    for (int i = 0; i < p.size(); ++i) {
        const QPointF a = p[i], b = p[(i + 1) % p.size()];
        const double beyondA = QPointF::dotProduct(a, direction) - line;
        const double beyondB = QPointF::dotProduct(b, direction) - line;
        // A corner right on the line is kept here and makes the product below zero-free of a
        // crossing, so it is not added twice.
        if (beyondA >= 0)
            kept << a;
        // With 3 beyond at one end and -1 at the other, the cut lies three quarters of the way
        // along.
        if (beyondA * beyondB < 0)
            kept << a + (b - a) * (beyondA / (beyondA - beyondB));
    }
    return kept;
}

Points Between(const Points& p, QPointF direction, double from, double to) {
    // The upper limit is a lower one in the opposite direction, hence both minus signs.
    return Beyond(Beyond(p, direction, from), -direction, -to);
}

// Measures the bounding box and not the corners, so it is exact for the directions (1, 0) and (0,
// 1) that are used here, but not for slanted ones.
std::pair<double, double> Extent(const Points& p, QPointF direction) {
    const QRectF bounds = p.boundingRect();
    return {QPointF::dotProduct(bounds.topLeft(), direction), QPointF::dotProduct(bounds.bottomRight(), direction)};
}

Points Left(const Points& half, const QTransform& place) {
    // The left factor applies first: the half is mirrored across its module's own axis and then
    // placed. The mirror image on the other side of the craft is made in Place.
    return (QTransform::fromScale(-1, 1) * place).map(half);
}

QPainterPath Outline(const Points& half, const QTransform& place) {
    const Points right = place.map(half);
    Points left = Left(half, place);
    QPainterPath path;
    // The reversed left half ends where the right one begins, which makes one polygon around both.
    // Otherwise the halves do not touch and remain two polygons. The half must not be empty.
    if (half.front().x() == 0) {
        std::reverse(left.begin(), left.end());
        path.addPolygon(left + right);
    } else {
        path.addPolygon(left);
        path.addPolygon(right);
    }
    return path;
}

// One stage of a craft, fitted into the picture.
class Drawing {
public:
    Drawing(QPainter& painter, const QSizeF& size, const std::vector<Part>& parts, int stage, const QColor& tone,
            const Finish& finish = {})
        : painter(painter), tone(tone), tint(std::pow(1 - tone.hsvSaturationF(), 2)), polish(finish.polish) {
        // The last stage is the latest at which a part appears. There has to be at least one part.
        const int lastStage = std::ranges::max(parts, {}, &Part::from).from;
        stage = std::min(stage, lastStage); // it may be tuned to evolve further than it is drawn
        // The order of the parts is the order of painting, so later ones cover earlier ones.
        for (const Part& part : parts)
            if (part.from <= stage && stage <= part.until)
                Place(part);

        QRectF bounds;
        for (const Placed& placed : shapes)
            bounds |= Outline(placed.shape.half, placed.place).boundingRect();
        // The craft grows with its stages. With a first share of 0.6 and a last stage of 4, stage
        // 2 fills 0.79 of the picture. If the last stage is 0 there is nothing to divide by, and
        // it gets the full 0.98.
        const double share = lastStage ? finish.first + (0.98 - finish.first) * stage / lastStage : 0.98;
        // The farther side counts for both, so that the axis stays in the middle of the picture.
        const double halfWidth = std::max(-bounds.left(), bounds.right());
        const double scale = share * std::min(size.width() / 2 / halfWidth, size.height() / bounds.height());
        area = QRectF(-size.width() / 2 / scale, bounds.center().y() - size.height() / 2 / scale, size.width() / scale,
                      size.height() / scale);
        unit = area.width() / 100;
        pixel = 1 / scale;
        // The same as a picture more than 120 wide.
        fine = unit > 1.2 * pixel;
        // A picture 400 wide gets lines of 1.2 pixels; below about 267 they stay at 0.8, so that
        // they do not fade away.
        line = std::max(0.3 * unit, 0.8 * pixel);

        painter.save();
        painter.setRenderHint(QPainter::Antialiasing);
        painter.scale(scale, scale);
        painter.translate(-area.topLeft());
    }
    // Matches the save at the end of the constructor. A copy of a Drawing would restore twice.
    ~Drawing() { painter.restore(); }

    void DrawCraft() {
        for (const auto& [shape, place] : shapes)
            switch (shape.paint) {
            case Hull:
            case Wing:
            case Bright:
                DrawArmour(shape, place);
                break;
            case Glass:
                Fold(shape.half, place, {Mixed(night, tone, 0.8), Mixed(tone, Qt::white, 0.45)});
                if (fine) {
                    const double middle = shape.half.boundingRect().center().y();
                    // Shrinks the pane to 0.6 towards the axis and its own middle: y becomes 0.6 *
                    // y + 0.4 * middle, which leaves the middle where it is.
                    const QTransform inner(0.6, 0, 0, 0.6, 0, 0.4 * middle);
                    Fold(inner.map(shape.half), place, {Mixed(tone, Qt::white, 0.3), Mixed(tone, Qt::white, 0.9)});
                }
                break;
            case Deep:
                Fold(shape.half, place, {"#060A14", "#0A1020"});
                break;
            case Line:
                painter.strokePath(Outline(shape.half, place), QPen(tone, 1.5 * line));
                break;
            case Lights:
                DrawLights(shape.half, place);
                break;
            case Port:
                painter.fillPath(Outline(shape.half, place), Mixed(tone, Qt::white, 0.6));
                break;
            case Flame:
                break;
            }
    }

    // A flame's length changes with the phase; those at the same distance from the axis stay alike.
    void DrawFlames(int phase) {
        for (const auto& [shape, place] : shapes)
            if (shape.paint == Flame) {
                const int distance = qRound(std::abs(place.dx()));
                // One of four lengths, 1, 0.95, 0.9 or 0.85, so the phase repeats after four. At a
                // distance of 5 and a phase of 2, 17 & 3 is 1 and the length 0.95.
                const double length = 1 - 0.05 * ((3 * distance + phase) & 3);
                const double top = shape.half.front().y();
                // Shortens the flame from its far end: the height of the half's first point stays
                // fixed, so the flame does not come off its engine.
                const QPainterPath path = Outline(QTransform(1, 0, 0, length, 0, top * (1 - length)).map(shape.half), place);
                const QRectF area = path.boundingRect();
                QLinearGradient flame(area.topLeft(), area.bottomLeft());
                flame.setColorAt(0, Mixed(tone, Qt::white, 0.7));
                flame.setColorAt(0.35, Faded(tone, 0.8));
                flame.setColorAt(1, Faded(tone, 0));
                painter.fillPath(path, flame);
            }
    }

    void DrawSilhouette() {
        for (const auto& [shape, place] : shapes)
            if (shape.paint == Line)
                painter.strokePath(Outline(shape.half, place), QPen(tone, 1.5 * line));
            else if (shape.paint != Flame && shape.paint != Lights)
                painter.fillPath(Outline(shape.half, place), tone);
    }

private:
    struct Placed {
        // Refers into the caller's parts, which have to outlive the Drawing.
        const Shape& shape;
        QTransform place;
    };

    struct Tones {
        QColor dark, lit;
    };

    QColor Polished(const QColor& armour) const { return Mixed(armour, "#DCE8FF", polish); }

    void Place(const Part& part) {
        QTransform place;
        place.translate(part.at.x(), part.at.y());
        place.rotate(part.turn);
        // A module is drawn one unit wide to each side, so half of the part's width is its scale.
        double width = part.size.width() / 2;
        for (int copy = 0; copy < part.next.copies; ++copy) {
            const QTransform right = QTransform::fromScale(width, part.size.height()) * place;
            for (const Shape& shape : part.module) {
                // A part off the axis also gets a twin on the other side. The position of the
                // first copy decides this for the whole row.
                if (std::abs(part.at.x()) > 1e-6)
                    shapes.push_back({shape, right * QTransform::fromScale(-1, 1)});
                shapes.push_back({shape, right});
            }
            // The step is taken in the frame of the copy before, already turned, so equal steps
            // and turns bend a row into an arc. The width shrinks by multiplying: 0.9 leaves 0.81
            // for the third copy.
            place.translate(part.next.step.x(), part.next.step.y());
            place.rotate(part.next.turn);
            width *= part.next.width;
        }
    }

    void Fill(const Points& polygon, const QColor& colour) {
        QPainterPath path;
        path.addPolygon(polygon);
        painter.fillPath(path, colour);
    }

    // Both halves slope away from the axis between them; the light comes from the left and a little from ahead.
    void Fold(const Points& half, const QTransform& place, const Tones& tones) {
        if (half.empty())
            return;
        const QPointF outwards(place.m11(), place.m12());
        // For an unturned shape the right half gets 0.05 and the left one 0.95. Dividing by the
        // length takes the part's scale out, so that only its direction counts.
        const double light = 0.5 + 0.5 * QPointF::dotProduct(outwards, {-0.9, -0.4}) / Length(outwards);
        const Points right = place.map(half);
        const Points left = Left(half, place);
        Points first = right;
        if (half.front().x() == 0) // under both, or the ground would shine through the fold
            std::copy(left.rbegin(), left.rend(), std::back_inserter(first));
        Fill(first, Mixed(tones.dark, tones.lit, light));
        Fill(left, Mixed(tones.dark, tones.lit, 1 - light));
    }

    void DrawArmour(const Shape& shape, const QTransform& place) {
        const bool joined = shape.half.front().x() == 0;
        // Separate halves repeat their first corner, so that the line around them closes.
        const QPainterPath outline = Outline(joined ? shape.half : Points(shape.half + Points{shape.half.front()}), place);
        if (fine)
            for (const Points& polygon : outline.toSubpathPolygons())
                DrawShadow(polygon.translated(QPointF(0.8, 1.4) * unit));
        painter.fillPath(outline, Mixed("#16203A", tone, 0.35 * tint));
        painter.strokePath(outline, QPen(Mixed("#1A2742", tone, shape.paint == Wing ? 0.4 : 0.5), line));

        const Points plates = Inset(shape.half, place);
        // Too thin for plates, so the dark outline is all there is to see.
        if (plates.empty())
            return;
        // The plates of a wing follow each other outwards from the axis, those of other armour
        // from the front to the back.
        if (shape.paint == Wing) {
            DrawPlates(plates, place, {1, 0}, shape.plates,
                       {Polished(Mixed("#1B2946", tone, 0.4 * tint)), Polished(Mixed("#32466F", tone, 0.6 * tint))});
            return;
        }
        const Tones tones = shape.paint == Bright
                                ? Tones{Mixed(night, tone, 0.5), tone}
                                : Tones{Polished(Mixed("#1C2B4F", tone, 0.6 * tint)), Polished(Mixed("#6A88C2", tone, tint))};
        DrawPlates(plates, place, {0, 1}, shape.plates, tones);
        const bool wide = plates.boundingRect().width() * Length({place.m11(), place.m12()}) > 2.2 * unit;
        // Half as wide, with half as many plates rounded up, 3 for 5. Its two tones lie closer
        // together than those below, which makes it look flat.
        if (fine && wide && joined) // a flatter deck along the axis
            DrawPlates(QTransform::fromScale(0.5, 1).map(plates), place, {0, 1}, (shape.plates + 1) / 2,
                       {Mixed(tones.dark, tones.lit, 0.25), Mixed(tones.lit, tones.dark, 0.2)});
    }

    // In strips, because Qt hands larger translucent fills to other threads, and waking them takes longer than the fill.
    void DrawShadow(const Points& polygon) {
        const QRectF bounds = polygon.boundingRect();
        const double strip = 8 * pixel;
        // Paints only where something has been painted already, so the shadow falls on the parts
        // below and not on an empty ground.
        painter.setCompositionMode(QPainter::CompositionMode_SourceAtop);
        // The strips start on a grid from the top of the picture, so that their edges fall on
        // whole pixels and leave no seams. A shadow that begins 21 pixels down starts with the
        // strip at 16.
        for (double y = area.top() + std::floor((bounds.top() - area.top()) / strip) * strip; y < bounds.bottom(); y += strip)
            Fill(Between(polygon, {0, 1}, y, y + strip), QColor(0, 2, 10, 110));
        painter.setCompositionMode(QPainter::CompositionMode_SourceOver);
    }

    // The outline moved inwards, except along the axis; empty if nothing is left.
    Points Inset(const Points& half, const QTransform& place) const {
        const qsizetype n = half.size();
        // Measured after placing, so the margin is equally wide on all sides however much the
        // module is stretched. The result is mapped back at the end, for which the place must be
        // invertible.
        const Points p = place.map(half);
        double girth = 0;
        for (int i = 0; i < n; ++i)
            girth += Length(p[(i + 1) % n] - p[i]);
        // At most 0.8 units, and less for thin shapes: 10 by 1 has an area of 10 and a girth of
        // 22, which allows 0.18. The sign follows the winding, so that the move goes inwards for
        // mirrored shapes too.
        const double by = std::copysign(std::min(0.8 * unit, 0.4 * std::abs(Area(p)) / girth), Area(p));
        Points at, along;
        for (int i = 0; i < n; ++i) {
            const qsizetype j = (i + 1) % n;
            // Neighbouring corners must differ, the last and the first included, or this would
            // divide by zero.
            along << (p[j] - p[i]) / Length(p[j] - p[i]);
            // An edge on the axis stays in place, so that the two halves still meet.
            const bool onAxis = half[i].x() == 0 && half[j].x() == 0;
            at << (onAxis ? p[i] : p[i] + by * QPointF(-along[i].y(), along[i].x()));
        }
        const QTransform back = place.inverted();
        Points inner;
        for (int i = 0; i < n; ++i) {
            const qsizetype h = (i + n - 1) % n;
            const double bend = Cross(along[h], along[i]);
            // The new corner is where the two moved edges cross. Nearly parallel ones have no
            // usable crossing, so there the moved corner itself is taken.
            inner << back.map(std::abs(bend) < 1e-3 ? at[i] : at[h] + along[h] * (Cross(at[i] - at[h], along[i]) / bend));
            // Mapping back leaves rounding errors, and the test for joined halves needs an exact
            // 0.
            if (half[i].x() == 0)
                inner.back().setX(0);
        }
        // A shape that was moved too far turns inside out, which flips the sign of its area.
        return Area(inner) * Area(half) > 0 ? inner : Points();
    }

    // Cuts the armour into plates along the direction, wide and narrow ones in turn.
    void DrawPlates(const Points& half, const QTransform& place, QPointF direction, int count, const Tones& tones) {
        // Shares, not lengths: three plates take 3, 2 and 4 ninths.
        static constexpr double rhythm[] = {3, 2, 4, 1.5, 3, 2.5, 1.5};
        if (!fine)
            count = 1;
        double total = 0;
        for (int plate = 0; plate < count; ++plate)
            total += rhythm[plate % 7];
        const auto [start, stop] = Extent(half, direction);
        // The gap is meant in the craft's measure, so it is divided by how much the place
        // stretches this direction.
        const double gap = 0.22 * unit / Length(place.map(direction) - place.map(QPointF(0, 0)));

        double from = start;
        for (int plate = 0; plate < count; ++plate) {
            const double to = from + (stop - start) * rhythm[plate % 7] / total;
            const bool last = plate + 1 == count;
            // The outer ends reach one beyond the shape, so that rounding does not shave anything
            // off; the gaps are cut between plates only.
            const Points piece = Between(half, direction, plate ? from + gap : start - 1, last ? stop + 1 : to - gap);
            from = to;
            const double astern = (place.map(piece.boundingRect().center()).y() - area.top()) / area.height();
            // Plates get darker towards the back, and the remainder adds 0, 2, 4, 1, 3 times 0.035
            // in turn, so that neighbours differ. Halfway down the picture the third plate gets
            // 0.315.
            const double dim = std::clamp(0.55 * astern - 0.1 + plate * 37 % 5 * 0.035, 0.0, 1.0);
            const Tones own{Mixed(tones.dark, night, dim), Mixed(tones.lit, night, dim)};
            // At a small size the single plate is filled in softer tones, without edge or rim.
            if (!fine) {
                Fold(piece, place, {Mixed(own.dark, own.lit, 0.3), own.lit});
                continue;
            }
            if (piece.empty())
                continue;
            const QColor edge = Mixed(Mixed(own.dark, own.lit, 0.6), Qt::white, 0.15); // shines on the side of the light
            // Moved to the upper left and then covered by the plate itself, so that only a thin
            // bright edge remains.
            painter.fillPath(Outline(piece, place).translated(QPointF(-0.12, -0.2) * unit), edge);
            Fold(piece, place, own);
            if (count > 1) {
                const QPointF across(direction.y(), direction.x());
                const auto [near, far] = Extent(piece, across);
                // The outer part of a plate is a little darker. It begins at 0.55, 0.73, 0.61,
                // 0.79 and 0.67 of the width in turn, so that the line does not run straight
                // through the plates.
                const Points rim = Between(piece, across, near + (far - near) * (0.55 + plate * 3 % 5 * 0.06), far + 1);
                Fold(rim, place, {Mixed(own.dark, night, 0.2), Mixed(own.lit, night, 0.14)});
            }
        }
    }

    // Whole windows at even distances, also where a ring closes.
    void DrawLights(const Points& half, const QTransform& place) {
        const QPainterPath path = Outline(half, place);
        const bool ring = half.front().x() == 0;
        QPen pen(Mixed(tone, Qt::white, 0.6), 0.8 * unit, Qt::CustomDashLine, Qt::FlatCap);
        const double window = 1.2;
        // Counted in widths of the pen, as dashes are. An open row has a path on each side, hence
        // the half, and the last window is taken off so that the row can end with one.
        const double length = ring ? path.length() / pen.widthF() : path.length() / 2 / pen.widthF() - window;
        // Rounded to whole periods near 3.6: a length of 20 gives 6 of 3.33. The lower limit keeps
        // a short row from dividing by zero.
        const double period = length / std::max(1.0, std::round(length / 3.6));
        pen.setDashPattern({window, period - window});
        // A ring starts in the middle of a window, and the end of the path supplies its other
        // half.
        pen.setDashOffset(ring ? window / 2 : 0);
        painter.strokePath(path, pen);
    }

    QPainter& painter;
    QColor tone;
    // The square of what the tone lacks in saturation: 0.5 gives 0.25, and a full colour gives 0.
    double tint; // of the armour: the paler the colour, the paler the craft
    double polish;
    std::vector<Placed> shapes;

    // in the craft's measure
    QRectF area;
    double unit, pixel, line; // a hundredth of the picture's width, one pixel, the width of a line
    bool fine;                // large enough for details
};

}

Points Arc(QPointF centre, double radius, double from, double to) {
    Points points;
    // Steps of less than 5 degrees, so 90 degrees take 19 steps and 20 points. There is at least
    // one step, even if both angles are the same.
    const int steps = static_cast<int>(std::abs(to - from) / 5) + 1;
    for (int i = 0; i <= steps; ++i) {
        const double angle = (from + (to - from) * i / steps) * M_PI / 180;
        const double x = radius * std::sin(angle);
        // The sine of 180 degrees is not quite 0 in floating point, but Outline joins halves only
        // at an exact 0.
        points << centre + QPointF(std::abs(x) < 1e-9 ? 0 : x, -radius * std::cos(angle));
    }
    return points;
}

Part Around(int from, int until, const Module& module, QPointF centre, double radius, double start, double stop, int copies,
            QSizeF size, double width, double lean) {
    // There must be at least one copy. The stop itself is not taken, so a full circle does not end
    // with two copies in one place.
    const double turn = (stop - start) / copies;
    // The chord between two neighbours: 12 copies around a radius of 10 are 30 degrees and 5.18
    // apart.
    const double length = 2 * radius * std::sin(std::abs(turn) / 2 * M_PI / 180);
    const double angle = start * M_PI / 180;
    const QPointF at = centre + radius * QPointF(std::sin(angle), -std::cos(angle));
    // Steps are taken in the frame of the part, which looks along the circle. The chord turns off
    // by half the angle, and the lean is taken out again so that it tilts the parts but not their
    // path.
    const QPointF step = QTransform().rotate(turn / 2 - lean).map(QPointF(0, -length));
    return {from, until, module, at, size, start + (turn < 0 ? -90 : 90) + lean, {copies, step, turn, width}};
}

void PaintCraft(QPainter& painter, const QSizeF& size, const std::vector<Part>& parts, int stage, const QColor& tone,
                const Finish& finish) {
    // The Drawing lasts until the end of this statement, so the painter is restored before the
    // function returns.
    Drawing(painter, size, parts, stage, tone, finish).DrawCraft();
}

void PaintCraftFlames(QPainter& painter, const QSizeF& size, const std::vector<Part>& parts, int stage, const QColor& tone,
                      int phase) {
    // Uses the default finish, whose first share also sets the size. The flames fit a craft
    // painted at the same size and stage whose finish has that share too.
    Drawing(painter, size, parts, stage, tone).DrawFlames(phase);
}

void PaintCraftSilhouette(QPainter& painter, const QSizeF& size, const std::vector<Part>& parts, int stage, const QColor& tone) {
    Drawing(painter, size, parts, stage, tone).DrawSilhouette();
}

}
