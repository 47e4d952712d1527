import QtQuick
import Quorbs

// A shard upgrade that the levels of all others open, at no price.
Rectangle {
    id: row

    required property int upgrade
    property real total // of levels
    signal unlocks

    height: Math.max(68 * Theme.unit, words.height + 16 * Theme.unit)
    radius: 14 * Theme.unit
    color: Theme.low
    border { width: Theme.line; color: Theme.card }

    Reading { id: needed; name: "TextHandler.SU" + row.upgrade + "CostUnlock" }

    Picture {
        name: "crystal-" + row.upgrade + "-0"
        x: 12 * Theme.unit; y: 10 * Theme.unit
        width: 48 * Theme.unit; height: width
    }
    Column {
        id: words
        x: 68 * Theme.unit
        width: unlock.x - x - 8 * Theme.unit
        spacing: 2 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter

        Words {
            reading: "ShardMining.SU" + row.upgrade + "Name"
            color: unlock.ink
            font { bold: true; letterSpacing: 0.5 * Theme.unit }
            width: parent.width
        }
        Prose { reading: "ShardMining.SU" + row.upgrade + "GainText"; size: 12; color: Theme.quiet; width: parent.width }
        Caption { text: can.value ? "FREE" : row.total + " / " + needed.value + " LEVELS"; color: unlock.accent; font.letterSpacing: 0.5 * Theme.unit; width: parent.width }
    }
    TextButton {
        id: unlock
        text: "UNLOCK"
        size: 12
        look: can.value ? Button.Lit : Button.Unpaid
        tap: "ShardMining.UnlockMilestone" + row.upgrade
        tones: Theme.shards
        x: parent.width - width - 12 * Theme.unit; y: 12 * Theme.unit
        width: 92 * Theme.unit; height: 44 * Theme.unit
        onChosen: if (can.value) row.unlocks()

        Bar {
            visible: !can.value
            part: Math.min(1, row.total / Math.max(1, needed.value))
            tone: Theme.quiet
            x: 12 * Theme.unit; y: parent.height - 10 * Theme.unit
            width: parent.width - 2 * x
        }
        Reading { id: can; name: "ButtonRecoloring.SU" + row.upgrade + "Recolor" }
    }
}
