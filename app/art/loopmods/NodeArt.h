#pragma once

#include <QPainter>

// All that a modifier shows of itself in the tree.
struct NodeFace {
    enum Stage { Closed, Open, Bought, Maxed };

    bool operator==(const NodeFace&) const = default;

    Stage stage = Closed;
    bool forSale = true, payable = false, lastLevel = false;
    double filled = 0;                          // the share of its levels
    QString sign, number, level, name, outline; // no outline while they are switched off
};

// Paints nodes around the origin, in units. Each state has a shape of its own, so none depends on its colour: a closed node is
// small and locked, an open one hollow, a bought one fills up, a maxed one is solid and checked, one that can be paid glows and
// bears a plus, and one that is not for sale is round.
class NodeArt {
public:
    NodeArt(const QObject& theme, bool overview);

    QRectF Bounds() const;
    QList<QRectF> NameAreas(const NodeFace& face) const;

    void Paint(QPainter& painter, const NodeFace& face) const;
    void PaintSelection(QPainter& painter) const;
    void PaintWave(QPainter& painter, double spread) const; // from 0 to 1
    QPen EdgePen(bool lit, NodeFace::Stage into) const;

private:
    void PaintBody(QPainter& painter, const NodeFace& face) const;
    void PaintEmblem(QPainter& painter, const NodeFace& face) const;
    void PaintPlus(QPainter& painter, const NodeFace& face) const;
    void PaintLevel(QPainter& painter, const NodeFace& face) const;
    QStringList NameLines(const NodeFace& face) const;
    QColor Ink(const NodeFace& face) const;

    bool overview; // small, and without words
    double radius;
    QColor bright, lit, deep, ink, quiet, faint, card, low;
    QFont words, figures;
};
