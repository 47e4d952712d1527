import QtQuick
import Quorbs

// The top of a page in the menu: the way back, and the figure that the page is about.
Item {
    property alias caption: hero.caption
    property alias text: hero.text
    property alias reading: hero.reading
    property alias detail: hero.detail
    property alias tone: hero.tone

    width: parent.width
    height: 120 * Theme.unit

    Hero {
        id: hero
        width: parent.width - 136 * Theme.unit
        anchors.horizontalCenter: parent.horizontalCenter
        y: 12 * Theme.unit
    }
    BackArrow {}
}
