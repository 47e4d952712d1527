import QtQuick
import Quorbs

// Scientists or one kind of their tools: what all levels give, and on the button what the next one does.
Item {
    id: row

    property string item // as its texts call it
    property alias name: name.text
    property alias sign: sign.name
    property string total
    property alias unit: unit.text
    property alias next: buy.label
    property alias tap: buy.tap

    width: parent.width

    Reading { id: level; name: "TextHandlerResearch.RL" + row.item + "LevelText" }

    Picture {
        id: sign
        visible: row.width >= 380 * Theme.unit
        tone: buy.accent
        x: 16 * Theme.unit
        width: 24 * Theme.unit; height: width
        anchors.verticalCenter: parent.verticalCenter
    }
    Item {
        x: (sign.visible ? 52 : 16) * Theme.unit
        width: buy.x - x - 8 * Theme.unit; height: 40 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter

        Words { id: name; font.bold: true; height: 16 * Theme.unit }
        Small { text: level.value; color: Theme.green.bright; x: name.width + 8 * Theme.unit; y: Theme.line; height: name.height }
        Figure {
            id: total
            text: row.total
            answersTo: level.value
            size: 17
            tone: Theme.green.bright
            y: name.height
            width: Math.min(implicitWidth, Math.max(0.4 * parent.width, parent.width - whole.width - 8 * Theme.unit)); height: 24 * Theme.unit
        }
        Small { id: unit; x: total.width + 4 * Theme.unit; y: total.y + 4 * Theme.unit; height: 20 * Theme.unit }
        TextMetrics { id: whole; font: unit.font; text: unit.text }
    }
    PriceButton {
        id: buy
        caption.font.letterSpacing: 0
        sign: "quorb"
        tones: Theme.green
        x: parent.width - width - 8 * Theme.unit; y: 4 * Theme.unit
        width: 128 * Theme.unit; height: parent.height - 2 * y
    }

    component Small: Caption {
        width: parent.width - x
        font.letterSpacing: 0
    }
}
