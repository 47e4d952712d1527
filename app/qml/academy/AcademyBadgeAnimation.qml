import QtQuick
import Quorbs

// Hands over the badge that has just been bought.
Celebration {
    id: panel

    readonly property string badge: "Badges.Badge" + bought.value
    readonly property color colour: own.value || Theme.ink

    tones: ({ bright: colour })
    middle: medal.height / 2

    Reading { id: bought; name: "SpaceAcademyMain.NewBadge" }
    Reading { id: own; name: panel.badge + "Colour" }

    Picture {
        id: medal
        name: "badge-" + bought.value
        tone: panel.colour
        width: 200 * Theme.unit; height: width
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Heading { reading: panel.badge + "Title"; size: 28; width: parent.width; horizontalAlignment: Text.AlignHCenter }
    Words {
        reading: "TextHandlerSpaceAcademy.Badge" + bought.value + "BonusText"
        size: 28
        color: panel.colour
        font.bold: true
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    Caption {
        reading: panel.badge + "Description"
        size: 14
        color: Theme.ink
        font.letterSpacing: 0.5 * Theme.unit
        fontSizeMode: Text.FixedSize
        wrapMode: Text.WordWrap
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    Prose { reading: panel.badge + "Note"; visible: text; color: Theme.quiet; width: parent.width; horizontalAlignment: Text.AlignHCenter }
}
