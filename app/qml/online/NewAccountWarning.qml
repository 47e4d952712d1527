import QtQuick
import Quorbs

// Another account begins with another game. Asks before this one is given up.
Sheet {
    Prose {
        text: "This game has already had the reward for an account. Another account begins with a new game, and this one ends: "
            + "all that you have built, earned and bought in it is gone, and so are your settings."
        width: parent.width
        bottomPadding: 8 * Theme.unit
    }
    Prose {
        text: "What you have saved to the cloud stays with its account."
        color: Theme.quiet
        width: parent.width
        bottomPadding: 8 * Theme.unit
    }
    Switch { name: "Give up this game"; reading: "SkyvaultManager.IAcceptReset"; tap: "SkyvaultManager.GetToggle"; tones: Theme.red }
    foot: Pair {
        TextButton {
            text: "NEW GAME"
            look: accepted.value ? Button.Lit : Button.Unpaid
            tones: Theme.red
            tap: "SkyvaultManager.ResetDataOnNewAccountWarning"
            width: parent.half
            Reading { id: accepted; name: "SkyvaultManager.IAcceptReset" }
        }
        TextButton { text: "KEEP THIS GAME"; look: Button.Plain; main: true; tap: "NavigationManager.Back"; width: parent.half }
    }
}
