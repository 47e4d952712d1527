import QtQuick
import Quorbs

// An unlocked shard upgrade.
UnfoldingRow {
    id: row

    required property int upgrade
    readonly property int reached: tiersReached.value

    own: "ShardMining.SU" + upgrade
    levels: Number(tiers.value)
    tone: Theme.shards.bright
    answersTo: level.text
    onReachedChanged: if (ready) celebrate(reached > 1 ? "NEW BONUS!" : "UNLOCKED!")

    Reading { id: tiers; name: row.own + "Tiers" }
    Reading { id: tiersReached; name: row.own + "TiersReached" }
    Reading { id: next; name: row.own + "NextTierText" }

    Picture {
        name: "crystal-" + row.upgrade + "-" + Math.max(1, row.reached)
        x: 4 * Theme.unit; y: 6 * Theme.unit - Math.round(4 * Theme.unit * Math.sin(Math.PI * level.glow))
        width: 60 * Theme.unit; height: width
        rotation: row.sway
    }
    spacing: 2 * Theme.unit
    middle: [
        Figure { id: level; reading: "TextHandler.SU" + row.upgrade + "Level"; tone: row.tone; width: parent.width; height: 16 * Theme.unit },
        Row {
            Repeater {
                model: row.levels
                Picture {
                    required property int index
                    name: marked.value ? "crystal-0-1" : "crystal-0-0"
                    width: 10 * Theme.unit; height: 14 * Theme.unit
                    Reading { id: marked; name: row.own + "Level" + (index + 1) + "Fill" }
                }
            }
            Caption {
                text: row.news || next.value
                color: row.news ? row.tone : Theme.quiet
                font { bold: row.news; letterSpacing: 0.5 * Theme.unit }
                leftPadding: 4 * Theme.unit
                height: 14 * Theme.unit
            }
        }
    ]
    button {
        label: "BUY"
        tap: "ShardMining.BuyMilestone" + upgrade
        tones: Theme.shards
        y: 12 * Theme.unit
        width: 92 * Theme.unit; height: 52 * Theme.unit
    }
    gain.color: news ? tone : Theme.quiet
    line: ShardTier { required property int index; upgrade: row.upgrade; tier: index + 1; width: parent.width - 4 * Theme.unit }
}
