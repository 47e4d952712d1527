import QtQuick
import Quorbs

// Leads to a place, and tells of it: its sign and title, what waits there, or what opens it.
Button {
    id: way

    property string to
    property string detail // a line under the title
    property real lowest: 56 * Theme.unit
    readonly property alias inset: lines.x // of its words

    readonly property string place: "NavigationManager." + to
    readonly property bool narrow: sign.value && width < 200 * Theme.unit

    look: closed.value ? Button.Closed : Button.Plain
    tap: "NavigationManager.Open" + to
    tones: Theme.tonesNamed(colour.value)
    height: Math.max(lowest, Math.ceil(lines.height) + 8 * Theme.unit)

    Reading { id: title; name: way.place + "Title" }
    Reading { id: sign; name: way.place + "Sign" }
    Reading { id: colour; name: way.place + "Colour" }
    Reading { id: closed; name: way.place + "Closed" }

    Picture {
        name: closed.value ? "lock" : sign.value
        tone: closed.value ? Theme.faint : way.tones.bright
        width: 24 * Theme.unit; height: width
        x: 12 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
    }
    Column {
        id: lines
        x: (way.narrow ? 40 : sign.value || closed.value ? 44 : 16) * Theme.unit
        width: parent.width - x - (closed.value ? 8 : way.narrow ? 20 : 24) * Theme.unit
        spacing: 2 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
        Words {
            text: title.value
            size: way.narrow ? 12 : 14
            color: way.ink
            font { bold: true; letterSpacing: (way.narrow ? 0.5 : 1) * Theme.unit }
            fontSizeMode: text.includes(" ") ? Text.FixedSize : Text.HorizontalFit
            wrapMode: Text.WordWrap
            width: parent.width
        }
        Caption {
            text: closed.value || way.detail
            visible: text
            font.letterSpacing: 0.5 * Theme.unit
            fontSizeMode: closed.value ? Text.FixedSize : Text.HorizontalFit
            wrapMode: closed.value ? Text.WordWrap : Text.NoWrap
            width: parent.width
        }
    }
    Picture {
        visible: !closed.value
        name: "expand"
        rotation: -90
        width: 16 * Theme.unit; height: width
        anchors { right: parent.right; rightMargin: 8 * Theme.unit; verticalCenter: parent.verticalCenter }
    }
    Mark { of: way.to }
}
