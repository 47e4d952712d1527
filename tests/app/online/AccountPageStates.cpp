#include "Pages.h"

namespace {

const std::string outside = "serviceAddress = https://example.org\notherGamesAddress = https://example.org\n"
                            "chatAddress = https://example.org\nstoreAddress = https://example.org\n";
const std::string longAddress = std::string(64, 'w') + "@" + std::string(180, 'm') + ".example";

void Rewarded(MasterManager& MM) {
    Largest(MM);
    MM.AccountCreatedReward = MM.TalkToUsOnDiscordReward = MM.CheckOutOtherGamesReward = true;
}

void Title(Game& game) {
    game.navigationManager.Open("Title");
}

void FromTheTitle(Game& game) {
    Title(game);
    game.navigationManager.Open("AccountMenu");
}

void SessionEnded(Game& game) {
    game.backEnd.BeginSession({.token = "a token", .player = 1, .name = "Ann"});
    game.skyvaultManager.PingCheck();
    Title(game);
}

std::function<void(Game&)> LoggedIn(const std::string& place) {
    return [=](Game& game) {
        game.backEnd.BeginSession({.token = "a token", .player = 1, .name = game.state.Username});
        Open(place)(game);
    };
}

std::function<void(Game&)> Typed(const std::string& place, const std::map<std::string, std::string>& texts,
                                 const std::string& tap = {}) {
    return [=](Game& game) {
        Open(place)(game);
        for (const auto& [name, text] : texts)
            game.Type("SkyvaultManager." + name, text);
        if (!tap.empty())
            game.Tap("SkyvaultManager." + tap);
    };
}

const auto filled = Typed("RegisterMenu", {{"RegisterUsername", std::string(20, 'W')},
                                           {"RegisterEmail", longAddress},
                                           {"RegisterPassword", std::string(60, 'W')},
                                           {"RegisterPasswordConfirm", std::string(60, 'W')}});

void Registering(Game& game) {
    filled(game);
    game.skyvaultManager.Begin(SkyvaultManager::Register, "Registering User: " + std::string(20, 'W') + "...");
}

void Readable(Game& game) {
    filled(game);
    if (!std::get<bool>(game.Read("SkyvaultManager.PasswordsShown")))
        game.Tap("SkyvaultManager.ShowPassword");
}

ServiceReply Refuse(const ServiceRequest&) {
    return {.done = true, .status = 401, .text = R"({"error":"wrong email/password"})"};
}

const PageState states[] = {
    {"title-online", New, Title, {}, outside},
    {"title-rewarded", Rewarded, Title, {}, outside},
    {"title-session-ended", Middle, SessionEnded, {}, outside, Refuse},
    {"account", Middle, Open("AccountMenu")},
    {"account-left", Rewarded, Open("AccountMenu"), {}, outside},
    {"account-online", Middle, Open("AccountMenu"), {}, outside},
    {"account-from-title", New, FromTheTitle, {}, outside},
    {"account-in", Largest, LoggedIn("AccountMenu")},
    {"account-in-online", Rewarded, LoggedIn("AccountMenu"), {}, outside},
    {"register", New, Open("RegisterMenu"), {}, outside},
    {"register-device", New, Open("RegisterMenu")},
    {"register-refused", Middle,
     Typed("RegisterMenu", {{"RegisterUsername", "Ann"}, {"RegisterPassword", "secret"}, {"RegisterPasswordConfirm", "Secret"}},
           "CreateAccount")},
    {"register-busy", Middle, Registering},
    {"register-readable", Middle, Readable},
    {"login", Middle, Open("LoginMenu")},
    {"login-online", Middle, Typed("LoginMenu", {{"LoginEmail", longAddress}, {"LoginPassword", "secret"}}, "Login"), {}, outside},
    {"login-refused",
     Middle,
     Typed("LoginMenu", {{"LoginEmail", "ann@example.org"}, {"LoginPassword", "secret"}}, "Login"),
     {},
     outside,
     Refuse},
    {"reset-password", Middle, Typed("ResetPasswordMenu", {{"ResetPassword", "ann@example.org"}}, "PasswordReset"), {}, outside},
    {"player-named", Largest, LoggedIn("PlayerMenu")},
    {"log-out", Middle, LoggedIn("LogOutMenu")},
    {"new-account", Rewarded, Open("NewAccountWarning")},
};

}

INSTANTIATE_TEST_SUITE_P(Accounts, Pages, testing::ValuesIn(states), NameOf);
