import QtQuick
import Quorbs

// The game that is on, under its clock, its lives and its score, and over what steers it.
Item {
    id: arena

    property var tones

    Reading { id: blingBlong; name: "ArcadeManager.BlingBlong" }

    Loader {
        width: parent.width; height: Math.round(width * 27 / 21)
        sourceComponent: blingBlong.value ? ball : snake
        Component { id: ball; BlingBlongCanvas { tone: arena.tones.bright } }
        Component { id: snake; SnekCanvas { tone: arena.tones.bright } }
    }
}
