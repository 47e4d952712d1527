import QtQuick
import Quorbs

// What the chests have dropped into the bank, and the button that collects it.
Card {
    height: 68 * Theme.unit
    tone: Theme.token
    answersTo: amount.text

    Reading { id: can; name: "ButtonRecoloring.TokenClaimRecolor" }
    Reading { id: held; name: "TokenShop.BankedText" }
    Reading { id: cap; name: "TextHandler.BankedTokensCapText" }

    Item {
        x: 16 * Theme.unit
        width: claim.x - x - 12 * Theme.unit; height: parent.height

        Caption {
            text: "BANK  ·  " + (held.value ? held.value + " / " + cap.value : "CHESTS FILL IT")
            font.letterSpacing: 0.5 * Theme.unit
            y: 8 * Theme.unit
            width: parent.width
        }
        Figure {
            id: amount
            reading: "TextHandler.BankedTokensText"
            size: 22
            tone: Theme.token
            y: 20 * Theme.unit
            width: parent.width; height: 28 * Theme.unit
        }
        Bar { reading: "TokenShop.BankFill"; tone: Theme.token; y: 52 * Theme.unit; width: parent.width }
    }
    TextButton {
        id: claim
        text: "CLAIM"
        look: can.value ? Button.Lit : Button.Unpaid
        tap: "TokenShop.ClaimBankedTokens"
        tones: Theme.tokens
        width: 92 * Theme.unit; height: 44 * Theme.unit
        x: parent.width - width - y; y: 12 * Theme.unit
        // A second claim would put its "+0" in place of the reward, which shows for a second.
        onChosen: { guard.lasts = 1000; guard.restart() }

        Mark { reading: "TokenShop.TokenShopButtonNotification" }
        Guard { id: guard; anchors.fill: parent }
    }
}
