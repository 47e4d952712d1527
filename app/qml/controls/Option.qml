import QtQuick
import Quorbs

// One of a few, of which one is chosen: a period, a setting, a tab of a page. The chosen one is underlined.
TextButton {
    id: option

    property bool current

    look: Button.Plain
    height: 44 * Theme.unit
    ink: current ? tones.bright : Theme.ink

    Rectangle {
        visible: option.current
        x: 12 * Theme.unit; y: parent.height - height - Theme.line
        width: parent.width - 2 * x; height: 4 * Theme.unit
        radius: height / 2
        color: option.tones.bright
    }
}
