import QtQuick
import Quorbs

// One mark of generators: for sale, open, or open and collapsed.
Loader {
    id: row

    required property int mark
    readonly property string mk: "MK" + mark
    property bool wasForSale
    property bool justUnlocked // the new row answers that purchase too

    sourceComponent: locked.value ? forSaleRow : openRow
    onLoaded: {
        justUnlocked = wasForSale && sourceComponent === openRow
        wasForSale = sourceComponent === forSaleRow
    }

    Reading { id: locked; name: "UnlockHandler.MK" + mark + "Overlay" }

    Component {
        id: forSaleRow
        PriceButton {
            id: unlock
            height: 64 * Theme.unit
            wide: true
            label: "UNLOCK"
            inset: 68 * Theme.unit
            tap: "UnlockHandler.Unlock" + row.mk

            Badge {
                text: row.mk
                tone: unlock.accent
                x: 12 * Theme.unit; y: 8 * Theme.unit
            }
        }
    }

    Component {
        id: openRow
        Card {
            id: card

            readonly property bool low: collapsed.value

            height: (low ? 56 : 104) * Theme.unit
            answersTo: bought.value + row.justUnlocked

            Reading { id: collapsed; name: "StartGameSetter.MinimizedGenerator" + row.mark }
            Reading { id: bought; name: "TextHandler." + row.mk + "ManuallyPurchasedText" }

            Badge {
                id: badge
                text: row.mk
                picture: card.low ? "expand" : "collapse"
                tone: fold.containsMouse ? Theme.ink : buy.accent
                size: card.low ? 10 : 12
                x: (card.low ? 16 : 12) * Theme.unit
                y: (card.low ? 8 : 12) * Theme.unit
                width: (card.low ? 36 : 44) * Theme.unit
                height: (card.low ? 40 : 48) * Theme.unit
            }
            Figure {
                id: owned
                reading: "TextHandler." + row.mk + "GeneratorsOwnedText"
                answersTo: bought.value + row.justUnlocked
                size: card.low ? 17 : 22
                x: 68 * Theme.unit
                y: (card.low ? 8 : 12) * Theme.unit
                width: (card.low ? count.x : buy.x) - x - 8 * Theme.unit
            }
            Caption {
                id: count
                text: bought.value + " BOUGHT"
                font.letterSpacing: (card.low ? 0.5 : 1.5) * Theme.unit
                x: card.low ? buy.x - width - 8 * Theme.unit : owned.x
                y: card.low ? 12 * Theme.unit : 40 * Theme.unit
            }
            Words {
                reading: "TextHandler." + (card.low ? "Minimized" : "") + row.mk + "OutputText"
                size: 10
                color: Theme.quiet
                font.family: Theme.sentences
                fontSizeMode: card.low ? Text.HorizontalFit : Text.FixedSize
                wrapMode: Text.WordWrap
                x: card.low ? owned.x : badge.x
                y: card.low ? 32 * Theme.unit : 64 * Theme.unit
                width: card.low ? buy.x - x - 8 * Theme.unit : 176 * Theme.unit
            }
            Touch {
                id: fold
                anchors.fill: undefined
                width: owned.x; height: parent.height
                onClicked: Ui.tap("StartGameSetter.Change" + row.mk + "State")
            }
            PriceButton {
                id: buy
                label: card.low ? "" : "BUY"
                tap: "GeneratorManager.Buy" + row.mk
                x: parent.width - width - y
                y: (card.low ? 4 : 12) * Theme.unit
                width: (card.low ? 104 : 112) * Theme.unit
                height: parent.height - 2 * y
            }
        }
    }
}
