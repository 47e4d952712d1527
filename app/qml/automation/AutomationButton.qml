import QtQuick
import Quorbs

// Buys an automation, and then its next levels.
PriceButton {
    id: button

    property var names // as the card has them
    readonly property bool sellsFirst: isNew.value

    label: sellsFirst ? "BUY" : "UPGRADE"
    tap: "AutomationManager.Buy" + names[0] + "Automation"

    Reading { id: isNew; name: "AutomationManager." + button.names[0] + "AutomationUnlockOverlay" }
}
