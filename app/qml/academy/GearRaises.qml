import QtQuick
import Quorbs

// The two installs that a piece of gear raises.
Column {
    id: raises

    property string of // "Gear.Purple1"
    property real size: 12

    spacing: 8 * Theme.unit
    Repeater {
        model: 2
        Column {
            id: install
            required property int index
            width: raises.width
            Reading { id: what; name: raises.of + "Raises" + (install.index + 1) }
            Reading { id: installed; name: raises.of + "Installed" + (install.index + 1) }
            Caption { reading: raises.of + "Ship" + (install.index + 1); width: parent.width; horizontalAlignment: Text.AlignHCenter }
            Words { text: what.value + (installed.value ? "" : ", not installed"); size: raises.size; width: parent.width; horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.FixedSize; wrapMode: Text.WordWrap }
        }
    }
}
