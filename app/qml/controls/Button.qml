import QtQuick
import Quorbs

// A surface to press, in one of five looks. If `hold` names an operation, a long press starts that one in place of the tap's.
// What only changes the page listens to `chosen`.
Rectangle {
    id: button

    enum Look {
        Lit,    // can be bought, or is what most players want now: glows in its place's colour
        Unpaid, // can't be paid or done yet: the same shape, quiet
        Full,   // full or owned: no button any more
        Closed, // sunk into the ground; says what opens it
        Plain   // opens or does something at no price: raised and grey
    }

    property int look: Button.Lit
    property string tap
    property string hold
    property var tones: Theme.home
    property bool main  // Enter presses it
    property bool calls // shakes now and then, for attention
    signal chosen

    readonly property bool acts: look !== Button.Full && look !== Button.Closed
    // For what stands on it: the main words, and the small ones
    property color ink: [Theme.ink, Theme.quiet, tones.bright, Theme.quiet, Theme.ink][look]
    readonly property color accent: [tones.bright, Theme.quiet, tones.bright, Theme.quiet, Theme.quiet][look]

    function press() {
        answer()
        if (!acts)
            return
        chosen()
        if (tap)
            Ui.tap(tap)
    }
    function answer() {
        if (look === Button.Unpaid || look === Button.Closed)
            shake.restart()
    }

    radius: 12 * Theme.unit
    color: {
        const rest = [tones.deep, Theme.card, "transparent", Theme.low, Theme.raised][look]
        const pressed = [tones.lit, Theme.cardEdge, rest, rest, Theme.raisedEdge][look]
        return touch.containsPress ? pressed : touch.containsMouse && acts ? Qt.tint(rest, Qt.alpha(pressed, 0.5)) : rest
    }
    border.width: [Theme.edge, Theme.line, 0, Theme.line, Theme.line][look]
    border.color: [tones.bright, Theme.cardEdge, "transparent", Theme.card, Theme.raisedEdge][look]

    property real swing
    transform: Translate { x: Math.round(4 * Theme.unit * (1 - button.swing) * Math.sin(6 * Math.PI * button.swing)) }
    NumberAnimation on swing { id: shake; running: false; from: 0; to: 1; duration: 300 }
    Timer { running: button.calls && button.visible; interval: 1250; repeat: true; triggeredOnStart: true; onTriggered: shake.restart() }

    Touch {
        id: touch

        property bool holds // this press is the core's to judge

        cursorShape: button.acts ? Qt.PointingHandCursor : Qt.ArrowCursor
        onPressed: {
            holds = button.hold !== "" && button.acts
            if (holds)
                Ui.press(button.tap, button.hold)
        }
        onExited: if (holds) Ui.leave(button.tap)
        onClicked: holds ? button.answer() : button.press()
        onReleased: if (holds) Ui.release(button.tap)
        Component.onDestruction: lose() // later nobody would hear of it

        Timer { interval: 250; running: touch.pressed && touch.holds; onTriggered: touch.keep() } // the list would scroll with the finger
    }
}
