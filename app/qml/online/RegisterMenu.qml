import QtQuick
import Quorbs

AccountForm {
    fields: [
        { name: "PLAYER NAME", of: "RegisterUsername" },
        { name: "E-MAIL", of: "RegisterEmail", kind: Field.Address },
        { name: "PASSWORD", of: "RegisterPassword", kind: Field.Secret },
        { name: "PASSWORD AGAIN", of: "RegisterPasswordConfirm", kind: Field.Secret }
    ]
    status: "SkyvaultManager.RegisterStatusText"
    waiting: "SkyvaultManager.RegisterLoadingCircle"
    text: "CREATE ACCOUNT"
    tap: "SkyvaultManager.CreateAccount"

    TextButton { text: "I HAVE AN ACCOUNT"; look: Button.Plain; tap: "NavigationManager.OpenLoginMenu"; width: parent.width }
}
