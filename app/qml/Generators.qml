import QtQuick
import Quorbs

// Home: the balance, and the eight marks of generators that make it grow.
Item {
    TopArea { id: top; width: parent.width }

    Flickable {
        anchors { top: top.bottom; left: parent.left; right: parent.right; bottom: menu.top }
        contentHeight: rows.height + 12 * Theme.unit
        interactive: contentHeight > height
        clip: true

        Column {
            id: rows
            x: 12 * Theme.unit
            width: parent.width - 24 * Theme.unit
            spacing: 8 * Theme.unit
            Repeater {
                model: 8
                MarkRow { required property int index; mark: index + 1; width: rows.width }
            }
        }
    }

    BottomMenu { id: menu; here: "Generators" }
}
