import QtQuick
import Quorbs

// Replaces the game by the copy in the player's account.
Sheet {
    sign: "cloud"

    Reading { id: failed; name: "SkyvaultManager.CloudLoadFailed" }
    Reading { id: offered; name: "SkyvaultManager.CloudLoadOffered" }

    Prose {
        text: "Brings the game in your account to this device. It replaces the one that is here now."
        width: parent.width
        bottomPadding: 8 * Theme.unit
    }
    Prose {
        text: "You are asked first only if this game has run clearly longer than that one. Otherwise it is gone at once."
        color: Theme.quiet
        width: parent.width
        bottomPadding: 8 * Theme.unit
    }
    foot: [
        ServiceStatus { id: status; reading: "SkyvaultManager.CloudLoadStatusText"; waiting: "SkyvaultManager.LoadingCircleLoad" },
        TextButton {
            text: failed.value ? "TRY AGAIN" : "LOAD"
            tap: "SkyvaultManager.DownloadCloudSaves"
            look: status.busy ? Button.Unpaid : Button.Lit
            size: 17
            width: parent.width; height: 56 * Theme.unit
            Guard { anchors.fill: parent; lasts: offered.value ? 1500 : 400 } // a login brings it by itself, to where its own button was
        }
    ]
}
