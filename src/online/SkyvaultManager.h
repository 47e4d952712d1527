#pragma once

#include "mechanisms/Component.h"

#include <array>

// The player's session at the back-end service, what the online pages tell of their requests, and the links to the pages of
// the game's maker. An account is optional: all of the game can be played without one.
class SkyvaultManager : public Component {
public:
    explicit SkyvaultManager(Game& game);

    void Start();
    Routine PingCheck();

    // Each page that asks something of the service has a line for words and a sign that it waits.
    enum Desk { Register, LogIn, ResetPassword, LogOut, CloudSave, CloudLoad, desks };
    void Begin(Desk desk, const std::string& words);                         // shown until it is told how it went
    void ShowMessage(Desk desk, const std::string& message, double seconds); // and it no longer waits
    void ClosePanelAfterMessage(Desk desk, const std::string& message, double seconds = 1.5);
    bool IsBusy(Desk desk) const { return at[desk].busy || at[desk].closes; }

    // Whether there is a session, and with whom. Only what the service says changes it.
    struct Restored {
        bool done = false;
        int status = 0; // 200: the session goes on; 401: there is none
    };
    std::shared_ptr<const Restored> RestoreSession();
    void SetLoggedInObjects() { loggedIn = true; }
    void SetLoggedOutObjects() { loggedIn = false; }
    bool LoggedIn() const { return loggedIn; }
    Routine StatusGetter(Desk desk);

    void GiveAccountReward();

private:
    struct Line {
        std::string text;
        bool busy = false;
        bool closes = false; // its page, after these words
        Routine ending;
    };
    Routine EndMessage(Desk desk, double seconds);
    Routine Restore(std::shared_ptr<Restored> result);
    Routine StartupLogin();
    Routine PingRoutine();

    void DeclareLinks();
    void Reward(bool& given, int diamonds);

    int CreateAccountReward = 1000;
    int CheckOutGamesReward = 150;
    int TalkToDiscordReward = 150;

    std::array<Line, desks> at;
    bool loggedIn = false;
};
