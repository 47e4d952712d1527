import QtQuick
import Quorbs

// Tells of a list that was longer than its ship can hold now.
Panel {
    Prose {
        text: "A list was longer than its ship can hold now, so it has been emptied. You can write it anew on her page."
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    TextButton { text: "CLOSE"; tap: "NavigationManager.Back"; main: true; width: parent.width }
}
