import QtQuick
import Quorbs

// A figure that answers a purchase: whenever `answersTo` changes, it jumps and lights up, but not for what automation buys. Out
// of sight it waits.
Words {
    id: figure

    property var answersTo: text
    property color rest: Theme.ink
    property color tone: Theme.home.bright
    property real glow
    property bool ready

    color: Qt.tint(rest, Qt.alpha(tone, Math.min(1, 2 * glow)))
    font.bold: true
    transform: Translate { y: -Math.round(6 * Theme.unit * figure.glow * figure.glow) }

    onAnswersToChanged: if (ready && !Ui.byItself) answer.restart()
    Component.onCompleted: ready = true
    NumberAnimation on glow { id: answer; running: false; paused: running && !figure.visible; from: 1; to: 0; duration: 300 }
}
