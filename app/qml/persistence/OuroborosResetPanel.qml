import QtQuick
import Quorbs

// Asks before the Ouroboros ends this construction. Her engines burn once the player has taken the first of two steps.
Panel {
    id: panel

    property bool sure
    readonly property bool low: height < (width < 500 * Theme.unit ? 800 : 700) * Theme.unit // she lies beside the title

    Reading { id: taken; name: "Badges.TakenByReset" }
    Reading { id: kept; name: "Badges.KeptByReset" }

    Item {
        width: parent.width; height: journey.y + journey.height

        Ship {
            id: her
            ship: 8
            burns: panel.sure
            width: panel.low ? 52 * Theme.unit : Math.min(136 * Theme.unit, Math.round(0.15 * panel.height))
            height: Math.round(1.36 * width)
            x: Math.round((parent.width - width) / (panel.low ? 1 : 2)); y: panel.low ? -60 * Theme.unit : 0
            Component.onCompleted: Landmarks.ouroboros = her
        }
        Prose {
            id: journey
            text: "Begin anew? It pays nothing but the journey."
            color: Theme.quiet
            y: panel.low ? 0 : her.height
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
        }
    }
    Side {
        name: "ENDS, WITH ALL THAT IT OPENED"
        tone: Theme.alert
        Thing { picture: "generators"; text: "Quorbs and generators" }
        Thing { picture: "upgrades"; text: "Tech upgrades" }
        Thing { picture: "fleet"; text: "Ships 1 to 7, crews" }
        Thing { picture: "chip"; text: "Installs and evolutions" }
        Thing { picture: "automation"; text: "Automations" }
        Thing { picture: "loadout"; text: "First loadouts" }
        Thing { picture: "levelPoint"; text: "Level and level points" }
        Thing { picture: "modPoint"; text: "Mod points, modifiers" }
        Thing { picture: "shard"; text: "Shards and research" }
        Thing { picture: "academy"; text: "Academy points, units" }
        Thing { picture: "mission"; text: "Missions and mastery" }
        Thing { picture: "material"; text: "Materials, loot to claim" }
        Thing { picture: "tokenium"; text: "Tokenium, exchanges" }
        Thing { picture: "core"; text: "Cores, items and gear" }
        Thing { picture: "project"; text: "Projects, expansions" }
        Thing { picture: "blueprint"; text: "Milestones, blueprints" }
        Thing { picture: "badge"; text: "Badges " + taken.value }
        Thing { picture: "trophy"; text: "LP achievements" }
    }
    Side {
        name: "STAYS"
        tone: Theme.home.bright
        Thing { picture: "ouroboros"; text: "The Ouroboros" }
        Thing { picture: "modPoint"; text: "First, hidden modifier" }
        Thing { picture: "diamond"; text: "Diamonds and tokens" }
        Thing { picture: "priceTag"; text: "All bought in the shops" }
        Thing { picture: "loadout"; text: "The other loadouts" }
        Thing { picture: "arcade"; text: "All of the arcade" }
        Thing { picture: "gift"; text: "Lanes and daily boosts" }
        Thing { picture: "trophy"; text: "Other achievements" }
        Thing { picture: "statistics"; text: "Statistics" }
        Thing { picture: "expansion"; text: "Outpost, open planets" }
        Thing { picture: "tokenium"; text: "Tokenium upgrade" }
        Thing { picture: "badge"; text: "Badges " + kept.value }
    }
    foot: [
        Switch {
            name: "End this construction"
            on: panel.sure
            tones: Theme.red
            onChosen: panel.sure = !panel.sure
            Guard { lasts: 1000; anchors.fill: parent } // the way here may have been below it
        },
        Pair {
            TextButton {
                text: "BEGIN ANEW"
                look: panel.sure ? Button.Lit : Button.Unpaid
                tap: panel.sure ? "OuroborosResetter.PerformOuruborosReset" : ""
                tones: Theme.red
                width: parent.half
            }
            TextButton { text: "NOT YET"; tap: "NavigationManager.Back"; look: Button.Plain; main: true; width: parent.half }
        }
    ]

    component Side: Column {
        property alias name: caption.text
        property alias tone: caption.color
        default property alias things: grid.data

        width: parent.width
        Caption { id: caption; height: 16 * Theme.unit }
        Grid {
            id: grid
            readonly property color tone: caption.color
            columns: width < 480 * Theme.unit ? 2 : 3
            columnSpacing: 8 * Theme.unit
            width: parent.width
        }
    }
    component Thing: Signed {
        size: 12
        tone: parent.tone
        leftPadding: 24 * Theme.unit
        topPadding: 2 * Theme.unit
        width: Math.floor((parent.width + parent.columnSpacing) / parent.columns) - parent.columnSpacing
    }
}
