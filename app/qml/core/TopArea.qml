import QtQuick
import Quorbs

// The balance and the clock of the game, and around them what opens with the player's first level.
Item {
    id: area

    height: 148 * Theme.unit

    Item {
        id: extras
        visible: open.value
        anchors.fill: parent
        Reading { id: open; name: "UnlockHandler.PlayerLevelBox" }

        Badge {
            id: level
            reading: "TextHandler.MainPlayerLevelText"
            filledBy: "PlayerManager.XPFill"
            tone: Theme.player.lit
            bright: Theme.player.bright
            size: 17
            width: 52 * Theme.unit; height: 56 * Theme.unit
            x: 12 * Theme.unit; y: 16 * Theme.unit
        }
        Caption {
            text: "LEVEL"
            anchors { horizontalCenter: level.horizontalCenter; top: level.bottom; topMargin: 4 * Theme.unit }
        }
        MouseArea {
            width: 76 * Theme.unit; height: 96 * Theme.unit
            onClicked: Ui.tap("NavigationManager.OpenPlayerMenu")
        }
        Column {
            anchors { right: parent.right; rightMargin: 12 * Theme.unit }
            y: 20 * Theme.unit
            spacing: 8 * Theme.unit
            Repeater {
                model: [
                    { picture: "diamond", tone: Theme.diamond, reading: "TextHandler.PlayerDiamondsText" },
                    { picture: "token", tone: Theme.token, reading: "TextHandler.PlayerTokensText" },
                ]
                Row {
                    required property var modelData
                    spacing: 4 * Theme.unit
                    Words {
                        reading: modelData.reading
                        size: 14
                        font.bold: true
                        width: 60 * Theme.unit
                        horizontalAlignment: Text.AlignRight
                    }
                    Picture { name: modelData.picture; tone: modelData.tone; width: 16 * Theme.unit; height: width }
                }
            }
        }
    }

    Hero {
        caption: "QUORBS"
        reading: "TextHandler.CurrentQuorbsText"
        detail: "+ " + perTick.value
        width: area.width - (extras.visible ? 200 : 24) * Theme.unit
        anchors.horizontalCenter: parent.horizontalCenter
        y: 12 * Theme.unit
        Reading { id: perTick; name: "TextHandler.QuorbsPerTickText" }
    }

    Bar {
        id: tick
        reading: "TickHandler.TickFill"
        anchors { left: parent.left; right: parent.right; margins: 12 * Theme.unit }
        y: 112 * Theme.unit
    }
    Caption {
        id: tickLength
        reading: "TextHandler.TickText"
        anchors { left: tick.left; top: tick.bottom; topMargin: 8 * Theme.unit }
    }
    Picture {
        visible: offline.value
        name: "offline"
        tone: Theme.alert
        width: 16 * Theme.unit; height: width
        anchors { left: tickLength.right; leftMargin: 12 * Theme.unit; verticalCenter: tickLength.verticalCenter }
        Reading { id: offline; name: "OfflineManager.ConnectionImageOff" }
    }
    IconButton {
        visible: someCollapsed.value
        text: "EXPAND ALL"
        picture: "expand"
        tap: "StartGameSetter.MaximizeAllGenerators"
        anchors { right: tick.right; top: tick.bottom; topMargin: 8 * Theme.unit }
        Reading { id: someCollapsed; name: "StartGameSetter.AnyMinimized" }
    }
}
