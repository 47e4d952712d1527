import QtQuick
import Quorbs

// Buys an automation, and then its next levels.
PriceButton {
    id: button

    property var names // as the card has them
    readonly property bool sellsFirst: isNew.value

    label: sellsFirst ? "BUY" : "UPGRADE"
    reading: "TextHandler.Automation" + (sellsFirst ? names[1] + "UnlockCostText" : names[2])
    affordable: "ButtonRecoloring.Automation" + names[4] + "Recolor"
    full: "AutomationManager." + names[0] + "AutomationPurchasedOverlay"
    tap: "AutomationManager.Buy" + names[0] + "Automation"
    hold: "AutomationManager.Start" + names[0] + "AutomationHold"

    Reading { id: isNew; name: "AutomationManager." + button.names[0] + "AutomationUnlockOverlay" }
}
