import QtQuick
import Quorbs

// Asks before the Ouroboros ends this construction.
Item {
    readonly property bool floats: true

    MouseArea {
        anchors.fill: parent
        Rectangle { anchors.fill: parent; color: Theme.ground; opacity: 0.8 }
    }
    Card {
        width: parent.width - 24 * Theme.unit
        height: column.height + 112 * Theme.unit
        anchors.centerIn: parent

        Column {
            id: column
            x: 20 * Theme.unit; y: 20 * Theme.unit
            width: parent.width - 2 * x
            spacing: 16 * Theme.unit
            Words { text: "BEGIN ANEW?"; size: 22; font { bold: true; letterSpacing: 2 * Theme.unit } }
            Side {
                name: "ENDS"
                tone: Theme.alert
                text: "Your Quorbs and generators, tech upgrades, ships 1 to 7 with their crews and evolutions, your level and its points."
            }
            Side {
                name: "STAYS"
                tone: Theme.home.bright
                text: "The Ouroboros, your diamonds and tokens, and all that you have done so far in the statistics."
            }
        }
        TextButton {
            id: cancel
            text: "NOT YET"
            tap: "NavigationManager.Back"
            glows: false
            width: (parent.width - 32 * Theme.unit) / 2; height: 56 * Theme.unit
            anchors { left: parent.left; bottom: parent.bottom; margins: 12 * Theme.unit }
        }
        TextButton {
            text: "BEGIN ANEW"
            tap: "OuroborosResetter.PerformOuruborosReset"
            place: Theme.pale
            width: cancel.width; height: cancel.height
            anchors { right: parent.right; bottom: parent.bottom; margins: 12 * Theme.unit }
        }
    }

    component Side: Column {
        property alias name: caption.text
        property alias tone: caption.color
        property alias text: words.text

        width: parent.width
        spacing: 4 * Theme.unit
        Caption { id: caption }
        Words {
            id: words
            size: 14
            font.family: Theme.sentences
            fontSizeMode: Text.FixedSize
            wrapMode: Text.WordWrap
            width: parent.width
        }
    }
}
