import QtQuick
import Quorbs

// The whole story of the mission whose page lies below.
Sheet {
    sign: "mission"
    Prose { reading: "TextHandlerSpaceAcademy.MissionExpandedDescriptionText"; lineHeight: 1.25; width: parent.width }
}
