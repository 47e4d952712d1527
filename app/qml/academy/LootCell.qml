import QtQuick
import Quorbs

// One thing that a mission brings: its sign, amount and name, and perhaps a note on how long it lasts.
Item {
    id: cell

    property var loot

    height: 28 * Theme.unit

    Picture {
        name: cell.loot.sign
        tone: Theme.toneOf(name)
        width: 20 * Theme.unit; height: width
        anchors.verticalCenter: parent.verticalCenter
    }
    Column {
        x: 24 * Theme.unit
        width: parent.width - x - 4 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
        Words {
            id: amount
            text: cell.loot.amount
            visible: text
            size: 14
            font.bold: true
            width: Math.min(implicitWidth, parent.width)
            Caption { text: cell.loot.note; font.letterSpacing: 0; x: parent.width + 4 * Theme.unit; anchors.verticalCenter: parent.verticalCenter }
        }
        Caption { text: cell.loot.name; font.letterSpacing: 0; width: parent.width }
    }
}
