import QtQuick
import Quorbs

// Whether a ship's rank points are spent by her list.
Switch {
    property int ship

    name: on.value ? "ON" : "OFF"
    reading: "AutomationManager.Ship" + ship + "LoadoutToggleButton"
    tap: "AutomationManager.ToggleShip" + ship + "Loadout"
    tones: Theme.ships[ship]
    width: 84 * Theme.unit; height: 44 * Theme.unit

    Reading { id: on; name: reading }
}
