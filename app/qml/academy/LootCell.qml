import QtQuick
import Quorbs

// One thing that a mission brings, from a line "sign|amount|name"; behind a comma the name says how long it lasts.
Item {
    id: cell

    property string line
    readonly property var parts: line.split(/\||, /)

    height: 28 * Theme.unit

    Picture {
        name: cell.parts[0]
        tone: Theme.gains[name]?.bright ?? Theme.ink
        width: 20 * Theme.unit; height: width
        anchors.verticalCenter: parent.verticalCenter
    }
    Column {
        x: 24 * Theme.unit
        width: parent.width - x - 4 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
        Words {
            id: amount
            text: cell.parts[1]
            visible: text
            size: 14
            font.bold: true
            width: Math.min(implicitWidth, parent.width)
            Caption { text: cell.parts[3] ?? ""; font.letterSpacing: 0; x: parent.width + 4 * Theme.unit; anchors.verticalCenter: parent.verticalCenter }
        }
        Caption { text: cell.parts[2]; font.letterSpacing: 0; width: parent.width }
    }
}
