import QtQuick
import Quorbs

// One mission: what it is about, what it brings, and its crew.
Page {
    id: page

    readonly property int planet: Math.ceil(number / 11)

    tones: Theme.planets[planet]

    Reading { id: completed; name: "Missions.MissionCompletedBox" }
    Reading { id: running; name: "Missions.CancelMissionBox" }
    Reading { id: ready; name: "Missions.StartMissionBox" }
    Reading { id: size; name: "TextHandlerSpaceAcademy.MissionCurrentAssignedPersonnel" }
    Reading { id: loot; name: "Missions.Mission" + page.number + "Loot" }

    Scroll {
        anchors.fill: parent
        tones: page.tones

        Button {
            look: Button.Plain
            tap: "NavigationManager.OpenMissionStory"
            width: parent.width; height: Math.max(56 * Theme.unit, Math.ceil(about.height) + 12 * Theme.unit)

            Picture { name: "planet-" + page.planet; width: 60 * Theme.unit; height: width; anchors.verticalCenter: parent.verticalCenter }
            Column {
                id: about
                x: 60 * Theme.unit
                width: parent.width - x - 28 * Theme.unit
                spacing: 2 * Theme.unit
                anchors.verticalCenter: parent.verticalCenter
                Caption { reading: "TextHandlerSpaceAcademy.MissionIDText"; color: page.tones.bright }
                Prose { reading: "TextHandlerSpaceAcademy.MissionSimpleDescriptionText"; size: 12; width: parent.width }
            }
            Picture {
                name: "expand"
                tone: Theme.quiet
                rotation: -90
                width: 16 * Theme.unit; height: width
                anchors { right: parent.right; rightMargin: 8 * Theme.unit; verticalCenter: parent.verticalCenter }
            }
        }
        Card {
            width: parent.width; height: grid.height + 16 * Theme.unit
            Grid {
                id: grid
                x: 12 * Theme.unit; y: 8 * Theme.unit
                width: parent.width - 2 * x
                columns: 3
                Repeater {
                    model: loot.value.split("\n")
                    LootCell { required property string modelData; line: modelData; width: Math.floor(grid.width / 3) }
                }
            }
        }
        Card {
            visible: !completed.value
            width: parent.width; height: crew.height + 16 * Theme.unit

            Column {
                id: crew
                x: 12 * Theme.unit; y: 8 * Theme.unit
                width: parent.width - 2 * x
                Item {
                    width: parent.width; height: 20 * Theme.unit
                    Caption { text: running.value ? "ON THEIR WAY" : "CREW" }
                    Figure { text: size.value; size: 14; tone: page.tones.bright; anchors.right: parent.right }
                }
                Bar { reading: "Missions.PersonnelAssignedFill"; tone: page.tones.bright; width: parent.width }
                Item { width: 1; height: 4 * Theme.unit }
                Repeater {
                    model: 4
                    CrewRow { required property int index; unit: index + 1; isAway: running.value; tones: page.tones }
                }
            }
        }
        Group {
            visible: completed.value
            Prose { reading: "TextHandlerSpaceAcademy.MissionExpandedDescriptionText"; color: Theme.quiet; lineHeight: 1.25; width: parent.width }
        }

        // Nothing that could be called back comes to lie under the finger that has just started it.
        foot: Item {
            width: parent.width; height: (completed.value ? 52 : 104) * Theme.unit

            Pair {
                visible: !completed.value && !running.value
                TextButton { text: "MAX"; tap: "Missions.AssignMaxPersonnel"; look: Button.Plain; width: parent.half; height: 44 * Theme.unit }
                TextButton {
                    text: "OPTIMAL"
                    tap: "Missions.AssignOptimalUnits"
                    look: ready.value ? Button.Plain : Button.Lit
                    tones: page.tones
                    width: parent.half; height: 44 * Theme.unit
                }
            }
            TextButton {
                visible: running.value
                text: "CALL THE CREW BACK"
                tap: "Missions.StopMission"
                look: Button.Plain
                width: parent.width; height: 44 * Theme.unit
            }
            PriceButton {
                visible: ready.value
                label: "START"
                wide: true
                reading: "TextHandlerSpaceAcademy.MissionStartBoxTimeText"
                look: Button.Lit
                tap: "Missions.MissionStarter"
                tones: page.tones
                main: true
                y: 52 * Theme.unit
                width: parent.width; height: 52 * Theme.unit
            }
            TextButton {
                visible: !completed.value && !running.value && !ready.value
                text: "PLEASE ASSIGN A CREW"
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
