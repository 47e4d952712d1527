import QtQuick
import Quorbs

// The academy: its base on the rock, what it has earned, and the ways to those who earn it.
Page {
    id: page

    readonly property bool stands: !missing.value // the outpost, without which nothing is open
    readonly property var ways: ["PersonnelPanel", "MissionOverview", "LootReportsPanel", "InventoryPanel",
                                 "GearPanel", "ProjectsPanel", "MilestonesPanel", "BadgesPanel"]

    Reading { id: missing; name: "AcademyTutorial.PersonnelOverlay" }
    Reading { id: next; name: "AcademyTutorial.NextPlace" }
    Reading { id: empty; name: "StartGameSetter.BuildOutpostButton" }

    Scroll {
        id: scroll
        anchors.fill: parent
        tones: page.tones

        // The base takes the room that all else leaves.
        Item {
            width: parent.width
            height: Math.max(196 * Theme.unit, scroll.height - below.height - 20 * Theme.unit)

            BaseScene {
                x: -scroll.margin; y: 16 * Theme.unit
                width: page.width; height: parent.height - y
            }
            Column {
                visible: page.stands
                Caption { text: "ACADEMY POINTS"; height: 16 * Theme.unit }
                Words { reading: "TextHandlerSpaceAcademy.AcademyPointsText"; size: 22; font.bold: true; height: 24 * Theme.unit }
                Caption { reading: "TextHandlerSpaceAcademy.AcademyPointsPerMinuteTopText"; color: page.tones.bright; font.letterSpacing: 0; size: 12; height: 16 * Theme.unit }
            }
            Column {
                visible: page.stands
                anchors.right: parent.right
                Count { name: "MISSIONS THIS LOOP"; reading: "TextHandlerSpaceAcademy.MainTotalMissionsText" }
                Count { name: "GEAR LEVELS"; reading: "TextHandlerSpaceAcademy.MainTotalGearLevelsText"; of: "GearPanel" }
                Count { name: "PROJECTS 1 TO 6"; reading: "TextHandlerSpaceAcademy.MainTotalAcademyExpansionsText"; of: "ProjectsPanel" }
            }
        }
        Item {
            id: below
            width: parent.width; height: page.stands ? tiles.y + tiles.height : outpost.height

            ExpansionStrip {
                id: strip
                visible: page.stands
                tones: page.tones
                width: parent.width
            }
            Grid {
                id: tiles
                visible: page.stands
                columns: 4
                spacing: 8 * Theme.unit
                y: strip.height + 8 * Theme.unit
                Repeater {
                    model: page.ways
                    AcademyTile {
                        required property string modelData
                        to: modelData
                        isNext: next.value === to
                        width: Math.floor((below.width - 24 * Theme.unit) / 4)
                    }
                }
            }
            TextButton {
                id: outpost
                visible: empty.value
                text: "BUILD OUTPOST"
                tap: "ConstructionProjects.BuildOutpost"
                tones: page.tones
                size: 22
                calls: true
                main: true
                width: parent.width; height: 72 * Theme.unit
            }
        }
    }

    component Count: Row {
        id: count

        property alias name: caption.text
        property alias reading: figure.reading
        property string of

        visible: !lock.value
        anchors.right: parent?.right
        spacing: 8 * Theme.unit
        Reading { id: lock; name: count.of && "NavigationManager." + count.of + "Closed" }
        Caption { id: caption; font.letterSpacing: 0.5 * Theme.unit; height: 16 * Theme.unit }
        Words { id: figure; font.bold: true; width: Math.min(implicitWidth, 76 * Theme.unit); height: 16 * Theme.unit }
    }
}
