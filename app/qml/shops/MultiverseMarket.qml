import QtQuick
import Quorbs

// Inscryptions and cubes. Only what can be paid has a button. The hidden gift drifts in the picture.
Page {
    id: page

    readonly property var inscryptions: ["Rune of Loops", "Rune of Haste"]
    readonly property var cubes: ["Whisper", "Echo", "Hum", "Drift", "Ember", "Tide", "Riddle", "Mirror", "Omen", "Abyss", "Zenith", "Paradox"]

    Reading { id: hidden; name: "Frebsies.HiddenGift" }
    Reading { id: found; name: "Frebsies.HiddenTokens1Text" }

    Scroll {
        anchors.fill: parent
        tones: page.tones

        Picture {
            name: "shop-window-market"
            width: parent.width; height: Math.max(96 * Theme.unit, Math.min(Math.round(width / 2), page.height - 640 * Theme.unit))

            Item {
                objectName: "hiddenGift"
                visible: hidden.value
                width: 44 * Theme.unit; height: width
                x: Math.round(0.32 * parent.width - width / 2); y: parent.height - height
                Picture {
                    name: "gift"
                    opacity: touch.containsMouse ? 1 : 0.4
                    width: 12 * Theme.unit; height: width
                    x: 16 * Theme.unit; y: 24 * Theme.unit
                }
                Touch { id: touch; onClicked: Ui.tap("Frebsies.HiddenTokens1") }
            }
        }
        Card {
            visible: found.value
            width: parent.width; height: gift.height + 24 * Theme.unit
            color: Theme.tokens.deep
            border.color: Theme.token
            Picture { name: "gift"; tone: Theme.token; width: 32 * Theme.unit; height: width; x: 16 * Theme.unit; anchors.verticalCenter: parent.verticalCenter }
            Prose { id: gift; text: found.value; x: 60 * Theme.unit; y: 12 * Theme.unit; width: parent.width - x - 16 * Theme.unit }
        }
        Prose {
            text: "The traders take only bio-matter, and this universe has none. Their wares do nothing here, but you may look."
            color: Theme.quiet
            width: parent.width
            leftPadding: 16 * Theme.unit; rightPadding: leftPadding
            horizontalAlignment: Text.AlignHCenter
        }

        Counter { goods: "INSCRYPTIONS"; name: "HELLISH BIO-MATTER"; reading: "TextHandlerMarkets.HellishBioMatterText"; tones: Theme.red }
        Inscryption { item: 1 }
        Inscryption { item: 2 }

        Counter { goods: "CUBES"; name: "VECTID BIO-MATTER"; reading: "TextHandlerMarkets.VectidBiomatterText"; tones: Theme.green }
        Pair { Cube { slot: 1 } Cube { slot: 2 } }
        Pair { Cube { slot: 3 } Cube { slot: 4 } }
    }

    // A kind of goods, and what the player has to pay them with.
    component Counter: Item {
        property alias goods: goods.text
        property alias name: balance.name
        property alias reading: balance.reading
        property var tones

        width: parent.width; height: 44 * Theme.unit

        Heading { id: goods; size: 14; x: 4 * Theme.unit; y: 12 * Theme.unit; height: balance.height }
        Balance { id: balance; picture: "bioMatter"; tone: parent.tones.bright; width: 132 * Theme.unit; x: parent.width - width; y: goods.y }
    }

    // A price: a button while it can be paid, else only a tag.
    component Offer: Item {
        id: offer

        property string cost
        property string good // that has a purchase
        property var tones
        property bool full

        height: 44 * Theme.unit

        Reading { id: can; name: offer.good && "MultiverseMarket." + offer.good + "BuyButton" }

        Balance {
            visible: !button.visible
            reading: offer.cost
            name: "PRICE"
            picture: "bioMatter"
            tone: offer.tones.bright
            width: parent.width
            anchors.verticalCenter: parent.verticalCenter
        }
        PriceButton {
            id: button
            visible: can.value || offer.full
            look: offer.full ? Button.Full : Button.Lit
            label: "BUY"
            price: asked.value
            tap: "MultiverseMarket.Buy" + offer.good
            tones: offer.tones
            anchors.fill: parent

            Reading { id: asked; name: offer.cost }
        }
    }

    component Inscryption: Card {
        id: card

        property int item
        readonly property string own: "MultiverseMarket.IS" + item

        width: parent.width; height: 68 * Theme.unit
        tone: Theme.red.bright
        answersTo: level.value

        Reading { id: level; name: card.own + "Progress" }
        Reading { id: pips; name: card.own + "MaxLevelObjects" }
        Reading { id: maxed; name: card.own + "MaxOverlay" }

        Picture { name: "shop-inscryption-" + card.item; tone: card.tone; width: 44 * Theme.unit; height: width; x: 12 * Theme.unit; y: x }
        Words { text: page.inscryptions[card.item - 1]; size: 14; font.bold: true; x: row.x; y: 16 * Theme.unit }
        Row {
            id: row
            x: 68 * Theme.unit; y: 40 * Theme.unit
            spacing: 4 * Theme.unit
            Repeater {
                model: Number(pips.value)
                Rectangle {
                    required property int index
                    width: Math.min(12 * Theme.unit, Math.floor((price.x - row.x - row.spacing) / pips.value - row.spacing)); height: 12 * Theme.unit
                    radius: 2 * Theme.unit
                    color: index < level.value ? card.tone : "transparent"
                    border { width: Theme.line; color: index < level.value ? card.tone : Theme.faint }
                }
            }
        }
        Offer {
            id: price
            cost: "TextHandlerMarkets.IS" + card.item + "CostText"
            good: card.item === 1 ? "IS1" : ""
            full: maxed.value
            tones: Theme.red
            width: 92 * Theme.unit
            x: parent.width - width - y; y: 12 * Theme.unit
        }
    }

    component Cube: Card {
        id: card

        property int slot
        readonly property string texts: "TextHandlerMarkets.Cube" + (cube.value || 1)

        width: parent.half; height: 128 * Theme.unit

        Reading { id: cube; name: "MultiverseMarket.Slot" + card.slot + "Cube" }
        Reading { id: first; name: card.texts + "Bonus1Text" }
        Reading { id: second; name: card.texts + "Bonus2Text" }

        Picture { name: "shop-cube-" + cube.value; width: 56 * Theme.unit; height: width; x: 12 * Theme.unit; y: x }
        Column {
            x: 76 * Theme.unit; y: 16 * Theme.unit
            width: parent.width - x - 8 * Theme.unit
            spacing: 2 * Theme.unit
            Words { text: page.cubes[cube.value - 1] || ""; size: 14; font.bold: true; width: parent.width }
            Words { text: "Light x" + first.value; color: Theme.quiet; width: parent.width }
            Words { text: "Dark x" + second.value; color: Theme.quiet; width: parent.width }
        }
        Offer {
            cost: card.texts + "CostText"
            good: cube.value === 1 ? "Cube1" : ""
            tones: Theme.green
            x: 12 * Theme.unit; y: parent.height - height - 8 * Theme.unit
            width: parent.width - 2 * x
        }
    }
}
