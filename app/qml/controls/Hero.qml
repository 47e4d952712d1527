import QtQuick
import Quorbs

// The one figure that a page is about, between its name and a line of detail.
Column {
    id: hero

    property alias caption: caption.text
    property alias text: figure.text
    property alias reading: figure.reading
    property alias answersTo: figure.answersTo
    property alias rest: figure.rest
    property alias detail: detail.text
    property alias detailTone: detail.color
    property color tone: Theme.home.bright

    width: parent.width - 24 * Theme.unit
    x: Math.round((parent.width - width) / 2)
    bottomPadding: 12 * Theme.unit

    Caption {
        id: caption
        color: hero.tone
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Figure {
        id: figure
        answersTo: null
        size: 44
        tone: hero.tone
        width: parent.width; height: 48 * Theme.unit
        horizontalAlignment: Text.AlignHCenter
    }
    Words {
        id: detail
        visible: text
        size: 14
        color: Theme.quiet
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
}
