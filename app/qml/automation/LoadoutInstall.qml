import QtQuick
import Quorbs

// Puts an install at the end of the list. Its place and size never change, only its look.
Button {
    id: button

    property int ship
    property int install
    property string tree
    readonly property string own: "Ship" + ship + "RU" + install
    readonly property string ru: "RU" + install + tree
    readonly property bool closed: missing.value > 0

    look: closed ? Button.Closed : full.value ? Button.Full : Button.Plain
    tap: "AutomationManager.LoadoutAddShip" + ship + "RU" + install
    tones: Theme.ships[ship]

    Reading { id: missing; name: "AutomationManager." + button.own + "Missing" }
    Reading { id: full; name: "AutomationManager." + button.own + "IsFull" }
    Reading { id: count; name: "TextHandlerLoadouts." + button.own + "ScrollviewLevelText" }
    Reading { id: sign; name: "FleetManager." + button.ru + "Sign" }

    Column {
        x: 4 * Theme.unit
        spacing: 2 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
        Picture {
            name: button.closed ? "lock" : sign.value
            tone: button.closed ? Theme.faint : button.tones.bright
            width: 20 * Theme.unit; height: width
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Figure {
            text: button.closed ? missing.value + " MORE" : count.value
            answersTo: count.value
            rest: button.ink
            tone: button.tones.bright
            width: 48 * Theme.unit
            horizontalAlignment: Text.AlignHCenter
        }
    }
    Column {
        x: 56 * Theme.unit
        width: parent.width - x - 4 * Theme.unit
        spacing: 2 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
        Words {
            visible: button.height >= 84 * Theme.unit
            reading: "TextHandler." + button.ru + "NameText"
            color: button.closed ? Theme.quiet : Theme.ink
            size: 10
            font.bold: true
            fontSizeMode: Text.FixedSize
            wrapMode: Text.WordWrap
            width: parent.width
        }
        Prose { reading: "TextHandler." + button.ru + "RaisesText"; size: 12; color: button.closed ? Theme.quiet : Theme.ink; width: parent.width }
    }
}
