import QtQuick
import Quorbs

// An open research. Folded, a line says what the next level gives; a tap beside the button unfolds them all. Only that changes
// its height: levels come on a tick, while the thumb is on its way.
Card {
    id: row

    required property int research
    property bool unfolded
    signal folds

    readonly property string own: "ResearchLaboratory.RU" + research
    readonly property int level: Number(reached.value)
    readonly property bool runs: running.value
    property real shine

    function celebrate(words) {
        news.words = words
        shining.restart()
        news.restart()
    }

    height: lines.y + lines.height + 8 * Theme.unit
    color: Qt.tint(Theme.card, Qt.alpha(tone, (runs ? 0.12 : 0) + 0.4 * shine))
    tone: Theme.green.bright
    answersTo: level
    onLevelChanged: if (ready) celebrate("LEVEL " + level + "!")

    Reading { id: reached; name: row.own + "Level" }
    Reading { id: levels; name: row.own + "MaxLevel" }
    Reading { id: running; name: row.own + "StopResearchButton" }
    Reading { id: quick; name: row.own + "Quick" }
    Reading { id: time; name: row.own + "TimeText" }
    NumberAnimation on shine { id: shining; running: false; from: 1; to: 0; duration: 300; easing.type: Easing.InQuad }
    Timer { id: news; property string words; interval: 2000 }

    Touch { id: touch; onClicked: row.folds() }
    Rectangle { visible: row.runs; anchors.fill: parent; radius: row.radius; color: "transparent"; border { width: Theme.edge; color: row.tone } }
    ResearchFlask {
        id: flask
        research: row.research
        part: row.level / Math.max(1, levels.value)
        boils: row.runs
        x: 8 * Theme.unit; y: 4 * Theme.unit
        rotation: 12 * Math.sin(2 * Math.PI * row.shine)
    }
    Column {
        x: 68 * Theme.unit; y: 8 * Theme.unit
        width: toggle.x - x - 8 * Theme.unit
        spacing: 4 * Theme.unit

        Words { reading: row.own + "Name"; size: 14; color: row.runs ? row.tone : Theme.ink; font.bold: true; width: parent.width; height: 16 * Theme.unit }
        Row {
            Repeater {
                model: levels.value
                Item {
                    required property int index
                    width: 10 * Theme.unit; height: 16 * Theme.unit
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
                text: news.running ? news.words : time.value
                color: news.running || row.runs || quick.value ? row.tone : Theme.quiet
                font { bold: news.running; letterSpacing: 0.25 * Theme.unit }
                leftPadding: 4 * Theme.unit
                height: 16 * Theme.unit
            }
        }
        BarLeft { reading: row.own + "Fill"; visible: toggle.acts; tone: row.runs ? Theme.orange.bright : Theme.orange.lit; width: parent.width }
    }
    PriceButton {
        id: toggle
        label: row.runs ? "STOP" : "START"
        fullText: asked
        look: row.level === levels.value ? Button.Full : quick.value && !row.runs ? Button.Lit : Button.Plain
        tap: "ResearchLaboratory.ToggleRU" + row.research + "Drain"
        tones: Theme.green
        x: parent.width - width - 12 * Theme.unit; y: 8 * Theme.unit
        width: 96 * Theme.unit; height: 48 * Theme.unit
    }
    Column {
        id: lines
        x: 16 * Theme.unit; y: 60 * Theme.unit
        width: fold.x - x - 4 * Theme.unit

        Words {
            reading: row.own + "GainText"
            visible: !row.unfolded
            color: row.runs ? Theme.ink : Theme.quiet
            font.family: Theme.sentences
            width: parent.width; height: 16 * Theme.unit
        }
        Repeater {
            model: row.unfolded ? levels.value : 0
            Level {}
        }
    }
    Picture {
        id: fold
        name: "expand"
        rotation: row.unfolded ? 180 : 0
        tone: touch.containsMouse ? Theme.ink : Theme.quiet
        x: parent.width - width - 12 * Theme.unit; y: parent.height - height - (row.unfolded ? 12 : 8) * Theme.unit
        width: 16 * Theme.unit; height: width
    }

    component Level: Item {
        id: line

        required property int index
        readonly property string bonus: row.own + "Bonus" + (index + 1)
        readonly property color ink: marked.value ? Theme.ink : Theme.quiet

        width: lines.width; height: Math.max(24 * Theme.unit, Math.ceil(caption.height) + 4 * Theme.unit)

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
