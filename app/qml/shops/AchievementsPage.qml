import QtQuick
import Quorbs

// The achievements under way, and below them those that the next ship brings. It opens at the first that can be claimed.
Page {
    id: page

    readonly property var families: listed.list
    readonly property var waitingRows: waiting.list.map((family) => families.indexOf(family) + 1)
    readonly property int nextBelow: waitingRows.find((row) => !list.isAboveFoot(row)) || 0

    Reading { id: listed; name: "AchievementManager.AchievementsListed" }
    Reading { id: waiting; name: "AchievementManager.AchievementsWaiting" }
    Reading { id: coming; name: "AchievementManager.AchievementsOfNextShip" }

    Component.onCompleted: if (waitingRows.length && !list.isAboveFoot(waitingRows[0])) list.show(waitingRows[0])

    RewardBalances {
        id: balances
        RewardAmount { sign: "levelPoint"; reading: "TextHandler.AvailableLPText"; room: balances.third }
    }
    List {
        id: list
        above: balances
        count: page.families.length
        rowHeight: 76 * Theme.unit
        row: Achievement {}
        tail: Column {
            width: ListView.view.width
            topPadding: spacing
            spacing: 8 * Theme.unit
            Repeater {
                model: coming.list
                LockedRow {
                    required property int modelData

                    name: String(title.value).toUpperCase()
                    text: lock.value
                    width: parent.width
                    Reading { id: title; name: "AchievementManager.Achievement" + modelData + "Title" }
                    Reading { id: lock; name: "AchievementManager.Achievement" + modelData + "Overlay" }
                }
            }
        }
    }
    Button {
        visible: page.nextBelow
        look: Button.Plain
        x: 24 * Theme.unit; y: parent.height - height - 8 * Theme.unit
        width: 168 * Theme.unit; height: 44 * Theme.unit
        radius: height / 2
        onChosen: list.show(page.nextBelow)

        Words { text: "MORE TO CLAIM"; font { bold: true; letterSpacing: Theme.unit } x: 20 * Theme.unit; height: parent.height }
        Picture { name: "expand"; tone: Theme.alert; x: parent.width - 36 * Theme.unit; y: 12 * Theme.unit; width: 20 * Theme.unit; height: width }
    }

    component Achievement: Card {
        id: row

        required property int number
        readonly property int family: page.families[number - 1] || 1
        readonly property string of: "AchievementManager.Achievement" + family

        width: ListView.view.width; height: list.rowHeight
        tone: claim.tones.bright
        answersTo: claim.answersTo

        Reading { id: sign; name: row.of + "Sign" }
        Reading { id: level; name: row.of + "TextLevel" }
        Reading { id: pays; name: row.of + "RewardSign" }
        Reading { id: reached; name: "ButtonRecoloring.Achievement" + row.family + "Recolor" }
        Reading { id: done; name: "AchievementManager.QuorbmasOverlay" } // the one without levels

        Badge {
            tone: claim.waits || claim.taken || level.value > 0 ? page.tones.bright : page.tones.lit
            x: 12 * Theme.unit; y: (level.value ? 8 : 16) * Theme.unit
            width: 40 * Theme.unit; height: 44 * Theme.unit
            Picture { name: sign.value; tone: Theme.toneOf(name); width: 20 * Theme.unit; height: width; anchors.centerIn: parent }
        }
        Figure {
            text: level.value && "LEVEL " + level.value
            size: 10
            rest: Theme.quiet
            tone: page.tones.bright
            x: 4 * Theme.unit; y: 54 * Theme.unit
            width: 56 * Theme.unit
            horizontalAlignment: Text.AlignHCenter
        }
        Words { reading: row.of + "Title"; size: 14; font.bold: true; x: bar.x; y: 10 * Theme.unit; width: bar.width; height: 20 * Theme.unit }
        Bar {
            id: bar
            reading: row.of + "Fill"
            tone: page.tones.bright
            x: 64 * Theme.unit; y: 36 * Theme.unit
            width: claim.x - x - 12 * Theme.unit; height: 8 * Theme.unit
        }
        Words {
            reading: "TextHandler.Achievement" + row.family + "Progress"
            color: claim.waits ? Theme.ink : Theme.quiet
            x: bar.x; y: 48 * Theme.unit
            width: bar.width; height: 16 * Theme.unit
        }
        RewardButton {
            id: claim
            sign: pays.value
            waits: reached.value
            taken: !level.value && done.value
            answersTo: level.value || taken
            tap: "AchievementManager.ClaimAchievement" + row.family
            x: parent.width - width - y; y: 12 * Theme.unit
            width: 84 * Theme.unit; height: parent.height - 2 * y
            onChosen: guard.restart()

            Caption {
                text: claim.taken ? "CLAIMED" : claim.waits ? "CLAIM" : "REWARD"
                color: claim.accent
                y: 8 * Theme.unit
                anchors.horizontalCenter: parent.horizontalCenter
            }
            RewardAmount {
                sign: claim.sign
                visible: !claim.taken
                reading: "TextHandler.Achievement" + row.family + "Reward"
                size: 17
                ink: claim.ink
                y: 24 * Theme.unit
                anchors.horizontalCenter: parent.horizontalCenter
            }
            Picture {
                name: claim.taken ? "check" : ""
                tone: claim.ink
                y: 24 * Theme.unit
                width: 20 * Theme.unit; height: width
                anchors.horizontalCenter: parent.horizontalCenter
            }
            Guard { id: guard; anchors.fill: parent }
        }
    }
}
