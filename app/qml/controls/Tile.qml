import QtQuick
import Quorbs

// Leads from the home page to a place: two short lines beside a picture, over a thin bar that may show how far something is.
Button {
    id: tile

    property string to
    property var lines
    property alias picture: picture.name
    property alias filledBy: bar.reading

    tap: "NavigationManager.Open" + to
    height: 48 * Theme.unit

    Picture {
        id: picture
        tone: tile.look === Button.Unpaid ? Theme.quiet : tile.tones.bright
        x: 12 * Theme.unit; y: 10 * Theme.unit
        width: 28 * Theme.unit; height: width
    }
    Words {
        id: first
        text: tile.lines[0] || ""
        size: !tile.acts ? 10 : /\d/.test(text) ? 14 : 12
        color: tile.ink
        font.bold: tile.acts
        x: 48 * Theme.unit; y: (tile.acts ? 6 : 8) * Theme.unit
        width: bar.width; height: 16 * Theme.unit
    }
    Words { text: tile.lines[1] || ""; size: 10; color: tile.ink; x: first.x; y: first.y + first.height; width: bar.width }
    Bar {
        id: bar
        visible: tile.acts && reading
        tone: tile.tones.bright
        color: Theme.low
        x: first.x; y: 38 * Theme.unit
        width: parent.width - x - 8 * Theme.unit; height: Theme.edge
    }
    Mark { of: tile.to }
}
