import QtQuick
import Quorbs

// The balance and the clock of the game, and around them what opens with the player's first level.
Item {
    id: area

    height: 116 * Theme.unit
    Component.onCompleted: Landmarks.quorbs = quorbs

    Item {
        id: extras
        visible: open.value
        anchors.fill: parent
        Reading { id: open; name: "UnlockHandler.PlayerLevelBox" }

        Badge {
            id: level
            reading: "TextHandler.PlayerLevelText"
            filledBy: "PlayerManager.XPFill"
            tone: touch.containsMouse ? Theme.player.bright : Theme.player.lit
            bright: Theme.player.bright
            size: 17
            width: 52 * Theme.unit; height: 56 * Theme.unit
            x: 16 * Theme.unit; y: 4 * Theme.unit
        }
        Mark { of: "PlayerMenu"; sign: level }
        Caption {
            text: "LEVEL"
            anchors { horizontalCenter: level.horizontalCenter; top: level.bottom; topMargin: 2 * Theme.unit }
        }
        Touch {
            id: touch
            anchors.fill: undefined
            width: 84 * Theme.unit; height: 80 * Theme.unit
            onClicked: Ui.tap("NavigationManager.OpenPlayerMenu")
        }
        Column {
            anchors { right: parent.right; rightMargin: 8 * Theme.unit }
            y: -4 * Theme.unit
            Premium { reading: "TextHandler.PlayerDiamondsText"; name: "DIAMONDS"; picture: "diamond"; shop: "InsideDiamondShopMenu" }
            Premium { reading: "TextHandler.PlayerTokensText"; name: "TOKENS"; picture: "token"; shop: "TokenShop" }
        }
    }

    QuorbsHero {
        id: quorbs
        answersTo: Landmarks.arrivals
        width: area.width - (extras.visible ? 184 : 24) * Theme.unit
        rest: Qt.tint(Theme.ink, Qt.alpha(tone, enabled ? light.value : 0))
        Reading { id: light; name: "TickHandler.BalanceLight" }
    }

    Bar {
        id: tick
        reading: "TickHandler.TickFill"
        anchors { left: parent.left; right: parent.right; margins: 12 * Theme.unit }
        y: 84 * Theme.unit
    }
    Caption {
        id: tickLength
        reading: "TextHandler.TickText"
        anchors { left: tick.left; top: tick.bottom; topMargin: 8 * Theme.unit }
    }
    Picture {
        visible: offline.value
        name: "offline"
        tone: Theme.alert
        width: 16 * Theme.unit; height: width
        anchors { left: tickLength.right; leftMargin: 12 * Theme.unit; verticalCenter: tickLength.verticalCenter }
        Reading { id: offline; name: "OfflineManager.ConnectionImageOff" }
    }
    IconButton {
        visible: someCollapsed.value
        text: "EXPAND ALL"
        picture: "expand"
        tap: "StartGameSetter.MaximizeAllGenerators"
        anchors {
            right: automation.visible ? automation.left : tick.right; rightMargin: automation.visible ? 12 * Theme.unit : 0
            top: tick.bottom; topMargin: 8 * Theme.unit
        }
        Reading { id: someCollapsed; name: "StartGameSetter.AnyMinimized" }
    }
    // The main switch of the automations
    Item {
        id: automation

        readonly property bool on: status.value
        readonly property color tone: on ? Theme.green.bright : Theme.quiet

        visible: !closed.value
        width: 56 * Theme.unit; height: 44 * Theme.unit
        anchors { right: tick.right; bottom: parent.bottom }

        Reading { id: closed; name: "UnlockHandler.AutomationOverlay" }
        Reading { id: status; name: "AutomationManager.IsOn" }

        Rectangle {
            width: parent.width; height: 20 * Theme.unit
            y: parent.height - height - 4 * Theme.unit
            radius: height / 2
            color: automation.on ? (press.containsMouse ? Theme.green.lit : Theme.green.deep) : press.containsMouse ? Theme.raised : Theme.low
            border { width: Theme.line; color: automation.tone }
            Row {
                spacing: 4 * Theme.unit
                x: Math.round((parent.width - width) / 2)
                anchors.verticalCenter: parent.verticalCenter
                Picture { name: "automation"; tone: automation.tone; width: 12 * Theme.unit; height: width }
                Caption { reading: "AutomationManager.AutomationStatusText"; color: automation.tone; font { bold: true; letterSpacing: Theme.unit } }
            }
        }
        Touch { id: press; onClicked: Ui.tap("AutomationManager.ToggleAutomation") }
    }

    // A balance that leads to where it is spent.
    component Premium: Item {
        id: premium

        property alias reading: balance.reading
        property alias name: balance.name
        property alias picture: balance.picture
        property string shop

        width: 80 * Theme.unit; height: 44 * Theme.unit

        Reading { id: closed; name: "NavigationManager." + premium.shop + "Closed" }

        Rectangle {
            visible: way.containsMouse
            anchors { fill: parent; topMargin: 4 * Theme.unit; bottomMargin: 4 * Theme.unit }
            radius: 8 * Theme.unit
            color: way.pressed ? Theme.raisedEdge : Theme.raised
        }
        Balance { id: balance; y: 8 * Theme.unit; width: parent.width }
        Touch { id: way; visible: !closed.value; onClicked: Ui.tap("NavigationManager.Open" + premium.shop) }
    }
}
