import QtQuick
import Quorbs

// Shows a sorted list of the core: its two tabs, the switch for cheapest first, and its rows in the order that it gives them.
Item {
    id: sorted

    required property string name // "Shard"
    property alias unfinishedTap: unfinished.tap
    property alias finishedTap: finished.tap
    property string nothingLeft     // what an empty tab says
    property string nothingFinished
    property alias waitsIn: mark.of // the place whose mark the first tab bears
    property alias row: list.row
    property alias tail: list.tail
    property var tones: Theme.home
    readonly property bool showsFinished: view.value

    Reading { id: order; name: "NavigationManager." + sorted.name + "Rows" }
    Reading { id: view; name: "NavigationManager." + sorted.name + "ViewFinished" }

    Item {
        id: tabs

        readonly property real room: cheapest.x - 12 * Theme.unit

        x: 12 * Theme.unit
        width: parent.width - 2 * x; height: 52 * Theme.unit

        ListTab {
            id: unfinished
            text: "UNFINISHED"
            current: !sorted.showsFinished
            width: Math.round(0.55 * tabs.room)
            Mark { id: mark }
        }
        ListTab {
            id: finished
            text: "FINISHED"
            current: sorted.showsFinished
            x: unfinished.width + 4 * Theme.unit
            width: tabs.room - unfinished.width
        }
        Switch {
            id: cheapest
            name: "Cheapest\nfirst"
            reading: "NavigationManager." + sorted.name + "SortToggleOn"
            tap: "NavigationManager.On" + sorted.name + "SortToggle"
            tones: sorted.tones
            x: parent.width - width
            width: 116 * Theme.unit; height: 44 * Theme.unit
        }
    }
    List { id: list; above: tabs; numbers: order.list }
    Loader {
        active: list.numbers.length === 0
        anchors.centerIn: list
        sourceComponent: Column {
            width: 288 * Theme.unit
            spacing: 12 * Theme.unit
            Picture {
                name: sorted.showsFinished ? "hourglass" : "trophy"
                tone: sorted.showsFinished ? Theme.faint : sorted.tones.bright
                width: 44 * Theme.unit; height: width
                anchors.horizontalCenter: parent.horizontalCenter
            }
            Prose {
                text: sorted.showsFinished ? sorted.nothingFinished : sorted.nothingLeft
                color: Theme.quiet
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }

    component ListTab: Option { tones: sorted.tones; size: 12; onChosen: list.toTop() }
}
