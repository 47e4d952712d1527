import QtQuick
import Quorbs

// A levelled upgrade of either shop. While it is locked there is no button: the purchase doesn't ask for the lock.
Loader {
    id: row

    property string shop    // "DiamondShop"
    property string upgrade // "DU3"
    property var tones
    readonly property string own: shop + "." + upgrade
    readonly property string texts: "TextHandler." + upgrade

    sourceComponent: closed.value ? closedRow : openRow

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
        UpgradeCard {
            id: card
            shop: row.shop; upgrade: row.upgrade
            rule: rule.value
            tones: row.tones

            Reading { id: rule; name: row.own + "RuleText" }
            Change {
                reading: row.texts + "OutputText"; nextReading: row.own + "NextOutputText"
                tone: row.tones.bright; accent: card.buy.accent
            }
        }
    }
}
