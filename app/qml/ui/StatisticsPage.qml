import QtQuick
import Quorbs

// What the player has done so far: the counters of one period, all marks side by side, and the history.
Item {
    id: page

    property string period: "AllTime"
    readonly property real column: (width - 104 * Theme.unit) / 3 // of the table of marks

    Head {
        id: head
        caption: "TIME PLAYED"
        reading: "TextHandler.StatsActivePlay"
        detail: "since " + since.value
        tone: Theme.player.bright
        Reading { id: since; name: "TextHandler.StatsFirstTimeOpened" }
    }
    List {
        anchors { top: head.bottom; left: parent.left; right: parent.right; bottom: parent.bottom }
        Grid {
            id: periods
            columns: 3
            spacing: 4 * Theme.unit
            Repeater {
                model: [
                    { name: "NOW", period: "Current" },
                    { name: "THIS LOOP", period: "ThisLoop" },
                    { name: "LAST LOOP", period: "LastLoop" },
                    { name: "ALL TIME", period: "AllTime" },
                    { name: "THIS\nCONSTRUCTION", period: "ThisConstruction" },
                    { name: "LAST\nCONSTRUCTION", period: "LastConstruction" },
                ]
                Button {
                    id: choice
                    required property var modelData
                    width: Math.round((periods.parent.width - 2 * periods.spacing) / 3)
                    height: 44 * Theme.unit
                    place: Theme.player
                    glows: page.period === modelData.period
                    onChosen: page.period = modelData.period
                    Caption {
                        text: choice.modelData.name
                        color: choice.glows ? Theme.ink : Theme.quiet
                        font.letterSpacing: Theme.unit
                        horizontalAlignment: Text.AlignHCenter
                        anchors.centerIn: parent
                    }
                }
            }
        }
        Group {
            Repeater {
                model: [
                    { name: "Quorbs", of: "Quorbs" },
                    { name: "Ticks", of: "Ticks" },
                    { name: "Tech upgrades", of: "TechUpgrades" },
                ]
                Entry {
                    required property var modelData
                    name: modelData.name
                    reading: "TextHandler.Stats" + modelData.of + page.period + "Text"
                }
            }
        }
        Group {
            Item {
                width: parent.width
                height: 28 * Theme.unit
                Repeater {
                    model: ["OWNED", "BOUGHT", "ALL TIME"]
                    Caption {
                        required property int index
                        required property string modelData
                        text: modelData
                        y: 8 * Theme.unit
                        anchors { right: parent.right; rightMargin: (2 - index) * page.column }
                    }
                }
            }
            Repeater {
                model: 8
                Mark { required property int index; mk: "MK" + (index + 1) }
            }
        }
        Group {
            Entry { name: "Name"; reading: "TextHandler.StatsAccountName" }
            Entry { name: "Level"; reading: "TextHandler.StatsPlayerLevel" }
            Entry { name: "Level points gained"; reading: "TextHandler.StatsLPGained" }
            Entry { name: "Diamonds gained"; reading: "TextHandler.StatsDiamondsGained" }
            Entry { name: "Tokens gained"; reading: "TextHandler.StatsTokensGained" }
            Entry { name: "Length of a tick"; reading: "TextHandler.StatsTicksSpeedText" }
        }
    }

    component Mark: Item {
        id: mark

        property string mk

        width: parent.width
        height: (known.value ? 48 : 32) * Theme.unit

        Reading { id: known; name: "TextHandler.Stat" + mark.mk + "Unlocked" }

        Caption { text: mark.mk; color: known.value ? Theme.player.bright : Theme.quiet; y: 8 * Theme.unit }
        Words {
            reading: "TextHandler.Stat" + mark.mk + "FirstTimeUnlockedText"
            size: 10
            color: Theme.quiet
            x: known.value ? 0 : mark.width - width
            y: (known.value ? 26 : 8) * Theme.unit
        }
        Repeater {
            model: known.value ? ["CurrentAmount", "CurrentManuallyPurchased", "AllTime"] : []
            Words {
                required property int index
                required property string modelData
                reading: "TextHandler.Stat" + mark.mk + modelData + "Text"
                size: 14
                font.bold: true
                width: page.column - 8 * Theme.unit
                horizontalAlignment: Text.AlignRight
                y: 4 * Theme.unit
                anchors { right: parent.right; rightMargin: (2 - index) * page.column }
            }
        }
    }
}
