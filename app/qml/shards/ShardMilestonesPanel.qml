import QtQuick
import Quorbs

// What shards buy.
Page {
    id: page

    // Tiers stand open if all upgrades that the player came with fit the window so. What is unlocked meanwhile folds nothing.
    property int cameWith: unlocked.value
    readonly property bool roomy: 240 + 176 * Math.max(1, cameWith) <= Window.height / Theme.unit
    readonly property string plan: affordable.value === 0 && next.value ? "next at " + next.value
        : affordable.value + (affordable.value > 1 ? " affordable together" : " affordable")
    property var unfolded: ({}) // by upgrade, where the player has chosen

    onEnabledChanged: guard.restart()
    Component.onCompleted: cameWith = unlocked.value

    Reading { id: unlocked; name: "ShardMining.MilestonesUnlocked" }
    Reading { id: levels; name: "TextHandler.SMMilestonesLevelsText" }
    Reading { id: unbuilt; name: "FleetManager.Ship5ConstructionOverlay" }
    Reading { id: haul; name: "TextHandler.SMShardsPerOperationTopText" }
    Reading { id: affordable; name: "ShardMining.AffordableText" }
    Reading { id: next; name: "ShardMining.NextCostText" }
    Reading { id: fast; name: "ShardMining.FastBuyButton" }
    Reading { id: fastPays; name: "ButtonRecoloring.FastBuyShardsRecolor" }

    ListHead {
        id: head
        caption: "SHARDS"
        reading: "TextHandler.PlayerShardsText"
        levels: levels.value
        detail.text: unbuilt.value ? "Mining rests until the Demeter is rebuilt." : haul.value + "  ·  " + plan
        detail.font.family: unbuilt.value ? Theme.sentences : Theme.figures
        totals: "ShardTotals"
        tone: page.tones.bright
    }
    SortedRows {
        id: list
        name: "Shard"
        unfinishedTap: "NavigationManager.ShardUnfinishedMilestones"
        finishedTap: "NavigationManager.ShardFinishedMilestones"
        nothingLeft: "Every upgrade is at its highest level.\nWell dug, captain!"
        nothingFinished: "Nothing is finished yet.\nUpgrades at their highest level come here."
        waitsIn: page.place
        tones: page.tones
        y: head.height
        width: parent.width; height: (fast.value ? fastBuy.y - 8 * Theme.unit : parent.height) - y

        row: Loader {
            id: slot

            required property int number
            property bool wasLocked

            width: ListView.view.width
            sourceComponent: isOpen.value ? openRow : lockedRow
            onLoaded: {
                if (wasLocked && isOpen.value)
                    item.celebrate("UNLOCKED!")
                wasLocked = !isOpen.value
            }

            Reading { id: isOpen; name: "ShardMining.SU" + slot.number + "Unlocked" }
            Component {
                id: openRow
                ShardRow {
                    upgrade: slot.number
                    unfolded: page.unfolded[upgrade] ?? page.roomy
                    onFolds: page.unfolded = Object.assign({}, page.unfolded, { [upgrade]: !unfolded })
                }
            }
            // After an unlock a price button lies under the finger: the row's own, or that of one sorted there.
            Component { id: lockedRow; LockedShardRow { upgrade: slot.number; total: levels.value; onUnlocks: guard.restart() } }
        }
        tail: Item {
            width: ListView.view.width; height: closed.visible ? closed.y + closed.height : 0
            LockedRow { id: closed; text: description.value; visible: text && !list.showsFinished; y: 8 * Theme.unit; width: parent.width }
            Reading { id: description; name: "ShardMining.DescBox" }
        }
    }
    TextButton {
        id: fastBuy
        visible: fast.value
        enabled: !guard.visible
        text: "FAST BUY"
        look: fastPays.value ? Button.Lit : Button.Unpaid
        tap: "ShardMining.FastBuyButtonMethodShards"
        tones: page.tones
        main: true
        x: 12 * Theme.unit; y: parent.height - height - 8 * Theme.unit
        width: parent.width - 2 * x; height: 44 * Theme.unit
    }
    Guard { id: guard; x: parent.width - width; y: list.y + 52 * Theme.unit; width: 120 * Theme.unit; height: list.y + list.height - y } // the buttons
}
