import QtQuick
import Quorbs

// The academy: its base on the rock, what it has earned, and the ways to those who earn it.
Page {
    id: page

    readonly property bool stands: !missing.value // the outpost, without which nothing is open
    readonly property var ways: ["PersonnelPanel", "MissionOverview", "LootReportsPanel", "GearPanel", "BadgesPanel"]

    tones: Theme.orange

    Reading { id: missing; name: "AcademyTutorial.PersonnelOverlay" }
    Reading { id: next; name: "AcademyTutorial.NextPlace" }
    Reading { id: loot; name: "TextHandlerSpaceAcademy.LootReportClaimableReportsText" }
    Reading { id: empty; name: "StartGameSetter.BuildOutpostButton" }

    Scroll {
        id: scroll
        anchors.fill: parent
        tones: page.tones

        // The base takes the room that all else leaves.
        Item {
            width: parent.width
            height: Math.max(208 * Theme.unit, scroll.height - ways.height - 20 * Theme.unit)

            BaseScene {
                x: -scroll.margin; y: facts.height
                width: page.width; height: parent.height - y
            }
            Row {
                id: facts

                readonly property int third: Math.floor(parent.width / 3)

                opacity: page.stands ? 1 : 0
                Fact { name: "ACADEMY POINTS"; reading: "TextHandlerSpaceAcademy.AcademyPointsText"; width: facts.third }
                Fact { name: "GAINED"; reading: "TextHandlerSpaceAcademy.AcademyPointsPerMinuteTopText"; width: facts.third }
                Fact { name: "THIS LOOP'S MISSIONS"; reading: "TextHandlerSpaceAcademy.MainTotalMissionsText"; width: facts.third }
            }
        }
        Item {
            width: parent.width; height: ways.height

            Grid {
                id: ways
                opacity: page.stands ? 1 : 0
                enabled: page.stands
                columns: 2
                spacing: 8 * Theme.unit
                Repeater {
                    model: page.ways
                    Way {
                        required property string modelData
                        to: modelData
                        detail: to === "LootReportsPanel" && loot.value > 0 ? loot.value + (loot.value === "1" ? " KIND WAITS" : " KINDS WAIT") : ""
                        look: lock.value ? Button.Closed : next.value === to ? Button.Lit : Button.Plain
                        tones: page.tones
                        main: look === Button.Lit
                        width: Math.floor((scroll.width - 2 * scroll.margin - 8 * Theme.unit) / 2)
                        Reading { id: lock; name: "NavigationManager." + to + "Closed" }
                    }
                }
            }
            TextButton {
                visible: empty.value
                text: "BUILD OUTPOST"
                tap: "ConstructionProjects.BuildOutpost"
                tones: page.tones
                size: 22
                calls: true
                main: true
                width: parent.width; height: 72 * Theme.unit
                anchors.bottom: parent.bottom
            }
        }
    }
}
