import QtQuick
import Quorbs

// Over a long list of upgrades: the balance that pays for them, their levels together, and the way to their totals.
Item {
    id: head

    property alias caption: hero.caption
    property alias reading: hero.reading
    property alias levels: count.text
    property alias detail: detail
    property string totals // the place
    property color tone

    width: parent.width; height: 92 * Theme.unit

    Hero {
        id: hero
        answersTo: head.levels
        tone: head.tone
        width: parent.width - 176 * Theme.unit
        topPadding: 4 * Theme.unit
    }
    Column {
        x: 12 * Theme.unit; y: 16 * Theme.unit
        width: way.width
        Caption { text: "LEVELS"; font.letterSpacing: Theme.unit; anchors.horizontalCenter: parent.horizontalCenter }
        Figure { id: count; size: 17; tone: head.tone; width: parent.width; height: 24 * Theme.unit; horizontalAlignment: Text.AlignHCenter }
    }
    Button {
        id: way
        look: Button.Plain
        tap: "NavigationManager.Open" + head.totals
        x: parent.width - width - 12 * Theme.unit; y: 8 * Theme.unit
        width: 64 * Theme.unit; height: 52 * Theme.unit
        Picture { name: "statistics"; tone: head.tone; x: 22 * Theme.unit; y: 8 * Theme.unit; width: 20 * Theme.unit; height: width }
        Caption {
            reading: "NavigationManager." + head.totals + "Title"
            color: way.ink
            font.letterSpacing: Theme.unit
            y: 32 * Theme.unit
            anchors.horizontalCenter: parent.horizontalCenter
        }
    }
    Words {
        id: detail
        size: 14
        color: Theme.quiet
        x: 12 * Theme.unit; y: 66 * Theme.unit
        width: parent.width - 2 * x
        horizontalAlignment: Text.AlignHCenter
    }
}
