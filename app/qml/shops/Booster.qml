import QtQuick
import Quorbs

// The booster: its stages, how long they last, and the button that adds one.
Sheet {
    id: sheet

    sign: "booster"

    Reading { id: seconds; name: "TextHandler.BoosterAdSecondText" }
    Reading { id: cooldown; name: "TextHandler.BoosterAdCooldownText" } // only at the top stage
    Reading { id: request; name: "TextHandler.BoosterAdButtonText" }

    Hero { caption: "ALL GENERATORS"; reading: "TextHandler.BoosterFactorText"; answersTo: text; tone: sheet.tones.bright; bottomPadding: 8 * Theme.unit }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 8 * Theme.unit
        Repeater {
            model: 5
            Badge {
                required property int index
                reading: "TextHandler.BoostStep" + (index + 1) + "Text"
                tone: reached.value ? sheet.tones.bright : Theme.faint
                width: 52 * Theme.unit; height: 56 * Theme.unit
                Reading { id: reached; name: "AdManager.BoostStep" + (index + 1) }
            }
        }
    }
    Column {
        width: parent.width
        topPadding: 12 * Theme.unit; bottomPadding: 8 * Theme.unit
        spacing: 8 * Theme.unit

        Item {
            width: parent.width; height: 16 * Theme.unit
            Caption { text: cooldown.value ? "MAX STAGE LASTS" : "TIME LEFT"; height: parent.height }
            Words { text: cooldown.value || seconds.value; size: 14; font.bold: true; height: parent.height; anchors.right: parent.right }
        }
        Bar { reading: "AdManager.BoosterAdFill"; tone: sheet.tones.bright; width: parent.width; height: 8 * Theme.unit }
        Caption { reading: "TextHandler.BoosterAdClickToRefreshText"; color: sheet.tones.bright; font.letterSpacing: Theme.unit; width: parent.width }
        Prose {
            text: (cooldown.value ? "Each tap adds 20 minutes, up to two hours." : "Each tap is free and adds a stage and 20 minutes.")
                + " The time runs only while the game is open."
            color: Theme.quiet
            width: parent.width
        }
    }
    Also { name: "SHARDS"; of: "Shard"; sign: "shard" }
    Also { name: "RESEARCH POINTS"; of: "Research"; sign: "research" }

    foot: TextButton {
        text: request.value + " BOOST"
        size: cooldown.value ? 12 : 17
        look: cooldown.value ? Button.Plain : Button.Lit
        tones: sheet.tones
        main: true
        onChosen: Ui.tap("AdManager.SetTrueBoosterAd")
        tap: "AdsInitializer.LoadRewardedAd"
        width: parent.width; height: 56 * Theme.unit
    }

    // What else the same stages raise, once its ship is built.
    component Also: Item {
        id: also

        property string of
        property string sign
        property alias name: caption.text
        readonly property color tone: Theme.toneOf(sign)

        width: parent.width; height: 32 * Theme.unit

        Reading { id: closed; name: "UnlockHandler.BoosterAd" + also.of + "Overlay" }

        Rectangle { width: parent.width; height: Theme.line; color: Theme.cardEdge }
        Picture {
            name: closed.value ? "lock" : also.sign
            tone: closed.value ? Theme.faint : also.tone
            y: 8 * Theme.unit
            width: 16 * Theme.unit; height: width
        }
        Caption { id: caption; color: closed.value ? Theme.quiet : Theme.ink; x: 24 * Theme.unit; height: parent.height }
        Caption { text: closed.value; font.letterSpacing: Theme.unit; height: parent.height; anchors.right: parent.right }
        BoosterPips { of: also.of; tone: also.tone; visible: !closed.value; y: 8 * Theme.unit; spacing: 4 * Theme.unit; anchors.right: parent.right }
    }
}
