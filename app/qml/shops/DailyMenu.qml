import QtQuick
import Quorbs

// The day's two boosts, and the twelve gifts of the cycle.
Page {
    id: page

    Reading { id: today; name: "DailyRewards.CurrentDay" }
    Reading { id: timeLeft; name: "TextHandler.DailyResetTimeLeftText" }
    Reading { id: regular; name: "DailyRewards.ComeBackTomorrowOverlay" }

    RewardBalances {
        id: balances
        RewardAmount { sign: "modPoint"; reading: "TextHandler.PlayerModPointsText"; room: balances.third }
    }
    Scroll {
        id: scroll
        anchors { fill: parent; topMargin: balances.height }

        Card {
            id: boosts
            width: parent.width; height: 132 * Theme.unit

            Words {
                text: today.value ? timeLeft.value : "DAY 1 BEGINS ONCE THE TIME IS KNOWN"
                color: page.tones.bright
                font { bold: true; letterSpacing: 0.5 * Theme.unit }
                x: 16 * Theme.unit
                width: parent.width - 2 * x; height: 28 * Theme.unit
                horizontalAlignment: Text.AlignHCenter
            }
            Boost { of: "Quorb"; name: "QUORB BOOST"; sign: "quorb"; y: 28 * Theme.unit }
            Boost { of: "MP"; name: "MOD POINT BOOST"; sign: "modPoint"; y: 80 * Theme.unit }
        }
        Grid {
            id: gifts

            // All twelve are in sight where they can be, and the rule too where that costs them little.
            readonly property real room: scroll.height - boosts.height - 40 * Theme.unit
            readonly property real besideRule: room - rule.height - 12 * Theme.unit
            readonly property real tile: (besideRule >= 320 * Theme.unit ? besideRule : Math.min(room, 352 * Theme.unit)) / 4

            columns: 3
            spacing: 8 * Theme.unit
            Repeater {
                model: 12
                Tile {
                    width: Math.floor((boosts.width - 2 * gifts.spacing) / 3)
                    height: Math.floor(Math.max(76 * Theme.unit, Math.min(1.1 * width, gifts.tile)))
                }
            }
        }
        Prose {
            id: rule
            text: "The gifts begin anew after day 12 or a missed day.\nBoosts last for good." + (regular.value ? " Come back tomorrow!" : "")
            size: 12
            color: Theme.quiet
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
        }
    }
    Guard { anchors.fill: parent }

    component Boost: Item {
        id: boost

        property string of // its word in the names of the core
        property alias name: name.text
        property alias sign: claim.sign

        width: parent.width; height: 44 * Theme.unit

        Reading { id: offered; name: "DailyRewards." + boost.of + "DailyButton" }

        Picture { id: raised; name: claim.sign; tone: claim.tones.bright; x: 16 * Theme.unit; y: 8 * Theme.unit; width: 28 * Theme.unit; height: width }
        Column {
            x: 56 * Theme.unit
            width: claim.x - x - 8 * Theme.unit
            anchors.verticalCenter: parent.verticalCenter
            Caption { id: name }
            Figure { reading: "TextHandler.Daily" + boost.of + "CurrentBonusText"; size: 22; tone: claim.tones.bright; width: parent.width }
        }
        RewardButton {
            id: claim
            raises: raised
            waits: offered.value
            taken: !offered.value && today.value > 0
            tap: "DailyRewards.ClaimDaily" + boost.of + "Reward"
            x: parent.width - width - 8 * Theme.unit
            width: 104 * Theme.unit; height: parent.height

            Caption { text: claim.taken ? "CLAIMED" : "CLAIM"; color: claim.accent; y: 6 * Theme.unit; anchors.horizontalCenter: parent.horizontalCenter }
            Row {
                y: 18 * Theme.unit
                spacing: 4 * Theme.unit
                anchors.horizontalCenter: parent.horizontalCenter
                Picture { visible: claim.taken; name: "check"; tone: claim.ink; y: 2 * Theme.unit; width: 16 * Theme.unit; height: width }
                Words { reading: "TextHandler.Daily" + boost.of + "BonusToClaimText"; size: 17; color: claim.ink; font.bold: true }
            }
        }
    }
    component Tile: RewardButton {
        id: tile

        required property int index
        readonly property int day: index + 1
        readonly property string gift: "DailyRewards.Daily" + day

        sign: currency.value
        waits: due.value
        taken: claimed.value
        framed: true
        tap: "DailyRewards.ClaimDaily" + day + "Reward"

        Reading { id: currency; name: tile.gift + "Sign" }
        Reading { id: boxSize; name: tile.gift + "Size" }
        Reading { id: due; name: tile.gift + "Image" }
        Reading { id: claimed; name: tile.gift + "Overlay" }

        Picture { name: tile.waits ? "glow" : ""; tone: tile.tones.bright; anchors.fill: parent }
        Picture {
            name: "present-" + boxSize.value + "-" + Number(tile.taken)
            tone: tile.waits || tile.taken ? tile.tones.bright : Theme.faint
            opacity: tile.taken ? 0.6 + 0.4 * tile.glow : 1
            x: 20 * Theme.unit; y: Math.round((14 - 8 * tile.glow) * Theme.unit)
            width: parent.width - 2 * x; height: amount.y - 14 * Theme.unit
        }
        Caption {
            text: "DAY " + tile.day
            color: tile.waits ? tile.accent : Theme.quiet
            font.letterSpacing: 0.5 * Theme.unit
            x: 8 * Theme.unit; y: 6 * Theme.unit
        }
        Picture {
            name: tile.taken ? "check" : ""
            tone: tile.tones.bright
            x: parent.width - width - 6 * Theme.unit; y: 4 * Theme.unit
            width: 16 * Theme.unit; height: width
        }
        RewardAmount {
            id: amount
            sign: tile.sign
            reading: "TextHandler.Daily" + tile.day + "RewardText"
            dimmed: tile.taken
            ink: tile.waits ? Theme.ink : Theme.quiet
            y: parent.height - 24 * Theme.unit
            anchors.horizontalCenter: parent.horizontalCenter
        }
    }
}
