import QtQuick
import Quorbs

// A tier of the token shop before it is unlocked: how far it is, and what it brings.
Scroll {
    id: panel

    required property int tier
    readonly property string own: "TokenShop.Tier" + tier

    tones: Theme.tokens

    Reading { id: ready; name: panel.own + "UnlockButton" }

    Group {
        Item {
            width: parent.width; height: 32 * Theme.unit
            Picture {
                name: ready.value ? "key" : "lock"
                tone: ready.value ? Theme.token : Theme.quiet
                width: 20 * Theme.unit; height: width
                y: 4 * Theme.unit
            }
            Words {
                reading: "TextHandler.TokenTier" + panel.tier + "CostText"
                size: 22
                color: ready.value ? Theme.token : Theme.ink
                font.bold: true
                x: 28 * Theme.unit
                width: parent.width - x; height: 28 * Theme.unit
            }
        }
        Bar { reading: panel.own + "Fill"; tone: Theme.token; width: parent.width; height: 8 * Theme.unit }
        Prose { reading: panel.own + "RequirementText"; size: 12; color: Theme.quiet; width: parent.width; topPadding: 8 * Theme.unit; bottomPadding: 4 * Theme.unit }
    }
    Group {
        Caption { text: "WHAT IT BRINGS"; topPadding: 4 * Theme.unit; bottomPadding: 4 * Theme.unit }
        Gain { name: "Tokens at once"; reading: panel.own + "RewardText" }
        Gain { name: "Tokens in a token chest"; text: "+" + panel.tier }
        Gain { name: "Tokens of the daily gifts"; text: "x" + panel.tier }
        Gain { name: "New upgrades"; reading: panel.own + "Upgrades" }
    }

    foot: TextButton {
        text: "UNLOCK TIER " + panel.tier
        look: ready.value ? Button.Lit : Button.Unpaid
        tap: "TokenShop.UnlockTier" + panel.tier
        main: ready.value
        tones: Theme.tokens
        width: parent.width

        Mark { of: "TokenTier" + panel.tier }
    }

    component Gain: Entry { tone: Theme.token; air: 8 * Theme.unit }
}
