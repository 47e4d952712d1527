import QtQuick
import Quorbs

// The Ouroboros swallows all, and the first Quorbs stand there.
OuroborosResetCanvas {
    unit: Theme.unit
    outOf: Landmarks.ouroboros
    into: Landmarks.quorbs
    ground: Theme.ground
    tone: Theme.pale.bright
    quorbs: Theme.home.bright
    tones: Theme.ships.map((ship) => ship.bright)
    onArrived: ++Landmarks.arrivals

    NumberAnimation on part { from: 0; to: 1; duration: 1600 }
    Guard { width: parent.width; height: Math.round(parent.height / 4); anchors.bottom: parent.bottom } // the yes stood there
}
