import QtQuick
import Quorbs

// What the game made while the player was away.
Item {
    id: page

    property real share // of the figures, while they count up

    NumberAnimation on share { running: !asking.value; from: 0; to: 1; duration: 500; easing.type: Easing.OutCubic }

    Reading { id: asking; name: "OfflineManager.AskForAutomationPanel" }
    Reading { id: done; name: "OfflineManager.ContinueButton" }

    Hero {
        id: hero
        caption: "WHILE YOU WERE AWAY"
        reading: "TextHandler.TimeAwayText"
        detail: ticks.value
        width: parent.width - 48 * Theme.unit
        x: 24 * Theme.unit
        y: 12 * Theme.unit
        Reading { id: ticks; name: "TextHandler.OfflineTickText" }
    }
    Bar {
        id: bar
        part: page.share * ticksDone.value
        anchors { left: hero.left; right: hero.right }
        y: 124 * Theme.unit
        Reading { id: ticksDone; name: "OfflineManager.TickCountFill" }
    }
    Caption {
        id: loading
        reading: "TextHandler.TicksDoneLoadingText"
        anchors { horizontalCenter: parent.horizontalCenter; top: bar.bottom; topMargin: 8 * Theme.unit }
    }
    List {
        anchors { top: loading.bottom; left: parent.left; right: parent.right; bottom: parent.bottom }
        anchors.topMargin: 12 * Theme.unit
        Card {
            width: parent.width
            height: lines.height + 8 * Theme.unit
            Column {
                id: lines
                x: 16 * Theme.unit; y: 4 * Theme.unit
                width: parent.width - 32 * Theme.unit
                Repeater {
                    model: 8
                    Item {
                        id: line

                        required property int index
                        readonly property string mk: "MK" + (index + 1)
                        readonly property bool ready: counted.value && page.share > index / 8

                        visible: !index || !locked.value
                        width: lines.width
                        height: 40 * Theme.unit

                        Reading { id: locked; name: "UnlockHandler." + line.mk + "Overlay" }
                        Reading { id: counted; name: "OfflineManager." + line.mk + "LoadingCheckmark" }
                        Reading { id: gain; name: "TextHandler." + line.mk + "OfflineGainsText" }

                        Rectangle {
                            visible: line.index
                            width: parent.width; height: Theme.line
                            color: Theme.cardEdge
                        }
                        Rectangle {
                            width: 12 * Theme.unit; height: width
                            radius: width / 2
                            color: line.ready ? Theme.home.bright : "transparent"
                            border { width: Theme.edge; color: line.ready ? Theme.home.bright : Theme.faint }
                            anchors.verticalCenter: parent.verticalCenter
                        }
                        Words {
                            text: line.index ? "MK" + line.index + " generators" : "Quorbs"
                            size: 14
                            color: line.ready ? Theme.ink : Theme.quiet
                            x: 24 * Theme.unit
                            anchors.verticalCenter: parent.verticalCenter
                        }
                        Words {
                            text: "+ " + gain.value.replace(/^[\d.]+/, (number) => (number * page.share).toFixed(2))
                            size: 14
                            color: line.ready ? Theme.ink : Theme.quiet
                            font.bold: true
                            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                        }
                    }
                }
            }
        }
        foot: [
            Prose {
                visible: asking.value
                text: "Shall the automation buy during this time?\nIt stays as you answer."
                color: Theme.quiet
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
            },
            Pair {
                visible: asking.value
                TextButton {
                    text: "NO"
                    glows: false
                    tap: "OfflineManager.SetOfflineAutomationNo"
                    width: parent.half; height: 56 * Theme.unit
                }
                TextButton { text: "YES"; tap: "OfflineManager.SetOfflineAutomationYes"; width: parent.half; height: 56 * Theme.unit }
            },
            Item {
                visible: !asking.value
                width: parent.width; height: 56 * Theme.unit
                TextButton { visible: done.value; text: "CONTINUE"; size: 17; tap: "NavigationManager.Back"; anchors.fill: parent }
            }
        ]
    }
}
