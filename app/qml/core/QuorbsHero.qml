import QtQuick
import Quorbs

// The balance of Quorbs as the hero of a page.
Hero {
    caption: "QUORBS"
    reading: "TextHandler.PlayerQuorbsText"
    detail: "+ " + perTick.value

    Reading { id: perTick; name: "TextHandler.QuorbsPerTickText" }
}
