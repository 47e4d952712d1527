import QtQuick
import Quorbs

// A ship beside what she can become, and what that takes. As her crew grows, her next form takes shape.
Page {
    id: page

    readonly property string ship: "Ship" + number
    readonly property int form: Number(stage.value)
    readonly property bool last: form >= stages.value

    Reading { id: stage; name: "FleetManager." + page.ship + "Stage" }
    Reading { id: stages; name: "FleetManager." + page.ship + "MaxEvo" }
    Reading { id: ready; name: "FleetManager." + page.ship + "CanEvolve" }
    Reading { id: raises; name: "TextHandler." + page.ship + "EvoRaisesText" }
    Reading { id: evolution; name: "TextHandler." + page.ship + "EvoText" }
    Reading { id: quorbs; name: "TextHandler." + page.ship + "EvoQuorbReqText" }

    Scroll {
        anchors { fill: parent; topMargin: 4 * Theme.unit }
        tones: page.tones

        Stages { ship: page.number; text: evolution.value }
        Item {
            width: parent.width
            height: Math.max(88 * Theme.unit, page.height - (page.last ? 312 : 372) * Theme.unit)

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
                    readonly property int large: Math.round(Math.min(width * 0.54, height / 1.36))
                    readonly property int gap: Math.round((width - small - large) / 3)

                    Picture {
                        name: "glow"
                        tone: page.tones.bright
                        width: Math.round(coming.height * 1.2); height: width
                        x: Math.round(coming.x + (coming.width - width) / 2)
                        y: Math.round((parent.height - height) / 2)
                    }
                    Picture {
                        name: "ship-" + page.number + "-" + page.form
                        tone: page.tones.bright
                        width: both.small; height: Math.round(width * 1.36)
                        x: both.gap
                        y: Math.round((parent.height - height) / 2)
                    }
                    Picture {
                        name: "expand"
                        rotation: -90
                        tone: ready.value ? page.tones.bright : Theme.quiet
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
        Card {
            width: parent.width; height: 68 * Theme.unit
            Caption {
                text: "MULTIPLIES " + raises.value.toUpperCase()
                font.letterSpacing: Theme.unit
                x: 16 * Theme.unit; y: 10 * Theme.unit
                width: parent.width - 2 * x
                horizontalAlignment: Text.AlignHCenter
            }
            Row {
                spacing: 12 * Theme.unit
                anchors.horizontalCenter: parent.horizontalCenter
                y: 26 * Theme.unit
                Figure { reading: "TextHandler." + page.ship + "EvoBonusText"; size: 28; tone: page.tones.bright }
                Picture {
                    visible: !page.last
                    name: "expand"
                    rotation: -90
                    tone: Theme.quiet
                    width: 24 * Theme.unit; height: width
                    anchors.verticalCenter: parent.verticalCenter
                }
                Figure { visible: !page.last; reading: "TextHandler." + page.ship + "EvoNextBonusText"; size: 28; rest: page.tones.bright }
            }
        }
        Crew {
            ship: page.number
            name: page.last ? "CREW" : "NEEDS A FULL CREW"
            reading: "TextHandler." + page.ship + (page.last ? "CrewUpgradePageText" : "EvoCrewReqText")
        }
        Card {
            visible: !page.last
            width: parent.width; height: 52 * Theme.unit
            Caption { text: "NEEDS QUORBS"; x: bar.x; y: 14 * Theme.unit }
            Words {
                text: quorbs.value
                size: 14
                font.bold: true
                width: bar.width - 104 * Theme.unit
                horizontalAlignment: Text.AlignRight
                anchors.right: bar.right
                y: 12 * Theme.unit
            }
            Bar {
                id: bar
                reading: "FleetManager." + page.ship + "EvolveQuorbRequirementFill"
                tone: page.tones.bright
                x: 16 * Theme.unit; y: 36 * Theme.unit
                width: parent.width - 2 * x
            }
        }
        foot: [
            TextButton {
                visible: !page.last
                text: "EVOLVE"
                size: 22
                look: ready.value ? Button.Lit : Button.Unpaid
                calls: ready.value
                main: true
                tap: "FleetManager." + page.ship + "EvoleShip"
                tones: page.tones
                width: parent.width; height: 56 * Theme.unit
            },
            PriceButton {
                visible: page.last
                look: Button.Full
                fullText: quorbs.value
                wide: true
                tones: page.tones
                width: parent.width; height: 56 * Theme.unit
            }
        ]
    }
}
