import QtQuick
import Quorbs

// One line of a list of facts. It is not there while the game has nothing to say about it.
Item {
    property alias name: name.text
    property alias reading: fact.name

    visible: fact.value
    width: parent.width
    height: 36 * Theme.unit

    Words { id: name; size: 14; font.family: Theme.sentences; anchors.verticalCenter: parent.verticalCenter }
    Words {
        text: fact.value
        size: 14
        font.bold: true
        width: parent.width - name.width - 12 * Theme.unit
        horizontalAlignment: Text.AlignRight
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
    }
    Reading { id: fact }
}
