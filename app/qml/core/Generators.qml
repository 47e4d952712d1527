import QtQuick
import Quorbs

// Home: the balance, and the marks of generators that make it grow.
Page {
    Reading { id: listed; name: "UnlockHandler.MarksListed" }
    Reading { id: lock; name: listed.value && "UnlockHandler.MK" + listed.value + "LoopOverlay" }

    HomeArcade { id: arcade; width: parent.width }
    TopArea { id: top; y: arcade.height; width: parent.width }
    IdleResearch { anchors { right: parent.right; bottom: parent.top } }
    List {
        above: top
        anchors.bottomMargin: gifts.height
        count: listed.value - (lock.value ? 1 : 0)
        row: MarkRow { required property int number; mark: number; width: ListView.view.width }
        foot: LockedRow { visible: lock.value; mark: listed.value; text: "MK" + mark + " " + lock.value; width: parent.width }
    }
    HomeGifts { id: gifts; width: parent.width; anchors.bottom: parent.bottom }
}
