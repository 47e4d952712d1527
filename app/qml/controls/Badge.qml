import QtQuick
import Quorbs

// A word or number in a hexagon, with or without a small picture under it. The hexagon can show by how much it is filled.
Picture {
    id: badge

    property alias text: words.text
    property alias reading: words.reading
    property alias size: words.size
    property alias filledBy: fill.name
    property color bright: Theme.ink // of the part that is filled
    property string picture

    name: "hexagon"
    width: 44 * Theme.unit
    height: 48 * Theme.unit

    Item {
        clip: true
        width: parent.width
        height: Math.round(parent.height * fill.value)
        anchors.bottom: parent.bottom
        Picture {
            name: badge.filledBy ? "hexagon" : ""
            tone: badge.bright
            width: badge.width; height: badge.height
            anchors.bottom: parent.bottom
        }
        Reading { id: fill }
    }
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
