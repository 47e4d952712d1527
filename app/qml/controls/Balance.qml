import QtQuick
import Quorbs

// What the player has of one currency, in its colour.
Column {
    id: balance

    property alias text: figure.text
    property alias reading: figure.reading
    property alias name: caption.text
    property alias picture: picture.name
    property alias tone: picture.tone

    Row {
        spacing: 4 * Theme.unit
        x: Math.round((parent.width - width) / 2) // the sign stays crisp whatever the figure's width
        Picture { id: picture; tone: Theme.toneOf(name); width: 16 * Theme.unit; height: width }
        Words { id: figure; size: 14; font.bold: true; width: Math.min(implicitWidth, balance.width - 24 * Theme.unit); height: picture.height }
    }
    Caption { id: caption; font.letterSpacing: Theme.unit; width: parent.width; horizontalAlignment: Text.AlignHCenter }
}
