import QtQuick
import Quorbs

// Plain text, fixed or from a reading. Given a width it shrinks to fit.
Text {
    property string reading
    property real size: 12

    function textWidth() { return Math.min(width, implicitWidth) } // contentWidth may be that of an earlier layout

    text: source.value
    color: Theme.ink
    textFormat: Text.PlainText
    font.family: Theme.figures
    font.pixelSize: size * Theme.unit
    fontSizeMode: Text.HorizontalFit
    minimumPixelSize: 7 * Theme.unit
    verticalAlignment: Text.AlignVCenter

    Reading { id: source; name: reading }
}
