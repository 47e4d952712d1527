import QtQuick
import Quorbs

// What shows a place of the game. It is told which one, and of a family which number.
Item {
    property string place
    property int number
    property bool leadsBack
    property bool floats // over what lies below it, which stays in sight
    property bool worksBesideSheet
    property var tones: Theme.tonesNamed(colour.value)
    readonly property string title: name.value

    Reading { id: name; name: place && "NavigationManager." + place + "Title" }
    Reading { id: colour; name: place && "NavigationManager." + place + "Colour" }
}
