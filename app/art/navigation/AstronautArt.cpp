/*
 * Draws an astronaut from tables of brush strokes. PaintAstronaut looks up a pose by name, fits
 * the 200 point square into the given size and hands over to the Draw for poses, which paints from
 * back to front and picks hands, eyes, mouth and things out of their maps. All shapes end in the
 * Draw for one piece, which lays outline, shade and light over each other with Brush and Path.
 * Left limbs are right ones in a mirrored painter, so the tables describe both alike.
 */
#include "art/navigation/AstronautArt.h"

#include <QDebug>
#include <QPainter>
#include <QPainterPath>

#include <cmath>
#include <map>
#include <vector>

namespace {

// Pim fills a square of this many points. x counts from his middle axis to the right, y from the top, angles in degrees
// clockwise.
constexpr double side = 200;

// A tone without a shade is flat, one without a line has no outline.
struct Tone {
    // A stroke that has lit alone takes part just in the last of Draw's three passes. It therefore
    // lies on top of the outlines of its own piece, as the dots in the thought do.
    const char *lit, *shaded = nullptr, *line = nullptr;
};

constexpr Tone white{"#F3F7FF", "#AEBFE3", "#22315C"};
constexpr Tone turquoise{"#4FE3D2", "#2A9C9B", "#0C4250"};
constexpr Tone violet{"#A794FF", "#7360CC", "#2F2466"};
constexpr Tone red{"#FF5F7B", "#C5334F", "#54142E"};
constexpr Tone amber{"#FFCF6B", "#DD9440", "#553016"};
constexpr Tone metal{"#8A9CBD", "#52699A", "#1C2A4C"};
constexpr Tone glass{"#15224A", "#0B1430", "#22315C"};
constexpr Tone skin{"#9362A8"};
constexpr Tone hair{"#412C69"};
constexpr Tone cheek{"#F0739A"};
constexpr Tone tongue{"#FF5F7B"};
constexpr Tone light{"#FFF3DC"};
constexpr Tone shine{"#DCE6FF"};

// A round brush drawn along a curve that its points attract; a point given twice is a corner. A curve that returns to its
// first point is filled.
struct Stroke {
    Tone tone;
    // At width 0 nothing but the inside is painted. Path needs at least two points.
    double width;
    std::vector<QPointF> points;
};

using Piece = std::vector<Stroke>; // they melt into each other: the outline runs around them all
using Drawing = std::vector<Piece>;

// Each value needs an entry in hands, since at() throws for a missing one. Hidden has an empty
// drawing, but its arm is still painted. Flexed looks like Fist and makes DrawArm add a muscle.
enum Hand { Hidden, Rest, Open, Flat, Hold, Folded, Fist, Flexed, Thumb, Index, Pistol, Ring, Grip };

// clang-format off
const Drawing fist = {
    {{turquoise, 21, {{-1, 0}, {1, 0}}}},
    {{turquoise, 8, {{-7, -7}, {-7, -1}}}},
    {{turquoise, 8, {{0, -8}, {0, -1}}}},
    {{turquoise, 8, {{7, -7}, {7, -1}}}},
    {{turquoise, 8, {{-8, 5}, {2, 6}}}},
};

// The hand at the right of the picture, fingers up, around the middle of its palm.
const std::map<Hand, Drawing> hands = {
    {Hidden, {}},
    {Rest, {{{turquoise, 9, {{4, 4}, {8, 1}}}, {turquoise, 18, {{0, 1}, {0, -6}}}}}},
    {Open, {{{turquoise, 9.5, {{-5, 1}, {-16, -5}}},
             {turquoise, 9.5, {{-5, -5}, {-9, -19}}},
             {turquoise, 9.5, {{1, -6}, {2, -23}}},
             {turquoise, 9.5, {{6, -4}, {12, -17}}},
             {turquoise, 20, {{0, 0}, {0, 1}}}}}},
    {Flat, {{{turquoise, 8, {{5, -2}, {4, -14}}},
             {turquoise, 8, {{-5, -2}, {-5, -14}}},
             {turquoise, 8, {{0, -2}, {-0.5, -18}}},
             {turquoise, 18, {{0, 2}, {0, 0}}}}}},
    {Hold, {{{turquoise, 20, {{0, 0}, {0, -5}}}}, {{turquoise, 8, {{-7, 4}, {-10, -5}}}}}},
    {Folded, {{{turquoise, 14, {{7, 6}, {3, -14}}}},
              {{turquoise, 14, {{-7, 6}, {-3, -14}}}},
              {{turquoise, 8, {{-6, 8}, {5, 4}}}}}},
    {Fist, fist},
    {Flexed, fist},
    {Thumb, {{{turquoise, 10.5, {{2, -5}, {-1, -22}}}, {turquoise, 21, {{0, 0}, {2, 0}}}},
             {{turquoise, 7.5, {{-8, -5}, {2, -5}}}},
             {{turquoise, 7.5, {{-9, 2}, {2, 2}}}},
             {{turquoise, 7.5, {{-8, 9}, {1, 9}}}}}},
    {Index, {{{turquoise, 9.5, {{-5, -4}, {-5, -26}}}, {turquoise, 20, {{0, 0}, {1, 0}}}},
             {{turquoise, 8, {{2, -7}, {2, -1}}}},
             {{turquoise, 8, {{9, -5}, {9, 0}}}},
             {{turquoise, 8, {{-7, 3}, {2, 5}}}}}},
    {Pistol, {{{turquoise, 9.5, {{-5, -4}, {-5, -26}}},
               {turquoise, 9.5, {{-4, 2}, {-19, -3}}},
               {turquoise, 20, {{0, 0}, {1, 0}}}},
              {{turquoise, 8, {{2, -7}, {2, 0}}}},
              {{turquoise, 8, {{9, -5}, {9, 1}}}}}},
    {Ring, {{{turquoise, 8.5, {{3, -4}, {5, -25}}},
             {turquoise, 8.5, {{7, -2}, {15, -20}}},
             {turquoise, 19, {{1, 1}, {2, 2}}}},
            {{turquoise, 7.5, {{-2, 2}, {-10, 3}, {-21, 0}, {-21, -15}, {-8, -18}, {-1, -13}, {0, -4}}}}}},
    {Grip, {{{turquoise, 20, {{0, 0}, {1, 0}}}},
            {{turquoise, 7.5, {{-9, -7}, {0, -7}}}},
            {{turquoise, 7.5, {{-10, 0}, {0, 0}}}},
            {{turquoise, 7.5, {{-9, 7}, {0, 7}}}}}},
};
// clang-format on

enum Eye { Round, Glad, Shut, Adoring };

const std::map<Eye, Piece> eyes = {
    {Round, {{light, 12.5, {{0, -2.6}, {0, 2.6}}}}},
    {Glad, {{light, 4.6, {{-7, 4}, {-6, -6}, {6, -6}, {7, 4}}}}},
    {Shut, {{light, 4.6, {{-7, -2}, {-6, 6}, {6, 6}, {7, -2}}}}},
    {Adoring, {{red, 5, {{0, 7}, {0, 7}, {-8, -1}, {-7, -8}, {0, -3}, {0, -3}, {7, -8}, {8, -1}, {0, 7}}}}},
};

enum Mouth { Smile, Laugh, Oh, Hm };

// Flat strokes of a piece are painted in the order given, so the tongue must come after the dark
// of the mouth.
const std::map<Mouth, Piece> mouths = {
    {Smile, {{light, 3.6, {{-7, 0}, {0, 9}, {7, 0}}}}},
    {Laugh, {{hair, 3, {{-8, 0}, {-8, 0}, {-9, 14}, {9, 14}, {8, 0}, {8, 0}, {-8, 0}}}, {tongue, 6, {{-2, 9}, {2, 9}}}}},
    {Oh, {{light, 7, {{0, 2}, {0, 4}}}}},
    {Hm, {{light, 3.6, {{-5, 4}, {6, 2}}}}},
};

enum Prop { Cape, Heart, Spark, Bang, Thought, Mug, RayGun, Planet };

// clang-format off
const std::map<Prop, Drawing> props = {
    {Cape, {{{red, 8, {{-24, 0}, {-24, 0}, {24, 0}, {24, 0}, {50, 46}, {52, 68}, {52, 68}, {24, 54}, {-20, 74}, {-50, 56},
                       {-76, 68}, {-76, 68}, {-56, 32}, {-24, 0}}}}}},
    {Heart, {{{red, 6, {{0, 9}, {0, 9}, {-11, 0}, {-9, -10}, {0, -5}, {0, -5}, {9, -10}, {11, 0}, {0, 9}}}}}},
    {Spark, {{{amber, 2, {{0, -10}, {0, -10}, {1, -1}, {10, 0}, {10, 0}, {1, 1}, {0, 10}, {0, 10}, {-1, 1}, {-10, 0},
                          {-10, 0}, {-1, -1}, {0, -10}}}}}},
    {Bang, {{{amber, 5, {{0, -22}, {0, -31}}}}, {{amber, 5, {{-13, -18}, {-19, -25}}}}, {{amber, 5, {{13, -18}, {19, -25}}}}}},
    {Thought, {{{white, 5, {{-23, 28}, {-23, 29}}}},
               {{white, 8, {{-15, 18}, {-15, 19}}}},
               {{white, 22, {{-7, 0}, {8, 0}}},
                {hair, 5, {{-8, 0}, {-8, 0.1}}}, {hair, 5, {{0.5, 0}, {0.5, 0.1}}}, {hair, 5, {{9, 0}, {9, 0.1}}}}}},
    {Mug, {{{amber, 6, {{-12, -6}, {-26, -8}, {-26, 11}, {-12, 8}}}},
           {{red, 4, {{0, -8}, {2, -26}, {2, -26}, {-14, -36}}}},
           {{amber, 10, {{-10, -10}, {-10, -10}, {10, -10}, {10, -10}, {9, 12}, {9, 12}, {-9, 12}, {-9, 12}, {-10, -10}}}}}},
    {RayGun, {{{metal, 9, {{0, 0}, {-3, 12}}}},
              {{turquoise, 5, {{22, -16}, {22, 2}}}},
              {{turquoise, 5, {{30, -13}, {30, -1}}}},
              {{red, 18, {{-3, -7}, {10, -7}}}},
              {{amber, 8, {{38, -7}, {38, -6.9}}}}}},
    {Planet, {{{violet, 32, {{0, 0}, {0, 0.1}}}}, {{amber, 4, {{-15, -2}, {-34, 10}, {0, 10}, {34, -8}, {15, -6}}}}}},
};
// clang-format on

struct Face {
    Eye left, right;
    Mouth mouth;
    // Moves the whole face behind the glass and not just the eyes: {7, 0} puts its middle at (7,
    // 59).
    QPointF gaze = {};
};

// Where an arm ends, as if it were the one at the right of the picture: x counts outwards, and the hand turns outwards.
// The elbow follows; longer bones stick it out more.
struct Reach {
    Hand hand;
    QPointF at;
    double turn;
    // The least length of upper and lower arm. DrawArm lengthens both once the hand is more than
    // about 59 points from the shoulder.
    double bone = 32;
};

struct Thing {
    Prop prop;
    // Not mirrored, unlike an arm's end: a negative x lies at the left of the picture.
    QPointF at;
    double size = 1, turn = 0;
};

// x counts outwards.
struct Feet {
    QPointF left, right;
};

constexpr Feet stand{{20, 184}, {20, 184}};
constexpr Feet apart{{28, 184}, {28, 184}};
constexpr Feet fly{{12, 182}, {32, 170}};
constexpr Feet jump{{40, 174}, {26, 183}};

// Hands are drawn fingers up, so 160 degrees let this one hang.
constexpr Reach idle{Rest, {56, 158}, 160};

struct Pose {
    double lean, nod; // of all of him, of his head
    Face face;
    Reach left, right;
    std::vector<Thing> things = {}; // a cape hangs behind him, the others are in front, under his hands
    Feet feet = stand;
};

// clang-format off
const std::map<QString, Pose> poses = {
    {"ArmFlex", {0, 5, {Round, Glad, Smile, {4, 0}}, idle, {Flexed, {76, 82}, -20, 44}, {{Spark, {84, 46}}}, apart}},
    {"Clap", {0, 4, {Glad, Glad, Laugh}, {Open, {5, 134}, -22}, {Open, {7, 136}, -22}, {{Bang, {0, 123}}}}},
    {"Dab", {0, 14, {Shut, Shut, Smile, {0, 4}}, {Flat, {73, 71}, 50}, {Flat, {-8, 64}, -60, 44}, {}, apart}},
    {"Drink", {0, -4, {Shut, Shut, Oh}, idle, {Grip, {30, 114}, 0}, {{Mug, {7, 112}}}}},
    {"Energized", {0, 0, {Glad, Glad, Laugh, {0, -2}}, {Fist, {76, 56}, 10}, {Fist, {76, 56}, 10},
                   {{Spark, {-62, 22}}, {Spark, {70, 20}, 1.3, 10}, {Spark, {84, 96}, 0.8}, {Spark, {-84, 100}}}, jump}},
    {"Gotcha", {0, -5, {Round, Glad, Smile, {3, 0}}, idle, {Pistol, {60, 114}, 75}}},
    {"Gun", {0, -4, {Round, Glad, Smile, {4, 0}}, idle, {Grip, {50, 120}, -10}, {{RayGun, {51, 108}, 1.1, -12}}, apart}},
    {"Heart", {0, 4, {Glad, Glad, Smile}, {Hold, {24, 142}, -20}, {Hold, {24, 142}, -20}, {{Heart, {0, 134}, 2}}}},
    {"Hello", {0, 4, {Glad, Glad, Laugh}, idle, {Open, {72, 68}, 12}}},
    {"Love", {0, 0, {Adoring, Adoring, Laugh}, {Open, {62, 112}, 20}, {Open, {62, 112}, 20},
              {{Heart, {70, 40}, 1, 10}, {Heart, {-74, 70}, 0.8, -10}}}},
    {"Loving", {0, 8, {Shut, Shut, Smile, {2, 2}}, {Hidden, {-10, 122}, 0}, {Folded, {10, 120}, 12},
                {{Heart, {66, 30}, 1, 12}, {Heart, {-70, 54}, 0.8, -12}, {Heart, {82, 78}, 0.6, 12}}}},
    {"OK", {0, 4, {Round, Glad, Smile, {2, 0}}, idle, {Ring, {72, 100}, 0}}},
    {"PlanetSpin", {0, 5, {Round, Round, Oh, {5, -4}}, idle, {Index, {68, 94}, 5}, {{Planet, {68, 50}, 0.9}}}},
    {"Pointing", {0, 4, {Round, Round, Oh, {7, 0}}, idle, {Index, {60, 116}, 80}}},
    {"Respect", {0, 0, {Round, Round, Smile}, idle, {Flat, {56, 46}, -60, 44}}},
    {"Strong", {0, 0, {Shut, Shut, Smile}, {Flexed, {76, 82}, -20, 44}, {Flexed, {76, 82}, -20, 44}, {}, apart}},
    {"Superhero", {14, -8, {Round, Round, Smile, {4, 0}}, {Fist, {44, 146}, 150}, {Fist, {64, 40}, 0},
                   {{Cape, {0, 104}}}, fly}},
    {"Thinking", {0, -4, {Round, Round, Hm, {4, -5}}, {Grip, {-36, 131}, 0}, {Index, {32, 102}, 10}, {{Thought, {76, 26}}}}},
    {"ThumpsUp", {0, 4, {Round, Round, Smile, {2, 0}}, idle, {Thumb, {68, 106}, 0}}},
};

const Drawing torso = {
    {{white, 10, {{-28, 92}, {28, 92}, {43, 169}, {-43, 169}, {-28, 92}}}},
    {{violet, 4, {{0, 124}, {0, 124}, {8, 128.5}, {8, 128.5}, {8, 137.5}, {8, 137.5}, {0, 142}, {0, 142}, {-8, 137.5},
                  {-8, 137.5}, {-8, 128.5}, {-8, 128.5}, {0, 124}}}},
};
// clang-format on

const Drawing helmet = {
    {{metal, 4, {{20, 22}, {25, 11}}}},
    {{turquoise, 9, {{26, 10}, {26, 10.1}}}},
    {{turquoise, 16, {{-51, 54}, {-51, 66}}}, {turquoise, 16, {{51, 54}, {51, 66}}}},
    {{white, 10, {{-46, 23}, {46, 23}, {46, 97}, {-46, 97}, {-46, 23}}}},
    {{glass, 10, {{-36, 34}, {36, 34}, {36, 86}, {-36, 86}, {-36, 34}}}},
};

// Follows the outer edge of the glass in helmet: its points lie at 36 and its brush reaches 5
// further, which makes 41. Change both together, or the face is cut short or spills over the
// frame.
const Stroke visor{glass, 0, {{-41, 29}, {41, 29}, {41, 91}, {-41, 91}, {-41, 29}}}; // clips what is behind the glass

const Piece gloss = {{shine, 6, {{-34, 56}, {-34, 39}, {-17, 36}}}, {shine, 6, {{-7, 35}, {-6, 35}}}};

// Around the middle between the eyes.
// clang-format off
const Piece head = {
    {skin, 0, {{-37, -24}, {37, -24}, {37, 42}, {-37, 42}, {-37, -24}}},
    {hair, 4, {{-40, 6}, {-40, 6}, {-30, -9}, {-4, -9}, {13, -23}, {13, -23}, {24, -12}, {40, 0}, {40, 0}, {50, -44},
               {-50, -44}, {-40, 6}}},
    {cheek, 7, {{-26, 11}, {-23, 11}}},
    {cheek, 7, {{23, 11}, {26, 11}}},
};
// clang-format on

bool IsArea(const Stroke& stroke) {
    // Two points are a line even if they are equal, so an area needs three or more.
    return stroke.points.size() > 2 && stroke.points.front() == stroke.points.back();
}

QPainterPath Path(const Stroke& stroke) {
    std::vector<QPointF> points = stroke.points;
    if (IsArea(stroke)) {
        // Starts halfway along the first side, so the join falls where the curve runs smoothly.
        // The old first point is still the last in the list and gets rounded like the rest: A, B,
        // C, D, A becomes AB, B, C, D, A, AB, where AB is the middle of that side. If the first
        // point is given twice, that middle is the point itself and the corner stays sharp.
        points.front() = (points[0] + points[1]) / 2;
        points.push_back(points.front());
    }
    QPainterPath path(points.front());
    // Inner points only pull; the curve passes through the middles between them. Between two equal
    // points the middle is the point itself, so the curve touches it and can turn sharply. With
    // two points the loop is skipped, and the line below draws a straight stroke.
    for (std::size_t i = 1; i + 2 < points.size(); ++i)
        path.quadTo(points[i], (points[i] + points[i + 1]) / 2);
    path.quadTo(points[points.size() - 2], points.back());
    return path;
}

void Brush(QPainter& painter, const Stroke& stroke, const QBrush& colour, double width, const QPointF& shift = {}) {
    // A QPen of width 0 would still draw a hairline, so such a stroke gets no pen at all.
    painter.setPen(width > 0 ? QPen(colour, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin) : QPen(Qt::NoPen));
    painter.setBrush(IsArea(stroke) ? colour : Qt::NoBrush);
    painter.drawPath(Path(stroke).translated(shift));
}

// A limb has neither line nor shade where it begins: there it melts into the body.
void Draw(QPainter& painter, const Piece& piece, bool isLimb = false) {
    const auto colour = [&](const char* name) -> QBrush {
        if (!isLimb)
            return QColor(name);
        // Clear up to 0.6 of the brush width around the first point and full from 0.7. For an arm
        // of 21 that is 12.6 and 14.7, while its round end with the outline reaches 10.5 + 1.8 =
        // 12.3, so no line shows at the shoulder.
        QRadialGradient fading(piece.front().points.front(), piece.front().width);
        // The same colour without alpha, so the fading does not pass through another hue.
        QColor clear(name);
        clear.setAlpha(0);
        fading.setColorAt(0.6, clear);
        fading.setColorAt(0.7, name);
        return fading;
    };
    // All outlines come before all shades, and those before the light: a later pass covers the
    // lines where strokes of one piece meet. The line shows 1.8 points on either side.
    for (const Stroke& stroke : piece)
        if (stroke.tone.line)
            Brush(painter, stroke, colour(stroke.tone.line), stroke.width + 3.6);
    for (const Stroke& stroke : piece)
        if (stroke.tone.shaded)
            Brush(painter, stroke, colour(stroke.tone.shaded), stroke.width);

    // The light comes from the upper left, however the piece is turned.
    const QTransform& turned = painter.transform();
    // The root of the determinant is the painter's scale, so this is one point long on the screen.
    // Mapped back, it gives the direction in the piece's own axes: in a mirrored painter (-0.6,
    // -0.8) becomes (0.6, -0.8), which still looks like the upper left.
    const QPointF upperLeft = QPointF(-0.6, -0.8) * std::sqrt(std::abs(turned.determinant()));
    const QPointF toLight = turned.inverted().map(turned.map(QPointF()) + upperLeft);
    for (const Stroke& stroke : piece) {
        // The light is narrower and moved by as much as it was cut on each side, so it touches the
        // edge towards the light and leaves shade opposite. A brush of 8 has shade 1.2: light 5.6
        // wide, moved by 1.2. From a width of 20 on, the shade stays at 3.
        const double shade = stroke.tone.shaded ? std::min(0.15 * stroke.width, 3.0) : 0;
        Brush(painter, stroke, QColor(stroke.tone.lit), stroke.width - 2 * shade, toLight * shade);
    }
}

void Draw(QPainter& painter, const Drawing& drawing) {
    for (const Piece& piece : drawing)
        Draw(painter, piece);
}

template <typename Picture>
void DrawAt(QPainter& painter, const Picture& picture, const QPointF& at, double turn = 0, double size = 1) {
    painter.save();
    painter.translate(at);
    painter.rotate(turn);
    painter.scale(size, size);
    Draw(painter, picture);
    painter.restore();
}

// Leaves the painter turned; callers save and restore around it.
void Turn(QPainter& painter, const QPointF& around, double angle) {
    painter.translate(around);
    painter.rotate(angle);
    painter.translate(-around);
}

double Length(const QPointF& way) {
    return std::hypot(way.x(), way.y());
}

// The elbow is where two bones of one length meet, on the outer or lower side.
void DrawArm(QPainter& painter, const Reach& reach) {
    const QPointF shoulder(26, 118);
    const QPointF way = reach.at - shoulder;
    const double length = Length(way);
    // More than half the way, so the root below stays real and even a far reach keeps a slight
    // bend. The hand must not lie on the shoulder itself, as the way's length is divided by.
    const double bone = std::max(reach.bone, 0.54 * length);
    QPointF aside = QPointF(-way.y(), way.x()) / length * std::sqrt(bone * bone - length * length / 4);
    // For the idle arm the way is (30, 40), 50 long, and the bones are 32. The root is about 20
    // and aside (-16, 12); its sum is negative, so it flips to (16, -12) and the elbow lands at
    // (57, 126).
    if (aside.x() + aside.y() < 0)
        aside = -aside;
    const QPointF elbow = shoulder + way / 2 + aside;

    // The doubled ends keep the outer half of each bone straight, so that just the part around the
    // elbow bends. With three plain points the whole arm would be one bow.
    Piece arm{{white, 21, {shoulder, shoulder, elbow, reach.at, reach.at}}};
    if (reach.hand == Flexed) {
        // Sits 65 percent along the upper arm and a little above it. Added after the arm's stroke,
        // because Draw fades a limb around the start of its first stroke.
        const QPointF muscle = shoulder + 0.65 * (elbow - shoulder) - QPointF(1, 9);
        arm.push_back({white, 20, {muscle - QPointF(2, 0), muscle + QPointF(2, 0)}});
    }
    Draw(painter, arm, true);

    const QPointF along = (reach.at - elbow) / Length(reach.at - elbow);
    const QPointF across(-along.y(), along.x());
    // The cuff lies 12 points short of the hand's middle, square to the forearm. It is a piece of
    // its own and so gets its own outline.
    const QPointF wrist = reach.at - 12 * along;
    Draw(painter, Piece{{turquoise, 7, {wrist - 9 * across, wrist + 9 * across}}});
}

void DrawHead(QPainter& painter, const Face& face) {
    Draw(painter, helmet);
    painter.save();
    // Set after the helmet is drawn, which reaches beyond it. The gloss further down is clipped
    // too, but does not move with the gaze.
    painter.setClipPath(Path(visor));
    const QPointF middle = QPointF(0, 59) + face.gaze;
    DrawAt(painter, head, middle);
    DrawAt(painter, eyes.at(face.left), middle - QPointF(14, 0));
    DrawAt(painter, eyes.at(face.right), middle + QPointF(14, 0));
    DrawAt(painter, mouths.at(face.mouth), middle + QPointF(0, 13));
    // setOpacity replaces the old value, so the caller's opacity is multiplied in.
    painter.setOpacity(0.3 * painter.opacity());
    Draw(painter, gloss);
    painter.restore();
}

void Draw(QPainter& painter, const Pose& pose) {
    const auto bothSides = [&](const auto& draw) {
        // Restored before the right side is drawn, or that would be mirrored too.
        painter.save();
        painter.scale(-1, 1);
        draw(pose.left, pose.feet.left);
        painter.restore();
        draw(pose.right, pose.feet.right);
    };
    const auto drawThings = [&](bool behind) {
        for (const Thing& thing : pose.things)
            if ((thing.prop == Cape) == behind)
                DrawAt(painter, props.at(thing.prop), thing.at, thing.turn, thing.size);
    };
    const auto drawArms = [&](bool beforeHead) {
        bothSides([&](const Reach& reach, const QPointF&) {
            // A hand less than 40 points out, such as those that clap at 5 and 7, has its arm
            // painted over torso and head. An idle one at 56 goes behind the head.
            if ((reach.at.x() < 40) == beforeHead)
                DrawArm(painter, reach);
        });
    };

    drawThings(true);
    bothSides([&](const Reach&, const QPointF& foot) {
        // The leg begins at the hip, where the torso painted next covers it, and ends 6 points
        // above the foot so that the shoe hides its tip.
        Draw(painter, Piece{{white, 24, {{14, 158}, foot - QPointF(0, 6)}}});
        Draw(painter, Piece{{turquoise, 19, {foot, foot + QPointF(5, 1)}}});
    });
    Draw(painter, torso);
    drawArms(false);
    painter.save();
    // Restored before the front arms, so that a nod does not carry them along.
    Turn(painter, {0, 100}, pose.nod);
    DrawHead(painter, pose.face);
    painter.restore();
    drawArms(true);
    drawThings(false);
    // Last of all, so that fingers close over the mug or the ray gun. They are enlarged by 1.18,
    // and the turn is mirrored on the left with the rest.
    bothSides([&](const Reach& reach, const QPointF&) { DrawAt(painter, hands.at(reach.hand), reach.at, reach.turn, 1.18); });
}

}

void PaintAstronaut(QPainter& painter, const QSizeF& size, const QString& pose) {
    const auto found = poses.find(pose);
    // Names must match exactly, case included. An unknown one paints nothing and leaves the
    // painter as it was.
    if (found == poses.end()) {
        qWarning() << "Pim has no pose" << pose;
        return;
    }
    const double scale = std::min(size.width(), size.height()) / side;
    painter.save();
    painter.setRenderHint(QPainter::Antialiasing);
    // x starts at the middle because the drawing counts from its axis, while y starts at the top
    // of the square. A size of 300 by 400 gives scale 1.5 and the start (150, 50).
    painter.translate(size.width() / 2, (size.height() - scale * side) / 2);
    painter.scale(scale, scale);
    // After scaling, since the point to turn around is given in the drawing's own points.
    Turn(painter, {0, 100}, found->second.lean);
    Draw(painter, found->second);
    painter.restore();
}
