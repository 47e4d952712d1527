import QtQuick
import Quorbs

// The loop: goals fill loops, loops earn mod points, the reset banks them and the tree spends them.
Page {
    id: page

    Reading { id: filled; name: "TextHandler.LoopsFilledText" }
    Reading { id: stage; name: "FleetManager.Ship3Stage" }
    Reading { id: batch; name: "TextHandler.ModPointsPerBatchText" }
    Reading { id: levels; name: "TextHandler.TotalLoopModsPurchasedText" }
    Reading { id: missing; name: "LoopModifiers.LoopButtonOverlay" }
    Reading { id: early; name: "LoopModifiers.LastLoopPaidMore" }

    Scroll {
        id: scroll
        anchors.fill: parent
        tones: page.tones

        // She takes the room that all else leaves: above the hero, or beside it while Pim speaks on a small screen.
        Item {
            id: head

            readonly property bool low: height < 200 * Theme.unit

            width: parent.width
            height: Math.max(120 * Theme.unit, scroll.height - goals.height - tree.height - reset.height - 36 * Theme.unit)

            Ship {
                ship: 3
                stage: Number(stage.value)
                burns: true
                width: head.low ? count.width : parent.width
                height: head.low ? parent.height : hero.y

                Rectangle {
                    visible: count.glow > 0
                    opacity: Math.min(1, 2 * count.glow)
                    width: Math.round(Math.min(parent.width, parent.height) * (1 - 0.6 * count.glow * count.glow)); height: width
                    anchors.centerIn: parent
                    radius: width / 2
                    color: "transparent"
                    border { width: 2 * Theme.edge; color: page.tones.bright }
                }
            }
            Corner { id: count; name: "LOOPS FILLED"; text: filled.value; side: head.low ? Text.AlignRight : Text.AlignLeft }
            Corner { name: "LOOP RESETS"; reading: "TextHandler.TotalLoopResetsDoneText"; y: (head.low ? 68 : 8) * Theme.unit }
            Hero {
                id: hero
                caption: "MOD POINTS TO BANK"
                reading: "TextHandler.ModPointsToBeGainedText"
                answersTo: filled.value
                detail: "+" + batch.value
                tone: page.tones.bright
                width: parent.width - (head.low ? 2 * count.width : 0)
                y: head.low ? Math.round((parent.height - height) / 2) : parent.height - height
                bottomPadding: 4 * Theme.unit
            }
        }
        Group {
            id: goals
            tone: page.tones.bright
            answersTo: filled.value

            Caption { text: "EACH GOAL FILLS A LOOP"; color: page.tones.bright; height: 20 * Theme.unit }
            Track { name: "QUORBS"; picture: "quorb"; done: "Quorbs"; of: "Quorb" }
            Track { name: "TICKS"; picture: "hourglass"; done: "Tick"; of: "Tick" }
        }
        Pair {
            Way {
                id: tree
                to: "LoopModUpgradesView"
                detail: Several.of(levels.value, "LEVEL")
                width: parent.width - tips.width - parent.spacing

                Column {
                    width: 68 * Theme.unit
                    anchors { right: parent.right; rightMargin: 28 * Theme.unit; verticalCenter: parent.verticalCenter }
                    Figure { reading: "TextHandler.PlayerModPointsText"; size: 17; width: parent.width; horizontalAlignment: Text.AlignRight }
                    Caption { text: "TO SPEND"; font.letterSpacing: 0.5 * Theme.unit; anchors.right: parent.right }
                }
            }
            Button {
                id: tips
                look: Button.Plain
                tap: "NavigationManager.OpenLoopModTips"
                width: 56 * Theme.unit; height: tree.height

                Picture { name: "gift"; tone: page.tones.bright; x: 16 * Theme.unit; y: 8 * Theme.unit; width: 24 * Theme.unit; height: width }
                Caption { reading: "NavigationManager.LoopModTipsTitle"; color: tips.ink; y: 36 * Theme.unit; anchors.horizontalCenter: parent.horizontalCenter }
                Mark { of: "LoopModTips" }
            }
        }
        foot: Button {
            id: reset
            look: missing.value ? Button.Unpaid : early.value ? Button.Plain : Button.Lit
            tap: "LoopModifiers.PerformLoopButton"
            tones: page.tones
            main: true
            width: parent.width; height: 56 * Theme.unit

            Heading {
                text: "RESET AND BANK"
                size: missing.value ? 14 : 17
                color: reset.ink
                x: missing.value ? needed.x : Math.round((parent.width - width) / 2)
                height: missing.value ? 40 * Theme.unit : parent.height
            }
            Words {
                id: left
                text: missing.value
                size: 14
                font.bold: true
                width: Math.min(implicitWidth, 88 * Theme.unit); height: 40 * Theme.unit
                anchors.right: needed.right
            }
            Caption {
                visible: missing.value
                text: "LOOPS:"
                font.letterSpacing: 0.5 * Theme.unit
                anchors { right: left.left; rightMargin: 4 * Theme.unit; baseline: left.baseline }
            }
            Bar {
                id: needed
                visible: missing.value
                reading: "LoopModifiers.ReqFill"
                tone: page.tones.bright
                x: 16 * Theme.unit; y: 40 * Theme.unit
                width: parent.width - 2 * x
            }
        }
    }

    component Corner: Column {
        id: corner

        property alias name: caption.text
        property alias text: figure.text
        property alias reading: figure.reading
        property alias glow: figure.glow
        property int side: Text.AlignRight

        x: side === Text.AlignLeft ? 4 * Theme.unit : parent.width - width - 4 * Theme.unit
        y: 8 * Theme.unit
        width: 96 * Theme.unit
        Caption { id: caption; width: parent.width; horizontalAlignment: corner.side }
        Figure { id: figure; size: 28; tone: page.tones.bright; width: parent.width; horizontalAlignment: corner.side }
    }
    component Track: Item {
        id: track

        property alias name: caption.text
        property alias picture: sign.name
        property string done // its words in the names of the core
        property string of

        width: parent.width; height: 40 * Theme.unit

        Reading { id: progress; name: "TextHandler.CurrentModPoints" + track.done + "Text" }
        Reading { id: goal; name: "TextHandler.RequiredModPoints" + track.of + "Text" }

        Picture { id: sign; tone: Theme.quiet; y: 4 * Theme.unit; width: 16 * Theme.unit; height: width }
        Caption { id: caption; x: 24 * Theme.unit; height: 24 * Theme.unit }
        Figure {
            text: progress.value + " " + goal.value
            answersTo: goal.value
            size: 14
            tone: page.tones.bright
            x: 88 * Theme.unit
            width: parent.width - x; height: caption.height
            horizontalAlignment: Text.AlignRight
        }
        Bar {
            reading: "LoopModifiers." + track.of + "Fill"
            tone: page.tones.bright
            y: caption.height
            width: parent.width; height: 8 * Theme.unit
        }
    }
}
