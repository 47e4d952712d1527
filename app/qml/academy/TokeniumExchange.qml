import QtQuick
import Quorbs

// Sells all Tokenium for tokens, at a rate that diamonds raise for good.
Page {
    id: page

    Reading { id: sell; name: "TextHandlerSpaceAcademy.SellThisManyTokeniumsText" }
    Reading { id: rate; name: "TextHandlerSpaceAcademy.TokensPerTokeniumText" }
    Reading { id: found; name: "Inventory.DailyTokeniumLimitText" }
    Reading { id: maxed; name: "Inventory.TokeniumDiamondUpgMaxed" }

    Scroll {
        anchors.fill: parent
        tones: page.tones

        Item {
            width: parent.width; height: stock.height
            Hero {
                id: stock
                caption: "IN STOCK"
                reading: "TextHandlerSpaceAcademy.Stock12Text"
                answersTo: text
                tone: page.tones.bright
                detail: rate.value + " tokens for each"
                width: parent.width - 176 * Theme.unit // between the balances
            }
            Balance {
                name: "TOKENS"
                reading: "TextHandler.PlayerTokensText"
                picture: "token"
                tone: page.tones.bright
                y: 16 * Theme.unit
                width: 88 * Theme.unit
            }
            Balance {
                name: "DIAMONDS"
                reading: "TextHandler.PlayerDiamondsText"
                picture: "diamond"
                tone: Theme.diamonds.bright
                x: parent.width - width; y: 16 * Theme.unit
                width: 88 * Theme.unit
            }
        }
        Group {
            Prose { text: found.value; size: 12; width: parent.width }
            Item {
                width: parent.width; height: 20 * Theme.unit
                Bar { reading: "Inventory.DailyTokeniumLimitFill"; tone: Theme.blue.bright; y: 8 * Theme.unit; width: parent.width; height: 8 * Theme.unit }
            }
        }
        Card {
            width: parent.width; height: 72 * Theme.unit

            Column {
                x: 16 * Theme.unit
                width: upgrade.x - x - 8 * Theme.unit
                anchors.verticalCenter: parent.verticalCenter
                Caption { text: "TOKENS FOR TOKENIUM"; font.letterSpacing: 0.5 * Theme.unit; width: parent.width }
                Row {
                    spacing: 4 * Theme.unit
                    Figure { reading: "TextHandlerSpaceAcademy.TokeniumDiamondUpgBonusText"; size: 22; tone: Theme.diamonds.bright }
                    Picture { visible: !maxed.value; name: "expand"; rotation: -90; tone: Theme.quiet; width: 16 * Theme.unit; height: width; anchors.verticalCenter: parent.verticalCenter }
                    Words {
                        visible: !maxed.value
                        reading: "TextHandlerSpaceAcademy.TokeniumDiamondUpgInsideNextBonusText"
                        size: 22
                        color: Theme.diamonds.bright
                        font.bold: true
                    }
                }
            }
            PriceButton {
                id: upgrade
                label: "TAP TO UPGRADE"
                sign: "diamond"
                fullText: "MAXED"
                tap: "Inventory.TokeniumDiamondUpgrade"
                tones: Theme.diamonds
                x: parent.width - width - 12 * Theme.unit; y: 12 * Theme.unit
                width: 128 * Theme.unit; height: 48 * Theme.unit
            }
        }
        foot: PriceButton {
            label: sell.value
            caption.horizontalAlignment: Text.AlignLeft
            sign: "token"
            wide: true
            price: pays.value
            look: some.value ? Button.Lit : Button.Closed
            closedText: "NO TOKENIUM TO SELL"
            tap: "Inventory.ExchangeTokenium"
            tones: page.tones
            main: true
            width: parent.width; height: 64 * Theme.unit

            Reading { id: pays; name: "TextHandlerSpaceAcademy.GetThisManyTokensText" }
            Reading { id: some; name: "ButtonRecoloringAcademy.Exchange4Item1Recolor" }
        }
    }
    Guard { anchors.fill: parent }
}
