import QtQuick
import Quorbs

// How many things wait for the player in a place, and in all that lie in it.
Rectangle {
    property string of
    property alias reading: waits.name

    visible: waits.value > 0
    width: Math.max(height, Math.round(words.implicitWidth + 8 * Theme.unit))
    height: 18 * Theme.unit
    radius: height / 2
    color: Theme.alert

    Words { id: words; text: waits.value > 99 ? "99+" : Number(waits.value); size: 10; color: Theme.ground; font.bold: true; anchors.centerIn: parent }
    Reading { id: waits; name: of && "NavigationManager." + of + "Waits" }
}
