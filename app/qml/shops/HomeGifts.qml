import QtQuick
import Quorbs

// Booster and chests at the foot of the home page, where they push no mark aside when they open.
Item {
    id: gifts

    readonly property int third: (width - 40 * Theme.unit) / 3

    visible: !boosterClosed.value
    height: boosterClosed.value ? 0 : 64 * Theme.unit

    Reading { id: boosterClosed; name: "NavigationManager.BoosterClosed" }

    Row {
        x: 12 * Theme.unit; y: 8 * Theme.unit
        spacing: 8 * Theme.unit

        Tile {
            to: "Booster"
            picture: "booster"
            look: running.value ? Button.Plain : Button.Lit
            lines: words.list
            filledBy: "AdManager.BoosterAdFill"
            width: gifts.width - 40 * Theme.unit - 2 * gifts.third

            Reading { id: words; name: "TextHandler.BoosterTopButtonText" }
            Reading { id: running; name: "AdManager.BoostStep1" }
        }
        ChestTile { number: 1; width: gifts.third }
        ChestTile { number: 2; width: gifts.third }
    }

    component ChestTile: Tile {
        id: tile

        property alias number: chest.number

        to: "Chest" + number
        lines: closed.value ? closed.value.split(/ (?=LEVEL)/)
             : chest.open ? ["+" + chest.reward, chest.currency]
             : chest.spent ? ["LIMIT", "REACHED"]
             : [chest.ready ? "READY" : chest.time, chest.automatic ? "AUTO ON" : "AUTO OFF"]
        tones: chest.tones
        look: closed.value ? Button.Closed : chest.open || !chest.automatic && !chest.spent ? Button.Lit : Button.Plain
        filledBy: "AdManager." + chest.kind + "ChestFill"

        Reading { id: closed; name: "NavigationManager." + tile.to + "Closed" }
        ChestPicture { id: chest; locked: closed.value; x: 8 * Theme.unit; y: 6 * Theme.unit; width: 36 * Theme.unit }
        Picture { visible: closed.value; name: "lock"; tone: Theme.quiet; x: 18 * Theme.unit; y: 16 * Theme.unit; width: 16 * Theme.unit; height: width }
    }
}
