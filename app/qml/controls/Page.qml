import QtQuick
import Quorbs

// A place under its title. One that lies in another names that too, and leads back.
Place {
    id: page

    default property alias content: body.data

    Reading { id: liesIn; name: page.place && "NavigationManager." + page.place + "LiesIn" }

    Item {
        id: body
        anchors { fill: parent; topMargin: Theme.titleHeight }
    }
    Arrow { visible: liesIn.value; tap: "NavigationManager.Back" }
    Column {
        x: 52 * Theme.unit
        y: Math.round((Theme.titleHeight - height) / 2)
        width: parent.width - 2 * x
        Caption { text: liesIn.value; visible: text; width: parent.width; horizontalAlignment: Text.AlignHCenter }
        Heading { text: page.title; width: parent.width; horizontalAlignment: Text.AlignHCenter }
    }
}
