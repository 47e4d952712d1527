import QtQuick
import Quorbs

// A card over everything that wants an answer.
Item {
    default property alias lines: column.data
    readonly property bool floats: true

    MouseArea {
        anchors.fill: parent
        Rectangle { anchors.fill: parent; color: Theme.ground; opacity: 0.8 }
    }
    Card {
        width: parent.width - 24 * Theme.unit
        height: column.height + 40 * Theme.unit
        anchors.centerIn: parent

        Column {
            id: column
            x: 16 * Theme.unit; y: 20 * Theme.unit
            width: parent.width - 32 * Theme.unit
            spacing: 16 * Theme.unit
        }
    }
}
