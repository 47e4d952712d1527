import QtQuick
import Quorbs

// Congratulates on a tier of the token shop, and says what it brings.
Celebration {
    id: panel

    tones: Theme.tokens
    middle: medal.height / 2

    Reading { id: tier; name: "TokenShop.TierSelected" }
    Reading { id: description; name: tier.value > 1 ? "TextHandler.TokenTier" + tier.value + "DescriptionText" : "" }

    Picture {
        id: medal
        name: "shop-medal"
        tone: Theme.token
        width: 288 * Theme.unit; height: 180 * Theme.unit
        anchors.horizontalCenter: parent.horizontalCenter
        Words { text: tier.value; size: 44; font.bold: true; anchors.centerIn: parent }
    }
    Group {
        Prose {
            text: description.list[0] ?? ""
            size: 17
            color: Theme.token
            font { family: Theme.figures; bold: true; letterSpacing: Theme.unit }
            width: parent.width
            topPadding: 8 * Theme.unit; bottomPadding: 12 * Theme.unit
            horizontalAlignment: Text.AlignHCenter
        }
        Prose { text: description.list[1] ?? ""; size: 17; lineHeight: 1.3; width: parent.width; horizontalAlignment: Text.AlignHCenter }
    }
}
