import QtQuick
import Quorbs

// The way to the four places of the game, from the day on that the player has a ship.
Rectangle {
    id: bar

    visible: open.value
    height: 72 * Theme.unit
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
    color: Theme.foot

    Reading { id: open; name: "NavigationManager.BottomMenu" }
    Reading { id: view; name: "NavigationManager.View" }
    Reading { id: menu; name: "NavigationManager.Menu" }

    Rectangle { width: parent.width; height: Theme.line; color: Theme.cardEdge }

    Row {
        anchors.fill: parent
        Repeater {
            model: [
                { name: "GENERATORS", place: "Generators", tone: Theme.home.bright },
                { name: "FLEET", closed: "OPENS LATER" },
                { name: "UPGRADES", place: "UpgradesConsole", lock: "UnlockHandler.UpgConsoleOverlay" },
                { name: "MENU", place: "NavConsole",
                  waits: "PlayerManager.LevelPointNotificationIcon", count: "TextHandler.LPNotificationText" },
            ]
            Tab {
                required property var modelData
                name: modelData.name
                place: modelData.place || ""
                tone: modelData.tone || Theme.ink
                closed: modelData.closed || lock.value
                current: place === (menu.value || view.value)
                width: bar.width / 4
                height: bar.height

                Reading { id: lock; name: modelData.lock || "" }
                Count {
                    shows: modelData.waits || ""
                    reading: modelData.count || ""
                    x: Math.round(Math.min(parent.width / 2 + 8 * Theme.unit, parent.width - width - 4 * Theme.unit))
                    y: 6 * Theme.unit
                }
            }
        }
    }
}
