import QtQuick
import Quorbs

// The way to the expansions, right under the base that they enlarge: how far the next one is.
Button {
    id: strip

    readonly property string place: "NavigationManager.ExpansionPanel"

    look: closed.value ? Button.Closed : ready.value ? Button.Lit : Button.Plain
    tap: "NavigationManager.OpenExpansionPanel"
    height: 48 * Theme.unit

    Reading { id: closed; name: strip.place + "Closed" }
    Reading { id: title; name: strip.place + "Title" }
    Reading { id: sign; name: strip.place + "Sign" }
    Reading { id: ready; name: "ConstructionProjects.CanClaimExpansion" }
    Reading { id: maxed; name: "ConstructionProjects.ExpansionsMaxed" }
    Reading { id: progress; name: "TextHandlerSpaceAcademy.ProjectsMainPageProgressText" }
    Reading { id: next; name: "ConstructionProjects.NextExpansionName" }
    Reading { id: bonus; name: "ConstructionProjects.ExpansionCurrentBonusNumbersText" }

    Picture {
        name: closed.value ? "lock" : sign.value
        tone: closed.value ? Theme.faint : strip.tones.bright
        width: 24 * Theme.unit; height: width
        x: 12 * Theme.unit
        anchors.verticalCenter: parent.verticalCenter
    }
    Words {
        text: maxed.value ? progress.value : title.value
        size: 12
        color: strip.ink
        font { bold: true; letterSpacing: Theme.unit }
        x: 48 * Theme.unit; y: (closed.value ? 0 : 8) * Theme.unit
        width: figure.x - x - 8 * Theme.unit; height: closed.value ? parent.height : 20 * Theme.unit
    }
    Caption {
        id: figure
        text: closed.value.toUpperCase() || (maxed.value ? bonus.value + " QUORBS" : ready.value ? "BUILD THE " + next.value : progress.value)
        color: ready.value ? strip.ink : strip.accent
        font.letterSpacing: 0.5 * Theme.unit
        y: (closed.value ? 0 : 8) * Theme.unit; height: closed.value ? parent.height : 20 * Theme.unit
        anchors { right: parent.right; rightMargin: (closed.value ? 16 : 32) * Theme.unit }
    }
    Bar {
        visible: !closed.value
        reading: "ConstructionProjects.MainPageBuildingProgressFill"
        tone: strip.tones.bright
        x: 48 * Theme.unit; y: 32 * Theme.unit
        width: parent.width - x - 32 * Theme.unit
    }
    Picture {
        visible: !closed.value
        name: "expand"
        rotation: -90
        width: 16 * Theme.unit; height: width
        anchors { right: parent.right; rightMargin: 8 * Theme.unit; verticalCenter: parent.verticalCenter }
    }
    Mark { of: "ExpansionPanel" }
}
