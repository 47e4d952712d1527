#include "TouchArea.h"

TouchArea::TouchArea() {
    setAcceptedMouseButtons(Qt::LeftButton);
    setAcceptTouchEvents(true);
}

void TouchArea::keep() {
    setKeepMouseGrab(true);
    setKeepTouchGrab(true);
}

void TouchArea::lose() {
    SetOver(false);
    Lift();
}

void TouchArea::itemChange(ItemChange change, const ItemChangeData& data) {
    QQuickItem::itemChange(change, data);
    if (!window() || !isVisible() || !isEnabled())
        lose();
}

void TouchArea::touchEvent(QTouchEvent* event) {
    for (const QEventPoint& point : event->points())
        Feel(point);
}

void TouchArea::Feel(const QEventPoint& point) {
    connect(point.device(), &QPointingDevice::grabChanged, this, &TouchArea::FollowGrab, Qt::UniqueConnection);
    if (finger == point.id())
        SetOver(contains(point.position()));
}

// A press lasts as long as Qt leaves the finger to this item: until it lifts, or a list takes it to scroll. The events themselves
// are no measure, since with several fingers down some come twice and others never.
void TouchArea::FollowGrab(QObject* of, QPointingDevice::GrabTransition change, const QPointerEvent* event,
                           const QEventPoint& point) {
    if (of != this)
        return;
    if (change == QPointingDevice::GrabExclusive && point.state() == QEventPoint::Pressed) {
        Lift();                                     // two thumbs drum on it
        if (event->exclusiveGrabber(point) == this) // else the first one's tap has closed the page
            Press(point.id());
    } else if (change != QPointingDevice::GrabExclusive && finger == point.id()) {
        const bool hasLifted = change == QPointingDevice::UngrabExclusive && point.state() == QEventPoint::Released;
        SetOver(hasLifted && contains(mapFromScene(point.scenePosition())));
        Lift();
        if (point.device()->type() == QInputDevice::DeviceType::TouchScreen)
            SetOver(false); // no finger hovers
    }
}

void TouchArea::Press(int by) {
    finger = by;
    isOver = true;
    emit changed();
    emit pressed();
}

void TouchArea::Lift() {
    if (!finger)
        return;
    finger.reset();
    setKeepMouseGrab(false);
    setKeepTouchGrab(false);
    emit changed();
    if (isOver)
        emit clicked();
    emit released();
}

void TouchArea::SetOver(bool over) {
    if (isOver == over)
        return;
    isOver = over;
    emit changed();
    if (!over)
        emit exited();
}
