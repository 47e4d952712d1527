import QtQuick
import Quorbs

// One stop on the way: a building that stands, the next one with what it will do, or one that waits for those before it.
Card {
    id: row

    property int expansion
    property int level // how many stand
    property var tones
    property bool roomy
    readonly property string of: "ConstructionProjects.Building" + expansion
    readonly property bool stands: expansion <= level
    readonly property bool isNext: expansion === level + 1

    color: stands || isNext ? Theme.card : Theme.low
    border.color: isNext ? tones.bright : Theme.cardEdge
    height: (isNext ? 164 : roomy ? 64 : 48) * Theme.unit

    Rectangle { // from the stop before
        visible: row.expansion > 1
        color: row.stands || row.isNext ? row.tones.bright : Theme.cardEdge
        width: Theme.edge; height: 8 * Theme.unit
        x: 8 * Theme.unit + Math.round((row.roomy ? 32 : 24) * Theme.unit); y: -height
    }
    Picture {
        id: picture
        name: (row.stands ? "base-building-" : "base-frame-") + row.expansion
        tone: row.stands ? Theme.orange.bright : row.isNext ? Theme.green.bright : Theme.faint
        width: (row.isNext ? 112 : row.roomy ? 64 : 48) * Theme.unit; height: Math.round(0.9 * width)
        x: 8 * Theme.unit
        y: row.isNext ? 8 * Theme.unit : Math.round((row.height - height) / 2)
    }
    Column {
        x: picture.x + picture.width + 12 * Theme.unit
        y: row.isNext ? 12 * Theme.unit : Math.round((row.height - height) / 2)
        width: parent.width - x - (row.isNext ? 12 : 40) * Theme.unit
        spacing: (row.isNext ? 4 : 0) * Theme.unit

        Words {
            reading: row.of + "Name"
            size: row.isNext ? 17 : row.roomy ? 14 : 12
            color: row.stands || row.isNext ? Theme.ink : Theme.quiet
            font { bold: true; letterSpacing: Theme.unit }
            width: parent.width
        }
        Prose {
            reading: "ConstructionProjects.ExpansionFormula" + row.expansion + "Text"
            size: 12
            color: Theme.quiet
            wrapMode: row.isNext ? Text.WordWrap : Text.NoWrap
            fontSizeMode: row.isNext ? Text.FixedSize : Text.HorizontalFit
            width: parent.width
        }
        Caption { visible: row.isNext; text: "ALL QUORBS THEN AT LEAST"; width: parent.width; topPadding: 4 * Theme.unit }
        Words {
            visible: row.isNext
            reading: "ConstructionProjects.ExpansionNextBonusNumbersText"
            size: 22
            color: row.tones.bright
            font.bold: true
            width: parent.width
        }
    }
    Picture {
        visible: !row.isNext
        name: row.stands ? "check" : "lock"
        tone: row.stands ? row.tones.bright : Theme.faint
        width: 16 * Theme.unit; height: width
        anchors { right: parent.right; rightMargin: 16 * Theme.unit; verticalCenter: parent.verticalCenter }
    }
    Item {
        visible: row.isNext
        x: 16 * Theme.unit; y: parent.height - height - 12 * Theme.unit
        width: parent.width - 2 * x; height: 28 * Theme.unit

        Caption { text: "PROJECTS"; height: 16 * Theme.unit }
        Words { reading: "ConstructionProjects.ExpansionInsideFillText"; font.bold: true; height: 16 * Theme.unit; anchors.right: parent.right }
        Bar { reading: "ConstructionProjects.MainPageBuildingProgressFill"; tone: row.tones.bright; width: parent.width; height: 8 * Theme.unit; y: 20 * Theme.unit }
    }
}
