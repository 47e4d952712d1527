import QtQuick
import Quorbs

// Where a finger or the pointer can do something. Whatever it lies in shows `containsMouse` and `containsPress`.
TouchArea {
    anchors.fill: parent
    hoverEnabled: true
    cursorShape: enabled ? Qt.PointingHandCursor : Qt.ArrowCursor
}
