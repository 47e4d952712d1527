import QtQuick
import Quorbs

// Tells of a list that was longer than its ship can hold now.
Panel {
    Words { reading: "AutomationManager.LoadoutErrorText"; size: 14; font.bold: true; fontSizeMode: Text.FixedSize; wrapMode: Text.WordWrap; width: parent.width; horizontalAlignment: Text.AlignHCenter }
    Prose {
        text: "It held more than its ship can take now, so it has been emptied. You can write it anew on her page."
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    TextButton { text: "CLOSE"; tap: "NavigationManager.Back"; main: true; width: parent.width }
}
