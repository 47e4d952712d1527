import QtQuick
import Quorbs

// The research that the points drain into, or that there is none. The bar shows what is left.
Card {
    id: card

    readonly property int research: picked.value
    readonly property string of: "ResearchLaboratory.RU" + Math.max(1, research)

    width: parent.width; height: 56 * Theme.unit
    tone: Theme.green.bright
    answersTo: research

    Reading { id: picked; name: "ResearchLaboratory.RUpicker" }
    Reading { id: idle; name: "ResearchLaboratory.Idle" }
    Reading { id: level; name: card.of + "Level" }
    Reading { id: levels; name: card.of + "MaxLevel" }
    Reading { id: left; name: "TextHandlerResearch.RLRU" + Math.max(1, card.research) + "RPLeftText" }

    Item {
        visible: card.research > 0
        x: 16 * Theme.unit; y: 8 * Theme.unit
        width: parent.width - 2 * x

        Words { reading: card.of + "Name"; size: 14; font.bold: true; width: step.x - 8 * Theme.unit; height: 16 * Theme.unit }
        Small { id: step; text: "LEVEL " + (level.value + 1) + " OF " + levels.value; color: card.tone; anchors.right: parent.right }
        Bar { reading: card.of + "Fill"; tone: card.tone; y: 20 * Theme.unit; width: parent.width }
        Small { text: left.value + " LEFT"; color: Theme.ink; y: time.y; width: time.x - 8 * Theme.unit }
        Small { id: time; reading: card.of + "TimeText"; y: 26 * Theme.unit; anchors.right: parent.right }
    }
    Item {
        visible: card.research === 0
        anchors.fill: parent

        Picture {
            id: sign
            name: idle.value ? "hourglass" : "check"
            tone: idle.value ? Theme.token : card.tone
            x: 12 * Theme.unit; y: 16 * Theme.unit
            width: 24 * Theme.unit; height: width
        }
        Column {
            x: 44 * Theme.unit
            width: parent.width - x - 16 * Theme.unit
            spacing: 2 * Theme.unit
            anchors.verticalCenter: parent.verticalCenter
            Words { text: idle.value ? "NO RESEARCH IS RUNNING" : "ALL RESEARCH IS FINISHED"; size: 14; color: sign.tone; font.bold: true; width: parent.width }
            Small { text: idle.value ? "THE POINTS WAIT UNTIL YOU PICK ONE" : "THERE IS NOTHING LEFT TO FIND OUT"; width: parent.width }
        }
    }

    component Small: Caption {
        height: 16 * Theme.unit
        font.letterSpacing: 0.5 * Theme.unit
    }
}
