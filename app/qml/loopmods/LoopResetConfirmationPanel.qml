import QtQuick
import Quorbs

// Asks before the loop reset: what it wins, what it takes and what it leaves.
Page {
    id: page

    Reading { id: won; name: "TextHandler.ModPointsToBeGainedText" }
    Reading { id: last; name: "TextHandler.LastLoopPaidText" }
    Reading { id: early; name: "LoopModifiers.LastLoopPaidMore" }
    Reading { id: after; name: "TextHandler.ModPointsAfterResetText" }
    Reading { id: waiting; name: "TextHandler.GoalsWaitingText" }
    Reading { id: automates; name: "FleetManager.Ship4EverBuilt" }
    Reading { id: mines; name: "FleetManager.Ship5EverBuilt" }
    Reading { id: studies; name: "FleetManager.Ship6EverBuilt" }
    Reading { id: explores; name: "FleetManager.Ship7EverBuilt" }
    Reading { id: laboratoryClosed; name: "UnlockHandler.ResearchCenterOverlay" }
    Reading { id: buys; name: "ShardMining.AnyMilestoneToBuy" }
    Reading { id: pays; name: "ResearchLaboratory.AnyResearchToPay" }
    Timer { id: arriving; interval: 600; running: true }

    Scroll {
        id: scroll
        anchors.fill: parent
        tones: page.tones

        Item {
            readonly property real foot: (waiting.value ? advice.height + 8 * Theme.unit : 0) + 92 * Theme.unit
            readonly property real room: scroll.height - lost.height - kept.height - foot

            width: parent.width
            height: Math.max(hero.height, Math.min(200 * Theme.unit, room))
            Hero {
                id: hero
                caption: "MOD POINTS WON"
                text: "+" + won.value
                answersTo: won.value
                detail: (last.value ? "the last loop paid " + (early.value ? "more: " : "") + last.value + "  ·  " : "") + "then you have " + after.value
                detailTone: early.value ? Theme.token : Theme.quiet
                tone: page.tones.bright
                y: Math.round((parent.height - height) / 2)
                bottomPadding: 4 * Theme.unit
            }
        }
        Group {
            id: lost
            Caption { text: "LOST"; color: page.tones.bright; height: 24 * Theme.unit }
            Amount { picture: "quorb"; reading: "TextHandler.LoopResetQuorbCurrencyText" }
            Amount { picture: "shard"; reading: "TextHandler.LoopResetShardCurrencyText" }
            Warning { visible: buys.value; text: "They would still buy an upgrade." }
            Amount { picture: "research"; reading: "TextHandler.LoopResetRPCurrencyText" }
            Warning { visible: pays.value && !laboratoryClosed.value; text: "They would still pay for a research level." }
            Thing { picture: "scientist"; text: laboratoryClosed.value ? "" : "Scientists, equipment and quantum tech" }
            Thing { picture: "generators"; text: "Generators and tech upgrades" }
            Thing { picture: "fleet"; text: "Ships 1 to 7 with crew, ranks and installs" }
            Warning { text: "Rebuild them, or a night brings next to nothing." }
            Thing { picture: "loop"; text: "Filled loops: new ones need ship 3 again" }
        }
        Group {
            id: kept
            Caption { text: "STAYS"; color: Theme.home.bright; height: 24 * Theme.unit }
            Kept { picture: "modPoint"; text: "Mod points and all modifiers" }
            Kept { picture: "automation"; text: automates.value ? "Your automations and loadouts" : "" }
            Kept { picture: "shard"; text: mines.value ? "The levels of your shard upgrades" : "" }
            Kept { picture: "research"; text: studies.value ? "All research; the one under way waits for ship 6" : "" }
            Kept { picture: "academy"; text: explores.value ? "All of the academy: units, loot, projects, gear, badges" : "" }
            Kept { picture: "upgrades"; text: "The evolutions of your ships" }
            Kept { picture: "diamond"; text: "Diamonds, tokens, your level and its points" }
        }
        foot: [
            Prose {
                id: advice
                text: waiting.value
                visible: text
                size: 12
                color: Theme.token
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
            },
            Pair {
                enabled: !arriving.running // the answers come up under the finger that has asked
                Answer { text: "NOT YET"; tap: "NavigationManager.Back"; look: Button.Plain; main: true }
                Answer { text: "RESET"; tap: "LoopModifiers.PerformLoop"; tones: page.tones }
            }
        ]
    }

    component Thing: Signed { tone: page.tones.bright }
    component Amount: Thing { font { family: Theme.figures; bold: true } }
    component Warning: Prose { color: Theme.token; size: 12; leftPadding: 28 * Theme.unit; bottomPadding: 4 * Theme.unit }
    component Kept: Thing { tone: Theme.home.bright }
    component Answer: TextButton {
        size: 17
        width: parent.half; height: 56 * Theme.unit
    }
}
