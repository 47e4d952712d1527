import QtQuick
import Quorbs

// The list that is being written, line by line.
Sheet {
    id: sheet

    readonly property int ship: Math.max(1, selected.value)
    readonly property var steps: plan.list

    Reading { id: selected; name: "AutomationManager.ShipSelected" }
    Reading { id: plan; name: "AutomationManager.Ship" + sheet.ship + "LoadoutPromptText" }
    Reading { id: hasSurplus; name: "AutomationManager.PlanHasSurplus" }

    Caption { reading: "AutomationManager.RUCountText"; color: sheet.tones.bright; width: parent.width; height: 24 * Theme.unit; verticalAlignment: Text.AlignTop }
    Prose {
        id: surplus
        visible: hasSurplus.value
        text: "What is above a maximum is passed over in this loop."
        color: Theme.quiet
        width: parent.width
        bottomPadding: 8 * Theme.unit
    }
    Item {
        width: parent.width
        height: Math.min((24 * sheet.steps.length + 4) * Theme.unit, sheet.highest - 88 * Theme.unit - (surplus.visible ? surplus.height : 0))
        List {
            anchors { leftMargin: -12 * Theme.unit; rightMargin: -12 * Theme.unit }
            count: sheet.steps.length
            row: Item {
                required property int number

                width: ListView.view.width; height: 16 * Theme.unit
                Words { text: number + "."; color: Theme.quiet; width: 28 * Theme.unit; horizontalAlignment: Text.AlignRight }
                Words { text: sheet.steps[number - 1] ?? ""; x: 36 * Theme.unit; width: parent.width - x }
            }
        }
    }
}
