import QtQuick
import Quorbs

Panel {
    Reading { id: left; name: "TextHandlerSpaceAcademy.MissionCancelBoxTimeText" }

    Prose {
        text: "They would be done in " + left.value + ".\n\nCalled back now, they bring nothing, and the mission begins anew the next time."
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    Pair {
        TextButton { text: "CALL THEM BACK"; tap: "Missions.StopMission"; tones: Theme.red; width: parent.half }
        TextButton { text: "LET THEM WORK"; tap: "NavigationManager.Back"; look: Button.Plain; main: true; width: parent.half }
    }
}
