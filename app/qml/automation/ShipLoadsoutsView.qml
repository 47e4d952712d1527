import QtQuick
import Quorbs

// What each ship's rank points are spent on by themselves: whether, and how far her list is.
Page {
    id: page

    tones: Theme.green

    Reading { id: main; name: "AutomationManager.AutomationStatusText" }

    Scroll {
        anchors { fill: parent; topMargin: 4 * Theme.unit }
        tones: page.tones

        Item {
            width: parent.width; height: 56 * Theme.unit
            Prose {
                text: main.value === "ON" ? "On every tick each ship buys the next install on her list."
                                          : "Automation is off, so no ship buys from her list."
                color: main.value === "ON" ? Theme.quiet : Theme.token
                width: start.x - 12 * Theme.unit
                anchors.verticalCenter: parent.verticalCenter
            }
            TextButton {
                id: start
                text: main.value === "ON" ? "RUNNING" : "SWITCH ON"
                look: main.value === "ON" ? Button.Full : Button.Lit
                tap: "AutomationManager.ToggleAutomation"
                tones: page.tones
                size: 12
                width: 104 * Theme.unit
                x: parent.width - width
                anchors.verticalCenter: parent.verticalCenter
            }
        }
        Repeater {
            model: 7
            LoadoutRow { required property int index; ship: index + 1; width: parent.width }
        }
    }
}
