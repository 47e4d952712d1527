import QtQuick
import Quorbs

// What stands below one another on a page, and scrolls when there is more than room. What the whole page leads to stands at its
// foot, in reach of the thumb. With room to spare a world rises behind it.
Item {
    id: list

    default property alias rows: column.data
    property alias foot: foot.data
    property var place: Theme.home

    Picture {
        name: foot.height > 0 && foot.y - column.height > 160 * Theme.unit ? "horizon" : ""
        tone: list.place.bright
        opacity: 0.6
        width: Window.width // wider than the page on a wide screen
        height: list.height - y
        x: Math.round((list.width - width) / 2)
        y: Math.round(foot.y - 0.14 * width) - 64 * Theme.unit
    }
    Flickable {
        width: parent.width
        height: foot.height ? foot.y - 8 * Theme.unit : parent.height
        contentHeight: column.height + (foot.height ? 0 : 12 * Theme.unit)
        interactive: contentHeight > height
        clip: interactive

        Column {
            id: column
            x: 12 * Theme.unit
            width: parent.width - 24 * Theme.unit
            spacing: 8 * Theme.unit
        }
    }
    Column {
        id: foot
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 12 * Theme.unit }
        spacing: 8 * Theme.unit
    }
}
