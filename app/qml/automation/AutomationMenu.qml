import QtQuick
import Quorbs

// The automations, and the main switch without which none of them buys anything.
Page {
    id: page

    readonly property bool runs: isOn.value
    readonly property var items: listed.list
    // Of a card: all are in sight at once if there is any way
    readonly property real share: Math.floor((scroll.height - 12 * Theme.unit) / Math.ceil(items.length / 2)) - 8 * Theme.unit
    readonly property real cardHeight: share < 68 * Theme.unit ? 76 * Theme.unit : Math.min(share, 104 * Theme.unit)

    onEnabledChanged: guard.restart()

    Reading { id: isOn; name: "AutomationManager.IsOn" }
    Reading { id: any; name: "AutomationManager.AnyPurchased" }
    Reading { id: someAreOff; name: "AutomationManager.SomeAreOff" }
    Reading { id: tab; name: "AutomationManager.Tab" }
    Reading { id: listed; name: "AutomationManager.ItemsListed" }

    Column {
        id: head
        x: 12 * Theme.unit
        width: parent.width - 2 * x
        spacing: 8 * Theme.unit

        Card {
            width: parent.width; height: 60 * Theme.unit
            tone: page.tones.bright
            answersTo: page.runs
            border.color: page.runs ? page.tones.bright : Theme.cardEdge

            Picture {
                name: "automation"
                tone: page.runs ? page.tones.bright : Theme.quiet
                x: 16 * Theme.unit
                width: 32 * Theme.unit; height: width
                anchors.verticalCenter: parent.verticalCenter
            }
            Column {
                x: 60 * Theme.unit
                width: parent.width - x - (enable.visible ? 156 : 72) * Theme.unit
                anchors.verticalCenter: parent.verticalCenter
                Heading { reading: "AutomationManager.AutomationStatusText"; size: 22; color: page.runs ? page.tones.bright : Theme.alert }
                Prose {
                    text: {
                        if (!any.value)
                            return page.runs ? "Buy one below." : "Buy one below, then tap here."
                        return !page.runs ? "Nothing is bought. Tap to start." : someAreOff.value ? "Not all are on." : "Buys on every tick."
                    }
                    size: 12
                    color: Theme.quiet
                    width: parent.width
                }
            }
            Switch {
                id: main
                on: page.runs
                tap: "AutomationManager.ToggleAutomation"
                tones: page.tones
                x: 16 * Theme.unit
                width: parent.width - 2 * x; height: parent.height
            }
            TextButton {
                id: enable
                visible: page.runs && someAreOff.value
                text: "ALL ON"
                size: 12
                tap: "AutomationManager.EnableAllAutomations"
                look: Button.Plain
                x: parent.width - width - 76 * Theme.unit
                width: 72 * Theme.unit; height: 44 * Theme.unit
                anchors.verticalCenter: parent.verticalCenter
            }
        }
        Row {
            width: parent.width
            spacing: 8 * Theme.unit
            Column {
                id: balance
                width: 120 * Theme.unit
                Caption { text: "QUORBS"; color: Theme.home.bright; topPadding: 8 * Theme.unit }
                Words { reading: "TextHandler.PlayerQuorbsText"; size: 22; font.bold: true; width: parent.width }
            }
            Way { to: "ShipLoadsoutsView"; width: parent.width - balance.width - parent.spacing }
        }
    }
    Tabs {
        id: tabs
        sections: "AutomationTab"
        count: 4
        current: tab.value
        tones: page.tones
        y: head.height + 8 * Theme.unit
        onChosen: scroll.toTop()
    }
    Scroll {
        id: scroll
        y: tabs.y + tabs.height
        width: parent.width; height: parent.height - y
        tones: page.tones
        Grid {
            id: grid
            width: parent.width
            columns: 2
            spacing: 8 * Theme.unit
            Repeater {
                model: page.items
                AutomationCard {
                    required property int modelData
                    item: modelData
                    runs: page.runs
                    tones: page.tones
                    width: Math.floor((grid.width - grid.spacing) / 2)
                    height: page.cardHeight
                }
            }
        }
    }
    Guard { id: guard; anchors.fill: scroll }
}
