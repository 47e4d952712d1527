import QtQuick
import Quorbs

// One entry of the bottom menu: a picture over a word. While it is closed it says, when tapped, what opens it.
Item {
    id: tab

    property string to
    property bool current
    readonly property bool bright: current || touch.containsMouse && !closed.value

    Reading { id: title; name: "NavigationManager." + tab.to + "Title" }
    Reading { id: sign; name: "NavigationManager." + tab.to + "Sign" }
    Reading { id: closed; name: "NavigationManager." + tab.to + "Closed" }

    Rectangle {
        visible: tab.current
        width: 44 * Theme.unit; height: Theme.edge
        color: Theme.home.bright
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Picture {
        id: picture
        name: sign.value
        tone: tab.current ? Theme.home.bright : closed.value ? Theme.faint : tab.bright ? Theme.ink : Theme.quiet
        width: 28 * Theme.unit; height: width
        x: Math.round((parent.width - width) / 2); y: 8 * Theme.unit
    }
    Picture {
        visible: closed.value
        name: "lock"
        tone: Theme.quiet
        width: 12 * Theme.unit; height: width
        x: Math.round(parent.width / 2) + 12 * Theme.unit; y: 8 * Theme.unit
    }
    Mark { of: tab.to; sign: picture }
    Caption {
        text: answer.running && closed.value.replace(/ (?=\d)/, "\u00A0") || title.value
        color: tab.bright ? Theme.ink : Theme.quiet
        width: parent.width - 4 * Theme.unit
        height: 24 * Theme.unit
        wrapMode: Text.WordWrap
        fontSizeMode: Text.FixedSize
        horizontalAlignment: Text.AlignHCenter
        anchors.horizontalCenter: parent.horizontalCenter
        y: 36 * Theme.unit
        font.letterSpacing: Theme.unit
    }

    Timer { id: answer; interval: 1500 }
    Touch { id: touch; onClicked: closed.value ? answer.restart() : Ui.tap("NavigationManager.Open" + tab.to) }
}
