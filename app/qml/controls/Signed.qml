import QtQuick
import Quorbs

// Words behind the sign of what they tell of.
Prose {
    property alias picture: sign.name
    property alias tone: sign.tone

    visible: text
    width: parent.width
    leftPadding: 28 * Theme.unit
    topPadding: 4 * Theme.unit; bottomPadding: topPadding

    Picture { id: sign; width: 16 * Theme.unit; height: width; anchors.verticalCenter: parent.verticalCenter }
}
