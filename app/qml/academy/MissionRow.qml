import QtQuick
import Quorbs

// A mission on its planet's page: what it brings, and whether a crew is on it.
Button {
    id: row

    property int mission
    property bool roomy
    readonly property string reading: "Missions.Mission" + mission
    readonly property string text: "TextHandlerSpaceAcademy.Mission" + mission
    readonly property bool closed: lock.value
    readonly property bool runs: running.value

    look: closed ? Button.Closed : !runs && free.value ? Button.Lit : Button.Plain
    tap: "NavigationManager.OpenTooltipMissions" + mission
    tones: Theme.tonesNamed(colour.value)
    width: parent.width
    height: (closed ? 44 : roomy ? 76 : 64) * Theme.unit

    Reading { id: colour; name: "NavigationManager.TooltipMissions" + row.mission + "Colour" }
    Reading { id: blue; name: row.reading + "IsBlue" }
    Reading { id: id; name: row.text + "IDText" }
    Reading { id: lock; name: row.reading + "LockedOverlay" }
    Reading { id: running; name: row.reading + "MissionActiveObject" }
    Reading { id: maxed; name: row.reading + "MaxedObject" }
    Reading { id: fill; name: row.reading + "Fill" }
    Reading { id: loot; name: row.reading + "Loot" }
    Reading { id: crew; name: row.text + "ScrollviewPersonnelText" }
    Reading { id: kinds; name: row.reading + "CrewKinds" }
    Reading { id: time; name: row.text + "ScrollviewTimeText" }
    Reading { id: slow; name: row.reading + "CouldBeFaster" }
    Reading { id: free; name: "Missions.UnitsAreFree" }

    Column {
        x: 16 * Theme.unit
        width: state.x - x - 8 * Theme.unit
        spacing: (row.roomy ? 4 : 2) * Theme.unit
        anchors { verticalCenter: parent.verticalCenter; verticalCenterOffset: row.runs ? -3 * Theme.unit : 0 }

        Caption { text: id.value + (row.closed ? "  ·  " + lock.value : ""); color: blue.value && row.acts ? Theme.blue.bright : row.accent; font.letterSpacing: Theme.unit; width: parent.width }
        Words { visible: !row.closed; reading: row.reading + "Name"; size: 14; color: row.ink; font.bold: true; width: parent.width }
        Caption { visible: slow.value; text: "A STRONGER CREW IS FREE"; color: row.ink; font.letterSpacing: 0; width: parent.width; height: 16 * Theme.unit }
        Row {
            visible: !row.closed && !slow.value
            spacing: 4 * Theme.unit
            Repeater { // what it brings besides that which all do
                model: row.closed ? [] : loot.list.map((one) => one.sign).filter((sign) => !["mission", "mastery", "academy"].includes(sign))
                Picture {
                    required property string modelData
                    name: modelData
                    tone: Theme.gains[modelData]?.bright ?? Theme.quiet
                    width: 16 * Theme.unit; height: width
                }
            }
        }
    }
    Column {
        id: state
        visible: !row.closed
        x: parent.width - width - 32 * Theme.unit
        width: 112 * Theme.unit
        spacing: 2 * Theme.unit
        anchors { verticalCenter: parent.verticalCenter; verticalCenterOffset: row.runs ? -3 * Theme.unit : 0 }

        Words {
            text: !row.runs ? "IDLE" : maxed.value ? "MAXED" : time.value
            size: row.runs ? 17 : 14
            color: row.runs ? row.tones.bright : row.ink
            font.bold: true
            width: parent.width
            horizontalAlignment: Text.AlignRight
        }
        Row {
            visible: row.runs
            spacing: 4 * Theme.unit
            anchors.right: parent.right
            Repeater {
                model: row.runs ? kinds.list : []
                Picture {
                    required property int modelData
                    name: "unit-" + modelData + "-" + stage.value
                    width: 20 * Theme.unit; height: width
                    Reading { id: stage; name: "Personnel.Unit" + modelData + "Evo" }
                }
            }
            Caption { text: crew.value; size: 12; height: 20 * Theme.unit; font.letterSpacing: 0 }
        }
        Caption {
            visible: !row.runs
            text: free.value ? "SEND A CREW" : "NO UNITS FREE"
            color: row.accent
            font.letterSpacing: 0.5 * Theme.unit
            width: parent.width
            horizontalAlignment: Text.AlignRight
        }
    }
    Picture {
        name: row.closed ? "lock" : "expand"
        tone: row.closed ? Theme.faint : row.accent
        rotation: row.closed ? 0 : -90
        width: 16 * Theme.unit; height: width
        anchors { right: parent.right; rightMargin: (row.closed ? 16 : 8) * Theme.unit; verticalCenter: parent.verticalCenter }
    }
    Bar {
        visible: row.runs
        part: maxed.value ? 1 : fill.value
        tone: row.tones.bright
        x: 16 * Theme.unit; y: parent.height - height - 4 * Theme.unit
        width: parent.width - 2 * x
    }
}
