import QtQuick
import Quorbs

// Home: the balance, and the eight marks of generators that make it grow.
Item {
    TopArea { id: top; width: parent.width }
    List {
        anchors { top: top.bottom; left: parent.left; right: parent.right; bottom: menu.top }
        Repeater {
            model: 8
            MarkRow { required property int index; mark: index + 1; width: parent.width }
        }
    }
    BottomMenu { id: menu }
}
