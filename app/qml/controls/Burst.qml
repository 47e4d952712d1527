import QtQuick
import Quorbs

// The light in which something new appears. Its rays come from the middle of what it surrounds, and it sparkles at the corners.
Item {
    id: burst

    property color tone
    property real reach: 1.7 * width // of the rays, from end to end
    // Places are in parts of its width and height, sizes in parts of the reach.
    property real middle: 0.5
    property var sparkles: [
        { along: 0.08, down: 0.13, size: 0.056, tone: "white" },
        { along: 0.92, down: 0.08, size: 0.083, tone: tone },
        { along: 0.92, down: 0.86, size: 0.042, tone: "white" },
        { along: 0.08, down: 0.92, size: 0.07, tone: tone }
    ]

    Picture {
        name: "shop-burst"
        asynchronous: true
        tone: burst.tone
        width: Math.round(burst.reach); height: width
        x: Math.round((parent.width - width) / 2); y: Math.round(burst.middle * parent.height - height / 2)
    }
    Repeater {
        model: burst.sparkles
        Picture {
            required property var modelData
            name: "shop-sparkle"
            tone: modelData.tone
            width: Math.round(modelData.size * burst.reach); height: width
            x: Math.round(modelData.along * burst.width - width / 2); y: Math.round(modelData.down * burst.height - height / 2)
        }
    }
}
