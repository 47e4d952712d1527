import QtQuick
import Quorbs

// The mine: the operation under way, and the shards that it brings.
Page {
    id: page

    property int watched  // the stage at the last look; none while the page is covered
    property string due   // what the operation was to pay then
    property int arrivals

    Reading { id: stage; name: "ShardMining.Stage" }
    Reading { id: part; name: "ShardMining.StageProgress" }
    Reading { id: pays; name: "TextHandler.SMShardsPerOperationText" }
    Reading { id: rate; name: "TextHandler.SMShardsPerOperationTopText" }
    Reading { id: levels; name: "TextHandler.SMMilestonesLevelsText" }
    Reading { id: wait; name: "TextHandler.SMTimeToPayText" }
    Reading { id: buys; name: "ShardMining.AnyMilestoneToBuy" }
    Reading { id: next; name: "ShardMining.NextCostText" }

    // Sixteen looks a second are all that the scene gets, however short the tick: each one has to be drawn.
    function look() {
        const now = Math.floor(16 * Ui.now) % 4800
        if (now !== scene.beat || stage.value !== watched) {
            scene.beat = now
            scene.stage = stage.value
            scene.part = part.value
        }
        if (watched === MineScene.Blast && stage.value === MineScene.Sift)
            scene.blow()
        if (watched === MineScene.Haul && stage.value === MineScene.Cooldown)
            arrival.begin(due)
        watched = stage.value
        due = pays.value
    }

    onVisibleChanged: watched = 0
    Component.onCompleted: look()
    Connections {
        target: Ui
        enabled: page.visible
        function onRefreshed() { page.look() }
    }

    Scroll {
        id: scroll
        anchors.fill: parent
        tones: page.tones

        // The scene takes the room that all else leaves: below the hero, or beside it while Pim speaks on a small screen.
        Item {
            id: head

            readonly property bool low: height < 200 * Theme.unit

            width: parent.width
            height: Math.max(120 * Theme.unit, scroll.height - phases.height - ways.height - upgrades.height - 36 * Theme.unit)

            MineScene {
                id: scene
                x: head.low ? hero.width : 0; y: head.low ? 0 : hero.height
                width: parent.width - x; height: parent.height - y
            }
            Hero {
                id: hero
                caption: "SHARDS"
                reading: "TextHandler.PlayerShardsText"
                answersTo: page.arrivals
                detail: rate.value + (head.low ? "\n" : "  ·  ") + "next in " + wait.value
                tone: page.tones.bright
                x: 0; y: head.low ? Math.round((parent.height - height) / 2) : 0
                width: head.low ? 112 * Theme.unit : parent.width
                bottomPadding: 4 * Theme.unit
            }
            Arrival { id: arrival; objectName: "arrival" }
        }
        MinePhases { id: phases; stage: scene.stage; part: scene.part }
        Pair {
            id: ways
            Way { to: "ShardOperationsPanel"; width: parent.half }
            BoosterWay { to: "ShardBooster"; of: "Shard"; width: parent.half }
        }
        foot: Way {
            id: upgrades
            to: "ShardMilestonesPanel"
            detail: Several.of(levels.value, "LEVEL") + (buys.value ? "  ·  MORE TO BUY" : next.value && "  ·  NEXT AT " + next.value)
            look: buys.value ? Button.Lit : Button.Plain
            main: true
            width: parent.width
        }
    }

    // Shards fly from the ship's hold into the balance, and their amount stands in the empty cave for a moment.
    component Arrival: Item {
        id: flight

        property point from
        property point cave
        property real time: 1

        function begin(amount) {
            from = scene.hold(head)
            cave = scene.cave(head)
            gain.text = "+" + amount
            flying.restart()
        }

        visible: time < 1

        ParallelAnimation {
            id: flying
            NumberAnimation { target: flight; property: "time"; from: 0; to: 1; duration: 1400 }
            SequentialAnimation {
                PauseAnimation { duration: 450 }
                ScriptAction { script: ++page.arrivals }
            }
        }
        Repeater {
            model: 7
            Picture {
                required property int index
                readonly property real way: Math.max(0, Math.min(1, (flight.time - 0.035 * index) / 0.32))
                readonly property real bow: (index * 0.618 % 1 - 0.5) * 120 * Theme.unit * Math.sin(Math.PI * way)

                visible: way > 0 && way < 1
                name: "mine-crystal-" + (index * 50 % 70 + 330)
                tone: page.tones.bright
                width: 24 * Theme.unit; height: width
                x: Math.round(flight.from.x + (hero.width / 2 - flight.from.x) * way * way + bow - width / 2)
                y: Math.round(flight.from.y + (hero.y + 36 * Theme.unit - flight.from.y) * way * way - height / 2)
            }
        }
        Words {
            id: gain
            size: 22
            font.bold: true
            opacity: Math.min(1, 5 * (1 - flight.time))
            x: Math.round(flight.cave.x - width / 2); y: Math.round(flight.cave.y - height / 2)
            width: scene.px(112)
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
