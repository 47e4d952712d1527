import QtQuick
import Quorbs

// All that was folds into the mod points.
LoopResetCanvas {
    unit: Theme.unit
    into: Landmarks.modPoints
    tone: Theme.red.bright
    tones: Theme.ships.map((ship) => ship.bright)
    onArrived: ++Landmarks.arrivals

    NumberAnimation on part { from: 0; to: 1; duration: 600 }
}
