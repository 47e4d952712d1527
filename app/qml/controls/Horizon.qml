import QtQuick
import Quorbs

// A world that rises behind a page with room to spare, from one edge of the window to the other.
Picture {
    property bool rises
    property real crest: 76 * Theme.unit // above the lower end of the page

    name: rises ? "horizon" : ""
    opacity: 0.6
    width: Theme.span; height: Math.round(0.14 * width) + crest
    x: Math.round((parent.width - width) / 2); y: parent.height - height
}
