import QtQuick
import Quorbs

// What has just happened in the arena, beside where it did: points that rise, and the flash of a lost life.
Item {
    id: answers

    property var canvas
    property point at
    property bool isLoss
    property real past: 1

    Connections {
        target: Ui
        function onPopUp(name, text) {
            if (name !== "ArcadePoints" && name !== "Life")
                return
            answers.isLoss = name === "Life"
            answers.at = answers.canvas.eye
            words.lines = text.split("\n").map((line) => line.trim())
            answer.restart()
            if (answers.isLoss)
                flash.restart()
        }
    }
    NumberAnimation on past { id: answer; running: false; from: 0; to: 1; duration: 600 }

    Rectangle {
        anchors.fill: parent
        visible: opacity > 0
        color: Theme.alert
        opacity: 0
        NumberAnimation on opacity { id: flash; running: false; from: 0.5; to: 0; duration: 300 }
    }
    Column {
        id: words

        property var lines: []

        function within(place, length, room) { return Math.round(Math.max(4 * Theme.unit, Math.min(place - length / 2, room - length - 4 * Theme.unit))) }

        visible: answers.past < 1
        opacity: Math.min(1, 2 - 2 * answers.past)
        x: within(answers.at.x, width, answers.width)
        y: within(answers.at.y - 16 * Theme.unit * answers.past, height, answers.height)
        Words {
            text: words.lines[0] || ""
            size: 17
            color: answers.isLoss ? Theme.alert : Theme.arcade.bright
            style: Text.Outline
            styleColor: Theme.ground
            font.bold: true
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Caption {
            text: words.lines[1] || ""
            color: Theme.ink
            style: Text.Outline
            styleColor: Theme.ground
            anchors.horizontalCenter: parent.horizontalCenter
        }
    }
}
