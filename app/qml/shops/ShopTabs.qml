import QtQuick
import Quorbs

// The three sections of a shop, each with its mark.
Row {
    id: tabs

    property string sections // their name without the number
    property int current
    property var tones
    signal chosen

    x: 12 * Theme.unit
    width: parent.width - 2 * x
    spacing: 4 * Theme.unit
    height: 52 * Theme.unit

    Repeater {
        model: 3
        Option {
            required property int index
            readonly property string section: tabs.sections + (index + 1)

            reading: "NavigationManager." + section + "Title"
            tap: "NavigationManager.Open" + section
            current: tabs.current === index + 1
            tones: tabs.tones
            size: 12
            width: Math.floor((tabs.width - 2 * tabs.spacing + index) / 3)
            onChosen: tabs.chosen()

            Mark { of: parent.section; x: parent.width - width; y: -4 * Theme.unit }
        }
    }
}
