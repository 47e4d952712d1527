import QtQuick
import Quorbs

// Asks before the account is left.
Sheet {
    Prose {
        text: "Your game goes on as it is. What you have saved to the cloud stays with your account."
        width: parent.width
        bottomPadding: 8 * Theme.unit
    }
    foot: [
        ServiceStatus { id: status; reading: "SkyvaultManager.LogOutStatusText"; waiting: "SkyvaultManager.SignoutLoadingCircle" },
        Pair {
            TextButton { text: "STAY"; look: Button.Plain; tap: "NavigationManager.Back"; width: parent.half }
            TextButton {
                text: "LOG OUT"
                look: status.busy ? Button.Unpaid : Button.Lit
                main: true
                tap: "SkyvaultManager.SignOut"
                width: parent.half
            }
        }
    ]
}
