import QtQuick
import Quorbs

// A piece of gear to take: what it raises, and what it brings its set.
Card {
    id: tile

    property string piece
    property var tones
    readonly property string of: "Gear." + piece
    readonly property color colour: Theme.gearSets[set.value] ?? Theme.ink
    readonly property real needs: lines.height + 80 * Theme.unit

    height: needs
    color: Theme.low

    Reading { id: set; name: tile.of + "Set" }
    Reading { id: picture; name: tile.of + "Picture" }
    Reading { id: progress; name: "TextHandlerSpaceAcademy." + tile.piece + "SetItemsProgressText" }
    Reading { id: setGives; name: "TextHandlerSpaceAcademy." + tile.piece + "SetBonusText" }

    Column {
        id: lines
        x: 8 * Theme.unit; y: 12 * Theme.unit
        width: parent.width - 2 * x
        spacing: 4 * Theme.unit

        Picture { name: picture.value; tone: tile.colour; width: 96 * Theme.unit; height: width; anchors.horizontalCenter: parent.horizontalCenter }
        Line { reading: tile.of + "Name"; size: 17; color: Theme.ink; font.bold: true }
        GearRaises { of: tile.of; width: parent.width }
        Line { text: set.value + " SET  " + progress.value; color: tile.colour; font.bold: true; topPadding: 8 * Theme.unit }
        Line { text: "FULL SET: " + setGives.value }
    }
    TextButton {
        text: "TAKE IT"
        tap: "Gear.Unlock" + tile.piece
        tones: tile.tones
        x: 8 * Theme.unit; y: parent.height - height - 8 * Theme.unit
        width: parent.width - 2 * x
    }

    component Line: Words { color: Theme.quiet; width: parent.width; horizontalAlignment: Text.AlignHCenter }
}
