import QtQuick
import Quorbs

// Something that milestones give, from a line "sign|amount|name".
Row {
    id: gift

    property string line
    property real size: 12
    readonly property var parts: line.split("|")

    height: 4 * Math.round(size / 3) * Theme.unit
    spacing: 8 * Theme.unit

    Picture {
        name: gift.parts[0]
        tone: Theme.gains[name]?.bright ?? Theme.ink
        width: gift.height; height: width
    }
    Words { text: gift.parts[1]; size: gift.size; font.bold: true; width: 3.5 * gift.size * Theme.unit; height: parent.height }
    Words { text: gift.parts[2]; size: gift.size; color: Theme.quiet; font.family: Theme.sentences; height: parent.height }
}
