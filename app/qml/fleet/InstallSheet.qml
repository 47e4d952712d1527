import QtQuick
import Quorbs

// One install: what it raises, now and with one level more, and the way to that level.
Sheet {
    id: sheet

    property int ship
    property string install // "3Gen"
    readonly property string ru: "TextHandler.RU" + install
    readonly property var place: Theme.ships[ship]

    tone: place.deep

    Reading { id: locked; name: "FleetManager.RU" + install + "RequirementOverlay" }
    Reading { id: level; name: ru + "LevelText" }
    Reading { id: raises; name: ru + "RaisesText" }
    Reading { id: growsWith; name: ru + "GrowsWithText" }
    Reading { id: points; name: "TextHandler.Ship" + ship + "RankPointsText" }

    readonly property var steps: level.value.split(" / ").map(Number)
    readonly property bool complete: steps[0] >= steps[1]

    Item {
        width: parent.width; height: 32 * Theme.unit
        Words { reading: ru + "NameText"; size: 17; font.bold: true; width: count.x - 12 * Theme.unit }
        Caption { id: count; text: "LEVEL " + level.value; size: 12; color: place.bright; x: parent.width - width; y: 4 * Theme.unit }
    }
    Line { name: "RAISES"; text: raises.value }
    Line { name: "GROWS WITH"; text: "her crew" + (growsWith.value ? " and " + growsWith.value : "") }
    Item {
        width: parent.width; height: 72 * Theme.unit
        Bonus { name: "NOW"; reading: ru + "BonusText"; tone: Theme.ink }
        Picture {
            visible: next.visible
            name: "expand"
            rotation: -90
            tone: Theme.quiet
            width: 24 * Theme.unit; height: width
            x: Math.round(parent.width / 2 - 30 * Theme.unit); y: 28 * Theme.unit
        }
        Bonus { id: next; visible: !sheet.complete; name: "NEXT LEVEL"; reading: ru + "NextBonusText"; tone: place.bright; x: parent.width / 2 }
    }
    Item {
        width: parent.width; height: 72 * Theme.unit
        Caption {
            visible: sheet.complete && !locked.value
            text: "HIGHEST LEVEL REACHED"
            size: 12
            color: place.bright
            y: 24 * Theme.unit
        }
        PriceButton {
            visible: !locked.value && !sheet.complete
            wide: true
            label: "UPGRADE"
            price: points.value === "0" ? "NO RANK POINTS" : "1 RANK POINT"
            affordable: "ButtonRecoloring.RU" + install + "BuyRecolor"
            tap: "FleetManager.BuyRU" + install
            place: sheet.place
            width: parent.width; height: 60 * Theme.unit
        }
        LockedRow {
            visible: locked.value
            name: "OPENS WITH " + needs.value.split(" ")[0] + " LEVELS IN ALL"
            text: "SHE HAS " + total.value
            width: parent.width; height: 60 * Theme.unit
            Reading { id: needs; name: ru + "ReqText" }
            Reading { id: total; name: "TextHandler.Ship" + ship + "InstallsText" }
        }
    }

    component Line: Item {
        property alias name: caption.text
        property alias text: words.text

        width: parent.width; height: 24 * Theme.unit
        Caption { id: caption; anchors.verticalCenter: parent.verticalCenter }
        Words {
            id: words
            size: 14
            font.family: Theme.sentences
            x: 96 * Theme.unit
            width: parent.width - x
            anchors.verticalCenter: parent.verticalCenter
        }
    }
    component Bonus: Column {
        property alias name: caption.text
        property alias reading: figure.reading
        property alias tone: figure.color

        y: 12 * Theme.unit
        width: parent.width / 2 - 40 * Theme.unit
        spacing: 2 * Theme.unit
        Caption { id: caption }
        Words { id: figure; size: 22; font.bold: true; width: parent.width }
    }
}
