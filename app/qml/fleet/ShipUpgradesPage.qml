import QtQuick
import Quorbs

// What a ship's rank points buy, and her crew, which makes all of it stronger.
Page {
    id: page

    readonly property string ship: "Ship" + number
    readonly property string tree: tree.value

    Reading { id: tree; name: "FleetManager." + page.ship + "Tree" }
    Reading { id: listed; name: "FleetManager." + page.ship + "InstallsListed" }
    Reading { id: stage; name: "FleetManager." + page.ship + "Stage" }
    Reading { id: total; name: "TextHandler." + page.ship + "InstallsText" }

    Hero {
        id: hero
        caption: "RANK POINTS"
        reading: "TextHandler." + page.ship + "RankPointsText"
        answersTo: text
        detail: Several.of(total.value, "level") + " installed"
        tone: page.tones.bright
        width: parent.width - 152 * Theme.unit
        y: 4 * Theme.unit
    }
    Picture {
        name: "ship-" + page.number + "-" + Number(stage.value)
        tone: page.tones.bright
        width: 50 * Theme.unit; height: 68 * Theme.unit
        x: parent.width - width - 16 * Theme.unit; y: 8 * Theme.unit
    }
    List {
        above: hero
        head: Item {
            width: ListView.view.width; height: crew.height + 8 * Theme.unit
            Crew { id: crew; ship: page.number }
        }
        count: page.tree ? listed.value : 0
        row: InstallRow {
            required property int number
            ship: page.number; tree: page.tree; install: number
            width: ListView.view.width
        }
    }
}
