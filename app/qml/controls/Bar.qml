import QtQuick
import Quorbs

// How much of something is done, in whole pixels.
Rectangle {
    property string reading
    property real part: Number(fill.value)
    property color tone: Theme.home.bright

    height: 4 * Theme.unit
    radius: height / 2
    color: Theme.cardEdge

    Rectangle {
        width: Math.round(parent.width * parent.part)
        height: parent.height
        radius: parent.radius
        color: parent.tone
    }
    Reading { id: fill; name: reading }
}
