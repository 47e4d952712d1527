import QtQuick
import Quorbs

// What steers a game, under the thumbs. Its buttons act on the press, any number at once, and a finger may slide from one to
// the next.
MultiPointTouchArea {
    id: pad

    property var tones
    property bool blingBlong
    property var held: [] // the button below each finger

    readonly property var directions: [
        { area: Qt.rect(0, 0, 1 / 3, 1), turn: 90, tap: "Snake.MoveLeft", lit: "Snake.ButtonLeft", keys: ["A", "Left"] },
        { area: Qt.rect(1 / 3, 0, 1 / 3, 1 / 2), turn: 180, tap: "Snake.MoveUp", lit: "Snake.ButtonUp", keys: ["W", "Up"] },
        { area: Qt.rect(1 / 3, 1 / 2, 1 / 3, 1 / 2), turn: 0, tap: "Snake.MoveDown", lit: "Snake.ButtonDown", keys: ["S", "Down"] },
        { area: Qt.rect(2 / 3, 0, 1 / 3, 1), turn: -90, tap: "Snake.MoveRight", lit: "Snake.ButtonRight", keys: ["D", "Right"] },
    ]
    readonly property var sides: ["Left", "Right"].map((side, at) => ({
        area: Qt.rect(at / 2, 0, 1 / 2, 1),
        turn: at ? -90 : 90,
        tap: "JoystickButtonHold" + side + ".OnPointerDown",
        release: "JoystickButtonHold" + side + ".OnPointerUp",
        lit: "JoystickButtonHold" + side + ".Held",
        keys: [],
    }))

    onTouchUpdated: (fingers) => held = fingers.map((finger) => pad.childAt(finger.x, finger.y))

    Repeater {
        model: pad.blingBlong ? pad.sides : pad.directions
        Item {
            id: button

            required property var modelData
            readonly property bool touched: pad.held.includes(button)

            x: modelData.area.x * pad.width; y: modelData.area.y * pad.height
            width: modelData.area.width * pad.width; height: modelData.area.height * pad.height

            onTouchedChanged: {
                if (touched)
                    Ui.tap(modelData.tap)
                else if (modelData.release)
                    Ui.tap(modelData.release)
            }

            Rectangle {
                anchors { fill: parent; margins: 4 * Theme.unit }
                radius: 12 * Theme.unit
                color: button.touched ? pad.tones.lit : lit.value ? pad.tones.deep : Theme.raised
                border.width: lit.value ? Theme.edge : Theme.line
                border.color: lit.value ? pad.tones.bright : Theme.raisedEdge
            }
            Picture {
                name: "expand"
                tone: lit.value ? pad.tones.bright : Theme.ink
                rotation: button.modelData.turn
                width: 40 * Theme.unit; height: width
                anchors.centerIn: parent
            }
            Reading { id: lit; name: button.modelData.lit }
            Shortcut {
                enabled: button.enabled && button.visible
                sequences: button.modelData.keys
                autoRepeat: false
                onActivated: Ui.tap(button.modelData.tap)
            }
        }
    }
}
