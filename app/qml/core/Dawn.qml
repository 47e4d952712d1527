import QtQuick
import Quorbs

// The first ship above the world that she comes from, while the sun rises behind it.
Place {
    id: dawn

    property real light: 1
    readonly property alias ship: ship

    Picture {
        name: "horizon"
        tone: Theme.home.bright
        opacity: light
        width: Window.width // wider than the page on a wide screen
        height: parent.height - y
        x: Math.round((parent.width - width) / 2)
        y: Math.round(parent.height * 0.6)
    }
    Picture {
        id: ship
        name: "ship-1-3"
        tone: Theme.ships[1].bright
        opacity: light
        height: Math.round(parent.height * 0.36)
        width: Math.round(height * 100 / 136)
        x: Math.round((parent.width - width) / 2)
        y: Math.round(parent.height * 0.25)
    }
    Words {
        text: dawn.title
        size: 44
        font { bold: true; letterSpacing: 12 * Theme.unit }
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.horizontalCenterOffset: 6 * Theme.unit // the space behind the last letter
        y: Math.round(parent.height * 0.12)
    }
}
