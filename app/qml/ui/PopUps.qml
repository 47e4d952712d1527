import QtQuick
import Quorbs

// A gain that flashes up for a moment; a new one replaces it. Chests pay wherever the player is, so it comes where the notices
// do, and hides no figure and no button. Taps go through.
Card {
    id: popUp

    property bool playing
    readonly property var tones: ({
        token: Theme.token, diamond: Theme.diamond, levelPoint: "#9A55FF", modPoint: "#FF5C59",
        shard: Theme.shards.bright, gear: Theme.gear.bright
    })
    property string sign: "token"
    readonly property color tone: tones[sign]
    property var lines: []
    property real flash

    objectName: "popUp"
    visible: time.running && playing
    radius: 12 * Theme.unit
    color: Qt.tint(Theme.card, Qt.alpha(tone, 0.15 + 0.45 * flash))
    border { width: Theme.edge; color: tone }

    NumberAnimation on flash { id: arrive; running: false; from: 1; to: 0; duration: 300 }

    Row {
        x: Math.round((parent.width - width) / 2)
        spacing: 8 * Theme.unit
        Picture {
            name: popUp.sign
            tone: popUp.tone
            width: 24 * Theme.unit; height: width
            y: 8 * Theme.unit - Math.round(6 * Theme.unit * Math.sin(Math.PI * popUp.flash))
        }
        Words {
            text: popUp.lines[0] || ""
            size: 22
            font.bold: true
            width: Math.min(implicitWidth, (label.visible ? 120 : 200) * Theme.unit); height: popUp.height
        }
        Caption { id: label; text: popUp.lines[1] || ""; visible: text; color: Theme.ink; height: popUp.height }
    }
    Timer { id: time }
    Connections {
        target: Ui
        function onPopUp(name, text, seconds) {
            if (!popUp.playing || !popUp.tones[name]) // the arcade shows its own
                return
            popUp.sign = name
            popUp.lines = text.split("\n").map((line) => line.trim())
            time.interval = 1000 * seconds
            time.restart()
            arrive.restart()
        }
    }
}
