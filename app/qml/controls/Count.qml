import QtQuick
import Quorbs

// How many things wait for the player there.
Rectangle {
    property alias reading: words.reading
    property alias shows: waits.name

    visible: waits.value
    width: Math.max(height, words.implicitWidth + 8 * Theme.unit)
    height: 18 * Theme.unit
    radius: height / 2
    color: Theme.alert

    Words { id: words; size: 10; color: Theme.ground; font.bold: true; anchors.centerIn: parent }
    Reading { id: waits }
}
