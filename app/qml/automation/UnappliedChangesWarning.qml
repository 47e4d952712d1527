import QtQuick
import Quorbs

// Asks what becomes of changes before another list comes into view.
Panel {
    Prose {
        text: "You have changed this list. Should your ship follow the changes?"
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    Pair {
        Answer { text: "DISCARD"; tap: "AutomationManager.OnCancelAfterWarning"; look: Button.Plain }
        Answer { text: "APPLY"; tap: "AutomationManager.OnApplyAfterWarning"; main: true }
    }

    component Answer: TextButton {
        width: parent.half
        Guard { anchors.fill: parent }
    }
}
