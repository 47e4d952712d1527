import QtQuick
import Quorbs

// The hardware and the software of one mark.
Loader {
    id: pair

    required property int mark
    readonly property string mk: "MK" + mark

    sourceComponent: closed.value ? closedRow : openRow

    Reading { id: closed; name: "UnlockHandler." + mk + "TechUpgradeOverlay" }

    Component {
        id: closedRow
        LockedRow { mark: pair.mark; text: closed.value }
    }

    Component {
        id: openRow
        Card {
            height: 156 * Theme.unit
            answersTo: hardware.level + software.level

            Picture {
                id: machine
                name: "machine-" + pair.mark + (idle.value ? "-idle" : "")
                x: 8 * Theme.unit; y: 12 * Theme.unit
                width: 52 * Theme.unit; height: width
                Reading { id: idle; name: "UnlockHandler." + pair.mk + "Overlay" }
            }
            Caption {
                text: pair.mk
                anchors { horizontalCenter: machine.horizontalCenter; top: machine.bottom; topMargin: 4 * Theme.unit }
            }
            Upgrade { id: hardware; kind: "HARDWARE"; tu: "TU" + (2 * pair.mark - 1); y: 12 * Theme.unit }
            Upgrade { id: software; kind: "SOFTWARE"; tu: "TU" + 2 * pair.mark; y: 84 * Theme.unit }
        }
    }

    component Upgrade: Item {
        id: upgrade

        property string kind
        property string tu
        readonly property alias level: level.value
        readonly property bool lit: buy.look === Button.Lit

        x: 68 * Theme.unit
        width: parent.width - x - 12 * Theme.unit
        height: 60 * Theme.unit

        Reading { id: level; name: "TextHandler." + upgrade.tu + "LevelText" }

        Column {
            width: buy.x - 8 * Theme.unit
            spacing: 4 * Theme.unit
            anchors.verticalCenter: parent.verticalCenter
            Words { reading: "TextHandler." + upgrade.tu + "NameText"; size: 14; font.bold: true; width: parent.width }
            Caption { text: upgrade.kind + "  " + level.value; width: parent.width; font.letterSpacing: Theme.unit }
            Row {
                readonly property real half: parent.width / 2 - 8 * Theme.unit
                spacing: 4 * Theme.unit
                Figure {
                    id: now
                    reading: "TextHandler." + upgrade.tu + "BonusText"
                    answersTo: level.value
                    size: 14
                    width: Math.min(implicitWidth, parent.half)
                }
                Words { text: "›"; color: Theme.quiet; height: now.height }
                Words {
                    reading: "TextHandler." + upgrade.tu + "NextBonusText"
                    color: buy.accent
                    width: Math.min(implicitWidth, parent.half); height: now.height
                }
            }
        }
        PriceButton {
            id: buy
            label: "BUY"
            tap: "TechUpgrades.Buy" + upgrade.tu
            x: parent.width - width
            width: 112 * Theme.unit
            height: parent.height
        }
    }
}
