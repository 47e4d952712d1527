#include "TouchArea.h"

#include <QPointer>
#include <QQuickWindow>

#include <algorithm>

namespace {

// Of any finger, on anything
struct {
    int number = 0;
    ulong time = 0; // in milliseconds
    QPointer<QQuickWindow> window;
    QPointF place;
} lastPress;

bool HasStayed(const QEventPoint& point) {
    return (point.scenePosition() - point.scenePressPosition()).manhattanLength() < 10;
}

// Like the thumb of the hand that holds the phone
bool Rests(const QEventPoint& point, ulong now) {
    return now > point.pressTimestamp() + 500 && HasStayed(point);
}

bool IsByFinger(const QEventPoint& point) {
    return point.device()->type() == QInputDevice::DeviceType::TouchScreen;
}

}

TouchArea::TouchArea() {
    setCursor(Qt::ArrowCursor); // whatever lies below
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
    if (IsInReach())
        cameUpAfter = lastPress.number;
    else
        lose();
}

void TouchArea::touchEvent(QTouchEvent* event) {
    for (const QEventPoint& point : event->points())
        Feel(point);
}

void TouchArea::Feel(const QEventPoint& point) {
    connect(point.device(), &QPointingDevice::grabChanged, this, &TouchArea::FollowGrab, Qt::UniqueConnection);
    if (finger != point.id()) {
        isAlone &= HasStayed(point);
        return;
    }
    place = point.position();
    SetOver(contains(place));
    emit moved();
}

// A press lasts as long as Qt leaves the finger to this item: until it lifts, or a list takes it to scroll. The events themselves
// are no measure, since with several fingers down some come twice and others never.
void TouchArea::FollowGrab(QObject* of, QPointingDevice::GrabTransition change, const QPointerEvent* event,
                           const QEventPoint& point) {
    if (of != this)
        return;
    if (change == QPointingDevice::GrabExclusive && point.state() == QEventPoint::Pressed) {
        isAlone = false; // nor is the one that was there
        Lift();          // two thumbs drum on it, and the first one's tap may close the page
        isAlone = std::ranges::none_of(event->points(), [&](const QEventPoint& other) {
            return other.id() != point.id() && other.state() != QEventPoint::Released && event->exclusiveGrabber(other) == this &&
                   !Rests(other, point.timestamp());
        });
        if (IsInReach() && !IsStray(point))
            Press(point.id(), mapFromScene(point.scenePosition()));
        if (IsByFinger(point))
            lastPress = {lastPress.number + 1, point.timestamp(), window(), point.scenePosition()};
    } else if (change != QPointingDevice::GrabExclusive && finger == point.id()) {
        const bool hasLifted = change == QPointingDevice::UngrabExclusive && point.state() == QEventPoint::Released;
        SetOver(hasLifted && contains(mapFromScene(point.scenePosition())));
        Lift();
        if (IsByFinger(point)) // which doesn't hover
            SetOver(false);
    }
}

// The second half of a double tap, where the first one has brought this up.
bool TouchArea::IsStray(const QEventPoint& press) const {
    const bool isSecond = press.timestamp() < lastPress.time + 250 && lastPress.window == window() &&
                          (press.scenePosition() - lastPress.place).manhattanLength() < 40;
    return isSecond && IsByFinger(press) && cameUpAfter == lastPress.number && !takesAll;
}

void TouchArea::Press(int by, const QPointF& at) {
    finger = by;
    place = at;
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

void TouchArea::Hover(const QHoverEvent& event) {
    if (finger)
        return; // it alone tells
    place = event.position();
    SetOver(event.type() != QEvent::HoverLeave && isEnabled());
    emit moved();
}

void TouchArea::SetOver(bool over) {
    if (isOver == over)
        return;
    isOver = over;
    emit changed();
    if (!over)
        emit exited();
}
