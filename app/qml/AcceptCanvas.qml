import QtQuick
import Quorbs

// The privacy notice, once, before the first game.
Item {
    readonly property bool floats: true

    MouseArea {
        anchors.fill: parent
        Rectangle { anchors.fill: parent; color: Theme.ground; opacity: 0.8 }
    }
    Card {
        width: parent.width - 24 * Theme.unit
        height: column.height + 40 * Theme.unit
        anchors.centerIn: parent
        Column {
            id: column
            x: 16 * Theme.unit; y: 20 * Theme.unit
            width: parent.width - 2 * x
            spacing: 16 * Theme.unit
            Words {
                text: "Your game stays on this device. Nothing about you is collected, and nobody is told how you play."
                size: 14
                font.family: Theme.sentences
                fontSizeMode: Text.FixedSize
                wrapMode: Text.WordWrap
                width: parent.width
            }
            TextButton {
                text: "READ THE PRIVACY POLICY"
                glows: false
                visible: hasPolicy.value
                tap: "StartGameSetter.OpenPrivacyPolicy"
                width: parent.width
                Reading { id: hasPolicy; name: "StartGameSetter.HasPrivacyPolicy" }
            }
            Switch { name: "I have read this"; reading: "StartGameSetter.AcceptPrivacyToggle"; tap: "StartGameSetter.AcceptPrivacyToggle" }
            TextButton {
                text: "CONTINUE"
                glows: ticked.value
                tap: "StartGameSetter.AcceptContinue"
                width: parent.width
                Reading { id: ticked; name: "StartGameSetter.AcceptPrivacyToggle" }
            }
        }
    }
}
