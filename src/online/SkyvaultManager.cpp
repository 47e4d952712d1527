#include "online/SkyvaultManager.h"

#include "Game.h"

#include <fmt/core.h>
#include <utility>

namespace {

constexpr double pingSeconds = 3600, closingSeconds = 1.5;

// clang-format off
constexpr struct {
    const char *status, *circle, *place;
} deskNames[] = {
    {"RegisterStatusText",      "RegisterLoadingCircle",      "RegisterMenu"},
    {"LoginStatusText",         "LoginLoadingCircle",         "LoginMenu"},
    {"ResetPasswordStatusText", "ResetPasswordLoadingCircle", "ResetPasswordMenu"},
    {"LogOutStatusText",        "SignoutLoadingCircle",       "LogOutMenu"},
    {"CloudSaveStatusText",     "LoadingCircleSave",          "CloudSavePanel"},
    {"CloudLoadStatusText",     "LoadingCircleLoad",          "CloudLoadPanel"},
};
// clang-format on

}

SkyvaultManager::SkyvaultManager(Game& game) : Component(game) {
    const auto show = game.readings.Under("SkyvaultManager.");
    for (int desk = 0; desk < desks; ++desk) {
        const auto& [status, circle, place] = deskNames[desk];
        show(status, [this, desk] { return at[desk].text; });
        show(fmt::format("{}IsLast", status), [this, desk] { return at[desk].closes; });
        show(circle, [this, desk] { return at[desk].busy; });
    }
    show("LoggedIn", [this] { return this->game.backEnd.HasSession(); });
    show("UserName", [this] { return MM.Username; });
    show("IsOnThisDevice", [this] { return this->game.backEnd.IsOnThisDevice(); });
    DeclareLinks();
}

void SkyvaultManager::DeclareLinks() {
    game.tuning("SkyvaultManager.CreateAccountReward", CreateAccountReward);
    game.tuning("SkyvaultManager.CheckOutGamesReward", CheckOutGamesReward);
    game.tuning("SkyvaultManager.TalkToDiscordReward", TalkToDiscordReward);

    // What has been earned shows no reward any more.
    const auto link = [this](const std::string& name, const std::string& address, bool* given, int* reward) {
        game.taps("SkyvaultManager." + name, [=, this] {
            game.platform.openLink(address);
            if (given)
                Reward(*given, *reward);
        });
        game.readings("SkyvaultManager." + name + "Link", [address] { return !address.empty(); });
        game.readings("SkyvaultManager." + name + "Reward", [=] { return given && !*given ? std::to_string(*reward) : ""; });
    };
    link("GoToOtherGames", game.settings.otherGamesAddress, &MM.CheckOutOtherGamesReward, &CheckOutGamesReward);
    link("GoToDiscord", game.settings.chatAddress, &MM.TalkToUsOnDiscordReward, &TalkToDiscordReward);
    link("GoToBrantel", game.settings.storeAddress, nullptr, nullptr);
    game.readings("SkyvaultManager.AccountReward",
                  [this] { return MM.AccountCreatedReward ? "" : std::to_string(CreateAccountReward); });
}

void SkyvaultManager::Reward(bool& given, int diamonds) {
    if (given)
        return;
    given = true;
    game.wallet.Reward(Gain::Diamonds, diamonds);
    game.saveSystem.SaveGame();
}

void SkyvaultManager::GiveAccountReward() {
    Reward(MM.AccountCreatedReward, CreateAccountReward);
}

// The session

std::shared_ptr<const ServiceReply> SkyvaultManager::RestoreSession() {
    const auto name = game.backEnd.Name();
    Follow(name, game.backEnd.Stored().token);
    return name.reply;
}

// A service that can't be reached says nothing about the session, and an old answer nothing about a new one.
Routine SkyvaultManager::Follow(Answer<std::string> name, std::string token) {
    co_await name.reply->done;
    if (!game.backEnd.HasSession() || token != game.backEnd.Stored().token)
        co_return;
    if (const auto known = name.Read())
        MM.Username = *known;
    if (name.reply->status != 401)
        co_return;
    game.platform.log("session is NOT valid, we should show the login form");
    game.backEnd.ForgetSession(true);
    game.events.Tell("You have been logged out of your account. Nothing is saved to the cloud now.", 8);
}

Routine SkyvaultManager::StartupLogin() {
    const auto session = RestoreSession();
    co_await session->done;
    if (session->status == 401)
        co_return;
    PingRoutine();
    StatusGetter();
    if (MM.AutoBackup) // visits may be shorter than its countdown
        game.cloudSave.BackUp();
}

Routine SkyvaultManager::PingRoutine() {
    for (;;) {
        co_await pingSeconds;
        PingCheck();
    }
}

// An operator can block an account.
Routine SkyvaultManager::StatusGetter() {
    const auto storage = game.backEnd.ReadStorage();
    co_await storage.reply->done;
    const auto entries = storage.Read();
    if (!entries || !PlayerStorage::IsBlocked(*entries) || IsBusy(LogOut))
        co_return;
    game.accounts.SignOut();
    ShowMessage(LogIn, "Unable to use account", 2);
    if (!game.navigationManager.Showing("LoginMenu"))
        game.events.Tell("Unable to use account. Nothing is saved to the cloud now.", 8);
}

// What the pages tell

void SkyvaultManager::Begin(Desk desk, const std::string& words) {
    at[desk].ending.Stop();
    at[desk].text = words;
    at[desk].afterwards.clear();
    at[desk].busy = true;
    at[desk].closes = false;
}

void SkyvaultManager::ShowMessage(Desk desk, const std::string& message, double seconds) {
    Begin(desk, message);
    at[desk].busy = false;
    at[desk].ending = EndMessage(desk, seconds);
}

void SkyvaultManager::ShowFailure(Desk desk, const std::string& message, double seconds, const ServiceReply& reply) {
    ShowMessage(desk, message, seconds);
    at[desk].afterwards = reply.status == 0 ? "The service can't be reached. Please try again later." : "";
}

void SkyvaultManager::ClosePanelAfterMessage(Desk desk, const std::string& message, std::function<void()> next) {
    ShowMessage(desk, message, closingSeconds);
    at[desk].closes = true;
    at[desk].next = std::move(next);
}

Routine SkyvaultManager::EndMessage(Desk desk, double seconds) {
    co_await seconds;
    const std::string place = deskNames[desk].place;
    if (std::exchange(at[desk].closes, false)) {
        const bool isInFront = game.navigationManager.Showing(place);
        game.navigationManager.Close(place);
        if (isInFront && at[desk].next)
            at[desk].next();
    }
    at[desk].text = at[desk].afterwards;
    while (!at[desk].text.empty() && game.navigationManager.IsWithin(place))
        co_await nextFrame;
    at[desk].text.clear();
}
