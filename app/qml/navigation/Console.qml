import QtQuick
import Quorbs

// A small menu that rises over the bottom menu from its tab, and lists what can be opened there. A tap beside it closes it.
Item {
    id: menu

    readonly property bool floats: true
    property int tab // from which it rises, of four
    property var entries
    property real sunk

    NumberAnimation on sunk { from: 24; to: 0; duration: 120; easing.type: Easing.OutCubic }

    MouseArea {
        anchors { fill: parent; bottomMargin: 72 * Theme.unit }
        onClicked: Ui.tap("NavigationManager.Back")
        Rectangle { anchors.fill: parent; color: Theme.ground; opacity: 0.6 }
    }
    Card {
        width: 232 * Theme.unit
        height: rows.height + 8 * Theme.unit
        x: Math.round(Math.min(parent.width * (menu.tab + 0.5) / 4 - width / 2, parent.width - width - 12 * Theme.unit))
        y: parent.height - height - Math.round((80 - menu.sunk) * Theme.unit)

        MouseArea { anchors.fill: parent }
        Column {
            id: rows
            y: 4 * Theme.unit
            width: parent.width
            Repeater {
                model: menu.entries
                Item {
                    id: entry

                    required property var modelData

                    width: rows.width
                    height: 56 * Theme.unit

                    Reading { id: lock; name: entry.modelData.lock || "" }

                    Rectangle {
                        anchors { fill: parent; margins: 4 * Theme.unit; topMargin: 0; bottomMargin: 0 }
                        radius: 10 * Theme.unit
                        color: touch.pressed ? Theme.cardEdge : "transparent"
                    }
                    Picture {
                        name: entry.modelData.picture
                        tone: lock.value ? Theme.faint : Theme.ink
                        width: 24 * Theme.unit; height: width
                        x: 20 * Theme.unit
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    Column {
                        x: 60 * Theme.unit
                        spacing: 4 * Theme.unit
                        anchors.verticalCenter: parent.verticalCenter
                        Caption { text: entry.modelData.name; size: 12; color: lock.value ? Theme.quiet : Theme.ink }
                        Caption { text: lock.value; visible: text }
                    }
                    Count {
                        shows: entry.modelData.waits || ""
                        reading: entry.modelData.count || ""
                        anchors { right: parent.right; rightMargin: 20 * Theme.unit; verticalCenter: parent.verticalCenter }
                    }
                    Picture {
                        visible: lock.value
                        name: "lock"
                        tone: Theme.faint
                        width: 16 * Theme.unit; height: width
                        anchors { right: parent.right; rightMargin: 20 * Theme.unit; verticalCenter: parent.verticalCenter }
                    }
                    MouseArea {
                        id: touch
                        enabled: !lock.value
                        anchors.fill: parent
                        onClicked: Ui.tap("NavigationManager.Open" + entry.modelData.place)
                    }
                }
            }
        }
    }
}
