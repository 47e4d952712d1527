import QtQuick
import Quorbs

// How the next game is played and what it wins, on a card over its still arena, whose sides it covers.
Item {
    id: introduction

    property var tones

    Reading { id: blingBlong; name: "ArcadeManager.BlingBlong" }
    Reading { id: rest; name: "ArcadeManager.CooldownMinutes" }

    Veil { strength: 0.3; y: -Theme.titleHeight; height: parent.height - y }
    Card {
        width: parent.width - 16 * Theme.unit; height: column.height + 32 * Theme.unit
        x: 8 * Theme.unit; y: parent.height - height - 8 * Theme.unit
        border.color: introduction.tones.lit

        Column {
            id: column
            x: 16 * Theme.unit; y: 16 * Theme.unit
            width: parent.width - 2 * x
            spacing: 16 * Theme.unit

            Row {
                width: parent.width
                spacing: 16 * Theme.unit
                Picture {
                    id: sign
                    name: blingBlong.value ? "blingBlong" : "snek"
                    tone: introduction.tones.bright
                    width: 64 * Theme.unit; height: width
                }
                Prose {
                    text: blingBlong.value ? "Get the ball past the other paddle. Each miss costs a life."
                                           : "Eat Quorbs and grow. Walls, obstacles and your tail cost a life."
                    width: parent.width - x
                    anchors.verticalCenter: sign.verticalCenter
                }
            }
            Prose { text: "Your score wins ticks of production, and points for the arcade shop."; width: parent.width }
            Row {
                width: parent.width
                Record { name: "BEST SCORE"; reading: "ArcadeManager.HighscoreText" }
                Record { name: "GAMES PLAYED"; reading: "ArcadeManager.IntroGamesPlayed" }
                Record { name: blingBlong.value ? "GOALS" : "QUORBS EATEN"; reading: "ArcadeManager.IntrogoalsScoredAllTime" }
            }
            Prose {
                text: "Even if you leave, the arcade closes for " + rest.value + " min of play."
                size: 12
                color: Theme.quiet
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
            }
            Pair {
                TextButton { text: "LEAVE"; tap: "NavigationManager.Back"; look: Button.Plain; size: 17; width: parent.half; height: 56 * Theme.unit }
                TextButton { text: "START"; tap: "ArcadeManager.StartGameButton"; tones: introduction.tones; main: true; size: 17; width: parent.half; height: 56 * Theme.unit }
            }
        }
    }
    Guard { anchors.fill: parent }

    component Record: Fact { width: column.width / 3 }
}
