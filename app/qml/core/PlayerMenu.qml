import QtQuick
import Quorbs

// The player: level, experience, the level points with what they buy, and the balances.
Page {
    Reading { id: name; name: "TextHandler.PlayerNameText" }
    Reading { id: academy; name: "FleetManager.Ship7EverBuilt" }
    Reading { id: ouroboros; name: "TextHandler.PlayerOuroborosPointsText" }

    Scroll {
        anchors.fill: parent
        tones: Theme.player

        Hero {
            caption: "LEVEL"
            reading: "TextHandler.PlayerLevelText"
            detail: name.value
            tone: Theme.player.bright
            topPadding: 4 * Theme.unit; bottomPadding: 0
        }
        Card {
            width: parent.width; height: 68 * Theme.unit
            Caption { text: "EXPERIENCE"; x: bar.x; y: 12 * Theme.unit }
            Words {
                reading: "TextHandler.XPProgressText"
                size: 14
                color: Theme.player.bright
                font.bold: true
                anchors.right: bar.right
                y: 8 * Theme.unit
            }
            Bar {
                id: bar
                reading: "PlayerManager.XPFill"
                tone: Theme.player.bright
                x: 16 * Theme.unit; y: 32 * Theme.unit
                width: parent.width - 2 * x; height: 8 * Theme.unit
            }
            Words { reading: "TextHandler.CurrentXPText"; x: bar.x; y: 44 * Theme.unit }
            Words { reading: "TextHandler.NeededXPText"; color: Theme.quiet; anchors.right: bar.right; y: 44 * Theme.unit }
        }
        Card {
            width: parent.width; height: 76 * Theme.unit
            Caption { text: "LEVEL POINTS"; x: 16 * Theme.unit; y: 16 * Theme.unit }
            Figure {
                reading: "TextHandler.AvailableLPText"
                size: 28
                tone: Theme.player.bright
                anchors { right: parent.right; rightMargin: 16 * Theme.unit }
                y: 4 * Theme.unit
            }
            Row {
                id: ten
                spacing: 4 * Theme.unit
                x: 16 * Theme.unit; y: 40 * Theme.unit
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
            Caption { reading: "TextHandler.LPGoalText"; x: 16 * Theme.unit; y: 54 * Theme.unit }
        }
        PointBonus { upgrade: "Quorb"; name: "QUORBS"; lock: "UnlockHandler.LPQuorbOverlay"; width: parent.width }
        PointBonus { upgrade: "Mod"; name: "MOD POINTS"; lock: "UnlockHandler.LPModOverlay"; width: parent.width }
        PointBonus { upgrade: "Shard"; name: "SHARDS"; lock: "UnlockHandler.LPShardOverlay"; width: parent.width }
        Group {
            Grid {
                id: balances
                columns: academy.value ? 2 : 3
                topPadding: 8 * Theme.unit; bottomPadding: topPadding
                rowSpacing: 12 * Theme.unit
                Owned { of: "Quorbs"; name: "QUORBS"; picture: "quorb" }
                Owned { of: "Diamonds"; name: "DIAMONDS"; picture: "diamond" }
                Owned { of: "Tokens"; name: "TOKENS"; picture: "token" }
                Owned { of: "AcademyPoints"; name: "ACADEMY POINTS"; picture: "academy"; visible: academy.value }
                Owned { of: "OuroborosPoints"; name: "OUROBOROS"; picture: "ouroboros"; visible: ouroboros.value }
            }
        }
        foot: Pair {
            Way { to: "StatisticsPage"; width: parent.half - 8 * Theme.unit; height: 48 * Theme.unit }
            Way { to: "AchievementsPage"; width: parent.half + 8 * Theme.unit; height: 48 * Theme.unit }
        }
    }

    component Owned: Balance {
        property string of

        reading: "TextHandler.Player" + of + "Text"
        width: Math.floor(balances.parent.width / balances.columns)
    }
}
