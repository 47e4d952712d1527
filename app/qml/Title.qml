import QtQuick
import Quorbs

// The title screen: the first ship above the world that she comes from.
Item {
    Picture {
        name: "horizon"
        tone: Theme.home.bright
        width: Window.width // wider than the page on a wide screen
        height: parent.height - y
        x: Math.round((parent.width - width) / 2)
        y: Math.round(parent.height * 0.6)
    }
    Picture {
        name: "flames-1-3"
        tone: ship.tone
        width: ship.width; height: ship.height
        x: ship.x
        y: ship.y - Math.round(2 * (1 + Math.sin(150 * clock.value)) * Theme.unit) // they flicker behind the engines
        Reading { id: clock; name: "TickHandler.TickFill" }
    }
    Picture {
        id: ship
        name: "ship-1-3"
        tone: "#5AA9FF"
        height: Math.round(parent.height * 0.36)
        width: Math.round(height * 100 / 136)
        x: Math.round((parent.width - width) / 2)
        y: Math.round(parent.height * 0.25)
    }
    Words {
        text: "QUORBS"
        size: 44
        font { bold: true; letterSpacing: 12 * Theme.unit }
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.horizontalCenterOffset: 6 * Theme.unit // the space behind the last letter
        y: Math.round(parent.height * 0.12)
    }
    TextButton {
        text: "START"
        size: 22
        tap: "StartGameSetter.StartButton"
        height: 64 * Theme.unit
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 24 * Theme.unit }
        anchors.bottomMargin: Math.round(parent.height * 0.1)
    }
}
