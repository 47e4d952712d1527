import QtQuick
import Quorbs

// The three lists of a ship: which one is on view, and which one she buys from.
Row {
    id: slots

    property var tones
    readonly property string manager: "AutomationManager."

    spacing: 8 * Theme.unit

    Reading { id: used; name: slots.manager + "ThisLoadoutIsInUse" }

    Repeater {
        model: 3
        Loader {
            id: slot

            required property int index
            readonly property int number: index + 1

            width: 60 * Theme.unit; height: 44 * Theme.unit
            sourceComponent: owned.value ? list : forSale

            Reading { id: owned; name: slots.manager + "UseLoadout" + slot.number + "Button" }

            Component {
                id: list
                Option {
                    text: slot.number
                    size: 17
                    current: onView.value
                    tap: slots.manager + "SelectLoadout" + slot.number
                    tones: slots.tones
                    Reading { id: onView; name: slots.manager + "Loadout" + slot.number + "ButtonImage" }
                    Reading { id: inUse; name: slots.manager + "Loadout" + slot.number + "ButtonActiveObject" }
                    Picture {
                        visible: inUse.value
                        name: "check"
                        tone: slots.tones.bright
                        width: 16 * Theme.unit; height: width
                        x: parent.width - width - 4 * Theme.unit; y: 4 * Theme.unit
                    }
                }
            }
            Component {
                id: forSale
                PriceButton {
                    label: "LIST " + slot.number
                    sign: "diamond"
                    tap: slots.manager + "UnlockLoadout" + slot.number
                    tones: Theme.diamonds
                }
            }
        }
    }
    Button {
        id: button

        look: used.value ? Button.Full : Button.Plain
        tap: slots.manager + "OnUseThisLoadoutButton"
        tones: slots.tones
        width: slots.width - 204 * Theme.unit; height: 44 * Theme.unit

        Words {
            reading: slots.manager + "UseThisLoadoutText"
            color: button.ink
            font { bold: true; letterSpacing: Theme.unit }
            fontSizeMode: Text.FixedSize
            wrapMode: Text.WordWrap
            width: parent.width - 16 * Theme.unit
            horizontalAlignment: Text.AlignHCenter
            anchors.centerIn: parent
        }
    }
}
