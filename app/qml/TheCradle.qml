import QtQuick
import Quorbs

// Where the player wakes up: the capsule of the first ship, adrift.
Item {
    Picture {
        name: "ship-1-0"
        tone: Theme.ships[1].bright
        width: 200 * Theme.unit; height: 272 * Theme.unit
        anchors.centerIn: parent
    }
}
