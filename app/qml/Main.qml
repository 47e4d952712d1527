import QtQuick
import Quorbs

// The window: one ground; on it the places that are open, Pim and the bottom menu, each in a room of its own; over them a panel,
// and messages over all. Where there is room for two pages, the generators stay beside the one in front.
Window {
    id: window

    // The window's frame needs some of the screen too, and so does the desktop's bar, of which Wayland doesn't tell.
    readonly property int highest: Screen.desktopAvailableHeight - 72
    readonly property int widestPage: Math.min(width, 560 * Theme.unit)
    readonly property int column: holdsTwo ? Math.min(width / 2, widestPage) : widestPage // of a page now

    readonly property var open: layers.list
    readonly property var steps: open.filter((step) => step.kind !== "Panel")
    readonly property string page: steps.filter((step) => step.kind !== "Sheet" && step.kind !== "Console").pop()?.place ?? ""
    readonly property bool atHome: page === "Generators"
    readonly property bool holdsTwo: playing.value && !atHome && page !== "LoopModUpgradesView" && width >= 720 * Theme.unit
    readonly property bool inArcade: isWithin("MainArcade")

    // A keyboard on the screen covers all below its top.
    property real keyboardTop: Qt.inputMethod.visible && Qt.inputMethod.keyboardRectangle.height > 0 ? Qt.inputMethod.keyboardRectangle.y : height

    function isWithin(place) { return steps.some((step) => step.place === place) }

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

    Binding { target: Theme; property: "pixelRatio"; value: window.Screen.devicePixelRatio }
    Binding { target: Theme; property: "room"; value: Qt.size(window.width, window.height) }
    Binding { target: Theme; property: "span"; value: window.width + (window.holdsTwo ? window.column : 0) }
    Binding { target: Theme; property: "isBesideHome"; value: window.holdsTwo }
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

            Home {
                steps: window.steps.filter((step) => step.place === "Generators")
                aside: window.holdsTwo
                visible: aside || window.atHome
                enabled: aside || window.steps.length === 1
                width: window.column; height: parent.height
            }
            Item {
                id: front

                readonly property var steps: window.steps.filter((step) => step.place !== "Generators")

                x: Math.round(window.holdsTwo ? parent.width / 2 : (parent.width - width) / 2)
                width: window.column; height: parent.height
                Repeater {
                    model: 10
                    Layer { required property int index; steps: front.steps; depth: index; width: front.width }
                }
            }
        }
        TutorialBox { id: pim; width: window.widestPage; y: menu.y - height }
        BottomMenu {
            id: menu
            column: window.widestPage
            y: parent.height - height
            enabled: !arriving.running // it comes up under the finger that leaves the arcade, or in the introduction taps on Pim
            onVisibleChanged: if (visible && pim.visible) arriving.restart()
            Timer { id: arriving; interval: 1000 }
        }
    }
    Layer { id: panel; steps: window.open.filter((step) => step.kind === "Panel"); width: window.widestPage }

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

    Notices { id: notices; over: panel.item ? panel : front; playing: playing.value; held: panel.item }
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
            const main = pim.visible && !panel.item && !types ? pim : window.mainButton(panel.item ? panel : front)
            main?.press()
        }
    }
}
