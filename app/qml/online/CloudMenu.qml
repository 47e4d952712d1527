import QtQuick
import Quorbs

// Whether the game saves itself to the player's account, and the ways to do so by hand and to fetch it from there.
Page {
    Reading { id: loggedIn; name: "SkyvaultManager.LoggedIn" }
    Reading { id: onThisDevice; name: "SkyvaultManager.IsOnThisDevice" }
    Reading { id: automatic; name: "SkyvaultManager.BackupButton" }
    Reading { id: failed; name: "SkyvaultManager.CloudSaveFailed" }
    Reading { id: otherGame; name: "SkyvaultManager.CloudHoldsOtherGame" }

    Scroll {
        anchors { fill: parent; topMargin: 8 * Theme.unit }
        tones: loggedIn.value ? auto.tones : Theme.home

        Button {
            id: auto
            visible: loggedIn.value
            tap: "SkyvaultManager.ToggleAutoBackup"
            tones: !automatic.value ? Theme.red : otherGame.value ? Theme.tokens : Theme.green
            width: parent.width; height: 152 * Theme.unit

            Picture {
                name: "cloud"
                tone: auto.tones.bright
                width: 64 * Theme.unit; height: width
                y: 12 * Theme.unit
                anchors.horizontalCenter: parent.horizontalCenter
            }
            Words {
                reading: "SkyvaultManager.BackupButtonText"
                size: 17
                font { bold: true; letterSpacing: Theme.unit }
                width: parent.width - 24 * Theme.unit; height: 24 * Theme.unit
                x: 12 * Theme.unit; y: 84 * Theme.unit
                horizontalAlignment: Text.AlignHCenter
            }
            Words {
                text: countdown.value || (automatic.value ? "Waits for your choice" : "Tap to switch it on")
                size: 14
                width: parent.width - 24 * Theme.unit; height: 20 * Theme.unit
                x: 12 * Theme.unit; y: 112 * Theme.unit
                horizontalAlignment: Text.AlignHCenter
                Reading { id: countdown; name: "SkyvaultManager.BackupButtonTimerText" }
            }
        }
        Group {
            visible: failed.value || otherGame.value
            Prose {
                text: otherGame.value ? "The copy in the cloud is not the one this device saved last. Load it, or save this game in its place."
                    : "The last cloud save has failed."
                color: Theme.token
                width: parent.width
                topPadding: 4 * Theme.unit; bottomPadding: topPadding
            }
        }
        Way { visible: otherGame.value; to: "OtherGameWarning"; tones: Theme.tokens; width: parent.width }
        Way { visible: loggedIn.value && !otherGame.value; to: "CloudSavePanel"; width: parent.width }
        Way { visible: loggedIn.value && !otherGame.value; to: "CloudLoadPanel"; width: parent.width }

        Group {
            visible: !loggedIn.value
            Column {
                width: parent.width
                topPadding: 12 * Theme.unit; bottomPadding: topPadding
                spacing: 12 * Theme.unit
                Picture { name: "cloud"; tone: Theme.home.bright; width: 64 * Theme.unit; height: width; anchors.horizontalCenter: parent.horizontalCenter }
                Prose {
                    text: "You are not logged in. An account keeps a copy of your game"
                        + (onThisDevice.value ? "." : ", from which you can go on whatever happens to this device.")
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                }
            }
        }
        Prose {
            visible: onThisDevice.value
            text: "The cloud of this game is on this device: all copies are kept here, and none reaches another device."
            color: Theme.quiet
            width: Math.min(parent.width, 400 * Theme.unit)
            anchors.horizontalCenter: parent.horizontalCenter
            horizontalAlignment: Text.AlignHCenter
            topPadding: 4 * Theme.unit
        }
        foot: TextButton {
            visible: !loggedIn.value
            text: "TO YOUR ACCOUNT"
            tap: "NavigationManager.OpenAccountMenu"
            main: true
            size: 17
            width: parent.width; height: 56 * Theme.unit
        }
    }
}
