import QtQuick
import Quorbs

// An unlocked shard upgrade. Folded, a line says what the next level gives; a tap beside the button unfolds them.
Card {
    id: row

    required property int upgrade
    property bool unfolded
    signal folds

    readonly property string own: "ShardMining.SU" + upgrade
    readonly property int reached: tiersReached.value
    property real shine // of a new tier

    function celebrate() {
        shining.restart()
        news.restart()
    }

    height: lines.y + lines.height + 8 * Theme.unit
    color: Qt.tint(Theme.card, Qt.alpha(tone, 0.4 * shine))
    tone: Theme.shards.bright
    answersTo: level.text
    onReachedChanged: if (ready) celebrate()

    Reading { id: tiers; name: row.own + "Tiers" }
    Reading { id: tiersReached; name: row.own + "TiersReached" }
    Reading { id: next; name: row.own + "NextTierText" }
    NumberAnimation on shine { id: shining; running: false; from: 1; to: 0; duration: 300; easing.type: Easing.InQuad }
    Timer { id: news; interval: 2000 }

    Touch { id: touch; onClicked: row.folds() }
    Picture {
        name: "crystal-" + row.upgrade + "-" + Math.max(1, row.reached)
        x: 4 * Theme.unit; y: 6 * Theme.unit - Math.round(4 * Theme.unit * Math.sin(Math.PI * level.glow))
        width: 60 * Theme.unit; height: width
        rotation: 12 * Math.sin(2 * Math.PI * row.shine)
    }
    Column {
        x: 68 * Theme.unit; y: 12 * Theme.unit
        width: buy.x - x - 8 * Theme.unit
        spacing: 2 * Theme.unit

        Words { reading: row.own + "Name"; size: 14; font.bold: true; width: parent.width; height: 16 * Theme.unit }
        Figure { id: level; reading: "TextHandler.SU" + row.upgrade + "Level"; tone: row.tone; width: parent.width; height: 16 * Theme.unit }
        Row {
            Repeater {
                model: tiers.value
                Picture {
                    required property int index
                    name: marked.value ? "crystal-0-1" : "crystal-0-0"
                    width: 10 * Theme.unit; height: 14 * Theme.unit
                    Reading { id: marked; name: row.own + "Level" + (index + 1) + "Fill" }
                }
            }
            Caption {
                text: news.running ? (row.reached > 1 ? "NEW BONUS!" : "UNLOCKED!") : next.value
                color: news.running ? row.tone : Theme.quiet
                font { bold: news.running; letterSpacing: 0.5 * Theme.unit }
                leftPadding: 4 * Theme.unit
                height: 14 * Theme.unit
            }
        }
    }
    PriceButton {
        id: buy
        label: "BUY"
        tap: "ShardMining.BuyMilestone" + row.upgrade
        tones: Theme.shards
        x: parent.width - width - 12 * Theme.unit; y: 12 * Theme.unit
        width: 92 * Theme.unit; height: 52 * Theme.unit
    }
    Column {
        id: lines
        x: 16 * Theme.unit; y: 68 * Theme.unit
        width: parent.width - 2 * x

        Prose {
            reading: row.own + "GainText"
            visible: !row.unfolded
            size: 12
            color: news.running ? row.tone : Theme.quiet
            width: fold.x - lines.x - 4 * Theme.unit
            height: Math.max(16 * Theme.unit, Math.ceil(implicitHeight))
        }
        Repeater {
            model: row.unfolded ? tiers.value : 0
            ShardTier { required property int index; upgrade: row.upgrade; tier: index + 1; width: fold.x - lines.x - 8 * Theme.unit }
        }
    }
    Picture {
        id: fold
        name: "expand"
        rotation: row.unfolded ? 180 : 0
        tone: touch.containsMouse ? Theme.ink : Theme.quiet
        x: parent.width - width - 12 * Theme.unit; y: parent.height - height - (row.unfolded ? 12 : 8) * Theme.unit
        width: 16 * Theme.unit; height: width
    }
}
