import QtQuick
import Quorbs

// A button with a price. Its label stands over the price, or beside it if the button is wide.
Button {
    id: button

    property string label
    property alias price: price.text // fixed, or
    property alias reading: price.reading
    property string affordable // a reading, too
    property bool wide
    property real inset: 16 * Theme.unit // of a wide one's label
    readonly property real middle: height / 2

    glows: can.value

    Caption {
        text: button.label
        size: button.wide ? 12 : 10
        color: button.glows ? button.place.bright : Theme.quiet
        x: button.wide ? button.inset : (parent.width - width) / 2
        y: button.middle - (button.wide ? height / 2 : height + 4 * Theme.unit)
    }
    Words {
        id: price
        size: 17
        color: button.glows ? Theme.ink : Theme.quiet
        font.bold: true
        anchors { left: parent.left; right: parent.right; margins: (button.wide ? 16 : 8) * Theme.unit }
        y: button.middle - (button.wide || !button.label ? height / 2 : 2 * Theme.unit)
        horizontalAlignment: button.wide ? Text.AlignRight : Text.AlignHCenter
    }
    Reading { id: can; name: button.affordable }
}
