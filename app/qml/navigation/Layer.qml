import QtQuick
import Quorbs

// Shows the place that is open on one layer of the navigation. A place hides all below it, unless it floats over them.
Loader {
    property alias places: place.name
    readonly property bool hides: item !== null && !item.floats

    x: Math.round((parent.width - width) / 2)
    width: Math.min(parent.width, 560 * Theme.unit)
    height: parent.height
    source: place.value ? place.value + ".qml" : ""

    Reading { id: place }
}
