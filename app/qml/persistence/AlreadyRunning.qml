import QtQuick
import Quorbs

// All that a second copy of the game shows. There is no game behind it, and so no Ui and no readings.
Window {
    id: window

    width: 340; height: words.height + 56
    minimumWidth: 340; minimumHeight: words.height + 56
    visible: true
    title: "Quorbs"
    color: Theme.ground

    Column {
        id: words
        anchors.centerIn: parent
        width: 292
        spacing: 12

        Words {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: "QUORBS IS ALREADY RUNNING"
            size: 17
            font.bold: true
            color: Theme.home.bright
        }
        Prose {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: "Your game is open in another window. This one closes, so that it can't save over it."
        }
    }
    MouseArea {
        anchors.fill: parent
        focus: true
        onClicked: window.close()
        Keys.onPressed: window.close()
    }
    Timer { interval: 6000; running: true; onTriggered: window.close() }
}
