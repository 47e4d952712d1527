import QtQuick
import Quorbs

// How many things wait for the player in a place, and in all that lie in it. It sits on the upper right corner of what bears it,
// or beside a bare sign, which it would cover.
Rectangle {
    property string of
    property alias reading: waits.name
    property Item sign

    visible: waits.value > 0
    x: sign ? sign.x + sign.width - 2 * Theme.unit : parent.width - width + 2 * Theme.unit
    y: (sign ? sign.y : 0) - 4 * Theme.unit
    width: Math.max(height, Math.round(words.implicitWidth + 8 * Theme.unit))
    height: 16 * Theme.unit
    radius: height / 2
    color: Theme.alert

    Words { id: words; text: waits.value > 99 ? "99+" : Number(waits.value); size: 10; color: Theme.ground; font.bold: true; anchors.centerIn: parent }
    Reading { id: waits; name: of && "NavigationManager." + of + "Waits" }
}
