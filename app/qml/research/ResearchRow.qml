import QtQuick
import Quorbs

// An open research. Its levels come on a tick, while the thumb is on its way, so only folding changes its height.
UnfoldingRow {
    id: row

    required property int research
    readonly property int level: Number(reached.value)

    own: "ResearchLaboratory.RU" + research
    runs: running.value
    levels: Number(all.value)
    tone: Theme.green.bright
    answersTo: level
    onLevelChanged: if (ready) celebrate("LEVEL " + level + "!")

    Reading { id: reached; name: row.own + "Level" }
    Reading { id: all; name: row.own + "MaxLevel" }
    Reading { id: running; name: row.own + "StopResearchButton" }
    Reading { id: quick; name: row.own + "Quick" }
    Reading { id: time; name: row.own + "TimeText" }

    ResearchFlask {
        id: flask
        research: row.research
        part: row.level / Math.max(1, row.levels)
        boils: row.runs
        x: 8 * Theme.unit; y: 4 * Theme.unit
        rotation: row.sway
    }
    spacing: 4 * Theme.unit
    middle: [
        Row {
            Repeater {
                model: row.levels
                Item {
                    required property int index
                    width: Math.round(10 * Theme.unit); height: 16 * Theme.unit
                    Rectangle {
                        objectName: "dot"
                        y: 4 * Theme.unit
                        width: 8 * Theme.unit; height: width
                        radius: width / 2
                        color: parent.index < row.level ? row.tone : Theme.raisedEdge
                    }
                }
            }
            Caption {
                text: row.news || time.value
                color: row.news || row.runs || quick.value ? row.tone : Theme.quiet
                font { bold: row.news; letterSpacing: 0.25 * Theme.unit }
                leftPadding: 4 * Theme.unit
                height: 16 * Theme.unit
            }
        },
        BarLeft {
            objectName: "left"
            visible: row.button.acts && (row.runs || part < 1)
            reading: row.own + "Fill"
            tone: row.runs ? Theme.orange.bright : Theme.orange.lit
            width: parent.width
        }
    ]
    button {
        label: runs ? "STOP" : "START"
        fullText: button.asked
        look: level === levels ? Button.Full : quick.value && !runs ? Button.Lit : Button.Plain
        tap: "ResearchLaboratory.ToggleRU" + research + "Drain"
        tones: Theme.green
        y: 8 * Theme.unit
        width: 96 * Theme.unit; height: 48 * Theme.unit
    }
    gain {
        color: runs ? Theme.ink : Theme.quiet
        wrapMode: Text.NoWrap
        fontSizeMode: Text.HorizontalFit
    }
    line: Level {}

    component Level: Item {
        id: line

        required property int index
        readonly property string bonus: row.own + "Bonus" + (index + 1)
        readonly property color ink: marked.value ? Theme.ink : Theme.quiet

        width: parent.width; height: Math.max(24 * Theme.unit, Math.ceil(caption.height) + 4 * Theme.unit)

        Reading { id: marked; name: row.own + "MaxBGLvl" + (line.index + 1) }
        Reading { id: sign; name: line.bonus + "Sign" }

        Picture {
            name: sign.value
            tone: marked.value ? flask.toneOf(name) : Theme.faint
            y: Math.round((parent.height - height) / 2)
            width: 16 * Theme.unit; height: width
        }
        Prose {
            id: caption
            reading: line.bonus + "Caption"
            size: 12
            color: line.ink
            x: 20 * Theme.unit; y: Math.round((parent.height - height) / 2)
            width: amount.x - x - 4 * Theme.unit
        }
        Figure {
            id: amount
            reading: line.bonus + "Text"
            answersTo: marked.value
            size: 14
            rest: line.ink
            tone: row.tone
            x: parent.width - width
            height: parent.height
        }
    }
}
