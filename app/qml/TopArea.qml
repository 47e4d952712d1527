import QtQuick
import Quorbs

// The balance and the clock of the game, and around them what opens with the player's first level.
Item {
    id: area

    height: 148 * Theme.unit

    Item {
        id: extras
        visible: level.value !== "0"
        anchors.fill: parent
        Reading { id: level; name: "TextHandler.PlayerLevelText" }

        Badge {
            id: levelBox
            reading: "TextHandler.PlayerLevelText"
            tone: Theme.violet
            size: 17
            width: 52 * Theme.unit; height: 56 * Theme.unit
            x: 12 * Theme.unit; y: 16 * Theme.unit
        }
        Caption {
            text: "LEVEL"
            anchors { horizontalCenter: levelBox.horizontalCenter; top: levelBox.bottom; topMargin: 4 * Theme.unit }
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

    Column {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 12 * Theme.unit
        Caption { text: "QUORBS"; color: Theme.home.bright; anchors.horizontalCenter: parent.horizontalCenter }
        Words {
            reading: "TextHandler.CurrentQuorbsText"
            size: 44
            font.bold: true
            width: area.width - (extras.visible ? 192 : 24) * Theme.unit
            horizontalAlignment: Text.AlignHCenter
        }
        Words {
            text: "+ " + perTick.value
            size: 14
            color: Theme.quiet
            anchors.horizontalCenter: parent.horizontalCenter
            Reading { id: perTick; name: "TextHandler.QuorbsPerTickText" }
        }
    }

    Bar {
        id: tick
        reading: "TickHandler.TickFill"
        anchors { left: parent.left; right: parent.right; margins: 12 * Theme.unit }
        y: 112 * Theme.unit
    }
    Caption {
        reading: "TextHandler.TickText"
        anchors { left: tick.left; top: tick.bottom; topMargin: 8 * Theme.unit }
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
