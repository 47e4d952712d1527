import QtQuick
import Quorbs

// Tells at the start that the main switch is on in vain.
Panel {
    Reading { id: any; name: "AutomationManager.AnyPurchased" }
    Prose {
        text: any.value ? "None of your automations is on, so nothing is bought." : "You have no automation yet, so nothing is bought."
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
