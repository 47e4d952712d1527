import QtQuick
import Quorbs

// The Demeter works through a rock. All follows from the stage and how far it is, but for the sparks and the drill's turn. The
// scene is measured in steps from the rock's heart with the ship below it, and lies on its side in a wide room.
Item {
    id: scene

    enum Stage { Scan = 1, Anchor, Drill, Blast, Sift, Haul, Cooldown }

    property int stage
    property real part
    property int beat

    readonly property color tone: Theme.shards.bright
    readonly property color heat: Theme.orange.bright
    readonly property real step: Math.min(Math.max(width, height) / 300, Math.min(width, height) / 152)
    readonly property real surface: 67
    readonly property real nose: surface + 8 + 16 * (1 - done(MineScene.Anchor, 0.5, 1) + done(MineScene.Cooldown, 0, 0.3))
    readonly property real tip: nose - 6 - (nose - 4) * (done(MineScene.Drill) - done(MineScene.Blast, 0, 0.3))
    readonly property real fresh: Math.round(24 * done(MineScene.Cooldown, 0.6, 1)) / 24 // the next rock
    readonly property real spent: Math.round(24 * done(MineScene.Cooldown, 0.2, 0.6)) / 24

    // How much is over of a stage, or of a stretch of it.
    function done(of, from = 0, to = 1) {
        return stage === of ? Math.max(0, Math.min(1, (part - from) / (to - from))) : stage > of ? 1 : 0
    }
    function px(steps) { return Math.round(steps * step) }
    function blow() { flash.restart() }
    function cave(item) { return heart.mapToItem(item, 0, 0) }
    function hold(item) { return heart.mapToItem(item, 0, px(nose + 60)) }

    Reading { id: evolution; name: "FleetManager.Ship5Stage" }

    Item {
        id: heart

        readonly property bool lies: scene.width > scene.height

        x: Math.round(scene.width / 2) + (lies ? scene.px(72) : 0)
        y: Math.round(scene.height / 2) - (lies ? 0 : scene.px(74))
        rotation: lies ? 90 : 0

        Piece {
            name: "mine-rock"
            visible: scene.stage === MineScene.Scan || scene.fresh > 0
            opacity: scene.fresh || 1
            down: scene.fresh ? 12 * (scene.fresh - 1) : 0
        }
        Item {
            visible: scene.spent < 1
            opacity: 1 - scene.spent
            x: -scene.px(12 * scene.spent)

            Item {
                id: scanned

                readonly property real line: 72 - 144 * scene.done(MineScene.Scan)

                x: -scene.px(74); y: scene.px(line)
                width: -2 * x; height: scene.px(74) - y
                clip: scene.stage === MineScene.Scan
                Item {
                    x: -scanned.x; y: -scanned.y
                    Piece { name: "mine-section" }
                    Piece {
                        name: "mine-cracks-" + Math.round(12 * scene.done(MineScene.Blast, 0.1, 0.95))
                        tone: scene.heat
                        visible: scene.stage === MineScene.Blast
                        z: 2
                    }
                    Piece { name: "mine-cave"; visible: scene.stage > MineScene.Blast }
                    Shaft {
                        color: Theme.low
                        wide: 13
                        from: scene.stage > MineScene.Blast ? 36 : scene.stage === MineScene.Blast ? 0 : scene.tip + 8
                        to: scene.surface + 1
                        visible: scene.stage >= MineScene.Drill
                        z: scene.stage > MineScene.Blast ? 0 : 1
                    }
                    Shaft {
                        visible: scene.stage === MineScene.Haul
                        color: Qt.alpha(scene.tone, 0.3)
                        wide: 9
                        from: 36; to: scene.nose + 8
                    }
                    Repeater {
                        model: 9
                        Load {
                            name: "mine-crystal-" + Math.round(angle)
                            of: MineScene.Haul
                            count: 9
                            whole: index % 2 ? 28 : 36
                            out: whole / 2 + 2
                            opacity: scene.stage > MineScene.Blast ? 1 : 0.35
                        }
                    }
                    Repeater {
                        model: 13
                        Load {
                            name: "mine-rubble-" + Math.round(angle)
                            of: MineScene.Sift
                            count: 13
                            whole: index % 3 ? 28 : 24
                            out: index % 3 ? 26 : 9
                            aside: index % 2 ? 48 : -48
                            visible: scene.stage === of && gone < 1
                        }
                    }
                }
            }
        }

        Piece { name: "mine-fan"; visible: scene.stage === MineScene.Scan; size: 132; down: scene.nose - 66 }
        Rectangle {
            visible: scene.stage === MineScene.Scan
            x: -scene.px(8 + Math.sqrt(72 * 72 - scanned.line * scanned.line) * 0.92); y: scanned.y - Theme.line
            width: -2 * x; height: Theme.edge
            color: scene.tone
        }
        Piece {
            name: "glow"
            tone: scene.heat
            visible: scene.stage === MineScene.Blast
            size: 96
            opacity: scene.beat % 8 < 4 ? 1 : 0.6
        }
        Piece {
            name: "glow"
            tone: "white"
            size: 220
            visible: opacity > 0
            opacity: 0
            NumberAnimation on opacity { id: flash; running: false; from: 1; to: 0; duration: 300 }
        }

        Cable { side: -1 }
        Cable { side: 1 }
        Shaft { color: Theme.quiet; wide: 4; from: scene.tip + 14; to: scene.nose + 20 }
        Ship {
            ship: 5
            stage: Number(evolution.value)
            burns: true
            x: -scene.px(46); y: scene.px(scene.nose)
            width: -2 * x; height: scene.px(124)
        }
        Piece {
            id: bit
            name: "mine-bit-" + (scene.stage === MineScene.Drill ? scene.beat % 3 : 0)
            tone: Theme.quiet
            size: 22
            down: scene.tip + 9
        }
        Piece {
            name: bit.name
            tone: scene.heat
            opacity: Math.round(16 * (scene.done(MineScene.Drill) - scene.done(MineScene.Cooldown))) / 16
            size: bit.size
            down: bit.down
        }

        Repeater {
            model: 8
            Spark {}
        }
    }

    component Piece: Picture {
        property real size: 148
        property real across
        property real down

        tone: scene.tone
        width: 2 * scene.px(size / 2); height: width
        x: scene.px(across) - width / 2
        y: scene.px(down) - height / 2
    }
    component Shaft: Rectangle {
        property real wide
        property real from
        property real to

        x: -scene.px(wide / 2); y: scene.px(from)
        width: -2 * x; height: Math.max(0, scene.px(to) - y)
    }
    // One of a ring in the cave. In its turn it goes to the shaft and through it: into the ship, or aside.
    component Load: Piece {
        required property int index
        property int of
        property int count
        property real whole // its size at rest
        property real out
        property real aside

        readonly property real angle: 360 * (index + 0.5) / count
        readonly property real turn: index * 4 % count
        readonly property real gone: scene.done(of, turn / (count + 1), (turn + 2) / (count + 1))
        readonly property real inside: Math.max(0, 1 - 2.5 * gone)

        visible: gone < 1
        size: whole * (1 - Math.round(4 * Math.min(1, 2 * gone)) / 8)
        across: inside * out * Math.sin(angle * Math.PI / 180) + aside * Math.max(0, 4 * gone - 3)
        down: -inside * out * Math.cos(angle * Math.PI / 180) + (aside ? Math.min(80, 100 * gone) : 120 * gone)
    }
    // Shot at the rock, and then the ship pulls herself in.
    component Cable: Rectangle {
        property int side

        readonly property real along: scene.nose + 4
        readonly property real shot: scene.done(MineScene.Anchor, 0, 0.5) - scene.done(MineScene.Cooldown, 0, 0.2)

        visible: shot > 0
        x: scene.px(12 * side) - width / 2; y: scene.px(scene.nose + 52)
        width: Theme.line; height: scene.px(shot * Math.hypot(28, along))
        transformOrigin: Item.Top
        rotation: 180 + Math.round(side * Math.atan2(28, along) * 180 / Math.PI)
        antialiasing: true
        color: Theme.quiet

        Rectangle {
            width: 2 * scene.px(2.5); height: width
            x: (parent.width - width) / 2; y: parent.height - height / 2
            rotation: 45
            antialiasing: true
            color: scene.stage !== MineScene.Anchor || scene.beat % 8 < 4 ? scene.tone : Theme.ink
        }
    }
    // Flies from one place to another, again and again, and fans out on its way.
    component Spark: Rectangle {
        required property int index

        readonly property var flight: scene.flight
        readonly property real age: (scene.beat + index * flight.beats / 8) % flight.beats / flight.beats
        readonly property real side: index * 0.618 % 1 * 2 - 1

        width: Theme.edge; height: width
        color: flight.color
        opacity: 1 - age * age
        x: scene.px(side * flight.fan * age) - Theme.line
        y: scene.px(flight.from + (flight.to - flight.from) * age * (1 - 0.4 * Math.abs(side)))
    }
    readonly property var flight: [
        { from: nose, to: scanned.line, fan: 56, beats: 24, color: tone },
        { from: nose, to: surface - 6, fan: 4, beats: 16, color: tone },
        { from: tip + 4, to: tip + 40, fan: 22, beats: 8, color: heat },
        { from: nose, to: -8, fan: 3, beats: 16, color: heat },
        { from: surface, to: surface + 30, fan: 60, beats: 24, color: Theme.quiet },
        { from: 0, to: nose + 20, fan: 4, beats: 16, color: Theme.ink },
        { from: tip + 8, to: tip - 20, fan: 30, beats: 32, color: Theme.ink },
    ][Math.max(0, stage - 1)]
}
