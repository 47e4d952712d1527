import QtQuick
import Quorbs

// Where a finger or the pointer can do something. Whatever it lies in shows `containsMouse` and `containsPress`.
MouseArea {
    anchors.fill: parent
    hoverEnabled: Qt.platform.os !== "android" && Qt.platform.os !== "ios"
    cursorShape: enabled ? Qt.PointingHandCursor : Qt.ArrowCursor
}
