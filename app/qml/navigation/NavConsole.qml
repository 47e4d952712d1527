import QtQuick
import Quorbs

// What opens from the tab MENU.
Console {
    tab: 3
    entries: [
        { name: "PLAYER", picture: "player", place: "PlayerMenu", lock: "UnlockHandler.PlayerMenuOverlay",
          waits: "PlayerManager.LevelPointNotificationIcon", count: "TextHandler.AvailableLPText" },
        { name: "SETTINGS", picture: "settings", place: "SettingsMenu" },
    ]
}
