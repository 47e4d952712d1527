import QtQuick
import Quorbs

// Tech upgrades: for each mark a pair that raises what its generators put out.
Item {
    Head {
        id: head
        caption: "QUORBS"
        reading: "TextHandler.CurrentQuorbsText"
        detail: "+ " + perTick.value
        Reading { id: perTick; name: "TextHandler.QuorbsPerTickText" }
    }
    List {
        anchors { top: head.bottom; left: parent.left; right: parent.right; bottom: parent.bottom }
        Repeater {
            model: 8
            UpgradePair { required property int index; mark: index + 1; width: parent.width }
        }
    }
}
