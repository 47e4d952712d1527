import QtQuick
import Quorbs

// Thanks whoever was at level 2 when the gift was decided on. The diamonds are already theirs.
Panel {
    Item {
        width: parent.width; height: 140 * Theme.unit
        Picture { name: "glow"; tone: Theme.diamond; anchors { fill: parent; margins: -16 * Theme.unit } }
        Picture { name: "present-3-1"; tone: Theme.diamond; anchors.fill: parent }
    }
    Hero { caption: "DIAMONDS"; reading: "Frebsies.SeasonTwoDiamondsText"; tone: Theme.diamond; bottomPadding: 0 }
    Prose {
        text: "Thank you for flying with us! These are yours to spend in the shop."
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    TextButton {
        text: "CLOSE"
        tap: "NavigationManager.Back"
        tones: Theme.diamonds
        main: true
        size: 17
        width: parent.width; height: 56 * Theme.unit
        Guard { anchors.fill: parent }
    }
}
