import QtQuick
import Quorbs

// How the game looks and sounds, and what keeps it.
Item {
    Head { id: head; caption: "QUORBS"; text: "SETTINGS" }
    List {
        anchors { top: head.bottom; left: parent.left; right: parent.right; bottom: parent.bottom }
        Group {
            Choice {
                name: "Frames a second"
                Repeater {
                    model: [30, 60, 120]
                    TextButton {
                        required property int modelData
                        text: modelData
                        tap: "StartGameSetter.Set" + modelData + "FPS"
                        glows: chosen.value
                        width: 56 * Theme.unit; height: 44 * Theme.unit
                        Reading { id: chosen; name: "StartGameSetter.FPS" + modelData }
                    }
                }
            }
            Choice {
                name: "Dim the screen"
                TextButton {
                    reading: "StartGameSetter.DimButtonText"
                    tap: "StartGameSetter.OnDimButton"
                    glows: dim.value
                    width: 116 * Theme.unit; height: 44 * Theme.unit
                    Reading { id: dim; name: "StartGameSetter.DimPanel" }
                }
            }
        }
        Group {
            Switch { name: "Sounds"; reading: "SoundManager.MuteSoundCheckmark"; tap: "SoundManager.ChangeSoundEffectBool" }
            Switch { name: "Music"; reading: "SoundManager.MuteMusicCheckmark"; tap: "SoundManager.ChangeMusicBool" }
            Switch { name: "Tutorial"; reading: "DialogueManager.Tutorial"; tap: "DialogueManager.DisableTutorial" }
        }
        foot: [
            Pair {
                TextButton { text: "SAVE"; tap: "SaveSystem.ManualSaveGame"; width: parent.half }
                TextButton { text: "BACK UP"; tap: "SaveSystem.SaveBackup"; width: parent.half }
            },
            TextButton { text: "SAVE AND QUIT"; tap: "SaveSystem.HardCloseGame"; glows: false; width: parent.width }
        ]
    }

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
