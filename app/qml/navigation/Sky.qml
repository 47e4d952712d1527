import QtQuick
import Quorbs

// Space, behind all pages. It takes the colour of the place, and flies past when the player goes from ship to ship. The
// far stars are painted and stand still; the near ones are few, and move some pixels a second while the game is in front. None is
// bright where words may stand, or it would read as a point or an accent.
Item {
    id: sky

    readonly property bool atShips: colour.value.startsWith("ship")
    readonly property color tone: colour.value ? Theme.tonesNamed(colour.value).bright : "transparent"
    property real way: 400 * ship.value // to the ship, and her way there
    property real drift
    property bool clear // but for the title of the place
    property real pages // their width
    readonly property real words: clear ? 0.2 : Math.max(0.2, 1 - Math.abs(way - 400 * ship.value) / 100) // as far down they may stand

    onToneChanged: {
        if (now.status === Image.Ready)
            before.tone = now.tone
        now.opacity = 0
        now.tone = tone
        now.appear()
    }
    Behavior on way { enabled: sky.atShips; NumberAnimation { duration: 400; easing.type: Easing.OutCubic } }

    Reading { id: colour; name: "NavigationManager.Sky" }
    Reading { id: ship; name: "FleetManager.SelectedShip" }

    Ground { id: before }
    Ground {
        id: now
        onStatusChanged: appear()
        function appear() { if (status === Image.Ready) cross.restart() }
        NumberAnimation on opacity { id: cross; running: false; to: 1; duration: 300 }
    }

    Connections {
        target: Ui
        enabled: Qt.application.state === Qt.ApplicationActive
        function onRefreshed() { sky.drift = Math.floor(10 * Ui.now) * 0.3 * Theme.unit }
    }
    Repeater {
        model: 40
        Rectangle {
            required property int index
            readonly property real near: 0.2 + 0.8 * (index * 0.618 % 1)
            readonly property bool isBeside: Math.abs(x - sky.width / 2) > sky.pages / 2
            width: near > 0.7 ? Theme.edge : Theme.line
            height: width
            color: "#C8DCFF"
            opacity: Math.max(0.18, (0.3 + 0.4 * near) * (isBeside ? 1 : Math.min(1, 10 * (y / sky.height - sky.words))))
            x: Math.round(place(index * 0.755 * sky.width - near * sky.way, sky.width))
            y: Math.round(place(index * 0.57 * sky.height + near * sky.drift, sky.height))

            function place(at, length) { return (at % length + length) % length }
        }
    }

    component Ground: Picture {
        name: "sky"
        tone: "transparent"
        asynchronous: colour.value // a large one takes longer than a frame
        anchors.fill: parent
    }
}
