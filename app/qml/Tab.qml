import QtQuick
import Quorbs

// One entry of a menu: a picture over a word. Without a place it is still locked, and says so when tapped.
Item {
    id: tab

    property string name
    property string place
    property color tone
    property bool current

    Rectangle {
        visible: tab.current
        width: 44 * Theme.unit; height: Theme.edge
        color: tab.tone
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Picture {
        name: tab.name.toLowerCase()
        tone: tab.current ? tab.tone : tab.place ? Theme.quiet : Theme.faint
        width: 28 * Theme.unit; height: width
        x: Math.round((parent.width - width) / 2); y: 12 * Theme.unit
    }
    Picture {
        visible: !tab.place
        name: "lock"
        tone: Theme.quiet
        width: 12 * Theme.unit; height: width
        x: Math.round(parent.width / 2) + 12 * Theme.unit; y: 12 * Theme.unit
    }
    Caption {
        text: answer.running ? "OPENS LATER" : tab.name
        color: tab.current ? Theme.ink : Theme.quiet
        width: parent.width - 4 * Theme.unit
        horizontalAlignment: Text.AlignHCenter
        anchors.horizontalCenter: parent.horizontalCenter
        y: 48 * Theme.unit
        font.letterSpacing: Theme.unit
    }

    Timer { id: answer; interval: 1500 }
    MouseArea {
        anchors.fill: parent
        onClicked: tab.place ? Ui.tap("NavigationManager.Open" + tab.place) : answer.restart()
    }
}
