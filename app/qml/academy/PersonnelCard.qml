import QtQuick
import Quorbs

// One kind of units: what they can do together, one more of them, and their next evolution. Nobody can print a closed one.
Card {
    id: card

    property int unit
    property var tones
    readonly property string by: "Personnel.Unit" + unit
    readonly property string kind: word.value
    readonly property string texts: kind && "TextHandlerSpaceAcademy." + kind
    readonly property bool open: !lock.value

    answersTo: stage.value
    tone: tones.bright
    color: open ? Theme.card : Theme.low
    height: (open ? 140 : 72) * Theme.unit

    Reading { id: word; name: card.by + "Word" }
    Reading { id: name; name: card.by + "Name" }
    Reading { id: lock; name: card.by + "Overlay" }
    Reading { id: stage; name: card.by + "Evo" }
    Reading { id: done; name: card.by + "EvoMaxed" }
    Reading { id: ready; name: card.by + "CanEvolve" }
    Reading { id: owned; name: card.texts && card.texts + "OwnedText" }
    Reading { id: each; name: card.texts && card.texts + "IndividualOutputText" }
    Reading { id: progress; name: card.texts && card.texts + "EvoText" }
    Reading { id: gain; name: card.by + "EvoGain" }

    Picture {
        id: portrait
        name: "unit-" + card.unit + "-" + Number(stage.value)
        tone: card.open ? card.tones.bright : Theme.faint
        opacity: card.open ? 1 : 0.35
        x: 12 * Theme.unit; y: (card.open ? 12 : 8) * Theme.unit
        width: (card.open ? 88 : 56) * Theme.unit; height: width
    }
    Row {
        visible: card.open
        spacing: 2 * Theme.unit
        x: Math.round(portrait.x + (portrait.width - width) / 2); y: 112 * Theme.unit
        Repeater {
            model: 5
            Picture {
                required property int index
                name: "levelPoint"
                tone: index < stage.value ? card.tones.bright : Theme.cardEdge
                width: 16 * Theme.unit; height: width
            }
        }
    }
    Column {
        x: 112 * Theme.unit; y: 12 * Theme.unit
        width: (card.open ? buy.x : card.width) - x - 8 * Theme.unit

        Words { text: name.value; size: 14; color: card.open ? Theme.ink : Theme.quiet; font.bold: true; width: parent.width; height: 20 * Theme.unit }
        Figure {
            visible: card.open
            reading: card.texts && card.texts + "MissionPowerText"
            size: 22
            tone: card.tones.bright
            width: parent.width; height: 28 * Theme.unit
        }
        Caption {
            text: card.open ? owned.value + " AT " + each.value + " POWER" : lock.value
            font.letterSpacing: 0.5 * Theme.unit
            width: parent.width; height: 16 * Theme.unit
        }
    }
    PriceButton {
        id: buy
        visible: card.open
        label: "PRINT 1"
        sign: "quorb"
        reading: card.texts && card.texts + "CostText"
        affordable: "ButtonRecoloringAcademy.Personnel" + card.unit + "Recolor"
        tap: "Personnel.Buy" + card.kind
        hold: "Personnel.Start" + card.kind + "Hold"
        tones: Theme.home
        x: parent.width - width - 12 * Theme.unit; y: 12 * Theme.unit
        width: 124 * Theme.unit; height: 60 * Theme.unit
    }
    Item {
        visible: card.open
        x: 112 * Theme.unit; y: 84 * Theme.unit
        width: evolve.x - x - 12 * Theme.unit; height: 44 * Theme.unit

        Caption { text: done.value ? "FULLY EVOLVED" : "EVOLUTION"; font.letterSpacing: 0.5 * Theme.unit; y: 4 * Theme.unit }
        Caption { text: done.value ? "" : progress.value; font { bold: true; letterSpacing: 0 } color: Theme.ink; x: parent.width - width; y: 4 * Theme.unit }
        Bar { reading: card.by + "EvoFill"; tone: card.tones.bright; width: parent.width; height: 8 * Theme.unit; y: 24 * Theme.unit }
    }
    TextButton {
        id: evolve
        visible: card.open
        reading: card.texts && card.texts + "EvoButtonText"
        tap: "Personnel.Evolve" + card.kind
        look: done.value ? Button.Full : ready.value ? Button.Lit : Button.Unpaid
        calls: ready.value
        tones: card.tones
        size: 12
        x: parent.width - width - 12 * Theme.unit; y: 84 * Theme.unit
        width: 124 * Theme.unit; height: 44 * Theme.unit
    }
    Picture {
        visible: !card.open
        name: "lock"
        tone: Theme.faint
        width: 16 * Theme.unit; height: width
        anchors { right: parent.right; rightMargin: 16 * Theme.unit; verticalCenter: parent.verticalCenter }
    }
}
