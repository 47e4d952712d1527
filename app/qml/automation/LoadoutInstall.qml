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
    readonly property bool tall: height >= 76 * Theme.unit

    look: closed ? Button.Closed : full.value ? Button.Full : Button.Plain
    tap: "AutomationManager.LoadoutAddShip" + ship + "RU" + install
    tones: Theme.ships[ship]

    Reading { id: missing; name: "AutomationManager." + button.own + "Missing" }
    Reading { id: full; name: "AutomationManager." + button.own + "IsFull" }
    Reading { id: fill; name: "AutomationManager." + button.own + "Fill" }
    Reading { id: count; name: "TextHandlerLoadouts." + button.own + "ScrollviewLevelText" }
    Reading { id: sign; name: "FleetManager." + button.ru + "Sign" }

    Item {
        visible: button.look === Button.Plain
        clip: true
        width: Math.round(parent.width * fill.value); height: parent.height
        Rectangle {
            width: button.width; height: button.height
            radius: button.radius
            color: button.tones.deep
            border { width: button.border.width; color: button.tones.lit }
        }
    }
    Column {
        x: 4 * Theme.unit
        spacing: (button.tall ? 4 : 2) * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
        Picture {
            name: button.closed ? "lock" : full.value ? "check" : sign.value
            tone: button.closed ? Theme.faint : button.tones.bright
            width: (button.tall ? 24 : 20) * Theme.unit; height: width
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Figure {
            text: button.closed ? missing.value + " MORE" : count.value
            answersTo: count.value
            size: button.closed ? 10 : button.tall ? 14 : 12
            rest: button.ink
            tone: button.tones.bright
            width: 48 * Theme.unit
            horizontalAlignment: Text.AlignHCenter
        }
    }
    Column {
        x: 60 * Theme.unit
        width: parent.width - x - 4 * Theme.unit
        spacing: (button.tall ? 2 : 0) * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
        Caption {
            readonly property int lines: Math.floor((button.height - raises.height) / (1.1 * size * Theme.unit)) // that fit

            visible: lines > 0
            reading: "TextHandler." + button.ru + "NameText"
            size: text.length > 26 ? 9 : 10
            font.letterSpacing: 0
            fontSizeMode: lines > 1 ? Text.FixedSize : Text.HorizontalFit
            wrapMode: lines > 1 ? Text.WordWrap : Text.NoWrap
            maximumLineCount: Math.max(1, lines)
            elide: Text.ElideRight
            width: parent.width
        }
        Prose {
            id: raises
            reading: "TextHandler." + button.ru + "RaisesText"
            size: (button.tall ? 14 : 12) - (text.length < (button.tall ? 30 : 17) ? 0 : 2) // the name needs room too
            color: button.closed ? Theme.quiet : Theme.ink
            width: parent.width
        }
    }
}
