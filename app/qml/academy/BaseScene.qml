import QtQuick
import Quorbs

// The rock on which the academy stands. A building begins as a frame of light that rises from the ground, and then takes its place in
// the same way. The more there are, the further back the eye goes; the units that wait in front, one of each kind, stay near.
Item {
    id: scene

    readonly property color tone: Theme.orange.bright

    // By the building's number, in steps from the middle of the horizon, and how much of its picture it fills. The last ones stand
    // in front.
    readonly property var plots: [
        { across: 0, down: 16, size: 1.5, tall: 1 },
        { across: 98, down: 19, size: 0.8, tall: 0.7 },
        { across: -100, down: 19, size: 0.8, tall: 0.62 },
        { across: -78, down: 2, size: 1.1, tall: 1 },
        { across: -140, down: 9, size: 0.8, tall: 0.8 },
        { across: 76, down: 2, size: 1.1, tall: 0.93 },
        { across: 142, down: 8, size: 0.8, tall: 1 },
        { across: 0, down: 0, size: 2.2, tall: 1 }
    ]
    readonly property var stands: plots.slice(0, 1 + claimed.value)
    readonly property real from: Math.min(-100, ...stands.map((plot) => plot.across - 60 * plot.size))
    readonly property real to: Math.max(100, ...stands.map((plot) => plot.across + 60 * plot.size))
    readonly property real highest: Math.max(...stands.map((plot) => 108 * plot.size - plot.down))

    readonly property real near: Math.min(width / 200, height / 204)
    readonly property real far: Math.min(width / (to - from), (horizon - (claimed.value === 7 ? 20 * Theme.unit : 0)) / highest)
    readonly property real spare: height - 204 * near
    readonly property int horizon: Math.round(height - 52 * near - 0.35 * spare)

    function px(steps) { return Math.round(steps * far) }

    Reading { id: claimed; name: "ConstructionProjects.ExpansionLevel" }

    Item {
        x: Math.round(scene.width / 2); y: scene.horizon

        Picture {
            name: "base-land"
            tone: scene.tone
            width: Theme.span; height: 2 * Math.round(100 * scene.near)
            x: -Math.round(width / 2); y: -Math.round(0.6 * height)
        }
        Item {
            x: -scene.px((scene.from + scene.to) / 2)
            Repeater {
                model: scene.plots.length
                Plot {}
            }
        }
        Repeater {
            model: 4
            Waiting {}
        }
    }

    component Plot: Item {
        id: plot

        required property int index
        readonly property var place: scene.plots[index]
        readonly property bool rises: built.value > 0
        readonly property int line: Math.round(height * (1 - place.tall * (rises ? built.value : green.value)))

        visible: index === 0 || rises || green.value > 0
        width: 2 * scene.px(60 * place.size); height: scene.px(108 * place.size)
        x: scene.px(place.across) - width / 2; y: scene.px(place.down) - height
        z: place.down

        Reading { id: green; name: "ConstructionProjects.Building" + plot.index + "GreenObject" }
        Reading { id: built; name: "ConstructionProjects.Building" + plot.index + "Object" }

        Stage { name: plot.visible ? "base-site" : ""; height: plot.height }
        Stage {
            name: green.value > 0 ? "base-frame-" + plot.index : ""
            tone: Theme.green.bright
            y: plot.rises ? 0 : plot.line
            height: plot.rises ? plot.line : plot.height - plot.line
        }
        Stage { name: plot.rises ? "base-building-" + plot.index : ""; y: plot.line; height: plot.height - y }
        Rectangle {
            visible: green.value > 0
            color: Theme.green.bright
            width: parent.width; height: Theme.edge
            y: plot.line
            Rectangle {
                width: parent.width; height: Math.min(24 * Theme.unit, plot.height - plot.line)
                gradient: Gradient {
                    GradientStop { position: 0; color: Qt.alpha(Theme.green.bright, 0.4) }
                    GradientStop { position: 1; color: "transparent" }
                }
            }
        }
    }
    // What there is to see of a picture as large as the plot
    component Stage: Item {
        property alias name: picture.name
        property alias tone: picture.tone

        width: parent.width
        clip: true
        Picture { id: picture; tone: scene.tone; y: -parent.y; width: parent.width; height: parent.parent.height }
    }
    component Waiting: Item {
        id: unit

        required property int index

        visible: owned.value > 0
        x: px([-75, -25, 25, 75][index]); y: px(index % 3 ? 46 : 42) + Math.round(0.12 * scene.spare)

        function px(steps) { return Math.round(steps * scene.near) }

        Reading { id: word; name: "Personnel.Unit" + (unit.index + 1) + "Word" }
        Reading { id: owned; name: word.value && "TextHandlerSpaceAcademy." + word.value + "OwnedText" }
        Reading { id: stage; name: "Personnel.Unit" + (unit.index + 1) + "Evo" }

        Picture { name: "base-pad"; tone: scene.tone; width: 2 * unit.px(20); height: unit.px(12); x: -width / 2; y: -height / 2 }
        Picture {
            name: "unit-" + (unit.index + 1) + "-" + Number(stage.value)
            tone: scene.tone
            width: 2 * unit.px(17); height: width
            x: -width / 2; y: unit.px(3) - height
        }
    }
}
