import QtQuick
import Quorbs

// A card of the diamond shop: its face, its name, its factors and its price. While it is locked or owned it sells nothing.
Item {
    id: tile

    required property int card
    property bool forSale: true // else it is only shown, and larger
    readonly property string name: named.value
    // An owned card stays owned when a reset closes its lock again.
    readonly property int look: owned.value ? Button.Full : closed.value ? Button.Closed : can.value ? Button.Lit : Button.Unpaid
    readonly property real inset: (forSale ? 12 : 20) * Theme.unit

    height: lines.y + lines.height + (forSale ? buy.height + 16 * Theme.unit : inset)

    Reading { id: named; name: "DiamondShop.Card" + tile.card + "Name" }
    Reading { id: bonuses; name: tile.name && "DiamondShop." + tile.name + "CardBonuses" }
    Reading { id: owned; name: tile.name && "DiamondShop." + tile.name + "CardPurchasedOverlay" }
    Reading { id: closed; name: tile.name && "DiamondShop." + tile.name + "Overlay" }
    Reading { id: can; name: tile.name && "ButtonRecoloring." + tile.name + "CardRecolor" }

    Picture { name: "card-" + tile.card + "-" + tile.look; width: parent.width; height: parent.height }
    Heading {
        id: heading
        text: tile.name.toUpperCase()
        size: tile.forSale ? 14 : 22
        color: tile.look === Button.Closed ? Theme.quiet : Theme.ink
        x: tile.inset; y: Math.round(parent.width * 5 / 8 - 4 * Theme.unit)
        width: parent.width - 2 * x; height: (tile.forSale ? 24 : 36) * Theme.unit
        horizontalAlignment: Text.AlignHCenter
    }
    Item {
        id: lines

        readonly property real step: (tile.forSale ? 18 : 24) * Theme.unit

        x: tile.inset; y: heading.y + heading.height
        width: parent.width - 2 * x; height: Math.round(step * bonuses.value)

        Repeater {
            model: Number(bonuses.value)
            Words {
                id: line

                required property int index
                readonly property string bonus: "TextHandler." + tile.name + "CardBonus" + (index + 1)

                reading: bonus + "Title"
                size: tile.forSale ? 12 : 14
                color: owned.value ? Theme.ink : Theme.quiet
                font.family: Theme.sentences
                y: Math.round(index * lines.step)
                width: factor.x - 4 * Theme.unit; height: lines.step

                Words {
                    id: factor
                    reading: line.bonus + "Text"
                    size: line.size
                    color: heading.color
                    font.bold: true
                    x: lines.width - width
                    height: parent.height
                }
            }
        }
    }
    PriceButton {
        id: buy
        visible: tile.forSale && tile.look !== Button.Closed
        look: tile.look
        label: "BUY"
        fullText: "OWNED"
        wide: acts
        ink: tile.look === Button.Unpaid ? Theme.quiet : Theme.ink
        tap: "DiamondShop.Buy" + tile.name + "Card"
        tones: Theme.diamonds
        x: 8 * Theme.unit; y: parent.height - height - x
        width: parent.width - 2 * x; height: 44 * Theme.unit
    }
    Loader {
        active: tile.look === Button.Closed
        anchors.fill: buy
        sourceComponent: Button {
            look: Button.Closed
            Picture { name: "lock"; tone: Theme.quiet; width: 16 * Theme.unit; height: width; x: 8 * Theme.unit; anchors.verticalCenter: parent.verticalCenter }
            Caption {
                text: closed.value
                font.letterSpacing: 0.5 * Theme.unit
                fontSizeMode: Text.FixedSize
                wrapMode: Text.WordWrap
                x: 32 * Theme.unit
                width: parent.width - x - 4 * Theme.unit; height: parent.height
            }
        }
    }
}
