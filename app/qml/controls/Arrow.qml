import QtQuick
import Quorbs

// Leads back, or on to the next one.
Item {
    id: arrow

    property string tap
    property bool forward

    width: 48 * Theme.unit; height: 44 * Theme.unit

    Rectangle {
        visible: touch.containsMouse
        anchors { fill: parent; margins: 4 * Theme.unit }
        radius: 12 * Theme.unit
        color: touch.pressed ? Theme.raisedEdge : Theme.raised
    }
    Picture {
        name: "expand"
        rotation: arrow.forward ? -90 : 90
        width: 24 * Theme.unit; height: width
        anchors.centerIn: parent
    }
    Touch { id: touch; onClicked: Ui.tap(arrow.tap) }
}
