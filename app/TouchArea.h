#pragma once

#include <QCursor>
#include <QPointingDevice>
#include <QQuickItem>

#include <optional>

// What fingers press, each for itself, and the mouse as well. Qt's own MouseArea takes each second quick tap for a double click,
// and feels one finger of the whole window: the next one goes through it to what lies below.
class TouchArea : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool hoverEnabled READ acceptHoverEvents WRITE setAcceptHoverEvents)
    Q_PROPERTY(Qt::CursorShape cursorShape READ CursorShape WRITE SetCursorShape)
    Q_PROPERTY(QPointF place MEMBER place NOTIFY moved) // of the finger that presses it, or of the pointer
    Q_PROPERTY(bool takesAll MEMBER takesAll)           // also the second half of the double tap that has brought it up
    Q_PROPERTY(bool pressed READ IsPressed NOTIFY changed)
    Q_PROPERTY(bool containsMouse MEMBER isOver NOTIFY changed) // or the finger that presses it
    Q_PROPERTY(bool containsPress READ ContainsPress NOTIFY changed)
    Q_PROPERTY(bool alone MEMBER isAlone NOTIFY changed) // no other finger but one that rests has been on it during the press

public:
    TouchArea();

    Q_INVOKABLE void keep(); // the press, which no list may take away any more
    Q_INVOKABLE void lose(); // it, as if it had slid off

signals:
    void changed();
    void moved();
    void pressed();
    void exited();
    void clicked();
    void released(); // ends each press, also one that has slid off or was taken away

private:
    Qt::CursorShape CursorShape() const { return cursor().shape(); }
    void SetCursorShape(Qt::CursorShape shape) { setCursor(shape); }
    bool IsPressed() const { return finger.has_value(); }
    bool ContainsPress() const { return finger && isOver; }

    bool IsInReach() const { return window() && isVisible() && isEnabled(); }

    void Feel(const QEventPoint& point);
    void FollowGrab(QObject* of, QPointingDevice::GrabTransition change, const QPointerEvent* event, const QEventPoint& point);
    bool IsStray(const QEventPoint& press) const;
    void Press(int by, const QPointF& at);
    void Lift();
    void Hover(const QHoverEvent& event);
    void SetOver(bool over);

    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void touchEvent(QTouchEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override { Feel(event->point(0)); }
    void mouseMoveEvent(QMouseEvent* event) override { Feel(event->point(0)); }
    void mouseReleaseEvent(QMouseEvent*) override { ungrabMouse(); } // which Qt leaves until all buttons are up
    void mouseDoubleClickEvent(QMouseEvent*) override {}             // was told as a press too
    void hoverEnterEvent(QHoverEvent* event) override { Hover(*event); }
    void hoverMoveEvent(QHoverEvent* event) override { Hover(*event); }
    void hoverLeaveEvent(QHoverEvent* event) override { Hover(*event); }

    QPointF place;
    bool takesAll = false;
    int cameUpAfter = 0;       // which press
    std::optional<int> finger; // that presses it
    bool isOver = false;
    bool isAlone = true;
};
