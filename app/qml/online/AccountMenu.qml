import QtQuick
import Quorbs

// The player's account, or what one is good for, and the links to the game's maker.
Page {
    Reading { id: loggedIn; name: "SkyvaultManager.LoggedIn" }
    Reading { id: onThisDevice; name: "SkyvaultManager.IsOnThisDevice" }
    Reading { id: reward; name: "SkyvaultManager.AccountReward" }

    Scroll {
        anchors { fill: parent; topMargin: 8 * Theme.unit }

        Group {
            Column {
                width: parent.width
                topPadding: 8 * Theme.unit; bottomPadding: topPadding
                spacing: 8 * Theme.unit
                Caption { text: loggedIn.value ? "LOGGED IN AS" : "WITH AN ACCOUNT"; color: Theme.home.bright }
                Words { visible: loggedIn.value; reading: "SkyvaultManager.UserName"; size: 28; font.bold: true; width: parent.width }
                Prose {
                    visible: !loggedIn.value
                    text: onThisDevice.value ? "You can keep a copy of your game and see your scores on the leaderboards."
                        : "You can save your game to the cloud, where it outlasts a lost phone, and see how you stand on the leaderboards."
                    width: parent.width
                }
                Prose { visible: onThisDevice.value; text: "Accounts, saves and scores are kept on this device only."; width: parent.width }
                Row {
                    visible: !loggedIn.value && reward.value
                    spacing: 8 * Theme.unit
                    RewardAmount { id: gift; sign: "diamond"; text: "+" + reward.value; room: 100 * Theme.unit }
                    Prose { text: "for your first one"; height: gift.height }
                }
            }
        }
        Way { visible: loggedIn.value; to: "CloudMenu"; detail: "TO LOAD YOUR GAME OR SAVE IT"; width: parent.width }
        Way { visible: loggedIn.value && !onThisDevice.value; to: "ResetPasswordMenu"; detail: "BY E-MAIL"; width: parent.width }
        Way { visible: loggedIn.value; to: "LogOutMenu"; width: parent.width }
        OutsideLink { to: "GoToDiscord"; text: "CHAT WITH PLAYERS"; width: parent.width }
        OutsideLink { to: "GoToOtherGames"; text: "OUR OTHER GAMES"; width: parent.width }
        OutsideLink { to: "GoToBrantel"; text: "QUORBS IN THE STORE"; width: parent.width }
        foot: Pair {
            visible: !loggedIn.value
            layoutDirection: reward.value ? Qt.LeftToRight : Qt.RightToLeft // who has had an account has one
            TextButton { text: "LOG IN"; main: !reward.value; look: main ? Button.Lit : Button.Plain; tap: "NavigationManager.OpenLoginMenu"; width: parent.half; height: 56 * Theme.unit }
            TextButton { text: "CREATE ACCOUNT"; main: reward.value; look: main ? Button.Lit : Button.Plain; tap: "SkyvaultManager.AccountCreationNavigationCheck"; width: parent.half; height: 56 * Theme.unit }
        }
    }
}
