import QtQuick
import Quorbs

// Messages that stay for some seconds, one at a time, where no page has a button or its figure. An answer to the player comes
// at once; of level-ups and the like the newest waits for its turn.
Card {
    id: notice

    property var shown: ({ lines: [] })
    property var waiting: []

    function show(next) {
        shown = next
        time.interval = 1000 * next.seconds
        time.restart()
    }

    visible: time.running
    width: Math.max(heading.width, detail.width) + 32 * Theme.unit
    height: lines.height + 10 * Theme.unit
    y: 76 * Theme.unit
    border.color: shown.name === "Message" ? Theme.home.bright : Theme.player.bright

    Column {
        id: lines
        anchors.centerIn: parent
        Words {
            id: heading
            text: notice.shown.lines[0] || ""
            size: 14
            font.bold: true
            fontSizeMode: Text.FixedSize
            wrapMode: Text.WordWrap
            width: Math.min(implicitWidth, 304 * Theme.unit)
            horizontalAlignment: Text.AlignHCenter
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Words {
            id: detail
            text: notice.shown.lines[1] || ""
            visible: text
            color: Theme.quiet
            anchors.horizontalCenter: parent.horizontalCenter
        }
    }
    Timer {
        id: time
        onTriggered: if (notice.waiting.length) notice.show(notice.waiting.shift())
    }
    Connections {
        target: Ui
        function onNotice(name, text, seconds) {
            const next = { name, seconds, lines: text.split("\n").map((line) => line.trim()) }
            if (!time.running || name === "Message")
                notice.show(next)
            else
                notice.waiting = notice.waiting.filter((other) => other.name !== name).concat(next)
        }
    }
}
