import QtQuick
import Quorbs

// The modifier tree, as wide as the window, with the mod points above it and its tools below. It stays in use beside its sheet.
Page {
    id: page

    readonly property bool hasSheet: TreeSight.covered > 0

    worksBesideSheet: true

    Reading { id: selected; name: "LoopModifiers.Selected" }
    Reading { id: levels; name: "TextHandler.TotalLoopModsPurchasedText" }
    Reading { id: hint; name: "LoopModifiers.FirstStepText" }
    Reading { id: outlined; name: "ButtonRecoloring.CostIndicatorsAreOn" }
    Reading { id: branch; name: "LoopModifiers.LM" + map.middle + "Branch" }

    TreeMap {
        id: map
        width: Window.width; height: parent.height
        x: Math.round((parent.width - width) / 2)
        above: balance.height
        below: page.hasSheet ? TreeSight.covered : height - tools.y
        selected: page.hasSheet ? selected.value : ""
    }

    Card {
        id: balance
        x: 12 * Theme.unit
        width: 136 * Theme.unit; height: 52 * Theme.unit
        answersTo: points.answersTo
        tone: page.tones.bright
        Component.onCompleted: Landmarks.modPoints = balance

        TouchArea { anchors.fill: parent }
        Caption { text: "MOD POINTS"; color: page.tones.bright; x: points.x; y: 6 * Theme.unit }
        Figure {
            id: points
            reading: "TextHandler.PlayerModPointsText"
            answersTo: text + Landmarks.arrivals
            size: 28
            tone: page.tones.bright
            x: 12 * Theme.unit; y: 16 * Theme.unit
            width: parent.width - 2 * x; height: 32 * Theme.unit
        }
    }
    Way {
        visible: !page.hasSheet
        to: "StatOverview"
        detail: Several.of(levels.value, "LEVEL")
        width: 176 * Theme.unit; height: balance.height
        x: parent.width - width - balance.x
    }

    // Points at the root until it is bought.
    Button {
        readonly property real root: Math.round(page.width / 2 - TreeSight.centre.x * map.zoom)

        visible: hint.value && !page.hasSheet && y > balance.height && root > 24 * Theme.unit && root < parent.width - 24 * Theme.unit
        look: rootPayable.value ? Button.Lit : Button.Plain
        calls: look === Button.Lit
        tap: "LoopModifiers.OpenLM0ToolTip"
        tones: page.tones
        width: (look === Button.Lit ? 208 : 252) * Theme.unit; height: Math.max(44 * Theme.unit, words.height + 16 * Theme.unit)
        x: Math.max(0, Math.min(parent.width - width, Math.round(root - width / 2)))
        y: Math.round(map.height / 2 - map.centre.y * map.zoom - height - (map.overview ? 28 : 44) * Theme.unit)

        Reading { id: rootPayable; name: "ButtonRecoloring.LM0Button" }
        Prose { id: words; text: hint.value; width: parent.width - 16 * Theme.unit; horizontalAlignment: Text.AlignHCenter; anchors.centerIn: parent }
        Picture {
            name: "expand"
            tone: parent.look === Button.Lit ? page.tones.bright : Theme.quiet
            width: 24 * Theme.unit; height: width
            x: parent.root - parent.x - width / 2; y: parent.height - 4 * Theme.unit
        }
    }

    Item {
        id: tools

        visible: !page.hasSheet
        x: balance.x; y: parent.height - height - 8 * Theme.unit
        width: parent.width - 2 * x; height: 44 * Theme.unit

        Tool {
            tap: "ButtonRecoloring.ToggleLMCostIndicators"
            Label { text: "OUTLINES"; color: Theme.quiet; height: 28 * Theme.unit }
            Label { reading: "ButtonRecoloring.CostIndicatorText"; size: 12; color: outlined.value ? page.tones.bright : Theme.ink; y: 8 * Theme.unit }
        }
        Card {
            visible: outlined.value
            x: 68 * Theme.unit; y: -height - 8 * Theme.unit
            width: parent.width - 2 * x; height: 24 * Theme.unit
            radius: height / 2
            ColouredWords {
                text: styled("You can pay <color=#32F853>twice</color> · <color=#F3F832>once</color> · <color=#FF6B6B>not yet</color>")
                lineHeight: 1
                anchors.centerIn: parent
            }
        }
        Tool {
            tap: "ZoomHandler.PerkTreeZoom"
            x: parent.width - width
            Label { reading: "ZoomHandler.ZoomButtonText"; size: 12; leftPadding: 8 * Theme.unit; rightPadding: leftPadding; wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize }
        }
        Row {
            spacing: 4 * Theme.unit
            Branch { head: "0"; text: "ROOT" }
            Branch { head: "1"; text: "OUTPUT" }
            Branch { head: "4"; text: "MARKS" }
            Branch { head: "9"; text: "LOOPS" }
            Branch { head: "14"; text: "TIME" }
        }
        Guard { y: -24 * Theme.unit; width: parent.width; height: parent.height - y } // the reset's yes stood here
    }

    component Tool: Button {
        look: Button.Plain
        width: 64 * Theme.unit; height: 44 * Theme.unit
        y: -height - 8 * Theme.unit
    }
    component Label: Words {
        size: 10
        font.bold: true
        width: parent.width; height: parent.height
        horizontalAlignment: Text.AlignHCenter
    }
    component Branch: Option {
        id: tab

        property string head

        size: 10
        tones: page.tones
        current: branch.value === head
        width: Math.floor((tools.width - 16 * Theme.unit) / 5)
        onChosen: map.goTo(next.value)

        Reading { id: next; name: tab.head && "LoopModifiers.Branch" + tab.head + "Next" }
        Mark { reading: tab.head && "LoopModifiers.Branch" + tab.head + "Payable" }
    }
}
