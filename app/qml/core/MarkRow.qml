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
            caption { size: 10; y: 36 * Theme.unit }
            inset: 76 * Theme.unit
            tap: "UnlockHandler.Unlock" + row.mk

            Picture { name: "machine-" + row.mark + "-idle"; x: 12 * Theme.unit; y: 8 * Theme.unit; width: 48 * Theme.unit; height: width }
            Words { text: row.mk; size: 17; color: unlock.ink; font.bold: true; x: unlock.inset; y: 12 * Theme.unit }
        }
    }

    Component {
        id: openRow
        Card {
            id: card

            readonly property bool low: collapsed.value

            height: (low ? 56 : 104) * Theme.unit
            answersTo: count.value + row.justUnlocked

            Reading { id: collapsed; name: "StartGameSetter.MinimizedGenerator" + row.mark }
            Reading { id: count; name: "GeneratorManager." + row.mk + "Bought" } // its text may not change with each
            Reading { id: bought; name: "TextHandler." + row.mk + "ManuallyPurchasedText" }

            Rectangle {
                x: 4 * Theme.unit; y: x
                width: 64 * Theme.unit; height: parent.height - 2 * y
                radius: 10 * Theme.unit
                color: fold.containsMouse ? Theme.raised : Theme.low

                Picture { name: "glow"; tone: Theme.home.bright; width: parent.width; height: 2 * machine.y + machine.height }
                Picture {
                    id: machine
                    name: "machine-" + row.mark
                    x: Math.round((parent.width - width) / 2); y: card.low ? Math.round((parent.height - height) / 2) : 12 * Theme.unit
                    width: (card.low ? 44 : 60) * Theme.unit; height: width
                }
                Picture {
                    name: ring.value && enabled ? "ring-" + ring.value : ""
                    width: machine.width + 16 * Theme.unit; height: machine.height + 24 * Theme.unit
                    anchors.centerIn: machine
                    Reading { id: ring; name: "TickHandler." + row.mk + "Ring" }
                }
                Picture {
                    name: card.low ? "expand" : "collapse"
                    tone: fold.containsMouse ? Theme.ink : Theme.quiet
                    width: 16 * Theme.unit; height: width
                    x: card.low ? 0 : 24 * Theme.unit; y: parent.height - height - (card.low ? 0 : 4) * Theme.unit
                }
            }
            Figure {
                id: owned
                reading: "TextHandler." + row.mk + "GeneratorsOwnedText"
                answersTo: count.value + row.justUnlocked
                size: card.low ? 17 : 22
                x: 76 * Theme.unit
                y: (card.low ? 4 : 12) * Theme.unit
                width: buy.x - x - 8 * Theme.unit
            }
            Caption {
                id: name
                text: row.mk
                color: Theme.ink
                font.bold: true
                x: owned.x; y: (card.low ? 24 : 40) * Theme.unit
            }
            Caption {
                text: bought.value + " BOUGHT"
                font.letterSpacing: Theme.unit
                x: name.x + name.width + 8 * Theme.unit; y: name.y
                width: buy.x - x - 8 * Theme.unit
            }
            Words {
                reading: "TextHandler." + (card.low ? "Minimized" : "") + row.mk + "OutputText"
                size: 10
                color: Theme.quiet
                font.family: Theme.sentences
                fontSizeMode: card.low ? Text.HorizontalFit : Text.FixedSize
                wrapMode: card.low ? Text.NoWrap : Text.WordWrap
                x: owned.x; y: (card.low ? 36 : 56) * Theme.unit
                width: owned.width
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
                x: parent.width - width - 12 * Theme.unit; y: (card.low ? 4 : 12) * Theme.unit
                width: (card.low ? 96 : 112) * Theme.unit
                height: parent.height - 2 * y
            }
        }
    }
}
