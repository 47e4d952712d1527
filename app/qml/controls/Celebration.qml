import QtQuick
import Quorbs

// Something new rises in a burst of light, over all else. A tap anywhere goes on.
Place {
    id: panel

    default property alias lines: column.data
    property real middle // of the light, from the top of the lines
    readonly property bool main: true // all of it is the button
    property real part

    function press() { Ui.tap("NavigationManager.Back") }

    NumberAnimation on part { from: 0; to: 1; duration: 300; easing.type: Easing.OutCubic }

    Burst {
        tone: panel.tones.bright
        opacity: panel.part
        width: 360 * Theme.unit; height: 228 * Theme.unit
        reach: 520 * Theme.unit
        middle: 0.6
        x: Math.round((parent.width - width) / 2); y: Math.round(column.y + panel.middle - middle * height)
    }
    Heading {
        id: heading
        text: panel.title
        size: 28
        font.letterSpacing: 4 * Theme.unit
        x: 20 * Theme.unit; y: Math.round(Math.max(48 * Theme.unit, parent.height * 0.1))
        width: parent.width - 2 * x
        horizontalAlignment: Text.AlignHCenter
    }
    Column {
        id: column
        opacity: panel.part
        x: 20 * Theme.unit
        y: Math.round((heading.y + heading.height + onward.y - height) / 2 + 40 * Theme.unit * (1 - panel.part))
        width: parent.width - 2 * x
        spacing: 16 * Theme.unit
    }
    Caption {
        id: onward
        text: "TAP TO CONTINUE"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 24 * Theme.unit }
    }
    Touch { onClicked: panel.press() }
    Guard { anchors.fill: parent; onPressed: restart() } // until quick fingers rest
}
