import QtQuick
import Quorbs

// One step of the way to where the player is. Its page is built when it first comes into sight, and kept while the player is
// further in, so that back finds it as it was left.
Loader {
    property var steps: []
    property int depth
    property string built

    function follow() {
        const step = steps[depth]
        const covered = steps.slice(depth + 1).some((other) => other.kind !== "Sheet" && other.kind !== "Console")
        if (built && step?.place !== built) {
            built = ""
            source = ""
        }
        visible = !!step && !covered
        if (visible && !built) {
            built = step.place
            setSource(step.page + ".qml", { place: step.place, number: step.number, leadsBack: step.kind === "Page" })
        }
    }

    x: Math.round((parent.width - width) / 2)
    height: parent.height
    enabled: depth === steps.length - 1 || !!item?.worksBesideSheet && steps[steps.length - 1]?.kind === "Sheet"

    onLoaded: Ui.refreshed() // its readings slept while it was built
    onStepsChanged: follow()
    onVisibleChanged: follow() // when a panel that lay over it has gone
}
