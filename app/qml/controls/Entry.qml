import QtQuick
import Quorbs

// One line of a list of facts; a long name takes more. It is not there while the game has nothing to say about it.
Item {
    id: entry

    property alias name: name.text
    property alias reading: fact.name
    property string text: fact.value
    property alias tone: figure.color
    property real inset
    property real air: 20 * Theme.unit

    visible: text
    width: parent.width
    height: Math.round(name.height + air)

    Prose { id: name; x: entry.inset; width: figure.x - x - 12 * Theme.unit; anchors.verticalCenter: parent.verticalCenter }
    Words {
        id: figure
        text: entry.text
        size: 14
        font.bold: true
        width: Math.min(implicitWidth, 0.6 * parent.width)
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
    }
    Reading { id: fact }
}
