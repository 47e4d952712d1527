import QtQuick
import Quorbs

// One planet: its campaign as a path over the land, and its farms.
Page {
    id: page

    readonly property string planet: ["Wasta", "Cryton", "Egetuar"][number - 1]
    readonly property var path: campaign.list  // the missions of its campaign
    readonly property int next: done.value + 1 // of them; one more when all are completed
    readonly property bool roomy: height >= 640 * Theme.unit

    Reading { id: done; name: "Missions.Planet" + page.number + "CampaignProgress" }
    Reading { id: campaign; name: "Missions.Planet" + page.number + "Campaign" }
    Reading { id: farms; name: "Missions.Planet" + page.number + "Farms" }

    Scroll {
        id: scroll
        anchors.fill: parent
        tones: page.tones

        // The land takes the room that all else leaves.
        Item {
            id: land
            width: parent.width
            height: Math.max(148 * Theme.unit, scroll.height - current.height - runs.height - 28 * Theme.unit)

            Picture {
                name: "land-" + page.number
                asynchronous: true
                x: Math.round((parent.width - width) / 2)
                width: Theme.span; height: parent.height + 24 * Theme.unit
            }
            Counter { name: "CAMPAIGN PROGRESS"; reading: "TextHandlerSpaceAcademy.Mission" + page.planet + "PlanetCurrentCampaignMissionsText" }
            Counter {
                name: "ACTIVE MISSIONS"
                reading: "TextHandlerSpaceAcademy.Mission" + page.planet + "PlanetCurrentFarmMissionsText"
                end: Text.AlignRight
                x: parent.width - width
            }
            Repeater {
                model: page.path
                Step { required property int index; required property int modelData; step: index + 1; mission: modelData }
            }
            Caption {
                visible: page.next < page.path.length
                text: "EACH MISSION OPENS THE NEXT"
                anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
            }
        }
        Column {
            id: current
            width: parent.width
            spacing: 8 * Theme.unit
            Repeater {
                model: page.path.slice(page.next - 1, page.next)
                MissionRow { required property int modelData; mission: modelData; roomy: page.roomy }
            }
            Card {
                visible: page.next > page.path.length
                width: parent.width; height: 44 * Theme.unit
                Words { text: "ALL EIGHT MISSIONS ARE COMPLETED"; color: page.tones.bright; font.bold: true; anchors.centerIn: parent }
            }
        }
        Column {
            id: runs
            width: parent.width
            spacing: 8 * Theme.unit
            Repeater {
                model: farms.list
                MissionRow { required property int modelData; mission: modelData; roomy: page.roomy }
            }
        }
    }

    component Counter: Column {
        property alias name: caption.text
        property alias reading: count.reading
        property int end

        width: Math.floor(parent.width / 2)
        Caption { id: caption; width: parent.width; horizontalAlignment: parent.end }
        Words { id: count; size: 22; font.bold: true; width: parent.width; horizontalAlignment: parent.end }
    }

    // A mission of the campaign on its path: behind the player, before him, or further on.
    component Step: Button {
        id: mark

        property int step
        property int mission
        readonly property bool isNext: step === page.next

        look: step < page.next ? Button.Plain : isNext ? Button.Lit : Button.Closed
        tap: "NavigationManager.OpenTooltipMissions" + mission
        tones: page.tones
        width: 40 * Theme.unit; height: width
        radius: width / 2
        x: Math.round((parent.width - width) * (step - 1) / (page.path.length - 1))
        y: Math.round(0.62 * land.height - height / 2 - 0.13 * land.height * Math.sin(0.9 * step))

        Words {
            visible: mark.step >= page.next
            text: mark.step
            size: mark.isNext ? 17 : 12
            color: mark.ink
            font.bold: true
            anchors.centerIn: parent
        }
        Picture {
            visible: mark.step < page.next
            name: "check"
            tone: page.tones.bright
            width: 16 * Theme.unit; height: width
            anchors.centerIn: parent
        }
    }
}
