import QtQuick
import Quorbs

// A ship takes shape from below: under a line of light she is there, above it is her ghost, or what she was before.
Item {
    id: view

    property int ship
    property int stage
    property int before: -1 // her stage, if she is there already
    property real part
    property color tone: Theme.ships[ship].bright
    property string craft: "ship-" + ship
    readonly property string now: craft + "-" + stage
    readonly property int line: Math.round(height * (1 - part))

    Item {
        visible: view.part < 1
        width: parent.width; height: view.line
        clip: true
        Half { name: view.part < 1 && view.before < 0 ? "silhouette-" + view.ship + "-" + view.stage : ""; tone: Theme.card }
        Half { name: view.before < 0 ? view.now : view.craft + "-" + view.before; opacity: view.before < 0 ? 0.3 : 1 }
    }
    Item {
        visible: view.part > 0
        y: view.line
        width: parent.width; height: parent.height - y
        clip: true
        Half { name: view.now; y: -view.line }
    }
    Rectangle {
        visible: view.part > 0 && view.part < 1
        width: parent.width; height: Theme.edge
        y: view.line
        color: view.tone
    }

    component Half: Picture {
        tone: view.tone
        width: view.width; height: view.height
    }
}
