import QtQuick
import Quorbs

// The balance of diamonds as the hero of a page.
Hero {
    caption: "DIAMONDS"
    reading: "TextHandler.PlayerDiamondsText"
    answersTo: text
    tone: Theme.diamond
    topPadding: 4 * Theme.unit
    height: 72 * Theme.unit // known at once, so that the pictures below are painted once
}
