import QtQuick
import Quorbs

// Asks before a save with less progress replaces this game.
Panel {
    ColouredWords { reading: "SaveSystem.CloudProgressWarningText"; size: 14; width: parent.width }
    Pair {
        TextButton { text: "LOAD"; look: Button.Plain; tap: "SaveSystem.LoadAfterWarning"; width: parent.half }
        TextButton { text: "CANCEL"; tap: "NavigationManager.Back"; main: true; width: parent.half }
    }
}
