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
            Caption { reading: raises.of + "Ship" + (install.index + 1); width: parent.width; horizontalAlignment: Text.AlignHCenter }
            Words { reading: raises.of + "Raises" + (install.index + 1); size: raises.size; width: parent.width; horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.FixedSize; wrapMode: Text.WordWrap }
        }
    }
}
