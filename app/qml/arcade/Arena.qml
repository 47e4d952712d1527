import QtQuick
import Quorbs

// The game that is on, between its figures and what steers it: below one another, or side by side in a wide window.
Item {
    id: arena

    property var tones

    readonly property real gap: 8 * Theme.unit
    readonly property real shape: 21 / 27 // of the arena
    readonly property real widthAbovePad: Math.min(width - 2 * gap, (height - (48 + 104) * Theme.unit - 5 * gap) * shape)
    readonly property real widthBesidePad: Math.min(Window.width - 400 * Theme.unit, (height - 3 * gap) * shape)
    readonly property bool isWide: widthBesidePad > widthAbovePad
    readonly property real beside: Math.min(280 * Theme.unit, (Window.width - game.width) / 2 - 4 * gap) // the width of a side

    Reading { id: blingBlong; name: "ArcadeManager.BlingBlong" }
    Reading { id: introducing; name: "ArcadeManager.IntroductionPanel" }
    Reading { id: playing; name: "ArcadeManager.InPlay" }

    TextButton {
        text: "END"
        look: Button.Plain
        size: 10
        tap: "ArcadeManager.EndGameButton"
        visible: playing.value
        width: 44 * Theme.unit; height: width
        x: parent.width - width - 4 * Theme.unit; y: 2 * Theme.unit - height // beside the title, far from the thumbs
    }
    ArenaFigures {
        id: figures
        tones: arena.tones
        stacked: arena.isWide
        visible: !introducing.value
        width: arena.isWide ? arena.beside : parent.width - 4 * arena.gap
        x: arena.isWide ? game.x - width - 2 * arena.gap : 2 * arena.gap
        y: arena.isWide ? game.y : 0
    }
    BarLeft {
        visible: figures.visible
        reading: "ArcadeManager.TimeLeftFill"
        tone: arena.tones.bright
        width: game.width
        x: game.x; y: game.y - height - 4 * Theme.unit
    }

    Item {
        id: game

        width: Math.floor(Math.max(arena.widthAbovePad, arena.widthBesidePad)); height: Math.floor(width / arena.shape)
        x: Math.round((parent.width - width) / 2)
        y: arena.isWide ? 2 * arena.gap : figures.height + 2 * arena.gap

        Loader {
            id: canvas
            anchors.fill: parent
            sourceComponent: blingBlong.value ? ball : snake
            Component { id: ball; BlingBlongCanvas { tone: arena.tones.bright } }
            Component { id: snake; SnekCanvas { tone: arena.tones.bright } }
        }
        MultiPointTouchArea { // a swipe steers too
            property point from

            anchors.fill: parent
            enabled: pad.enabled && !blingBlong.value
            maximumTouchPoints: 1
            touchPoints: TouchPoint { id: finger }
            onPressed: from = Qt.point(finger.x, finger.y)
            onUpdated: {
                const x = finger.x - from.x, y = finger.y - from.y
                if (Math.max(Math.abs(x), Math.abs(y)) < 20 * Theme.unit)
                    return
                Ui.tap("Snake.Move" + (Math.abs(x) > Math.abs(y) ? x > 0 ? "Right" : "Left" : y > 0 ? "Down" : "Up"))
                from = Qt.point(finger.x, finger.y)
            }
        }
        ArenaAnswers { canvas: canvas.item; anchors.fill: parent }
        Figure {
            visible: countdown.value
            reading: "ArcadeManager.CountDownText"
            size: 120
            rest: arena.tones.bright
            tone: Theme.ink
            style: Text.Outline
            styleColor: Theme.ground
            anchors.horizontalCenter: parent.horizontalCenter
            y: Math.round(blingBlong.value ? 0.45 * parent.height // neither ball, snake nor Quorb is there
                          : foodIsAbove.value ? 0.96 * parent.height - height : 0.04 * parent.height)
        }
        Reading { id: foodIsAbove; name: "Snake.FoodIsAbove" }
        Reading { id: countdown; name: "ArcadeManager.CountDownPanel" }
    }

    SteeringPad {
        id: pad

        readonly property real above: arena.isWide ? 0 : game.y + game.height

        tones: arena.tones
        blingBlong: Boolean(blingBlong.value)
        visible: !introducing.value
        enabled: visible
        width: arena.isWide ? arena.beside : Math.min(parent.width - arena.gap, 440 * Theme.unit)
        height: Math.min(208 * Theme.unit, parent.height - above - arena.gap)
        x: arena.isWide ? game.x + game.width + 2 * arena.gap : Math.round((parent.width - width) / 2)
        y: Math.round(arena.isWide ? parent.height - height - 4 * arena.gap : (parent.height + above - height) / 2)
    }
}
