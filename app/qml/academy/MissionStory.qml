import QtQuick
import Quorbs

// The whole story of the mission whose page lies below.
Sheet {
    Reading { id: mission; name: "Missions.MissionSelector" }
    Reading { id: planet; name: "Missions.Mission" + mission.value + "Planet" }

    tones: Theme.planets[planet.value]
    sign: "mission"
    Prose { reading: "TextHandlerSpaceAcademy.MissionExpandedDescriptionText"; lineHeight: 1.25; width: parent.width }
}
