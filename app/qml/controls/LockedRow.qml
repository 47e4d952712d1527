import QtQuick
import Quorbs

// What is still closed, by its name or its mark of generators, and what opens it.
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
        x: 16 * Theme.unit
        width: 40 * Theme.unit; height: width
        anchors.verticalCenter: parent.verticalCenter
    }
    Words {
        text: row.mark ? "MK" + row.mark : ""
        color: Theme.quiet
        font.bold: true
        x: 76 * Theme.unit; height: parent.height
    }
    Column {
        x: (row.mark ? 112 : 16) * Theme.unit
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
