import QtQuick
import Quorbs

// A chest as it is now, and what there is to know of it. It jumps as it opens.
Picture {
    id: chest

    property int number: 1
    property bool locked
    readonly property string kind: number === 1 ? "Token" : "Diamond"
    readonly property var tones: number === 1 ? Theme.tokens : Theme.diamonds
    readonly property string currency: kind.toUpperCase() + "S"

    readonly property bool open: isOpen.value && !locked // the first of a day pay at any level
    readonly property bool ready: isReady.value
    readonly property bool spent: atLimit.value
    readonly property bool automatic: switchedOn.value
    readonly property string time: toGo.value
    readonly property string reward: amount.value
    property real burst: open ? 1 : 0 // how far what it holds has come out

    name: "chest-" + number + (open ? "-1" : "-0")
    tone: tones.bright
    height: Math.round(width * 7 / 8)
    opacity: locked ? 0.25 : spent && !open ? 0.5 : 1
    transform: Translate { y: chest.open ? -Math.round(chest.height / 10 * Math.sin(Math.PI * chest.burst)) : 0 }

    Behavior on burst { NumberAnimation { duration: 300; easing.type: Easing.OutQuad } }

    Reading { id: isOpen; name: "AdManager." + chest.kind + "ChestOpen" }
    Reading { id: isReady; name: "AdManager." + chest.kind + "Ready" }
    Reading { id: atLimit; name: "AdManager." + chest.kind + "AdMaxOverlay" }
    Reading { id: switchedOn; name: "StartGameSetter." + chest.kind + "AutoToggleObject" }
    Reading { id: toGo; name: "TextHandler." + chest.kind + "ChestTimeText" }
    Reading { id: amount; name: "TextHandler." + chest.kind + "AutoAd" + chest.kind + "AmountText" }
}
