import QtQuick
import Quorbs

// A card over everything that wants an answer.
Place {
    id: panel

    default property alias lines: column.data
    property alias foot: scroll.foot

    floats: true

    Veil { strength: 0.8 }
    Card {
        width: parent.width - 24 * Theme.unit
        height: Math.min(scroll.needs + 28 * Theme.unit, parent.height - 2 * Theme.titleHeight)
        anchors.centerIn: parent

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
