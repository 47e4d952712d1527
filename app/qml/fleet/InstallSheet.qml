import QtQuick
import Quorbs

// One install: what it raises, now and with one level more, and the way to that level.
Sheet {
    id: sheet

    readonly property int ship: Math.ceil(number / Counts.Installs)
    readonly property string install: (number - 1) % Counts.Installs + 1 + (tree.value || "Gen") // "3Gen"
    readonly property string ru: "TextHandler.RU" + install

    Reading { id: tree; name: "FleetManager.Ship" + sheet.ship + "Tree" }
    Reading { id: level; name: sheet.ru + "LevelText" }
    Reading { id: growsWith; name: sheet.ru + "GrowsWithText" }

    Line { name: "LEVEL"; text: level.value }
    Line { name: "RAISES"; reading: sheet.ru + "RaisesText" }
    Line { name: "GROWS WITH"; text: "her crew" + (growsWith.value ? " and " + growsWith.value : "") }
    Line {
        visible: gear.visible
        name: "GEAR"
        GearMarks { id: gear; ship: sheet.ship; install: (sheet.number - 1) % Counts.Installs + 1; x: 96 * Theme.unit; y: 2 * Theme.unit }
    }
    Item {
        width: parent.width; height: 68 * Theme.unit
        Bonus { name: "NOW"; reading: sheet.ru + "BonusText" }
        Picture {
            visible: next.visible
            name: "expand"
            rotation: -90
            tone: Theme.quiet
            width: 24 * Theme.unit; height: width
            x: Math.round(parent.width / 2 - 36 * Theme.unit); y: 24 * Theme.unit
        }
        Bonus {
            id: next
            visible: buy.look !== Button.Full
            name: "NEXT LEVEL"
            reading: sheet.ru + "NextBonusText"
            rest: sheet.tones.bright
            x: parent.width / 2
        }
    }
    InstallButton { id: buy; install: sheet.install; wide: true; main: true; tones: sheet.tones; width: parent.width; height: 56 * Theme.unit }

    component Line: Item {
        property alias name: caption.text
        property alias text: words.text
        property alias reading: words.reading

        width: parent.width; height: words.height + 8 * Theme.unit
        Caption { id: caption; y: 3 * Theme.unit }
        Prose { id: words; x: 96 * Theme.unit; width: parent.width - x }
    }
    component Bonus: Column {
        property alias name: caption.text
        property alias reading: figure.reading
        property alias rest: figure.rest

        y: 8 * Theme.unit
        width: parent.width / 2 - 40 * Theme.unit
        spacing: 2 * Theme.unit
        Caption { id: caption }
        Figure { id: figure; answersTo: level.value; size: 22; tone: sheet.tones.bright; width: parent.width }
    }
}
