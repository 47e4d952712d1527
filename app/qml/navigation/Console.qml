import QtQuick
import Quorbs

// Rises from its tab and lists the places that lie in it; in two columns once they are many.
Sheet {
    id: menu

    Reading { id: entries; name: "NavigationManager." + menu.place + "Entries" }

    Grid {
        id: grid
        columns: entries.list.length > 5 ? 2 : 1
        spacing: 8 * Theme.unit
        Repeater {
            model: entries.list
            Way {
                required property string modelData
                to: modelData
                lowest: (grid.columns > 1 ? 60 : 56) * Theme.unit // one that is closed speaks three lines, and its neighbour is as high
                width: Math.floor((grid.parent.width + grid.spacing) / grid.columns - grid.spacing)
            }
        }
    }
}
