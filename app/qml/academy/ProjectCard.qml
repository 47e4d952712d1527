import QtQuick
import Quorbs

// One project: what it raises, and what its next level takes in materials and time. A closed one says what opens it.
Loader {
    id: card

    property int project
    property var tones
    readonly property string of: "ConstructionProjects.Project" + project
    readonly property string texts: "TextHandlerSpaceAcademy.Project" + project

    sourceComponent: lock.value ? closed : open

    Reading { id: lock; name: card.of + "Overlay" }
    Reading { id: title; name: card.of + "Name" }

    Component {
        id: closed
        LockedRow { name: title.value; text: lock.value }
    }
    Component {
        id: open
        Card {
            readonly property bool runs: running.value

            answersTo: level.value
            tone: card.tones.bright
            height: prices.y + prices.height + 8 * Theme.unit

            Reading { id: running; name: card.of + "Activated" }
            Reading { id: level; name: card.texts + "LevelText" }
            Reading { id: blueprints; name: card.of + "Blueprints" }
            Reading { id: left; name: card.texts + "TimeRemainingText" }
            Reading { id: full; name: card.texts + "TimeGoalText" }

            Column {
                id: about
                x: 12 * Theme.unit; y: 10 * Theme.unit
                width: begin.x - x - 8 * Theme.unit

                Words { text: title.value; size: 14; font { bold: true; letterSpacing: 0.5 * Theme.unit } width: parent.width; height: 20 * Theme.unit }
                Caption {
                    text: level.value + "  ·  +" + Several.of(blueprints.value, "BLUEPRINT")
                    font.letterSpacing: 0.5 * Theme.unit
                    width: parent.width; height: 16 * Theme.unit
                }
            }
            Column {
                id: bonuses
                x: about.x; y: 56 * Theme.unit
                width: parent.width - 2 * x
                Repeater {
                    model: 3
                    Bonus { required property int index; place: index + 1 }
                }
            }
            PriceButton {
                id: begin
                visible: !parent.runs
                label: "BEGIN"
                price: full.value
                tap: "ConstructionProjects.BeginProject" + card.project
                tones: card.tones
                x: parent.width - width - 8 * Theme.unit; y: 8 * Theme.unit
                width: 112 * Theme.unit; height: 44 * Theme.unit
            }
            Column {
                visible: parent.runs
                x: begin.x
                width: begin.width - 4 * Theme.unit
                y: 10 * Theme.unit
                Words { text: left.value; size: 17; color: card.tones.bright; font.bold: true; width: parent.width; horizontalAlignment: Text.AlignRight }
                Caption { text: "OF " + full.value; font.letterSpacing: 0.5 * Theme.unit; width: parent.width; horizontalAlignment: Text.AlignRight }
            }
            Row {
                id: prices
                opacity: parent.runs ? 0 : 1
                x: 12 * Theme.unit; y: bonuses.y + bonuses.height + 4 * Theme.unit
                width: parent.width - 2 * x; height: 32 * Theme.unit
                Repeater {
                    model: 4
                    Price { required property int index; place: index + 1 }
                }
            }
            Bar {
                visible: parent.runs
                reading: card.of + "Fill"
                tone: card.tones.bright
                x: 12 * Theme.unit; y: prices.y + 12 * Theme.unit
                width: parent.width - 2 * x; height: 8 * Theme.unit
            }
        }
    }

    component Bonus: Row {
        property int place

        visible: total.value
        spacing: 4 * Theme.unit
        Reading { id: total; name: card.texts + "Bonus" + place + "Text" }
        Reading { id: sign; name: card.of + "Bonus" + place + "Sign" }
        Picture { name: sign.value; tone: Theme.toneOf(name); width: 16 * Theme.unit; height: width }
        Words { text: total.value; font.bold: true; height: 16 * Theme.unit }
        Picture { name: "expand"; rotation: -90; tone: Theme.quiet; width: 12 * Theme.unit; height: width; y: 2 * Theme.unit }
        Words { reading: card.texts + "Bonus" + place + "NextText"; color: card.tones.bright; font.bold: true; height: 16 * Theme.unit }
        Words { reading: card.of + "Bonus" + place + "Raises"; color: Theme.quiet; font.family: Theme.sentences; height: 16 * Theme.unit }
    }

    // What there is of a material, over what is needed
    component Price: Item {
        id: price

        property int place

        visible: needed.value
        width: Math.floor(parent.width / 4); height: parent.height

        Reading { id: needed; name: card.texts + "Cost" + price.place + "Text" }
        Reading { id: sign; name: card.of + "Cost" + price.place + "Sign" }
        Reading { id: covered; name: card.of + "Cost" + price.place + "Covered" }

        Picture {
            name: sign.value
            tone: Theme.toneOf(name)
            width: 20 * Theme.unit; height: width
            anchors.verticalCenter: parent.verticalCenter
        }
        Column {
            x: 24 * Theme.unit
            width: parent.width - x - 4 * Theme.unit
            anchors.verticalCenter: parent.verticalCenter
            Words { reading: card.texts + "Cost" + price.place + "StockText"; color: covered.value ? Theme.ink : Theme.red.bright; font.bold: true; width: parent.width; height: 16 * Theme.unit }
            Words { text: "/ " + needed.value; color: covered.value ? Theme.quiet : Theme.ink; width: parent.width; height: 16 * Theme.unit }
        }
    }
}
