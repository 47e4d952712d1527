import QtQuick
import Quorbs

Panel {
    Reading { id: left; name: "TextHandlerSpaceAcademy.MissionCancelBoxTimeText" }

    Reading { id: mission; name: "Missions.MissionSelector" }
    Reading { id: slow; name: "Missions.Mission" + mission.value + "CouldBeFaster" }

    Prose {
        visible: slow.value
        text: "A stronger crew is free. It would be done sooner, even though it begins anew."
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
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
