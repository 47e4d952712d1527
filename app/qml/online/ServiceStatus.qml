import QtQuick
import Quorbs

// What became of a request to the service; an hourglass while it is under way. It keeps its room, so that nothing jumps.
Item {
    property alias reading: said.name
    property alias waiting: waits.name
    readonly property bool busy: waits.value || last.value // its page closes after the last words

    width: parent.width; height: 20 * Theme.unit

    Reading { id: said }
    Reading { id: waits }
    Reading { id: last; name: said.name && said.name + "IsLast" }

    Picture {
        name: waits.value ? "hourglass" : ""
        tone: Theme.home.bright
        width: 16 * Theme.unit; height: width
        x: Math.round(words.x + (words.width - words.textWidth()) / 2) - 20 * Theme.unit; y: 2 * Theme.unit
    }
    Words {
        id: words
        text: said.value || (waits.value ? "One moment..." : "")
        size: 14
        x: 20 * Theme.unit
        width: parent.width - 2 * x; height: parent.height
        horizontalAlignment: Text.AlignHCenter
    }
}
