import QtQuick
import Quorbs

// A picture painted by code, crisp at any size.
Image {
    property string name
    property color tone: Theme.ink

    source: name && width > 0 && height > 0 ? "image://art/" + name + "/" + String(tone).slice(1) : ""
    sourceSize: Qt.size(width, height)
}
