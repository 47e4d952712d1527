import QtQuick
import Quorbs

// All units of a kind become what they have evolved to. It closes by itself.
Celebration {
    id: panel

    readonly property int unit: evolved.value || 1
    readonly property string by: "Personnel.Unit" + unit
    property real change

    tones: Theme.orange
    middle: view.height / 2

    Reading { id: evolved; name: "SpaceAcademyMain.EvolvedUnit" }
    Reading { id: stage; name: panel.by + "Evo" }
    Reading { id: next; name: "Personnel.Unit" + (panel.unit % Counts.Units + 1) + "Name" }

    SequentialAnimation on change {
        PauseAnimation { duration: 300 }
        NumberAnimation { from: 0; to: 1; duration: 700; easing.type: Easing.InOutSine }
    }

    Unveiling {
        id: view
        craft: "unit-" + panel.unit
        stage: stage.value
        before: Math.max(0, stage.value - 1)
        part: panel.change
        tone: panel.tones.bright
        width: Math.min(parent.width, Math.round(0.42 * panel.height)); height: width
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Column {
        width: parent.width
        spacing: 4 * Theme.unit

        Words { reading: panel.by + "Name"; size: 22; font { bold: true; letterSpacing: 2 * Theme.unit } width: parent.width; horizontalAlignment: Text.AlignHCenter }
        Row {
            spacing: 4 * Theme.unit
            anchors.horizontalCenter: parent.horizontalCenter
            Repeater {
                model: 5
                Picture {
                    required property int index
                    name: "levelPoint"
                    tone: index < stage.value - (panel.change < 1) ? panel.tones.bright : Theme.raised
                    width: 24 * Theme.unit; height: width
                }
            }
        }
        Words {
            reading: panel.by + "EvoGain"
            size: 44
            color: panel.tones.bright
            font.bold: true
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
        }
        Caption { text: "POWER FOR EACH OF THEM"; size: 12; anchors.horizontalCenter: parent.horizontalCenter }
        Caption {
            visible: stage.value == 1 && panel.unit < 4
            text: "YOU CAN NOW PRINT " + next.value
            size: 12
            color: Theme.ink
            width: parent.width
            topPadding: 8 * Theme.unit
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
