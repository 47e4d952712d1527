import QtQuick
import Quorbs

// Keeps off the second half of a double tap, which would fall on whatever has just come to lie there.
TouchArea {
    property alias lasts: arriving.interval
    property alias running: arriving.running // from the start, unless it is told otherwise

    function restart() { arriving.restart() }

    takesAll: true
    z: 1
    visible: arriving.running

    Timer { id: arriving; interval: 400; running: true }
}
