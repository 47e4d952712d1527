import QtQuick
import Quorbs

// An upgrade of any shop, with its level, its price, and lines on what it changes.
Card {
    id: card

    property string shop    // "DiamondShop"
    property string upgrade // "DU3"
    property string rule    // what each level adds
    property var tones
    property alias buy: buy
    default property alias changes: changes.data
    readonly property string own: shop + "." + upgrade
    readonly property string texts: "TextHandler." + upgrade

    height: Math.max(76 * Theme.unit, words.height + 20 * Theme.unit)
    tone: tones.bright
    answersTo: level.text

    Reading { id: fill; name: card.own + "Fill" }
    Reading { id: sign; name: card.own + "Sign" }

    Picture {
        name: "shop-ring-" + Math.ceil(Math.floor(1000 * fill.value) / 10)
        tone: card.tones.bright
        width: 44 * Theme.unit; height: width
        x: 12 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
        Picture { name: sign.value; tone: buy.accent; width: 24 * Theme.unit; height: width; anchors.centerIn: parent }
    }
    Column {
        id: words
        x: 68 * Theme.unit
        width: buy.x - x - 8 * Theme.unit
        spacing: 2 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter

        Prose { reading: card.own + "Title"; font { family: Theme.figures; bold: true } width: parent.width }
        Column { id: changes; width: parent.width; spacing: parent.spacing }
        Row {
            spacing: 8 * Theme.unit
            Caption { id: level; reading: card.texts + "LevelText"; font.letterSpacing: 0.5 * Theme.unit }
            Caption { text: card.rule; font.letterSpacing: 0; width: words.width - x; height: level.height }
        }
    }
    PriceButton {
        id: buy
        label: "BUY"
        tap: card.shop + ".Buy" + card.upgrade
        tones: card.tones
        width: 92 * Theme.unit; height: 52 * Theme.unit
        anchors { right: parent.right; rightMargin: 12 * Theme.unit; verticalCenter: parent.verticalCenter }
    }
}
