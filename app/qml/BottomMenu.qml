import QtQuick
import Quorbs

// The way to the four places of the game.
Rectangle {
    id: menu

    required property string here

    height: 72 * Theme.unit
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
    color: Theme.foot

    Rectangle { width: parent.width; height: Theme.line; color: Theme.cardEdge }

    Row {
        anchors.fill: parent
        Repeater {
            model: [
                { name: "GENERATORS", place: "Generators", tone: Theme.home.bright },
                { name: "FLEET" },
                { name: "UPGRADES" },
                { name: "MENU" },
            ]
            Tab {
                required property var modelData
                name: modelData.name
                tone: modelData.tone || Theme.ink
                place: modelData.place || ""
                current: place === menu.here
                width: menu.width / 4
                height: menu.height
            }
        }
    }
}
