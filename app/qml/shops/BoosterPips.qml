import QtQuick
import Quorbs

// The booster's five stages, lit as far as they raise one yield.
Row {
    id: pips

    property string of
    property color tone: Theme.home.bright
    property int size: 16

    Repeater {
        model: 5
        Picture {
            required property int index
            name: reached.value ? "generators" : "hexagon"
            tone: reached.value ? pips.tone : Theme.faint
            width: pips.size * Theme.unit; height: width
            Reading { id: reached; name: "AdManager.Boost" + pips.of + "Step" + (index + 1) }
        }
    }
}
