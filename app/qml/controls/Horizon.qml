import QtQuick
import Quorbs

// A world that rises behind a page with room to spare. Beside the generators its light ebbs away before it reaches them.
Picture {
    property bool rises
    property real crest: 76 * Theme.unit // above the lower end of the page
    readonly property bool ebbs: Theme.span > Window.width

    name: !rises ? "" : ebbs ? "horizon-1" : "horizon"
    opacity: 0.6
    width: ebbs ? parent.width : Theme.span; height: Math.round(0.14 * width) + crest
    x: Math.round((parent.width - width) / 2); y: parent.height - height
}
