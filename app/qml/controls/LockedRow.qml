import QtQuick
import Quorbs

// What is still closed, by its badge or its name, and what opens it.
Button {
    id: row

    property alias badge: badge.text
    property alias name: name.text
    property alias text: words.text

    look: Button.Closed
    height: (row.name ? 52 : 44) * Theme.unit
    radius: 14 * Theme.unit

    Badge {
        id: badge
        visible: text
        tone: Theme.faint
        size: 10
        x: 16 * Theme.unit; y: 4 * Theme.unit
        width: 32 * Theme.unit; height: 36 * Theme.unit
    }
    Column {
        x: (row.badge ? 68 : 16) * Theme.unit
        width: lock.x - x - 8 * Theme.unit
        spacing: 4 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
        Caption { id: name; visible: text; width: parent.width }
        Caption { id: words; width: parent.width; fontSizeMode: Text.FixedSize; wrapMode: Text.WordWrap }
    }
    Picture {
        id: lock
        name: "lock"
        tone: Theme.faint
        width: 16 * Theme.unit; height: width
        anchors { right: parent.right; rightMargin: 16 * Theme.unit; verticalCenter: parent.verticalCenter }
    }
}
