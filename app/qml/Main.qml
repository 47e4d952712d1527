import QtQuick
import Quorbs

// The window: one ground; on it the places that are open, Pim and the bottom menu, each in a room of its own; over them a panel,
// and messages over all.
Window {
    id: window

    // The window's frame needs some of the screen too.
    readonly property int highest: Screen.desktopAvailableHeight - 48
    readonly property int column: Math.min(width, 560 * Theme.unit) // the width of a page

    readonly property var open: layers.list
    readonly property var steps: open.filter((step) => step.kind !== "Panel")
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

    Binding {
        target: Theme; property: "unit"
        value: Math.max(1, Math.floor(4 * Math.min(window.width / 360, window.height / 640)) / 4)
    }
    Reading { id: layers; name: "NavigationManager.Layers" }

    Sky { anchors.fill: parent; clear: !window.inArcade && window.steps[window.steps.length - 1]?.kind === "Screen" }

    Item {
        anchors.fill: parent
        visible: !panel.item || panel.item.floats
        enabled: !panel.item

        Item {
            objectName: "stage"
            width: parent.width; height: Math.min(menu.y - pim.room, window.keyboardTop)
            clip: true
            Repeater {
                model: 10
                Layer { required property int index; steps: window.steps; depth: index; width: window.column }
            }
        }
        TutorialBox { id: pim; width: window.column; y: menu.y - height }
        BottomMenu {
            id: menu
            column: window.column
            y: parent.height - height
            enabled: !arriving.running // it comes up under the finger that leaves the arcade, or in the introduction taps on Pim
            onVisibleChanged: if (visible && pim.visible) arriving.restart()
            Timer { id: arriving; interval: 1000 }
        }
    }
    Layer { id: panel; steps: window.open.filter((step) => step.kind === "Panel"); width: window.column }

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

    Reading { id: playing; name: "NavigationManager.BottomMenu" }
    Notices { id: notices; column: window.column; playing: playing.value; held: panel.item }
    PopUps { id: popUps; playing: playing.value || window.isWithin("AccountMenu"); anchors.fill: notices }
    Binding { target: Theme; property: "titleIsCovered"; value: notices.visible || popUps.visible }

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
