import QtQuick
import Quorbs

// What the player has done so far. All that stands under the choice of a period belongs to that period.
Page {
    id: page

    property string period: "AllTime"
    readonly property bool now: period === "Current"
    readonly property bool ever: period === "AllTime"
    readonly property var periods: met.value.split(" ")
    readonly property var names: ({
        Current: "NOW",
        ThisLoop: "THIS LOOP",
        LastLoop: "LAST LOOP",
        ThisConstruction: "THIS\nCONSTRUCTION",
        LastConstruction: "LAST\nCONSTRUCTION",
        AllTime: "ALL TIME",
    })

    Reading { id: met; name: "TextHandler.StatsPeriods" }
    Reading { id: listed; name: "TextHandler.StatMarksListed" }
    Reading { id: tech; name: "FleetManager.Ship2EverBuilt" }
    Reading { id: automation; name: "FleetManager.Ship4EverBuilt" }
    Reading { id: mines; name: "FleetManager.Ship5EverBuilt" }
    Reading { id: studies; name: "FleetManager.Ship6EverBuilt" }
    Reading { id: academy; name: "FleetManager.Ship7EverBuilt" }
    Reading { id: ouroboros; name: "FleetManager.Ship8EverBuilt" } // she makes the other ships forgotten, not their figures
    Reading { id: name; name: "TextHandler.StatsAccountName" }
    Reading { id: since; name: "TextHandler.StatsFirstTimeOpened" }

    Scroll {
        anchors.fill: parent
        tones: Theme.player

        Hero {
            caption: "TIME PLAYED"
            reading: "TextHandler.StatsActivePlay"
            detail: "by " + name.value + " since " + since.value
            tone: Theme.player.bright
            topPadding: 4 * Theme.unit; bottomPadding: topPadding
        }
        Grid {
            id: grid
            columns: page.periods.length % 3 && page.periods.length < 5 ? 2 : 3
            spacing: 4 * Theme.unit
            Repeater {
                model: page.periods
                Option {
                    required property string modelData
                    text: page.names[modelData] || ""
                    size: grid.columns === 2 ? 12 : 10
                    tones: Theme.player
                    current: page.period === modelData
                    width: Math.floor((grid.parent.width + grid.spacing) / grid.columns - grid.spacing)
                    onChosen: page.period = modelData
                }
            }
        }
        Group {
            Counter { name: "Quorbs"; of: "Quorbs" }
            Counter { name: "Ticks"; of: "Ticks" }
            Counter { name: "Tech upgrades"; of: "TechUpgrades" }
            Entry { visible: page.now && tech.value; name: "Tech upgrades"; reading: "TextHandler.StatsTechUpgradesThisLoopText" }
            Entry { visible: page.now; name: "Level"; reading: "TextHandler.StatsPlayerLevel" }
            Entry { visible: page.now; name: "Length of a tick"; reading: "TextHandler.StatsTicksSpeedText" }
            Entry { visible: page.ever && (automation.value || ouroboros.value); name: "Automations acquired"; reading: "TextHandler.AutomationsAcquiredText" }
            Entry { visible: page.ever; name: "Level points gained"; reading: "TextHandler.StatsLPGained" }
            Entry { visible: page.ever; name: "Diamonds gained"; reading: "TextHandler.StatsDiamondsGained" }
            Entry { visible: page.ever; name: "Tokens gained"; reading: "TextHandler.StatsTokensGained" }
        }
        Group {
            visible: page.periods.includes("ThisLoop")
            Counter { name: page.now ? "Mod points to bank" : "Mod points banked"; of: "ModPoints" }
            Counter { name: "Loops filled by Quorbs"; of: "QuorbLoops" }
            Counter { name: "Loops filled by ticks"; of: "TickLoops" }
            Counter { name: "Modifier levels"; of: "LoopModLevels" }
        }
        Group {
            visible: mines.value || ouroboros.value
            Counter { name: page.now ? "Shards" : "Shards mined"; of: "Shards" }
            Counter { name: "Mining operations"; of: "Operations" }
        }
        Group {
            visible: studies.value || ouroboros.value
            Counter { name: page.now ? "Research points" : "Research points gained"; of: "ResearchPoints" }
            Counter { name: "Research levels"; of: "ResearchLevels" }
            Counter { name: "Bio-scientists"; of: "Scientists" }
            Counter { name: "Equipment rating"; of: "EquipmentRating" }
            Counter { name: "Quantum tech rating"; of: "QuantumTech" }
        }
        Group {
            visible: academy.value || ouroboros.value
            Counter { name: page.now ? "Academy points" : "Academy points gained"; of: "AcademyPoints" }
        }
        Group {
            visible: page.now || page.ever
            Item {
                width: parent.width; height: 28 * Theme.unit
                Caption { text: page.now ? "OWNED" : "FIRST UNLOCKED"; x: 0.68 * parent.width - width; y: 8 * Theme.unit }
                Caption { text: page.now ? "BOUGHT" : "IN ALL"; x: parent.width - width; y: 8 * Theme.unit }
            }
            Repeater {
                model: listed.value
                MarkLine { required property int index; mk: "MK" + (index + 1) }
            }
        }
    }

    component Counter: Entry {
        property string of

        reading: "TextHandler.Stats" + of + page.period + "Text"
    }
    component MarkLine: Item {
        id: line

        property string mk
        readonly property string stat: "TextHandler.Stat" + mk

        visible: known.value || page.ever
        width: parent.width; height: 32 * Theme.unit

        Reading { id: known; name: line.stat + "EverOwned" }

        Caption { text: line.mk; color: known.value ? Theme.player.bright : Theme.quiet; height: parent.height }
        Words {
            reading: line.stat + (page.now ? "CurrentAmountText" : "FirstTimeUnlockedText")
            size: page.now ? 14 : 12
            color: page.now ? Theme.ink : Theme.quiet
            font.bold: page.now
            x: 40 * Theme.unit
            width: 0.68 * parent.width - x; height: parent.height
            horizontalAlignment: Text.AlignRight
        }
        Words {
            visible: known.value
            reading: line.stat + (page.now ? "CurrentManuallyPurchasedText" : "AllTimeText")
            size: 14
            font.bold: true
            x: parent.width - width
            width: 0.29 * parent.width; height: parent.height
            horizontalAlignment: Text.AlignRight
        }
    }
}
