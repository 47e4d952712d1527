import QtQuick
import Quorbs

// What tokens buy, on three tiers, under the bank.
Page {
    id: page

    onEnabledChanged: guard.restart()

    Reading { id: selected; name: "TokenShop.TierSelected" }

    Hero {
        id: hero
        caption: "TOKENS"
        reading: "TextHandler.PlayerTokensText"
        answersTo: text
        tone: Theme.token
        topPadding: 4 * Theme.unit
        height: 72 * Theme.unit
    }
    TokenBank { id: bank; x: 12 * Theme.unit; y: hero.height; width: parent.width - 2 * x }
    Tabs {
        id: tabs
        sections: "TokenTier"
        current: selected.value
        tones: page.tones
        y: bank.y + bank.height + 8 * Theme.unit
    }
    // Each tier is built anew, so that a held button goes with its row and buys no more.
    Repeater {
        model: [tabs.current]
        Loader {
            id: shown

            required property int modelData
            readonly property string tier: "Tier" + modelData

            y: tabs.y + tabs.height
            width: page.width; height: page.height - Theme.titleHeight - y
            sourceComponent: locked.value ? panel : upgrades

            Reading { id: locked; name: "TokenShop." + shown.tier + "LockedPanel" }

            Component { id: panel; LockedTier { tier: shown.modelData } }
            Component { id: upgrades; ShopShelf { shop: "TokenShop"; section: shown.tier; family: "ATU"; tones: page.tones } }
        }
    }
    Guard { id: guard; y: tabs.y + tabs.height; width: parent.width; height: parent.height - y }
}
