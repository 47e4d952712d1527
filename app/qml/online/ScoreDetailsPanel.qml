import QtQuick
import Quorbs

// What others may know of a player. Of what that player hasn't reached there is no line.
Sheet {
    Reading { id: loading; name: "SkyvaultManager.ScoreDetailsLoadingCircle" }
    Reading { id: none; name: "SkyvaultManager.NoStatsPanel" }

    Column {
        visible: loading.value || none.value
        width: parent.width
        topPadding: 24 * Theme.unit; bottomPadding: topPadding
        spacing: 16 * Theme.unit
        Picture {
            name: loading.value ? "hourglass" : "player"
            tone: Theme.faint
            width: 44 * Theme.unit; height: width
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Prose {
            text: loading.value ? "Asking for this player's figures..." : "This player's figures can't be shown now."
            color: Theme.quiet
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
        }
    }
    Column {
        visible: !loading.value && !none.value
        width: parent.width
        spacing: 12 * Theme.unit
        Item {
            width: parent.width; height: 52 * Theme.unit
            Badge { reading: "SkyvaultManager.PlayerLevelInfoText"; size: 17; tone: Theme.player.bright; y: 2 * Theme.unit }
            Words {
                reading: "SkyvaultManager.PlayerNameInfoText"
                size: 22
                font.bold: true
                elide: Text.ElideRight
                x: 56 * Theme.unit
                width: parent.width - x; height: 32 * Theme.unit
            }
            Words {
                reading: "SkyvaultManager.JoinedInfoText"
                color: Theme.quiet
                elide: Text.ElideRight
                x: 56 * Theme.unit; y: 32 * Theme.unit
                width: parent.width - x; height: 16 * Theme.unit
            }
        }
        Row {
            spacing: 8 * Theme.unit
            Caption { text: "LEVEL\nPOINTS"; height: 48 * Theme.unit; width: 60 * Theme.unit }
            Bonus { of: "SkyvaultManager.LP1Text"; picture: "quorb" }
            Bonus { of: "SkyvaultManager.LP2Text"; picture: "modPoint" }
            Bonus { of: "SkyvaultManager.LP3Text"; picture: "shard" }
        }
        Subject { sign: "quorb"; lines: ["Quorb"] }
        Subject { sign: "modPoint"; lines: ["MP", "ModLevel", "LoopReset"] }
        Subject { sign: "shard"; lines: ["Shards", "Milestones"] }
        Subject { sign: "research"; lines: ["Research", "ResearchLevels"] }
        Subject { sign: "academy"; lines: ["AP", "GearLevel", "Projects"] }
        Subject { sign: "token"; lines: ["TotalTokenLevels"] }
    }

    component Bonus: Badge {
        property alias of: points.name

        visible: points.value
        text: points.value
        size: 14
        tone: Theme.gains[picture].bright
        Reading { id: points }
    }
    component Subject: Item {
        id: subject

        property string sign
        property var lines

        visible: first.list.length
        width: parent.width; height: facts.height

        Reading { id: first; name: "SkyvaultManager." + subject.lines[0] + "InfoText" }

        Picture { name: subject.sign; tone: Theme.gains[name].bright; width: 20 * Theme.unit; height: width }
        Column {
            id: facts
            x: 32 * Theme.unit
            width: parent.width - x
            Repeater {
                model: subject.lines
                Item { // a figure and what it counts
                    id: line

                    required property string modelData

                    width: facts.width; height: 20 * Theme.unit

                    Reading { id: fact; name: "SkyvaultManager." + line.modelData + "InfoText" }
                    Words { text: fact.list[0] ?? ""; size: 14; font.bold: true; width: 80 * Theme.unit; height: parent.height }
                    Prose { text: fact.list[1] ?? ""; color: Theme.quiet; x: 88 * Theme.unit; height: parent.height }
                }
            }
        }
    }
}
