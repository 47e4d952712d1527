import QtQuick
import Quorbs

AccountForm {
    fields: [{ name: "E-MAIL OF YOUR ACCOUNT", of: "ResetPassword", kind: Field.Address }]
    status: "SkyvaultManager.ResetPasswordStatusText"
    waiting: "SkyvaultManager.ResetPasswordLoadingCircle"
    text: "SEND THE LINK"
    tap: "SkyvaultManager.PasswordReset"

    Prose {
        text: "You get an e-mail with a link to a page where you choose a new password."
        color: Theme.quiet
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
}
