import QtQuick
import Quorbs

// A research that the levels of all others have yet to open.
Button {
    id: row

    required property int research
    readonly property string own: "ResearchLaboratory.RU" + research

    look: Button.Closed
    height: 64 * Theme.unit
    radius: 14 * Theme.unit

    ResearchFlask { research: row.research; closed: true; x: 8 * Theme.unit; y: 2 * Theme.unit }
    Column {
        x: 68 * Theme.unit; y: 8 * Theme.unit
        width: parent.width - x - 12 * Theme.unit

        Line { reading: row.own + "Name"; font { bold: true; letterSpacing: 0.5 * Theme.unit } }
        Line { reading: row.own + "GainText"; font.family: Theme.sentences }
        Line { reading: row.own + "Overlay"; size: 10; font.letterSpacing: 0.5 * Theme.unit }
    }
    Picture { name: "lock"; tone: Theme.faint; x: parent.width - width - 12 * Theme.unit; y: 8 * Theme.unit; width: 16 * Theme.unit; height: width }

    component Line: Words { color: Theme.quiet; width: parent.width; height: 16 * Theme.unit }
}
