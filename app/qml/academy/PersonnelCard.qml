import QtQuick
import Quorbs

// One kind of units: what they can do together, one more of them, and their next evolution. Nobody can print a closed one.
Card {
    id: card

    property int unit
    property var tones
    property bool roomy
    readonly property string by: "Personnel.Unit" + unit
    readonly property string kind: word.value
    readonly property string texts: kind && "TextHandlerSpaceAcademy." + kind
    readonly property bool open: !lock.value
    readonly property int upper: (roomy ? 84 : 60) * Theme.unit // the height of the first row

    answersTo: stage.value
    tone: tones.bright
    color: open ? Theme.card : Theme.low
    height: open ? upper + 80 * Theme.unit : 72 * Theme.unit

    Reading { id: word; name: card.by + "Word" }
    Reading { id: name; name: card.by + "Name" }
    Reading { id: lock; name: card.by + "Overlay" }
    Reading { id: stage; name: card.by + "Evo" }
    Reading { id: done; name: card.by + "EvoMaxed" }
    Reading { id: ready; name: card.by + "CanEvolve" }
    Reading { id: owned; name: card.texts && card.texts + "OwnedText" }
    Reading { id: each; name: card.texts && card.texts + "IndividualOutputText" }
    Reading { id: progress; name: card.texts && card.texts + "EvoText" }

    Picture {
        id: portrait
        name: "unit-" + card.unit + "-" + Number(stage.value)
        tone: card.open ? card.tones.bright : Theme.faint
        opacity: card.open ? 1 : 0.35
        x: 8 * Theme.unit; y: 8 * Theme.unit
        width: card.open ? card.upper + 8 * Theme.unit : 56 * Theme.unit; height: width
    }
    Column {
        x: portrait.x + portrait.width + 8 * Theme.unit
        y: Math.round((card.open ? 12 * Theme.unit + card.upper / 2 : card.height / 2) - height / 2)
        width: (card.open ? buy.x : card.width - 32 * Theme.unit) - x - 8 * Theme.unit

        Words { text: (!card.open && owned.value ? owned.value + " " : "") + name.value; size: 14; color: card.open ? Theme.ink : Theme.quiet; font.bold: true; width: parent.width; height: 20 * Theme.unit }
        Item {
            visible: card.open
            width: parent.width; height: 24 * Theme.unit
            Figure {
                id: power
                reading: card.texts && card.texts + "MissionPowerText"
                size: card.roomy ? 22 : 17
                tone: card.tones.bright
                width: Math.min(implicitWidth, parent.width - 44 * Theme.unit); height: parent.height
            }
            Caption { text: "POWER"; font.letterSpacing: 0.5 * Theme.unit; x: power.width + 4 * Theme.unit; y: 2 * Theme.unit; height: parent.height }
        }
        Caption {
            text: card.open ? Several.of(owned.value, "UNIT") + " AT " + each.value : lock.value
            font.letterSpacing: 0
            width: parent.width; height: 16 * Theme.unit
        }
    }
    PriceButton {
        id: buy
        visible: card.open
        label: "PRINT 1"
        sign: "quorb"
        tap: "Personnel.Buy" + card.kind
        tones: Theme.home
        x: parent.width - width - 12 * Theme.unit; y: 12 * Theme.unit
        width: 120 * Theme.unit; height: card.upper
    }
    Item {
        visible: card.open
        x: 16 * Theme.unit; y: evolve.y
        width: evolve.x - x - 12 * Theme.unit; height: evolve.height

        Row {
            spacing: 2 * Theme.unit
            y: 4 * Theme.unit
            Repeater {
                model: 5
                Picture {
                    required property int index
                    name: "levelPoint"
                    tone: index < stage.value ? card.tones.bright : Theme.raisedEdge
                    width: 16 * Theme.unit; height: width
                }
            }
        }
        Words {
            text: done.value ? "" : progress.value
            font.bold: true
            width: 0.5 * parent.width; height: 16 * Theme.unit
            x: parent.width - width; y: 4 * Theme.unit
            horizontalAlignment: Text.AlignRight
        }
        Bar { reading: card.by + "EvoFill"; tone: card.tones.bright; width: parent.width; height: 8 * Theme.unit; y: 28 * Theme.unit }
    }
    PriceButton {
        id: evolve
        visible: card.open
        tap: "Personnel.Evolve" + card.kind
        calls: ready.value
        tones: card.tones
        x: buy.x; y: card.upper + 24 * Theme.unit
        width: buy.width; height: 44 * Theme.unit
    }
    Picture {
        visible: !card.open
        name: "lock"
        tone: Theme.faint
        width: 16 * Theme.unit; height: width
        anchors { right: parent.right; rightMargin: 16 * Theme.unit; verticalCenter: parent.verticalCenter }
    }
}
