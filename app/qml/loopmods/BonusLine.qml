import QtQuick
import Quorbs

// One thing that a modifier raises: by how much now and with the next level, and by which rule.
Column {
    id: line

    required property string bonus // what the names of its readings begin with
    property var tones

    width: parent.width

    Item {
        width: parent.width; height: Math.max(caption.height, values.height) + (values.fit ? 0 : values.height)

        Prose {
            id: caption
            reading: line.bonus + "Caption"
            font.bold: true
            width: values.fit ? parent.width - values.width - 8 * Theme.unit : parent.width
            y: 2 * Theme.unit
        }
        Row {
            id: values

            readonly property bool fit: width < 0.62 * line.width || width + caption.implicitWidth < line.width - 8 * Theme.unit

            spacing: 2 * Theme.unit
            x: parent.width - width; y: fit ? 0 : parent.height - height

            Value { reading: line.bonus + "Text" }
            Picture {
                visible: next.text
                name: "expand"
                rotation: -90
                tone: Theme.quiet
                width: 20 * Theme.unit; height: width
            }
            Value { id: next; reading: line.bonus + "NextText"; rest: line.tones.bright }
        }
    }
    Prose { reading: line.bonus + "RuleText"; visible: text; size: 12; color: Theme.quiet; width: parent.width }

    component Value: Figure {
        size: 17
        tone: line.tones.bright
        width: Math.min(implicitWidth, line.width / 2 - 12 * Theme.unit); height: 20 * Theme.unit
    }
}
