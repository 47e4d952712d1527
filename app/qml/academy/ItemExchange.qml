import QtQuick
import Quorbs

// One kind of items: how many there are, what they raise, and the materials that more of them are made of.
Page {
    id: page

    readonly property string of: "Inventory.Item" + number
    readonly property string texts: "TextHandlerSpaceAcademy.Item" + number

    Reading { id: name; name: page.of + "Name" }
    Reading { id: progress; name: page.texts + "FillProgressText" }
    Reading { id: materials; name: page.of + "Materials" }
    Reading { id: leap; name: "Inventory.ItemMultiplierText" }

    Scroll {
        anchors.fill: parent
        tones: page.tones

        Item {
            width: parent.width; height: held.height
            Hero {
                id: held
                caption: name.value
                reading: page.texts + "AmountText"
                answersTo: text
                tone: page.tones.bright
            }
        }
        Group {
            Item {
                width: parent.width; height: 44 * Theme.unit
                Caption { text: "FULL BAR: ALL BONUSES " + leap.value; width: parent.width - 80 * Theme.unit; height: 28 * Theme.unit }
                Words {
                    text: progress.value
                    size: 14
                    font.bold: true
                    width: 72 * Theme.unit; height: 28 * Theme.unit
                    anchors.right: parent.right
                    horizontalAlignment: Text.AlignRight
                }
                Bar { reading: page.of + "Fill"; tone: page.tones.bright; y: 28 * Theme.unit; width: parent.width; height: 8 * Theme.unit }
            }
            Repeater {
                model: 3
                Item {
                    id: bonus

                    required property int index
                    readonly property int place: index + 1

                    width: parent.width; height: 40 * Theme.unit

                    Picture {
                        name: raises.value
                        tone: Theme.toneOf(name)
                        width: 20 * Theme.unit; height: width
                        anchors.verticalCenter: parent.verticalCenter
                        Reading { id: raises; name: page.of + "Bonus" + bonus.place + "Sign" }
                    }
                    Column {
                        x: 32 * Theme.unit
                        width: total.x - x - 8 * Theme.unit
                        anchors.verticalCenter: parent.verticalCenter
                        Words { reading: page.of + "Bonus" + bonus.place + "Raises"; size: 14; font.family: Theme.sentences; width: parent.width }
                        Caption { text: step.value + " " + per.value; font.letterSpacing: 0.5 * Theme.unit; width: parent.width }
                        Reading { id: step; name: page.texts + "Output" + bonus.place + "Text" }
                        Reading { id: per; name: page.texts + "Output" + bonus.place + "Per" }
                    }
                    Figure {
                        id: total
                        reading: page.texts + "Bonus" + bonus.place + "Text"
                        size: 17
                        tone: page.tones.bright
                        x: parent.width - width
                        width: 112 * Theme.unit; height: parent.height
                        horizontalAlignment: Text.AlignRight
                    }
                }
            }
        }
        foot: [
            Caption { text: "HOLD A BUTTON TO EXCHANGE FASTER AND FASTER"; width: parent.width; horizontalAlignment: Text.AlignHCenter },
            Repeater {
                model: materials.list
                Material { required property int modelData; material: modelData }
            }
        ]
    }
    Guard { anchors.fill: parent }

    component Material: Card {
        id: row

        property int material
        readonly property string loot: "Inventory.Loot" + (material + 3)

        color: found.value ? Theme.card : Theme.low
        width: parent.width; height: 60 * Theme.unit

        Reading { id: found; name: "Inventory.Stock" + (row.material + 3) + "Unlocked" }
        Reading { id: named; name: row.loot + "Name" }
        Reading { id: picture; name: row.loot + "Sign" }
        Reading { id: gives; name: "TextHandlerSpaceAcademy.Exchange" + row.material + "YieldText" }

        Picture {
            name: found.value ? picture.value : "lock"
            tone: found.value ? Theme.gains[picture.value].bright : Theme.faint
            width: 28 * Theme.unit; height: width
            x: 12 * Theme.unit
            anchors.verticalCenter: parent.verticalCenter
        }
        Column {
            x: 52 * Theme.unit
            width: exchange.x - x - 8 * Theme.unit
            anchors.verticalCenter: parent.verticalCenter
            Figure {
                visible: found.value
                reading: "TextHandlerSpaceAcademy.Stock" + (row.material + 3) + "Text"
                answersTo: null
                size: 17
                width: parent.width
            }
            Words { text: found.value ? named.value : "Not found yet"; color: Theme.quiet; font.family: Theme.sentences; width: parent.width }
            Caption {
                visible: text && found.value
                reading: "ConstructionProjects.Material" + row.material + "Need"
                font.letterSpacing: 0.5 * Theme.unit
                width: parent.width
            }
        }
        PriceButton {
            id: exchange
            visible: found.value
            label: gives.value
            sign: picture.value
            tap: "Inventory.Exchange" + named.value
            tones: page.tones
            x: parent.width - width - 8 * Theme.unit; y: 6 * Theme.unit
            width: 144 * Theme.unit; height: 48 * Theme.unit
        }
    }
}
