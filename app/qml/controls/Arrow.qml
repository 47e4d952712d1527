import QtQuick
import Quorbs

// Leads back, or on to the next one.
Item {
    id: arrow

    property string tap
    property bool forward
    property alias waits: mark.reading // what it leads to

    width: 48 * Theme.unit; height: 44 * Theme.unit

    Rectangle {
        anchors { fill: parent; margins: 4 * Theme.unit }
        radius: 12 * Theme.unit
        color: touch.pressed ? Theme.raisedEdge : touch.containsMouse ? Theme.raised : "transparent"

        Mark { id: mark }
    }
    Picture {
        name: "expand"
        rotation: arrow.forward ? -90 : 90
        width: 24 * Theme.unit; height: width
        anchors.centerIn: parent
    }
    Touch { id: touch; takesAll: true; onClicked: Ui.tap(arrow.tap) }
}
