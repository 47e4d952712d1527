import QtQuick
import Quorbs

// A piece of gear: what it raises, what it gives once its set is complete, and its next level. One that is still to be crafted
// only tells of its set. The first of each set brings the set's name along.
Column {
    id: row

    property string piece // "Purple1"
    property var tones
    readonly property string of: "Gear." + piece
    readonly property string texts: "TextHandlerSpaceAcademy." + piece
    readonly property color colour: Theme.gearSets[set.value] ?? Theme.ink

    Reading { id: set; name: row.of + "Set" }
    Reading { id: activated; name: row.of + "SetActive" }
    Reading { id: crafted; name: row.of + "Crafted" }
    Reading { id: picture; name: row.of + "Picture" }
    Reading { id: setGives; name: row.texts + "SetBonusText" }

    Loader {
        active: row.piece.endsWith("1")
        visible: active
        width: parent.width; height: 32 * Theme.unit
        sourceComponent: Item {
            Caption { text: set.value + " SET"; color: row.colour; font.bold: true; size: 12; x: 4 * Theme.unit; height: 28 * Theme.unit }
            Caption {
                reading: row.texts + "SetItemsProgressText"
                color: activated.value ? row.colour : Theme.quiet
                size: 12
                x: parent.width - width - 4 * Theme.unit; height: 28 * Theme.unit
            }
        }
    }
    Loader {
        width: parent.width
        sourceComponent: crafted.value ? owned : missing
    }

    Component {
        id: owned
        Card {
            id: card

            height: 96 * Theme.unit
            tone: row.tones.bright
            answersTo: level.text

            Picture {
                name: picture.value
                tone: row.colour
                width: 56 * Theme.unit; height: width
                x: 8 * Theme.unit; y: 8 * Theme.unit
            }
            Figure {
                id: level
                reading: row.texts + "LevelText"
                size: 10
                tone: card.tone
                x: 4 * Theme.unit; y: 69 * Theme.unit
                width: 64 * Theme.unit; height: 16 * Theme.unit
                horizontalAlignment: Text.AlignHCenter
            }
            Column {
                x: 76 * Theme.unit; y: 12 * Theme.unit
                width: parent.width - x - 12 * Theme.unit

                Words { reading: row.of + "Name"; size: 14; font.bold: true; width: buy.x - parent.x - 8 * Theme.unit; height: 20 * Theme.unit }
                SetBonus { width: buy.x - parent.x - 8 * Theme.unit; height: 20 * Theme.unit }
                Raised { id: first; which: 1; small: isLong || second.isLong }
                Raised { id: second; which: 2; small: first.small }
            }
            PriceButton {
                id: buy
                label: "UPGRADE"
                tap: "Gear.Upgrade" + row.piece
                tones: row.tones
                x: parent.width - width - 8 * Theme.unit; y: 8 * Theme.unit
                width: 96 * Theme.unit; height: 44 * Theme.unit
            }
        }
    }
    Component {
        id: missing
        Rectangle {
            height: 36 * Theme.unit
            radius: 12 * Theme.unit
            color: Theme.low
            border { width: Theme.line; color: Theme.card }

            Picture {
                name: picture.value
                tone: row.colour
                opacity: 0.35
                width: 28 * Theme.unit; height: width
                x: 22 * Theme.unit; y: 4 * Theme.unit
            }
            Words { reading: row.of + "Name"; color: Theme.quiet; font.bold: true; x: 76 * Theme.unit; width: 100 * Theme.unit; height: parent.height }
            SetBonus { x: 184 * Theme.unit; width: parent.width - x - 12 * Theme.unit; height: parent.height }
        }
    }

    // By how much one install is raised, and a lock while it isn't installed. Both lines of a card have one size.
    component Raised: Item {
        id: raised

        property int which
        property bool small
        readonly property bool isLong: whole.advanceWidth > what.width

        width: parent.width; height: 16 * Theme.unit

        Reading { id: ship; name: row.of + "Ship" + raised.which }
        Reading { id: raises; name: row.of + "Raises" + raised.which }
        Reading { id: installed; name: row.of + "Installed" + raised.which }
        Figure {
            id: factor
            reading: row.texts + "Bonus" + raised.which + "Text"
            rest: installed.value ? Theme.ink : Theme.quiet
            tone: row.tones.bright
            height: parent.height
        }
        Words {
            id: what
            text: ship.value + "  " + raises.value
            size: raised.small ? 10 : 12
            color: Theme.quiet
            font.family: Theme.sentences
            x: factor.width + 8 * Theme.unit
            width: lock.x - 4 * Theme.unit - x; height: parent.height
        }
        TextMetrics { id: whole; text: what.text; font { family: Theme.sentences; pixelSize: 12 * Theme.unit } }
        Picture {
            id: lock
            visible: !installed.value
            name: "lock"
            tone: Theme.quiet
            width: 12 * Theme.unit; height: width
            x: parent.width - width; y: 2 * Theme.unit
        }
    }
    component SetBonus: Words {
        text: "SET " + setGives.value
        color: activated.value ? row.colour : Theme.quiet
        font.bold: activated.value
    }
}
