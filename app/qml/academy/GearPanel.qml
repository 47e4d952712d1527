import QtQuick
import Quorbs

// Equipment for the fleet: what is crafted and can be raised, and what is still missing in its sets.
Page {
    id: page

    onEnabledChanged: guard.restart()

    Reading { id: pieces; name: "Gear.Pieces" }
    Reading { id: mode; name: "Gear.SortingModeText" }
    Reading { id: complete; name: "Gear.AllGearAcquiredOverlay" }
    Reading { id: affordable; name: "Gear.AffordableText" }
    Reading { id: waits; name: "Gear.GearAvailable" }
    Reading { id: craftText; name: "TextHandlerSpaceAcademy.GearUnlockDescText" }

    Hero {
        id: points
        caption: "ACADEMY POINTS"
        reading: "TextHandlerSpaceAcademy.AcademyPointsText"
        answersTo: levels.text
        tone: page.tones.bright
        width: parent.width - 176 * Theme.unit; height: 68 * Theme.unit
    }
    Count { id: levels; name: "LEVELS"; reading: "TextHandlerSpaceAcademy.MainTotalGearLevelsText" }
    Count { name: "PIECES"; reading: "TextHandlerSpaceAcademy.GearPiecesOwnedText"; x: parent.width - width - 12 * Theme.unit }
    Item {
        id: sets
        y: points.height
        width: parent.width; height: 44 * Theme.unit
        Arrow { visible: pieces.list[0] !== "Purple1"; tap: "Gear.PreviousGearSetView" } // nothing comes before the first set
        ColouredWords {
            text: styled(mode.value)
            x: 48 * Theme.unit
            width: parent.width - 2 * x; height: parent.height
            size: 14
            verticalAlignment: Text.AlignVCenter
        }
        Arrow { tap: "Gear.NextGearSetView"; forward: true; x: parent.width - width }
    }
    Item {
        y: sets.y + sets.height
        width: parent.width; height: craft.y - 8 * Theme.unit - y
        List {
            numbers: pieces.list
            row: GearRow {
                required property string number
                piece: number
                tones: page.tones
                width: ListView.view.width
            }
        }
    }
    PriceButton {
        id: craft
        visible: !complete.value
        label: craftText.value
        caption.horizontalAlignment: Text.AlignLeft
        sign: waits.value ? "" : "academy"
        wide: true
        inset: 52 * Theme.unit
        tap: "Gear.ShowTwoUnlockablePieces"
        tones: page.tones
        main: true
        x: 12 * Theme.unit; y: parent.height - height - 8 * Theme.unit
        width: parent.width - 2 * x; height: 52 * Theme.unit
        Picture {
            visible: craft.acts
            name: "gear"
            tone: craft.accent
            width: 24 * Theme.unit; height: width
            x: 16 * Theme.unit
            anchors.verticalCenter: parent.verticalCenter
        }
    }
    PriceButton {
        visible: complete.value
        label: "FAST BUY"
        wide: true
        price: Several.of(affordable.value, "LEVEL")
        look: affordable.value > 0 ? Button.Lit : Button.Unpaid
        tap: "Gear.FastBuyButtonMethodGear"
        tones: page.tones
        main: true
        anchors.fill: craft
    }
    Guard { id: guard; anchors.fill: parent }

    component Count: Column {
        property alias name: caption.text
        property alias reading: figure.reading
        property alias text: figure.text

        x: 12 * Theme.unit; y: 12 * Theme.unit
        width: 64 * Theme.unit
        Caption { id: caption; font.letterSpacing: Theme.unit; width: parent.width; horizontalAlignment: Text.AlignHCenter }
        Figure { id: figure; size: 17; tone: page.tones.bright; width: parent.width; height: 24 * Theme.unit; horizontalAlignment: Text.AlignHCenter }
    }
}
