import QtQuick
import Quorbs

// Says that no research is running, and leads to the list. It stands beside a page's title, where it moves and covers nothing.
Item {
    visible: idle.value
    width: 112 * Theme.unit; height: Theme.titleHeight

    Reading { id: idle; name: "ResearchLaboratory.Idle" }

    Touch { onClicked: button.press() } // the finger has more room than the eye sees
    Button {
        id: button
        tap: "NavigationManager.OpenResearchUpgradesMenu"
        tones: Theme.green
        anchors { fill: parent; margins: 4 * Theme.unit; rightMargin: 8 * Theme.unit }

        Words { text: "NO RESEARCH\nIS RUNNING"; size: 10; font.bold: true; x: 10 * Theme.unit; height: parent.height }
        Picture {
            name: "expand"
            tone: button.accent
            rotation: -90
            width: 16 * Theme.unit; height: width
            anchors { right: parent.right; rightMargin: 4 * Theme.unit; verticalCenter: parent.verticalCenter }
        }
    }
}
