import QtQuick
import Quorbs

// Where the player wakes up: in the capsule of the first ship, adrift in the cold. Her lights come on.
Item {
    Hero {
        caption: "THE CRADLE"
        text: "−61 °C"
        detail: "adrift for 300 years"
        tone: Theme.ships[1].bright
        width: parent.width - 24 * Theme.unit
        x: 12 * Theme.unit
        y: 12 * Theme.unit
    }
    Item {
        height: Math.round(parent.height * 0.5)
        width: Math.round(height * 100 / 136)
        x: Math.round((parent.width - width) / 2)
        y: Math.round((parent.height - 112 * Theme.unit - height) / 2) // above the one who will speak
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
}
