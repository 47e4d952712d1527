import QtQuick
import Quorbs

// The score of the game that is over, and what it wins: points, and ticks that arrive one by one.
Item {
    id: summary

    property var tones
    readonly property bool isTall: height > 700 * Theme.unit

    Reading { id: done; name: "ArcadeManager.ContinueButton" }
    Reading { id: score; name: "ArcadeManager.CurrentScoreText" }
    Reading { id: best; name: "ArcadeManager.HighscoreText" }
    Reading { id: isBest; name: "ArcadeManager.NewHighscoreObject" }
    Reading { id: ticks; name: "TextHandler.RewardTickText" }
    Reading { id: quorbs; name: "TextHandler.MK1RewardGainsText" }
    Reading { id: mines; name: "UnlockHandler.OfflineShardShards" }
    Reading { id: researches; name: "UnlockHandler.OfflineRPPoints" }
    Reading { id: noAcademy; name: "UnlockHandler.AcademyOverlay" }

    Scroll {
        tones: summary.tones
        anchors.fill: parent

        Item {
            width: parent.width; height: won.y + won.height + 12 * Theme.unit
            Picture { name: "glow"; tone: summary.tones.bright; anchors.fill: parent }
            Burst {
                visible: isBest.value
                tone: summary.tones.bright
                opacity: 0.35
                width: 248 * Theme.unit; height: 156 * Theme.unit
                reach: 360 * Theme.unit
                middle: 0.6
                x: Math.round((parent.width - width) / 2); y: Math.round(hero.y + hero.height / 2 - middle * height)
            }
            Hero {
                id: hero
                caption: "SCORE"
                text: score.value
                tone: isBest.value ? Theme.ink : summary.tones.bright
                y: (summary.isTall ? 32 : 8) * Theme.unit
                bottomPadding: 0
                NumberAnimation on scale { from: 1.5; to: 1; duration: 300; easing.type: Easing.OutBack }
            }
            Caption {
                visible: !isBest.value
                text: "BEST " + best.value
                anchors.centerIn: mark
            }
            Rectangle {
                id: mark
                visible: isBest.value
                width: 96 * Theme.unit; height: 20 * Theme.unit
                radius: height / 2
                color: summary.tones.bright
                anchors { horizontalCenter: parent.horizontalCenter; top: hero.bottom; topMargin: 4 * Theme.unit }
                Caption { text: "NEW BEST"; color: Theme.ground; font.bold: true; anchors.centerIn: parent }
            }
            Row {
                id: won
                spacing: 24 * Theme.unit
                anchors { horizontalCenter: parent.horizontalCenter; top: mark.bottom; topMargin: 12 * Theme.unit }
                Prize { picture: "arcadePoint"; tone: Theme.arcade.bright; text: "+" + score.value + " POINTS" }
                Prize { picture: "hourglass"; tone: Theme.home.bright; text: "+" + ticks.value }
            }
        }
        Group {
            answersTo: done.value

            Caption { reading: "TextHandler.RewardTicksDoneLoadingText"; height: 24 * Theme.unit }
            Bar { reading: "ArcadeManager.RewardFill"; tone: summary.tones.bright; width: parent.width }
            Figure {
                text: "+" + quorbs.list.join(" ")
                size: 22
                tone: summary.tones.bright
                width: parent.width; height: 48 * Theme.unit
                horizontalAlignment: Text.AlignHCenter
            }
            Gains {
                Repeater {
                    model: Counts.Marks - 1
                    Gain {
                        required property int index
                        visible: !locked.value
                        reading: "TextHandler.MK" + (index + 2) + "RewardGainsText"
                        Reading { id: locked; name: "UnlockHandler.MK" + (index + 2) + "Overlay" }
                    }
                }
            }
            Earned { visible: mines.value; ship: 5; tone: Theme.shards.bright }
            Earned { visible: researches.value; ship: 6; tone: Theme.green.bright }
            Earned { visible: !noAcademy.value; ship: 7; tone: Theme.orange.bright }
        }
        foot: TextButton {
            text: "CONTINUE"
            tap: "NavigationManager.Back"
            tones: summary.tones
            look: done.value ? Button.Lit : Button.Unpaid
            main: true
            size: 17
            width: parent.width; height: 56 * Theme.unit
        }
    }
    Guard { anchors.fill: parent; lasts: 800; onPressed: restart() } // until the fingers that played rest

    component Prize: Row {
        property alias picture: sign.name
        property alias tone: sign.tone
        property alias text: words.text

        spacing: 4 * Theme.unit
        Picture { id: sign; width: 20 * Theme.unit; height: width }
        Words { id: words; size: 14; font.bold: true; height: parent.height }
    }
    component Gains: Grid {
        columns: 2
        columnSpacing: 24 * Theme.unit
        bottomPadding: 8 * Theme.unit
        width: parent.width
    }
    component Earned: Gains {
        id: earned

        property int ship
        property color tone

        Reading { id: lines; name: "ArcadeManager.EarnedByShip" + earned.ship }
        Repeater {
            model: lines.list
            Gain { required property string modelData; reading: modelData; tone: earned.tone }
        }
    }
    component Gain: Item {
        id: gain

        property alias reading: amount.name
        property color tone: Theme.ink

        width: (parent.width - 24 * Theme.unit) / 2; height: (summary.isTall ? 32 : 28) * Theme.unit

        Reading { id: amount }
        Caption {
            text: amount.list[1] ?? ""
            font.letterSpacing: 0
            anchors.verticalCenter: parent.verticalCenter
        }
        Figure {
            text: "+" + amount.list[0]
            size: 14
            answersTo: done.value
            rest: done.value ? gain.tone : summary.tones.bright
            tone: summary.tones.bright
            width: Math.min(implicitWidth, 84 * Theme.unit)
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        }
    }
}
