import QtQuick
import Quorbs

// The three planets and the way from one to the next, and what all missions have taught.
Page {
    id: page

    Reading { id: away; name: "Missions.CrewsAreOut" }

    Scroll {
        id: scroll
        anchors.fill: parent
        tones: page.tones

        // The map takes the room that all else leaves.
        Item {
            id: map

            readonly property real step: height / 3
            readonly property real ball: Math.min(step - 12 * Theme.unit, 0.42 * width)

            function across(planet) { return planet === 2 ? width - ball / 2 - 12 * Theme.unit : ball / 2 + 12 * Theme.unit }

            width: parent.width
            height: Math.max(240 * Theme.unit, scroll.height - mastery.height - rates.height - (stop.visible ? 56 : 28) * Theme.unit)

            Repeater {
                model: 18
                Rectangle {
                    required property int index
                    readonly property int from: 1 + Math.floor(index / 9)
                    readonly property real way: (index % 9 + 0.5) / 9
                    readonly property real down: 0.5 + 4 * Math.pow(way - 0.5, 3) // between the words of both planets

                    width: 4 * Theme.unit; height: width
                    radius: width / 2
                    color: planets.itemAt(from)?.closed ? Theme.faint : Theme.quiet
                    x: Math.round(map.across(from) + (map.across(from + 1) - map.across(from)) * way - width / 2)
                    y: Math.round(map.step * (from - 0.5 + down) - height / 2)
                }
            }
            Repeater {
                id: planets
                model: 3
                Planet { required property int index; planet: index + 1 }
            }
        }
        Card {
            id: mastery
            width: parent.width; height: bonuses.y + bonuses.height + 8 * Theme.unit

            Caption { text: "MASTERY LEVEL"; x: 16 * Theme.unit; y: 12 * Theme.unit; height: 20 * Theme.unit }
            Figure {
                reading: "TextHandlerSpaceAcademy.MasteryLevelText"
                size: 22
                tone: page.tones.bright
                x: 132 * Theme.unit; y: 8 * Theme.unit
                width: left.x - x - 8 * Theme.unit; height: 28 * Theme.unit
            }
            Reading { id: xpLeft; name: "TextHandlerSpaceAcademy.MasteryXpLeftText" }
            Reading { id: fill; name: "Missions.MasteryFill" }
            Reading { id: percent; name: "TextHandlerSpaceAcademy.MasteryXpFillText" }
            Caption {
                id: left
                text: fill.value < 1 ? percent.value + "  ·  " + xpLeft.value + " XP LEFT" : "LEARNING ..."
                font.letterSpacing: 0
                y: 12 * Theme.unit; height: 20 * Theme.unit
                anchors { right: parent.right; rightMargin: 16 * Theme.unit }
            }
            Bar {
                reading: "Missions.MasteryFill"
                tone: page.tones.bright
                x: 16 * Theme.unit; y: 40 * Theme.unit
                width: parent.width - 2 * x
            }
            Column {
                id: bonuses
                x: 16 * Theme.unit; y: 48 * Theme.unit
                width: parent.width - 2 * x
                Repeater {
                    model: 5
                    MasteryBonus {
                        required property int index
                        bonus: index + 1
                        tone: page.tones.bright
                        height: (page.height < 640 * Theme.unit ? 20 : 24) * Theme.unit
                    }
                }
            }
        }
        Row {
            id: rates
            width: parent.width; height: 40 * Theme.unit
            Fact { name: "AP A MINUTE"; reading: "TextHandlerSpaceAcademy.MissionsAPPerMinuteText"; width: Math.floor(rates.width / 3) }
            Fact { name: "XP A MINUTE"; reading: "TextHandlerSpaceAcademy.MissionsEXPPerMinuteText"; width: Math.floor(rates.width / 3) }
            Fact { name: "DONE THIS LOOP"; reading: "TextHandlerSpaceAcademy.MissionsCompletedText"; width: Math.floor(rates.width / 3) }
        }
        IconButton {
            id: stop
            visible: away.value
            text: "CALL ALL CREWS BACK"
            tap: "NavigationManager.OpenStopAllMissionsPanel"
            picture: "unit"
            anchors.horizontalCenter: parent.horizontalCenter
        }
    }

    // Floats in space, with its words beside it, and answers wherever it is touched.
    component Planet: Button {
        id: button

        property int planet
        readonly property string place: "TooltipsPlanets" + planet
        readonly property bool closed: lock.value
        readonly property bool onTheRight: planet === 2
        readonly property int end: onTheRight ? Text.AlignRight : Text.AlignLeft

        Reading { id: lock; name: "Missions.Planet" + button.planet + "Locked" }
        Reading { id: progress; name: "Missions.Planet" + button.planet + "CampaignProgress" }
        Reading { id: running; name: "Missions.Planet" + button.planet + "Running" }
        Reading { id: idle; name: "NavigationManager." + button.place + "Waits" }
        Reading { id: colour; name: "NavigationManager." + button.place + "Colour" }

        look: closed ? Button.Closed : Button.Plain
        tap: "NavigationManager.Open" + place
        tones: Theme.tonesNamed(colour.value)
        color: "transparent"
        border.width: 0
        y: Math.round((planet - 1) * map.step)
        width: map.width; height: Math.round(map.step)

        Picture {
            id: ball
            name: "planet-" + button.planet + (button.closed ? "-closed" : "")
            width: 2 * Math.round(0.75 * map.ball); height: width
            x: Math.round(map.across(button.planet)) - width / 2
            y: Math.round((button.height - height) / 2)

            Picture { visible: button.closed; name: "lock"; tone: Theme.quiet; width: 24 * Theme.unit; height: width; anchors.centerIn: parent }
            Mark { of: button.place; x: Math.round(0.76 * parent.width) - width / 2; y: Math.round(0.24 * parent.height) - height / 2 }
        }
        Column {
            readonly property real from: map.ball + 32 * Theme.unit

            x: button.onTheRight ? 8 * Theme.unit : from
            width: parent.width - from - 8 * Theme.unit
            spacing: 4 * Theme.unit
            anchors.verticalCenter: parent.verticalCenter

            Words {
                reading: "NavigationManager." + button.place + "Title"
                size: 17
                color: button.closed ? Theme.quiet : button.tones.bright
                font { bold: true; letterSpacing: 2 * Theme.unit }
                width: parent.width
                horizontalAlignment: button.end
            }
            Caption {
                text: lock.value || "CAMPAIGN " + progress.value + " / 8"
                font.letterSpacing: Theme.unit
                width: parent.width
                horizontalAlignment: button.end
            }
            Bar {
                visible: !button.closed
                part: progress.value / 8
                tone: button.tones.bright
                width: 96 * Theme.unit
                x: button.onTheRight ? parent.width - width : 0
            }
            Words {
                visible: !button.closed
                text: [running.value > 0 && running.value + " RUNNING", idle.value > 0 && idle.value + " IDLE"].filter(Boolean).join("  ·  ") || "NOTHING RUNS"
                font.bold: true
                width: parent.width
                horizontalAlignment: button.end
            }
        }
    }
}
