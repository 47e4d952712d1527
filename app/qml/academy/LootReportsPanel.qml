import QtQuick
import Quorbs

// What missions have brought home, each kind in a slot of its own with what the player has of it.
Page {
    id: page

    readonly property bool waits: waiting.value > 0

    onWaitsChanged: guard.restart()

    Reading { id: projects; name: "NavigationManager.ProjectsPanelWaits" } // that can be begun with it
    Reading { id: waiting; name: "TextHandlerSpaceAcademy.LootReportClaimableReportsText" }

    Hero {
        id: hero
        caption: page.waits ? "KINDS OF LOOT WAIT" : "LOOT"
        text: page.waits ? waiting.value : "ALL TAKEN"
        answersTo: text
        tone: page.tones.bright
        detail: page.waits ? "Tap one, or take all at once" : "Missions bring home more"
        height: 92 * Theme.unit
    }
    Scroll {
        id: scroll
        y: hero.height
        width: page.width; height: parent.height - y
        tones: page.tones

        // Currencies, and then the finds of one planet a row
        Repeater {
            model: [[1, 2, 3], [4, 5, 6], [7, 8, 9], [12, 10, 11]]
            Row {
                id: row

                required property var modelData

                visible: first.known || second.known || third.known
                spacing: 8 * Theme.unit
                Slot { id: first; kind: row.modelData[0] }
                Slot { id: second; kind: row.modelData[1] }
                Slot { id: third; kind: row.modelData[2] }
            }
        }
        foot: Item {
            width: parent.width; height: 56 * Theme.unit
            TextButton {
                visible: page.waits
                text: "CLAIM ALL"
                size: 17
                main: true
                tap: "Inventory.ClaimAllLootReports"
                tones: page.tones
                anchors.fill: parent
            }
            Way { visible: !page.waits; to: projects.value > 0 ? "ProjectsPanel" : "MissionOverview"; anchors.fill: parent }
            Guard { id: guard; anchors.fill: parent }
        }
    }
    Guard { anchors.fill: parent }

    // Covered until missions have brought some home, as in the inventory.
    component Slot: RewardButton {
        id: slot

        property int kind
        readonly property string of: "Inventory.Loot" + kind
        readonly property string texts: "TextHandlerSpaceAcademy."
        readonly property bool known: kind <= 3 || waits || unlocked.value
        readonly property real landed: waits ? 0 : 1 - glow // how far the loot is on its way to the stock
        property string loot

        sign: named.value
        waits: box.value
        taken: !waits
        framed: true
        landsHere: true
        tap: "Inventory.ClaimLoot" + kind
        width: Math.floor((scroll.width - 40 * Theme.unit) / 3)
        height: Math.floor(Math.max(84 * Theme.unit, Math.min(0.85 * width, scroll.height / 4 - 26 * Theme.unit))) // all in sight

        Reading { id: named; name: slot.of + "Sign" }
        Reading { id: box; name: "Inventory.LootReportBox" + slot.kind }
        Reading { id: unlocked; name: "Inventory.Stock" + slot.kind + "Unlocked" }
        Reading {
            name: slot.texts + "LootReport" + slot.kind + "Text"
            onValueChanged: if (value) slot.loot = "+" + value
        }

        Column {
            visible: !slot.known
            spacing: 4 * Theme.unit
            anchors.centerIn: parent
            Picture { name: "lock"; tone: Theme.faint; width: 16 * Theme.unit; height: width; anchors.horizontalCenter: parent.horizontalCenter }
            Prose { text: "Not found yet"; size: 12; color: Theme.quiet }
        }
        Picture {
            visible: slot.known
            name: slot.sign
            tone: slot.tones.bright
            opacity: slot.waits ? 1 : 0.7
            width: 24 * Theme.unit; height: width
            x: 10 * Theme.unit; y: 10 * Theme.unit
        }
        Words {
            visible: slot.landed < 1
            text: slot.loot
            size: 17
            color: slot.tones.bright
            opacity: 1 - slot.landed * slot.landed
            font.bold: true
            x: Math.round((40 - 28 * slot.landed) * Theme.unit)
            y: Math.round(10 * Theme.unit + (stock.y - 10 * Theme.unit) * slot.landed)
            width: slot.width - 48 * Theme.unit; height: 24 * Theme.unit
        }
        Figure {
            id: stock
            visible: slot.known
            reading: slot.texts + "Stock" + slot.kind + "Text"
            size: 14
            tone: slot.tones.bright
            x: 12 * Theme.unit; y: name.y - height
            width: slot.width - 20 * Theme.unit; height: 20 * Theme.unit
        }
        Words {
            id: name
            visible: slot.known
            reading: slot.of + "Name"
            color: Theme.quiet
            font.family: Theme.sentences
            x: 12 * Theme.unit; y: slot.height - height - 8 * Theme.unit
            width: slot.width - 20 * Theme.unit; height: 16 * Theme.unit
        }
    }
}
