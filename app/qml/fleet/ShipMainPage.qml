import QtQuick
import Quorbs

// One ship of the fleet: what she is and gives, or what she costs.
Item {
    id: page

    required property int index
    property bool burns
    property bool free
    readonly property int number: index + 1
    readonly property string ship: "Ship" + number
    readonly property var tones: Theme.ships[number]
    readonly property bool works: !missing.value && free && number <= Counts.Trees // has a crew, ranks and installs to show

    Reading { id: missing; name: "FleetManager." + page.ship + "ConstructionOverlay" }
    Reading { id: feature; name: "FleetManager." + page.ship + "Feature" }
    Reading { id: stages; name: "FleetManager." + page.ship + "MaxEvo" }
    Reading { id: stage; name: "FleetManager." + page.ship + "Stage" }
    Reading { id: evolution; name: "TextHandler." + page.ship + "EvoText" }

    Scroll {
        y: head.height
        width: page.width; height: page.height - y
        tones: page.tones
        spills: true

        // She takes the room that is left when all that can be tapped is in sight, but never vanishes.
        Ship {
            readonly property bool alone: !page.free && !missing.value // just built, and Pim comes to the empty room below her
            readonly property int room: (alone ? Window.height - Theme.titleHeight : page.height) - head.height
            ship: page.number
            stage: Number(stage.value)
            dark: missing.value
            onDarkChanged: {
                if (dark)
                    return
                isNew = alone || page.number === 8 // the others have their own pop-up, or come back in every loop
                rebuilt.restart()
            }
            burns: page.burns && !missing.value
            width: parent.width
            height: Math.max(120 * Theme.unit, page.works ? Math.min(room - 228 * Theme.unit, 0.48 * room) : room - (missing.value || isNew || !page.free ? 164 : 264) * Theme.unit)
        }
        Loader {
            visible: status === Loader.Ready
            width: parent.width
            sourceComponent: missing.value ? forSale : page.works ? built : page.free ? ouroboros : null
        }
    }
    Item {
        id: head
        width: parent.width; height: 56 * Theme.unit
        Words {
            reading: "FleetManager." + page.ship + "Name"
            size: 28
            font { bold: true; letterSpacing: 2 * Theme.unit }
            x: 56 * Theme.unit
            width: parent.width - 2 * x; height: 36 * Theme.unit
            horizontalAlignment: Text.AlignHCenter
        }
        Stages {
            ship: page.number
            lit: page.works
            text: "SHIP " + page.number + (page.works ? "  ·  " + evolution.value : " OF " + Counts.Ships)
            y: 36 * Theme.unit
        }
    }
    Guard { // her buttons come up where CONSTRUCT was
        id: rebuilt
        lasts: 1000
        running: false
        width: parent.width; height: 144 * Theme.unit
        anchors.bottom: parent.bottom
    }

    Component {
        id: forSale
        Item {
            height: 144 * Theme.unit
            Reading { id: quorbs; name: "TextHandler.PlayerQuorbsText" }
            Reading { id: points; name: "TextHandler." + page.ship + "RankPointsText" }
            Caption {
                visible: points.value > 0
                text: "SHE STARTS WITH " + Several.of(points.value, "RANK POINT")
                color: page.tones.bright
                y: (feature.value ? -24 : 32) * Theme.unit
                anchors.horizontalCenter: parent.horizontalCenter
            }
            Column {
                visible: feature.value
                width: parent.width
                Caption { text: "OPENS"; anchors.horizontalCenter: parent.horizontalCenter }
                Heading {
                    text: page.number === 8 ? "A NEW BEGINNING" : feature.value
                    size: 22
                    color: page.tones.bright
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                }
            }
            PriceButton {
                label: "CONSTRUCT"
                wide: true
                main: true
                tap: "FleetManager.Unlock" + page.ship
                tones: page.tones
                width: parent.width; height: 64 * Theme.unit
                y: 56 * Theme.unit
            }
            Caption {
                text: "YOU HAVE " + quorbs.value + " QUORBS"
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            }
        }
    }
    Component {
        id: ouroboros
        Column {
            spacing: 12 * Theme.unit
            Told { text: "The last ship of your fleet.\nShe carries you back to the first Quorb."; color: Theme.ink }
            Way { to: "OuroborosResetPanel"; detail: "BEGIN ANEW"; tones: page.tones; main: true; width: parent.width }
            Crew { ship: page.number }
            Told { text: "Her crew raises nothing but spirits." }
        }
    }
    Component {
        id: built
        Column {
            spacing: 8 * Theme.unit

            Reading { id: rank; name: "TextHandler." + page.ship + "RankText" }
            Reading { id: progress; name: "TextHandler." + page.ship + "RankProgressText" }
            Reading { id: goal; name: "TextHandler." + page.ship + "RankGoalText" }
            Reading { id: deeds; name: "FleetManager." + page.ship + "Deeds" }
            Reading { id: installs; name: "TextHandler." + page.ship + "InstallsText" }
            Reading { id: points; name: "TextHandler." + page.ship + "RankPointsText" }
            Reading { id: spends; name: "NavigationManager." + page.ship + "UpgradesPageWaits" }
            Reading { id: needs; name: "TextHandler." + page.ship + "EvoNeedsText" }
            Reading { id: ready; name: "FleetManager." + page.ship + "CanEvolve" }
            Reading { id: raises; name: "TextHandler." + page.ship + "EvoRaisesText" }
            Reading { id: gifts; name: "TextHandler." + page.ship + "GiftsText" }

            Crew { ship: page.number; hires: true }
            Card {
                width: parent.width; height: 56 * Theme.unit
                tone: page.tones.bright
                answersTo: rank.value
                Column {
                    x: 16 * Theme.unit
                    anchors.verticalCenter: parent.verticalCenter
                    Caption { text: "RANK" }
                    Figure { text: rank.value; size: 22; tone: page.tones.bright; width: 56 * Theme.unit }
                }
                Caption {
                    text: progress.value + " / " + goal.value + " " + deeds.value
                    font.letterSpacing: 0.5 * Theme.unit
                    x: bar.x; y: 16 * Theme.unit
                    width: bar.width
                }
                Bar {
                    id: bar
                    reading: "FleetManager." + page.ship + "RankRequirementFill"
                    tone: page.tones.bright
                    x: 80 * Theme.unit; y: 36 * Theme.unit
                    width: parent.width - x - 16 * Theme.unit
                }
            }
            Pair {
                Way {
                    to: page.ship + "UpgradesPage"
                    detail: spends.value ? Several.of(points.value, "POINT") + " TO SPEND"
                        : Several.of(installs.value, "LEVEL")
                    tap: "FleetManager.OpenUpgradeMenu"
                    width: parent.half
                }
                Way { to: page.ship + "EvolvePage"; detail: needs.value; calls: ready.value; tap: "FleetManager.OpenEvolveMenu"; width: parent.half }
            }
            Group {
                Caption { text: "WHAT SHE GIVES"; height: 24 * Theme.unit }
                Gift { visible: stage.value > 0; name: "Evolution  ·  " + raises.value; reading: "TextHandler." + page.ship + "EvoBonusText" }
                Repeater {
                    model: gifts.list.length
                    Gift {
                        required property int index
                        readonly property var gift: gifts.list[index] ?? { raises: "", bonus: "" }
                        name: gift.raises
                        text: gift.bonus
                    }
                }
                Gift {
                    visible: stage.value < stages.value
                    name: stage.value ? "Next evolution" : "Next evolution  ·  " + raises.value
                    reading: "TextHandler." + page.ship + "EvoNextBonusText"
                    tone: Theme.quiet
                }
            }
        }
    }

    component Told: Prose {
        color: Theme.quiet
        width: parent.width - 24 * Theme.unit
        x: 12 * Theme.unit
        horizontalAlignment: Text.AlignHCenter
    }
    component Gift: Entry {
        tone: page.tones.bright
        air: 8 * Theme.unit
    }
}
