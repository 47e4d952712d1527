import QtQuick
import Quorbs

AccountForm {
    fields: [
        { name: "E-MAIL", of: "LoginEmail", kind: Field.Address },
        { name: "PASSWORD", of: "LoginPassword", kind: Field.Secret }
    ]
    status: "SkyvaultManager.LoginStatusText"
    waiting: "SkyvaultManager.LoginLoadingCircle"
    text: "LOG IN"
    tap: "SkyvaultManager.Login"

    TextButton {
        text: "FORGOTTEN THE PASSWORD?"
        look: Button.Plain
        visible: !onThisDevice.value
        tap: "NavigationManager.OpenResetPasswordMenu"
        width: parent.width
        Reading { id: onThisDevice; name: "SkyvaultManager.IsOnThisDevice" }
    }
}
