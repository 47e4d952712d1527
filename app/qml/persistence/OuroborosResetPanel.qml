import QtQuick
import Quorbs

// Asks before the Ouroboros ends this construction.
Panel {
    Reading { id: taken; name: "Badges.TakenByReset" }
    Reading { id: kept; name: "Badges.KeptByReset" }

    Prose { text: "Begin anew? It pays nothing but the journey."; color: Theme.quiet; width: parent.width; horizontalAlignment: Text.AlignHCenter }
    Side {
        name: "ENDS"
        tone: Theme.alert
        text: "Your Quorbs, generators, tech upgrades and automations, ships 1 to 7 with crews, installs and evolutions, "
            + "each ship's first loadout, your level, level points, mod points, modifiers, shards and research, "
            + "and the three achievements that pay level points. What they opened closes."
        academy: "points, units, missions, mastery, unclaimed loot, materials, exchanges, cores, items, projects, expansions, milestones, blueprints, gear, and badges " + taken.value + "."
    }
    Side {
        name: "STAYS"
        tone: Theme.home.bright
        text: "The Ouroboros, the first and the hidden modifier, diamonds, tokens and what they bought, "
            + "the other loadouts, arcade upgrades, lane rewards, daily boosts, other achievements, and statistics."
        academy: "outpost, open planets, Tokenium upgrade, and badges " + kept.value + "."
    }
    Pair {
        TextButton {
            text: "BEGIN ANEW"; tap: "OuroborosResetter.PerformOuruborosReset"; tones: Theme.red; width: parent.half
            Guard { anchors.fill: parent; lasts: 1000 } // the way here may have been below it
        }
        TextButton { text: "NOT YET"; tap: "NavigationManager.Back"; look: Button.Plain; main: true; width: parent.half }
    }

    component Side: Column {
        property alias name: caption.text
        property alias tone: caption.color
        property alias text: words.text
        property string academy

        width: parent.width
        spacing: 4 * Theme.unit
        Caption { id: caption }
        Prose { id: words; width: parent.width }
        Prose { text: "Of the academy: " + parent.academy; width: parent.width }
    }
}
