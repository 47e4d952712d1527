import QtQuick
import Quorbs

// One kind of unit in a mission's crew: how many are picked and free, and the buttons that take and give one.
Item {
    id: row

    property int unit
    property bool isAway
    property var tones

    visible: known.value
    width: parent.width; height: 48 * Theme.unit

    Reading { id: known; name: "Personnel.AssignBoxPersonnel" + row.unit }
    Reading { id: stage; name: "Personnel.Unit" + row.unit + "Evo" }
    Reading { id: picked; name: "TextHandlerSpaceAcademy.MissionSmallPersonnelBox" + row.unit }
    Reading { id: free; name: "TextHandlerSpaceAcademy.MissionPersonnel" + row.unit + "Available" }
    Reading { id: canAdd; name: "Missions.CanAssignPersonnel" + row.unit }

    Picture {
        name: "unit-" + row.unit + "-" + stage.value
        width: 40 * Theme.unit; height: width
        anchors.verticalCenter: parent.verticalCenter
    }
    Column {
        x: 48 * Theme.unit
        width: amount.x - x - (row.isAway ? 8 : 52) * Theme.unit
        spacing: 2 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
        Words { reading: "Personnel.Unit" + row.unit + "Name"; font.bold: true; width: parent.width }
        Caption { text: free.value + " FREE"; font.letterSpacing: 0.5 * Theme.unit; width: parent.width }
    }
    Step { visible: !row.isAway; text: "−"; of: "UnAssign"; can: picked.value > 0; x: amount.x - width }
    Figure {
        id: amount
        text: picked.value
        size: 17
        rest: picked.value > 0 ? Theme.ink : Theme.faint
        tone: row.tones.bright
        x: parent.width - width - (row.isAway ? 0 : 44) * Theme.unit
        width: 40 * Theme.unit; height: parent.height
        horizontalAlignment: Text.AlignHCenter
    }
    Step { visible: !row.isAway; text: "+"; of: "Assign"; can: canAdd.value; x: parent.width - width }

    component Step: TextButton {
        property string of
        property bool can

        look: can ? Button.Plain : Button.Unpaid
        size: 17
        tap: "Missions." + of + "Personnel" + row.unit
        hold: "Missions.Start" + of + "Personnel" + row.unit + "Hold"
        width: 44 * Theme.unit; height: 44 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
    }
}
