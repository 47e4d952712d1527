import QtQuick
import Quorbs

// What each ship's rank points are spent on by themselves: whether, and how far her list is.
Page {
    id: page

    readonly property bool runs: main.value

    Reading { id: main; name: "AutomationManager.IsOn" }

    Scroll {
        id: scroll
        anchors { fill: parent; topMargin: 4 * Theme.unit }
        tones: page.tones

        Item {
            width: parent.width; height: 48 * Theme.unit
            Prose {
                text: page.runs ? "Each ship has a list of installs. On every tick she buys from it with her rank points."
                                : "Automation is off, so no ship buys from her list."
                color: page.runs ? Theme.quiet : Theme.token
                width: parent.width - (page.runs ? 0 : start.width + 12 * Theme.unit)
                anchors.verticalCenter: parent.verticalCenter
            }
            TextButton {
                id: start
                visible: !page.runs
                text: "SWITCH ON"
                size: 12
                tap: "AutomationManager.ToggleAutomation"
                tones: page.tones
                x: parent.width - width
                width: 112 * Theme.unit
            }
        }
        Repeater {
            model: Counts.Trees
            LoadoutRow {
                required property int index
                ship: index + 1
                width: parent.width
                height: Math.max(56 * Theme.unit, Math.min(96 * Theme.unit, Math.floor((scroll.height - 60 * Theme.unit) / Counts.Trees) - 8 * Theme.unit))
            }
        }
    }
    Guard { anchors.fill: parent }
}
