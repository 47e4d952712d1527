import QtQuick
import Quorbs

// One tier of a shard upgrade: what it raises, by how much a level and by how much now, or from which level on.
Item {
    id: line

    required property int upgrade
    required property int tier
    readonly property string bonus: "SU" + upgrade + "Bonus" + tier
    readonly property bool reached: cover.value === ""

    height: Math.max(24 * Theme.unit, Math.ceil(caption.height) + 4 * Theme.unit)

    Reading { id: cover; name: "ShardMining." + line.bonus + "Overlay" }
    Reading { id: sign; name: "ShardMining." + line.bonus + "Sign" }
    Reading { id: step; name: "ShardPerLevelTextHandler.SM" + line.upgrade + "B" + line.tier + "Text" }
    Reading { id: now; name: "TextHandler." + line.bonus + "Text" }

    Picture {
        name: line.reached ? sign.value : "lock"
        tone: line.reached ? (Theme.gains[sign.value] ?? Theme.shards).bright : Theme.faint
        y: Math.round((parent.height - height) / 2)
        width: 16 * Theme.unit; height: width
    }
    Prose {
        id: caption
        reading: "ShardMining." + line.bonus + "Caption"
        size: 12
        color: line.reached ? Theme.ink : Theme.quiet
        x: 24 * Theme.unit; y: Math.round((parent.height - height) / 2)
        width: perLevel.x - x - 4 * Theme.unit
    }
    Words {
        id: perLevel
        text: step.value + " a level"
        size: 10
        color: Theme.quiet
        x: figure.x - width - 4 * Theme.unit
        width: 72 * Theme.unit; height: parent.height
        horizontalAlignment: Text.AlignRight
    }
    Figure {
        id: figure
        text: cover.value || now.value
        size: line.reached ? 14 : 12
        rest: line.reached ? Theme.ink : Theme.quiet
        tone: Theme.shards.bright
        font.bold: line.reached
        x: parent.width - width
        width: 72 * Theme.unit; height: parent.height
        horizontalAlignment: Text.AlignRight
    }
}
