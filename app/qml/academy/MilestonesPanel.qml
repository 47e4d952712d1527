import QtQuick
import Quorbs

// What the blueprints of projects are for: the milestones that are open, what all reached ones give, and the long way.
Page {
    id: page

    onEnabledChanged: guard.restart()

    Reading { id: open; name: "ConstructionMilestones.Open" }
    Reading { id: totals; name: "ConstructionMilestones.Totals" }
    Reading { id: reached; name: "ConstructionMilestones.MilestoneCounter" }

    Hero {
        id: blueprints
        caption: "BLUEPRINTS"
        reading: "TextHandlerSpaceAcademy.CurrentBlueprintsText"
        answersTo: text
        tone: page.tones.bright
        detail: open.list.length ? "Every project brings some more" : "All milestones are reached"
        height: 92 * Theme.unit
    }
    Scroll {
        y: blueprints.height
        width: page.width; height: parent.height - y
        tones: page.tones

        Repeater {
            model: open.list
            MilestoneCard { required property int modelData; milestone: modelData; tones: page.tones }
        }
        Group {
            Caption { text: "YOUR BONUSES"; color: page.tones.bright; height: 24 * Theme.unit }
            Repeater {
                model: totals.list
                Entry {
                    required property var modelData
                    name: modelData.name
                    text: modelData.amount
                    inset: 24 * Theme.unit
                    air: 8 * Theme.unit
                    Picture { name: parent.modelData.sign; tone: Theme.toneOf(name); width: 16 * Theme.unit; height: width; anchors.verticalCenter: parent.verticalCenter }
                }
            }
            Prose { visible: !totals.list.length; text: "Nothing yet. What a milestone gives outlasts every loop reset."; size: 12; color: Theme.quiet; width: parent.width }
        }
        Group {
            Caption { text: reached.value + " OF " + Counts.Milestones + " REACHED"; color: page.tones.bright; height: 24 * Theme.unit }
            Grid {
                id: way
                columns: 11
                anchors.horizontalCenter: parent.horizontalCenter
                Repeater {
                    model: Counts.Milestones
                    Badge {
                        required property int index
                        text: index + 1
                        size: 10
                        tone: Theme.faint
                        bright: page.tones.bright
                        filledBy: "ConstructionMilestones.Milestone" + (index + 1) + "Fill"
                        width: Math.floor(way.parent.width / 11); height: width
                    }
                }
            }
        }
    }
    Guard { id: guard; anchors.fill: parent }
}
