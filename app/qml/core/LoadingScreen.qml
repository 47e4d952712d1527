import QtQuick
import Quorbs

// The first moment of the game: the title screen before sunrise.
Dawn {
    NumberAnimation on light { from: 0.1; to: 1; duration: 600 }

    Bar {
        id: bar
        reading: "LoadingScreen.LoadingFill"
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 72 * Theme.unit }
        anchors.bottomMargin: Math.round(parent.height * 0.1) + 30 * Theme.unit // in the middle of the button to come
    }
    Caption {
        reading: "LoadingScreen.LoadingText"
        anchors { horizontalCenter: parent.horizontalCenter; top: bar.bottom; topMargin: 8 * Theme.unit }
    }
}
