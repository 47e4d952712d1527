import QtQuick
import Quorbs

Panel {
    Prose {
        text: "All units come home and are free for other\u00A0missions.\n\nWhatever their missions have done so far is lost. The loot that "
            + "has already been brought home stays yours."
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    Pair {
        TextButton { text: "CALL THEM BACK"; tap: "Missions.StopAllMissions"; tones: Theme.red; width: parent.half }
        TextButton { text: "LET THEM WORK"; tap: "NavigationManager.Back"; look: Button.Plain; main: true; width: parent.half }
    }
}
