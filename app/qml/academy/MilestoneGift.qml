import QtQuick
import Quorbs

// Something that milestones give: its sign, amount and name.
Row {
    id: row

    property var gift
    property real size: 12

    height: 4 * Math.round(size / 3) * Theme.unit
    spacing: 8 * Theme.unit

    Picture {
        name: row.gift.sign
        tone: Theme.toneOf(name)
        width: row.height; height: width
    }
    Words { text: row.gift.amount; size: row.size; font.bold: true; width: 3.5 * row.size * Theme.unit; height: parent.height }
    Words { text: row.gift.name; size: row.size; color: Theme.quiet; font.family: Theme.sentences; height: parent.height }
}
