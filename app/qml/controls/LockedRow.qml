import QtQuick
import Quorbs

// What is still closed, a mark of generators by its machine, and what opens it.
Button {
    id: row

    property int mark
    property alias name: name.text
    property alias text: words.text

    look: Button.Closed
    height: (row.name ? 52 : 44) * Theme.unit
    radius: 14 * Theme.unit

    Picture {
        name: row.mark ? "machine-" + row.mark + "-idle" : ""
        x: 18 * Theme.unit
        width: 36 * Theme.unit; height: width
        anchors.verticalCenter: parent.verticalCenter
    }
    Column {
        x: (row.mark ? 76 : 16) * Theme.unit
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
