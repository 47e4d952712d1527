#pragma once

#include <QPainter>

#include <vector>

// What the shops' pictures are made of. Each motif is about 1 in radius and has its own use for a count.
enum class Motif {
    Cloud,
    Rays,
    Sun,
    Eclipse,
    Planet, // with so many bands
    Ringed,
    Crescent,
    BlackHole,
    Galaxy, // with so many arms
    Comet,
    Orbits, // around one another, each with a moon
    Atom,
    Halo, // a ring with so many beads
    Star, // cut like a gem, with so many points
    Petals,
    Wheel,
    Wings, // of so many feathers
    Helix,
    Bolt,
    Eye,
    Aurora,
    Towers,
    Lanes, // that lead from below to its place
    Ridge, // from its place down and as wide as the picture, as is the sea
    Sea,
    // Cut from facets
    Crystal,
    Pyramid,
    Peak,
    Whale,
    Bird,
    Lyre,
    Sword,
    Crown,
};

// Space in a deep colour, and motifs in two bright ones; later ones lie on top. The scene is 160 by 100, measured from its middle.
struct Scene {
    enum Ink { First, Second };
    struct Layer {
        Motif motif;
        Ink ink;
        double x, y, size;
        int count = 0;
        double turn = 0; // degrees, clockwise
    };

    QColor sky, first, second;
    std::vector<Layer> layers;
};

// As large as it fits into the frame; the sky fills the rest.
void PaintScene(QPainter& painter, const QRectF& frame, const Scene& scene);

// The same without a sky.
void PaintLayers(QPainter& painter, const QRectF& frame, const Scene& scene);
