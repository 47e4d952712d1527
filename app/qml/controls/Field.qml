import QtQuick
import Quorbs

// One line that the player types, under its name. The core holds the text. What it objects to stands there in red until the text
// is changed.
FocusScope {
    id: field

    enum Kind { Plain, Address, Secret }

    property string of                  // what the player types, by the name that the core has for it
    property alias name: caption.text
    property int kind: Field.Plain
    property alias longest: input.maximumLength
    property alias objection: objection.reading
    property alias shown: shown.name    // of a secret: whether it can be read,
    property string show                // and what changes that
    property bool leadsOn               // Enter goes to the next field
    property var tones: Theme.home
    readonly property bool wrong: objected.value

    width: parent.width
    height: box.y + box.height

    Reading { id: typed; name: field.of }
    Reading { id: objected; name: field.of && field.of + "ObjectionNumber"; onValueChanged: if (value) input.forceActiveFocus() }
    Reading { id: shown }

    MouseArea {
        id: touch
        anchors.fill: parent
        hoverEnabled: true
        cursorShape: Qt.IBeamCursor
        onClicked: input.forceActiveFocus()
    }
    Caption { id: caption; height: 16 * Theme.unit }
    Words {
        id: objection
        visible: wrong
        color: Theme.alert
        x: caption.width + 12 * Theme.unit
        width: parent.width - x; height: caption.height
        horizontalAlignment: Text.AlignRight
    }
    Rectangle {
        id: box
        y: 20 * Theme.unit
        width: parent.width; height: 44 * Theme.unit
        radius: 12 * Theme.unit
        color: Theme.low
        border.width: wrong || input.activeFocus ? Theme.edge : Theme.line
        border.color: wrong ? Theme.alert : input.activeFocus ? field.tones.bright : touch.containsMouse ? Theme.quiet : Theme.faint

        TextInput {
            id: input

            // A line has no line breaks, and an address no space: they come along when it is pasted or completed.
            function plain(text) { return text.replace(field.kind === Field.Address ? /\s/g : /[\r\n\t]/g, "") }

            readonly property bool masked: field.kind === Field.Secret && !shown.value

            focus: true
            activeFocusOnTab: true
            selectByMouse: true
            clip: true
            echoMode: masked ? TextInput.Password : TextInput.Normal
            inputMethodHints: [
                Qt.ImhNoPredictiveText,
                Qt.ImhEmailCharactersOnly | Qt.ImhNoAutoUppercase,
                Qt.ImhSensitiveData | Qt.ImhNoPredictiveText | Qt.ImhNoAutoUppercase | (masked ? Qt.ImhHiddenText : 0)
            ][field.kind]
            EnterKey.type: field.leadsOn ? Qt.EnterKeyNext : Qt.EnterKeyGo
            font { family: Theme.sentences; pixelSize: 17 * Theme.unit }
            color: Theme.ink
            selectionColor: field.tones.lit
            selectedTextColor: Theme.ink
            cursorDelegate: Rectangle { visible: input.cursorVisible; width: Theme.edge; color: field.tones.bright }
            verticalAlignment: Text.AlignVCenter
            x: 12 * Theme.unit
            width: (eye.visible ? eye.x : parent.width - 12 * Theme.unit) - x; height: parent.height

            onTextEdited: {
                const whole = plain(text), before = plain(text.slice(0, cursorPosition)).length
                if (whole !== text) {
                    text = whole
                    cursorPosition = before
                }
                Ui.type(field.of, text)
            }
            Keys.onShortcutOverride: (event) => event.accepted = field.leadsOn && [Qt.Key_Return, Qt.Key_Enter].includes(event.key)
            onAccepted: if (field.leadsOn) nextItemInFocusChain().forceActiveFocus()

            // The core forgets what it no longer needs.
            Connections {
                target: typed
                function onValueChanged() { if (input.text !== typed.value) input.text = typed.value }
            }
            Component.onCompleted: text = typed.value
        }
        Item {
            id: eye
            visible: field.show
            x: parent.width - width
            width: 48 * Theme.unit; height: parent.height
            Picture {
                name: shown.value ? "eye" : "eyeClosed"
                tone: look.containsMouse ? Theme.ink : Theme.quiet
                width: 24 * Theme.unit; height: width
                anchors.centerIn: parent
            }
            Touch { id: look; onClicked: Ui.tap(field.show) }
        }
    }
}
