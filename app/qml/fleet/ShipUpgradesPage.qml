import QtQuick
import Quorbs

// What the selected ship's rank points buy, and her crew, which makes all of it stronger.
Item {
    id: page

    readonly property int number: selected.value
    readonly property string ship: "Ship" + number
    readonly property var place: Theme.ships[number]
    property int open // install whose sheet is up

    Reading { id: selected; name: "FleetManager.SelectedShip" }
    Reading { id: tree; name: "FleetManager." + page.ship + "Tree" }
    Reading { id: stage; name: "FleetManager." + page.ship + "Stage" }
    Reading { id: name; name: "FleetManager." + page.ship + "Name" }

    Head {
        id: head
        caption: "RANK POINTS"
        reading: "TextHandler." + page.ship + "RankPointsText"
        detail: name.value
        tone: page.place.bright
    }
    Picture {
        name: "ship-" + page.number + "-" + stage.value
        tone: page.place.bright
        width: 50 * Theme.unit; height: 68 * Theme.unit
        x: parent.width - width - 16 * Theme.unit; y: 20 * Theme.unit
    }
    List {
        id: list
        anchors { top: head.bottom; left: parent.left; right: parent.right; bottom: parent.bottom }

        Card {
            width: parent.width; height: 76 * Theme.unit
            tone: page.place.bright
            answersTo: crew.value
            Reading { id: crew; name: "TextHandler." + page.ship + "CrewUpgradePageText" }

            Column {
                x: 16 * Theme.unit
                width: hire.x - x - 8 * Theme.unit
                spacing: 2 * Theme.unit
                anchors.verticalCenter: parent.verticalCenter
                Caption { text: "CREW" }
                Words { text: crew.value; size: 22; font.bold: true; width: parent.width }
                Caption { text: quorbs.value + " QUORBS"; width: parent.width; font.letterSpacing: Theme.unit }
                Reading { id: quorbs; name: "TextHandler.CurrentQuorbsText" }
            }
            PriceButton {
                id: hire
                label: "HIRE"
                reading: "TextHandler." + page.ship + "CrewCostText"
                affordable: "ButtonRecoloring." + page.ship + "CrewRecolor"
                tap: "FleetManager.Buy" + page.ship + "Crew"
                hold: "FleetManager.StartCrew" + page.number + "Hold"
                place: page.place
                width: 128 * Theme.unit; height: 56 * Theme.unit
                anchors { right: parent.right; rightMargin: 12 * Theme.unit; verticalCenter: parent.verticalCenter }
            }
        }
        Grid {
            id: grid
            readonly property int room: (list.height - 128 * Theme.unit) / 4
            readonly property int cell: (room < 124 * Theme.unit ? 92 : 132) * Theme.unit
            width: parent.width
            columns: 3
            spacing: 8 * Theme.unit
            Repeater {
                model: 11
                InstallTile {
                    required property int index
                    install: (index + 1) + tree.value
                    place: page.place
                    width: (grid.width - 2 * grid.spacing) / 3
                    height: grid.cell
                    onClicked: page.open = index + 1
                }
            }
            Column {
                width: (grid.width - 2 * grid.spacing) / 3; height: grid.cell
                topPadding: grid.cell / 2 - 22 * Theme.unit
                Words { reading: "TextHandler." + page.ship + "InstallsText"; size: 22; font.bold: true; anchors.horizontalCenter: parent.horizontalCenter }
                Caption { text: "LEVELS IN ALL"; font.letterSpacing: Theme.unit; anchors.horizontalCenter: parent.horizontalCenter }
            }
        }
    }
    Loader {
        active: page.open
        anchors.fill: parent
        sourceComponent: InstallSheet {
            ship: page.number
            install: page.open + tree.value
            onClosed: page.open = 0
        }
    }
}
