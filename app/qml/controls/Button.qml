import QtQuick
import Quorbs

// A surface to press. It glows in its place's colour when it can do something now. If `hold` names an operation, a long press
// starts that one in place of the tap's. What only changes the page listens to `chosen`.
Rectangle {
    id: button

    property string tap
    property string hold
    property bool glows: true
    property var place: Theme.home
    signal chosen

    radius: 12 * Theme.unit
    color: touch.containsPress ? (glows ? place.lit : Theme.cardEdge) : glows ? place.deep : Theme.card
    border { width: glows ? Theme.edge : Theme.line; color: glows ? place.bright : Theme.cardEdge }

    MouseArea {
        id: touch

        readonly property bool holds: button.hold !== ""
        property bool held

        anchors.fill: parent
        pressAndHoldInterval: 250
        preventStealing: held // the list would scroll with the finger
        onPressed: { held = false; if (holds) Ui.press(button.tap, button.hold) }
        onPressAndHold: (touch) => { touch.accepted = held = holds } // else a slow tap is still a click
        onExited: if (holds) Ui.leave(button.tap)
        onCanceled: if (holds) { Ui.leave(button.tap); Ui.release(button.tap) }
        Component.onDestruction: if (pressed) canceled()
        onReleased: if (holds) Ui.release(button.tap)
        onClicked: {
            button.chosen()
            if (button.tap && !holds)
                Ui.tap(button.tap)
        }
    }
}
