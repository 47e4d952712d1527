pragma Singleton
import QtQuick

// Colours, type and the length unit of all pages.
QtObject {
    // Pixels of one unit; the window sets it, in quarter steps, so that multiples of 4 units are whole pixels.
    property real unit: 1
    readonly property int line: Math.round(unit) // the two widths of an edge
    readonly property int edge: Math.round(2 * unit)

    readonly property color ink: "#EAF2FF"
    readonly property color quiet: "#8A9CBD"
    readonly property color faint: "#4A5A7A" // for what may be overlooked

    readonly property color ground: "#05080F" // under the sky
    readonly property color foot: "#070C16" // of the bottom menu
    readonly property color card: "#0F1828"
    readonly property color cardEdge: "#1C2A44"
    readonly property color low: "#0A101C" // what is locked

    readonly property color violet: "#A794FF"
    readonly property color diamond: "#7FD4FF"
    readonly property color token: "#FFC857"

    // Each place has its colour, a deep tone of it that fills what can be done now, and a lit one for the moment of the touch.
    component Place: QtObject {
        property color bright
        property color deep
        property color lit
    }
    readonly property Place home: Place { bright: "#4FE3D2"; deep: "#143C43"; lit: "#1F666C" }

    readonly property string figures: "Play"
    readonly property string sentences: "Roboto"
}
