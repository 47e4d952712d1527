import QtQuick
import Quorbs

// A player's place on a board. A tap tells more of that player.
Rectangle {
    id: row

    required property int number
    property var scores
    property var tones
    readonly property var score: scores[number - 1] ?? gone
    readonly property var gone: ({ rank: "", name: "", valueName: "", value: "", levelName: "", level: "" }) // a moment before its row

    width: parent?.width ?? 0; height: 44 * Theme.unit
    radius: 12 * Theme.unit
    color: touch.containsPress ? Theme.raisedEdge : touch.containsMouse ? Theme.raised : score.own ? tones.deep : "transparent"
    border { width: score.own ? Theme.edge : 0; color: tones.bright }

    Caption { text: "RANK:"; font.letterSpacing: 0; x: 12 * Theme.unit; y: 6 * Theme.unit; height: 12 * Theme.unit }
    Words {
        text: "#" + row.score.rank
        size: 17
        color: row.tones.bright
        font.bold: true
        x: 12 * Theme.unit; y: 18 * Theme.unit
        width: 44 * Theme.unit; height: 20 * Theme.unit
    }
    Words {
        text: row.score.name
        size: 14
        font.bold: true
        elide: Text.ElideRight
        x: value.x; y: 4 * Theme.unit
        width: more.x - x - 4 * Theme.unit; height: 18 * Theme.unit
    }
    Picture { id: more; name: "expand"; rotation: -90; width: 12 * Theme.unit; height: width; x: parent.width - width - 8 * Theme.unit; y: 8 * Theme.unit }
    Named { id: value; name: row.score.valueName; text: row.score.value; room: 152 * Theme.unit; x: 64 * Theme.unit }
    Named { name: row.score.levelName; text: row.score.level; room: parent.width - value.x - value.width - 20 * Theme.unit; x: parent.width - width - 12 * Theme.unit }

    Touch { id: touch; onClicked: Ui.type("SkyvaultManager.GetPlayerDetails", row.score.player) }

    // A figure after its name: "QUORBS: 1.00k"
    component Named: Item {
        id: named

        property alias name: name.text
        property alias text: figure.text
        property real room

        y: 22 * Theme.unit
        width: Math.min(room, Math.ceil(figure.x + figure.implicitWidth)); height: 18 * Theme.unit

        Caption { id: name; font.letterSpacing: 0; height: parent.height }
        Words {
            id: figure
            font.bold: true
            elide: Text.ElideRight
            x: Math.ceil(name.width) + 4 * Theme.unit
            width: parent.width - x; height: parent.height
        }
    }
}
