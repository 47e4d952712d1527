import QtQuick
import Quorbs

// What all researches do together.
Page {
    id: page

    Reading { id: marks; name: "TextHandler.RUTotalMarks" } // that research raises

    Scroll {
        anchors.fill: parent
        tones: page.tones

        Hero {
            caption: "RESEARCH LEVELS"
            reading: "TextHandlerResearch.TotalResearchLevels"
            tone: page.tones.bright
            topPadding: 4 * Theme.unit; bottomPadding: 0
        }
        Section { name: "GAINS"; picture: "upgrades"; of: ["QuorbsBonus", "MPBonus", "ShardBonus"] }
        Section { name: "LABORATORY"; picture: "research"; of: ["RP", "BioScientist"] }
        Section { name: "TICKS"; picture: "hourglass"; of: ["TickSpeed"] }
        Section { name: "TOKEN BANK"; picture: "token"; of: ["TokenBacnkCap", "TokenExponent"] }
        Section { name: "GENERATORS"; picture: "generators"; of: marks.list }
        Section { name: "ACADEMY OF SHIP 7"; picture: "academy"; of: ["APBonus", "MissionXP", "MissionMaterials"] }
    }

    component Section: Totals { family: "TextHandler.RUTotal"; tone: page.tones.bright }
}
