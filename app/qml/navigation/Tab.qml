import QtQuick
import Quorbs

// One entry of the bottom menu: a picture over a word. While it is closed it says, when tapped, what opens it.
Item {
    id: tab

    property string name
    property string place
    property string closed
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
        tone: tab.current ? tab.tone : tab.closed ? Theme.faint : Theme.quiet
        width: 28 * Theme.unit; height: width
        x: Math.round((parent.width - width) / 2); y: 12 * Theme.unit
    }
    Picture {
        visible: tab.closed
        name: "lock"
        tone: Theme.quiet
        width: 12 * Theme.unit; height: width
        x: Math.round(parent.width / 2) + 12 * Theme.unit; y: 12 * Theme.unit
    }
    Caption {
        text: answer.running ? tab.closed : tab.name
        color: tab.current ? Theme.ink : Theme.quiet
        width: parent.width - 4 * Theme.unit
        height: 24 * Theme.unit
        wrapMode: Text.WordWrap
        fontSizeMode: Text.FixedSize
        horizontalAlignment: Text.AlignHCenter
        anchors.horizontalCenter: parent.horizontalCenter
        y: 42 * Theme.unit
        font.letterSpacing: Theme.unit
    }

    Timer { id: answer; interval: 1500 }
    MouseArea {
        anchors.fill: parent
        onClicked: {
            if (tab.closed)
                answer.restart()
            else
                Ui.tap("NavigationManager." + (tab.current ? "Back" : "Open" + tab.place))
        }
    }
}
