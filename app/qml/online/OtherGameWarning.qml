import QtQuick
import Quorbs

// Asks which of two games goes on, when the player's account holds another one than this, which may be the work of months.
Panel {
    Prose {
        text: "The copy in the cloud is not the one this device saved last. The game that you don't choose is gone for good."
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    Pair {
        Side { of: "OtherGame"; name: "IN YOUR ACCOUNT"; text: "LOAD IT"; tap: "SkyvaultManager.LoadOtherGame"; width: parent.half }
        Side { of: "ThisGame"; name: "THIS GAME"; text: "SAVE IT"; tap: "SkyvaultManager.ReplaceOtherGame"; width: parent.half }
    }
    TextButton { text: "DECIDE LATER"; tap: "NavigationManager.Back"; main: true; width: parent.width }

    component Side: Column {
        property string of
        property alias name: caption.text
        property alias text: choice.text
        property alias tap: choice.tap

        spacing: 8 * Theme.unit

        Caption { id: caption; color: Theme.home.bright; width: parent.width; horizontalAlignment: Text.AlignHCenter }
        Fact { name: "LEVEL"; reading: "SkyvaultManager." + parent.of + "LevelText"; width: parent.width }
        Fact { name: "QUORBS EVER MADE"; reading: "SkyvaultManager." + parent.of + "QuorbsText"; width: parent.width }
        TextButton {
            id: choice
            look: Button.Plain
            width: parent.width
            Guard { anchors.fill: parent; lasts: 1000 }
        }
    }
}
