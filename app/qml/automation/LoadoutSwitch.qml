import QtQuick
import Quorbs

// Whether a ship's rank points are spent by her list.
Switch {
    property int ship
    readonly property bool runs: main.value // or it is on in vain

    name: on ? "ON" : "OFF"
    reading: "AutomationManager.Ship" + ship + "LoadoutToggleButton"
    tap: "AutomationManager.ToggleShip" + ship + "Loadout"
    tones: runs ? Theme.green : Theme.pale
    width: 84 * Theme.unit; height: 44 * Theme.unit

    Reading { id: main; name: "AutomationManager.IsOn" }
}
