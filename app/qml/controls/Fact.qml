import QtQuick
import Quorbs

// A name and below it its figure.
Column {
    property alias name: caption.text
    property alias reading: figure.reading
    property int end: Text.AlignHCenter

    Caption { id: caption; font.letterSpacing: 0.5 * Theme.unit; width: parent.width; height: 16 * Theme.unit; horizontalAlignment: parent.end }
    Words { id: figure; size: 17; font.bold: true; width: parent.width; height: 24 * Theme.unit; horizontalAlignment: parent.end }
}
