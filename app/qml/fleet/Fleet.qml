import QtQuick
import Quorbs

// The ships side by side. The core remembers which one is in front, whether the player swipes or taps an arrow.
Item {
    id: page

    readonly property bool free: menu.visible // the introduction shows only the first ship

    Reading { id: selected; name: "FleetManager.SelectedShip" }

    ListView {
        id: ships

        anchors { fill: parent; bottomMargin: menu.visible ? menu.height : 0 }
        orientation: ListView.Horizontal
        snapMode: ListView.SnapOneItem
        highlightRangeMode: ListView.StrictlyEnforceRange
        highlightMoveDuration: 220
        highlightMoveVelocity: -1
        boundsBehavior: Flickable.DragOverBounds
        cacheBuffer: width // the neighbours are ready when the finger comes
        interactive: page.free
        model: 8
        currentIndex: selected.value - 1
        delegate: ShipPage {
            width: ships.width; height: ships.height
            visible: Math.abs(x - ships.contentX) < width
            burns: ListView.isCurrentItem
            enabled: ListView.isCurrentItem // its buttons mean the ship in front
            free: page.free
        }
        onCurrentIndexChanged: {
            if (moving && currentIndex !== selected.value - 1)
                Ui.tap("FleetManager." + (currentIndex < selected.value - 1 ? "Previous" : "Next") + "ShipButton")
        }
    }

    Arrow { visible: page.free && selected.value > 1; way: "Previous" }
    Arrow { visible: page.free && selected.value < 8; way: "Next"; x: parent.width - width }

    BottomMenu { id: menu }

    component Arrow: Item {
        id: arrow

        property string way

        width: 44 * Theme.unit; height: 88 * Theme.unit
        y: Math.round(ships.height * 0.34 - height / 2)

        Picture {
            name: "expand"
            rotation: arrow.way === "Next" ? -90 : 90
            tone: touch.pressed ? Theme.ink : Theme.quiet
            width: 24 * Theme.unit; height: width
            anchors.centerIn: parent
        }
        Rectangle { // something waits over there
            visible: waits.value
            width: 8 * Theme.unit; height: width
            radius: width / 2
            color: Theme.alert
            anchors.horizontalCenter: parent.horizontalCenter
            y: 20 * Theme.unit
            Reading { id: waits; name: "FleetManager." + arrow.way + "ShipNotification" }
        }
        MouseArea { id: touch; anchors.fill: parent; onClicked: Ui.tap("FleetManager." + arrow.way + "ShipButton") }
    }
}
