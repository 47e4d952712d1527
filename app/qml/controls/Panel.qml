import QtQuick
import Quorbs

// A card over everything that wants an answer.
Place {
    id: panel

    default property alias lines: column.data
    property alias foot: scroll.foot
    property bool low // what lies above it stays bright
    readonly property alias cardTop: card.y

    floats: true

    Veil { strength: panel.low ? 0 : 0.8 }
    Card {
        id: card
        width: parent.width - 24 * Theme.unit
        height: Math.min(scroll.needs + 28 * Theme.unit, parent.height - Theme.titleHeight - x)
        x: 12 * Theme.unit
        y: panel.low ? parent.height - height - x : Math.max(Theme.titleHeight, Math.round((parent.height - height) / 2))

        Scroll {
            id: scroll
            anchors { fill: parent; topMargin: 20 * Theme.unit; bottomMargin: 8 * Theme.unit }
            margin: 16 * Theme.unit
            Column {
                id: column
                width: parent.width
                spacing: 16 * Theme.unit
                Heading { text: panel.title; size: 22; width: parent.width; horizontalAlignment: Text.AlignHCenter }
            }
        }
    }
}
