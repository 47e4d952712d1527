import QtQuick
import Quorbs

// A badge: its medal, what it does, and its price, until it is owned. The words stand below the medal or beside it.
Card {
    id: tile

    property int badge
    property bool beside
    readonly property string of: "Badges.Badge" + badge
    readonly property string texts: "TextHandlerSpaceAcademy.Badge" + badge
    readonly property color colour: own.value || Theme.ink
    readonly property real needs: lines.y + lines.height + buy.height + 20 * Theme.unit

    height: needs
    border.color: owned.value ? Qt.alpha(colour, 0.5) : Theme.cardEdge

    Reading { id: own; name: tile.of + "Colour" }
    Reading { id: owned; name: tile.of + "Overlay" }
    Reading { id: closed; name: tile.of + "LockedOverlay" }
    Reading { id: note; name: tile.of + "Note" }

    Picture {
        id: medal
        name: "badge-" + tile.badge
        tone: closed.value ? Theme.faint : tile.colour
        opacity: closed.value ? 0.7 : 1
        width: (tile.beside ? 120 : 88) * Theme.unit; height: width
        x: tile.beside ? 16 * Theme.unit : Math.round((tile.width - width) / 2)
        y: tile.beside ? Math.round((tile.height - height) / 2) : 12 * Theme.unit
    }
    Column {
        id: lines

        readonly property int align: tile.beside ? Text.AlignLeft : Text.AlignHCenter

        x: (tile.beside ? 152 : 12) * Theme.unit
        y: (tile.beside ? 12 : 104) * Theme.unit
        width: tile.width - x - 12 * Theme.unit
        spacing: 4 * Theme.unit

        Heading { reading: tile.of + "Title"; size: 14; font.letterSpacing: Theme.unit; width: parent.width; horizontalAlignment: lines.align }
        Words {
            reading: tile.texts + "BonusText"
            size: 17
            color: closed.value ? Theme.quiet : tile.colour
            font.bold: true
            width: parent.width
            horizontalAlignment: lines.align
        }
        Caption {
            reading: tile.of + "Description"
            color: closed.value ? Theme.quiet : Theme.ink
            font.letterSpacing: 0.5 * Theme.unit
            fontSizeMode: Text.FixedSize
            wrapMode: Text.WordWrap
            width: parent.width
            horizontalAlignment: lines.align
        }
        Prose { text: note.value; visible: text; size: 12; color: Theme.quiet; width: parent.width; horizontalAlignment: lines.align }
    }
    PriceButton {
        id: buy
        label: "BUY"
        sign: "core"
        wide: acts
        fullText: "OWNED"
        tap: "Badges.BuyBadge" + tile.badge
        tones: Theme.gains.core
        inset: 12 * Theme.unit
        x: tile.beside ? lines.x : 8 * Theme.unit
        y: tile.height - height - 8 * Theme.unit
        width: tile.width - x - 8 * Theme.unit; height: (owned.value ? 36 : 48) * Theme.unit
    }
}
