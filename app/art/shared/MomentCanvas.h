#pragma once

#include <QPointer>
#include <QQmlEngine>
#include <QQuickPaintedItem>

#include <functional>

// One of the game's great moments: light that flies over a page to one place on it, painted anew with each frame.
class MomentCanvas : public QQuickPaintedItem {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(double part MEMBER part NOTIFY moved) // of its time
    Q_PROPERTY(double unit MEMBER unit)
    Q_PROPERTY(QQuickItem* into MEMBER into)
    Q_PROPERTY(QVariantList tones MEMBER tones) // of the sparks

signals:
    void moved();
    void arrived(); // the light is there
    void over();

protected:
    explicit MomentCanvas(double arrival);

    // Sparks set out one after the other between two parts of a time, and each flies for as long.
    struct Flight {
        int sparks;
        double first, last, lasts;
    };
    void PaintSparks(QPainter& painter, double part, const Flight& flight,
                     const std::function<QPointF(int spark, double way)>& place) const;

    const double arrival; // a part of its time
    double part = 0, unit = 1;
    QPointer<QQuickItem> into;
    QVariantList tones;

private:
    void Move();

    bool isThere = false;
};
