import QtQuick
import Quorbs

// The gear that raises an install: a small sign in the colour of each piece's set.
Row {
    id: marks

    property int ship
    property int install

    visible: icons.list.length > 0
    spacing: 2 * Theme.unit

    Reading { id: icons; name: "Gear.Ship" + marks.ship + "Install" + marks.install + "FleetIcons" }
    Repeater {
        model: icons.list
        Picture {
            required property string modelData
            name: "gear"
            tone: Theme.gearSets[modelData]
            width: 12 * Theme.unit; height: width
        }
    }
}
