import QtQuick
import Quorbs

// The way back, at the top left of a page.
Item {
    width: 52 * Theme.unit; height: width

    Picture {
        name: "expand"
        rotation: 90
        tone: touch.pressed ? Theme.ink : Theme.quiet
        width: 24 * Theme.unit; height: width
        anchors.centerIn: parent
    }
    MouseArea { id: touch; anchors.fill: parent; onClicked: Ui.tap("NavigationManager.Back") }
}
