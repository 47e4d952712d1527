import QtQuick
import Quorbs

// The ground of a group. Its edge flashes whenever `answersTo` changes, but not for what automation buys. Out of sight it waits.
Rectangle {
    property var answersTo
    property bool ready
    property color tone: Theme.home.bright

    radius: 14 * Theme.unit
    color: Theme.card
    border { width: Theme.line; color: Theme.cardEdge }

    onAnswersToChanged: if (ready && !Ui.byItself) flash.restart()
    Component.onCompleted: ready = true

    ColorAnimation on border.color { id: flash; running: false; paused: running && !visible; from: tone; to: Theme.cardEdge; duration: 300 }
}
