import QtQuick
import Quorbs

// Two buttons side by side, each as wide as `half`.
Row {
    readonly property real half: (width - spacing) / 2

    width: parent.width
    spacing: 8 * Theme.unit
}
