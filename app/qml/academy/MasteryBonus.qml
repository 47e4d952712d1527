import QtQuick
import Quorbs

// What the mastery level raises, or the level that opens it.
Item {
    id: row

    property int bonus
    property color tone

    Reading { id: sign; name: "Missions.Mastery" + row.bonus + "Sign" }
    Reading { id: lock; name: "Missions.Mastery" + row.bonus + "Overlay" }

    width: parent.width

    Picture {
        name: lock.value ? "lock" : sign.value
        tone: lock.value ? Theme.faint : row.tone
        width: 16 * Theme.unit; height: width
        anchors.verticalCenter: parent.verticalCenter
    }
    Prose {
        reading: "Missions.Mastery" + row.bonus + "Raises"
        color: lock.value ? Theme.quiet : Theme.ink
        x: 24 * Theme.unit; height: parent.height
    }
    Words {
        reading: lock.value ? "Missions.Mastery" + row.bonus + "Overlay" : "TextHandlerSpaceAcademy.Mastery" + row.bonus + "BonusText"
        size: lock.value ? 10 : 14
        color: lock.value ? Theme.quiet : Theme.ink
        font.bold: !lock.value
        width: Math.min(implicitWidth, 0.45 * parent.width); height: parent.height
        anchors.right: parent.right
    }
}
