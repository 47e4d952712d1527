import QtQuick
import Quorbs

// A button with a word on it.
Button {
    id: button

    property alias text: words.text
    property alias reading: words.reading
    property alias size: words.size

    height: 48 * Theme.unit

    Words {
        id: words
        size: 14
        color: button.ink
        font { bold: true; letterSpacing: size / 6 * Theme.unit }
        width: parent.width - 16 * Theme.unit
        horizontalAlignment: Text.AlignHCenter
        anchors.centerIn: parent
    }
}
