import QtQuick
import Quorbs

// The reward for a construction or an evolution: she takes shape before the player's eyes, shines, and says what she brings.
Place {
    id: panel

    readonly property bool main: true // all of it is the button

    function press() { Ui.tap("NavigationManager.Back") }

    tones: Theme.ships[ship.ship]

    Reading { id: announced; name: "FleetAnimation.Ship" }
    Reading { id: reached; name: "FleetAnimation.Stage" }

    Ship {
        id: ship
        ship: announced.value
        stage: reached.value
        before: stage - 1
        part: 0
        burns: true
        isNew: true
        width: parent.width; height: words.y - y
        y: heading.y + heading.height

        SequentialAnimation on part {
            PauseAnimation { duration: 200 }
            NumberAnimation { to: 1; duration: 600; easing.type: Easing.InOutSine }
        }
    }
    Words {
        id: heading
        text: panel.title
        size: 28
        font { bold: true; letterSpacing: 4 * Theme.unit }
        width: parent.width - 40 * Theme.unit
        horizontalAlignment: Text.AlignHCenter
        x: 20 * Theme.unit; y: Math.round(parent.height * 0.08)
    }
    Column {
        id: words
        visible: ship.light > 0
        opacity: ship.light
        width: parent.width - 40 * Theme.unit
        x: 20 * Theme.unit
        y: Math.round(parent.height * 0.78)
        spacing: 4 * Theme.unit

        Caption { reading: "FleetAnimation.DescText"; size: 12; color: Theme.ink; anchors.horizontalCenter: parent.horizontalCenter }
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
        visible: ship.light > 0
        opacity: ship.light
        text: "TAP TO CONTINUE"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 24 * Theme.unit }
    }
    Touch { onClicked: panel.press() }
    Guard { lasts: 1000; anchors.fill: parent } // until the words are there
}
