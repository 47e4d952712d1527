import QtQuick
import Quorbs

// Pim speaks. He stands beside what he says, above the bottom menu, so that all that he points at stays in reach. A tap on him
// or his words goes on.
Item {
    property real away: speaking.value ? 0 : 1 // of his way in from the side

    Behavior on away { NumberAnimation { duration: 250; easing.type: Easing.OutCubic } }

    visible: away < 1
    width: Math.min(parent.width, 560 * Theme.unit) - 24 * Theme.unit
    height: 136 * Theme.unit
    x: Math.round((parent.width - width) / 2 - away * (parent.width + width) / 2)
    y: parent.height - height - 80 * Theme.unit

    Reading { id: speaking; name: "DialogueManager.TutorialBox" }
    Reading { id: sentence; name: "DialogueManager.CurrentSentence" }
    Reading { id: typed; name: "DialogueManager.dialogueText" }
    Reading { id: pose; name: "DialogueManager.AstronautGuy" }

    Card {
        id: panel
        width: parent.width
        height: 112 * Theme.unit
        anchors.bottom: parent.bottom
        border { width: Theme.edge; color: Theme.home.bright }

        // All of the sentence stands there from the start, the rest of it unseen, so that no word jumps to the next line.
        ColouredWords {
            readonly property string rest: sentence.value.slice(typed.value.length)
            text: styled(typed.value + "<color=" + panel.color + ">" + rest + "</color>")
            size: 14
            lineHeight: 1
            horizontalAlignment: Text.AlignLeft
            anchors { left: parent.left; leftMargin: 128 * Theme.unit; right: parent.right; rightMargin: 16 * Theme.unit }
            y: 12 * Theme.unit
        }
        Picture {
            visible: typed.value === sentence.value
            name: "expand"
            tone: Theme.home.bright
            width: 16 * Theme.unit; height: width
            anchors { right: parent.right; bottom: parent.bottom; margins: 8 * Theme.unit }
        }
        Touch {}
    }
    Picture {
        name: pose.value
        width: 136 * Theme.unit; height: width
        x: -12 * Theme.unit
        Touch {}
    }

    component Touch: MouseArea {
        anchors.fill: parent
        onClicked: Ui.tap("DialogueManager.ContinueButton")
    }
}
