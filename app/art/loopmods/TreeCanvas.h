#pragma once

#include "Game.h"
#include "art/loopmods/NodeArt.h"
#include "loopmods/Modifiers.h"

#include <QQmlEngine>
#include <QQuickPaintedItem>

#include <optional>

// What is in sight of the modifier tree, as one picture: an item for each node and edge would not pan smoothly. It is painted
// again only when it has moved or a node has changed, and keeps pictures only of the nodes in sight. Nodes are told by their ids,
// and places as the table has them.
class TreeCanvas : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QObject* theme MEMBER theme REQUIRED)
    Q_PROPERTY(double unit MEMBER unit NOTIFY styleChanged)
    Q_PROPERTY(bool overview MEMBER overview NOTIFY styleChanged)
    Q_PROPERTY(QPointF centre MEMBER centre NOTIFY sightChanged) // the place in the middle of the item
    Q_PROPERTY(double zoom MEMBER zoom NOTIFY sightChanged)      // pixels from one place to the next
    Q_PROPERTY(double above MEMBER above NOTIFY sightChanged)    // pixels at the top and the bottom that other things lie over
    Q_PROPERTY(double below MEMBER below NOTIFY belowChanged)
    Q_PROPERTY(QString selected MEMBER selected NOTIFY selectedChanged)
    Q_PROPERTY(double wave MEMBER wave NOTIFY sightChanged) // runs from 0 to 1, out of the nodes that have grown

public:
    Q_INVOKABLE QPointF placeOf(const QString& id) const;
    Q_INVOKABLE QRectF familyOf(const QString& id) const; // around it and the nodes that it opens
    Q_INVOKABLE QString nearest(QPointF place) const;
    QPoint pixelOf(const QString& id) const { return Pixel(placeOf(id)); }
    const NodeFace& faceOf(const QString& id) const;

    void paint(QPainter* painter) override;

signals:
    void styleChanged();
    void sightChanged();
    void belowChanged(); // or each move of the tree would seem to change it
    void selectedChanged();
    void grown(); // a node has got a level, or has opened

private:
    struct Shown {
        NodeFace face;
        bool edgesLit = false, hasGrown = false;
        QImage picture; // and where its name lies; both only while it is in sight
        QList<QRectF> nameAreas;
    };

    void componentComplete() override;
    void Restyle();
    void Refresh();
    QPoint Pixel(QPointF place) const;
    void PaintEdges(QPainter& painter) const;
    void FadeEnds(QPainter& painter) const;
    void Prepare(Shown& node) const;

    const Game* game = nullptr;
    QObject* theme = nullptr;
    double unit = 1, zoom = 1, above = 0, below = 0, wave = 1;
    bool overview = false;
    QPointF centre;
    QString selected;

    std::optional<NodeArt> art;
    Numbered<Shown, modifierCount> nodes;
    std::optional<std::tuple<decltype(MasterManager::LMLevel), BigDouble, bool>> seen; // all that the faces follow from
};
