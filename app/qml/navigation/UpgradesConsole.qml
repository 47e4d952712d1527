import QtQuick
import Quorbs

// What opens from the tab UPGRADES.
Console {
    tab: 2
    entries: [
        { name: "TECH UPGRADES", picture: "chip", place: "TechUpgradesMainMenu", lock: "UnlockHandler.TechUpgradesOverlay" },
    ]
}
