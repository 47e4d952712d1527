import QtQuick
import Quorbs

// The whole story of the mission whose page lies below.
Sheet {
    id: sheet

    Reading { id: mission; name: "Missions.MissionSelector" }

    tones: Theme.planets[Math.ceil(mission.value / 11)]
    sign: "mission"
    Prose { reading: "TextHandlerSpaceAcademy.MissionExpandedDescriptionText"; lineHeight: 1.25; width: parent.width }
}
