import QtQuick
import Quorbs

// What an upgrade gives now and with its next level, and of what.
Row {
    id: change

    property alias reading: now.reading
    property alias text: now.text
    property alias nextReading: next.reading
    property alias of: of.text
    property alias tone: now.tone
    property alias accent: next.color
    readonly property real half: (width - (of.text ? of.implicitWidth : 0)) / 2 - 8 * Theme.unit

    visible: text
    width: parent.width
    spacing: 4 * Theme.unit

    Figure { id: now; size: 14; width: Math.min(implicitWidth, change.half) }
    Words { text: "›"; visible: next.text; color: Theme.quiet; height: now.height }
    Words { id: next; visible: text; width: Math.min(implicitWidth, change.half); height: now.height }
    Words { id: of; visible: text; color: Theme.quiet; font.family: Theme.sentences; height: now.height }
}
