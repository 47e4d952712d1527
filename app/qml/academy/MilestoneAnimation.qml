import QtQuick
import Quorbs

// A milestone has its last blueprint. It closes by itself.
Celebration {
    id: panel

    tones: Theme.gains.blueprint
    middle: medal.height / 2

    Reading { id: milestone; name: "SpaceAcademyMain.NewMilestone" }
    Reading { id: gifts; name: "ConstructionMilestones.Milestone" + milestone.value + "Gifts" }

    Picture {
        id: medal
        name: "badge-0"
        tone: panel.tones.bright
        width: 200 * Theme.unit; height: width
        anchors.horizontalCenter: parent.horizontalCenter
        Words { text: milestone.value; size: 44; font.bold: true; anchors.centerIn: parent }
    }
    Column {
        spacing: 8 * Theme.unit
        anchors.horizontalCenter: parent.horizontalCenter
        Repeater {
            model: gifts.list
            MilestoneGift { required property var modelData; gift: modelData; size: 17 }
        }
    }
}
