import QtQuick
import Quorbs

// The one figure that a page is about, between its name and a line of detail.
Column {
    id: hero

    property alias caption: caption.text
    property alias text: figure.text
    property alias reading: figure.reading
    property alias detail: detail.text
    property color tone: Theme.home.bright

    Caption {
        id: caption
        color: hero.tone
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Words {
        id: figure
        size: 44
        font.bold: true
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    Words {
        id: detail
        size: 14
        color: Theme.quiet
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
}
