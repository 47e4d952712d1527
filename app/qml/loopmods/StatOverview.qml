import QtQuick
import Quorbs

// What all modifiers do together.
Page {
    id: page

    // "MK{}Cost" stands for "MK1Cost", "MK2Cost" and so on.
    function each(pattern, count) { return Array.from({ length: count }, (_, at) => pattern.replace("{}", at + 1)) }

    Scroll {
        anchors.fill: parent
        tones: page.tones

        Hero {
            caption: "MODIFIER LEVELS"
            reading: "TextHandler.TotalLoopModsPurchasedText"
            tone: page.tones.bright
            topPadding: 4 * Theme.unit; bottomPadding: 0
        }
        Section { name: "GAINS"; picture: "upgrades"; of: ["QuorbsGainedBonus", "MPGainedBonus", "ShardsGainedBonus", "RPBonus", "APBonus"] }
        Section { name: "TICKS"; picture: "hourglass"; of: ["TickSpeed", "TickReq", "TicksOperation"] }
        Section {
            id: marks
            name: "GENERATORS"
            picture: "generators"
            of: page.each("MK{}", Counts.Marks)
            line: Totals.Line {
                required property string modelData
                name: modelData
                moved: output.moved || price.moved
                Totals.Total { id: output; of: marks.family + modelData + "Output"; x: 0.68 * parent.width - width }
                Totals.Total { id: price; of: marks.family + modelData + "Cost" }
            }
            Caption { parent: marks.head; text: "OUTPUT"; x: 0.68 * parent.width - width; height: parent.height }
            Caption { parent: marks.head; text: "PRICE"; x: parent.width - width; height: parent.height }
        }
        Section { name: "CREWS"; picture: "player"; of: page.each("Ship{}Cost", Counts.Trees) }
        Section { name: "MISSIONS"; picture: "mission"; of: ["SAMissionXpBonus", "SAMaterialsBonus"] }
        Section { name: "UNITS"; picture: "unit"; of: page.each("SAExtraPersonnel{}Power", Counts.Units).concat(page.each("SAExtraPersonnel{}", Counts.Units)) }
        Section { name: "MASTERY"; picture: "mastery"; of: page.each("SAMastery{}Bonus", 5) }
        Section { name: "EXCHANGE"; picture: "exchange"; of: page.each("SAExchange{}Bonus", 3) }
    }

    component Section: Totals { family: "TextHandler.LMTotal"; tone: page.tones.bright }
}
