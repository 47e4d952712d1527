import QtQuick
import Quorbs

// What the game made while the player was away. Until the question is answered there is only the time.
Page {
    id: page

    property real share // of the time in which the figures count up
    readonly property bool isTold: counted.value && share === 1

    // One line after another is done, from the highest mark up to the Quorbs.
    function counting(gain, until) {
        const left = Math.max(0, 1 - share / until)
        return gain.replace(/[\d.]+/, (number) => (number * (1 - left * left)).toFixed(number.split(".")[1]?.length))
    }

    NumberAnimation on share { running: !asking.value; from: 0; to: 1; duration: 1300 }

    Reading { id: asking; name: "OfflineManager.AskForAutomationPanel" }
    Reading { id: done; name: "OfflineManager.ContinueButton" }
    Reading { id: time; name: "TextHandler.TimeAwayText" }
    Reading { id: ticks; name: "TextHandler.OfflineTickText" }
    Reading { id: ticksDone; name: "OfflineManager.TickCountFill" }
    Reading { id: limited; name: "OfflineManager.LimitReached" }
    Reading { id: notRebuilt; name: "OfflineManager.Ship3NotRebuilt" }
    Reading { id: quorbs; name: "TextHandler.MK1OfflineGainsText" }
    Reading { id: loops; name: "TextHandler.OfflineLoopsText" }
    Reading { id: points; name: "TextHandler.OfflineModPointsText" }
    Reading { id: mines; name: "UnlockHandler.OfflineShardShards" }
    Reading { id: researches; name: "UnlockHandler.OfflineRPPoints" }
    Reading { id: explores; name: "UnlockHandler.OfflineAcademyMissions" }
    Reading { id: finished; name: "TextHandler.AcademyCompletedOfflineText" }
    Reading { id: reached; name: "TextHandler.OfflineResearchReachedText" }
    Reading { id: stage; name: "FleetManager.Ship4Stage" }
    Reading { id: counted; name: "OfflineManager.MK1LoadingCheckmark" }

    Scroll {
        id: scroll
        anchors.fill: parent

        Item {
            width: parent.width; height: hero.y + hero.height
            Picture { name: "glow"; tone: Theme.home.bright; anchors.fill: parent }
            Hero {
                id: hero
                caption: asking.value ? "TIME AWAY" : "QUORBS MADE"
                text: asking.value ? time.value : "+" + page.counting(quorbs.value, 1).padStart(quorbs.value.length, "0") // keeps its width
                answersTo: page.isTold
                detail: asking.value ? ticks.value : "in " + time.value + "  ·  " + ticks.value
                y: 32 * Theme.unit
                bottomPadding: 24 * Theme.unit
            }
        }
        Advice {
            visible: limited.value
            text: "24 hours are the limit: the time beyond them brought nothing."
        }
        Loader { // whose helpers ask
            active: asking.value && height > 96 * Theme.unit
            visible: asking.value
            width: parent.width; height: scroll.room - y
            sourceComponent: Ship { ship: 4; stage: Number(stage.value); burns: true }
        }
        Advice {
            visible: notRebuilt.value && !asking.value
            text: "Without ship 3 no loop was filled.\nRebuild your ships before you leave."
        }
        Group {
            visible: mines.value && !asking.value
            Earned { ship: 5; tone: Theme.shards.bright }
        }
        Group {
            visible: researches.value && !asking.value
            Earned { ship: 6; tone: Theme.green.bright }
            Column {
                visible: reached.value
                width: parent.width
                topPadding: 8 * Theme.unit; bottomPadding: topPadding
                spacing: 4 * Theme.unit
                Words { text: reached.value; size: 14; color: Theme.green.bright; font.bold: true; width: parent.width }
                Prose { reading: "TextHandler.OfflineResearchGainedText"; width: parent.width }
            }
        }
        Group {
            visible: explores.value && !asking.value
            Earned { ship: 7; tone: Theme.orange.bright }
            Prose { visible: text; text: finished.value; color: Theme.orange.bright; topPadding: 4 * Theme.unit; bottomPadding: 12 * Theme.unit; width: parent.width }
        }
        Group {
            visible: loops.value && !asking.value
            Looped { name: "Loops filled"; gain: loops.value }
            Looped { name: "Mod points earned"; gain: points.value }
        }
        Group {
            visible: !asking.value
            Item {
                width: parent.width; height: 40 * Theme.unit
                Caption { reading: "TextHandler.TicksDoneLoadingText"; y: 8 * Theme.unit; width: parent.width }
                Bar { part: page.share * ticksDone.value; y: 28 * Theme.unit; width: parent.width }
            }
            Repeater {
                model: Counts.Marks - 1
                Made { required property int index; mark: index + 2 }
            }
        }
        foot: [
            Prose {
                visible: asking.value
                text: "Shall your automations buy during this time?\nYour answer also sets their main switch."
                color: Theme.quiet
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
            },
            Pair {
                visible: asking.value
                Answer { text: "NO"; tap: "OfflineManager.SetOfflineAutomationNo"; look: Button.Plain; width: parent.half }
                Answer { text: "YES"; tap: "OfflineManager.SetOfflineAutomationYes"; main: true; width: parent.half }
            },
            Answer {
                visible: !asking.value
                text: "CONTINUE"
                tap: "NavigationManager.Back"
                look: done.value ? Button.Lit : Button.Unpaid
                main: true
                width: parent.width
            }
        ]
    }

    component Advice: Group {
        property alias text: advice.text

        Prose { id: advice; color: Theme.token; width: parent.width; horizontalAlignment: Text.AlignHCenter }
    }
    component Answer: TextButton {
        size: 17
        height: 56 * Theme.unit
    }
    // A line that is checked once it is worked out.
    component Checked: Entry {
        id: line

        property bool ready
        property color check: Theme.home.bright
        property color bright: Theme.ink

        tone: ready ? bright : Theme.quiet
        inset: 24 * Theme.unit

        Picture {
            name: "check"
            tone: line.ready ? line.check : Theme.cardEdge
            width: 16 * Theme.unit; height: width
            anchors.verticalCenter: parent.verticalCenter
        }
    }
    component Looped: Checked {
        property string gain

        ready: page.share >= 0.66
        text: page.counting(gain, 0.66)
        bright: Theme.red.bright; check: bright
    }
    // The generators that one mark has made.
    component Made: Checked {
        id: made

        property int mark
        readonly property real until: 0.76 - 0.08 * mark

        visible: !locked.value
        ready: checked.value && page.share >= until
        name: "MK" + (mark - 1) + " generators"
        text: "+" + page.counting(gain.value, until)

        Reading { id: locked; name: "UnlockHandler.MK" + made.mark + "Overlay" }
        Reading { id: checked; name: "OfflineManager.MK" + made.mark + "LoadingCheckmark" }
        Reading { id: gain; name: "TextHandler.MK" + made.mark + "OfflineGainsText" }
    }
    // What one ship has brought.
    component Earned: Column {
        id: earned

        property int ship
        property color tone
        readonly property real until: 1.3 - 0.08 * ship

        width: parent.width

        Reading { id: lines; name: "OfflineManager.EarnedByShip" + earned.ship }
        Reading { id: worked; name: "OfflineManager.Ship" + earned.ship + "LoadingCheckmark" }
        Repeater {
            model: lines.list
            Checked {
                required property var modelData

                ready: worked.value && page.share >= earned.until
                name: modelData.name
                text: "+" + page.counting(gain.value, earned.until)
                bright: earned.tone; check: bright

                Reading { id: gain; name: modelData.reading }
            }
        }
    }
}
