import QtQuick
import Quorbs

// What one automation does.
Sheet {
    id: sheet

    readonly property string own: "AutomationManager." + word.value + "Automation"

    note: level.value

    Reading { id: word; name: sheet.number ? "AutomationManager.Automation" + sheet.number + "Name" : "" }
    Reading { id: level; name: word.value ? sheet.own + "LevelText" : "" }

    Loader {
        width: parent.width
        sourceComponent: word.value ? details : null
        Guard { anchors.fill: parent }
    }
    Component {
        id: details
        Column {
            spacing: 8 * Theme.unit
            ColouredWords { reading: sheet.own + "DescriptionText"; width: parent.width }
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
                reading: sheet.own + "ToggleOn"
                tap: "AutomationManager.Toggle" + word.value + "Automation"
                tones: sheet.tones
            }
            AutomationButton { id: buy; automation: word.value; wide: true; main: true; tones: sheet.tones; width: parent.width; height: 56 * Theme.unit }
        }
    }
}
