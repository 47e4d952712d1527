import QtQuick
import Quorbs

// A picture painted by code, crisp at any size. Its name tells that in the screen's pixels, since `sourceSize` knows no length of 13.5.
Image {
    property string name
    property color tone: Theme.ink

    function pixels(length) { return Math.round(length * Theme.pixelRatio) }

    source: name && width > 0 && height > 0 ? `image://art/${name}/${String(tone).slice(1)}/${pixels(width)}/${pixels(height)}` : ""
}
