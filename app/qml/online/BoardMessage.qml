import QtQuick
import Quorbs

// What stands in place of scores that can't be shown, with the way out.
Column {
    id: message

    property bool empty  // an answer has come, and nobody is in it
    property string tap  // asks once more
    property var tones
    readonly property bool waits: loading.value && !asksForLogin.value && !unreachable.value
    readonly property bool failed: !asksForLogin.value && !waits && (unreachable.value || !empty)

    width: 288 * Theme.unit
    spacing: 16 * Theme.unit

    Reading { id: loading; name: "SkyvaultManager.LeaderboardsLoading" }
    Reading { id: asksForLogin; name: "SkyvaultManager.NotLoggedInCanvas" }
    Reading { id: unreachable; name: "SkyvaultManager.LeaderboardsUnreachable" }

    Picture {
        name: message.waits ? "hourglass" : message.failed ? "offline" : asksForLogin.value ? "player" : "leaderboard"
        tone: message.waits ? Theme.faint : message.tones.bright
        width: 44 * Theme.unit; height: width
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Prose {
        text: message.waits ? "Asking for the scores..."
            : message.failed ? "These scores could not be fetched. Your game goes on as always."
            : asksForLogin.value ? "Log in to see where you stand."
            : "Nobody is here yet."
        color: Theme.quiet
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    Way { visible: asksForLogin.value; to: "AccountMenu"; width: parent.width }
    TextButton { visible: message.failed; text: "TRY AGAIN"; tap: message.tap; main: true; tones: message.tones; width: parent.width }
}
