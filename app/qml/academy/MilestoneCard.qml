import QtQuick
import Quorbs

// A milestone that is open: what it will give, how many blueprints it holds, and one more or one less of them.
Card {
    id: card

    property int milestone
    property var tones
    readonly property string of: "ConstructionMilestones.Milestone" + milestone

    answersTo: inserted.text
    tone: tones.bright
    width: parent.width
    height: 124 * Theme.unit

    Reading { id: gifts; name: card.of + "Gifts" }

    Badge {
        text: card.milestone
        tone: card.tones.bright
        size: 17
        x: 12 * Theme.unit; y: 12 * Theme.unit
    }
    Column {
        x: 68 * Theme.unit
        y: 36 * Theme.unit - Math.round(height / 2)
        Repeater {
            model: gifts.list
            MilestoneGift { required property var modelData; gift: modelData }
        }
    }
    PriceButton {
        visible: bar.part > 0
        look: Button.Plain
        sign: "blueprint"
        price: "−1"
        tap: "ConstructionMilestones.SubtractMilestone" + card.milestone
        x: parent.width - width - 12 * Theme.unit; y: 8 * Theme.unit
        width: 60 * Theme.unit; height: 44 * Theme.unit
    }
    Item {
        x: 16 * Theme.unit; y: 68 * Theme.unit
        width: insert.x - x - 12 * Theme.unit; height: 44 * Theme.unit

        Figure {
            id: inserted
            reading: "TextHandlerSpaceAcademy.Milestone" + card.milestone + "BlueprintsInserted"
            size: 17
            tone: card.tones.bright
            width: parent.width; height: 24 * Theme.unit
        }
        Bar {
            id: bar
            reading: card.of + "Fill"
            tone: card.tones.bright
            y: 28 * Theme.unit
            width: parent.width; height: 8 * Theme.unit
        }
    }
    PriceButton {
        id: insert
        label: "INSERT"
        sign: "blueprint"
        price: "1"
        tap: "ConstructionMilestones.BuyMilestone" + card.milestone
        tones: card.tones
        x: parent.width - width - 12 * Theme.unit; y: 64 * Theme.unit
        width: 108 * Theme.unit; height: 48 * Theme.unit
    }
}
