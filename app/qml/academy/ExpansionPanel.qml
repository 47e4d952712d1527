import QtQuick
import Quorbs

// What the base does for the Quorbs, and the way on which it grows: a building after the other, each with what it brings in.
Page {
    id: page

    Component.onCompleted: Qt.callLater(() => scroll.show(rows.itemAt(Math.min(6, claimed.value))))

    Reading { id: claimed; name: "ConstructionProjects.ExpansionLevel" }
    Reading { id: ready; name: "ConstructionProjects.CanClaimExpansion" }
    Reading { id: projects; name: "ConstructionProjects.ProjectsCompletedText" }
    Reading { id: next; name: "ConstructionProjects.NextExpansionName" }
    Reading { id: maxed; name: "ConstructionProjects.ExpansionsMaxed" }

    Hero {
        id: factor
        caption: "ALL QUORBS"
        reading: "ConstructionProjects.ExpansionCurrentBonusNumbersText"
        answersTo: claimed.value
        tone: page.tones.bright
        detail: Several.of(projects.value, "project") + " completed" + (maxed.value ? " - MAX EXPANSION" : "")
        height: 92 * Theme.unit
    }
    Scroll {
        id: scroll
        y: factor.height
        width: page.width; height: parent.height - y
        tones: page.tones

        Repeater {
            id: rows
            model: 7
            ExpansionRow {
                required property int index
                expansion: index + 1
                level: claimed.value
                roomy: page.height > 720 * Theme.unit
                tones: page.tones
                width: parent.width
            }
        }
        foot: TextButton {
            visible: ready.value
            text: "BUILD THE " + next.value
            tap: "ConstructionProjects.ClaimNextExpansion"
            tones: page.tones
            size: 17
            main: true
            width: parent.width; height: 56 * Theme.unit
        }
    }
}
