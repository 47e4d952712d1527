import QtQuick
import Quorbs

// The flask fills as the study goes on; scientists, tools and orbits grow in number with their levels. The room is 200 steps by
// 120, measured from the middle of its upper edge.
Item {
    id: scene

    property real part
    property int beat
    property real cheer: 1 // runs from 0 when a study completes

    readonly property color tone: Theme.green.bright
    readonly property real step: Math.min(width / 200, height / 120)
    readonly property var places: [[-35, 82], [35, 82], [-56, 77], [56, 77], [-77, 77], [77, 77], [-67, 87], [67, 87], [-87, 86], [87, 86]]

    function px(steps) { return Math.round(steps * step) }
    function shown(level, most) { return Math.min(most, Math.ceil(Math.pow(level, 0.6))) }
    function complete(amount) {
        gain.text = "+" + amount
        cheering.restart()
    }

    NumberAnimation on cheer { id: cheering; running: false; from: 0; to: 1; duration: 900 }

    Reading { id: scientists; name: "ResearchLaboratory.ScientistLevel" }
    Reading { id: equipment; name: "ResearchLaboratory.EquipmentLevel" }
    Reading { id: quantum; name: "ResearchLaboratory.QuantumTechLevel" }

    Item {
        x: Math.round(scene.width / 2); y: scene.height - scene.px(120)

        Piece { name: "laboratory-room" }
        Piece { name: "laboratory-tools-" + scene.shown(equipment.value, 8) }
        Piece { name: "laboratory-quantum-" + scene.shown(quantum.value, 6) }
        Item {
            id: liquid
            objectName: "liquid"

            // From the foot of the flask to its stopper; what the last study has left runs out.
            readonly property real surface: 86 - 67 * Math.max(scene.part, 1 - 3 * scene.cheer)

            x: flask.x; y: scene.px(surface)
            width: flask.width; height: flask.y + flask.height - y
            clip: true
            Picture { name: "laboratory-liquid"; tone: scene.tone; y: flask.y - liquid.y; width: flask.width; height: flask.height }
            Repeater {
                model: 7
                Rectangle {
                    required property int index
                    readonly property real age: (scene.beat * (2 + index % 2) + 37 * index) % 96 / 96

                    x: scene.px(31 + (index * 0.618 % 1 - 0.5) * 44 * Math.sin(Math.PI * (0.1 + 0.9 * age)) * (1 - age * age))
                    y: scene.px(82 - 56 * age) - liquid.y
                    width: scene.px(2 + index % 3 / 2); height: width
                    radius: width / 2
                    color: Qt.alpha(Theme.ink, 0.7)
                }
            }
        }
        Piece { id: flask; name: "laboratory-flask"; wide: 64; high: 80; down: 10 }
        Repeater {
            model: scene.places.length
            Piece {
                required property int index
                readonly property real hop: Math.max(0, Math.min(1, 2.5 * scene.cheer - 0.12 * index))

                visible: index < scene.shown(scientists.value, scene.places.length)
                name: "laboratory-scientist-" + index % 3
                mirror: across > 0
                wide: 24; high: 32
                across: scene.places[index][0]
                down: scene.places[index][1] - 24 * hop * (1 - hop)
            }
        }
        Piece { name: "glow"; tone: "white"; wide: 112; high: 112; down: 4; visible: opacity > 0; opacity: Math.max(0, 1 - 3 * scene.cheer) }
        Words {
            id: gain
            objectName: "gain"
            visible: scene.cheer < 1
            opacity: Math.min(1, 5 * (1 - scene.cheer))
            size: 22
            font.bold: true
            style: Text.Outline; styleColor: Theme.ground
            x: -scene.px(48); y: scene.px(56 - 16 * scene.cheer) - Math.round(height / 2)
            width: -2 * x
            horizontalAlignment: Text.AlignHCenter
        }
    }

    component Piece: Picture {
        property real wide: 200
        property real high: 120
        property real across
        property real down

        tone: scene.tone
        width: 2 * scene.px(wide / 2); height: scene.px(high)
        x: scene.px(across) - width / 2; y: scene.px(down)
    }
}
