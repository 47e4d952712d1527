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
        y: Math.round(parent.height * 0.68 - 0.14 * width) // the world's edge stays above START, however wide the window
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
        scale: Math.max(0, Math.min(1, ((Landmarks.notice?.cardTop ?? parent.height) - 12 * Theme.unit - y) / height))
        transformOrigin: Item.Top
        Behavior on scale { NumberAnimation { duration: 300; easing.type: Easing.OutCubic } }
    }
    Logo { text: dawn.title; x: Math.round((parent.width - width) / 2); y: Math.round(parent.height * 0.12) }
}
