import QtQuick
import Quorbs

// The name of a ship, a line about her, and how far she has evolved.
Item {
    id: head

    property int ship
    property bool back // whether it leads back to her
    property alias line: line.text

    height: 72 * Theme.unit

    Reading { id: stage; name: "FleetManager.Ship" + head.ship + "Stage" }
    Reading { id: stages; name: "FleetManager.Ship" + head.ship + "MaxEvo" }

    BackArrow { visible: head.back; y: 8 * Theme.unit }
    Words {
        id: name
        reading: "FleetManager.Ship" + head.ship + "Name"
        size: 28
        font { bold: true; letterSpacing: 2 * Theme.unit }
        x: (head.back ? 52 : 20) * Theme.unit
        y: 12 * Theme.unit
        width: markers.x - x - 12 * Theme.unit
    }
    Caption {
        id: line
        color: Theme.ships[head.ship].bright
        x: name.x; y: 48 * Theme.unit
        width: parent.width - x - 20 * Theme.unit
    }
    Row {
        id: markers
        spacing: 4 * Theme.unit
        x: Math.round(parent.width - width - 20 * Theme.unit)
        y: 24 * Theme.unit
        Repeater {
            model: stages.value
            Rectangle {
                required property int index
                readonly property bool reached: index < stage.value
                width: 8 * Theme.unit; height: 14 * Theme.unit
                radius: 2 * Theme.unit
                color: reached ? Theme.ships[head.ship].bright : "transparent"
                border { width: Theme.line; color: reached ? Theme.ships[head.ship].bright : Theme.faint }
            }
        }
    }
}
