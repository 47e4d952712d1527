import QtQuick
import Quorbs

// Sells what its tap buys. Its label stands over the price, or beside it if the button is wide. When it is full or closed, a sign
// and a word stand in place of both.
Button {
    id: button

    property string label
    property alias caption: label
    property string sign // of the currency, where the page is about another
    readonly property var goods: Ui.offer(tap)
    readonly property string asked: cost.value
    property string price: asked
    property string fullText: "MAX"
    property string closedText: closed.value === true ? "" : closed.value
    property bool wide
    property real inset: 16 * Theme.unit // of a wide one's label

    hold: goods.hold
    look: closed.value ? Button.Closed : isFull.value ? Button.Full : can.value ? Button.Lit : Button.Unpaid

    Reading { id: cost; name: button.goods.priceText }
    Reading { id: can; name: button.goods.affordable }
    Reading { id: isFull; name: button.goods.full }
    Reading { id: closed; name: button.goods.lock }

    Caption {
        id: label
        visible: button.acts
        text: button.label
        size: button.wide ? 12 : 10
        color: button.accent
        width: Math.min(implicitWidth, parent.width - 12 * Theme.unit)
        horizontalAlignment: Text.AlignHCenter
        x: button.wide ? button.inset : Math.round((parent.width - width) / 2)
        y: Math.round(parent.height / 2 - (button.wide ? height / 2 : height + 4 * Theme.unit))
    }
    Words {
        visible: button.acts
        text: button.price === "0.00" ? "FREE" : button.price
        size: 17
        color: button.ink
        font.bold: true
        x: (button.wide ? label.x + label.width : 0) + (button.sign ? 24 : 8) * Theme.unit
        width: parent.width - x - (button.wide ? 16 : 8) * Theme.unit
        y: Math.round(parent.height / 2 - (button.wide || !button.label ? height / 2 : 2 * Theme.unit))
        horizontalAlignment: button.wide ? Text.AlignRight : Text.AlignHCenter

        Loader {
            active: button.sign
            x: Math.round((parent.width - parent.textWidth()) / (button.wide ? 1 : 2)) - 16 * Theme.unit
            anchors.verticalCenter: parent.verticalCenter
            sourceComponent: Picture { name: button.sign; tone: Theme.gains[name].bright; width: 12 * Theme.unit; height: width }
        }
    }
    Loader {
        active: !button.acts
        anchors.centerIn: parent
        sourceComponent: Column {
            spacing: 2 * Theme.unit
            Picture {
                name: button.look === Button.Closed ? "lock" : "check"
                tone: button.look === Button.Closed ? Theme.faint : button.ink
                width: 16 * Theme.unit; height: width
                anchors.horizontalCenter: parent.horizontalCenter
            }
            Caption {
                text: button.look === Button.Closed ? button.closedText : button.fullText
                visible: text
                size: button.wide ? 12 : 10
                color: button.ink
                width: button.width - 12 * Theme.unit
                horizontalAlignment: Text.AlignHCenter
                font.letterSpacing: Theme.unit
            }
        }
    }
}
