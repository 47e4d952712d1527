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
                { name: "FLEET", place: "Fleet", lock: "UnlockHandler.FleetButtonOverlay",
                  news: "FleetManager.FleetButtonConstructEvoNotification",
                  points: "FleetManager.FleetButtonRankPointNotification" },
                { name: "UPGRADES", place: "UpgradesConsole", lock: "UnlockHandler.UpgConsoleOverlay" },
                { name: "MENU", place: "NavConsole",
                  waits: "PlayerManager.LevelPointNotificationIcon", count: "TextHandler.LPNotificationText" },
            ]
            Tab {
                required property var modelData
                name: modelData.name
                place: modelData.place || ""
                tone: modelData.tone || Theme.ink
                closed: lock.value
                current: place === (menu.value || view.value)
                width: bar.width / 4
                height: bar.height

                Reading { id: lock; name: modelData.lock || "" }
                Mark { shows: modelData.news || ""; name: "rise"; x: parent.width / 2 + 8 * Theme.unit }
                Mark { shows: modelData.points || ""; name: "levelPoint"; x: parent.width / 2 - 24 * Theme.unit }
                Count {
                    shows: modelData.waits || ""
                    reading: modelData.count || ""
                    x: Math.round(Math.min(parent.width / 2 + 8 * Theme.unit, parent.width - width - 4 * Theme.unit))
                    y: 6 * Theme.unit
                }
            }
        }
    }

    // That something waits there, and of what kind.
    component Mark: Rectangle {
        property alias shows: waits.name
        property alias name: picture.name

        visible: waits.value && !parent.closed
        width: 16 * Theme.unit; height: width
        radius: width / 2
        color: Theme.alert
        y: 8 * Theme.unit

        Picture { id: picture; width: 12 * Theme.unit; height: width; anchors.centerIn: parent }
        Reading { id: waits }
    }
}
