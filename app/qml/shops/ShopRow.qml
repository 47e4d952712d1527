import QtQuick
import Quorbs

// A levelled upgrade of either shop. While it is locked there is no button: the purchase doesn't ask for the lock.
Loader {
    id: row

    property string shop    // "DiamondShop"
    property string upgrade // "DU3"
    property var tones
    property bool holds
    readonly property string own: shop + "." + upgrade
    readonly property string texts: "TextHandler." + upgrade

    sourceComponent: closed.value === "" ? openRow : closedRow

    Reading { id: closed; name: row.own + "Overlay" }
    Reading { id: title; name: row.own + "Title" }
    Reading { id: fill; name: row.own + "Fill" }
    Reading { id: output; name: row.texts + "OutputText" }

    Component {
        id: closedRow
        LockedRow {
            name: title.value.toUpperCase() + (fill.value > 0 ? "  ·  STILL " + output.value : "")
            text: closed.value
        }
    }

    Component {
        id: openRow
        Card {
            height: Math.max(76 * Theme.unit, words.height + 20 * Theme.unit)
            tone: row.tones.bright
            answersTo: level.text

            Reading { id: sign; name: row.own + "Sign" }

            Picture {
                name: "shop-ring-" + Math.ceil(Math.floor(1000 * fill.value) / 10)
                tone: row.tones.bright
                width: 44 * Theme.unit; height: width
                x: 12 * Theme.unit
                anchors.verticalCenter: parent.verticalCenter
                Picture { name: sign.value; tone: buy.accent; width: 24 * Theme.unit; height: width; anchors.centerIn: parent }
            }
            Column {
                id: words
                x: 68 * Theme.unit
                width: buy.x - x - 8 * Theme.unit
                spacing: 2 * Theme.unit
                anchors.verticalCenter: parent.verticalCenter

                Prose { text: title.value; font { family: Theme.figures; bold: true } width: parent.width }
                Row {
                    readonly property real half: parent.width / 2 - 8 * Theme.unit
                    spacing: 4 * Theme.unit
                    Figure { id: now; text: output.value; size: 14; tone: row.tones.bright; width: Math.min(implicitWidth, parent.half) }
                    Words { text: "›"; visible: next.text; color: Theme.quiet; height: now.height }
                    Words {
                        id: next
                        reading: row.own + "NextOutputText"
                        color: buy.accent
                        width: Math.min(implicitWidth, parent.half); height: now.height
                    }
                }
                Row {
                    spacing: 8 * Theme.unit
                    Caption { id: level; reading: row.texts + "LevelText"; font.letterSpacing: 0.5 * Theme.unit }
                    Caption { reading: row.own + "RuleText"; font.letterSpacing: 0; width: words.width - x; height: level.height }
                }
            }
            PriceButton {
                id: buy
                label: "BUY"
                reading: row.texts + "CostText"
                affordable: "ButtonRecoloring." + row.upgrade + "Recolor"
                full: row.own + "MaxOverlay"
                tap: row.shop + ".Buy" + row.upgrade
                hold: row.holds ? row.shop + ".Start" + row.upgrade + "Hold" : ""
                tones: row.tones
                width: 92 * Theme.unit; height: 52 * Theme.unit
                anchors { right: parent.right; rightMargin: 12 * Theme.unit; verticalCenter: parent.verticalCenter }
            }
        }
    }
}
