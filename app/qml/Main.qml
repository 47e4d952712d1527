import QtQuick
import Quorbs

// The window: one ground, and on it the places that the player has opened, each from the file of its name.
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

    Picture { name: "sky"; width: window.width; height: window.height }

    Repeater {
        model: ["View", "Menu", "Page", "Panel"]
        Loader {
            required property string modelData
            x: Math.round((window.width - width) / 2)
            width: Math.min(window.width, 560 * Theme.unit)
            height: window.height
            source: place.value ? place.value + ".qml" : ""
            Reading { id: place; name: "NavigationManager." + modelData }
        }
    }

    Shortcut {
        sequences: ["Escape", "Back"]
        onActivated: Ui.tap("NavigationManager.Back")
    }
}
