import QtQuick
import Quorbs

Panel {
    Reading { id: left; name: "TextHandlerSpaceAcademy.MissionCancelBoxTimeText" }
    Reading { id: mission; name: "Missions.MissionSelector" }
    Reading { id: slow; name: "Missions.Mission" + mission.value + "CouldBeFaster" }

    Line { text: "This crew would be done in " + left.value + "." }
    Line { visible: slow.value; text: "A stronger one is free. Even though it has to begin anew, it would be done sooner." }
    Line { text: "Whoever is called back now brings nothing\u00A0home." }
    Pair {
        TextButton { text: "CALL THEM BACK"; tap: "Missions.StopMission"; tones: Theme.red; width: parent.half }
        TextButton { text: "LET THEM WORK"; tap: "NavigationManager.Back"; look: Button.Plain; main: true; width: parent.half }
    }

    component Line: Prose {
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
}
