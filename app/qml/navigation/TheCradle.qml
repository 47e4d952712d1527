import QtQuick
import Quorbs

// Where the player wakes up: in the capsule of the first ship, adrift in the cold among the last Quorbs. All their lights come on.
Page {
    id: page

    property real awake: 0

    NumberAnimation on awake { to: 1; duration: 1400 }
    Reading { id: quorbs; name: "DialogueManager.LittleLights" }

    Hero { id: hero; caption: "ON BOARD"; text: "−61 °C"; detail: "adrift for 300 years"; tone: Theme.ships[1].bright }
    Item {
        id: room
        y: hero.height
        width: page.width; height: Window.height - y - 160 * Theme.unit // nothing moves when Pim comes

        Item {
            height: Math.round(Window.height * 0.5)
            width: Math.round(height * 100 / 136)
            x: Math.round((parent.width - width) / 2)
            y: Math.round((parent.height - height) / 2)
            rotation: 14

            Picture { name: "silhouette-1-0"; tone: Theme.cardEdge; anchors.fill: parent }
            Picture {
                id: lights
                name: "ship-1-0"
                tone: Theme.ships[1].bright
                opacity: 0
                anchors.fill: parent
            }
            SequentialAnimation {
                running: true
                PauseAnimation { duration: 300 }
                NumberAnimation { target: lights; property: "opacity"; to: 0.5; duration: 60 }
                NumberAnimation { target: lights; property: "opacity"; to: 0.1; duration: 200 }
                PauseAnimation { duration: 200 }
                NumberAnimation { target: lights; property: "opacity"; to: 0.7; duration: 60 }
                NumberAnimation { target: lights; property: "opacity"; to: 0.3; duration: 150 }
                NumberAnimation { target: lights; property: "opacity"; to: 1; duration: 400 }
            }
        }
        Repeater {
            model: quorbs.value
            Picture {
                required property int index
                readonly property real turn: 2.4 * index // around her, each far from the one before
                readonly property real away: 0.68 + 0.32 * (0.755 * index % 1)
                name: "quorb-1"
                tone: Theme.home.bright
                opacity: page.awake * quorbs.value - index // one after the other
                width: (16 + 8 * (index % 3)) * Theme.unit; height: width
                x: Math.round((room.width - width + away * Math.sin(turn) * (room.width - 48 * Theme.unit)) / 2)
                y: Math.round((room.height - height + away * Math.cos(turn) * (room.height - 48 * Theme.unit)) / 2)
            }
        }
    }
}
