#include "online/Accounts.h"

#include "Game.h"
#include "online/UserNames.h"

#include <fmt/core.h>

namespace {

constexpr int longestName = 20, shortestPassword = 8;

}

Accounts::Accounts(Game& game) : Component(game) {
    auto& places = game.navigationManager;
    places.Declare({.name = "AccountMenu",
                    .in = [this] { return MM.StartPressed ? "NavConsole" : "Title"; },
                    .title = "ACCOUNT",
                    .sign = "account",
                    .opened = [this](int) { this->game.skyvaultManager.PingCheck(); }});
    places.Declare({.name = "RegisterMenu", .in = "AccountMenu", .title = "CREATE ACCOUNT", .left = [this](int) {
                        Clear(RegisterUsername, RegisterPasswordConfirm);
                    }});
    places.Declare(
        {.name = "LoginMenu", .in = "AccountMenu", .title = "LOG IN", .left = [this](int) { Clear(LoginEmail, LoginPassword); }});
    places.Declare({.name = "ResetPasswordMenu",
                    .in = [this] { return this->game.backEnd.HasSession() ? "AccountMenu" : "LoginMenu"; },
                    .title = "NEW PASSWORD",
                    .opened = [this](int) { typed[ResetPassword] = typed[LoginEmail]; },
                    .left = [this](int) { Clear(ResetPassword, ResetPassword); }});
    places.Declare({.name = "LogOutMenu", .kind = Place::Sheet, .in = "AccountMenu", .title = "LOG OUT"});
    places.Declare(
        {.name = "NewAccountWarning", .kind = Place::Sheet, .in = "AccountMenu", .title = "A NEW GAME", .opened = [this](int) {
             IAccept = false;
         }});

    const Ids names = Ids::Words({"RegisterUsername", "RegisterEmail", "RegisterPassword", "RegisterPasswordConfirm", "LoginEmail",
                                  "LoginPassword", "ResetPassword"});
    game.inputs("SkyvaultManager.{}", names, [this](int name, const std::string& text) {
        typed[name - 1] = text;
        if (wrong == name - 1)
            wrong = fields;
    });
    game.readings("SkyvaultManager.{}", names, [this](int name) { return typed[name - 1]; });
    game.readings("SkyvaultManager.{}ObjectionNumber", names, // or 0; each new one counts, so that it is noticed
                  [this](int name) { return wrong == name - 1 ? objections : 0; });
    game.readings("SkyvaultManager.Objection", [this] { return objection; });
    game.readings("SkyvaultManager.PasswordsShown", [this] { return passwordsShown; });
    game.readings("SkyvaultManager.IAcceptReset", [this] { return IAccept; });

    game.taps("SkyvaultManager.AccountCreationNavigationCheck", [this] { AccountCreationNavigationCheck(); });
    game.taps("SkyvaultManager.GetToggle", [this] { IAccept = !IAccept; });
    game.taps("SkyvaultManager.ResetDataOnNewAccountWarning", [this] { ResetDataOnNewAccountWarning(); });
    game.taps("SkyvaultManager.CreateAccount", [this] { CreateAccountEnum(); });
    game.taps("SkyvaultManager.Login", [this] { LoginEnum(); });
    game.taps("SkyvaultManager.PasswordReset", [this] { PasswordReset(); });
    game.taps("SkyvaultManager.SignOut", [this] { SignOut(); });
    game.taps("SkyvaultManager.ShowPassword", [this] { passwordsShown = !passwordsShown; });
}

void Accounts::Clear(Field first, Field last) {
    for (int field = first; field <= last; ++field)
        typed[field].clear();
    wrong = fields;
    passwordsShown = false;
}

// One game is rewarded for one account, so another account at the same service begins with another game; but nobody gives up his
// game for an account that the service has lost.
void Accounts::AccountCreationNavigationCheck() {
    const bool isAnother = MM.AccountCreatedReward && game.backEnd.Stored().player != 0 && !game.backEnd.Stored().refused;
    game.navigationManager.Open(isAnother ? "NewAccountWarning" : "RegisterMenu");
}

void Accounts::ResetDataOnNewAccountWarning() {
    if (!IAccept)
        return;
    game.saveSystem.HardReset();
    game.saveSystem.CheckEverythingOnLoad();
    game.saveSystem.SaveGame();
    game.navigationManager.Open("RegisterMenu");
}

// Told at the field, and not on the page's line.
void Accounts::Object(SkyvaultManager::Desk desk, Field field, const std::string& words) {
    wrong = field;
    objection = words;
    ++objections;
    game.skyvaultManager.ShowMessage(desk, "", 0);
}

// The first objection is told.
bool Accounts::Objects(const std::string& name) {
    const std::string& password = typed[RegisterPassword];
    const bool isRefused =
        HasOneOf(game.settings.reservedNames, name) || HasOneOf(game.settings.badWords, name) || IsOffensive(name);
    const struct {
        bool refused;
        const char* message;
        Field field;
    } tests[] = {
        {isRefused, "Username not allowed", RegisterUsername},
        {HasSpecialChars(name), "Only letters or digits allowed", RegisterUsername},
        {password != typed[RegisterPasswordConfirm], "Passwords do not Match.", RegisterPasswordConfirm},
        {name.empty(), "Enter Username", RegisterUsername},
        {name.find(' ') != name.npos, "White spaces not allowed", RegisterUsername},
        {Length(name) > longestName, "Max 20 characters for username", RegisterUsername},
        {Length(password) < shortestPassword, "Password too short! (Min. 8)", RegisterPassword},
    };
    for (const auto& test : tests)
        if (test.refused) {
            Object(SkyvaultManager::Register, test.field, test.message);
            return true;
        }
    return false;
}

Routine Accounts::CreateAccountEnum() {
    constexpr auto desk = SkyvaultManager::Register;
    SkyvaultManager& skyvault = game.skyvaultManager;
    const std::string email = Trimmed(typed[RegisterEmail]), name = Trimmed(typed[RegisterUsername]);
    const std::string password = typed[RegisterPassword];
    if (skyvault.IsBusy(desk) || Objects(name))
        co_return;

    skyvault.Begin(desk, "Registering User: " + name + "...");
    const auto signUp = game.backEnd.SignUp(email, password, name);
    co_await signUp.reply->done;
    if (!signUp.Good()) {
        game.platform.log(fmt::format("WhiteLabel Signup Failed: {}", signUp.reply->status));
        const bool known = signUp.Says("user with that email already exists");
        const std::string message = known ? "A user with that email already exists" : "Error signing up: " + name;
        const bool isTheAddress = known || signUp.Says("no e-mail address");
        if (isTheAddress && Trimmed(typed[RegisterEmail]) == email) // it may be another one by now
            Object(desk, RegisterEmail, known ? message : "This is no e-mail address");
        else
            skyvault.ShowFailure(desk, message, 1, *signUp.reply);
        co_return;
    }
    MM.Username = name;
    skyvault.GiveAccountReward();
    Clear(RegisterUsername, RegisterPasswordConfirm);

    const auto login = game.backEnd.Login(email, password);
    co_await login.reply->done;
    const auto session = login.Read();
    if (!session) {
        skyvault.ShowFailure(desk, "Could not log in", 1, *login.reply);
        co_return;
    }
    game.backEnd.BeginSession(*session);
    game.playerStorage.CreateOrUpdateKeyValue();
    skyvault.ClosePanelAfterMessage(desk, "Registered and logged in!");
    MM.AutoBackup = true;
    game.cloudSave.CheckAutoBackupButton();
    game.saveSystem.SaveGame();
    game.cloudSave.BackUp();
}

Routine Accounts::LoginEnum() {
    constexpr auto desk = SkyvaultManager::LogIn;
    SkyvaultManager& skyvault = game.skyvaultManager;
    if (skyvault.IsBusy(desk))
        co_return;
    skyvault.Begin(desk, "");
    const auto login = game.backEnd.Login(typed[LoginEmail], typed[LoginPassword]);
    co_await login.reply->done;
    const auto session = login.Read();
    if (!session) {
        const bool answered = login.reply->status != 0;
        if (login.Says("wrong email/password"))
            Object(desk, LoginPassword, "Wrong email/password!");
        else if (answered && login.Says("too many requests"))
            skyvault.ShowMessage(desk, "You're doing that too fast! Try again in a moment", 3);
        else if (answered)
            skyvault.ShowMessage(desk, "Something went wrong!", 3);
        else
            skyvault.ShowFailure(desk, "Can't connect", 2, *login.reply);
        co_return;
    }
    game.backEnd.BeginSession(*session);
    MM.Username = session->name;
    Clear(LoginEmail, LoginPassword);

    // Whoever has a game elsewhere has come for it.
    const auto files = game.backEnd.ListFiles();
    co_await files.reply->done;
    const auto copies = files.Read();
    const bool hasAnother = copies && !game.cloudSave.Knows(*copies);
    skyvault.ClosePanelAfterMessage(desk, "Logged in " + session->name + "!", [this, hasAnother] {
        if (hasAnother)
            game.cloudSave.OfferLoad();
    });
    skyvault.StatusGetter();
}

Routine Accounts::PasswordReset() {
    constexpr auto desk = SkyvaultManager::ResetPassword;
    SkyvaultManager& skyvault = game.skyvaultManager;
    if (skyvault.IsBusy(desk))
        co_return;
    skyvault.Begin(desk, "");
    const auto asked = game.backEnd.AskForReset(Trimmed(typed[ResetPassword]));
    co_await asked.reply->done;
    if (asked.Good()) {
        Clear(ResetPassword, ResetPassword);
        skyvault.ShowMessage(desk, "Done! Check your email!", 3);
    } else if (asked.Says("sends no mail"))
        skyvault.ShowMessage(desk, "This service can't send emails", 3);
    else if (asked.Says("no such account"))
        Object(desk, ResetPassword, "No account has this address");
    else if (asked.Says("no e-mail address"))
        Object(desk, ResetPassword, "This is no e-mail address");
    else
        skyvault.ShowFailure(desk, "Something went wrong!", 1, *asked.reply);
}

// A session that the service no longer knows has ended too.
Routine Accounts::SignOut() {
    constexpr auto desk = SkyvaultManager::LogOut;
    SkyvaultManager& skyvault = game.skyvaultManager;
    if (skyvault.IsBusy(desk))
        co_return;
    skyvault.Begin(desk, "");
    const auto end = game.backEnd.Logout();
    co_await end.reply->done;
    if (!end.Good() && end.reply->status != 401) {
        skyvault.ShowFailure(desk, "Something went wrong!", 1, *end.reply);
        co_return;
    }
    game.backEnd.ForgetSession(end.reply->status == 401);
    MM.Username = "Unknown";
    skyvault.ClosePanelAfterMessage(desk, "Logged out!!");
}
