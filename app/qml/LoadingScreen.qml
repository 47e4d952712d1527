import QtQuick
import Quorbs

// The first moment of the game.
Item {
    Column {
        anchors.centerIn: parent
        spacing: 24 * Theme.unit
        Words {
            text: "QUORBS"
            size: 28
            font { bold: true; letterSpacing: 8 * Theme.unit }
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Bar { reading: "LoadingScreen.LoadingFill"; width: 200 * Theme.unit }
        Caption { reading: "LoadingScreen.LoadingText"; anchors.horizontalCenter: parent.horizontalCenter }
    }
}
