import QtQuick
import Quorbs

// Leads to the booster from a page whose yield it raises, and shows the stages reached.
Way {
    id: way

    property string of // as the readings of its steps call that yield

    detail: " " // room for the pips

    Reading { id: boost; name: "TextHandler.BoosterFactorText" }
    Reading { id: boosted; name: "AdManager.Boost" + way.of + "Step1" }

    Row {
        visible: way.acts
        x: way.inset; y: 32 * Theme.unit
        BoosterPips { of: way.of; tone: way.tones.bright; size: 12 }
        Caption { visible: boosted.value; text: boost.value; font.letterSpacing: 0; leftPadding: 4 * Theme.unit; height: 12 * Theme.unit }
    }
}
