import QtQuick
import Quorbs

// A ship in the middle of the room that she is given, on a breath of her own light. When she is built she takes shape first, and
// the first time she shines.
Item {
    id: view

    property int ship
    property int stage
    property int before: -1 // the stage from which she takes shape, if she is there already
    property bool dark      // she is still to be built
    property real part: dark ? 0 : built
    property real built: 1
    property bool burns     // her engines
    property bool isNew     // and shines once she is there
    property real light     // in which she does
    property int phase      // of the flames
    readonly property color tone: Theme.ships[ship].bright

    onDarkChanged: if (!dark) building.restart()
    NumberAnimation on built { id: building; running: false; from: 0; to: 1; duration: 700; easing.type: Easing.InOutSine }
    NumberAnimation on light { running: view.isNew && view.part === 1; from: 0; to: 1; duration: 260; easing.type: Easing.OutCubic }

    Connections {
        target: Ui
        enabled: view.burns && view.visible
        function onRefreshed() { view.phase = Math.floor(8 * Ui.now) % 4 }
    }

    Picture { name: "glow"; tone: view.tone; anchors.fill: parent }
    Loader {
        active: view.isNew
        opacity: view.light
        anchors.fill: room
        sourceComponent: view.ship === Counts.Ships ? splendid : plain
    }
    Component {
        id: plain
        Burst { tone: view.tone }
    }
    Component {
        id: splendid
        Burst { // from the star that she guards, with a light for each of the others
            tone: view.tone
            middle: 0.4
            sparkles: [180, -133, -48, -28, 28, 48, 133].map((degrees, other) => { // none at her sides, which may touch the window's
                const angle = degrees * Math.PI / 180
                return { along: 0.5 + 0.6 * Math.sin(angle), down: 0.47 - 0.48 * Math.cos(angle), size: 0.065, tone: Theme.ships[other + 1].bright }
            })
        }
    }
    Item {
        id: room
        height: Math.round(Math.min(parent.height, parent.width * 1.36))
        width: Math.round(height / 1.36)
        x: Math.round((parent.width - width) / 2)
        y: Math.round((parent.height - height) / 2)

        // With each phase only what lies in here is painted anew.
        Item {
            y: Math.round(parent.height / 2)
            width: parent.width; height: parent.height - y
            clip: true

            Repeater {
                model: view.burns ? 4 : 0
                Picture {
                    required property int index
                    asynchronous: true
                    name: "flames-" + view.ship + "-" + view.stage + "-" + index
                    tone: view.tone
                    visible: index === view.phase && view.part === 1
                    y: -parent.y
                    width: room.width; height: room.height
                }
            }
        }
        Unveiling { ship: view.ship; stage: view.stage; before: view.before; part: view.part; anchors.fill: parent }
    }
}
