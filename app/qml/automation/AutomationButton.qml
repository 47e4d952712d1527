import QtQuick
import Quorbs

// Buys an automation, and then its next levels.
PriceButton {
    id: button

    property string automation // "MK1"
    readonly property bool sellsFirst: isNew.value

    label: sellsFirst ? "BUY" : "UPGRADE"
    tap: "AutomationManager.Buy" + automation + "Automation"

    Reading { id: isNew; name: "AutomationManager." + button.automation + "AutomationUnlockOverlay" }
}
