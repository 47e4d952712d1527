import QtQuick
import Quorbs

// One install at a glance: locked, open or bought, by a sign of what it raises.
Rectangle {
    id: tile

    property string install // "3Gen"
    property var place
    signal clicked

    Reading { id: locked; name: "FleetManager.RU" + install + "RequirementOverlay" }
    Reading { id: bought; name: "ButtonRecoloring.RU" + install + "Recolor" }
    Reading { id: can; name: "ButtonRecoloring.RU" + install + "BuyRecolor" }
    Reading { id: level; name: "TextHandler.RU" + install + "GridLevelText" }
    Reading { id: sign; name: "FleetManager.RU" + install + "Sign" }
    readonly property var steps: level.value.split("/").map(Number)

    readonly property bool talks: height >= 124 * Theme.unit // room for what it raises

    radius: 14 * Theme.unit
    color: touch.pressed ? Theme.cardEdge : locked.value ? Theme.low : bought.value ? place.deep : Theme.card
    border { width: can.value ? Theme.edge : Theme.line; color: can.value ? place.bright : locked.value ? Theme.card : Theme.cardEdge }

    Picture {
        name: locked.value ? "lock" : sign.value
        tone: locked.value ? Theme.faint : bought.value || can.value ? tile.place.bright : Theme.quiet
        width: 28 * Theme.unit; height: width
        x: Math.round((parent.width - width) / 2); y: 14 * Theme.unit
    }
    Words {
        text: level.value
        size: 14
        color: locked.value ? Theme.faint : bought.value ? Theme.ink : Theme.quiet
        font.bold: true
        width: parent.width - 16 * Theme.unit
        horizontalAlignment: Text.AlignHCenter
        x: 8 * Theme.unit; y: 46 * Theme.unit
    }
    Bar {
        visible: !locked.value
        part: Math.min(1, tile.steps[0] / tile.steps[1])
        tone: tile.place.bright
        anchors { left: parent.left; right: parent.right; margins: 16 * Theme.unit }
        y: parent.height - 16 * Theme.unit
    }
    Prose {
        visible: tile.talks
        text: raises.value
        size: 12
        color: locked.value ? Theme.faint : Theme.quiet
        maximumLineCount: 3
        width: parent.width - 16 * Theme.unit
        horizontalAlignment: Text.AlignHCenter
        x: 8 * Theme.unit
        y: 70 * Theme.unit
        Reading { id: raises; name: "TextHandler.RU" + install + "RaisesText" }
    }
    MouseArea { id: touch; anchors.fill: parent; onClicked: tile.clicked() }
}
