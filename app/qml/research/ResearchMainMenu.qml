import QtQuick
import Quorbs

// The laboratory: the study under way, those who work on it, and where its points go.
Page {
    id: page

    property real watched: -1 // the studies done at the last look; none while the page is covered
    property string due       // what the study was to pay then
    property int completions

    readonly property int rowHeight: (height < 720 * Theme.unit ? 56 : 68) * Theme.unit

    tones: Theme.green

    Reading { id: done; name: "ResearchLaboratory.StudiesDone" }
    Reading { id: part; name: "ResearchLaboratory.StudyProgress" }
    Reading { id: idle; name: "ResearchLaboratory.Idle" }
    Reading { id: quorbs; name: "TextHandler.CurrentQuorbsText" }
    Reading { id: levels; name: "TextHandlerResearch.TotalResearchLevels" }
    Reading { id: pays; name: "TextHandlerResearch.RLRPGainedPerStudyText" }
    Reading { id: rate; name: "TextHandlerResearch.RPPerStudyText" }

    // The scene gets twelve looks a second, however short the tick: each one has to be drawn.
    function look() {
        const now = Math.floor(Date.now() * 0.012) % 4800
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

        // The scene takes the room that all else leaves: below the balance, or beside it on a small screen.
        Item {
            id: head

            readonly property bool low: height < 248 * Theme.unit

            width: parent.width
            height: Math.max(96 * Theme.unit, scroll.height - study.height - staff.height - running.height - ways.height - 44 * Theme.unit)

            LaboratoryScene {
                id: scene
                x: head.low ? hero.width + 8 * Theme.unit : 0; y: head.low ? 0 : hero.y + hero.height
                width: parent.width - x; height: parent.height - y
            }
            Hero {
                id: hero
                caption: "RESEARCH POINTS"
                reading: "TextHandlerResearch.CurrentRPText"
                answersTo: page.completions
                detail: rate.value
                tone: page.tones.bright
                x: 0; y: Math.max(0, Math.round((parent.height - height - (head.low ? 0 : 0.6 * width)) / 2))
                width: head.low ? 120 * Theme.unit : parent.width
                bottomPadding: 8 * Theme.unit
            }
        }
        Item {
            id: study
            x: 4 * Theme.unit
            width: parent.width - 2 * x; height: 44 * Theme.unit

            Words {
                reading: "TextHandlerResearch.RLStudyTickCountdownText"
                size: 14
                font.bold: true
                width: parent.width; height: 16 * Theme.unit
                horizontalAlignment: Text.AlignHCenter
            }
            Bar { reading: "ResearchLaboratory.StudyFill"; tone: page.tones.bright; y: 20 * Theme.unit; width: parent.width }
            Reading { id: paysFor; name: "TextHandlerResearch.RLRPPerStudyDescriptionText" }
            Fact { name: paysFor.value; text: pays.value }
            Fact { name: "STUDIES THIS RUN"; reading: "TextHandlerResearch.StudiesThisRunText"; most: 0.44; anchors.right: parent.right }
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
                    item: "Scientist"; texts: "BioScientist"
                    name: "BIO-SCIENTISTS"
                    sign: "scientist"
                    total: scientists.value
                    unit: "AT " + each.value + " RP EACH"
                    next: prints.value.replace("\n", " ")
                    tap: "ResearchLaboratory.BuyBioScient"
                    hold: "ResearchLaboratory.StartBioScientistHold"
                    height: page.rowHeight
                }
                Tool { item: "Equipment"; name: "EQUIPMENT"; sign: "settings"; hold: "ResearchLaboratory.StartEquipmentHold" }
                Tool { item: "QuantumTech"; name: "QUANTUM TECH"; sign: "core"; hold: "ResearchLaboratory.StartQuantumHold" }
            }
        }
        RunningResearch {
            id: running
            Touch { onClicked: list.press() }
        }
        foot: Pair {
            id: ways
            BoosterWay { to: "ResearchBooster"; of: "Research"; tones: page.tones; width: parent.half }
            Way {
                id: list
                to: "ResearchUpgradesMenu"
                detail: levels.value + (levels.value === "1" ? " LEVEL" : " LEVELS")
                look: idle.value ? Button.Lit : Button.Plain
                tones: page.tones
                main: true
                width: parent.half
            }
        }
    }

    component Tool: StaffRow {
        id: tool

        total: all.value
        unit: "RP IN ALL"
        next: step.value + " RP A LEVEL"
        tap: "ResearchLaboratory.Buy" + item
        height: page.rowHeight

        Reading { id: all; name: "TextHandlerResearch.RL" + tool.item + "FinalMultiplierText" }
        Reading { id: step; name: "TextHandlerResearch.RL" + tool.item + "MultiplierPerLevelText" }
    }
    // A small figure behind its name, in no more than a share of the line.
    component Fact: Row {
        id: fact

        property alias name: caption.text
        property alias text: figure.text
        property alias reading: figure.reading
        property real most: 0.54

        y: 28 * Theme.unit
        spacing: 4 * Theme.unit

        Caption { id: caption; font.letterSpacing: 0; width: Math.min(implicitWidth, fact.most * study.width - figure.width - fact.spacing); height: figure.height }
        Words { id: figure; font.bold: true; height: 16 * Theme.unit }
    }
}
