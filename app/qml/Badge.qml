import QtQuick
import Quorbs

// A word or number in a hexagon, with or without a small picture under it.
Picture {
    id: badge

    property alias text: words.text
    property alias reading: words.reading
    property alias size: words.size
    property string picture

    name: "hexagon"
    width: 44 * Theme.unit
    height: 48 * Theme.unit

    Words {
        id: words
        anchors { centerIn: parent; verticalCenterOffset: badge.picture ? -2 * Theme.unit : 0 }
        width: parent.width - 12 * Theme.unit
        horizontalAlignment: Text.AlignHCenter
        font.bold: true
    }
    Picture {
        name: badge.picture
        visible: name
        tone: badge.tone
        width: 12 * Theme.unit; height: width
        anchors { horizontalCenter: parent.horizontalCenter; top: words.bottom; topMargin: -2 * Theme.unit }
    }
}
