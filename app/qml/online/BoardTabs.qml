import QtQuick
import Quorbs

// The five boards, of which one is shown. The choice is the core's, so all pages of the boards have the same.
Row {
    id: tabs

    readonly property var tones: Theme.gains[boards[shown.value - 1].sign]
    readonly property var boards: [
        { sign: "quorb", name: "QUORBS" },
        { sign: "modPoint", name: "MODS" },
        { sign: "shard", name: "SHARDS" },
        { sign: "research", name: "RESEARCH" },
        { sign: "academy", name: "ACADEMY" },
    ]
    signal chosen

    x: 12 * Theme.unit
    width: parent.width - 2 * x; height: 60 * Theme.unit
    spacing: 4 * Theme.unit

    Reading { id: shown; name: "SkyvaultManager.BoardShown" }

    Repeater {
        model: tabs.boards
        Option {
            id: tab

            required property int index
            required property var modelData

            tap: "SkyvaultManager.ShowBoard" + (index + 1)
            current: shown.value === index + 1
            tones: Theme.gains[modelData.sign]
            width: index === 4 ? tabs.width - x : Math.floor((tabs.width - 4 * tabs.spacing) / 5); height: 52 * Theme.unit
            onChosen: tabs.chosen()

            Picture {
                name: tab.modelData.sign
                tone: tab.tones.bright
                width: 20 * Theme.unit; height: width
                anchors.horizontalCenter: parent.horizontalCenter
                y: 8 * Theme.unit
            }
            Caption {
                text: tab.modelData.name
                color: tab.ink
                font { bold: true; letterSpacing: 0 }
                y: 30 * Theme.unit
                width: parent.width - 4 * Theme.unit
                horizontalAlignment: Text.AlignHCenter
                anchors.horizontalCenter: parent.horizontalCenter
            }
        }
    }
}
