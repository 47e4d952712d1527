import QtQuick
import Quorbs

// A ship and her loadout: where in the list in use she is, its switch, and the way to her page.
Button {
    id: row

    property int ship
    readonly property string own: "AutomationManager.Ship" + ship + "Loadout"
    readonly property var list: progress.value // how many installs are bought, and planned
    readonly property bool plans: list.planned > 0
    readonly property bool works: plans && !over.value

    look: closed.value ? Button.Closed : Button.Plain
    tap: "AutomationManager.OnShip" + ship + "LoadoutOpen"
    tones: Theme.ships[ship]
    radius: 14 * Theme.unit

    Reading { id: closed; name: row.own + "Overlay" }
    Reading { id: progress; name: row.own + "ProgressText" }
    Reading { id: over; name: row.own + "IsOver" }
    Reading { id: unsaved; name: row.own + "UnsavedNotification" }
    Reading { id: stage; name: "FleetManager.Ship" + row.ship + "Stage" }

    Picture {
        name: "ship-" + row.ship + "-" + Number(stage.value)
        tone: row.tones.bright
        opacity: closed.value ? 0.3 : 1
        width: Math.round(height / 1.36); height: row.height - 12 * Theme.unit
        x: Math.round(36 * Theme.unit - width / 2); y: 12 * Theme.unit
    }
    Column {
        x: 72 * Theme.unit
        width: (closed.value ? lock.x : toggle.x) - x - 12 * Theme.unit
        spacing: 4 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
        Words {
            reading: "NavigationManager.SelectedShipView" + row.ship + "Title"
            size: closed.value ? 12 : 14
            color: row.ink
            font { bold: true; letterSpacing: Theme.unit }
            width: parent.width
        }
        Caption {
            text: closed.value || (unsaved.value ? "CHANGES NOT APPLIED" : row.works ? "NEXT: " + (row.list.bought + 1) + " OF " + row.list.planned
                : row.plans ? "DONE FOR THIS LOOP" : "TAP TO PLAN")
            color: closed.value ? Theme.quiet : unsaved.value ? Theme.token : row.plans ? Theme.quiet : row.tones.bright
            font.letterSpacing: 0.5 * Theme.unit
            fontSizeMode: Text.FixedSize
            wrapMode: Text.WordWrap
            width: parent.width
        }
        Bar { visible: !closed.value && row.works; part: row.list.bought / row.list.planned; tone: row.tones.bright; color: Theme.low; width: parent.width }
    }
    LoadoutSwitch { id: toggle; visible: !closed.value; ship: row.ship; x: parent.width - width - 12 * Theme.unit; height: parent.height }
    Picture {
        id: lock
        visible: closed.value
        name: "lock"
        tone: Theme.faint
        width: 16 * Theme.unit; height: width
        x: parent.width - width - 16 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
    }
}
