import QtQuick
import Quorbs

// A small picture to tap, with or without a word before it. The finger has more room than the eye sees.
Item {
    id: button

    property string picture
    property string text
    property string tap
    readonly property color tone: touch.containsMouse ? Theme.ink : Theme.home.bright

    width: row.width
    height: row.height

    Row {
        id: row
        spacing: 4 * Theme.unit
        Caption { text: button.text; visible: text; color: button.tone }
        Picture { name: button.picture; tone: button.tone; width: 12 * Theme.unit; height: width }
    }
    Touch { id: touch; anchors.margins: -16 * Theme.unit; onClicked: Ui.tap(button.tap) }
}
