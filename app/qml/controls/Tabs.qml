import QtQuick
import Quorbs

// The sections of a page, each with its mark. A long title gets more room.
Row {
    id: tabs

    property string sections // their name without the number
    property alias count: all.model
    property int current
    property var tones
    signal chosen

    readonly property int shares: {
        let sum = 0
        for (let at = 0; at < all.count; ++at)
            sum += all.itemAt(at)?.shares ?? 0
        return sum
    }

    x: 12 * Theme.unit
    width: parent.width - 2 * x
    spacing: 4 * Theme.unit
    height: 52 * Theme.unit

    Repeater {
        id: all
        model: 3
        Option {
            required property int index
            readonly property string section: tabs.sections + (index + 1)
            readonly property int shares: text.length + 8

            reading: "NavigationManager." + section + "Title"
            tap: "NavigationManager.Open" + section
            current: tabs.current === index + 1
            tones: tabs.tones
            size: all.count > 3 ? 10 : 12
            width: index === all.count - 1 ? tabs.width - x
                : Math.floor((tabs.width - (all.count - 1) * tabs.spacing) * shares / Math.max(shares, tabs.shares))
            onChosen: tabs.chosen()

            Mark { of: parent.section }
        }
    }
}
