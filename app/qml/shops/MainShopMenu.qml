import QtQuick
import Quorbs

// Leads to the diamond shop, the lanes and the market. The first two share the page's height with a look inside.
Page {
    id: page

    readonly property real room: height - Theme.titleHeight - hero.height - market.height - 28 * Theme.unit

    Reading { id: cards; name: "DiamondShop.CardsOwnedText" }
    Reading { id: nextCard; name: "DiamondShop.NextCardText" }
    Reading { id: next; name: "RewardLanes.NextRewardText" }
    Reading { id: isNew; name: "RewardLanes.NewRewardObject" }

    DiamondsHero { id: hero }
    Column {
        x: 12 * Theme.unit; y: hero.height
        width: parent.width - 2 * x
        spacing: 8 * Theme.unit

        Showcase {
            id: shop
            to: "InsideDiamondShopMenu"
            view: "cards"
            detail: cards.value.toUpperCase() + (nextCard.value && "  ·  " + nextCard.value)
            height: Math.round(0.55 * page.room)
        }
        Showcase {
            to: "RewardLanes"
            view: "lanes"
            detail: next.value ? "NEXT REWARD: " + next.value : "ALL REWARDS REACHED"
            height: page.room - shop.height

            Rectangle {
                visible: isNew.value
                x: 12 * Theme.unit; y: x
                width: 48 * Theme.unit; height: 20 * Theme.unit
                radius: height / 2
                color: Theme.alert
                Caption { text: "NEW"; color: Theme.ground; font.bold: true; anchors.centerIn: parent }
            }
        }
        Way { id: market; to: "MultiverseMarket"; width: parent.width; height: 44 * Theme.unit }
    }

    component Showcase: Item {
        id: showcase

        property alias to: way.to
        property alias detail: way.detail
        property string view

        width: parent.width

        // Its lower corners lie behind the way.
        Picture {
            name: "shop-window-" + showcase.view
            opacity: touch.containsPress ? 0.8 : 1
            width: parent.width; height: way.y + Math.round(width / 14)
            Touch { id: touch; onClicked: way.press() }
        }
        Way { id: way; width: parent.width; y: parent.height - height }
    }
}
