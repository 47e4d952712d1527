import QtQuick
import Quorbs

// Says that no research is running, and leads to the list. It stands beside a page's title, where it moves and covers nothing.
Item {
    visible: idle.value && !Theme.titleIsCovered
    width: 96 * Theme.unit; height: Theme.titleHeight

    Reading { id: idle; name: "ResearchLaboratory.Idle" }

    Touch { onClicked: button.press() } // the finger has more room than the eye sees
    Button {
        id: button
        tap: "NavigationManager.OpenResearchUpgradesMenu"
        tones: Theme.tokens
        anchors { fill: parent; margins: 4 * Theme.unit }

        Words { text: "NO RESEARCH\nIS RUNNING"; size: 10; font.bold: true; anchors.fill: parent; horizontalAlignment: Text.AlignHCenter }
    }
}
