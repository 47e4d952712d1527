import QtQuick
import Quorbs

// One mission: what it is about, what it brings, and its crew.
Page {
    id: page

    readonly property bool hasUnits: ready.value || free.value
    readonly property bool roomy: height >= 640 * Theme.unit

    Reading { id: planet; name: "Missions.Mission" + page.number + "Planet" }
    Reading { id: completed; name: "Missions.MissionCompletedBox" }
    Reading { id: running; name: "Missions.CancelMissionBox" }
    Reading { id: ready; name: "Missions.StartMissionBox" }
    Reading { id: room; name: "Missions.CrewHasRoom" }
    Reading { id: slow; name: "Missions.Mission" + page.number + "CouldBeFaster" }
    Reading { id: free; name: "Missions.UnitsAreFree" }
    Reading { id: size; name: "TextHandlerSpaceAcademy.MissionCurrentAssignedPersonnel" }
    Reading { id: loot; name: "Missions.Mission" + page.number + "Loot" }

    Scroll {
        id: scroll
        anchors.fill: parent
        tones: page.tones

        // The planet takes the room that all else leaves.
        Item {
            id: land
            visible: height > 40 * Theme.unit
            width: parent.width
            height: scroll.height - story.height - rewards.height - (completed.value ? report : team).height - foot.height - 44 * Theme.unit
            Picture {
                name: "land-" + planet.value
                asynchronous: true
                x: Math.round((parent.width - width) / 2)
                width: Theme.span; height: parent.height + 60 * Theme.unit
            }
        }
        Button {
            id: story
            look: Button.Plain
            tap: "NavigationManager.OpenMissionStory"
            enabled: !completed.value // it stands below
            width: parent.width; height: Math.max(52 * Theme.unit, Math.ceil(about.height) + 16 * Theme.unit)

            Picture { id: ball; visible: !land.visible; name: "planet-" + planet.value; width: 60 * Theme.unit; height: width; anchors.verticalCenter: parent.verticalCenter }
            Column {
                id: about
                x: (ball.visible ? 60 : 16) * Theme.unit
                width: parent.width - x - 28 * Theme.unit
                spacing: 2 * Theme.unit
                anchors.verticalCenter: parent.verticalCenter
                Caption { reading: "TextHandlerSpaceAcademy.Mission" + page.number + "IDText"; color: page.tones.bright }
                Prose { reading: "TextHandlerSpaceAcademy.MissionSimpleDescriptionText"; size: 12; width: parent.width }
            }
            Picture {
                visible: !completed.value
                name: "expand"
                tone: Theme.quiet
                rotation: -90
                width: 16 * Theme.unit; height: width
                anchors { right: parent.right; rightMargin: 8 * Theme.unit; verticalCenter: parent.verticalCenter }
            }
        }
        Card {
            id: rewards
            width: parent.width; height: grid.height + 16 * Theme.unit
            Grid {
                id: grid
                x: 12 * Theme.unit; y: 8 * Theme.unit
                width: parent.width - 2 * x
                columns: 3
                rowSpacing: page.roomy ? 8 * Theme.unit : 0
                Repeater {
                    model: loot.list
                    LootCell { required property var modelData; loot: modelData; width: Math.floor(grid.width / 3) }
                }
            }
        }
        Group {
            id: report
            visible: completed.value
            Caption { text: "FROM THE LOGBOOK"; color: page.tones.bright; height: 24 * Theme.unit }
            Prose { reading: "TextHandlerSpaceAcademy.MissionExpandedDescriptionText"; lineHeight: 1.25; width: parent.width }
        }
        Card {
            id: team
            visible: !completed.value
            width: parent.width; height: crew.height + 12 * Theme.unit

            Column {
                id: crew
                x: 12 * Theme.unit; y: 4 * Theme.unit
                width: parent.width - 2 * x
                Item {
                    width: parent.width; height: 24 * Theme.unit
                    Caption { text: "CREW"; anchors.verticalCenter: parent.verticalCenter }
                    Bar {
                        reading: "Missions.PersonnelAssignedFill"
                        tone: page.tones.bright
                        x: 48 * Theme.unit
                        width: parent.width - x - 68 * Theme.unit
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    Figure {
                        text: size.value
                        size: 14
                        tone: page.tones.bright
                        width: 60 * Theme.unit; height: parent.height
                        anchors.right: parent.right
                        horizontalAlignment: Text.AlignRight
                    }
                }
                Repeater {
                    model: 4
                    CrewRow { required property int index; unit: index + 1; isAway: running.value; tones: page.tones }
                }
            }
        }
        // Nothing that could be called back comes to lie under the finger that has just started it.
        foot: Item {
            id: foot
            width: parent.width; height: (completed.value ? 52 : 104) * Theme.unit

            Pair {
                visible: !completed.value && !running.value
                TextButton { text: "MAX"; tap: "Missions.AssignMaxPersonnel"; look: room.value ? Button.Plain : Button.Unpaid; width: parent.half; height: 44 * Theme.unit }
                TextButton {
                    text: "OPTIMAL"
                    tap: "Missions.AssignOptimalUnits"
                    look: ready.value ? Button.Plain : page.hasUnits ? Button.Lit : Button.Unpaid
                    tones: page.tones
                    width: parent.half; height: 44 * Theme.unit
                }
            }
            TextButton {
                visible: running.value
                text: slow.value ? "CALL BACK: STRONGER UNITS ARE FREE" : "CALL THE CREW BACK"
                tap: "Missions.CancelMission"
                look: Button.Plain
                width: parent.width; height: 44 * Theme.unit
                Guard { anchors.fill: parent } // the row that led here may have been below it
            }
            PriceButton {
                visible: ready.value
                label: "START"
                caption { size: 17; font.bold: true }
                wide: true
                price: duration.value
                look: Button.Lit
                tap: "Missions.MissionStarter"
                tones: page.tones
                main: true
                y: 52 * Theme.unit
                width: parent.width; height: 52 * Theme.unit

                Reading { id: duration; name: "TextHandlerSpaceAcademy.MissionStartBoxTimeText" }
            }
            TextButton {
                visible: !completed.value && !running.value && !ready.value
                text: page.hasUnits ? "PLEASE ASSIGN A CREW" : "NO UNITS ARE FREE"
                look: Button.Unpaid
                y: 52 * Theme.unit
                width: parent.width; height: 52 * Theme.unit
            }
            Bar {
                visible: running.value
                reading: "Missions.Mission" + page.number + "Fill"
                color: page.tones.deep
                tone: page.tones.lit
                radius: 12 * Theme.unit
                y: 52 * Theme.unit
                width: parent.width; height: 52 * Theme.unit
                Words {
                    reading: "TextHandlerSpaceAcademy.MissionCancelBoxTimeText"
                    size: 22
                    font.bold: true
                    anchors { fill: parent; margins: 8 * Theme.unit }
                    horizontalAlignment: Text.AlignHCenter
                }
            }
            Row {
                visible: completed.value
                spacing: 8 * Theme.unit
                anchors.centerIn: parent
                Picture { name: "check"; tone: page.tones.bright; width: 24 * Theme.unit; height: width }
                Heading { text: "COMPLETED"; color: page.tones.bright; height: 24 * Theme.unit }
            }
        }
    }
}
