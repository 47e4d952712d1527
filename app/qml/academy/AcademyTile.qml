import QtQuick
import Quorbs

// A way of the academy as a tile: its sign and title, and while it is closed what opens it.
Button {
    id: tile

    property string to
    property bool isNext // for a new cadet
    readonly property string place: "NavigationManager." + to

    look: closed.value ? Button.Closed : isNext ? Button.Lit : Button.Plain
    main: look === Button.Lit
    tap: "NavigationManager.Open" + to
    tones: Theme.tonesNamed(colour.value)
    height: 68 * Theme.unit

    Reading { id: title; name: tile.place + "Title" }
    Reading { id: sign; name: tile.place + "Sign" }
    Reading { id: colour; name: tile.place + "Colour" }
    Reading { id: closed; name: tile.place + "Closed" }

    Column {
        width: parent.width - 8 * Theme.unit
        spacing: 4 * Theme.unit
        anchors.centerIn: parent

        Picture {
            name: closed.value ? "lock" : sign.value
            tone: closed.value ? Theme.faint : tile.tones.bright
            width: (closed.value ? 12 : 24) * Theme.unit; height: width
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Words {
            text: title.value
            size: 10
            color: tile.ink
            font.bold: true
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
        }
        Caption {
            text: closed.value.toUpperCase()
            visible: text
            font.letterSpacing: 0
            fontSizeMode: Text.FixedSize
            wrapMode: Text.WordWrap
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
        }
    }
    Mark { of: tile.to }
}
