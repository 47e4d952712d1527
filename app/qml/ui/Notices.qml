import QtQuick
import Quorbs

// Messages that stay for some seconds, one at a time, in the strip of the title, where no figure is. A newer one of a kind
// replaces the older. An answer or a warning comes at once. Other kinds wait for their turn, for a panel to close, and for the
// screens before the game to be over.
Card {
    id: notice

    property Item over // the page or panel whose title it covers
    property bool playing
    property bool held
    property var shown: ({ lines: [] })
    property var waiting: []
    readonly property real beside: 48 * Theme.unit // the way back stays in sight
    readonly property bool golden: shown.name === "AchievementNotificationPanel"
    property real arrived: 1

    function isAnswer(name) { return name === "Message" || name === "LoopRequiredBox" }

    function show(next) {
        shown = next
        time.interval = 1000 * next.seconds
        time.restart()
        if (golden)
            arrive.restart()
    }

    function showNext() {
        if (waiting.length && playing && !held && !time.running)
            show(waiting.shift())
    }

    onHeldChanged: Qt.callLater(showNext)
    onPlayingChanged: Qt.callLater(showNext)
    NumberAnimation on arrived { id: arrive; running: false; from: 0; to: 1; duration: 300; easing.type: Easing.OutBack }

    objectName: "notice"
    visible: time.running
    x: over.x + beside; y: 2 * Theme.unit
    width: over.width - beside - (visible && heading.text.length > 64 ? 4 * Theme.unit : beside)
    height: Theme.titleHeight - 2 * y
    radius: 12 * Theme.unit
    color: golden ? Qt.tint(Theme.tokens.deep, Qt.alpha(Theme.token, Math.max(0, 1 - arrived))) : Theme.card
    border.width: golden ? Theme.edge : Theme.line
    border.color: golden ? Theme.token : isAnswer(shown.name) ? Theme.home.bright : Theme.player.bright
    transform: Translate { y: -Math.round((1 - notice.arrived) * Theme.titleHeight) }

    Repeater {
        model: notice.golden ? 2 : 0
        Picture {
            required property int index
            name: "trophy"
            tone: Theme.token
            width: 28 * Theme.unit; height: width
            x: Math.round((notice.width - width) / 2 + (index ? 1 : -1) * notice.arrived * (notice.width / 2 - 24 * Theme.unit))
            y: 6 * Theme.unit
        }
    }
    Words {
        id: heading
        text: notice.shown.lines[0] || ""
        size: 14
        color: notice.golden ? Theme.token : Theme.ink
        font.bold: true
        fontSizeMode: Text.Fit
        minimumPixelSize: 10 * Theme.unit
        wrapMode: Text.WordWrap
        horizontalAlignment: Text.AlignHCenter
        x: (notice.golden ? 40 : 8) * Theme.unit; y: 2 * Theme.unit
        width: parent.width - 2 * x; height: (detail.text ? 20 : 36) * Theme.unit
    }
    Words {
        id: detail
        text: notice.shown.lines[1] || ""
        color: notice.golden ? Theme.ink : Theme.quiet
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
