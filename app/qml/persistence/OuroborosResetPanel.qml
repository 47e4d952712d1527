import QtQuick
import Quorbs

// Asks before the Ouroboros ends this construction.
Panel {
    Words { text: "BEGIN ANEW?"; size: 14; color: Theme.quiet; width: parent.width; horizontalAlignment: Text.AlignHCenter }
    Side {
        name: "ENDS"
        tone: Theme.alert
        text: "Your Quorbs and generators, tech upgrades, ships 1 to 7 with their crews and evolutions, all automations and each ship's first loadout, "
            + "the academy's units, missions, mastery, loot and badges 1 to 9, "
            + "your level and its points, mod points and modifiers, shards and their upgrades, research points and all research, "
            + "and the three achievements that pay level points. What all these have opened closes again."
    }
    Side {
        name: "STAYS"
        tone: Theme.home.bright
        text: "The Ouroboros, the first and the hidden modifier, your diamonds and tokens, all that you bought in their shops, your cards, "
            + "the academy's outpost, its open planets and badges 10 and 11, the other loadouts, lane rewards and daily boosts, the other achievements, and all that you have done so far in the statistics."
    }
    Pair {
        TextButton { text: "BEGIN ANEW"; tap: "OuroborosResetter.PerformOuruborosReset"; tones: Theme.red; width: parent.half }
        TextButton { text: "NOT YET"; tap: "NavigationManager.Back"; look: Button.Plain; main: true; width: parent.half }
    }

    component Side: Column {
        property alias name: caption.text
        property alias tone: caption.color
        property alias text: words.text

        width: parent.width
        spacing: 4 * Theme.unit
        Caption { id: caption }
        Prose { id: words; width: parent.width }
    }
}
