import QtQuick
import Quorbs

// What all modifiers do together. A total that none has moved yet steps back.
Page {
    id: page

    // "MK{}Cost" stands for "MK1Cost", "MK2Cost" and so on.
    function each(pattern, count) { return Array.from({ length: count }, (_, at) => pattern.replace("{}", at + 1)) }

    tones: Theme.red

    Scroll {
        anchors.fill: parent
        tones: page.tones

        Hero {
            caption: "MODIFIER LEVELS"
            reading: "TextHandler.TotalLoopModsPurchasedText"
            tone: page.tones.bright
            topPadding: 4 * Theme.unit; bottomPadding: 0
        }
        Totals { name: "GAINS"; picture: "upgrades"; of: ["QuorbsGainedBonus", "MPGainedBonus", "ShardsGainedBonus", "RPBonus", "APBonus"] }
        Totals { name: "TICKS"; picture: "hourglass"; of: ["TickSpeed", "TickReq", "TicksOperation"] }
        Group {
            Head {
                name: "GENERATORS"
                picture: "generators"
                Caption { text: "OUTPUT"; x: 0.68 * parent.width - width; height: parent.height }
                Caption { text: "PRICE"; x: parent.width - width; height: parent.height }
            }
            Repeater {
                model: page.each("MK{}", 8)
                Line {
                    required property string modelData
                    name: modelData
                    moved: output.moved || price.moved
                    Total { id: output; of: modelData + "Output"; x: 0.68 * parent.width - width }
                    Total { id: price; of: modelData + "Cost" }
                }
            }
        }
        Totals { name: "CREWS"; picture: "player"; of: page.each("Ship{}Cost", 7) }
        Totals { name: "MISSIONS"; picture: "mission"; of: ["SAMissionXpBonus", "SAMaterialsBonus"] }
        Totals { name: "UNITS"; picture: "unit"; of: page.each("SAExtraPersonnel{}Power", 4).concat(page.each("SAExtraPersonnel{}", 4)) }
        Totals { name: "MASTERY"; picture: "mastery"; of: page.each("SAMastery{}Bonus", 5) }
        Totals { name: "EXCHANGE"; picture: "exchange"; of: page.each("SAExchange{}Bonus", 3) }
    }

    component Totals: Group {
        property alias name: head.name
        property alias picture: head.picture
        property alias of: lines.model

        Head { id: head }
        Repeater {
            id: lines
            Line {
                required property string modelData
                name: caption.value
                moved: total.moved
                Total { id: total; of: modelData }
                Reading { id: caption; name: "TextHandler.LMTotal" + modelData + "Caption" }
            }
        }
    }
    component Head: Item {
        property alias name: caption.text
        property alias picture: sign.name

        width: parent.width; height: 32 * Theme.unit

        Picture { id: sign; tone: page.tones.bright; y: 8 * Theme.unit; width: 16 * Theme.unit; height: width }
        Caption { id: caption; color: page.tones.bright; x: 24 * Theme.unit; height: parent.height }
    }
    component Line: Item {
        id: line

        property alias name: words.text
        property bool moved

        width: parent.width; height: 24 * Theme.unit

        Prose { id: words; color: line.moved ? Theme.ink : Theme.quiet; height: parent.height }
    }
    component Total: Words {
        id: figure

        property string of
        readonly property bool moved: raised.value

        reading: "TextHandler.LMTotal" + of + "Text"
        size: moved ? 14 : 12
        color: moved ? Theme.ink : Theme.quiet
        font.bold: moved
        x: parent.width - width
        width: 0.3 * parent.width; height: parent.height
        horizontalAlignment: Text.AlignRight

        Reading { id: raised; name: "TextHandler.LMTotal" + figure.of + "Moved" }
    }
}
