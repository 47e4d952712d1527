import QtQuick
import Quorbs

// One of the bonuses that level points buy.
Loader {
    id: bonus

    property string upgrade // its word in the names of the core
    property string name
    property alias lock: closed.name

    sourceComponent: closed.value ? closedRow : openRow

    Reading { id: closed }

    Component {
        id: closedRow
        LockedRow { name: bonus.name; text: closed.value }
    }

    Component {
        id: openRow
        Card {
            readonly property string lp: "TextHandler.LP" + bonus.upgrade

            height: 80 * Theme.unit
            tone: Theme.player.bright
            answersTo: level.value

            Reading { id: level; name: lp + "LevelText" }
            Reading { id: each; name: lp + "Bonus" }

            Column {
                x: 16 * Theme.unit
                width: buy.x - x - 8 * Theme.unit
                spacing: 2 * Theme.unit
                anchors.verticalCenter: parent.verticalCenter
                Caption { text: bonus.name }
                Figure { reading: lp + "Text"; size: 22; tone: Theme.player.bright; width: parent.width }
                Caption {
                    text: "LVL. " + level.value + "   " + each.value + " A POINT"
                    width: parent.width
                    font.letterSpacing: Theme.unit
                }
            }
            PriceButton {
                id: buy
                label: "BUY"
                price: "1 LP"
                tap: "PlayerManager.BuyLP" + bonus.upgrade + "Upgrade"
                tones: Theme.player
                width: 112 * Theme.unit
                height: 56 * Theme.unit
                anchors { right: parent.right; rightMargin: 12 * Theme.unit; verticalCenter: parent.verticalCenter }
            }
        }
    }
}
