import QtQuick
import Quorbs

// What the academy has in stock. Materials go into an exchange, items come out of it, and these raise what the fleet earns.
Page {
    id: page

    Scroll {
        anchors.fill: parent
        tones: page.tones

        Repeater {
            model: 3
            Card {
                id: exchange

                required property int index
                readonly property var kinds: made.list

                width: parent.width; height: item.y + item.height + 8 * Theme.unit

                Reading { id: made; name: "Inventory.Item" + (exchange.index + 1) + "Materials" }

                Row {
                    id: materials
                    spacing: 8 * Theme.unit
                    x: 8 * Theme.unit; y: 8 * Theme.unit
                    Repeater {
                        model: exchange.kinds
                        Stock {
                            required property int modelData
                            kind: modelData + 3
                            tap: "Inventory.Open" + name
                            width: Math.floor((exchange.width - 16 * Theme.unit - (exchange.kinds.length - 1) * materials.spacing) / exchange.kinds.length)
                        }
                    }
                }
                Picture {
                    name: "expand"
                    tone: Theme.quiet
                    width: 16 * Theme.unit; height: width
                    x: Math.round((parent.width - width) / 2); y: materials.y + materials.height
                }
                ItemButton {
                    id: item
                    item: exchange.index + 1
                    x: 8 * Theme.unit; y: materials.y + materials.height + 16 * Theme.unit
                    width: parent.width - 2 * x
                }
            }
        }
        Stock {
            id: tokenium
            kind: 12
            tap: "Inventory.OpenTokenium"
            inset: 16 * Theme.unit // in line with those in the cards
            width: parent.width
            Caption {
                visible: some.value
                text: "SELLS FOR " + price.value + " TOKENS"
                font.letterSpacing: 0.5 * Theme.unit
                width: 0.5 * parent.width; height: parent.height
                anchors { right: parent.right; rightMargin: 32 * Theme.unit }
                horizontalAlignment: Text.AlignRight
            }
            Picture {
                visible: tokenium.known
                name: "expand"
                tone: Theme.quiet
                rotation: -90
                width: 16 * Theme.unit; height: width
                anchors { right: parent.right; rightMargin: 12 * Theme.unit; verticalCenter: parent.verticalCenter }
            }
            Reading { id: price; name: "TextHandlerSpaceAcademy.GetThisManyTokensText" }
            Reading { id: some; name: "ButtonRecoloringAcademy.Exchange4Item1Recolor" }
        }
    }
    Guard { anchors.fill: parent }

    // Covered until missions have brought some home.
    component Stock: Button {
        id: stock

        property int kind
        property real inset: 8 * Theme.unit
        readonly property string name: named.value
        readonly property bool known: found.value

        look: known ? Button.Plain : Button.Closed
        height: 60 * Theme.unit

        Reading { id: named; name: "Inventory.Loot" + stock.kind + "Name" }
        Reading { id: sign; name: "Inventory.Loot" + stock.kind + "Sign" }
        Reading { id: found; name: "Inventory.Stock" + stock.kind + "Unlocked" }

        Picture {
            name: stock.known ? sign.value : "lock"
            tone: stock.known ? Theme.gains[sign.value].bright : Theme.faint
            width: 20 * Theme.unit; height: width
            x: stock.inset
            anchors.verticalCenter: parent.verticalCenter
        }
        Column {
            x: stock.inset + 24 * Theme.unit
            width: parent.width - x - 4 * Theme.unit
            anchors.verticalCenter: parent.verticalCenter
            Words { visible: stock.known; reading: "TextHandlerSpaceAcademy.Stock" + stock.kind + "Text"; size: 17; font.bold: true; width: parent.width }
            Words { visible: stock.known; text: stock.name; color: Theme.quiet; font.family: Theme.sentences; width: parent.width }
            Prose { visible: !stock.known; text: "Not found yet"; size: 12; color: Theme.quiet; width: parent.width }
        }
    }

    // What comes out, and how much it raises what.
    component ItemButton: Button {
        id: button

        property int item
        readonly property string of: "Inventory.Item" + item
        readonly property string texts: "TextHandlerSpaceAcademy.Item" + item

        look: open.value ? Button.Plain : Button.Closed
        tap: "NavigationManager.OpenItemExchange" + item
        tones: Theme.gains[sign.value] ?? Theme.home
        height: 52 * Theme.unit

        Reading { id: open; name: button.of + "Open" }
        Reading { id: sign; name: button.of + "Sign" }

        Picture {
            name: sign.value
            tone: open.value ? button.tones.bright : Theme.faint
            width: 24 * Theme.unit; height: width
            x: 8 * Theme.unit
            anchors.verticalCenter: parent.verticalCenter
        }
        Column {
            x: 40 * Theme.unit
            width: bonuses.x - x - 4 * Theme.unit
            anchors.verticalCenter: parent.verticalCenter
            Words { visible: open.value; reading: button.texts + "AmountText"; size: 17; font.bold: true; width: parent.width }
            Caption { reading: button.of + "Name"; font.letterSpacing: 0.5 * Theme.unit; width: parent.width }
        }
        Row {
            id: bonuses
            x: Math.round(0.4 * parent.width)
            anchors.verticalCenter: parent.verticalCenter
            Repeater {
                model: 3
                Column {
                    id: bonus

                    required property int index

                    width: Math.floor((button.width - bonuses.x - 24 * Theme.unit) / 3)
                    Picture {
                        name: raises.value
                        tone: open.value ? Theme.toneOf(name) : Theme.faint
                        width: 16 * Theme.unit; height: width
                        anchors.horizontalCenter: parent.horizontalCenter
                        Reading { id: raises; name: button.of + "Bonus" + (bonus.index + 1) + "Sign" }
                    }
                    Words {
                        visible: open.value
                        reading: button.texts + "Bonus" + (bonus.index + 1) + "Text"
                        font.bold: true
                        width: parent.width - 4 * Theme.unit
                        anchors.horizontalCenter: parent.horizontalCenter
                        horizontalAlignment: Text.AlignHCenter
                    }
                }
            }
        }
        Picture {
            visible: open.value
            name: "expand"
            tone: Theme.quiet
            rotation: -90
            width: 16 * Theme.unit; height: width
            anchors { right: parent.right; rightMargin: 4 * Theme.unit; verticalCenter: parent.verticalCenter }
        }
    }
}
