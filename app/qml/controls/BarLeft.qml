import QtQuick
import Quorbs

// What is left of something. It runs down, so it is hatched: a plain bar is one that fills.
Item {
    id: bar

    property alias reading: fill.name
    property alias tone: hatching.tone
    readonly property real part: Number(fill.value)

    height: 4 * Theme.unit

    Reading { id: fill }

    Rectangle { y: parent.height - height; width: parent.width; height: Theme.line; color: Theme.cardEdge }
    Item {
        width: Math.round(bar.width * bar.part); height: bar.height
        clip: true
        Picture { id: hatching; name: "hatching"; tone: Theme.orange.bright; width: bar.width; height: bar.height }
    }
}
