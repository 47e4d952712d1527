import QtQuick
import Quorbs

// How the game looks and sounds, and what keeps it.
Page {
    Reading { id: mines; name: "FleetManager.Ship5EverBuilt" }
    Reading { id: studies; name: "FleetManager.Ship6EverBuilt" }

    Scroll {
        anchors { fill: parent; topMargin: 8 * Theme.unit }
        Group {
            Column {
                width: parent.width
                topPadding: 8 * Theme.unit; bottomPadding: topPadding
                spacing: 8 * Theme.unit
                Pair {
                    TextButton { text: "SAVE"; tap: "SaveSystem.ManualSaveGame"; main: true; width: parent.half }
                    TextButton { text: "BACK UP"; tap: "SaveSystem.SaveBackup"; look: Button.Plain; width: parent.half }
                }
                TextButton { text: "SAVE AND QUIT"; tap: "SaveSystem.HardCloseGame"; look: Button.Plain; width: parent.width }
            }
        }
        Group {
            Choice {
                name: "Frames a second"
                Repeater {
                    model: [30, 60, 120]
                    Option {
                        required property int modelData
                        text: modelData
                        tap: "StartGameSetter.Set" + modelData + "FPS"
                        current: chosen.value
                        width: 56 * Theme.unit
                        Reading { id: chosen; name: "StartGameSetter.FPS" + modelData }
                    }
                }
            }
            Choice {
                name: "Dim the screen"
                TextButton {
                    reading: "StartGameSetter.DimButtonText"
                    tap: "StartGameSetter.OnDimButton"
                    look: Button.Plain
                    width: 116 * Theme.unit; height: 44 * Theme.unit
                }
            }
        }
        Group {
            Switch { name: "Sounds"; reading: "SoundManager.MuteSoundCheckmark"; tap: "SoundManager.ChangeSoundEffectBool" }
            Switch { name: "Music"; reading: "SoundManager.MuteMusicCheckmark"; tap: "SoundManager.ChangeMusicBool" }
            Switch { name: "Tutorial"; reading: "DialogueManager.Tutorial"; tap: "DialogueManager.DisableTutorial" }
        }
        Group {
            visible: mines.value || studies.value
            Switch { name: "Sort after each purchase"; reading: "StartGameSetter.SortingButton"; tap: "StartGameSetter.ToggleSortingSetting" }
            Prose {
                text: (studies.value ? "Shard upgrades and researches" : "Shard upgrades")
                    + " take their new places at once. Otherwise they stay under your thumb until you tap their tab."
                size: 12
                color: Theme.quiet
                width: parent.width
                bottomPadding: 8 * Theme.unit
            }
        }
    }
    Guard { anchors.fill: parent }

    component Choice: Item {
        property alias name: words.text
        default property alias buttons: row.data

        width: parent.width
        height: 56 * Theme.unit

        Words { id: words; size: 14; font.family: Theme.sentences; anchors.verticalCenter: parent.verticalCenter }
        Row {
            id: row
            spacing: 4 * Theme.unit
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        }
    }
}
