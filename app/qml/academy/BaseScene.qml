import QtQuick
import Quorbs

// The rock on which the academy stands, in steps from the middle of its horizon. A building begins as a frame of light that rises
// from the ground, and then takes its place in the same way. One unit of each kind waits in front.
Item {
    id: scene

    readonly property color tone: Theme.orange.bright
    readonly property real step: Math.min(width / 200, height / 204)
    readonly property int horizon: Math.round(height - 52 * step - 0.3 * (height - 204 * step))
    readonly property var plots: [{ across: 0, down: 16, size: 1.5 }] // by the building's number

    function px(steps) { return Math.round(steps * step) }

    Item {
        x: Math.round(scene.width / 2); y: scene.horizon

        Picture {
            id: land
            name: "base-land"
            tone: scene.tone
            width: Window.width; height: 2 * Math.round(0.5 * scene.width)
            x: -Math.round(width / 2); y: -Math.round(0.6 * height)
        }
        Rectangle { color: Theme.ground; width: land.width; height: Window.height; x: land.x; y: land.y + land.height }
        Repeater {
            model: scene.plots.length
            Plot {}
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
        readonly property int line: Math.round(height * (1 - (rises ? built.value : green.value)))

        width: 2 * scene.px(60 * place.size); height: scene.px(108 * place.size)
        x: scene.px(place.across) - width / 2; y: scene.px(place.down) - height

        Reading { id: green; name: "ConstructionProjects.Building" + plot.index + "GreenObject" }
        Reading { id: built; name: "ConstructionProjects.Building" + plot.index + "Object" }

        Stage { name: "base-site"; height: plot.height }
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
        x: scene.px([-75, -25, 25, 75][index]); y: scene.px(index % 3 ? 44 : 40)

        Reading { id: word; name: "Personnel.Unit" + (unit.index + 1) + "Word" }
        Reading { id: owned; name: word.value && "TextHandlerSpaceAcademy." + word.value + "OwnedText" }
        Reading { id: stage; name: "Personnel.Unit" + (unit.index + 1) + "Evo" }

        Picture { name: "base-pad"; tone: scene.tone; width: 2 * scene.px(20); height: scene.px(12); x: -width / 2; y: -height / 2 }
        Picture {
            name: "unit-" + (unit.index + 1) + "-" + Number(stage.value)
            tone: scene.tone
            width: 2 * scene.px(17); height: width
            x: -width / 2; y: scene.px(3) - height
        }
    }
}
