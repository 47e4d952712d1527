import QtQuick
import Quorbs

// What points buy for either game.
Page {
    id: page

    onEnabledChanged: guard.restart()

    Reading { id: none; name: "ArcadeShop.HasNoPoints" }

    Hero {
        id: hero
        caption: "POINTS"
        reading: "TextHandler.PlayerArcadePointsText"
        answersTo: text
        detail: none.value ? "Score them in the arcade, at the top of your home page." : ""
        tone: page.tones.bright
        topPadding: 4 * Theme.unit
        height: (detail ? 88 : 72) * Theme.unit
    }
    Scroll {
        y: hero.height
        width: parent.width; height: parent.height - y
        tones: page.tones

        Upgrades { game: 2; title: "SNEK"; tones: Theme.snek }
        Upgrades { game: 1; title: "BLING BLONG"; tones: Theme.blingBlong }
    }
    Guard { id: guard; y: hero.height; width: parent.width; height: parent.height - y }

    component Upgrades: Column {
        id: upgrades

        property int game
        property alias title: title.text
        property var tones

        width: parent.width
        spacing: 8 * Theme.unit

        Caption { id: title; color: upgrades.tones.bright; topPadding: 4 * Theme.unit }
        Repeater {
            model: 3
            UpgradeCard {
                id: card

                required property int index

                shop: "ArcadeShop"; upgrade: "MG" + upgrades.game + "AU" + (index + 1)
                tones: page.tones
                buy.tap: "ArcadeShop.Purchase" + upgrade
                width: parent.width

                Repeater {
                    model: 2
                    Change {
                        id: change

                        required property int index
                        readonly property string bonus: "Bonus" + (index + 1)

                        reading: card.texts + bonus + "Text"; nextReading: card.own + bonus + "NextText"
                        of: unit.value
                        tone: page.tones.bright; accent: card.buy.accent

                        Reading { id: unit; name: card.own + change.bonus + "Unit" }
                    }
                }
            }
        }
    }
}
