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
    readonly property var place: Theme.ships[number]

    Reading { id: missing; name: "FleetManager." + page.ship + "ConstructionOverlay" }
    Reading { id: exists; name: "FleetManager." + page.ship + "FeatureExists" }
    Reading { id: feature; name: "FleetManager." + page.ship + "Feature" }
    Reading { id: stages; name: "FleetManager." + page.ship + "MaxEvo" }
    Reading { id: stage; name: "FleetManager." + page.ship + "Stage" }

    ShipHead {
        id: head
        ship: page.number
        line: "SHIP " + page.number + " OF 8" + (feature.value && !missing.value && page.number < 8 ? "  ·  " + feature.value : "")
        width: parent.width
    }
    Ship {
        ship: page.number
        stage: Number(stage.value)
        dark: missing.value
        burns: page.burns && !missing.value
        width: parent.width
        height: page.height - head.height - (missing.value ? 168 : about.full + 8) * Theme.unit
        y: Math.round((head.height + foot.y - height) / 2)
    }
    Loader {
        id: foot
        x: 12 * Theme.unit
        y: parent.height - height
        width: parent.width - 2 * x
        sourceComponent: missing.value ? (exists.value ? forSale : later) : !page.free ? null : page.number === 8 ? ouroboros : built
    }
    QtObject {
        id: about
        readonly property int rows: Math.max(2, Math.min(6, Math.floor((page.height / Theme.unit - 560) / 36))) // of what she gives
        readonly property int full: 216 + 24 * rows // height with all of them
    }

    Component {
        id: forSale
        Item {
            height: 160 * Theme.unit
            Promise { }
            Caption {
                text: "YOU HAVE " + quorbs.value + " QUORBS"
                anchors.horizontalCenter: parent.horizontalCenter
                y: 136 * Theme.unit
                Reading { id: quorbs; name: "TextHandler.CurrentQuorbsText" }
            }
            PriceButton {
                label: "CONSTRUCT"
                wide: true
                reading: "TextHandler." + page.ship + "UnlockCostText"
                affordable: "ButtonRecoloring." + page.ship + "UnlockRecolor"
                tap: "FleetManager.Unlock" + page.ship
                place: page.place
                width: parent.width; height: 64 * Theme.unit
                y: 64 * Theme.unit
            }
        }
    }
    Component {
        id: later
        Item {
            height: 160 * Theme.unit
            Promise { }
            LockedRow {
                name: "SHE COMES WITH A LATER UPDATE"
                text: "AND WILL COST " + cost.value + " QUORBS"
                width: parent.width; height: 64 * Theme.unit
                y: 64 * Theme.unit
                Reading { id: cost; name: "TextHandler." + page.ship + "UnlockCostText" }
            }
        }
    }
    Component {
        id: ouroboros
        Item {
            height: 132 * Theme.unit
            Prose {
                text: "She carries you back to the first Quorb, and you take along what you have learned."
                color: Theme.quiet
                width: parent.width - 24 * Theme.unit
                x: 12 * Theme.unit
                horizontalAlignment: Text.AlignHCenter
            }
            TextButton {
                text: "BEGIN ANEW"
                size: 17
                tap: "NavigationManager.OpenOuroborosResetPanel"
                place: page.place
                width: parent.width; height: 64 * Theme.unit
                anchors { bottom: parent.bottom; bottomMargin: 12 * Theme.unit }
            }
        }
    }
    Component {
        id: built
        Column {
            bottomPadding: 8 * Theme.unit
            spacing: 8 * Theme.unit

            Card {
                width: parent.width; height: 96 * Theme.unit
                tone: page.place.bright
                answersTo: rank.value
                Reading { id: rank; name: "TextHandler." + page.ship + "RankText" }

                Row {
                    id: figures
                    x: 8 * Theme.unit; y: 12 * Theme.unit
                    width: parent.width - 2 * x
                    Figure { name: "CREW"; reading: "TextHandler." + page.ship + "CrewUpgradePageText" }
                    Figure { name: "RANK"; reading: "TextHandler." + page.ship + "RankText" }
                    Figure { name: "INSTALLS"; reading: "TextHandler." + page.ship + "InstallsText" }
                }
                Bar {
                    id: bar
                    reading: "FleetManager." + page.ship + "RankRequirementFill"
                    tone: page.place.bright
                    anchors { left: parent.left; right: parent.right; margins: 16 * Theme.unit }
                    y: 64 * Theme.unit
                }
                Caption {
                    text: progress.value + " / " + goal.value + " " + deeds.value
                    width: bar.width
                    horizontalAlignment: Text.AlignHCenter
                    anchors { left: bar.left; top: bar.bottom; topMargin: 6 * Theme.unit }
                    Reading { id: progress; name: "TextHandler." + page.ship + "RankProgressText" }
                    Reading { id: goal; name: "TextHandler." + page.ship + "RankGoalText" }
                    Reading { id: deeds; name: "FleetManager." + page.ship + "Deeds" }
                }
            }
            Row {
                width: parent.width
                spacing: 8 * Theme.unit
                Way {
                    name: "UPGRADES"
                    detail: points.value === "1" ? "1 RANK POINT" : (points.value === "0" ? "NO" : points.value) + " RANK POINTS"
                    tap: "FleetManager.OpenUpgradeMenu"
                    glows: points.value !== "0"
                    Reading { id: points; name: "TextHandler." + page.ship + "RankPointsText" }
                }
                Way {
                    name: "EVOLVE"
                    detail: needs.value
                    tap: "FleetManager.OpenEvolveMenu"
                    glows: ready.value
                    Reading { id: needs; name: "TextHandler." + page.ship + "EvoNeedsText" }
                    Reading { id: ready; name: "FleetManager." + page.ship + "CanEvolve" }
                }
            }
            Card {
                width: parent.width; height: gifts.height + 40 * Theme.unit
                Caption { text: "WHAT SHE GIVES"; x: 16 * Theme.unit; y: 12 * Theme.unit }
                Column {
                    id: gifts
                    x: 16 * Theme.unit; y: 32 * Theme.unit
                    width: parent.width - 2 * x
                    Gift {
                        visible: stage.value > 0
                        name: "Evolution  ·  " + evolution.value
                        reading: "TextHandler." + page.ship + "EvoBonusText"
                        Reading { id: evolution; name: "TextHandler." + page.ship + "EvoRaisesText" }
                    }
                    Repeater {
                        model: about.rows - 2
                        InstallGift { required property int index; rank: index + 1 }
                    }
                    Gift {
                        visible: stage.value < stages.value
                        name: stage.value ? "Next evolution" : "Next evolution  ·  " + evolution.value
                        reading: "TextHandler." + page.ship + "EvoNextBonusText"
                        quiet: true
                    }
                }
            }
        }
    }

    component Promise: Column {
        visible: feature.value
        width: parent.width
        Caption { text: "OPENS"; anchors.horizontalCenter: parent.horizontalCenter }
        Words {
            text: page.number === 8 ? "A NEW BEGINNING" : feature.value
            size: 22
            color: page.place.bright
            font { bold: true; letterSpacing: 2 * Theme.unit }
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
        }
    }
    component Figure: Column {
        property alias name: caption.text
        property alias reading: figure.reading

        width: parent.width / 3
        spacing: 2 * Theme.unit
        Caption { id: caption; anchors.horizontalCenter: parent.horizontalCenter }
        Words {
            id: figure
            size: 22
            font.bold: true
            width: parent.width - 16 * Theme.unit
            horizontalAlignment: Text.AlignHCenter
            anchors.horizontalCenter: parent.horizontalCenter
        }
    }
    component Way: Button {
        id: way

        property string name
        property string detail

        place: page.place
        width: (parent.width - 8 * Theme.unit) / 2; height: 60 * Theme.unit

        Words {
            text: way.name
            size: 17
            color: way.glows ? Theme.ink : Theme.quiet
            font { bold: true; letterSpacing: 2 * Theme.unit }
            anchors.horizontalCenter: parent.horizontalCenter
            y: 10 * Theme.unit
        }
        Caption {
            text: way.detail
            color: way.glows ? page.place.bright : Theme.quiet
            font.letterSpacing: Theme.unit
            width: parent.width - 16 * Theme.unit
            horizontalAlignment: Text.AlignHCenter
            x: 8 * Theme.unit; y: 36 * Theme.unit
        }
    }
    component Gift: Item {
        id: gift

        property alias name: words.text
        property alias reading: figure.factor
        property bool quiet

        width: parent.width; height: 24 * Theme.unit

        Words {
            id: words
            size: 14
            color: gift.quiet ? Theme.quiet : Theme.ink
            font.family: Theme.sentences
            width: figure.x - 8 * Theme.unit
            anchors.verticalCenter: parent.verticalCenter
        }
        Factor {
            id: figure
            size: 14
            color: gift.quiet ? Theme.quiet : page.place.bright
            x: parent.width - width
            anchors.verticalCenter: parent.verticalCenter
        }
    }
    component InstallGift: Loader {
        id: slot

        property int rank

        width: parent.width
        active: install.value > 0 && tree.value
        sourceComponent: Component {
            Gift {
                readonly property string ru: "TextHandler.RU" + install.value + tree.value
                name: raises.value
                reading: ru + "BonusText"
                Reading { id: raises; name: ru + "RaisesText" }
            }
        }
        Reading { id: tree; name: "FleetManager." + page.ship + "Tree" }
        Reading { id: install; name: "FleetManager." + page.ship + "StrongestInstall" + slot.rank }
    }
}
