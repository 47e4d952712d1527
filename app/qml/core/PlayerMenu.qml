import QtQuick
import Quorbs

// The player: level, experience, and the level points with what they buy.
Item {
    Head {
        id: head
        caption: "LEVEL"
        reading: "TextHandler.PlayerLevelText"
        detail: name.value
        tone: Theme.player.bright
        Reading { id: name; name: "TextHandler.PlayerNameText" }
    }
    List {
        anchors { top: head.bottom; left: parent.left; right: parent.right; bottom: parent.bottom }
        place: Theme.player
        Card {
            width: parent.width
            height: 84 * Theme.unit
            Caption { text: "EXPERIENCE"; x: 16 * Theme.unit; y: 16 * Theme.unit }
            Words {
                reading: "TextHandler.XPProgressText"
                size: 17
                color: Theme.player.bright
                font.bold: true
                anchors { right: parent.right; rightMargin: 16 * Theme.unit }
                y: 10 * Theme.unit
            }
            Bar {
                id: bar
                reading: "PlayerManager.XPFill"
                tone: Theme.player.bright
                height: 8 * Theme.unit
                anchors { left: parent.left; right: parent.right; margins: 16 * Theme.unit }
                y: 38 * Theme.unit
            }
            Words { reading: "TextHandler.CurrentXPText"; x: 16 * Theme.unit; y: 56 * Theme.unit }
            Words {
                reading: "TextHandler.NeededXPText"
                color: Theme.quiet
                anchors.right: bar.right
                y: 56 * Theme.unit
            }
        }
        Card {
            width: parent.width
            height: 84 * Theme.unit
            Caption { text: "LEVEL POINTS"; x: 16 * Theme.unit; y: 16 * Theme.unit }
            Words {
                reading: "TextHandler.AvailableLPText"
                size: 28
                font.bold: true
                anchors { right: parent.right; rightMargin: 16 * Theme.unit }
                y: 4 * Theme.unit
            }
            Row {
                id: ten
                spacing: 4 * Theme.unit
                x: 16 * Theme.unit; y: 42 * Theme.unit
                Repeater {
                    model: 10
                    Rectangle {
                        required property int index
                        width: (ten.parent.width - 68 * Theme.unit) / 10
                        height: 8 * Theme.unit
                        radius: 2 * Theme.unit
                        color: index + 0.5 < 10 * spent.value ? Theme.player.bright : Theme.cardEdge
                    }
                }
                Reading { id: spent; name: "PlayerManager.LPSpentFill" }
            }
            Caption { reading: "TextHandler.LPGoalText"; x: 16 * Theme.unit; y: 58 * Theme.unit }
        }
        PointBonus { upgrade: "Quorb"; name: "QUORBS"; width: parent.width }
        PointBonus { upgrade: "Mod"; name: "MOD POINTS"; lock: "UnlockHandler.LPModOverlay"; width: parent.width }
        PointBonus { upgrade: "Shard"; name: "SHARDS"; lock: "UnlockHandler.LPShardOverlay"; width: parent.width }
        foot: TextButton {
            text: "STATISTICS"
            tap: "NavigationManager.OpenStatisticsPage"
            place: Theme.player
            width: parent.width
        }
    }
}
