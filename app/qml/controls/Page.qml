import QtQuick
import Quorbs

// A place under its title. One that lies in another page names that too.
Place {
    id: page

    default property alias content: body.data

    Reading { id: liesIn; name: page.place && "NavigationManager." + page.place + "LiesIn" }

    // Anchors would give the size only after all is built, and pictures would be painted twice.
    Item { id: body; y: Theme.titleHeight; width: page.width; height: page.height - y }
    Arrow { visible: page.leadsBack; tap: "NavigationManager.Back" }
    Column {
        x: 52 * Theme.unit
        y: Math.round((Theme.titleHeight - height) / 2)
        width: parent.width - 2 * x
        Caption { text: liesIn.value; visible: text; width: parent.width; horizontalAlignment: Text.AlignHCenter }
        Heading { text: page.title; width: parent.width; horizontalAlignment: Text.AlignHCenter }
    }
}
