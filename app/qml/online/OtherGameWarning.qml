import QtQuick
import Quorbs

// Asks before this game takes the place of another one in the player's account, which may be the work of months.
Panel {
    Prose {
        text: "The copy in your account is not from this game, or another device has gone on with it. If you replace it, it is gone for good."
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    Row {
        width: parent.width
        Side { of: "OtherGame"; name: "IN YOUR ACCOUNT"; tone: Theme.home.bright }
        Side { of: "ThisGame"; name: "THIS GAME"; tone: Theme.quiet }
    }
    Prose {
        text: "To play the one in your account, keep it and choose LOAD FROM THE CLOUD."
        color: Theme.quiet
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    Pair {
        TextButton {
            text: "REPLACE IT"
            look: Button.Plain
            tap: "SkyvaultManager.ReplaceOtherGame"
            width: parent.half
            Guard { anchors.fill: parent; lasts: 1000 }
        }
        TextButton { text: "KEEP IT"; tap: "NavigationManager.Back"; main: true; width: parent.half }
    }

    component Side: Column {
        property string of
        property alias name: caption.text
        property alias tone: caption.color

        width: parent.width / 2
        spacing: 8 * Theme.unit

        Caption { id: caption; width: parent.width; horizontalAlignment: Text.AlignHCenter }
        Fact { name: "LEVEL"; reading: "SkyvaultManager." + parent.of + "LevelText"; width: parent.width }
        Fact { name: "QUORBS EVER MADE"; reading: "SkyvaultManager." + parent.of + "QuorbsText"; width: parent.width }
    }
}
