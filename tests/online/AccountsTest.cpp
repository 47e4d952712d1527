#include "OnlineTest.h"

using Reply = Service::Reply;

class AccountsTest : public OnlineTest {
protected:
    AccountsTest() { BeginTheFirstDay(); }

    // One call fails in the given way, all others are answered.
    void Fail(const std::string& path, const Reply& reply = {.status = 0, .body = {}}) {
        service.answer = [=](const ServiceRequest& request) { return request.path == path ? std::optional(reply) : std::nullopt; };
    }
    bool AllFieldsAreEmpty() const {
        return std::ranges::all_of(std::initializer_list<const char*>{"RegisterUsername", "RegisterEmail", "RegisterPassword",
                                                                      "RegisterPasswordConfirm", "LoginEmail", "LoginPassword",
                                                                      "ResetPassword"},
                                   [this](const char* field) { return Text(std::string("SkyvaultManager.") + field).empty(); });
    }
    std::string Status(const std::string& page) const { return Text("SkyvaultManager." + page + "StatusText"); }

    // What is told at a field, if it is to blame.
    std::string Objection(const std::string& field) const {
        const bool isWrong = std::get<double>(game.Read("SkyvaultManager." + field + "ObjectionNumber")) > 0;
        return isWrong ? Text("SkyvaultManager.Objection") : "";
    }
};

TEST_F(AccountsTest, ANewAccountIsRewardedAndLoggedIn) {
    const int before = MM.Diamonds;
    Register("Ann", "ann@example.org");
    EXPECT_EQ(Text("SkyvaultManager.RegisterStatusText"), "Registered and logged in!");
    EXPECT_TRUE(Flag("SkyvaultManager.LoggedIn"));
    EXPECT_EQ(MM.Username, "Ann");
    EXPECT_TRUE(MM.AutoBackup);
    EXPECT_GT(MM.Diamonds, before);
    Play(2);
    EXPECT_TRUE(game.navigationManager.Showing("AccountMenu"));
    EXPECT_EQ(service.Asked("/files/upload"), 1);
    Play(600);
    EXPECT_EQ(service.Asked("/files/upload"), 2); // by itself
}

// The account exists from the first step on: it keeps its reward, and a later login finds it with its name.
TEST_F(AccountsTest, ASignUpThatIsCutShortLeavesAnAccount) {
    const int before = MM.Diamonds;
    Fail("/login");
    Register("Ann", "ann@example.org");
    EXPECT_EQ(Status("Register"), "Could not log in");
    EXPECT_FALSE(LoggedIn());
    EXPECT_FALSE(Flag("SkyvaultManager.RegisterLoadingCircle"));
    EXPECT_TRUE(AllFieldsAreEmpty());
    EXPECT_GT(MM.Diamonds, before);
    EXPECT_EQ(NextRun()->state.Diamonds, MM.Diamonds);
    Play(2);
    EXPECT_TRUE(game.navigationManager.Showing("RegisterMenu"));

    const int rewarded = MM.Diamonds;
    service.answer = nullptr;
    MM.Username = "Unknown";
    LogIn("ann@example.org");
    EXPECT_EQ(Status("Login"), "Logged in Ann!");
    EXPECT_EQ(MM.Username, "Ann");
    EXPECT_EQ(MM.Diamonds, rewarded);
}

TEST_F(AccountsTest, ARefusedSignUpKeepsWhatWasTyped) {
    Register("Ann", "ann@example.org");
    LogOut();
    MM.AccountCreatedReward = false;
    const int before = MM.Diamonds;
    const auto refuse = [&](const std::string& email, const std::string& objection, const std::string& message) {
        Register("Bob", email);
        EXPECT_EQ(Objection("RegisterEmail"), objection);
        EXPECT_EQ(Status("Register"), message);
        EXPECT_EQ(Text("SkyvaultManager.RegisterPassword"), password);
        Play(1);
        EXPECT_EQ(Objection("RegisterEmail"), objection);
    };
    refuse(" ANN@example.org ", "A user with that email already exists", "");
    refuse("nobody", "This is no e-mail address", "");
    Fail("/accounts/create");
    refuse("bob@example.org", "", "Error signing up: Bob");
    EXPECT_EQ(Status("Register"), "The service can't be reached. Please try again later.");
    game.navigationManager.Open("AccountMenu");
    Play(0.1);
    game.navigationManager.Open("RegisterMenu");
    EXPECT_EQ(Status("Register"), "");
    EXPECT_EQ(MM.Diamonds, before);
    EXPECT_FALSE(LoggedIn());
}

TEST_F(AccountsTest, AFailedLoginSaysWhy) {
    const struct {
        Reply reply;
        const char* message;
        double seconds;
    } answers[] = {
        {{.status = 429, .body = R"({"error":"too many requests"})"}, "You're doing that too fast! Try again in a moment", 3},
        {{.status = 500, .body = "<html>"}, "Something went wrong!", 3},
        {{.status = 200, .body = "nonsense"}, "Something went wrong!", 3},
        {{.status = 0, .body = {}}, "Can't connect", 2},
    };
    for (const auto& [reply, message, seconds] : answers) {
        Fail("/login", reply);
        LogIn("ann@example.org");
        EXPECT_EQ(Status("Login"), message);
        EXPECT_EQ(Text("SkyvaultManager.LoginPassword"), password);
        EXPECT_FALSE(Flag("SkyvaultManager.LoginLoadingCircle"));
        Play(seconds - 0.7);
        EXPECT_EQ(Status("Login"), message);
        Play(0.3);
        EXPECT_EQ(Status("Login").empty(), reply.status != 0); // that nobody answers stands there until the next try
        EXPECT_TRUE(game.navigationManager.Showing("LoginMenu"));
    }
    service.answer = nullptr;
    LogIn("ann@example.org"); // nobody
    EXPECT_EQ(Objection("LoginPassword"), "Wrong email/password!");
    EXPECT_EQ(Status("Login"), "");
}

// Whoever has a game elsewhere is led to it, and nobody else.
TEST_F(AccountsTest, ALoginLeadsToTheGameInTheAccount) {
    const auto arrive = [this](const char* place) {
        LogIn("ann@example.org");
        EXPECT_EQ(Status("Login"), "Logged in Ann!");
        Play(1.5);
        EXPECT_TRUE(game.navigationManager.Showing(place)) << place;
        LogOut();
    };
    Register("Ann", "ann@example.org");
    Play(2);
    LogOut();
    arrive("AccountMenu");
    MM.PlayerFileID = 0; // a new game
    arrive("CloudLoadPanel");
}

TEST_F(AccountsTest, ALoginClosesItsPageAndNothingThatHasComeUpOverIt) {
    MM.PlayerLevel = 1;
    Register("Ann", "ann@example.org");
    Play(2);
    LogOut();
    MM.PlayerFileID = 0; // her game would be offered next
    LogIn("ann@example.org");
    game.Tap("NavigationManager.OpenBooster");
    Play(1.5);
    EXPECT_TRUE(game.navigationManager.Showing("Booster"));
    game.navigationManager.Back();
    EXPECT_TRUE(game.navigationManager.Showing("AccountMenu"));
}

TEST_F(AccountsTest, ImpatientTapsDoNothing) {
    const auto press = [&](const char* tap, const char* path) {
        service.slow = "/";
        for (int time = 0; time < 3; ++time)
            game.Tap(tap);
        EXPECT_EQ(service.Asked(path), 1) << path;
        service.Deliver();
        Play(0.5);
        game.Tap(tap); // while it tells how it went
        EXPECT_EQ(service.Asked(path), 1) << path;
        Play(2);
        EXPECT_TRUE(game.navigationManager.Showing("AccountMenu")) << path;
    };
    game.navigationManager.Open("RegisterMenu");
    FillRegistration("Ann", "ann@example.org");
    press("SkyvaultManager.CreateAccount", "/accounts/create");
    EXPECT_TRUE(LoggedIn());
    game.navigationManager.Open("LogOutMenu");
    press("SkyvaultManager.SignOut", "/logout");
    EXPECT_FALSE(LoggedIn());

    service.asked.clear();
    game.navigationManager.Open("LoginMenu");
    Fill("LoginEmail", "ann@example.org");
    Fill("LoginPassword", password);
    press("SkyvaultManager.Login", "/login");
    EXPECT_TRUE(LoggedIn());
}

TEST_F(AccountsTest, WhoLeavesThePageIsStillRegistered) {
    service.slow = "/";
    Register("Ann", "ann@example.org");
    game.navigationManager.Open("PlayerMenu");
    EXPECT_TRUE(AllFieldsAreEmpty());
    service.Deliver();
    Play(3);
    EXPECT_TRUE(LoggedIn());
    EXPECT_EQ(MM.Username, "Ann");
    EXPECT_TRUE(game.navigationManager.Showing("PlayerMenu"));
}

TEST_F(AccountsTest, WhatIsTypedIsForgottenWithItsPage) {
    const std::pair<const char*, std::vector<const char*>> pages[] = {
        {"RegisterMenu", {"RegisterUsername", "RegisterEmail", "RegisterPassword", "RegisterPasswordConfirm"}},
        {"LoginMenu", {"LoginEmail", "LoginPassword"}},
        {"ResetPasswordMenu", {"ResetPassword"}},
    };
    for (const auto& [page, fields] : pages) {
        game.navigationManager.Open(page);
        for (const char* field : fields)
            Fill(field, "ann@example.org");
        game.Tap("SkyvaultManager.ShowPassword");
        EXPECT_TRUE(Flag("SkyvaultManager.PasswordsShown"));
        game.navigationManager.Open("Generators");
        EXPECT_TRUE(AllFieldsAreEmpty()) << page;
        EXPECT_FALSE(Flag("SkyvaultManager.PasswordsShown"));
    }
}

TEST_F(AccountsTest, ANewPasswordIsAskedFor) {
    const auto ask = [&](const Reply& reply) {
        Fail("/accounts/reset", reply);
        game.navigationManager.Open("ResetPasswordMenu");
        Fill("ResetPassword", " ann@example.org ");
        game.Tap("SkyvaultManager.PasswordReset");
        Play(0.5);
        EXPECT_FALSE(Flag("SkyvaultManager.ResetPasswordLoadingCircle"));
        return Status("ResetPassword");
    };
    EXPECT_EQ(ask({.status = 0, .body = {}}), "Something went wrong!");
    EXPECT_FALSE(Text("SkyvaultManager.ResetPassword").empty());
    EXPECT_EQ(ask({.status = 200, .body = "{}"}), "Done! Check your email!");
    EXPECT_EQ(Text("SkyvaultManager.ResetPassword"), "");
}

TEST_F(AccountsTest, OnlyTheServiceEndsASession) {
    Register("Ann", "ann@example.org");
    Play(2);
    for (const int status : {0, 500}) {
        Fail("/logout", {.status = status, .body = {}});
        game.navigationManager.Open("LogOutMenu");
        game.Tap("SkyvaultManager.SignOut");
        Play(0.5);
        EXPECT_EQ(Status("LogOut"), "Something went wrong!");
        EXPECT_TRUE(LoggedIn());
        EXPECT_TRUE(game.backEnd.Name().Good());
        Play(2);
        EXPECT_TRUE(game.navigationManager.Showing("LogOutMenu"));
    }
    service.answer = nullptr;
    service.now += 300 * 86'400.0; // long expired
    game.Tap("SkyvaultManager.SignOut");
    Play(0.5);
    EXPECT_EQ(Status("LogOut"), "Logged out!!");
    EXPECT_FALSE(LoggedIn());
    EXPECT_EQ(MM.Username, "Unknown");
    EXPECT_EQ(game.backEnd.Stored().token, "");
    Play(2);
    EXPECT_TRUE(game.navigationManager.Showing("AccountMenu"));
}

// The service may have lost the account, and with it the copy in the cloud.
TEST_F(AccountsTest, WhomTheServiceRefusesKeepsHisGame) {
    Register("Ann", "ann@example.org");
    MM.Quorbs = 1e9;
    game.saveSystem.SaveGame();
    const int before = MM.Diamonds;
    service.now += 300 * 86'400.0;
    NextRun(); // which is refused
    const auto run = NextRun();
    run->Tap("SkyvaultManager.AccountCreationNavigationCheck");
    EXPECT_TRUE(run->navigationManager.Showing("RegisterMenu"));

    LogOut(); // here the service hasn't been asked since
    game.Tap("SkyvaultManager.AccountCreationNavigationCheck");
    EXPECT_TRUE(game.navigationManager.Showing("RegisterMenu"));
    Register("Ann", "ann@example.com");
    EXPECT_TRUE(LoggedIn());
    EXPECT_GE(MM.Quorbs, 1e9);
    EXPECT_EQ(MM.Diamonds, before);
    LogOut();
    LogOut(); // he has no session now, but none was refused
    game.Tap("SkyvaultManager.AccountCreationNavigationCheck");
    EXPECT_TRUE(game.navigationManager.Showing("NewAccountWarning"));
}

TEST_F(AccountsTest, ASecondAccountBeginsANewGame) {
    const int reward = MM.Diamonds;
    Register("Ann", "ann@example.org");
    const int earned = MM.Diamonds - reward;
    MM.Quorbs = MM.QuorbsEarned[AllTime] = 1e9;
    MM.ShipUnlocked[8] = MM.ShipFirstUnlockStat[8] = true;
    MM.ShipFirstUnlocked[8] = "1/1/2026";
    MM.InstallLevel[8][13] = 4;
    game.saveSystem.SaveGame();
    game.Tap("SkyvaultManager.UploadCloudSave");
    Play(2);
    const int file = MM.PlayerFileID;
    const std::string copy = game.backEnd.Download(game.backEnd.ListFiles().Read()->back())->text;
    LogOut();

    game.Tap("SkyvaultManager.AccountCreationNavigationCheck");
    EXPECT_TRUE(game.navigationManager.Showing("NewAccountWarning"));
    game.Tap("SkyvaultManager.ResetDataOnNewAccountWarning");
    EXPECT_TRUE(game.navigationManager.Showing("NewAccountWarning"));
    EXPECT_EQ(MM.QuorbsEarned[AllTime], 1e9);

    game.Tap("SkyvaultManager.GetToggle");
    game.navigationManager.Back();
    game.Tap("SkyvaultManager.AccountCreationNavigationCheck");
    EXPECT_FALSE(Flag("SkyvaultManager.IAcceptReset")); // it is said anew each time
    game.Tap("SkyvaultManager.GetToggle");
    game.Tap("SkyvaultManager.ResetDataOnNewAccountWarning");
    EXPECT_TRUE(game.navigationManager.Showing("RegisterMenu"));
    EXPECT_LT(MM.QuorbsEarned[AllTime], 1e9);
    EXPECT_FALSE(MM.ShipUnlocked[8] || MM.ShipFirstUnlockStat[8] || MM.AutoBackup);
    EXPECT_TRUE(MM.ShipFirstUnlocked[8].empty() && MM.InstallLevel[8][13] == 0);
    EXPECT_EQ(NextRun()->state.QuorbsEarned[AllTime], MM.QuorbsEarned[AllTime]);
    MM.PlayerLevel = 2;
    game.saveSystem.SaveGame();
    EXPECT_EQ(NextRun()->state.DiamondsAllTime, MM.DiamondsAllTime + 1300); // the season's gift waits for its first start

    BeginTheFirstDay();
    const int before = MM.Diamonds;
    Register("Bob", "bob@example.org");
    EXPECT_EQ(MM.Diamonds, before + earned);
    game.Tap("SkyvaultManager.UploadCloudSave");
    Play(2);
    EXPECT_NE(MM.PlayerFileID, file);
    LogOut();
    LogIn("ann@example.org");
    EXPECT_EQ(game.backEnd.Download(game.backEnd.ListFiles().Read()->back())->text, copy);
}
