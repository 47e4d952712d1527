import QtQuick
import Quorbs

// Hands over the card that has just been bought.
Celebration {
    tones: Theme.diamonds
    middle: card.height / 2

    ShopCard {
        id: card
        card: bought.value || 1
        forSale: false
        width: 240 * Theme.unit
        anchors.horizontalCenter: parent.horizontalCenter
        Reading { id: bought; name: "DiamondShop.NewCard" }
    }
    Words { reading: "DiamondShop.CardsOwnedText"; size: 17; font.bold: true; topPadding: 16 * Theme.unit; anchors.horizontalCenter: parent.horizontalCenter }
}
