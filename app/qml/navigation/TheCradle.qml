import QtQuick
import Quorbs

// Where the player wakes up: in the capsule of the first ship, adrift in the cold. Her lights come on.
Page {
    Hero { id: hero; caption: "ON BOARD"; text: "−61 °C"; detail: "adrift for 300 years"; tone: Theme.ships[1].bright }
    Item {
        height: Math.round(Window.height * 0.5)
        width: Math.round(height * 100 / 136)
        x: Math.round((parent.width - width) / 2)
        y: Math.round((Window.height - 160 * Theme.unit + hero.height - height) / 2) // she doesn't move when Pim comes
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
