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
            if (name !== "arcadePoint" && name !== "heart")
                return
            answers.isLoss = name === "heart"
            answers.at = answers.canvas.eye
            amount.text = text.split(" ")[0]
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
    Row {
        function within(place, length, room) { return Math.round(Math.max(4 * Theme.unit, Math.min(place - length / 2, room - length - 4 * Theme.unit))) }

        visible: answers.past < 1
        opacity: Math.min(1, 2 - 2 * answers.past)
        x: within(answers.at.x, width, answers.width)
        y: within(answers.at.y - 16 * Theme.unit * answers.past, height, answers.height)
        spacing: 2 * Theme.unit
        Words { id: amount; size: 17; style: Text.Outline; styleColor: Theme.ground; font.bold: true }
        Picture { name: answers.isLoss ? "heart" : "arcadePoint"; tone: amount.color; width: 16 * Theme.unit; height: width; y: 4 * Theme.unit }
    }
}
