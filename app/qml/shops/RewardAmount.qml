import QtQuick
import Quorbs

// A figure behind the sign of what it counts, together no wider than `room`.
Row {
    id: amount

    property alias sign: sign.name
    property alias picture: sign
    property alias text: figure.text
    property alias reading: figure.reading
    property alias size: figure.size
    property alias ink: figure.rest
    property alias answersTo: figure.answersTo
    property bool dimmed
    property real room: parent.width - 12 * Theme.unit

    spacing: 4 * Theme.unit

    Picture { id: sign; tone: figure.tone; opacity: amount.dimmed ? 0.4 : 1; y: 2 * Theme.unit; width: 16 * Theme.unit; height: width }
    Figure {
        id: figure
        size: 14
        font.bold: !amount.dimmed
        tone: (Theme.gains[sign.name] || Theme.home).bright
        width: Math.min(Math.ceil(implicitWidth), amount.room - 20 * Theme.unit); height: 20 * Theme.unit
    }
}
