import QtQuick
import Quorbs

// The way to the arcade, on the home page: a button beside the title, in the corner that notices leave free, and the list that
// it folds out. The list pushes the page down, so it covers no figure and can stay open.
Item {
    id: arcade

    property real opened: down.value ? 1 : 0

    visible: !treeClosed.value
    height: treeClosed.value ? 0 : Math.round(opened * 64 * Theme.unit)

    onEnabledChanged: guard.restart()
    Behavior on opened { NumberAnimation { duration: 200; easing.type: Easing.OutCubic } }

    Reading { id: treeClosed; name: "UnlockHandler.LoopModsOverlay" }
    Reading { id: down; name: "DropDownButton.IsDown" }
    Reading { id: closed; name: "NavigationManager.ArcadeShopClosed" } // the arcade's own also tells how long it rests
    Reading { id: resting; name: "NavigationManager.MainArcadeClosed" }
    Reading { id: next; name: "ArcadeManager.NextGame" }
    Reading { id: points; name: "TextHandler.PlayerArcadePointsText" }

    Item {
        y: -Theme.titleHeight
        width: 48 * Theme.unit; height: Theme.titleHeight

        Guard { id: guard; anchors.fill: parent } // the way back lies here on other pages
        Touch { onClicked: button.press() } // the finger has more room than the eye sees
        Button {
            id: button
            look: Button.Plain
            tap: "DropDownButton.DropDownMethod"
            anchors { fill: parent; margins: 4 * Theme.unit }

            Picture {
                name: "arcade"
                tone: closed.value ? Theme.quiet : Theme.arcade.bright
                width: 20 * Theme.unit; height: width
                x: 4 * Theme.unit; y: 8 * Theme.unit
            }
            Picture {
                name: "expand"
                rotation: 180 * arcade.opened
                width: 12 * Theme.unit; height: width
                x: 24 * Theme.unit; y: 13 * Theme.unit
            }
            Mark { of: "MainArcade" }
        }
    }
    Item {
        visible: arcade.opened > 0
        clip: true
        anchors.fill: parent

        Item {
            id: list

            readonly property int half: (width - 8 * Theme.unit) / 2

            x: 12 * Theme.unit; y: parent.height - height - 8 * Theme.unit
            width: parent.width - 2 * x; height: 48 * Theme.unit

            LockedRow { visible: closed.value; name: "ARCADE"; text: closed.value; anchors.fill: parent }
            Tile {
                visible: !closed.value
                to: "MainArcade"
                picture: "arcade"
                lines: [next.value, resting.value || "READY TO PLAY"]
                filledBy: "ArcadeManager.CooldownFill"
                look: resting.value ? Button.Unpaid : Button.Lit
                tones: Theme.arcade
                width: list.half
            }
            Tile {
                visible: !closed.value
                to: "ArcadeShop"
                picture: "arcadePoint"
                lines: ["ARCADE SHOP", points.value + " POINTS"]
                look: Button.Plain
                tones: Theme.arcade
                x: parent.width - width
                width: list.half
            }
        }
    }
}
