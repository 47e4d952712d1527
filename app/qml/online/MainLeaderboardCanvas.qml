import QtQuick
import Quorbs

// A board: its best, and below them those around the player.
Page {
    id: page

    readonly property var best: top.list
    readonly property var around: mini.list
    readonly property bool tells: best.length && !asksForLogin.value && !unreachable.value

    // The player's own row in the middle, and whole ones at the top
    function showOwn() {
        if (!visible) // the page has closed meanwhile
            return
        const own = around.findIndex((score) => score.own) + 1
        list.show(own - Math.round((list.height / list.rowHeight - 1) / 2), 0)
    }

    onAroundChanged: Qt.callLater(showOwn)

    Reading { id: top; name: "SkyvaultManager.ScoreboardContent" }
    Reading { id: mini; name: "SkyvaultManager.MiniScoreboardContent" }
    Reading { id: answered; name: "SkyvaultManager.ScoreboardHasCome" }
    Reading { id: players; name: "SkyvaultManager.TotalPlayers" }
    Reading { id: local; name: "SkyvaultManager.IsOnThisDevice" }
    Reading { id: loading; name: "SkyvaultManager.LeaderboardsLoading" }
    Reading { id: asksForLogin; name: "SkyvaultManager.NotLoggedInCanvas" }
    Reading { id: unreachable; name: "SkyvaultManager.LeaderboardsUnreachable" }

    BoardTabs { id: tabs }
    Item {
        visible: page.tells
        y: tabs.height
        width: parent.width; height: parent.height - y

        Column {
            x: 16 * Theme.unit
            width: way.x - x - 8 * Theme.unit
            anchors.verticalCenter: way.verticalCenter
            Words { text: Several.of(players.value, "PLAYER"); size: 14; font.bold: true; width: parent.width }
            Caption { visible: local.value; text: "on this device only"; font.letterSpacing: 0; width: parent.width }
        }
        Picture { // the scores below are from before
            name: loading.value ? "hourglass" : ""
            tone: Theme.quiet
            width: 16 * Theme.unit; height: width
            x: way.x - width - 12 * Theme.unit
            anchors.verticalCenter: way.verticalCenter
        }
        Way {
            id: way
            to: "Top200Leaderboard"
            detail: "TOP 200"
            tones: tabs.tones
            x: parent.width - width - 12 * Theme.unit
            width: 148 * Theme.unit; height: 44 * Theme.unit
        }
        Card {
            id: podium
            x: 12 * Theme.unit; y: 52 * Theme.unit
            width: parent.width - 2 * x; height: rows.height
            Column {
                id: rows
                width: parent.width
                Repeater {
                    model: page.best.length
                    ScoreRow { required property int index; number: index + 1; scores: page.best; tones: tabs.tones }
                }
            }
        }
        Card { visible: list.visible; x: podium.x; y: list.y; width: podium.width; height: Math.min(list.count * list.rowHeight, parent.height - y + radius) }
        List {
            id: list
            visible: count > page.best.length // otherwise all stand above
            onHeightChanged: Qt.callLater(page.showOwn)
            anchors { top: podium.bottom; topMargin: 8 * Theme.unit }
            count: page.around.length
            spacing: 0
            rowHeight: 44 * Theme.unit
            row: ScoreRow { scores: page.around; tones: tabs.tones }
            tail: Item { height: (list.height - 12 * Theme.unit) % list.rowHeight } // so that a whole row is at the top at the end too
        }
    }
    BoardMessage {
        visible: !page.tells
        empty: answered.value
        tap: "SkyvaultManager.CheckPlayerStatus"
        tones: tabs.tones
        anchors.centerIn: parent
    }
}
