import QtQuick
import Quorbs

// A few things below one another, which scroll when there is more than room; many of a kind are a `List`. What the whole page
// leads to stands at the foot, in reach of the thumb. With room to spare a world rises behind them.
Item {
    id: scroll

    default property alias rows: column.data
    property alias foot: foot.data
    property real margin: 12 * Theme.unit
    property var tones: Theme.home
    property bool spills // light shines beyond it, until it is scrolled
    readonly property alias room: view.height // above the foot
    readonly property real needs: column.height + (foot.height ? foot.height + 20 * Theme.unit : 12 * Theme.unit) // not to scroll

    function toTop() { bar.scrollTo(-Infinity) }
    // As far as it takes to have all of a row in sight
    function show(row) {
        column.forceLayout()
        foot.forceLayout()
        const top = row.mapToItem(column, 0, 0).y - 8 * Theme.unit, end = top + row.height + 16 * Theme.unit
        if (top < bar.at || end > bar.at + view.height)
            bar.scrollTo(top < bar.at ? top : end - view.height)
    }

    Horizon {
        rises: column.height > 0 && view.height - view.contentHeight > 160 * Theme.unit
        tone: scroll.tones.bright
        crest: scroll.height - foot.y + 64 * Theme.unit
    }
    Flickable {
        id: view
        width: parent.width
        height: foot.height ? foot.y - 8 * Theme.unit : parent.height
        contentHeight: column.height + (foot.height ? 0 : 12 * Theme.unit)
        flickableDirection: Flickable.VerticalFlick
        interactive: bar.visible
        clip: interactive && !(scroll.spills && contentY <= 0)

        Column {
            id: column
            x: scroll.margin
            width: parent.width - 2 * x
            spacing: 8 * Theme.unit
        }
    }
    ScrollBar { id: bar; of: view }
    Column {
        id: foot
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: scroll.margin; bottomMargin: 12 * Theme.unit }
        spacing: 8 * Theme.unit
    }
}
