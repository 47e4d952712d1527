import QtQuick
import Quorbs

// Rows of one kind, below what `above` names. Only those in sight are built. Each is told its `number`, from 1.
Item {
    property Item above
    property int count
    property alias row: view.delegate
    property alias head: view.header // scrolls away with the rows
    property alias tail: view.footer
    property real rowHeight // where all rows have the same and there is no head; the next two need it

    // Brings a row to the top, with a glimpse of the one before it.
    function show(number) {
        view.forceLayout()
        view.positionViewAtIndex(Math.max(0, number - 2), ListView.Beginning)
        bar.scrollTo((number - 1.5) * (rowHeight + view.spacing))
    }
    function isAboveFoot(number) { return (number - 0.4) * (rowHeight + view.spacing) < bar.at + height }

    // Rows come and go at the end, so that the list stays where it is.
    function follow() {
        while (rows.count < count)
            rows.append({ number: rows.count + 1 })
        if (rows.count > count)
            rows.remove(count, rows.count - count)
    }

    function toTop() { bar.scrollTo(0) }

    onCountChanged: follow()

    anchors { top: above ? above.bottom : parent.top; left: parent.left; right: parent.right; bottom: parent.bottom }
    clip: true

    ListView {
        id: view
        x: 12 * Theme.unit
        width: parent.width - 2 * x; height: parent.height
        bottomMargin: 12 * Theme.unit
        spacing: 8 * Theme.unit
        model: ListModel { id: rows }
        cacheBuffer: 0
        flickableDirection: Flickable.AutoFlickIfNeeded
        onCountChanged: currentIndex = -1 // a current row would stay, in sight or not
    }
    ScrollBar { id: bar; of: view }
}
