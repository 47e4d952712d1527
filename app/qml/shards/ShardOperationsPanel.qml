import QtQuick
import Quorbs

// The operations of this loop: what they do for the yield, and where they come from.
Page {
    id: page

    Reading { id: adds; name: "TextHandler.SMShardBonusPerOperationText" }
    Reading { id: research; name: "FleetManager.Ship6EverBuilt" }
    Reading { id: cardClosed; name: "DiamondShop.ElysiumOverlay" }
    Reading { id: cardOwned; name: "DiamondShop.ElysiumCardPurchasedOverlay" }

    Scroll {
        anchors.fill: parent
        tones: page.tones

        Item {
            width: parent.width; height: hero.y + hero.height
            Picture { name: "glow"; tone: page.tones.bright; anchors.fill: parent }
            Hero {
                id: hero
                caption: "DONE IN THIS LOOP"
                reading: "TextHandler.SMOperationsCompletedText"
                answersTo: text
                tone: page.tones.bright
                y: 8 * Theme.unit
            }
        }
        Group {
            Title { text: "WHAT THEY DO" }
            Line {
                picture: "operation"
                name: "Growth"
                note: adds.value + " with each operation. Those done while you are away add theirs when you return."
                reading: "TextHandler.SMShardBonusText"
            }
            Line { picture: "upgrades"; name: "All other shard bonuses"; reading: "TextHandler.SMOtherBonusesText" }
            Sum { picture: "shard"; name: "Shards an operation"; reading: "TextHandler.SMShardsPerOperationText" }
        }
        Group {
            Title { text: "WHERE THEY COME FROM" }
            Line { picture: "operation"; name: "Mined in this loop"; reading: "TextHandler.SMOpsFromMiningText" }
            Line {
                picture: "fleet"
                name: "Head start"
                note: "From the Demeter's installs in the last loop"
                reading: "TextHandler.SMOpsFromAOTCText"
            }
            Line { visible: research.value; picture: "research"; name: "Kept by research"; reading: "TextHandler.SMOpsFromRetentionText" }
            Line {
                visible: cardOwned.value || !cardClosed.value
                picture: "diamond"
                name: "Added by the Elysium card"
                reading: "TextHandler.SMOpsFromElysiumText"
            }
            Sum { picture: "loop"; name: "In all"; note: "A loop reset begins the count anew"; reading: "TextHandler.SMOperationsCompletedText" }
        }
    }

    component Title: Caption {
        color: page.tones.bright
        height: 24 * Theme.unit
    }
    component Line: Item {
        property alias picture: sign.name
        property alias name: entry.name
        property alias reading: entry.reading
        property alias note: note.text
        property color tone: Theme.ink

        width: parent.width; height: entry.height + (note.text ? note.height : 0)

        Picture { id: sign; tone: Theme.quiet; width: 16 * Theme.unit; height: width; anchors.verticalCenter: entry.verticalCenter }
        Entry { id: entry; tone: parent.tone; inset: 28 * Theme.unit; air: 16 * Theme.unit }
        Prose { id: note; size: 12; color: Theme.quiet; x: entry.inset; y: entry.height - 8 * Theme.unit; width: parent.width - x }
    }
    component Sum: Line {
        tone: page.tones.bright
        Rectangle { width: parent.width; height: Theme.line; color: Theme.cardEdge }
    }
}
