import QtQuick
import Quorbs

// What all bonuses of a feature do together, one line a total. A total that none has moved yet steps back.
Group {
    id: totals

    property string family // what the names of its readings begin with; they end in Caption, Text and Moved
    property alias of: lines.model
    property alias name: title.text
    property alias picture: sign.name
    property alias head: head
    property alias line: lines.delegate

    Item {
        id: head
        width: parent.width; height: 32 * Theme.unit
        Picture { id: sign; tone: totals.tone; y: 8 * Theme.unit; width: 16 * Theme.unit; height: width }
        Caption { id: title; color: totals.tone; x: 24 * Theme.unit; height: parent.height }
    }
    Repeater {
        id: lines
        Line {
            required property string modelData
            name: caption.value
            moved: total.moved
            Total { id: total; of: totals.family + modelData }
            Reading { id: caption; name: total.of + "Caption" }
        }
    }

    component Line: Item {
        id: line

        property alias name: words.text
        property bool moved

        width: parent.width; height: 24 * Theme.unit

        Prose { id: words; color: line.moved ? Theme.ink : Theme.quiet; height: parent.height }
    }
    component Total: Words {
        id: figure

        required property string of
        readonly property bool moved: raised.value

        reading: of + "Text"
        size: moved ? 14 : 12
        color: moved ? Theme.ink : Theme.quiet
        font.bold: moved
        x: parent.width - width
        width: 0.3 * parent.width; height: parent.height
        horizontalAlignment: Text.AlignRight

        Reading { id: raised; name: figure.of + "Moved" }
    }
}
