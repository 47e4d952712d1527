import QtQuick
import Quorbs

// Details that rise from below, where the thumb is. Dragging it down closes it, as do a tap beside it and the way back. What
// scrolls in it keeps the finger.
Place {
    id: sheet

    default property alias content: column.data
    property alias foot: scroll.foot
    property alias sign: sign.name // before the title
    property alias note: note.text // behind it
    property alias veiled: veil.visible
    property real highest: height - Theme.titleHeight
    readonly property real covered: leaf.height - leaf.below
    property real sunk

    function close() { if (enabled) Ui.tap("NavigationManager.Back") }

    floats: true

    NumberAnimation on sunk { id: rise; from: 40 * Theme.unit; to: 0; duration: 140; easing.type: Easing.OutCubic }

    Veil { id: veil; strength: 0.6; onClicked: sheet.close() }
    Rectangle {
        id: leaf

        readonly property real below: 24 * Theme.unit // its lower corners are out of sight

        width: parent.width
        height: Math.min(scroll.y + scroll.needs, sheet.highest) + below
        y: Math.round(parent.height - height + below + sheet.sunk)
        radius: 20 * Theme.unit
        color: Theme.card
        border { width: Theme.line; color: sheet.tones.lit }

        // A bar in sight covers all that it scrolls.
        function scrolls(place) {
            let item = leaf
            while (item && !(item instanceof ScrollBar)) {
                const at = leaf.mapToItem(item, place)
                item = item.childAt(at.x, at.y)
            }
            return item !== null
        }

        TouchArea { anchors.fill: parent }
        DragHandler {
            target: null
            xAxis.enabled: false
            grabPermissions: leaf.scrolls(centroid.pressPosition) ? PointerHandler.TakeOverForbidden : PointerHandler.CanTakeOverFromItems
            onTranslationChanged: if (active) sheet.sunk = Math.max(0, translation.y)
            onActiveChanged: {
                if (active)
                    return
                if (sheet.enabled && sheet.sunk > Math.min(64 * Theme.unit, leaf.height / 3))
                    return Qt.callLater(sheet.close)
                rise.from = sheet.sunk
                rise.restart()
            }
        }
        Rectangle {
            width: 44 * Theme.unit; height: 4 * Theme.unit
            radius: height / 2
            color: Theme.faint
            anchors.horizontalCenter: parent.horizontalCenter
            y: 8 * Theme.unit
        }
        Picture { id: sign; tone: sheet.tones.bright; width: 24 * Theme.unit; height: width; x: scroll.margin; anchors.verticalCenter: title.verticalCenter }
        Heading {
            id: title
            text: sheet.title
            font.letterSpacing: Theme.unit
            x: scroll.margin + (sign.name ? 32 * Theme.unit : 0); y: 20 * Theme.unit
            width: note.x - x - (note.text ? 8 * Theme.unit : 0); height: 20 * Theme.unit
        }
        Figure { id: note; rest: Theme.quiet; tone: sheet.tones.bright; x: parent.width - width - scroll.margin; anchors.verticalCenter: title.verticalCenter }
        Scroll {
            id: scroll
            y: 44 * Theme.unit
            width: parent.width; height: parent.height - y - leaf.below
            margin: 16 * Theme.unit
            Column { id: column; width: parent.width; topPadding: 8 * Theme.unit }
        }
    }
}
