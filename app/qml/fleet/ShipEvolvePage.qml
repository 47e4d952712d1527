import QtQuick
import Quorbs

// The selected ship beside what she can become, and what that takes. As her crew grows, her next form takes shape.
Item {
    id: page

    readonly property int number: selected.value
    readonly property string ship: "Ship" + number
    readonly property var place: Theme.ships[number]
    readonly property int form: Number(stage.value)
    readonly property bool last: form >= stages.value

    Reading { id: selected; name: "FleetManager.SelectedShip" }
    Reading { id: stage; name: "FleetManager." + page.ship + "Stage" }
    Reading { id: stages; name: "FleetManager." + page.ship + "MaxEvo" }
    Reading { id: ready; name: "FleetManager." + page.ship + "CanEvolve" }
    Reading { id: raises; name: "TextHandler." + page.ship + "EvoRaisesText" }

    ShipHead { id: head; ship: page.number; back: true; line: evolution.value; width: parent.width }
    Reading { id: evolution; name: "TextHandler." + page.ship + "EvoText" }

    Item {
        id: sight
        anchors { top: head.bottom; left: parent.left; right: parent.right; bottom: foot.top; bottomMargin: 8 * Theme.unit }

        Loader {
            anchors.fill: parent
            sourceComponent: page.last ? proud : growing
        }
        Component {
            id: proud
            Item {
                Ship {
                    ship: page.number
                    stage: page.form
                    burns: true
                    anchors { fill: parent; leftMargin: 24 * Theme.unit; rightMargin: 24 * Theme.unit }
                }
            }
        }
        Component {
            id: growing
            Item {
                id: both
                readonly property int small: Math.round(Math.min(width * 0.28, height * 0.6 / 1.36))
                readonly property int large: Math.round(Math.min(width * 0.58, height / 1.36))
                readonly property int gap: Math.round((width - small - large) / 3)

                Picture {
                    name: "glow"
                    tone: page.place.bright
                    width: Math.round(coming.height * 1.2); height: width
                    x: Math.round(coming.x + (coming.width - width) / 2)
                    y: Math.round((parent.height - height) / 2)
                }
                Picture {
                    name: "ship-" + page.number + "-" + page.form
                    tone: page.place.bright
                    width: both.small; height: Math.round(width * 1.36)
                    x: both.gap
                    y: Math.round((parent.height - height) / 2)
                }
                Picture {
                    name: "expand"
                    rotation: -90
                    tone: ready.value ? page.place.bright : Theme.quiet
                    width: 24 * Theme.unit; height: width
                    x: Math.round(both.gap * 1.5 + both.small - width / 2)
                    y: Math.round((parent.height - height) / 2)
                }
                Unveiling {
                    id: coming
                    ship: page.number
                    stage: Math.min(page.form + 1, stages.value)
                    part: crewed.value
                    width: both.large; height: Math.round(width * 1.36)
                    x: both.gap * 2 + both.small
                    y: Math.round((parent.height - height) / 2)
                    Reading { id: crewed; name: "FleetManager." + page.ship + "EvolveCrewRequirementFill" }
                }
            }
        }
    }

    Column {
        id: foot
        x: 12 * Theme.unit
        width: parent.width - 2 * x
        spacing: 8 * Theme.unit
        anchors { bottom: parent.bottom; bottomMargin: 12 * Theme.unit }

        Card {
            width: parent.width; height: 84 * Theme.unit
            Caption {
                text: raises.value.toUpperCase()
                width: parent.width - 32 * Theme.unit
                horizontalAlignment: Text.AlignHCenter
                x: 16 * Theme.unit; y: 14 * Theme.unit
            }
            Row {
                spacing: 12 * Theme.unit
                anchors.horizontalCenter: parent.horizontalCenter
                y: 34 * Theme.unit
                Factor { factor: "TextHandler." + page.ship + "EvoBonusText"; size: 28; color: page.last ? page.place.bright : Theme.ink }
                Picture {
                    visible: !page.last
                    name: "expand"
                    rotation: -90
                    tone: Theme.quiet
                    width: 24 * Theme.unit; height: width
                    anchors.verticalCenter: parent.verticalCenter
                }
                Factor { visible: !page.last; factor: "TextHandler." + page.ship + "EvoNextBonusText"; size: 28; color: page.place.bright }
            }
        }
        Card {
            visible: !page.last
            width: parent.width; height: 100 * Theme.unit
            Need { name: "CREW"; text: "EvoCrewReqText"; fill: "EvolveCrewRequirementFill"; y: 12 * Theme.unit }
            Need { name: "QUORBS"; text: "EvoQuorbReqText"; fill: "EvolveQuorbRequirementFill"; y: 54 * Theme.unit }
        }
        TextButton {
            visible: !page.last
            text: "EVOLVE"
            size: 22
            glows: ready.value
            tap: "FleetManager." + page.ship + "EvoleShip"
            place: page.place
            width: parent.width; height: 64 * Theme.unit
        }
        Prose {
            visible: page.last
            text: "This is her final form.\nNothing out here is more beautiful."
            color: Theme.quiet
            width: parent.width
            height: 48 * Theme.unit
            horizontalAlignment: Text.AlignHCenter
        }
    }

    component Need: Item {
        id: need

        property alias name: caption.text
        property string text
        property string fill

        x: 16 * Theme.unit
        width: parent.width - 2 * x; height: 36 * Theme.unit

        Caption { id: caption; y: 2 * Theme.unit }
        Words {
            reading: "TextHandler." + page.ship + need.text
            size: 14
            font.bold: true
            width: parent.width - 80 * Theme.unit
            horizontalAlignment: Text.AlignRight
            x: parent.width - width
        }
        Bar {
            reading: "FleetManager." + page.ship + need.fill
            tone: page.place.bright
            width: parent.width; height: 6 * Theme.unit
            y: 24 * Theme.unit
        }
    }
}
