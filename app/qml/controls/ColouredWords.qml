import QtQuick
import Quorbs

// Sentences with single words in colours of their own: "LEVEL: <color=#A75DC8>12</color>". Those between "<b><size=40>" and
// "</size></b>" are also large. Everything else is plain text.
Text {
    property string reading
    property real size: 12

    function styled(text) {
        return text.replace(/&/g, "&amp;").replace(/</g, "&lt;").replace(/>/g, "&gt;").replace(/\n/g, "<br>")
            .replace(/&lt;color=(#[0-9A-F]{6})&gt;(.*?)&lt;\/color&gt;/gi, '<font color="$1">$2</font>')
            .replace(/&lt;b&gt;&lt;size=40&gt;(.*?)&lt;\/size&gt;&lt;\/b&gt;/g, '<b><font size="6">$1</font></b>')
    }

    text: styled(source.value)
    textFormat: Text.StyledText
    color: Theme.ink
    font.family: Theme.sentences
    font.pixelSize: size * Theme.unit
    lineHeight: 1.25
    wrapMode: Text.WordWrap
    horizontalAlignment: Text.AlignHCenter

    Reading { id: source; name: reading }
}
