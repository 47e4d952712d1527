import QtQuick
import Quorbs

// Writes a ship's list: each tap on an install puts it at the end. Nothing moves under a thumb that taps a hundred times.
Page {
    id: page

    readonly property string ship: "Ship" + number
    readonly property string tree: tree.value
    readonly property string manager: "AutomationManager."
    readonly property bool plans: undone.value > 0

    onEnabledChanged: if (enabled) guard.restart() // an answer or a sheet has gone

    Reading { id: tree; name: "FleetManager." + page.ship + "Tree" }
    Reading { id: unsaved; name: page.manager + page.ship + "LoadoutUnsavedNotification" }
    Reading { id: over; name: page.manager + page.ship + "LoadoutIsOver" }
    Reading { id: used; name: page.manager + "ThisLoadoutIsInUse" }
    Reading { id: planned; name: page.manager + "RUCountText2" }
    Reading { id: undone; name: page.manager + "UndoCount" } // by the next undo

    Scroll {
        id: scroll
        anchors.fill: parent
        tones: page.tones

        Item {
            width: parent.width; height: 44 * Theme.unit
            Column {
                width: toggle.x - 12 * Theme.unit
                spacing: 2 * Theme.unit
                anchors.verticalCenter: parent.verticalCenter
                Figure { text: planned.value; size: 17; tone: page.tones.bright; width: parent.width }
                Caption {
                    text: unsaved.value ? "CHANGES NOT APPLIED"
                        : !page.plans ? "TAP WHAT TO BUY FIRST"
                        : !used.value ? "NOT IN USE"
                        : !toggle.on ? "SWITCH ON TO BUY"
                        : !toggle.runs ? "AUTOMATION IS OFF" : over.value ? "DONE FOR THIS LOOP" : "APPLIED"
                    color: unsaved.value ? Theme.token : page.plans && toggle.on && toggle.runs ? Theme.quiet : page.tones.bright
                    font.letterSpacing: 0.5 * Theme.unit
                    width: parent.width
                }
            }
            LoadoutSwitch { id: toggle; ship: page.number; x: clear.x - width - 12 * Theme.unit }
            TextButton {
                id: clear
                text: "CLEAR"
                look: page.plans ? Button.Plain : Button.Unpaid
                tap: page.manager + "Clear" + page.ship + "Loadout"
                size: 12
                width: 64 * Theme.unit; height: 44 * Theme.unit
                x: parent.width - width
            }
        }
        LoadoutSlots { tones: page.tones; width: parent.width }
        Grid {
            id: grid

            readonly property real room: scroll.height - 224 * Theme.unit // beside all else
            readonly property real row: Math.max(48 * Theme.unit, Math.min(96 * Theme.unit, Math.floor((room + rowSpacing) / 6) - rowSpacing))
            readonly property real column: Math.floor((scroll.width - 24 * Theme.unit - columnSpacing) / 2)

            columns: 2
            columnSpacing: 8 * Theme.unit
            rowSpacing: (scroll.height < 600 * Theme.unit ? 4 : 8) * Theme.unit
            Repeater {
                model: page.tree ? Counts.Installs : 0
                LoadoutInstall {
                    required property int index
                    ship: page.number; tree: page.tree; install: index + 1
                    width: grid.column; height: grid.row
                }
            }
            Way {
                to: "LoadoutInfo"
                look: page.plans ? Button.Plain : Button.Unpaid
                tap: page.plans ? page.manager + "OnOpenPromptButton" : ""
                width: grid.column; height: grid.row
            }
        }
        foot: [
            Row {
                spacing: 8 * Theme.unit
                width: parent.width
                Repeater {
                    model: ["x1", "x5", "x10", "Max"]
                    Option {
                        required property string modelData
                        required property int index
                        text: modelData === "Max" ? "MAX" : modelData
                        current: chosen.value
                        tap: page.manager + "SetLoadoutBulk" + modelData
                        tones: page.tones
                        width: (parent.width - 24 * Theme.unit) / 4
                        Reading { id: chosen; name: page.manager + "BulkButton" + (index + 1) }
                    }
                }
            },
            Pair {
                TextButton {
                    text: "UNDO " + (undone.value || "")
                    look: page.plans ? Button.Plain : Button.Unpaid
                    tap: page.manager + "Undo" + page.ship + "Loadout"
                    width: parent.half
                }
                TextButton {
                    text: "APPLY"
                    look: unsaved.value ? Button.Lit : Button.Unpaid
                    tap: page.manager + "Apply" + page.ship + "Loadout"
                    tones: page.tones
                    main: true
                    width: parent.half
                }
            }
        ]
    }
    Guard { id: guard; anchors.fill: parent }
}
