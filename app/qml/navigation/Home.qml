import QtQuick
import Quorbs

// The generators: in the middle of the window, or in the shade beside the page in front, and in use there.
Item {
    id: home

    property alias steps: layer.steps
    property bool aside

    x: Math.round(parent.width / 2 - (aside ? width : width / 2))
    z: aside ? 1 : 0 // a sheet veils only its own page
    clip: aside      // or its list would take the wheel from there too
    onAsideChanged: moved.restart()

    Rectangle {
        id: shade

        readonly property color tone: Qt.alpha(Theme.ground, 0.6)

        visible: home.aside
        anchors.fill: parent
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: "transparent" }
            GradientStop { position: 0.1; color: shade.tone }
            GradientStop { position: 0.9; color: shade.tone }
            GradientStop { position: 1; color: "transparent" }
        }
    }
    Layer { id: layer; width: parent.width }
    Guard { id: moved; running: false; anchors.fill: parent }
}
