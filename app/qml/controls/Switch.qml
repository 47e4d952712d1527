import QtQuick
import Quorbs

// A setting that is on or off.
Item {
    id: row

    property string name
    property string reading
    property bool on: setting.value
    property string tap
    property var tones: Theme.home
    signal chosen // for what only changes the page

    width: parent.width
    height: 48 * Theme.unit

    Words {
        text: row.name
        size: 14
        font.family: Theme.sentences
        anchors.verticalCenter: parent.verticalCenter
    }
    Rectangle {
        width: 48 * Theme.unit; height: 28 * Theme.unit
        radius: height / 2
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        color: row.on ? (touch.containsMouse ? row.tones.lit : row.tones.deep) : touch.containsMouse ? Theme.raised : Theme.low
        border { width: Theme.edge; color: row.on ? row.tones.bright : Theme.faint }

        Rectangle {
            width: 16 * Theme.unit; height: width
            radius: width / 2
            color: parent.border.color
            x: row.on ? parent.width - width - y : y
            y: 6 * Theme.unit
            Behavior on x { NumberAnimation { duration: 100 } }
        }
    }
    Touch {
        id: touch
        onClicked: {
            row.chosen()
            if (row.tap)
                Ui.tap(row.tap)
        }
    }
    Reading { id: setting; name: row.reading }
}
