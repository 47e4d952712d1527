import QtQuick
import Quorbs

// What stands below one another on a page. It scrolls when there is more than room.
Flickable {
    default property alias rows: column.data

    contentHeight: column.height + 12 * Theme.unit
    interactive: contentHeight > height
    clip: true

    Column {
        id: column
        x: 12 * Theme.unit
        width: parent.width - 24 * Theme.unit
        spacing: 8 * Theme.unit
    }
}
