#pragma once

#include <QColor>
#include <QPainterPath>
#include <QPolygonF>
#include <QTransform>

#include <vector>

class QPainter;

// Ships and units are tables of parts, seen from above with the bow at the top. Points are measured to the right from the
// middle axis and downwards; only the right half is written, the left one is its mirror image. A craft needs no frame and no
// scale: each stage of its evolution is fitted into the picture, a later one larger. To add a stage, add rows that begin with it.
namespace craft {

enum class Paint {
    Hull,   // armour: a dark body edged in the craft's colour, under lighter plates from bow to stern
    Wing,   // darker armour, its plates side by side
    Bright, // armour in the craft's colour
    Glass,  // windows and crystals
    Deep,   // an opening, dark
    Port,   // an opening, lit from within
    Line,
    Lights, // a row of small windows
    Flame,
};
using enum Paint;

using Points = QPolygonF;

// A half that begins on the axis is joined to its image; any other stands beside the axis, as its image does on the left.
struct Shape {
    Paint paint;
    Points half;
    int plates = 1;
};

// Shapes about an axis of their own, 1 wide on each side and 1 long, which are stretched to the size that a craft gives them.
using Module = std::vector<Shape>;

// Further copies of a module, each placed as seen from the one before.
struct Next {
    int copies = 1; // with the first
    QPointF step;
    double turn = 0;
    double width = 1; // a factor
};

inline constexpr int end = 99;

// A row of a craft's table: the first and the last stage that show the part, then either a paint with points and a number of
// plates, or a module with its place, its width and length, and its turn in degrees. A module that stands beside the axis has
// a twin on the left. Later rows lie on top.
struct Part {
    Part(int from, int until, Paint paint, Points half, int plates = 1) : from(from), until(until), module{{paint, half, plates}} {}
    Part(int from, int until, const Module& module, QPointF at, QSizeF size, double turn = 0, Next next = {})
        : from(from), until(until), module(module), at(at), size(size), turn(turn), next(next) {}

    int from, until;
    Module module;
    QPointF at;
    QSizeF size{2, 1};
    double turn = 0;
    Next next;
};

// From one direction to another, in degrees clockwise from straight ahead.
Points Arc(QPointF centre, double radius, double from, double to);

// Copies of a module along such an arc, each a factor wider than the one before; they point along it or lean to its side.
Part Around(int from, int until, const Module& module, QPointF centre, double radius, double start, double stop, int copies,
            QSizeF size, double width = 1, double lean = 0);

inline const Module engine = {
    {Flame, {{0, 0.97}, {0.7, 0.97}, {0.62, 1.2}, {0.3, 1.7}, {0, 2.1}}},
    {Deep, {{0, 0.8}, {0.7, 0.8}, {0.76, 0.98}, {0, 0.98}}},
    {Hull, {{0, 0}, {0.7, 0}, {1, 0.12}, {1, 0.75}, {0.78, 0.92}, {0, 0.92}}, 3},
    {Port, {{0, 0.95}, {0.7, 0.95}, {0.7, 1}, {0, 1}}},
};
inline const Module nozzle = {
    {Flame, {{0, 0.9}, {0.8, 0.9}, {0.7, 1.8}, {0.35, 3.2}, {0, 4.5}}},
    {Hull, {{0, 0}, {0.55, 0}, {0.95, 1}, {0, 1}}},
    {Port, {{0, 0.8}, {0.8, 0.8}, {0.86, 1}, {0, 1}}},
};
inline const Module mast = {
    {Hull, {{0, 0}, {0.25, 0}, {0.6, 1}, {0, 1}}},
    {Port, {{0, -0.04}, {0.7, -0.02}, {0.7, 0.02}, {0, 0.04}}},
};
inline const Module dish = {
    {Hull, {{0, -0.4}, {0.06, -0.4}, {0.06, 0.6}, {0, 0.6}}},
    {Wing, {{0, 0.55}, {0.5, 0.42}, {1, 0}, {0.95, 0.4}, {0.55, 0.85}, {0, 1}}},
    {Port, {{0, -0.5}, {0.12, -0.4}, {0, -0.3}}},
};
inline const Module pod = {
    {Hull, {{0, 0}, {0.5, 0.02}, {1, 0.14}, {1, 0.86}, {0.5, 0.98}, {0, 1}}, 3},
    {Glass, {{0, 0.18}, {0.4, 0.24}, {0.4, 0.6}, {0, 0.66}}},
};
inline const Module block = {
    {Hull, {{0, 0}, {0.75, 0}, {1, 0.08}, {1, 0.92}, {0.8, 1}, {0, 1}}, 4},
    {Deep, {{0, 0.12}, {0.6, 0.12}, {0.6, 0.24}, {0, 0.24}}},
    {Port, {{0, 0.16}, {0.45, 0.16}, {0.45, 0.2}, {0, 0.2}}},
};
inline const Module arm = {
    {Hull, {{0, -1}, {0.6, -1}, {1, 0}, {0, 0}}, 3},
};
inline const Module hub = {
    {Hull, Arc({0, 0}, 1, 0, 180)},
    {Port, Arc({0, 0}, 0.3, 0, 180)},
};
inline const Module claw = {
    {Hull, {{0.15, 0.1}, {0.75, -0.2}, {1, -0.6}, {0.45, -1.2}, {0.6, -0.6}, {0.4, -0.3}, {0.15, -0.2}}},
    {Hull, Arc({0, 0}, 0.4, 0, 180)},
};
inline const Module thorn = {
    {Hull, {{0, -1}, {0.3, -0.3}, {1, 0.4}, {0, 0.4}}},
};
inline const Module bit = {
    {Hull, {{0, 0}, {0.6, 0}, {1, 0.85}, {0.8, 1.1}, {0, 1.1}}},
};
inline const Module hold = {
    {Hull, {{0, -0.5}, {0.6, -0.46}, {1, -0.2}, {1, 0.2}, {0.6, 0.46}, {0, 0.5}}},
    {Glass, {{0, -0.34}, {0.4, -0.3}, {0.7, -0.1}, {0.7, 0.1}, {0.4, 0.3}, {0, 0.34}}},
};

struct Finish {
    double polish = 0;   // from dark armour to white
    double first = 0.86; // how much of the picture the first stage fills
};

// One stage of it in a colour, its engines' flames in one of four phases, and its shape alone.
void PaintCraft(QPainter& painter, const QSizeF& size, const std::vector<Part>& parts, int stage, const QColor& tone,
                const Finish& finish = {});
void PaintCraftFlames(QPainter& painter, const QSizeF& size, const std::vector<Part>& parts, int stage, const QColor& tone,
                      int phase);
void PaintCraftSilhouette(QPainter& painter, const QSizeF& size, const std::vector<Part>& parts, int stage, const QColor& tone);

}
