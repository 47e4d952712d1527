import QtQuick
import Quorbs

// One install: its name, what it raises by how much, and its next level. A tap on its words raises the details.
Card {
    id: row

    property int ship
    property int install
    readonly property var tones: Theme.ships[ship]
    property string tree
    readonly property string name: install + tree
    readonly property string ru: "TextHandler.RU" + name

    height: Math.max(76 * Theme.unit, words.height + 20 * Theme.unit)
    color: Qt.tint(locked.value ? Theme.low : Theme.card, Qt.alpha(Theme.cardEdge, touch.containsMouse ? 0.4 : 0))
    tone: tones.bright
    answersTo: level.value

    Reading { id: locked; name: "FleetManager.RU" + row.name + "RequirementOverlay" }
    Reading { id: bought; name: "ButtonRecoloring.RU" + row.name + "Recolor" }
    Reading { id: sign; name: "FleetManager.RU" + row.name + "Sign" }
    Reading { id: level; name: row.ru + "GridLevelText" }

    Touch {
        id: touch
        anchors.rightMargin: parent.width - buy.x
        onClicked: Ui.tap("NavigationManager.OpenInstallSheet" + (Counts.Installs * (row.ship - 1) + row.install))
    }
    Column {
        x: 4 * Theme.unit
        spacing: 4 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
        Picture {
            name: sign.value
            tone: locked.value ? Theme.faint : bought.value ? row.tone : Theme.quiet
            width: 24 * Theme.unit; height: width
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Figure {
            text: level.value
            rest: bought.value ? Theme.ink : Theme.quiet
            tone: row.tone
            width: 48 * Theme.unit
            horizontalAlignment: Text.AlignHCenter
        }
        GearMarks { ship: row.ship; install: row.install; anchors.horizontalCenter: parent.horizontalCenter }
    }
    Column {
        id: words
        x: 56 * Theme.unit
        width: buy.x - x - 8 * Theme.unit
        spacing: 2 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
        Words {
            text: title.value + "\u00A0›"
            color: locked.value ? Theme.quiet : Theme.ink
            font.bold: true
            fontSizeMode: Text.FixedSize
            wrapMode: Text.WordWrap
            width: parent.width
            Reading { id: title; name: row.ru + "NameText" }
        }
        Prose { reading: row.ru + "RaisesText"; size: 12; color: Theme.quiet; width: parent.width }
        Prose { visible: locked.value; reading: row.ru + "ReqText"; size: 12; color: Theme.quiet; width: parent.width }
        Figure { visible: !locked.value; reading: row.ru + "BonusText"; answersTo: level.value; size: 14; tone: row.tone; width: parent.width }
    }
    InstallButton {
        id: buy
        install: row.name
        tones: row.tones
        width: (locked.value ? 56 : 96) * Theme.unit; height: 52 * Theme.unit
        anchors { right: parent.right; rightMargin: 12 * Theme.unit; verticalCenter: parent.verticalCenter }
    }
}
