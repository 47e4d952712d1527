import QtQuick
import Quorbs

// Rows of one kind, below what `above` names. Only those in sight are built. Each is told its `number`, from 1.
Item {
    property Item above
    property int count
    property alias row: view.delegate
    property alias head: view.header // scrolls away with the rows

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
