#pragma once

#include <QQuickImageProvider>

// Paints the game's pictures at any size, most of them from a few polygons: "image://art/lock/8a9cbd/24/24" is the lock in that
// colour, 24 pixels wide and high.
class Art : public QQuickImageProvider {
public:
    Art() : QQuickImageProvider(Image) {}

    QImage requestImage(const QString& id, QSize* size, const QSize&) override;

    static QImage Paint(const QString& name, QColor colour, QSize size);
};
