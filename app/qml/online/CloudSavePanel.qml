import QtQuick
import Quorbs

// Saves the game to the player's account at once.
Sheet {
    sign: "cloud"

    Reading { id: trouble; name: "SkyvaultManager.CloudSaveTrouble" }

    Prose {
        text: "Puts a copy of your game into your account. It takes the place of the last one as soon as it has arrived."
        width: parent.width
        bottomPadding: 8 * Theme.unit
    }
    Prose { visible: text; text: trouble.value; color: Theme.token; width: parent.width; bottomPadding: 8 * Theme.unit }
    foot: [
        ServiceStatus { id: status; reading: "SkyvaultManager.CloudSaveStatusText"; waiting: "SkyvaultManager.LoadingCircleSave" },
        TextButton {
            text: trouble.value ? "TRY AGAIN" : "SAVE NOW"
            tap: trouble.value ? "SkyvaultManager.RetryUploadCloudSave" : "SkyvaultManager.UploadCloudSave"
            look: status.busy ? Button.Unpaid : Button.Lit
            main: true
            size: 17
            width: parent.width; height: 56 * Theme.unit
        }
    ]
}
