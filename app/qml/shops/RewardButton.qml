import QtQuick
import Quorbs

// Holds a reward, in the colour of its sign. While it waits it is lit and bears the end of the way of marks; when it is taken, light
// breaks out of it.
Button {
    id: button

    property string sign
    property bool waits
    property bool taken
    property var answersTo: taken
    property bool framed // keeps a ground when it is taken, for where the stars would show through
    property real glow
    property bool ready

    look: taken ? Button.Full : waits ? Button.Lit : Button.Unpaid
    tones: Theme.gains[sign] || Theme.home

    onAnswersToChanged: if (ready && answersTo) burst.restart()
    Component.onCompleted: ready = true
    NumberAnimation on glow { id: burst; running: false; from: 1; to: 0; duration: 300 }

    Rectangle {
        visible: button.framed && button.taken
        anchors.fill: parent
        radius: button.radius
        color: Theme.low
        border { width: Theme.line; color: button.tones.deep }
    }
    Rectangle {
        visible: button.glow > 0
        opacity: button.glow
        anchors { fill: parent; margins: -Math.round(8 * Theme.unit * (1 - button.glow * button.glow)) }
        radius: button.radius
        color: button.tones.lit
        border { width: Theme.edge; color: button.tones.bright }
    }
    Rectangle {
        objectName: "waits"
        visible: button.look === Button.Lit
        width: 12 * Theme.unit; height: width
        x: parent.width - 10 * Theme.unit; y: -2 * Theme.unit
        radius: width / 2
        color: Theme.alert
    }
}
