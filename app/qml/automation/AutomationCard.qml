import QtQuick
import Quorbs

// One automation: its level, its switch and its price. A tap on its words tells what it does.
Loader {
    id: card

    required property int item
    property bool runs // the main switch is on
    property var tones
    readonly property string own: "AutomationManager." + word.value + "Automation"

    sourceComponent: !word.value ? null : closed.value ? closedCard : openCard

    Reading { id: word; name: "AutomationManager.Automation" + card.item + "Name" }
    Reading { id: title; name: "NavigationManager.AutomationInfo" + card.item + "Title" }
    Reading { id: closed; name: word.value ? card.own + "Overlay" : "" }

    Component {
        id: closedCard
        Button {
            look: Button.Closed
            radius: 14 * Theme.unit
            Picture { name: "lock"; tone: Theme.faint; x: 12 * Theme.unit; width: 16 * Theme.unit; height: width; anchors.verticalCenter: parent.verticalCenter }
            Column {
                x: 40 * Theme.unit
                width: parent.width - x - 8 * Theme.unit
                spacing: 4 * Theme.unit
                anchors.verticalCenter: parent.verticalCenter
                Words { text: title.value; color: Theme.quiet; font.bold: true; width: parent.width }
                Caption { text: closed.value; width: parent.width; font.letterSpacing: 0.5 * Theme.unit; fontSizeMode: Text.FixedSize; wrapMode: Text.WordWrap }
            }
        }
    }

    Component {
        id: openCard
        Card {
            readonly property bool low: height < 92 * Theme.unit // the level stands beside the title

            tone: card.tones.bright
            answersTo: level.text

            Touch {
                id: more
                anchors.fill: undefined
                y: -8 * Theme.unit // in the gap above too
                width: parent.width; height: buy.y - y
                onClicked: Ui.tap("NavigationManager.OpenAutomationInfo" + card.item)
            }
            Words {
                id: name
                text: title.value
                size: parent.low ? 12 : 14
                color: more.containsMouse ? card.tones.bright : buy.sellsFirst ? Theme.quiet : Theme.ink
                font.bold: true
                x: (parent.low ? 8 : 12) * Theme.unit
                y: parent.low ? Theme.line : Math.round(buy.y / 2) - 16 * Theme.unit
                width: (parent.low ? level.x - 4 * Theme.unit : arrow.x) - x
                height: parent.low ? buy.y - y : 16 * Theme.unit
            }
            Figure {
                id: level
                reading: card.own + "LevelText"
                size: parent.low ? 10 : 12
                rest: card.runs && !buy.sellsFirst ? card.tones.bright : Theme.quiet
                x: parent.low ? parent.width - width - 8 * Theme.unit : name.x
                y: parent.low ? name.y : name.y + name.height
                height: name.height
            }
            Picture {
                id: arrow
                visible: !parent.low
                name: "expand"
                rotation: -90
                tone: Theme.faint
                x: parent.width - width - 12 * Theme.unit
                y: Math.round((buy.y - height) / 2)
                width: 12 * Theme.unit; height: width
            }
            Switch {
                visible: !buy.sellsFirst
                reading: card.own + "ToggleOn"
                tap: "AutomationManager.Toggle" + word.value + "Automation"
                tones: card.runs ? card.tones : ({ bright: Theme.quiet, deep: Theme.raised, lit: Theme.raisedEdge }) // on, but in vain
                x: 8 * Theme.unit; y: buy.y
                width: 48 * Theme.unit; height: buy.height
                onVisibleChanged: guard.restart()
                Guard { id: guard; anchors.fill: parent } // the button that sold the automation was here
            }
            AutomationButton {
                id: buy
                automation: word.value
                wide: sellsFirst
                tones: card.tones
                x: (sellsFirst ? 4 : 64) * Theme.unit
                y: parent.height - height - 4 * Theme.unit
                width: parent.width - x - 4 * Theme.unit; height: 44 * Theme.unit
            }
        }
    }
}
