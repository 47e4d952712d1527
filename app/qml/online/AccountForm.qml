import QtQuick
import Quorbs

// A page of fields that one button sends to the service.
Page {
    id: form

    property var fields // each with its name, the core's name `of` it, and its kind
    property alias status: status.reading
    property alias waiting: status.waiting
    property alias text: send.text
    property alias tap: send.tap
    default property alias more: scroll.rows

    Component.onCompleted: all.itemAt(0)?.forceActiveFocus()

    Scroll {
        id: scroll

        // Also when the keyboard has come up
        function follow() {
            for (let at = 0; at < all.count; ++at)
                if (all.itemAt(at)?.activeFocus)
                    show(all.itemAt(at))
        }

        anchors.fill: parent
        onHeightChanged: Qt.callLater(follow)

        Group {
            Column {
                width: parent.width
                topPadding: 4 * Theme.unit; bottomPadding: 8 * Theme.unit
                spacing: 12 * Theme.unit
                Repeater {
                    id: all
                    model: form.fields
                    Field {
                        required property var modelData
                        required property int index

                        of: "SkyvaultManager." + modelData.of
                        name: modelData.name
                        kind: modelData.kind ?? Field.Plain
                        longest: [40, 254, 250][kind] // that the service can take; of a name too long the core says so
                        objection: "SkyvaultManager.Objection"
                        shown: kind === Field.Secret ? "SkyvaultManager.PasswordsShown" : ""
                        show: kind === Field.Secret ? "SkyvaultManager.ShowPassword" : ""
                        leadsOn: index < all.count - 1
                        onActiveFocusChanged: scroll.follow()
                    }
                }
                Prose {
                    visible: onThisDevice.value
                    text: "Accounts are kept on this device only. Nobody can replace a forgotten password."
                    size: 12
                    color: Theme.quiet
                    width: parent.width
                    Reading { id: onThisDevice; name: "SkyvaultManager.IsOnThisDevice" }
                }
            }
        }
        foot: [
            ServiceStatus { id: status },
            TextButton {
                id: send
                look: status.busy ? Button.Unpaid : Button.Lit
                size: 17
                main: true
                onChosen: Qt.inputMethod.commit() // or a word that is still being composed would be missing
                width: parent.width; height: 52 * Theme.unit
            }
        ]
    }
}
