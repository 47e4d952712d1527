import QtQuick
import Quorbs

// A ship in the middle of the room that she is given, on a breath of her own light. When she is built she takes shape first.
Item {
    id: view

    property int ship
    property int stage
    property int before: -1 // the stage from which she takes shape, if she is there already
    property bool dark      // she is still to be built
    property real part: dark ? 0 : built
    property real built: 1
    property bool burns     // her engines
    property int phase      // of the flames
    readonly property color tone: Theme.ships[ship].bright

    onDarkChanged: if (!dark) building.restart()
    NumberAnimation on built { id: building; running: false; from: 0; to: 1; duration: 700; easing.type: Easing.InOutSine }

    Connections {
        target: Ui
        enabled: view.burns && view.visible
        function onRefreshed() { view.phase = Math.floor(8 * Ui.now) % 4 }
    }

    Picture { name: "glow"; tone: view.tone; anchors.fill: parent }
    Item {
        id: room
        height: Math.round(Math.min(parent.height, parent.width * 1.36))
        width: Math.round(height / 1.36)
        x: Math.round((parent.width - width) / 2)
        y: Math.round((parent.height - height) / 2)

        Repeater {
            model: view.burns && view.part === 1 ? 4 : 0
            Picture {
                required property int index
                name: "flames-" + view.ship + "-" + view.stage + "-" + index
                tone: view.tone
                visible: index === view.phase
                width: room.width; height: room.height
            }
        }
        Unveiling { ship: view.ship; stage: view.stage; before: view.before; part: view.part; anchors.fill: parent }
    }
}
