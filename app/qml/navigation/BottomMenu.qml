import QtQuick
import Quorbs

// The way to the four places of the game, from the day on that the player has a ship.
Rectangle {
    id: bar

    property real column
    readonly property string tab: lit.value

    objectName: "bottomMenu"
    visible: open.value
    width: parent.width
    height: open.value ? 64 * Theme.unit : 0
    color: Theme.foot

    Reading { id: open; name: "NavigationManager.BottomMenu" }
    Reading { id: lit; name: "NavigationManager.Tab" }

    Rectangle { width: parent.width; height: Theme.line; color: Theme.cardEdge }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        Repeater {
            model: ["Generators", "Fleet", "UpgradesConsole", "NavConsole"]
            Tab {
                required property string modelData
                to: modelData
                current: to === bar.tab
                width: Math.floor(bar.column / 4); height: bar.height
            }
        }
    }
}
