import QtQuick
import Quorbs

// Saves the game to the player's account at once.
Sheet {
    sign: "cloud"

    Reading { id: failed; name: "SkyvaultManager.CloudSaveFailed" }

    Prose {
        text: "Puts a copy of your game into your account. It takes the place of the last one as soon as it has arrived."
        width: parent.width
        bottomPadding: 8 * Theme.unit
    }
    foot: [
        ServiceStatus { id: status; reading: "SkyvaultManager.CloudSaveStatusText"; waiting: "SkyvaultManager.LoadingCircleSave" },
        TextButton {
            text: failed.value ? "TRY AGAIN" : "SAVE NOW"
            tap: "SkyvaultManager.UploadCloudSave"
            look: status.busy ? Button.Unpaid : Button.Lit
            main: true
            size: 17
            width: parent.width; height: 56 * Theme.unit
        }
    ]
}
