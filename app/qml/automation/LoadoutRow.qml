import QtQuick
import Quorbs

// A ship and her loadout: how much of the list in use is bought, its switch, and the way to her page.
Loader {
    id: row

    property int ship
    readonly property var tones: Theme.ships[ship]
    readonly property string own: "AutomationManager.Ship" + ship + "Loadout"

    height: 56 * Theme.unit
    sourceComponent: closed.value ? closedRow : openRow

    Reading { id: closed; name: row.own + "Overlay" }
    Reading { id: title; name: "NavigationManager.SelectedShipView" + row.ship + "Title" }
    Reading { id: stage; name: "FleetManager.Ship" + row.ship + "Stage" }

    Component {
        id: closedRow
        LockedRow { name: title.value; text: closed.value }
    }
    Component {
        id: openRow
        Button {
            id: way

            look: Button.Plain
            tap: "AutomationManager.OnShip" + row.ship + "LoadoutOpen"
            tones: row.tones

            Reading { id: progress; name: row.own + "ProgressText" }
            Reading { id: unsaved; name: row.own + "UnsavedNotification" }

            Picture {
                name: "ship-" + row.ship + "-" + Number(stage.value)
                tone: row.tones.bright
                width: 36 * Theme.unit; height: 48 * Theme.unit
                x: 8 * Theme.unit; y: 4 * Theme.unit
            }
            Column {
                x: 56 * Theme.unit
                width: toggle.x - x - 28 * Theme.unit
                spacing: 4 * Theme.unit
                anchors.verticalCenter: parent.verticalCenter
                Words { text: title.value; size: 14; font { bold: true; letterSpacing: Theme.unit } width: parent.width }
                Caption {
                    text: unsaved.value ? "CHANGES NOT APPLIED" : progress.value === "0 / 0" ? "NOTHING PLANNED" : progress.value + " BOUGHT"
                    color: unsaved.value ? Theme.token : Theme.quiet
                    font.letterSpacing: 0.5 * Theme.unit
                    width: parent.width
                }
            }
            LoadoutSwitch { id: toggle; ship: row.ship; x: parent.width - width - 12 * Theme.unit; anchors.verticalCenter: parent.verticalCenter }
        }
    }
}
