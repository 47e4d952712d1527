import QtQuick
import Quorbs

// What diamonds buy: two shelves of upgrades, and the cards.
Page {
    id: page

    onEnabledChanged: guard.restart()

    Reading { id: selected; name: "NavigationManager.MenuSelected" }

    DiamondsHero { id: hero }
    Tabs {
        id: tabs
        sections: "DiamondShopTab"
        current: selected.value
        tones: page.tones
        y: hero.height
        onChosen: shown.itemAt(0).item.toTop()
    }
    // Each tab has a list of its own, so that no row turns into another under the finger.
    Repeater {
        id: shown
        model: [tabs.current]
        Loader {
            required property int modelData
            readonly property int tab: modelData

            y: tabs.y + tabs.height
            width: page.width; height: page.height - Theme.titleHeight - y
            sourceComponent: tab === 3 ? cards : upgrades

            // Under the few rows of the first days
            Horizon {
                rises: tab < 3 && parent.height - 88 * Theme.unit * parent.item?.numbers.length > 160 * Theme.unit
                z: -1
                tone: Theme.diamond
            }
        }
    }
    Guard { id: guard; y: tabs.y + tabs.height; width: parent.width; height: parent.height - y }

    Component {
        id: upgrades
        ShopShelf { shop: "DiamondShop"; section: "Tab" + parent.tab; family: "DU"; tones: page.tones }
    }
    Component {
        id: cards
        List {
            id: album

            readonly property int columns: page.width < 532 * Theme.unit ? 2 : 3

            property var cards: [] // in the order that the player came to

            count: cards.length / columns
            row: Row {
                id: line

                required property int number

                width: ListView.view.width
                spacing: 8 * Theme.unit
                Repeater {
                    model: album.cards.slice(album.columns * (line.number - 1), album.columns * line.number)
                    ShopCard {
                        required property int modelData
                        card: modelData
                        width: Math.floor((line.width + line.spacing) / album.columns - line.spacing)
                    }
                }
            }
            Component.onCompleted: cards = order.list
            Reading { id: order; name: "DiamondShop.CardOrder" }
        }
    }
}
