import QtQuick
import Quorbs

// The privacy notice, once, before the first game.
Panel {
    Prose {
        text: "It stays on this device. Nothing about you is collected, and nobody is told how you play."
        lineHeight: 1.25
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    TextButton {
        text: "READ THE PRIVACY POLICY"
        look: Button.Plain
        visible: hasPolicy.value
        tap: "StartGameSetter.OpenPrivacyPolicy"
        width: parent.width
        Reading { id: hasPolicy; name: "StartGameSetter.HasPrivacyPolicy" }
    }
    Switch { name: "I have read this"; reading: "StartGameSetter.AcceptPrivacyToggle"; tap: "StartGameSetter.AcceptPrivacyToggle" }
    TextButton {
        text: "CONTINUE"
        size: 17
        look: ticked.value ? Button.Lit : Button.Unpaid
        main: true
        tap: "StartGameSetter.AcceptContinue"
        width: parent.width; height: 56 * Theme.unit
        Reading { id: ticked; name: "StartGameSetter.AcceptPrivacyToggle" }
    }
}
