import QtQuick
import Quorbs

// How far a ship has evolved, in words and as a row of lights.
Row {
    id: row

    property int ship
    property alias text: words.text
    property bool lit: true // or in words alone
    readonly property color tone: Theme.ships[ship].bright

    spacing: 4 * Theme.unit
    x: Math.round((parent.width - width) / 2)

    Reading { id: stage; name: "FleetManager.Ship" + row.ship + "Stage" }
    Reading { id: stages; name: "FleetManager.Ship" + row.ship + "MaxEvo" }

    Caption { id: words; color: row.tone; font.letterSpacing: Theme.unit; rightPadding: 4 * Theme.unit }
    Repeater {
        model: row.lit ? stages.value : 0
        Rectangle {
            required property int index
            width: 8 * Theme.unit; height: width
            radius: width / 2
            anchors.verticalCenter: words.verticalCenter
            color: row.tone
            opacity: index < stage.value ? 1 : 0.35
        }
    }
}
