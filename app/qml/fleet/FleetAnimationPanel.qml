import QtQuick
import Quorbs

// The reward for a construction or an evolution: she takes shape before the player's eyes, then says what she brings.
Place {
    id: panel

    readonly property int ship: announced.value
    readonly property int stage: reached.value
    readonly property bool main: true // all of it is the button
    property real part

    function press() { Ui.tap("NavigationManager.Back") }

    tones: Theme.ships[ship]

    Reading { id: announced; name: "FleetAnimation.Ship" }
    Reading { id: reached; name: "FleetAnimation.Stage" }

    SequentialAnimation on part {
        PauseAnimation { duration: 200 }
        NumberAnimation { from: 0; to: 1; duration: 700; easing.type: Easing.InOutSine }
    }

    Words {
        text: panel.title
        size: 28
        font { bold: true; letterSpacing: 4 * Theme.unit }
        width: parent.width - 40 * Theme.unit
        horizontalAlignment: Text.AlignHCenter
        x: 20 * Theme.unit; y: Math.round(parent.height * 0.08)
    }
    Ship {
        ship: panel.ship
        stage: panel.stage
        before: panel.stage - 1
        part: panel.part
        burns: true
        width: parent.width
        height: Math.round(parent.height * 0.52)
        y: Math.round(parent.height * 0.17)
    }
    Column {
        visible: panel.part === 1
        width: parent.width - 40 * Theme.unit
        x: 20 * Theme.unit
        y: Math.round(parent.height * 0.73 + rise * Theme.unit)
        spacing: 4 * Theme.unit
        property real rise
        NumberAnimation on rise { running: panel.part === 1; from: 16; to: 0; duration: 160; easing.type: Easing.OutCubic }

        Caption { reading: "FleetAnimation.DescText"; size: 12; anchors.horizontalCenter: parent.horizontalCenter }
        Words {
            reading: "FleetAnimation.NewBonusText"
            size: 44
            color: panel.tones.bright
            font.bold: true
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
        }
    }
    Caption {
        visible: panel.part === 1
        text: "TAP TO CONTINUE"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 24 * Theme.unit }
    }
    Touch { onClicked: panel.press() }
    Guard { lasts: 1000; anchors.fill: parent } // until the words are there
}
