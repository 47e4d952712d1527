import QtQuick
import Quorbs

// How the game stands: lives, score and time, in a row or below one another.
Item {
    id: figures

    property var tones
    property bool stacked
    readonly property real part: 96 * Theme.unit // at the sides of the score

    height: (stacked ? 168 : 48) * Theme.unit

    Column {
        width: figures.stacked ? parent.width : figures.part
        y: (figures.stacked ? 60 : 4) * Theme.unit
        spacing: 4 * Theme.unit
        Row {
            x: figures.stacked ? Math.round((parent.width - width) / 2) : 0
            spacing: 4 * Theme.unit
            Repeater {
                model: 3
                Item {
                    id: life
                    required property int index
                    readonly property bool kept: index < lives.value
                    property real lost: 1
                    width: 20 * Theme.unit; height: width
                    onKeptChanged: if (!kept) loss.restart()
                    NumberAnimation on lost { id: loss; running: false; from: 0; to: 1; duration: 600 }

                    Picture { name: "heart"; tone: Theme.cardEdge; anchors.fill: parent }
                    Picture {
                        name: "heart"
                        tone: Theme.alert
                        opacity: life.kept ? 1 : 1 - life.lost
                        width: parent.width; height: width
                        y: life.kept ? 0 : Math.round(12 * Theme.unit * life.lost)
                    }
                }
            }
        }
        Row {
            x: figures.stacked ? Math.round((parent.width - width) / 2) : 0
            spacing: 4 * Theme.unit
            Caption { text: "BEST"; anchors.baseline: best.baseline }
            Words { id: best; reading: "ArcadeManager.HighscoreText"; color: Theme.quiet; font.bold: true; width: Math.min(implicitWidth, 60 * Theme.unit) }
        }
    }
    Figure {
        reading: "ArcadeManager.CurrentScoreText"
        size: 44
        tone: figures.tones.bright
        width: figures.stacked ? parent.width : parent.width - 2 * figures.part
        height: 48 * Theme.unit
        x: Math.round((parent.width - width) / 2)
        y: 6 * Theme.unit // it jumps
        horizontalAlignment: Text.AlignHCenter
    }
    Column {
        width: figures.stacked ? parent.width : figures.part
        x: parent.width - width
        y: (figures.stacked ? 120 : 2) * Theme.unit
        Figure {
            readonly property bool isLow: Number(text) <= 10
            reading: "ArcadeManager.TimeLeftText"
            answersTo: isLow ? text : ""
            size: 28
            rest: isLow ? Theme.alert : Theme.ink
            tone: Theme.ink
            width: parent.width; height: 30 * Theme.unit
            horizontalAlignment: figures.stacked ? Text.AlignHCenter : Text.AlignRight
        }
        Caption { text: "SECONDS"; width: parent.width; horizontalAlignment: figures.stacked ? Text.AlignHCenter : Text.AlignRight }
    }
    Reading { id: lives; name: "ArcadeManager.LifeText" }
}
