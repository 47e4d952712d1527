import QtQuick
import Quorbs

// What innovation cores buy: the next badge on top, then those to come, and at last what is owned.
Page {
    id: page

    readonly property var badges: order.list

    onEnabledChanged: guard.restart()

    Reading { id: order; name: "Badges.Order" }
    Reading { id: owned; name: "Badges.BadgesAcquired" }

    Hero {
        id: cores
        caption: "INNOVATION CORES"
        reading: "TextHandlerSpaceAcademy.CurrentInnovationCores"
        answersTo: text
        tone: page.tones.bright
        detail: owned.value ? owned.value + " of " + page.badges.length + " badges are yours" : "Campaign missions bring them home"
        height: 92 * Theme.unit
    }
    Scroll {
        y: cores.height
        width: page.width; height: parent.height - y

        BadgeTile { badge: page.badges[0]; beside: true; width: parent.width }
        Repeater {
            model: Math.floor((page.badges.length - 1) / 2)
            Pair {
                id: pair

                required property int index

                BadgeTile { id: left; badge: page.badges[2 * pair.index + 1]; width: pair.half; height: Math.max(needs, right.needs) }
                BadgeTile { id: right; badge: page.badges[2 * pair.index + 2]; width: pair.half; height: left.height }
            }
        }
        Repeater {
            model: (page.badges.length - 1) % 2 // that has no neighbour
            BadgeTile { badge: page.badges[page.badges.length - 1]; beside: true; width: parent.width }
        }
    }
    Guard { id: guard; anchors.fill: parent }
}
