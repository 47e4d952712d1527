import QtQuick
import Quorbs

// The way to the arcade, on the home page: a button beside the title, in the corner that notices leave free, and the list that
// it folds out. The list pushes the page down, so it covers no figure and can stay open.
Item {
    id: arcade

    property real opened: down.value ? 1 : 0

    visible: !treeClosed.value
    height: visible ? Math.round(opened * 64 * Theme.unit) : 0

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

        Touch { onClicked: button.press() } // the finger has more room than the eye sees
        Button {
            id: button
            look: Button.Plain
            tap: "DropDownButton.DropDownMethod"
            anchors { fill: parent; margins: 4 * Theme.unit }

            Picture {
                name: "arcade"
                tone: Theme.arcade.bright
                width: 20 * Theme.unit; height: width
                y: 3 * Theme.unit
                anchors.horizontalCenter: parent.horizontalCenter
            }
            Picture {
                name: "expand"
                rotation: 180 * arcade.opened
                width: 12 * Theme.unit; height: width
                y: 23 * Theme.unit
                anchors.horizontalCenter: parent.horizontalCenter
            }
            Mark { of: "MainArcade"; x: parent.width - width + 2 * Theme.unit; y: -4 * Theme.unit }
        }
    }
    Item {
        visible: arcade.opened > 0
        clip: true
        anchors.fill: parent

        Row {
            visible: !closed.value
            spacing: 8 * Theme.unit
            x: 12 * Theme.unit; y: parent.height - 56 * Theme.unit

            Tile {
                to: "MainArcade"
                picture: "arcade"
                lines: [next.value, resting.value || "READY TO PLAY"]
                filledBy: "ArcadeManager.CooldownFill"
                look: resting.value ? Button.Unpaid : Button.Lit
                tones: Theme.arcade
                width: Math.floor(arcade.width / 2) - 16 * Theme.unit
            }
            Tile {
                to: "ArcadeShop"
                picture: "arcadePoint"
                lines: ["ARCADE SHOP", points.value + " POINTS"]
                look: Button.Plain
                tones: Theme.arcade
                width: Math.floor(arcade.width / 2) - 16 * Theme.unit
            }
        }
        LockedRow {
            visible: closed.value
            name: "ARCADE"
            text: closed.value
            height: 48 * Theme.unit
            x: 12 * Theme.unit; y: parent.height - 56 * Theme.unit
            width: parent.width - 2 * x
        }
    }
}
