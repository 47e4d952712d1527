import QtQuick
import Quorbs

// Tells at the start that the main switch is on in vain.
Panel {
    Prose {
        text: "None of your automations is on, so nothing is bought."
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    Pair {
        TextButton { text: "LEAVE IT"; tap: "NavigationManager.Back"; look: Button.Plain; width: parent.half }
        TextButton { text: "ALL ON"; tap: "AutomationManager.EnableAllAutomations"; main: true; tones: Theme.green; width: parent.half }
    }
}
