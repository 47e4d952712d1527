import QtQuick
import Quorbs

// The research that the points drain into, or that there is none, and what the last one has brought.
Card {
    id: card

    property bool roomy
    readonly property int air: (roomy ? 4 : 0) * Theme.unit // around and between its lines
    readonly property int research: picked.value
    readonly property string of: "ResearchLaboratory.RU" + Math.max(1, research)

    width: parent.width; height: 56 * Theme.unit + 4 * air
    tone: Theme.green.bright
    answersTo: research

    Reading { id: picked; name: "ResearchLaboratory.RUpicker" }
    Reading { id: idle; name: "ResearchLaboratory.Idle" }
    Reading { id: reached; name: "ResearchLaboratory.JustReachedText" }
    Reading { id: level; name: card.of + "Level" }
    Reading { id: levels; name: card.of + "MaxLevel" }
    Reading { id: left; name: "TextHandlerResearch.RLRU" + Math.max(1, card.research) + "RPLeftText" }

    Item {
        visible: card.research > 0
        x: 12 * Theme.unit; y: 4 * Theme.unit + card.air
        width: parent.width - 2 * x

        Words { reading: card.of + "Name"; size: 14; font.bold: true; width: step.x - 8 * Theme.unit; height: 16 * Theme.unit }
        Small { id: step; text: "TO LEVEL " + (level.value + 1) + " OF " + levels.value; color: card.tone; y: 2 * Theme.unit; anchors.right: parent.right }
        Gain { reading: card.of + "GainText"; color: Theme.quiet; y: 18 * Theme.unit + card.air }
        Small { id: owed; text: left.value + " LEFT"; color: Theme.orange.bright; y: time.y; width: 92 * Theme.unit }
        BarLeft { reading: card.of + "Fill"; x: owed.width + 4 * Theme.unit; y: time.y + 4 * Theme.unit; width: time.x - x - 4 * Theme.unit }
        Small { id: time; reading: card.of + "TimeText"; x: parent.width - width; y: 34 * Theme.unit + 2 * card.air; width: 84 * Theme.unit; horizontalAlignment: Text.AlignRight }
    }
    Item {
        visible: card.research === 0
        anchors.fill: parent

        Picture {
            id: sign
            name: idle.value && !reached.value ? "hourglass" : "check"
            tone: name === "check" ? card.tone : Theme.token
            x: 12 * Theme.unit; y: (parent.height - height) / 2
            width: 24 * Theme.unit; height: width
        }
        Column {
            x: 44 * Theme.unit
            width: parent.width - x - 12 * Theme.unit
            spacing: 2 * Theme.unit + card.air
            anchors.verticalCenter: parent.verticalCenter

            Words {
                text: reached.value || (idle.value ? "NO RESEARCH IS RUNNING" : "ALL RESEARCH IS FINISHED")
                size: 14
                color: sign.tone
                font.bold: true
                width: parent.width; height: 16 * Theme.unit
            }
            Gain { reading: "ResearchLaboratory.JustGainedText"; visible: text }
            Small {
                text: !idle.value ? "THERE IS NOTHING LEFT TO FIND OUT" : reached.value ? "PICK THE NEXT RESEARCH" : "THE POINTS WAIT UNTIL YOU PICK ONE"
                color: idle.value && reached.value ? Theme.token : Theme.quiet
                width: parent.width
            }
        }
    }

    component Small: Caption {
        height: 12 * Theme.unit
        font.letterSpacing: 0.25 * Theme.unit
    }
    component Gain: Words {
        font.family: Theme.sentences
        width: parent.width; height: 14 * Theme.unit
    }
}
