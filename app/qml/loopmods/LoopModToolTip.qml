import QtQuick
import Quorbs

// One modifier: what it does, now and with one level more, and the way to that level. The tree stays in sight above it.
Sheet {
    id: sheet

    readonly property string node: "LM" + (selected.value || "0")
    readonly property string texts: "TextHandlerLoopMods." + node

    veiled: false
    highest: Math.max(0.62 * height, 256 * Theme.unit)
    sign: icon.value
    note: level.value

    onNodeChanged: guard.restart()
    onCoveredChanged: TreeSight.covered = covered
    Component.onDestruction: TreeSight.covered = 0

    Reading { id: selected; name: "LoopModifiers.Selected" }
    Reading { id: icon; name: "LoopModifiers." + sheet.node + "Icon" }
    Reading { id: level; name: sheet.texts + "LevelText" }

    Guard { id: guard; parent: sheet; width: Window.width; height: sheet.height; x: Math.round((sheet.width - width) / 2) }

    // Built anew for each node, since not all have the same readings.
    Repeater {
        model: [sheet.texts]
        Column {
            id: body

            required property string modelData

            width: parent.width
            spacing: 8 * Theme.unit

            Reading { id: lines; name: body.modelData + "BonusLines" }
            Repeater {
                model: Number(lines.value)
                BonusLine { required property int index; bonus: body.modelData + "Bonus" + (index + 1); tones: sheet.tones }
            }
            Prose { reading: body.modelData + "DescText"; visible: text; width: parent.width }
            Entry { name: "Price"; reading: body.modelData + "ClosedCostText"; air: 0 }
        }
    }
    foot: Repeater {
        model: [sheet.node]
        Loader {
            id: offer

            required property string modelData

            active: forSale.value
            width: parent.width
            sourceComponent: PriceButton {
                label: "BUY"
                price: asked + " MP"
                tap: "LoopModifiers.Buy" + offer.modelData
                wide: true
                main: true
                tones: sheet.tones
                height: 48 * Theme.unit
            }

            Reading { id: forSale; name: "LoopModifiers." + offer.modelData + "ForSale" }
        }
    }
}
