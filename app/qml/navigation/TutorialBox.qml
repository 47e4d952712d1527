import QtQuick
import Quorbs

// Pim speaks, in a room of his own above the bottom menu: the page makes way. A tap on him or his words goes on. Once he has gone,
// what comes to lie there takes no tap for a second.
Item {
    id: box

    readonly property bool speaks: speaking.value
    readonly property real room: speaks || away < 1 ? height : 0
    property real away: speaks ? 0 : 1 // of his way in from the side

    function press() { Ui.tap("DialogueManager.ContinueButton") }

    Behavior on away { NumberAnimation { duration: 250; easing.type: Easing.OutCubic } }

    objectName: "pim"
    visible: room > 0 || gone.running
    height: 116 * Theme.unit
    x: Math.round((parent.width - width) / 2)
    onSpeaksChanged: if (!speaks) gone.restart()

    Reading { id: speaking; name: "DialogueManager.TutorialBox" }
    Reading { id: sentence; name: "DialogueManager.CurrentSentence" }
    Reading { id: typed; name: "DialogueManager.dialogueText" }
    Reading { id: pose; name: "DialogueManager.AstronautGuy" }

    Item {
        width: parent.width; height: parent.height
        x: -Math.round(box.away * (Window.width + width) / 2)

        Card {
            id: panel
            x: 12 * Theme.unit; y: 12 * Theme.unit
            width: parent.width - 2 * x; height: 96 * Theme.unit
            border { width: Theme.edge; color: Theme.home.bright }

            // All of the sentence stands there from the start, the rest of it unseen, so that no word jumps to the next line.
            ColouredWords {
                readonly property string rest: sentence.value.slice(typed.value.length)
                text: styled(typed.value + "<color=" + panel.color + ">" + rest + "</color>")
                size: 14
                lineHeight: 1
                horizontalAlignment: Text.AlignLeft
                anchors { left: parent.left; leftMargin: 104 * Theme.unit; right: parent.right; rightMargin: 8 * Theme.unit }
                anchors.verticalCenter: parent.verticalCenter
            }
            Picture {
                visible: typed.value === sentence.value
                name: "expand"
                tone: touch.containsMouse ? Theme.ink : Theme.home.bright
                width: 16 * Theme.unit; height: width
                anchors { right: parent.right; bottom: parent.bottom; margins: 4 * Theme.unit; rightMargin: 8 * Theme.unit }
            }
        }
        Picture {
            name: pose.value.replace(/\d+/, "") // "Astronaut1-Hello": the number is the game's own
            width: 108 * Theme.unit; height: width
            x: 4 * Theme.unit
        }
    }
    Timer { id: gone; interval: 1000 }
    Touch { id: touch; onClicked: box.press() }
}
