import QtQuick
import Quorbs

// The game's name. A Quorb covers its O.
Item {
    property alias text: name.text

    width: name.width - name.font.letterSpacing // without the space behind the last letter
    height: name.height

    Words { id: name; size: 44; font { bold: true; letterSpacing: 14 * Theme.unit } }
    TextMetrics { id: before; font: name.font; text: "QU" }
    TextMetrics { id: through; font: name.font; text: "QUO" }
    Picture {
        name: "quorb-1"
        tone: Theme.home.bright
        width: 72 * Theme.unit; height: width
        x: Math.round((before.advanceWidth + through.advanceWidth - name.font.letterSpacing - width) / 2)
        y: Math.round(name.baselineOffset - 14.5 * Theme.unit - height / 2) // half as high as a letter
    }
}
