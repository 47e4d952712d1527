import QtQuick
import Quorbs

// What research points drain into.
Page {
    id: page

    property var unfolded: ({}) // by research

    onEnabledChanged: guard.restart()

    Reading { id: levels; name: "TextHandlerResearch.TotalResearchLevels" }
    Reading { id: all; name: "ResearchLaboratory.AllResearchLevels" }
    Reading { id: income; name: "TextHandlerResearch.RPPerStudyText" }

    ListHead {
        id: head
        caption: "RESEARCH POINTS"
        reading: "TextHandlerResearch.CurrentRPText"
        levels: levels.value + " / " + all.value
        detail.text: income.value
        totals: "ResearchStatistics"
        tone: page.tones.bright

        Bar {
            objectName: "study"
            reading: "ResearchLaboratory.StudyProgress"
            color: Theme.raisedEdge
            tone: head.tone
            y: 84 * Theme.unit
            width: 120 * Theme.unit; height: Theme.edge
            anchors.horizontalCenter: parent.horizontalCenter
        }
    }
    RunningResearch {
        id: pinned
        roomy: page.height >= 720 * Theme.unit
        x: 12 * Theme.unit; y: head.height
        width: (stop.visible ? stop.x + 4 * Theme.unit : parent.width) - 2 * x
    }
    TextButton {
        id: stop
        visible: pinned.research > 0
        text: "STOP"
        size: 12
        look: Button.Plain
        tap: "ResearchLaboratory.ToggleRU" + Math.max(1, pinned.research) + "Drain"
        x: parent.width - width - 12 * Theme.unit; y: pinned.y
        width: 64 * Theme.unit; height: pinned.height
    }
    SortedRows {
        name: "Research"
        unfinishedTap: "NavigationManager.IncompleteResearches"
        finishedTap: "NavigationManager.CompletedResearches"
        nothingLeft: "Every research is completed.\nThe scientists are out of questions!"
        nothingFinished: "Nothing is finished yet.\nResearches with all their levels come here."
        tones: page.tones
        y: pinned.y + pinned.height + 8 * Theme.unit
        width: parent.width; height: parent.height - y

        row: Loader {
            id: slot

            required property int number
            property bool wasClosed

            width: ListView.view.width
            sourceComponent: lock.value ? closedRow : openRow
            onLoaded: {
                if (wasClosed && !lock.value)
                    item.celebrate("NEW!")
                wasClosed = lock.value !== ""
            }

            Reading { id: lock; name: "ResearchLaboratory.RU" + slot.number + "Overlay" }
            Component { id: closedRow; ClosedResearchRow { research: slot.number } }
            Component {
                id: openRow
                ResearchRow {
                    research: slot.number
                    unfolded: page.unfolded[research] ?? false
                    onFolds: page.unfolded = Object.assign({}, page.unfolded, { [research]: !unfolded })
                }
            }
        }
    }
    Guard { id: guard; x: parent.width - width; y: pinned.y; width: 120 * Theme.unit; height: parent.height - y } // the buttons
}
