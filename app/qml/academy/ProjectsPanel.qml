import QtQuick
import Quorbs

// What the academy builds. Whatever can be begun stands on top when the player comes.
Page {
    id: page

    Reading { id: listed; name: "ConstructionProjects.Listed" }

    Scroll {
        anchors.fill: parent
        tones: page.tones

        Item {
            width: parent.width; height: 36 * Theme.unit

            Caption { id: what; text: "COMPLETE PROJECTS"; height: 24 * Theme.unit }
            Figure {
                reading: "TextHandlerSpaceAcademy.InnovationCoreProgressText"
                size: 17
                tone: Theme.gains.core.bright
                x: what.width + 8 * Theme.unit; height: 24 * Theme.unit
            }
            Row {
                spacing: 4 * Theme.unit
                anchors.right: parent.right
                Picture { name: "core"; tone: Theme.gains.core.bright; width: 16 * Theme.unit; height: width; y: 4 * Theme.unit }
                Caption { text: "+1 CORE"; color: Theme.gains.core.bright; height: 24 * Theme.unit }
            }
            Bar { reading: "ConstructionProjects.CompleteProjectsFill"; tone: Theme.gains.core.bright; y: 24 * Theme.unit; width: parent.width; height: 8 * Theme.unit }
        }
        Repeater {
            model: listed.list
            ProjectCard { required property int modelData; project: modelData; tones: page.tones; width: parent.width }
        }
    }
    Guard { anchors.fill: parent }
}
