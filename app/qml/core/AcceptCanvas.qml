import QtQuick
import Quorbs

// The privacy notice, once, before the first game. It lies over the buttons of the title screen and leaves the rest in sight.
Panel {
    id: notice

    low: true
    Component.onCompleted: Landmarks.notice = notice

    Prose {
        text: "It is kept on this device, and nothing about you is collected. Only if you create an account does its service keep "
            + "your e-mail address and your saves, and show others your name and progress."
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
