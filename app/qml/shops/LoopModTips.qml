import QtQuick
import Quorbs

// What an old hand knows of loops and the tree, and a gift for reading it.
Page {
    id: page

    Reading { id: claimed; name: "Frebsies.AdvancedLoopModsTipsOverlay" }

    Scroll {
        anchors.fill: parent
        tones: page.tones

        Tip {
            sign: "loop"; name: "THE LAST LOOPS PAY BEST"
            text: "Each loop pays more mod points than the one before it. If a goal is close, fill it before you reset."
        }
        Tip {
            sign: "hourglass"; name: "TIME FILLS LOOPS TOO"
            text: "The tick goal needs no Quorbs, and it goes on while you are away. Shorter ticks bring it sooner."
        }
        Tip {
            sign: "fleet"; name: "HURRY BACK TO SHIP 3"
            text: "Quorbs and ticks count for the goals only while she stands. After a reset, build her again early."
        }
        Tip {
            sign: "goal"; name: "MAKE EACH RESET COUNT"
            text: "The more resets lie behind you, the more loops the next one asks for."
        }
        Tip {
            sign: "modPoint"; name: "ONE LEVEL OPENS THE WAY"
            text: "A modifier needs just one level of each that leads to it. Look ahead before you buy deep."
        }
        Tip {
            sign: "key"; name: "NOT ALL IS FOR SALE"
            text: "Some modifiers have no price. They say a trader mislaid one at the multiverse market, and never looked very hard."
        }
        foot: RewardButton {
            id: claim
            sign: "diamond"
            waits: true
            taken: claimed.value
            tap: "Frebsies.AdvancedLoopModsTipsDiamonds"
            main: !taken
            width: parent.width; height: 56 * Theme.unit

            Picture {
                name: "present-2-" + Number(claim.taken)
                tone: claim.tones.bright
                x: 12 * Theme.unit; y: 4 * Theme.unit
                width: 44 * Theme.unit; height: width
            }
            Heading { text: claim.taken ? "GIFT CLAIMED" : "CLAIM YOUR GIFT"; size: 14; color: claim.ink; x: 64 * Theme.unit; height: parent.height }
            RewardAmount {
                visible: !claim.taken
                sign: claim.sign
                reading: "Frebsies.AdvancedLoopModsTipsText"
                size: 17
                anchors { right: parent.right; rightMargin: 16 * Theme.unit; verticalCenter: parent.verticalCenter }
            }
            Picture {
                name: claim.taken ? "check" : ""
                tone: claim.ink
                width: 20 * Theme.unit; height: width
                anchors { right: parent.right; rightMargin: 16 * Theme.unit; verticalCenter: parent.verticalCenter }
            }
            Guard { anchors.fill: parent }
        }
    }

    component Tip: Card {
        property alias sign: sign.name
        property alias name: name.text
        property alias text: words.text

        width: parent.width; height: words.y + Math.ceil(words.height) + 12 * Theme.unit

        Picture { id: sign; tone: page.tones.bright; x: 16 * Theme.unit; width: 24 * Theme.unit; height: width; anchors.verticalCenter: parent.verticalCenter }
        Caption { id: name; color: page.tones.bright; x: words.x; y: 12 * Theme.unit }
        Prose { id: words; x: 52 * Theme.unit; y: 28 * Theme.unit; width: parent.width - x - 16 * Theme.unit }
    }
}
