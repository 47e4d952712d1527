#pragma once

#include <QQuickImageProvider>

// Paints the game's pictures at any size, most of them from a few polygons: "image://art/lock/8a9cbd" is the lock in that
// colour.
class Art : public QQuickImageProvider {
public:
    Art() : QQuickImageProvider(Image) {}

    QImage requestImage(const QString& id, QSize* size, const QSize& requestedSize) override;
};
