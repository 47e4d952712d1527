import QtQuick
import Quorbs

// The title screen.
Dawn {
    id: dawn

    Picture {
        name: "flames-1-3"
        tone: dawn.ship.tone
        width: dawn.ship.width; height: dawn.ship.height
        x: dawn.ship.x
        y: dawn.ship.y - Math.round(2 * (1 + Math.sin(150 * clock.value)) * Theme.unit) // they flicker behind the engines
        scale: dawn.ship.scale
        transformOrigin: Item.Top
        z: -1
        Reading { id: clock; name: "TickHandler.TickFill" }
    }
    TextButton {
        id: start
        text: "START"
        size: 22
        main: true
        tap: "StartGameSetter.StartButton"
        height: 64 * Theme.unit
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 24 * Theme.unit }
        anchors.bottomMargin: Math.round(parent.height * 0.1)
    }
    Pair {
        width: start.width
        anchors { left: start.left; top: start.bottom; topMargin: 8 * Theme.unit }
        Way { to: "AccountMenu"; width: chat.visible ? parent.half : parent.width; height: 44 * Theme.unit }
        OutsideLink { id: chat; to: "GoToDiscord"; text: "CHAT"; width: parent.half; height: 44 * Theme.unit }
    }
}
