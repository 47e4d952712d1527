import QtQuick
import Quorbs

// The laboratory: the study under way, those who work on it, and where its points go.
Page {
    id: page

    property real watched: -1 // the studies done at the last look; none while the page is covered
    property string due       // what the study was to pay then
    property int completions

    readonly property bool low: height < 720 * Theme.unit
    readonly property int rowHeight: (low ? 52 : 68) * Theme.unit

    Reading { id: done; name: "ResearchLaboratory.StudiesDone" }
    Reading { id: part; name: "ResearchLaboratory.StudyProgress" }
    Reading { id: idle; name: "ResearchLaboratory.Idle" }
    Reading { id: quorbs; name: "TextHandler.PlayerQuorbsText" }
    Reading { id: levels; name: "TextHandlerResearch.TotalResearchLevels" }
    Reading { id: pays; name: "TextHandlerResearch.RLRPGainedPerStudyText" }
    Reading { id: paysFor; name: "TextHandlerResearch.RLRPPerStudyDescriptionText" }

    // The scene gets twelve looks a second, however short the tick: each one has to be drawn.
    function look() {
        const now = Math.floor(12 * Ui.now) % 4800
        if (now !== scene.beat) {
            scene.beat = now
            scene.part = part.value
        }
        if (watched >= 0 && done.value > watched) {
            scene.complete(due)
            ++completions
        }
        watched = done.value
        due = pays.value
    }

    onVisibleChanged: watched = -1
    Component.onCompleted: look()
    Connections {
        target: Ui
        enabled: page.visible
        function onRefreshed() { page.look() }
    }

    Scroll {
        id: scroll
        anchors.fill: parent
        tones: page.tones

        // The study takes the room that all else leaves.
        Item {
            width: parent.width
            height: Math.max(152 * Theme.unit, scroll.height - staff.height - running.height - ways.height - 36 * Theme.unit)

            Column {
                width: parent.width
                y: Math.round((parent.height - height) / 2)

                LaboratoryScene {
                    id: scene
                    width: parent.width
                    height: Math.min(Math.round(0.6 * width), parent.parent.height - study.height)
                }
                Column {
                    id: study
                    width: parent.width
                    spacing: (page.low ? 4 : 16) * Theme.unit
                    topPadding: page.low ? 0 : spacing

                    Bar {
                        reading: "ResearchLaboratory.StudyFill"
                        color: page.tones.deep
                        tone: page.tones.lit
                        radius: 4 * Theme.unit
                        width: parent.width; height: (page.low ? 20 : 36) * Theme.unit

                        Words {
                            reading: "TextHandlerResearch.RLStudyTickCountdownText"
                            size: page.low ? 14 : 17
                            font.bold: true
                            anchors.fill: parent
                            horizontalAlignment: Text.AlignHCenter
                        }
                    }
                    Row {
                        Fact { name: paysFor.value; text: pays.value }
                        Fact { name: "RESEARCH POINTS"; reading: "TextHandlerResearch.CurrentRPText"; answersTo: page.completions }
                        Fact { name: "STUDIES THIS LOOP"; reading: "TextHandlerResearch.StudiesThisRunText" }
                    }
                }
            }
        }
        Card {
            id: staff
            width: parent.width; height: rows.height + 28 * Theme.unit

            Reading { id: scientists; name: "TextHandlerResearch.RLBioScientistProducedText" }
            Reading { id: each; name: "TextHandlerResearch.RLBioScientistIndividualOutputText" }
            Reading { id: prints; name: "TextHandlerResearch.RLBioScientistPerPrintText" }

            Caption { text: "STAFF AND TOOLS"; font.letterSpacing: 0.5 * Theme.unit; x: 16 * Theme.unit; y: 8 * Theme.unit }
            Caption {
                text: "YOU HAVE " + quorbs.value + " QUORBS"
                font.letterSpacing: 0.5 * Theme.unit
                y: 8 * Theme.unit
                anchors { right: parent.right; rightMargin: 12 * Theme.unit }
            }
            Column {
                id: rows
                y: 24 * Theme.unit
                width: parent.width

                StaffRow {
                    item: "BioScientist"
                    name: "BIO-SCIENTISTS"
                    sign: "scientist"
                    total: scientists.value
                    unit: "AT " + each.value + " RP EACH"
                    next: prints.value
                    tap: "ResearchLaboratory.BuyBioScient"
                    height: page.rowHeight
                }
                Tool { item: "Equipment"; name: "EQUIPMENT"; sign: "settings" }
                Tool { item: "QuantumTech"; name: "QUANTUM TECH"; sign: "core" }
            }
        }
        RunningResearch {
            id: running
            roomy: !page.low
            Touch { onClicked: list.press() }
        }
        foot: Pair {
            id: ways
            BoosterWay { to: "ResearchBooster"; of: "Research"; width: parent.half }
            Way {
                id: list
                to: "ResearchUpgradesMenu"
                detail: Several.of(levels.value, "LEVEL")
                look: idle.value ? Button.Lit : Button.Plain
                main: true
                width: parent.half
            }
        }
    }

    component Tool: StaffRow {
        id: tool

        total: all.value
        unit: "RP IN ALL"
        next: "BUY " + step.value + " RP"
        tap: "ResearchLaboratory.Buy" + item
        height: page.rowHeight

        Reading { id: all; name: "TextHandlerResearch.RL" + tool.item + "FinalMultiplierText" }
        Reading { id: step; name: "TextHandlerResearch.RL" + tool.item + "MultiplierPerLevelText" }
    }
    component Fact: Column {
        property alias name: caption.text
        property alias text: figure.text
        property alias reading: figure.reading
        property alias answersTo: figure.answersTo

        width: Math.floor(study.width / 3)

        Caption { id: caption; font.letterSpacing: 0; width: parent.width; height: 12 * Theme.unit; horizontalAlignment: Text.AlignHCenter }
        Figure {
            id: figure
            answersTo: null
            size: page.low ? 14 : 22
            tone: page.tones.bright
            width: parent.width; height: (page.low ? 16 : 28) * Theme.unit
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
