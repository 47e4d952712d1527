import QtQuick
import Quorbs

// Hands over the piece of gear that has just been crafted. It closes by itself.
Celebration {
    id: panel

    readonly property string of: "Gear." + piece.value
    readonly property color colour: Theme.gearSets[set.value] ?? Theme.ink

    tones: ({ bright: colour })
    middle: item.height / 2

    Reading { id: piece; name: "SpaceAcademyMain.NewPiece" }
    Reading { id: set; name: panel.of + "Set" }
    Reading { id: picture; name: panel.of + "Picture" }
    Reading { id: progress; name: "TextHandlerSpaceAcademy." + piece.value + "SetItemsProgressText" }

    Picture {
        id: item
        name: picture.value
        tone: panel.colour
        width: (gifts.text && panel.height < 720 * Theme.unit ? 152 : 200) * Theme.unit; height: width
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Heading { reading: panel.of + "Name"; size: 28; width: parent.width; horizontalAlignment: Text.AlignHCenter }
    Column {
        width: parent.width
        spacing: 8 * Theme.unit
        Caption { text: "RAISES"; anchors.horizontalCenter: parent.horizontalCenter }
        GearRaises { of: panel.of; size: 17; width: parent.width }
    }
    Words {
        text: set.value + " SET  " + progress.value
        size: 17
        color: panel.colour
        font.bold: true
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    Words {
        id: gifts
        visible: text
        reading: panel.of + "SetGifts"
        size: 17
        font.bold: true
        height: implicitHeight
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
}
