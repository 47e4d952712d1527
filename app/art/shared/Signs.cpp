/*
 * Draws small signs by name from a table of points. PaintSign looks the name up, fits the
 * picture's grid into the size asked for and hands the shapes to Draw in turn. Draw gets the
 * outline from Path, which adds the mirror image unless the shape is a Stroke, and then fills it,
 * strokes it or does both. PlaceSign does the same for a sign that is centred on a point and
 * turned, and puts the painter back afterwards, which PaintSign does not. The table is constant,
 * so the painter is all that a call changes.
 */
#include "art/shared/Signs.h"

#include "art/shared/Colours.h"

#include <QPainterPath>

#include <map>
#include <vector>

namespace {

// Settles two things at once: whether Path mirrors the points, and how Draw colours the outline. A
// new value needs a case in Draw, whose switch has no default, and it is mirrored unless Path is
// told otherwise.
enum class Paint {
    // A half that begins and ends on the axis makes a closed outline, as in "goal"; one that ends
    // beside it stays open, like the chevrons of "upgrades".
    Line, // in the colour asked for
    Fill,
    // For a face without an edge of its own: in "material" it shades the top face, whose edges the
    // two Line shapes before it have drawn.
    Tint,   // a breath of it
    Light,  // nearly white
    // Its points still count from the middle axis, so those on the left have a negative x. The
    // tick of "check" runs from -7 to 7.5, which the shift by 12 in PaintSign puts at 5 to 19.5 of
    // 24.
    Stroke, // a bold line that has no mirror image
    Pane,   // a tint with a line around it
    Hole,   // black in a line
};

// The right half of a shape, in points from the middle axis and from the top; the left half is its mirror image. A half
// that begins on the axis is joined to its image.
struct Shape {
    Paint paint;
    // Must hold at least one point, since Path looks at the first to see whether the half joins
    // its image. Its x has to be exactly 0 for that; a half that merely ends on the axis counts as
    // standing beside it.
    std::vector<QPointF> points;
};

// A sign as the table keeps it, in units of its own grid. PaintSign turns these into the painter's
// units, so one entry serves every size.
struct Picture {
    // Half the width is where the axis lies. In a grid 24 wide x runs from -12 to 12, while y runs
    // from 0 at the top to the height.
    QSizeF size;
    // Painted from first to last, so a Light that is to shine on a Fill has to come after it, as
    // in "diamond".
    std::vector<Shape> shapes;
};

// clang-format off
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
        {Paint::Light, {{0, 6.5}, {5.5, 6.5}, {5.5, 10}, {1.8, 10}, {1.8, 18}, {0, 18}}},
    }}},
    {"lock", {{24, 24}, {
        {Paint::Line, {{0, 3}, {3, 4}, {5, 7}, {5, 11}}},
        {Paint::Fill, {{0, 11}, {8, 11}, {8, 21}, {0, 21}}},
    }}},
    {"expand", {{24, 24}, {{Paint::Line, {{0, 15}, {7, 8}}}}}},
    {"collapse", {{24, 24}, {{Paint::Line, {{0, 9}, {7, 16}}}}}},

    {"check", {{24, 24}, {{Paint::Stroke, {{-7, 12.5}, {-2, 17.5}, {7.5, 6.5}}}}}},

    // of gains
    {"levelPoint", {{24, 24}, {{Paint::Fill, {{0, 2}, {3, 8.5}, {10, 9.2}, {4.8, 14}, {6.3, 21}, {0, 17.3}}}}}},
    {"modPoint", {{24, 24}, {
        {Paint::Line, {{0, 18}, {0, 13}, {6.5, 6.5}}},
        {Paint::Fill, {{0, 13.6}, {4.4, 16}, {4.4, 21}, {0, 23.4}}},
        {Paint::Fill, {{6.5, 1}, {10.9, 3.4}, {10.9, 8.4}, {6.5, 10.8}, {2.1, 8.4}, {2.1, 3.4}}},
    }}},
    {"arcadePoint", {{24, 24}, {
        {Paint::Fill, {{0, 2}, {3, 3}, {4, 6}, {3, 9}, {1, 10}, {1, 15}, {8, 15}, {9, 21}, {0, 21}}},
    }}},
    {"snek", {{24, 24}, {
        {Paint::Stroke, {{-9, 20.5}, {9, 20.5}, {9, 4}, {-8.5, 4}, {-8.5, 12.5}, {-2, 12.5}}},
        {Paint::Stroke, {{3, 12.5}, {3.1, 12.5}}},
    }}},
    {"blingBlong", {{24, 24}, {
        {Paint::Stroke, {{-8, 3}, {1, 3}}},
        {Paint::Fill, {{0, 8.5}, {1.3, 8.8}, {2.5, 9.5}, {3.2, 10.7}, {3.5, 12}, {3.2, 13.3}, {2.5, 14.5}, {1.3, 15.2}, {0, 15.5}}},
        {Paint::Stroke, {{-2, 21}, {8, 21}}},
    }}},
    {"heart", {{24, 24}, {{Paint::Fill, {{0, 7}, {2, 4.5}, {5.5, 3}, {9, 4.5}, {10.5, 8.5}, {8, 14}, {0, 21.5}}}}}},

    // of what bonuses raise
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
    {"bioMatter", {{24, 24}, {
        {Paint::Fill, {{0, 1.5}, {3, 7}, {7, 12}, {7.8, 16}, {6.2, 19.8}, {3.3, 22}, {0, 22.5}}},
        {Paint::Light, {{0, 12}, {2.5, 13}, {3.4, 15.5}, {2.5, 18}, {0, 19}}},
    }}},
    {"operation", {{24, 24}, {
        {Paint::Line, {{0, 2}, {0, 8}}},
        {Paint::Fill, {{0, 8}, {6, 8}, {4.5, 13}, {0, 22}}},
        {Paint::Line, {{8, 21.5}, {10.5, 21.5}}},
    }}},
    {"hourglass", {{24, 24}, {
        {Paint::Line, {{0, 2.5}, {7, 2.5}, {6, 7}, {1.5, 12}, {6, 17}, {7, 21.5}, {0, 21.5}}},
        {Paint::Fill, {{0, 15}, {4, 18}, {4.5, 20}, {0, 20}}},
    }}},
    {"priceTag", {{24, 24}, {
        {Paint::Pane, {{0, 1.5}, {6.5, 8}, {6.5, 22.5}, {0, 22.5}}},
        {Paint::Fill, {{0, 6}, {1.7, 7.7}, {0, 9.4}}},
        {Paint::Stroke, {{-2.8, 16}, {2.8, 16}}},
    }}},
    {"twice", {{24, 24}, {
        {Paint::Pane, {{6, 5.5}, {10.5, 8.5}, {10.5, 15.5}, {6, 18.5}, {1.5, 15.5}, {1.5, 8.5}, {6, 5.5}}},
        {Paint::Fill, {{6, 9.5}, {8, 12}, {6, 14.5}, {4, 12}}},
    }}},
    {"core", {{24, 24}, {
        {Paint::Line, {{0, 1.5}, {10.5, 12}, {0, 22.5}}},
        {Paint::Fill, {{0, 7}, {5, 12}, {0, 17}}},
    }}},
    {"goal", {{24, 24}, {
        {Paint::Line, {{0, 2.5}, {3.6, 3.2}, {6.7, 5.3}, {8.8, 8.4}, {9.5, 12}, {8.8, 15.6}, {6.7, 18.7}, {3.6, 20.8}, {0, 21.5}}},
        {Paint::Line, {{0, 6.7}, {2.6, 7.4}, {4.6, 9.3}, {5.3, 12}, {4.6, 14.6}, {2.6, 16.6}, {0, 17.3}}},
        {Paint::Fill, {{0, 10}, {1.4, 10.6}, {2, 12}, {1.4, 13.4}, {0, 14}}},
    }}},
    {"trophy", {{24, 24}, {
        {Paint::Fill, {{0, 3}, {6, 3}, {6, 10}, {3.5, 14}, {1.3, 15}, {1.3, 18}, {5, 19}, {5, 21.5}, {0, 21.5}}},
        {Paint::Line, {{6, 5.5}, {10, 5.5}, {9.3, 9.5}, {5.5, 12}}},
    }}},
    {"loop", {{24, 24}, {
        {Paint::Line, {{0, 12}, {3, 8.2}, {6, 7}, {9, 8.2}, {10.5, 12}, {9, 15.8}, {6, 17}, {3, 15.8}, {0, 12}}},
    }}},
    {"loadout", {{24, 24}, {
        {Paint::Line, {{0, 4}, {8, 4}, {8, 22}, {0, 22}}},
        {Paint::Fill, {{0, 1.5}, {3.8, 1.5}, {3.8, 6.5}, {0, 6.5}}},
        {Paint::Stroke, {{-3.5, 14}, {-1, 16.5}, {3.5, 11}}},
    }}},
    {"miner", {{24, 24}, {
        {Paint::Pane, {{0, 8}, {7.5, 8}, {7.5, 21}, {0, 21}}},
        {Paint::Line, {{0, 2.5}, {0, 8}}},
        {Paint::Fill, {{1.8, 11.5}, {5, 11.5}, {5, 14.7}, {1.8, 14.7}}},
        {Paint::Line, {{0, 17.8}, {3, 17.8}}},
        {Paint::Line, {{10.3, 12}, {10.3, 17}}},
    }}},
    {"study", {{24, 24}, {
        {Paint::Pane, {{0, 6.5}, {4, 4.5}, {10, 4.5}, {10, 18}, {4, 18}, {0, 20}}},
        {Paint::Line, {{0, 6.5}, {0, 20}}},
    }}},
    {"scientist", {{24, 24}, {
        {Paint::Line, {{6, 2}, {4.5, 5}, {0, 7.5}, {4.5, 10}, {5.5, 12}, {4.5, 14}, {0, 16.5}, {4.5, 19}, {6, 22}}},
        {Paint::Line, {{0, 12}, {5, 12}}},
        {Paint::Line, {{0, 3}, {5, 3}}},
        {Paint::Line, {{0, 21}, {5, 21}}},
    }}},
    {"mission", {{24, 24}, {
        {Paint::Line, {{0, 1.5}, {4.2, 2.7}, {7, 5.8}, {7.5, 10}, {5, 15.5}, {0, 22.5}}},
        {Paint::Fill, {{0, 6}, {2.1, 6.9}, {3, 9}, {2.1, 11.1}, {0, 12}}},
    }}},
    {"unit", {{24, 24}, {
        {Paint::Pane, {{0, 2}, {9, 5}, {8.5, 13}, {5.5, 18.5}, {0, 22.5}}},
        {Paint::Line, {{0, 9}, {4, 13}}},
    }}},
    {"mastery", {{24, 24}, {
        {Paint::Fill, {{0, 3.5}, {4.5, 12}, {10, 6.5}, {8, 17.5}, {0, 17.5}}},
        {Paint::Line, {{0, 20.5}, {7.5, 20.5}}},
    }}},
    {"exchange", {{24, 24}, {
        {Paint::Stroke, {{-8, 7.5}, {8, 7.5}}},
        {Paint::Stroke, {{4, 3.5}, {8, 7.5}, {4, 11.5}}},
        {Paint::Stroke, {{8, 16.5}, {-8, 16.5}}},
        {Paint::Stroke, {{-4, 12.5}, {-8, 16.5}, {-4, 20.5}}},
    }}},

    // of loot
    {"difar", {{24, 24}, {
        {Paint::Fill, {{0, 3}, {3.5, 4}, {5.2, 7}, {4.2, 10.5}, {0, 11.7}}},
        {Paint::Fill, {{5.2, 11}, {9, 12}, {11, 15.5}, {10.4, 19.3}, {7, 21.3}, {2.7, 20.8}, {0.8, 17.5}, {1.7, 13.2}}},
        {Paint::Light, {{0, 5}, {1.8, 5.6}, {2.2, 7}, {0, 7.7}}},
    }}},
    {"kento", {{24, 24}, {
        {Paint::Fill, {{0, 1.5}, {6.5, 1.5}, {9, 4.7}, {6.5, 8}, {0, 8}}},
        {Paint::Fill, {{0, 9.3}, {3.8, 9.3}, {3.8, 11.8}, {0, 11.8}}},
        {Paint::Fill, {{0, 13.3}, {3.8, 13.3}, {3.8, 15.8}, {0, 15.8}}},
        {Paint::Fill, {{0, 17.3}, {3.8, 17.3}, {3.8, 19.5}, {0, 23}}},
        {Paint::Light, {{0, 1.5}, {3, 1.5}, {3, 8}, {0, 8}}},
    }}},
    {"chromium", {{24, 24}, {
        {Paint::Fill, {{0, 3.5}, {3.5, 3.5}, {5.2, 11}, {0, 11}}},
        {Paint::Fill, {{2.6, 12.7}, {9.3, 12.7}, {11.3, 20.5}, {0.8, 20.5}}},
        {Paint::Light, {{0, 3.5}, {3.5, 3.5}, {4.1, 6}, {0, 6}}},
        {Paint::Light, {{2.6, 12.7}, {9.3, 12.7}, {9.9, 15.2}, {2, 15.2}}},
    }}},
    {"exon", {{24, 24}, {
        {Paint::Stroke, {{0, 2}, {0, 22}}},
        {Paint::Stroke, {{-8.7, 7}, {8.7, 17}}},
        {Paint::Stroke, {{8.7, 7}, {-8.7, 17}}},
        {Paint::Light, {{0, 8.5}, {3, 10.2}, {3, 13.8}, {0, 15.5}}},
    }}},
    {"organium", {{24, 24}, {
        {Paint::Fill, {{0, 1}, {2.8, 5}, {2.8, 9}, {0, 13}}},
        {Paint::Fill, {{1.2, 16.8}, {2.7, 11}, {6.5, 7.8}, {11, 7.3}, {10.2, 12.5}, {6.8, 16}}},
        {Paint::Stroke, {{0, 13}, {0, 22}}},
    }}},
    {"adamorphium", {{24, 24}, {
        {Paint::Fill, {{0, 2}, {11, 21.5}, {0, 21.5}}},
        {Paint::Light, {{0, 2}, {4.2, 15}, {0, 18}}},
    }}},
    {"moskom", {{24, 24}, {
        {Paint::Fill, {{0, 3}, {5.5, 4.3}, {9.5, 8}, {11, 13.2}, {9, 18.3}, {5, 20.8}, {0, 21.3}}},
        {Paint::Light, {{0, 7.5}, {2, 10.8}, {6, 12.5}, {2, 14.2}, {0, 17.5}}},
    }}},
    {"darkseid", {{24, 24}, {
        {Paint::Hole, {{0, 4}, {4, 5}, {7, 8}, {8, 12}, {7, 16}, {4, 19}, {0, 20}}},
        {Paint::Stroke, {{-10.5, 14.5}, {-5, 16}, {0, 16.4}, {5, 16}, {10.5, 14.5}}},
    }}},
    {"tokenium", {{24, 24}, {
        {Paint::Pane, {{0, 1.5}, {6.5, 1.5}, {10.5, 7}, {10.5, 17}, {6.5, 22.5}, {0, 22.5}}},
        {Paint::Fill, {{0, 6}, {6, 6}, {6, 9.7}, {2, 9.7}, {2, 18.5}, {0, 18.5}}},
    }}},
    {"techSample", {{24, 24}, {
        {Paint::Fill, {{0, 1}, {5, 1}, {5, 4.5}, {0, 4.5}}},
        {Paint::Pane, {{0, 6.5}, {6.5, 6.5}, {6.5, 19}, {4, 22.5}, {0, 22.5}}},
        {Paint::Fill, {{0, 12}, {4, 12}, {4, 18.3}, {2.9, 20}, {0, 20}}},
        {Paint::Light, {{0, 14}, {1.8, 15.8}, {0, 17.6}}},
    }}},
    {"fuelQuorb", {{24, 24}, {
        {Paint::Line, {{0, 1.5}, {4, 1.5}, {5, 5}}},
        {Paint::Pane, {{0, 5}, {7, 5}, {9.5, 8}, {9.5, 20}, {7, 22.5}, {0, 22.5}}},
        {Paint::Fill, {{0, 8}, {3.5, 9.6}, {5.3, 12}, {5.3, 15.5}, {3.5, 18}, {0, 19.5}}},
        {Paint::Light, {{0, 11}, {2, 12}, {2.6, 13.8}, {2, 15.5}, {0, 16.5}}},
    }}},
    {"dataCube", {{24, 24}, {
        {Paint::Pane, {{0, 1.5}, {9.5, 6.7}, {9.5, 17.3}, {0, 22.5}}},
        {Paint::Fill, {{0, 4.2}, {5.4, 7.1}, {0, 10}}},
        {Paint::Fill, {{1.6, 13.2}, {4, 11.9}, {4, 15}, {1.6, 16.3}}},
        {Paint::Fill, {{5.4, 11.1}, {7.8, 9.8}, {7.8, 12.9}, {5.4, 14.2}}},
        {Paint::Fill, {{5.4, 15.7}, {7.8, 14.4}, {7.8, 16.4}, {5.4, 17.7}}},
    }}},
    {"badge", {{24, 24}, {
        {Paint::Fill, {{1.5, 16.5}, {6.5, 14.5}, {8.3, 23}, {5.2, 21.4}, {3, 23.3}}},
        {Paint::Fill, {{0, 0.5}, {3.2, 1.9}, {6.7, 2.1}, {7.2, 5.5}, {9, 8.5}, {7.2, 11.5}, {6.7, 14.9}, {3.2, 15.1}, {0, 16.5}}},
        {Paint::Light, {{0, 4.5}, {4, 8.5}, {0, 12.5}}},
    }}},

    {"loot", {{24, 24}, {
        {Paint::Pane, {{0, 13}, {4, 13}, {9.5, 13}, {9.5, 22}, {0, 22}}},
        {Paint::Line, {{9.5, 13}, {11, 8.5}}},
        {Paint::Stroke, {{0, 2}, {0, 10.5}}},
        {Paint::Stroke, {{-4, 6.8}, {0, 10.8}, {4, 6.8}}},
    }}},
    {"project", {{24, 24}, {
        {Paint::Stroke, {{-5, 21}, {-5, 3}, {9, 8}, {-10, 8}}},
        {Paint::Stroke, {{-9, 21.5}, {-1, 21.5}}},
        {Paint::Stroke, {{6, 8}, {6, 13.5}, {3.5, 13.5}, {3.5, 18.5}, {8.5, 18.5}, {8.5, 13.5}, {6, 13.5}}},
    }}},
    {"expansion", {{24, 24}, {
        {Paint::Fill, {{0, 2}, {4, 6}, {4, 21.5}, {0, 21.5}}},
        {Paint::Pane, {{4, 11}, {10, 11}, {10, 21.5}, {4, 21.5}}},
    }}},

    // of what opens
    {"calendar", {{24, 24}, {
        {Paint::Line, {{0, 5}, {9, 5}, {9, 21.5}, {0, 21.5}}},
        {Paint::Fill, {{0, 5}, {9, 5}, {9, 10}, {0, 10}}},
        {Paint::Line, {{4.5, 2}, {4.5, 5}}},
        {Paint::Fill, {{0, 13}, {2.7, 13}, {2.7, 18.4}, {0, 18.4}}},
    }}},
    {"key", {{24, 24}, {
        {Paint::Line, {{0, 1.5}, {2.5, 2.2}, {4.3, 4}, {5, 6.5}, {4.3, 9}, {2.5, 10.8}, {0, 11.5}}},
        {Paint::Stroke, {{0, 12}, {0, 21.5}, {4.5, 21.5}}},
        {Paint::Stroke, {{0, 17}, {3.5, 17}}},
    }}},
    {"gift", {{24, 24}, {
        {Paint::Pane, {{0, 9}, {9, 9}, {9, 21.5}, {0, 21.5}}},
        {Paint::Stroke, {{0, 9.5}, {0, 21}}},
        {Paint::Line, {{0, 8.5}, {2.5, 3}, {5.5, 3}, {5.5, 6.5}, {0, 8.5}}},
    }}},

    // of the arcade
    {"narrow", {{24, 24}, {
        {Paint::Line, {{10.5, 12}, {4, 12}}},
        {Paint::Fill, {{6.5, 7.5}, {2, 12}, {6.5, 16.5}}},
        {Paint::Line, {{0, 5}, {0, 19}}},
    }}},

    {"eye", {{24, 24}, {
        {Paint::Line, {{0, 6.5}, {4, 7.3}, {7.5, 9.3}, {10.5, 12.5}, {7.5, 15.7}, {4, 17.7}, {0, 18.5}}},
        {Paint::Fill, {{0, 9.5}, {2.1, 10.4}, {3, 12.5}, {2.1, 14.6}, {0, 15.5}}},
    }}},
    {"eyeClosed", {{24, 24}, {
        {Paint::Line, {{0, 15}, {4, 14.3}, {7.5, 12.5}, {10.5, 9.5}}},
        {Paint::Line, {{0, 15}, {0, 19}}},
        {Paint::Line, {{4.5, 14.1}, {6.2, 17.5}}},
    }}},
    {"outside", {{24, 24}, {
        {Paint::Stroke, {{-7, 19}, {7, 5}}},
        {Paint::Stroke, {{-3, 5}, {7, 5}, {7, 15}}},
    }}},
    {"offline", {{24, 24}, {
        {Paint::Line, {{0, 4}, {4, 4.6}, {8, 6.6}, {11, 9.5}}},
        {Paint::Line, {{0, 9}, {3.5, 9.7}, {6.5, 12}}},
        {Paint::Line, {{3.5, 15}, {0, 18.5}, {3.5, 22}}},
    }}},

    // places
    {"gear", {{24, 24}, { // a helmet
        {Paint::Pane, {{0, 1.5}, {4.5, 2.4}, {8, 5}, {9.7, 9}, {9.5, 13.5}, {7, 18}, {0, 18}}},
        {Paint::Fill, {{0, 6}, {4, 6}, {6.3, 8}, {6.5, 11}, {4.5, 14}, {0, 14}}},
        {Paint::Line, {{0, 22}, {7, 22}}},
    }}},
    {"blueprint", {{24, 24}, { // a house on an open scroll
        {Paint::Fill, {{0, 5}, {9, 5}, {9, 19}, {0, 19}}},
        {Paint::Fill, {{8, 2}, {11.5, 2}, {11.5, 22}, {8, 22}}},
        {Paint::Hole, {{0, 7.5}, {5.5, 12.5}, {3.8, 12.5}, {3.8, 16.5}, {0, 16.5}}},
    }}},
    {"arcade", {{24, 24}, {
        {Paint::Pane, {{0, 1.5}, {7, 1.5}, {7, 12.5}, {9.5, 17}, {8, 18.5}, {8, 22.5}, {0, 22.5}}},
        {Paint::Fill, {{0, 4.5}, {4.3, 4.5}, {4.3, 10.5}, {0, 10.5}}},
        {Paint::Line, {{0, 13.8}, {0, 17}}},
        {Paint::Line, {{8, 18.5}, {0, 18.5}}},
    }}},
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
    {"booster", {{24, 24}, {
        {Paint::Stroke, {{3, 2.5}, {-5.5, 13}, {0, 13}, {-3, 21.5}, {5.5, 11}, {0, 11}, {3, 2.5}}},
        {Paint::Stroke, {{0, 7.5}, {-2.5, 11.5}, {2.5, 12.5}, {0, 16.5}}},
    }}},
    {"automation", {{24, 24}, {
        {Paint::Stroke, {{-8.7, 11.2}, {-7.9, 8.3}, {-6.2, 5.8}, {-3.7, 4.1}, {-0.8, 3.3}, {2.3, 3.6}, {5, 4.9}, {7.1, 7}}},
        {Paint::Stroke, {{2.3, 5.7}, {7.1, 7}, {8.4, 2.2}}},
        {Paint::Stroke, {{8.7, 12.8}, {7.9, 15.7}, {6.2, 18.2}, {3.7, 19.9}, {0.8, 20.7}, {-2.3, 20.4}, {-5, 19.1}, {-7.1, 17}}},
        {Paint::Stroke, {{-2.3, 18.3}, {-7.1, 17}, {-8.4, 21.8}}},
        {Paint::Fill, {{0, 8.5}, {3, 10.2}, {3, 13.8}, {0, 15.5}}},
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
    {"account", {{24, 24}, { // a name badge
        {Paint::Pane, {{0, 5}, {9, 5}, {9, 22}, {0, 22}}},
        {Paint::Stroke, {{0, 2}, {0, 5}}},
        {Paint::Fill, {{0, 8.5}, {1.8, 9.2}, {2.6, 11}, {1.8, 12.8}, {0, 13.5}}},
        {Paint::Fill, {{0, 15}, {3.2, 15.5}, {5, 17.3}, {5.3, 19.5}, {0, 19.5}}},
    }}},
    {"leaderboard", {{24, 24}, { // who stands highest, under a star
        {Paint::Fill, {{0, 0.3}, {1.1, 2.9}, {3.9, 3.1}, {1.7, 4.9}, {2.4, 7.6}, {0, 6.1}}},
        {Paint::Fill, {{0, 10}, {3.6, 10}, {3.6, 22}, {0, 22}}},
        {Paint::Pane, {{3.6, 15}, {10.5, 15}, {10.5, 22}, {3.6, 22}}},
    }}},
    {"statistics", {{24, 24}, {
        {Paint::Stroke, {{-7, 20}, {-7, 14}}},
        {Paint::Stroke, {{0, 20}, {0, 9}}},
        {Paint::Stroke, {{7, 20}, {7, 4}}},
    }}},
    {"ouroboros", {{24, 24}, {
        {Paint::Line, {{0, 22}, {3.4, 21.3}, {6.4, 19.4}, {8.3, 16.4}, {9, 13}, {8.3, 9.6}, {6.4, 6.6}, {3.4, 4.7}}},
        {Paint::Fill, {{0, 0.5}, {3.8, 4}, {0, 9}}},
    }}},
    {"settings", {{24, 24}, {
        {Paint::Line, {{0, 1}, {1.9, 1.2}, {2.2, 4}, {4.2, 4.8}, {6.3, 3}, {9, 5.7}, {7.2, 7.8}, {8, 9.8}, {10.8, 10.1},
                       {10.8, 13.9}, {8, 14.2}, {7.2, 16.2}, {9, 18.3}, {6.3, 21}, {4.2, 19.2}, {2.2, 20}, {1.9, 22.8}, {0, 23}}},
        {Paint::Line, {{0, 8.5}, {2.5, 9.5}, {3.5, 12}, {2.5, 14.5}, {0, 15.5}}},
    }}},
    {"cloud", {{24, 24}, {
        {Paint::Pane, {{0, 3.8}, {1.8, 4.1}, {3.4, 4.8}, {4.8, 6}, {5.8, 7.5}, {6.3, 9.2}, {8.4, 9.8}, {10, 11.2}, {10.9, 13.1}, {10.9, 15.3},
                       {9.9, 17.2}, {8.2, 18.5}, {6.1, 19}, {0, 19}}},
    }}},
};
// clang-format on

QPolygonF Mirrored(const std::vector<QPointF>& points) {
    QPolygonF image;
    // Walks backwards so that the image ends where the right half begins. The half {0, 15}, {7, 8}
    // of "expand" becomes {-7, 8}, {0, 15}, and with the right half after it the line is a single
    // V. In the given order the path would have to double back to the axis before the right half
    // could start.
    for (auto point = points.rbegin(); point != points.rend(); ++point)
        image << QPointF(-point->x(), point->y());
    return image;
}

QPainterPath Path(const Shape& shape) {
    // QPolygonF is built from a QList, not from a std::vector, so the points are copied into one
    // first.
    const QPolygonF right(QList<QPointF>(shape.points.begin(), shape.points.end()));
    QPainterPath path;
    // Taken as written and not closed, unless the last point repeats the first, as in the outer
    // line of "booster".
    if (shape.paint == Paint::Stroke) {
        path.addPolygon(right);
    } else if (right.first().x() == 0) {
        // One polygon, in which the axis point comes twice in a row; that adds a line of no length
        // and does not show. For "heart" the path starts at the bottom in {0, 21.5}, climbs the
        // left side to {0, 7} and comes down the right side to {0, 21.5} again.
        path.addPolygon(Mirrored(shape.points) + right);
    } else {
        // Two separate sub-paths, so no line leads across the axis from one side to the other. The
        // second Line of "material" goes from {9, 7} to {0, 12}: its two images meet on the axis,
        // but only because both end there.
        path.addPolygon(Mirrored(shape.points));
        path.addPolygon(right);
    }
    return path;
}

void Draw(QPainter& painter, const Shape& shape, const QColor& colour) {
    // Built once ahead of the switch, since a Pane or a Hole needs it twice, for its area and for
    // its edge.
    const QPainterPath path = Path(shape);
    switch (shape.paint) {
    case Paint::Hole:
    case Paint::Pane:
        // The black takes nothing from the colour asked for, so a Hole looks the same in a sign of
        // any tone. A Pane is faded instead, so what was painted earlier shows through.
        painter.fillPath(path, shape.paint == Paint::Hole ? Qt::black : Faded(colour, 0.2f));
        // The fill has to come before the line. The pen is centred on the outline, so 0.8 of its
        // 1.6 lies inside, and a black fill painted later would cover that half.
        [[fallthrough]];
    case Paint::Line:
        // The width is in grid units and grows with the painter's scale: with a grid of 24 shown
        // at 48 pixels the line is 3.2 pixels wide. It reaches 0.8 beyond the points, so these
        // have to keep that far from the grid's edge for the line to stay within it.
        painter.strokePath(path, QPen(colour, 1.6, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        break;
    case Paint::Stroke:
        // The round caps also make dots: the second Stroke of "snek" is 0.1 long and comes out as
        // a spot about 2.6 across.
        painter.strokePath(path, QPen(colour, 2.6, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        break;
    case Paint::Fill:
        // Filling closes an open outline by itself, so the points need not come back to the first.
        // There is no edge, so a Fill looks 0.8 slimmer on each side than a Pane through the same
        // points.
        painter.fillPath(path, colour);
        break;
    case Paint::Tint:
        // The same 0.2 as for a Pane; change both together if the two are to keep matching.
        painter.fillPath(path, Faded(colour, 0.2f));
        break;
    case Paint::Light:
        // Mixed from the colour asked for, so the highlight keeps a trace of the sign's tone. It
        // needs something darker beneath it to stand out.
        painter.fillPath(path, Mixed(colour, Qt::white, 0.6f));
    }
}

}

// Fills the given size with the sign, its upper left corner at the painter's origin. An unknown
// name gives false before the painter is touched. After a success the painter keeps the scale and
// the shift made here, so a caller that goes on painting has to save it before and restore it
// after, as PlaceSign does.
bool PaintSign(QPainter& painter, const QSize& size, const QString& name, const QColor& colour) {
    // The name has to match a key exactly, capitals included: "techSample" is found, "techsample"
    // is not.
    const auto picture = pictures.find(name);
    if (picture == pictures.end())
        return false;
    // A reference is enough, as the table is constant and outlives the call.
    const QSizeF& grid = picture->second.size;
    // Width and height are scaled apart from each other, so a size with other proportions than the
    // grid stretches the sign. For "hexagon", which is 24 by 26, a size of 48 by 52 gives 2 both
    // ways, while 48 by 48 gives 2 across and about 1.85 down.
    painter.scale(size.width() / grid.width(), size.height() / grid.height());
    // Comes after the scale and is therefore measured in grid units, 12 for a grid 24 wide. It
    // puts x = 0 on the middle axis, which the mirrored points rely on; y still counts from the
    // top.
    painter.translate(grid.width() / 2, 0);
    for (const Shape& shape : picture->second.shapes)
        Draw(painter, shape, colour);
    return true;
}

// The size is the side of the square that the sign fits into, and the turn is in degrees
// clockwise. The steps stand from the outside in, because Qt applies the latest one to the points
// first. With a size of 36 and no turn, the point {0, 7} of "heart" goes to {12, 7} in PaintSign,
// to {0, -5} by the shift and to {0, -7.5} by the scale, so it lands 7.5 above the place.
void PlaceSign(QPainter& painter, const QString& name, QPointF at, double size, const QColor& colour, double turn) {
    // Covers the changes that PaintSign leaves on the painter as well as those made here.
    painter.save();
    painter.translate(at);
    // Stands between the move and the shift by -12, so that the sign turns about its own middle
    // and not about a corner or the painter's origin.
    painter.rotate(turn);
    painter.scale(size / 24, size / 24);
    // Half of the box that PaintSign is asked to fill below. The 12 here and the 24 in the scale
    // and in that call belong together: if one changes alone, the sign is off its centre or has
    // the wrong size.
    painter.translate(-12, -12);
    // The box is 24 by 24 whatever the grid. A grid of that size is then scaled by 1, while the 26
    // high "hexagon" is pressed to 24/26, about 0.92, of its height. The result is not passed on,
    // so with an unknown name nothing is painted and the caller is not told.
    PaintSign(painter, {24, 24}, name, colour);
    painter.restore();
}
