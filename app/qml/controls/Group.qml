import QtQuick
import Quorbs

// A card with lines below one another.
Card {
    default property alias lines: column.data

    width: parent.width
    height: column.height + 16 * Theme.unit

    Column {
        id: column
        x: 16 * Theme.unit; y: 8 * Theme.unit
        width: parent.width - 32 * Theme.unit
    }
}
