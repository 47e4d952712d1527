import QtQuick
import Quorbs

// A visit to the arcade: what is played next, the game, and what it has won.
Page {
    id: page

    Reading { id: over; name: "ArcadeManager.RewardsPanel" }
    Reading { id: introducing; name: "ArcadeManager.IntroductionPanel" }

    Arena { visible: !over.value; tones: page.tones; anchors.fill: parent }
    Loader { active: introducing.value; sourceComponent: introduction; anchors.fill: parent }
    Loader { active: over.value; sourceComponent: summary; anchors.fill: parent }

    Component { id: introduction; ArcadeIntroduction { tones: page.tones } }
    Component { id: summary; RewardSummary { tones: page.tones } }
}
