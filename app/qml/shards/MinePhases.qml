import QtQuick
import Quorbs

// The six phases side by side, and the cooldown below them.
Card {
    id: card

    property int stage
    property real part // of that stage, with the tick under way

    width: parent.width; height: 104 * Theme.unit

    Reading { id: cools; name: "ShardMining.SMCooldownOverlay" }

    Row {
        id: row

        readonly property int each: (card.width - 20 * Theme.unit) / 6 - spacing

        x: Math.round((card.width - width) / 2); y: 8 * Theme.unit
        spacing: 4 * Theme.unit
        Repeater {
            model: 6
            Column {
                id: phase

                required property int index

                width: row.each
                Label { reading: "ShardMining." + bar.of + "Name"; color: bar.runs ? bar.tones.bright : Theme.quiet; font.bold: true; height: 20 * Theme.unit }
                StageBar { id: bar; of: "SMPhase" + number; number: phase.index + 1; done: completed.value; width: parent.width }
                Label { reading: "TextHandler." + bar.of + "TickGoalText"; font.letterSpacing: 0; height: 20 * Theme.unit }
                Reading { id: completed; name: "ShardMining.SMPhase" + (phase.index + 1) + "CompletedOverlay" }
            }
        }
    }
    Item {
        x: row.x; y: 72 * Theme.unit
        width: row.width; height: cooldown.height

        Label { text: "COOLDOWN"; color: cools.value ? cooldown.tones.bright : Theme.quiet; font.bold: true; width: implicitWidth; x: 4 * Theme.unit }
        StageBar { id: cooldown; of: "SMCooldown"; number: 7; tones: Theme.orange; x: 76 * Theme.unit; width: parent.width - x - row.each - row.spacing }
        Label { reading: "TextHandler.SMCooldownTickGoalText"; font.letterSpacing: 0; x: parent.width - width }
    }

    component Label: Caption {
        width: row.each; height: 20 * Theme.unit
        font.letterSpacing: 0.5 * Theme.unit
        horizontalAlignment: Text.AlignHCenter
    }
    component StageBar: Rectangle {
        id: bar

        property string of
        property int number
        property bool done
        property var tones: Theme.shards
        readonly property bool runs: card.stage === number

        height: 20 * Theme.unit
        radius: 4 * Theme.unit
        color: Theme.low

        Reading { id: fill; name: "ShardMining." + bar.of + "Fill" }
        Reading { id: left; name: "TextHandler." + bar.of + "TickProgressText" }

        Fill { part: bar.runs ? card.part : 0; color: bar.tones.deep }
        Fill { part: Number(fill.value); color: bar.runs ? bar.tones.lit : bar.done ? bar.tones.deep : Theme.cardEdge }
        Fill { part: 1; color: "transparent"; border { width: Theme.line; color: bar.runs ? bar.tones.bright : Theme.cardEdge } }
        Words {
            visible: bar.runs && !bar.done
            text: left.value + " LEFT"
            size: 10
            font.bold: true
            anchors.fill: parent
            horizontalAlignment: Text.AlignHCenter
        }
        Picture { visible: bar.done; name: "check"; tone: bar.tones.bright; width: 16 * Theme.unit; height: width; anchors.centerIn: parent }
    }
    component Fill: Rectangle {
        property real part

        width: Math.round(part * parent.width); height: parent.height
        radius: parent.radius
    }
}
