import QtQuick
import Quorbs

// Asks what becomes of changes before another list comes into view.
Panel {
    id: panel

    tones: Theme.ships[Math.max(1, ship.value)]

    Reading { id: ship; name: "AutomationManager.ShipSelected" }
    Prose {
        text: "Keep the changes that you made to this list?"
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    Pair {
        Answer { text: "DISCARD"; tap: "AutomationManager.OnCancelAfterWarning"; look: Button.Plain }
        Answer { text: "APPLY"; tap: "AutomationManager.OnApplyAfterWarning"; main: true }
    }

    component Answer: TextButton {
        tones: panel.tones
        width: parent.half
        Guard { anchors.fill: parent }
    }
}
