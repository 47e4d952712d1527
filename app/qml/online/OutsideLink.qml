import QtQuick
import Quorbs

// Opens a page of the game's maker, if it has an address. The first visit is rewarded.
Button {
    id: link

    property string to
    property alias text: words.text
    readonly property bool narrow: width < 200 * Theme.unit // as of a `Way`

    look: Button.Plain
    visible: exists.value
    tap: "SkyvaultManager." + to
    height: 48 * Theme.unit

    Reading { id: exists; name: "SkyvaultManager." + link.to + "Link" }
    Reading { id: reward; name: "SkyvaultManager." + link.to + "Reward" }

    Picture { name: "outside"; tone: link.tones.bright; x: 12 * Theme.unit; width: 20 * Theme.unit; height: width; anchors.verticalCenter: parent.verticalCenter }
    Words {
        id: words
        size: link.narrow ? 12 : 14
        font { bold: true; letterSpacing: (link.narrow ? 0.5 : 1) * Theme.unit }
        x: (link.narrow ? 40 : 44) * Theme.unit
        width: (amount.visible ? amount.x : parent.width) - x - 8 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
    }
    RewardAmount {
        id: amount
        visible: reward.value
        sign: "diamond"
        text: "+" + reward.value
        anchors { right: parent.right; rightMargin: 12 * Theme.unit; verticalCenter: parent.verticalCenter }
    }
}
