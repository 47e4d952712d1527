import QtQuick
import Quorbs

// What the player has done so far. All that stands under the choice of a period belongs to that period.
Page {
    id: page

    property string period: "AllTime"
    readonly property bool now: period === "Current"
    readonly property bool ever: period === "AllTime"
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
            columns: met.list.length % 3 && met.list.length < 5 ? 2 : 3
            spacing: 4 * Theme.unit
            Repeater {
                model: met.list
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
        Section {
            of: "General"
            Entry { visible: page.now && tech.value; name: "Tech upgrades"; reading: "TextHandler.StatsTechUpgradesThisLoopText" }
            Entry { visible: page.now; name: "Level"; reading: "TextHandler.StatsPlayerLevel" }
            Entry { visible: page.now; name: "Length of a tick"; reading: "TextHandler.StatsTicksSpeedText" }
            Entry { visible: page.ever && (automation.value || ouroboros.value); name: "Automations acquired"; reading: "TextHandler.AutomationsAcquiredText" }
            Entry { visible: page.ever; name: "Level points gained"; reading: "TextHandler.StatsLPGained" }
            Entry { visible: page.ever; name: "Diamonds gained"; reading: "TextHandler.StatsDiamondsGained" }
            Entry { visible: page.ever; name: "Tokens gained"; reading: "TextHandler.StatsTokensGained" }
        }
        Section { of: "Loop" }
        Section { of: "Mining" }
        Section { of: "Research" }
        Section { of: "Academy" }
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

    // What the core counts over the periods.
    component Section: Group {
        id: section

        property string of
        readonly property Reading open: Reading { name: "TextHandler.Stats" + section.of + "Open" }
        readonly property Reading listed: Reading { name: "TextHandler.Stats" + section.of + "Lines" }

        visible: open.value

        Repeater {
            model: section.listed.list
            Entry {
                required property var modelData
                name: page.now ? modelData.captionNow : modelData.caption
                reading: "TextHandler.Stats" + modelData.name + page.period + "Text"
            }
        }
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
