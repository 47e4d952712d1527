import QtQuick
import Quorbs

// What a button has paid: signs spring up out of it and fly to where that lands. They lie over the button and all else on its page.
Item {
    id: winnings

    required property string sign
    required property point to
    required property Item into // a picture, which swells when they arrive
    property real time
    readonly property real landed: Math.max(0, 3 * time - 2)

    onLandedChanged: if (into) into.scale = 1 + 0.5 * Math.sin(Math.PI * landed)
    Component.onDestruction: if (into) into.scale = 1
    NumberAnimation on time { from: 0; to: 1; duration: 700; onFinished: winnings.destroy() }

    Repeater {
        model: 9
        Picture {
            required property int index
            readonly property int kind: index % 3 // the larger, the higher it springs
            readonly property real side: Math.cos(Math.PI * (0.618 * index % 1)) // from left to right, neighbours far apart

            readonly property real part: Math.max(0, Math.min(1, 1.2 * winnings.time - 0.025 * index))
            readonly property real up: 1 - Math.pow(1 - Math.min(1, 2.5 * part), 3)
            readonly property real on: Math.pow(Math.max(0, 1.25 * part - 0.25), 2)

            readonly property real sprungX: winnings.width * (0.5 + side / 3) + 24 * Theme.unit * side * up
            readonly property real sprungY: winnings.height * (0.5 - Math.sqrt(1 - side * side) / 3) - (12 + 16 * kind) * Theme.unit * up
            readonly property real wayX: winnings.to.x - sprungX
            readonly property real wayY: winnings.to.y - sprungY

            visible: part > 0 && part < 1
            name: winnings.sign
            tone: Theme.toneOf(name)
            width: (16 + 4 * kind) * Theme.unit; height: width
            scale: 1 - 0.6 * Math.pow(on, 3)
            x: Math.round(sprungX + on * (2 - on) * wayX + 0.08 * side * Math.sin(Math.PI * on) * Math.abs(wayY) - width / 2)
            y: Math.round(sprungY + on * wayY - height / 2) // from below, since the balance's figure stands beside its sign
        }
    }
}
