import QtQuick
import Quorbs

// Dims what lies below, as wide as the window, and keeps the fingers off it.
TouchArea {
    property alias strength: shade.opacity

    width: Theme.span; height: parent.height
    x: Math.round((parent.width - width) / 2)
    hoverEnabled: true

    Rectangle { id: shade; anchors.fill: parent; color: Theme.ground }
}
