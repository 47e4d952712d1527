import QtQuick
import Quorbs

// The window: one ground, on it the places that the player has opened, each from the file of its name, and messages over all.
Window {
    id: window

    width: 412; height: 892
    minimumWidth: 360; minimumHeight: 640
    visible: true
    title: "Quorbs"
    color: Theme.ground

    Binding {
        target: Theme; property: "unit"
        value: Math.max(1, Math.floor(4 * Math.min(window.width / 360, window.height / 640)) / 4)
    }

    Sky { anchors.fill: parent }

    Layer { places: "NavigationManager.View"; visible: !menu.hides && !page.hides && !panel.hides }
    Layer { id: menu; places: "NavigationManager.Menu"; visible: !page.hides && !panel.hides }
    Layer { id: page; places: "NavigationManager.Page"; visible: !panel.hides }
    Layer { id: panel; places: "NavigationManager.Panel" }

    TutorialBox {}
    Notices { anchors.horizontalCenter: parent.horizontalCenter }
    PopUps { anchors.horizontalCenter: parent.horizontalCenter }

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
}
