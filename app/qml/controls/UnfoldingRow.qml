import QtQuick
import Quorbs

// An open row of a long list of upgrades. Folded, a line says what the next level gives; a tap beside the button unfolds them all.
Card {
    id: row

    required property string own  // what the names of its readings begin with
    property bool runs            // and stands out from the others
    property alias button: button
    property alias middle: middle.data
    property alias spacing: middle.spacing
    property alias gain: gain     // of the next level
    property int levels
    property alias line: all.delegate
    property bool unfolded
    signal folds

    property string news          // what was reached, for a moment
    property real shine           // while it celebrates
    readonly property real sway: 12 * Math.sin(2 * Math.PI * shine)

    function celebrate(words) {
        news = words
        told.restart()
        shining.restart()
    }

    height: lines.y + lines.height + 8 * Theme.unit
    color: Qt.tint(Theme.card, Qt.alpha(tone, (runs ? 0.12 : 0) + 0.4 * shine))

    NumberAnimation on shine { id: shining; running: false; from: 1; to: 0; duration: 300; easing.type: Easing.InQuad }
    Timer { id: told; interval: 2000; onTriggered: row.news = "" }

    Touch { id: touch; onClicked: row.folds() }
    Rectangle { visible: row.runs; anchors.fill: parent; radius: row.radius; color: "transparent"; border { width: Theme.edge; color: row.tone } }
    Column {
        id: middle
        x: 68 * Theme.unit; y: button.y
        width: button.x - x - 8 * Theme.unit

        Words { reading: row.own + "Name"; size: 14; color: row.runs ? row.tone : Theme.ink; font.bold: true; width: parent.width; height: 16 * Theme.unit }
    }
    PriceButton { id: button; x: parent.width - width - 12 * Theme.unit }
    Column {
        id: lines
        x: 16 * Theme.unit; y: button.y + button.height + 4 * Theme.unit
        width: fold.x - x - 4 * Theme.unit

        Prose {
            id: gain
            reading: row.own + "GainText"
            visible: !row.unfolded
            size: 12
            color: Theme.quiet
            width: parent.width; height: Math.max(16 * Theme.unit, Math.ceil(implicitHeight))
        }
        Repeater { id: all; model: row.unfolded ? row.levels : 0 }
    }
    Picture {
        id: fold
        name: "expand"
        rotation: row.unfolded ? 180 : 0
        tone: touch.containsMouse ? Theme.ink : Theme.quiet
        x: parent.width - width - 12 * Theme.unit; y: parent.height - height - (row.unfolded ? 12 : 8) * Theme.unit
        width: 16 * Theme.unit; height: width
    }
}
