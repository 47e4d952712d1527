import QtQuick
import Quorbs

// Tells at the start that the main switch is on in vain.
Panel {
    Reading { id: any; name: "AutomationManager.AnyPurchased" }
    Prose {
        text: any.value ? "All your automations are switched off." : "The main switch is on, but you have no automation yet."
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    Pair {
        TextButton { text: "LEAVE IT"; tap: "NavigationManager.Back"; look: Button.Plain; width: parent.half }
        TextButton {
            text: any.value ? "ALL ON" : "SHOW THEM"
            tap: any.value ? "AutomationManager.EnableAllAutomations" : "NavigationManager.OpenAutomationMenu"
            main: true
            tones: Theme.green
            width: parent.half
        }
    }
}
