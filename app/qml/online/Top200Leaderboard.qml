import QtQuick
import Quorbs

// The first two hundred of a board.
Page {
    id: page

    readonly property var scores: top.list

    Reading { id: top; name: "SkyvaultManager.Top200ScoreboardContent" }
    Reading { id: answered; name: "SkyvaultManager.Top200ScoreboardHasCome" }

    BoardTabs { id: tabs; onChosen: list.toTop() }
    Card { visible: list.count; x: 12 * Theme.unit; y: list.y; width: parent.width - 2 * x; height: Math.min(list.count * 44 * Theme.unit, parent.height - y + radius) }
    List {
        id: list
        above: tabs
        count: page.scores.length
        spacing: 0
        row: ScoreRow { scores: page.scores; tones: tabs.tones }
    }
    BoardMessage {
        visible: !list.count
        empty: answered.value
        tap: "SkyvaultManager.GoToTop200"
        tones: tabs.tones
        anchors.centerIn: parent
    }
}
