import QtQuick
import Quorbs

// Who goes on the academy's missions: four kinds of units to print, and to evolve.
Page {
    id: page

    tones: Theme.orange

    Scroll {
        anchors.fill: parent
        tones: page.tones

        Item {
            width: parent.width; height: 40 * Theme.unit
            Total { name: "UNITS"; reading: "TextHandlerSpaceAcademy.TotalPersonnelText" }
            Total { name: "QUORBS"; reading: "TextHandler.CurrentQuorbsText"; x: parent.width - width }
        }
        Repeater {
            model: 4
            PersonnelCard {
                required property int index
                unit: index + 1
                tones: page.tones
                roomy: page.height > 760 * Theme.unit
                width: parent.width
            }
        }
    }

    component Total: Column {
        property alias name: caption.text
        property alias reading: figure.reading

        width: parent.width / 2
        Caption { id: caption; width: parent.width; horizontalAlignment: Text.AlignHCenter }
        Words { id: figure; size: 17; font.bold: true; width: parent.width; height: 24 * Theme.unit; horizontalAlignment: Text.AlignHCenter }
    }
}
