import QtQuick
import Quorbs

// Rows of one kind, below what `above` names. Only those in sight are built. Each is as wide as `ListView.view`.
Item {
    property Item above
    property alias count: view.model
    property alias row: view.delegate
    property alias head: view.header // scrolls away with the rows

    anchors { top: above ? above.bottom : parent.top; left: parent.left; right: parent.right; bottom: parent.bottom }
    clip: true

    ListView {
        id: view
        x: 12 * Theme.unit
        width: parent.width - 2 * x; height: parent.height
        bottomMargin: 12 * Theme.unit
        spacing: 8 * Theme.unit
        cacheBuffer: 0
        interactive: bar.visible
        onCountChanged: currentIndex = -1 // a current row would stay, in sight or not
    }
    ScrollBar { id: bar; of: view }
}
