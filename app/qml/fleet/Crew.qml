import QtQuick
import Quorbs

// A ship's crew, and the button that hires one more: wherever the crew is shown or asked for.
Card {
    id: card

    property int ship
    property alias name: caption.text
    property string reading: "TextHandler.Ship" + ship + "CrewUpgradePageText"
    property alias hires: hire.main // with Enter

    width: parent.width; height: 80 * Theme.unit
    tone: Theme.ships[ship].bright
    answersTo: crew.value

    Reading { id: crew; name: card.reading }
    Reading { id: hasFree; name: "FleetManager.Ship" + card.ship + "HasFreeCrew" }
    Reading { id: quorbs; name: "TextHandler.PlayerQuorbsText" }
    Reading { id: firstMark; name: "TextHandler.MK1CrewOverlayCostText" }

    Column {
        x: 16 * Theme.unit
        width: hire.x - x - 12 * Theme.unit
        spacing: 2 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
        Caption { id: caption; text: hasFree.value ? "CREW  ·  (HIRED)" : "CREW"; width: parent.width }
        Figure { text: crew.value; size: 22; tone: card.tone; width: parent.width }
        Bar { reading: "FleetManager.Ship" + card.ship + "EvolveCrewRequirementFill"; tone: card.tone; width: parent.width }
        Caption {
            text: hire.look === Button.Closed ? "MK1 COSTS " + firstMark.value + " QUORBS" : "YOU HAVE " + quorbs.value + " QUORBS"
            topPadding: 2 * Theme.unit
            width: parent.width
            font.letterSpacing: 0.5 * Theme.unit
        }
    }
    PriceButton {
        id: hire
        label: "HIRE"
        fullText: "FULL CREW"
        tap: "FleetManager.BuyShip" + card.ship + "Crew"
        tones: Theme.ships[card.ship]
        width: 112 * Theme.unit; height: 56 * Theme.unit
        anchors { right: parent.right; rightMargin: 12 * Theme.unit; verticalCenter: parent.verticalCenter }
    }
}
