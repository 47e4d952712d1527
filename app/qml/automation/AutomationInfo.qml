import QtQuick
import Quorbs

// What one automation does.
Sheet {
    id: sheet

    readonly property var names: words.value // as the card has them

    tones: Theme.green
    note: level.value

    Reading { id: words; name: sheet.number ? "AutomationManager.Automation" + sheet.number + "Names" : "" }
    Reading { id: level; name: sheet.names ? "TextHandler.Automation" + sheet.names.inTexts + "LevelText" : "" }

    Loader {
        width: parent.width
        sourceComponent: sheet.names ? details : null
        Guard { anchors.fill: parent }
    }
    Component {
        id: details
        Column {
            spacing: 8 * Theme.unit
            Prose {
                reading: "TextHandler.Automation" + sheet.names.inTexts + "DescriptionText"
                size: 12
                width: parent.width
                lineHeight: 1.3
                horizontalAlignment: Text.AlignHCenter
            }
            Prose {
                visible: buy.sellsFirst
                text: "Each level buys one more on every tick."
                color: sheet.tones.bright
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
            }
            Switch {
                visible: !buy.sellsFirst
                name: "Switched on"
                reading: "AutomationManager." + sheet.names.own + "AutomationToggleOn"
                tap: "AutomationManager.Toggle" + sheet.names.own + "Automation"
                tones: sheet.tones
            }
            AutomationButton { id: buy; automation: sheet.names.own; wide: true; main: true; tones: sheet.tones; width: parent.width; height: 56 * Theme.unit }
        }
    }
}
