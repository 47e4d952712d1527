import QtQuick
import Quorbs

// Who goes on the academy's missions: four kinds of units to print, and to evolve.
Page {
    id: page

    Scroll {
        anchors.fill: parent
        tones: page.tones

        Item {
            width: parent.width; height: 40 * Theme.unit
            Fact { name: "UNITS"; reading: "TextHandlerSpaceAcademy.TotalPersonnelText"; width: parent.width / 2 }
            Fact { name: "QUORBS"; reading: "TextHandler.PlayerQuorbsText"; x: parent.width - width; width: parent.width / 2 }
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
}
