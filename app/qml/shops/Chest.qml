import QtQuick
import Quorbs

// One chest: what it pays, when it is full, and the switch that claims it.
Sheet {
    id: sheet

    readonly property string texts: "TextHandler." + chest.kind
    readonly property string skip: "TextHandler." + (number === 1 ? "Small" : "Big") + "AutoChest"

    tones: chest.tones
    note: left.value

    Reading { id: left; name: sheet.texts + "AutoChestsLeftText" }
    Reading { id: claimed; name: sheet.texts + "AutoClaimedAmountText" }
    Reading { id: limit; name: sheet.texts + "AutoAd24HourLimitText" }
    Reading { id: untilReset; name: sheet.texts + (sheet.number === 1 ? "AutoAdTimeLeftText" : "AutoTimeLeftText") }
    Reading { id: pace; name: sheet.texts + "TimeHalvedObject" }
    Reading { id: description; name: sheet.texts + "AutoButtonDescription" }
    Reading { id: quorbs; name: sheet.skip + "QuorbText" }

    Item {
        id: stage

        readonly property point mouth: Qt.point(width / 2, chest.y + 0.55 * chest.height)

        width: parent.width; height: chest.y + chest.height + 8 * Theme.unit

        Picture {
            name: "glow"
            tone: sheet.tones.bright
            opacity: chest.spent ? 0.3 : 1
            width: parent.width; height: parent.height + 32 * Theme.unit
        }
        Picture {
            name: "chestLight"
            tone: sheet.tones.bright
            opacity: chest.burst
            width: parent.width; height: Math.round(stage.mouth.y)
        }
        ChestPicture {
            id: chest
            number: sheet.number
            width: (sheet.height < 500 * Theme.unit ? 96 : 144) * Theme.unit
            x: Math.round((parent.width - width) / 2); y: Math.round(width / 6)

            Touch { enabled: chest.ready; onClicked: claimer.press() }
        }
        Repeater {
            model: [[-0.95, 0.2, 16], [-0.7, 0.55, 24], [-0.42, 0.88, 16], [0.08, 0.95, 20], [0.5, 0.8, 24], [0.72, 0.42, 16], [0.98, 0.25, 20]]
            Picture {
                required property var modelData // where it flies, to the side and up, and its size
                readonly property real way: chest.open ? chest.burst : 1

                name: chest.kind.toLowerCase()
                tone: sheet.tones.bright
                opacity: chest.burst
                width: modelData[2] * Theme.unit; height: width
                x: Math.round(stage.mouth.x + way * modelData[0] * chest.width - width / 2)
                y: Math.round(stage.mouth.y * (1 - way * modelData[1]) - height / 2)
            }
        }
    }
    Pair {
        Gain { text: "+" + chest.reward; name: chest.currency; tone: sheet.tones.bright }
        Gain { text: "+" + quorbs.value; name: "QUORBS"; tone: Theme.home.bright; detail: sheet.skip + "TimeSkipText" }
    }
    Column {
        width: parent.width
        topPadding: 12 * Theme.unit; bottomPadding: 4 * Theme.unit
        spacing: 8 * Theme.unit

        Words { visible: chest.spent; text: limit.value; size: 14; color: sheet.tones.bright; font.bold: true; width: parent.width }
        Item {
            width: parent.width; height: 16 * Theme.unit
            Words {
                text: chest.spent ? "NEW CHESTS IN " + untilReset.value : chest.ready ? "READY" : "FULL IN " + chest.time
                size: 14
                color: chest.ready ? sheet.tones.bright : Theme.ink
                font.bold: true
                width: today.x - 8 * Theme.unit; height: parent.height
            }
            Caption { id: today; text: claimed.value + " TODAY"; anchors { right: parent.right; verticalCenter: parent.verticalCenter } }
        }
        Bar { visible: !chest.spent; reading: "AdManager." + chest.kind + "ChestFill"; tone: sheet.tones.bright; width: parent.width; height: 8 * Theme.unit }
        Column {
            width: parent.width
            spacing: 2 * Theme.unit
            Prose { text: pace.value; color: Theme.quiet; width: parent.width }
            Prose {
                text: chest.automatic ? "It pays by itself whenever it is full." : "Switch it on, and it pays whenever it is full."
                color: chest.automatic ? Theme.quiet : Theme.ink
                width: parent.width
            }
        }
    }

    foot: Button {
        id: claimer

        look: chest.automatic ? Button.Plain : Button.Lit
        tones: sheet.tones
        tap: "StartGameSetter.Toggle" + chest.kind + "Auto"
        main: !chest.automatic
        calls: chest.ready
        width: parent.width; height: 56 * Theme.unit

        Words {
            text: description.value
            size: 14
            font { bold: true; letterSpacing: Theme.unit }
            x: 16 * Theme.unit; height: parent.height
        }
        Switch {
            reading: "StartGameSetter." + chest.kind + "AutoToggleObject"
            tones: sheet.tones
            enabled: false // the whole button is its touch
            width: parent.width - 16 * Theme.unit; height: parent.height
        }
        Guard { anchors.fill: parent }
    }

    component Gain: Column {
        id: gain

        property alias text: figure.text
        property alias name: caption.text
        property alias detail: detail.reading
        property color tone

        width: parent.half

        Caption { id: caption; color: gain.tone; anchors.horizontalCenter: parent.horizontalCenter }
        Figure { id: figure; size: 28; tone: gain.tone; answersTo: claimed.value; width: parent.width; height: 32 * Theme.unit; horizontalAlignment: Text.AlignHCenter }
        Caption { id: detail; font.letterSpacing: Theme.unit; width: parent.width; horizontalAlignment: Text.AlignHCenter }
    }
}
