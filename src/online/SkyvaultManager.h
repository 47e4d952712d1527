#pragma once

#include "mechanisms/Component.h"
#include "online/BackEnd.h"

#include <array>
#include <functional>

// The player's session at the back-end service, what the online pages tell of their requests, and the links to the pages of
// the game's maker. An account is optional: all of the game can be played without one.
class SkyvaultManager : public Component {
public:
    explicit SkyvaultManager(Game& game);

    void Start() { StartupLogin(); }
    void PingCheck() { RestoreSession(); }

    // Each page that asks something of the service has a line for words and a sign that it waits.
    enum Desk { Register, LogIn, ResetPassword, LogOut, CloudSave, CloudLoad, desks };
    void Begin(Desk desk, const std::string& words);                         // shown until it is told how it went
    void ShowMessage(Desk desk, const std::string& message, double seconds); // and it no longer waits
    void ShowFailure(Desk desk, const std::string& message, double seconds, const ServiceReply& reply);  // and what it means
    void ClosePanelAfterMessage(Desk desk, const std::string& message, std::function<void()> next = {}); // if it is still there
    bool IsBusy(Desk desk) const { return at[desk].busy || at[desk].closes; }

    // Asks whether there is a session, and with whom. Status 401 says that there is none.
    std::shared_ptr<const ServiceReply> RestoreSession();
    Routine StatusGetter();

    void GiveAccountReward();

private:
    struct Line {
        std::string text, afterwards;
        bool busy = false;
        bool closes = false; // its page, after these words
        std::function<void()> next;
        Routine ending;
    };
    Routine EndMessage(Desk desk, double seconds);
    Routine Follow(Answer<std::string> name, std::string token);
    Routine StartupLogin();
    Routine PingRoutine();

    void DeclareLinks();
    void Reward(bool& given, int diamonds);

    int CreateAccountReward = 1000;
    int CheckOutGamesReward = 150;
    int TalkToDiscordReward = 150;

    std::array<Line, desks> at;
};
