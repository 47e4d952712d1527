import QtQuick
import Quorbs

// Details that rise from below, where the thumb is. A tap beside the sheet closes it, and so does the way back.
Item {
    id: sheet

    default property alias content: column.data
    property color tone: Theme.home.bright
    property real sunk
    signal closed

    anchors.fill: parent
    Component.onCompleted: forceActiveFocus()
    Keys.onShortcutOverride: (event) => { event.accepted = event.key === Qt.Key_Escape || event.key === Qt.Key_Back }
    Keys.onEscapePressed: closed()
    Keys.onBackPressed: closed()

    NumberAnimation on sunk { from: 40; to: 0; duration: 140; easing.type: Easing.OutCubic }

    MouseArea {
        anchors.fill: parent
        onClicked: sheet.closed()
        Rectangle { anchors.fill: parent; color: Theme.ground; opacity: 0.6 }
    }
    Rectangle {
        width: parent.width
        height: column.height + 72 * Theme.unit // its lower corners stand below the window
        y: parent.height - height + Math.round((24 + sheet.sunk) * Theme.unit)
        radius: 20 * Theme.unit
        color: Theme.card
        border { width: Theme.line; color: sheet.tone }

        MouseArea { anchors.fill: parent }
        Rectangle {
            width: 44 * Theme.unit; height: 4 * Theme.unit
            radius: height / 2
            color: Theme.faint
            anchors.horizontalCenter: parent.horizontalCenter
            y: 8 * Theme.unit
        }
        Column {
            id: column
            x: 20 * Theme.unit; y: 28 * Theme.unit
            width: parent.width - 2 * x
        }
    }
}
