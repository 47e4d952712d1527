import QtQuick
import Quorbs

// The list that is being written, line by line.
Sheet {
    id: sheet

    Reading { id: ship; name: "AutomationManager.ShipSelected" }
    Reading { id: lines; name: "AutomationManager.Ship" + (ship.value || 1) + "LoadoutPromptText" }

    tones: Theme.ships[ship.value || 1]

    Words { reading: "AutomationManager.RUCountText" }
    Prose { text: lines.value; size: 12; width: parent.width }
}
