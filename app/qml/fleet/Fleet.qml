import QtQuick
import Quorbs

// The ships side by side. The core remembers which one is in front, whether the player swipes or taps an arrow.
Page {
    Reading { id: selected; name: "FleetManager.SelectedShip" }
    Reading { id: free; name: "NavigationManager.BottomMenu" } // the introduction shows only the first ship

    ListView {
        id: ships

        width: parent.width; height: parent.height
        clip: width < Window.width && contentX % width > 0 // while another one comes
        orientation: ListView.Horizontal
        snapMode: ListView.SnapOneItem
        highlightRangeMode: ListView.StrictlyEnforceRange
        highlightMoveDuration: 220
        highlightMoveVelocity: -1
        boundsBehavior: Flickable.DragOverBounds
        // The neighbours are ready when the finger comes. A cache would build them bit by bit, also after the page has gone.
        cacheBuffer: 0
        displayMarginBeginning: width; displayMarginEnd: width
        interactive: free.value
        model: Counts.Ships
        currentIndex: selected.value - 1
        delegate: ShipMainPage {
            width: ships.width; height: ships.height
            visible: Math.abs(x - ships.contentX) < width
            burns: ListView.isCurrentItem
            enabled: ListView.isCurrentItem // its buttons mean the ship in front
            free: ships.interactive
        }
        onCurrentIndexChanged: {
            if (moving && currentIndex !== selected.value - 1)
                Ui.tap("FleetManager." + (currentIndex < selected.value - 1 ? "Previous" : "Next") + "ShipButton")
        }
    }

    Browse { visible: free.value && selected.value > 1; way: "Previous"; x: 4 * Theme.unit }
    Browse { visible: free.value && selected.value < Counts.Ships; way: "Next"; x: parent.width - width - 4 * Theme.unit }

    component Browse: Arrow {
        property string way

        forward: way === "Next"
        tap: "FleetManager." + way + "ShipButton"
        waits: "FleetManager." + way + "ShipNotification"
        y: 4 * Theme.unit
    }
}
