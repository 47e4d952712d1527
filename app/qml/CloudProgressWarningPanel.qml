import QtQuick
import Quorbs

// Asks before a save with less progress replaces this game.
Item {
    readonly property bool floats: true

    MouseArea {
        anchors.fill: parent
        Rectangle { anchors.fill: parent; color: Theme.ground; opacity: 0.8 }
    }
    Card {
        width: parent.width - 24 * Theme.unit
        height: warning.height + 104 * Theme.unit
        anchors.centerIn: parent

        ColouredWords {
            id: warning
            reading: "SaveSystem.CloudProgressWarningText"
            size: 14
            width: parent.width - 32 * Theme.unit
            x: 16 * Theme.unit; y: 24 * Theme.unit
        }
        TextButton {
            id: cancel
            text: "CANCEL"
            tap: "NavigationManager.Back"
            width: (parent.width - 32 * Theme.unit) / 2
            anchors { left: parent.left; bottom: parent.bottom; margins: 12 * Theme.unit }
        }
        TextButton {
            text: "LOAD"
            glows: false
            tap: "SaveSystem.LoadAfterWarning"
            width: cancel.width
            anchors { right: parent.right; bottom: parent.bottom; margins: 12 * Theme.unit }
        }
    }
}
