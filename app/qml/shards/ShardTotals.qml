import QtQuick
import Quorbs

// What all shard upgrades do together.
Page {
    id: page

    Scroll {
        anchors.fill: parent
        tones: page.tones

        Hero {
            caption: "UPGRADE LEVELS"
            reading: "TextHandler.SMMilestonesLevelsText"
            tone: page.tones.bright
            topPadding: 4 * Theme.unit; bottomPadding: 0
        }
        Section { name: "GAINS"; picture: "upgrades"; of: ["QuorbsGainedBonus", "MPGainedBonus", "ShardsGainedBonus", "RPGain", "APGainedBonus"] }
        Section { name: "TICKS"; picture: "hourglass"; of: ["TickSpeedBonus"] }
        Section { name: "GENERATORS"; picture: "generators"; of: Array.from({ length: Counts.Marks }, (_, at) => "MK" + (at + 1) + "Output") }
    }

    component Section: Totals { family: "TextHandler.SMTotal"; tone: page.tones.bright }
}
