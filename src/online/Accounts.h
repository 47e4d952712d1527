#pragma once

#include "online/SkyvaultManager.h"

#include <array>
#include <string>

// The forms with which the player creates an account, logs in, asks for a new password and logs out. What is typed lives here
// until it has been used or its page is left, and is written nowhere.
class Accounts : public Component {
public:
    explicit Accounts(Game& game);

    Routine CreateAccountEnum();
    Routine LoginEnum();
    Routine PasswordReset();
    Routine SignOut();

private:
    enum Field {
        RegisterUsername,
        RegisterEmail,
        RegisterPassword,
        RegisterPasswordConfirm,
        LoginEmail,
        LoginPassword,
        ResetPassword,
        fields
    };

    void AccountCreationNavigationCheck();
    void ResetDataOnNewAccountWarning();
    void Clear(Field first, Field last);
    void Object(SkyvaultManager::Desk desk, Field field, const std::string& words);
    bool Objects(const std::string& name);

    std::array<std::string, fields> typed;
    int wrong = fields; // the field that was last objected to, until it is changed
    int objections = 0;
    std::string objection;
    bool passwordsShown = false;
    bool IAccept = false;
};
