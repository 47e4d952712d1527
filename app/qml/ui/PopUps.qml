import QtQuick
import Quorbs

// A gain that flashes up for a moment; a new one replaces it. Taps go through.
Card {
    id: popUp

    readonly property var looks: ({
        Tokens: { picture: "token", tone: Theme.token },
        Diamonds: { picture: "diamond", tone: Theme.diamond },
        LevelPoints: { picture: "levelPoint", tone: "#9A55FF" },
        ModPoints: { picture: "modPoint", tone: "#FF5C59" },
        ArcadePoints: { picture: "arcadePoint", tone: "#FFB300" },
        Life: { picture: "heart", tone: "#FF5555" },
        Levels: { picture: "upgrades", tone: Theme.home.bright },
    })
    property var look: looks.Tokens
    property var lines: []

    visible: time.running
    width: Math.max(160 * Theme.unit, words.width + 48 * Theme.unit)
    height: words.height + 84 * Theme.unit
    y: Math.round(parent.height * 0.3)
    border { width: Theme.edge; color: look.tone }

    Picture {
        name: popUp.look.picture
        tone: popUp.look.tone
        width: 40 * Theme.unit; height: width
        anchors.horizontalCenter: parent.horizontalCenter
        y: 20 * Theme.unit
    }
    Column {
        id: words
        anchors.horizontalCenter: parent.horizontalCenter
        y: 64 * Theme.unit
        Words {
            text: popUp.lines[0] || ""
            size: 28
            color: popUp.look.tone
            font.bold: true
            width: Math.min(implicitWidth, 264 * Theme.unit)
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Caption { text: popUp.lines[1] || ""; visible: text; anchors.horizontalCenter: parent.horizontalCenter }
    }
    Timer { id: time }
    Connections {
        target: Ui
        function onPopUp(name, text, seconds) {
            popUp.look = popUp.looks[name]
            popUp.lines = text.split("\n").map((line) => line.trim())
            time.interval = 1000 * seconds
            time.restart()
        }
    }
}
