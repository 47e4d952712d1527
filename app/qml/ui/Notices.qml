import QtQuick
import Quorbs

// Messages that stay for some seconds, one at a time, in the strip of the title, where no figure is. A newer one of a kind
// replaces the older. An answer to the player comes at once, other kinds wait for their turn, and for a panel to close.
Card {
    id: notice

    property real column
    property bool held
    property var shown: ({ lines: [] })
    property var waiting: []
    readonly property real beside: 48 * Theme.unit // the way back stays in sight

    function isAnswer(name) { return name === "Message" || name === "LoopRequiredBox" }

    function show(next) {
        shown = next
        time.interval = 1000 * next.seconds
        time.restart()
    }

    function showNext() {
        if (waiting.length && !held && !time.running)
            show(waiting.shift())
    }

    onHeldChanged: showNext()

    objectName: "notice"
    visible: time.running
    x: Math.round((parent.width - column) / 2 + beside); y: 2 * Theme.unit
    width: column - beside - (heading.text.length > 64 ? 4 * Theme.unit : beside)
    height: Theme.titleHeight - 2 * y
    radius: 12 * Theme.unit
    border.color: isAnswer(shown.name) ? Theme.home.bright : Theme.player.bright

    Words {
        id: heading
        text: notice.shown.lines[0] || ""
        size: 14
        font.bold: true
        fontSizeMode: Text.Fit
        minimumPixelSize: 10 * Theme.unit
        wrapMode: Text.WordWrap
        horizontalAlignment: Text.AlignHCenter
        x: 8 * Theme.unit; y: 2 * Theme.unit
        width: parent.width - 2 * x; height: (detail.text ? 20 : 36) * Theme.unit
    }
    Words {
        id: detail
        text: notice.shown.lines[1] || ""
        color: Theme.quiet
        horizontalAlignment: Text.AlignHCenter
        x: heading.x; y: 21 * Theme.unit
        width: heading.width
    }
    Timer { id: time; onTriggered: notice.showNext() }
    Connections {
        target: Ui
        function onNotice(name, text, seconds) {
            const next = { name, seconds, lines: text.split("\n").map((line) => line.trim()) }
            notice.waiting = notice.waiting.filter((other) => other.name !== name)
            if (notice.isAnswer(name) || time.running && name === notice.shown.name)
                return notice.show(next)
            notice.waiting.push(next)
            Qt.callLater(notice.showNext) // a panel may open in this very frame
        }
    }
}
