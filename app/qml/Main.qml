import QtQuick
import Quorbs

// The window: one ground; on it the places that are open, Pim and the bottom menu, each in a room of its own; over them a panel,
// and messages over all. Where there is room for two pages, the generators stay beside the one in front.
Window {
    id: window

    // The window's frame needs some of the screen too.
    readonly property int highest: Screen.desktopAvailableHeight - 48
    readonly property int widest: Math.min(width, 560 * Theme.unit) // that a page grows
    readonly property int column: holdsTwo ? Math.min(width / 2, widest) : widest
    readonly property int from: holdsTwo ? width / 2 : (width - column) / 2 // where the page in front begins

    readonly property var open: layers.list
    readonly property var steps: open.filter((step) => step.kind !== "Panel")
    readonly property string page: steps.filter((step) => step.kind !== "Sheet" && step.kind !== "Console").pop()?.place ?? ""
    readonly property bool atHome: page === "Generators"
    readonly property bool holdsTwo: playing.value && !atHome && page !== "LoopModUpgradesView" && width >= 720 * Theme.unit
    readonly property bool inArcade: isWithin("MainArcade")

    // A keyboard on the screen covers all below its top.
    property real keyboardTop: Qt.inputMethod.visible && Qt.inputMethod.keyboardRectangle.height > 0 ? Qt.inputMethod.keyboardRectangle.y : height

    function isWithin(place) { return steps.some((step) => step.place === place) }

    // Of the place in front.
    function mainButton(item) {
        if (!item.visible || !item.enabled)
            return null
        let found = item.main === true ? item : null
        for (let at = 0; !found && at < item.children.length; ++at)
            found = mainButton(item.children[at])
        return found
    }

    width: 412; height: Math.min(892, highest)
    minimumWidth: 360; minimumHeight: Math.min(640, highest)
    visible: true
    title: "Quorbs"
    color: Theme.ground

    onInArcadeChanged: if (!inArcade) arriving.restart()
    onHoldsTwoChanged: moved.restart()

    Binding { target: Theme; property: "pixelRatio"; value: window.Screen.devicePixelRatio }
    Binding {
        readonly property real step: 1 / (4 * Theme.pixelRatio)
        target: Theme; property: "unit"
        value: Math.max(1, step * Math.floor(Math.min(window.width / 360, window.height / 640) / step))
    }
    Binding { target: Theme; property: "span"; value: window.width + (window.holdsTwo ? window.column : 0) }
    Reading { id: layers; name: "NavigationManager.Layers" }
    Reading { id: playing; name: "NavigationManager.BottomMenu" }

    Sky {
        anchors.fill: parent
        clear: !window.inArcade && window.steps[window.steps.length - 1]?.kind === "Screen"
        pages: window.holdsTwo ? 2 * window.column : window.column
    }

    Item {
        anchors.fill: parent
        visible: !panel.item || panel.item.floats
        enabled: !panel.item

        Item {
            objectName: "stage"
            width: parent.width; height: Math.min(menu.y - pim.room, window.keyboardTop)
            clip: true

            Item {
                property real aside: window.holdsTwo ? 1 : 0 // from the middle of the window

                visible: window.atHome || window.holdsTwo
                enabled: window.holdsTwo || window.steps.length === 1
                x: Math.round((parent.width - (1 + aside) * width) / 2)
                width: window.column; height: parent.height
                z: window.holdsTwo ? 1 : 0 // a sheet veils only its own page
                clip: window.holdsTwo      // the wheel turns the page that it is over
                Behavior on aside { NumberAnimation { duration: 200; easing.type: Easing.OutCubic } }

                Rectangle { // the light is on the page in front
                    id: shade

                    readonly property color tone: Qt.alpha(Theme.ground, 0.6)

                    visible: window.holdsTwo
                    width: parent.width; height: parent.height
                    gradient: Gradient {
                        orientation: Gradient.Horizontal
                        GradientStop { position: 0; color: "transparent" }
                        GradientStop { position: 0.1; color: shade.tone }
                        GradientStop { position: 0.9; color: shade.tone }
                        GradientStop { position: 1; color: "transparent" }
                    }
                }
                Layer { steps: [{ place: "Generators", page: "Generators", number: 0, kind: "View" }]; width: parent.width }
                Guard { id: moved; running: false; anchors.fill: parent }
            }
            Item {
                x: window.from
                width: window.column; height: parent.height
                Repeater {
                    model: 10
                    Layer {
                        required property int index
                        steps: window.steps.filter((step) => step.place !== "Generators")
                        depth: index
                        width: window.column
                    }
                }
            }
        }
        TutorialBox { id: pim; width: window.widest; y: menu.y - height }
        BottomMenu {
            id: menu
            column: window.widest
            y: parent.height - height
            enabled: !arriving.running // it comes up under the finger that leaves the arcade, or in the introduction taps on Pim
            onVisibleChanged: if (visible && pim.visible) arriving.restart()
            Timer { id: arriving; interval: 1000 }
        }
    }
    Layer { id: panel; steps: window.open.filter((step) => step.kind === "Panel"); width: window.widest }

    // A great moment of the game plays over the pages, and takes no tap away from them.
    Loader {
        id: moment
        anchors.fill: parent
        Connections {
            target: Ui
            function onMoment(name) {
                moment.source = ""
                moment.source = name + ".qml"
            }
        }
        Connections { target: moment.item; function onOver() { moment.source = "" } }
    }

    Notices { id: notices; from: panel.item ? panel.x : window.from; column: window.column; playing: playing.value; held: panel.item }
    PopUps { id: popUps; playing: playing.value || window.isWithin("AccountMenu"); anchors.fill: notices }
    Binding { target: Theme; property: "titleIsCovered"; value: (notices.visible || popUps.visible) && !window.holdsTwo }

    Rectangle {
        anchors.fill: parent
        color: "black"
        opacity: dim.value
        Reading { id: dim; name: "StartGameSetter.DimPanel" }
        Binding { target: Theme; property: "isDark"; value: dim.value > 0.2 }
    }

    Shortcut {
        sequences: ["Escape", "Back"]
        onActivated: Ui.tap("NavigationManager.Back")
    }
    Shortcut {
        sequences: ["Return", "Enter"]
        autoRepeat: false
        onActivated: {
            const types = window.activeFocusItem?.echoMode !== undefined
            const main = pim.visible && !panel.item && !types ? pim : window.mainButton(window.contentItem)
            main?.press()
        }
    }
}
