import QtQuick
import Quorbs

// Where a page's rewards land: diamonds, tokens, and what else it pays.
Item {
    default property alias others: row.data
    readonly property real third: (width - 56 * Theme.unit) / 3

    function pictureOf(sign) { return Array.from(row.children).find((amount) => amount.sign === sign)?.picture }

    width: parent.width; height: 28 * Theme.unit

    Row {
        id: row
        spacing: 16 * Theme.unit
        anchors.horizontalCenter: parent.horizontalCenter
        RewardAmount { sign: "diamond"; reading: "TextHandler.PlayerDiamondsText"; room: third }
        RewardAmount { sign: "token"; reading: "TextHandler.PlayerTokensText"; room: third }
    }
}
