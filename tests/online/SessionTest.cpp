/*
 * Follows a login through restarts, failures, blocking and expiry, and checks what the game does
 * with the token it keeps in /account.json. Most steps start a second game with NextRun, which
 * knows no more than the device's files and the service's answers tell it. The rest covers the
 * hourly ping, the time needed to read long texts, the one-time rewards for links, and where
 * secrets may be written.
 */
#include "OnlineTest.h"
#include "persistence/SaveFormat.h"

#include <ctime>

using Reply = Service::Reply;

class SessionTest : public OnlineTest {
protected:
    // Like LoggedIn, but for a run other than the fixture's own game.
    static bool LoggedInTo(const Game& run) { return std::get<bool>(run.Read("SkyvaultManager.LoggedIn")); }
};

TEST_F(SessionTest, TheNextStartKnowsTheAccount) {
    EXPECT_FALSE(LoggedIn());
    Register("Ann", "ann@example.org");
    auto run = NextRun();
    EXPECT_TRUE(LoggedInTo(*run));
    EXPECT_EQ(run->state.Username, "Ann");

    // 300 days, in seconds: by then the service no longer accepts the token.
    service.now += 300 * 86'400.0;
    EXPECT_FALSE(LoggedInTo(*NextRun()));
}

// No answer, an error and a page that isn't JSON say nothing about the token, so the game must
// keep it.
TEST_F(SessionTest, ADeadServiceEndsNoSession) {
    Register("Ann", "ann@example.org");
    for (const int status : {0, 500, 200}) { // the last says nothing that makes sense
        service.answer = [status](const auto&) { return Reply{.status = status, .body = "<html>"}; };
        auto run = NextRun();
        EXPECT_TRUE(LoggedInTo(*run));
        run->Tap("NavigationManager.OpenAccountMenu");
        run->Frame(0.1);
        EXPECT_TRUE(LoggedInTo(*run));
        service.answer = nullptr;
        // Once the service answers again, the same run can use its session without a new login.
        EXPECT_TRUE(run->backEnd.Name().Good());
    }
}

// Covers files that are empty, cut short, of another type, out of range or nested 100,000 deep.
// The start must survive them all and simply begin logged out, and a login must be able to write a
// good file again.
TEST_F(SessionTest, ADamagedAccountFileOnlyLogsOut) {
    Register("Ann", "ann@example.org");
    const std::string good = machine.files.files.at("/account.json");
    for (const std::string& damaged :
         {std::string(), std::string("{"), std::string("[]"), std::string("null"), std::string(9, '\0'),
          good.substr(0, good.size() / 2), std::string(R"({"service":"","token":5})"),
          std::string(R"({"service":"","token":"x","paidGrant":1e300})"), std::string(100'000, '['),
          std::string(100'000, '[') + std::string(100'000, ']')}) {
        SCOPED_TRACE(damaged.substr(0, 50));
        machine.files.files["/account.json"] = damaged;
        EXPECT_FALSE(LoggedInTo(*NextRun()));
    }
    machine.files.files.erase("/account.json");
    LogIn("ann@example.org");
    EXPECT_TRUE(LoggedInTo(*NextRun()));
}

TEST_F(SessionTest, ATokenIsShownToNobodyElse) {
    Register("Ann", "ann@example.org");
    const std::string token = game.backEnd.Stored().token;
    ASSERT_FALSE(token.empty());
    machine.files.files["/settings.txt"] = "serviceAddress = https://other.example";
    // The hook doesn't look at the address, so requests meant for the other service arrive here as
    // well and can be searched. The token belongs to the service it came from and must appear
    // neither in its own field nor in a body.
    service.answer = [&](const ServiceRequest& request) {
        EXPECT_EQ(request.token, "");
        EXPECT_EQ(request.body.find(token), std::string::npos);
        return std::nullopt;
    };
    auto run = NextRun();
    run->navigationManager.Open("AccountMenu");
    run->Tap("SkyvaultManager.UploadCloudSave");
    run->Frame(0.1);
    EXPECT_FALSE(LoggedInTo(*run));
}

// The value "true" blocks, in lower case or with a capital; "false", an empty text and an unknown
// word don't. A blocked player gets one notice at the start, and a login attempt is refused with a
// message that disappears while the login page stays.
TEST_F(SessionTest, ABlockedAccountIsSentAway) {
    Register("Ann", "ann@example.org");
    for (const char* status : {"false", "", "maybe"}) {
        service.service.WriteStorage("ann@example.org", {{"TestStatus", status}});
        EXPECT_TRUE(LoggedInTo(*NextRun())) << status;
    }
    service.service.WriteStorage("ann@example.org", {{"TestStatus", "True"}});
    const auto run = NextRun();
    EXPECT_FALSE(LoggedInTo(*run));
    EXPECT_EQ(std::ranges::count(run->events.Take(), Event::Notice, &Event::kind), 1);

    LogIn("ann@example.org");
    EXPECT_EQ(Text("SkyvaultManager.LoginStatusText"), "Unable to use account");
    EXPECT_FALSE(LoggedIn());
    Play(2);
    EXPECT_EQ(Text("SkyvaultManager.LoginStatusText"), "");
    EXPECT_TRUE(game.navigationManager.Showing("LoginMenu"));
}

// The status changes behind the game's back, so it is noticed at the next request. The loop tries
// an upload and the leaderboards, and lifts the block in between so that Ann can log in again.
TEST_F(SessionTest, WhoIsBlockedWhilePlayingHearsOfIt) {
    Register("Ann", "ann@example.org");
    const std::function<void()> attempts[] = {[this] { game.Tap("SkyvaultManager.UploadCloudSave"); },
                                              [this] { game.navigationManager.Open("MainLeaderboardCanvas"); }};
    for (const auto& attempt : attempts) {
        Play(2);
        service.service.WriteStorage("ann@example.org", {{"TestStatus", "true"}});
        game.events.Take();
        attempt();
        Play(1);
        EXPECT_FALSE(LoggedIn());
        EXPECT_EQ(std::ranges::count(game.events.Take(), Event::Notice, &Event::kind), 1);
        service.service.WriteStorage("ann@example.org", {{"TestStatus", "false"}});
        LogIn("ann@example.org");
        EXPECT_TRUE(LoggedIn());
    }
}

TEST_F(SessionTest, TheSessionIsPingedEachHourAndWhenTheNetworkIsBack) {
    Register("Ann", "ann@example.org");
    auto run = NextRun();
    // Forgets what the start itself asked, so the counts below begin at zero.
    service.asked.clear();
    // Two hours and ten seconds, with the clock and the frames moving together. The ten seconds
    // are a margin for the second ping.
    for (int second = 0; second < 2 * 3600 + 10; ++second) {
        machine.now.steps += DateTime::second;
        run->Frame(1);
    }
    EXPECT_EQ(service.Asked("/name/get"), 2);
    // Losing the network sends nothing; its return sends one ping without waiting for the hour.
    run->offlineManager.OnNetStatusChanged(false);
    EXPECT_EQ(service.Asked("/name/get"), 2);
    run->offlineManager.OnNetStatusChanged(true);
    EXPECT_EQ(service.Asked("/name/get"), 3);
}

// The time to read a text grows with its length, and not with its square.
TEST_F(SessionTest, ALongListHoldsUpNeitherGameNorService) {
    std::string list = "[{}";
    for (int n = 0; n < 60'000; ++n)
        list += ",{}";
    list += ']';
    const auto time = [](const auto& work) {
        const std::clock_t begun = std::clock();
        work();
        return std::clock() - begun;
    };
    // The limit is a fifth of a second plus ten times what the library needs for the same text, so
    // it adapts to the speed of the machine. Work that grew with the square of 60,001 items would
    // take billions of steps and exceed it. The clock counts processor time, so waiting doesn't
    // matter.
    const std::clock_t patience = CLOCKS_PER_SEC / 5 + 10 * time([&] { EXPECT_EQ(nlohmann::json::parse(list).size(), 60'001); });
    EXPECT_LT(time([&] { EXPECT_EQ(service.Do({.path = "/login", .token = {}, .body = list}).status, 400); }), patience);
    service.answer = [&](const auto&) { return Reply{.body = list}; };
    EXPECT_LT(time([&] { EXPECT_FALSE(game.backEnd.Login("", "").Good()); }), patience);
}

// A link is offered when the settings hold an address for it. Two taps open it twice but pay once,
// and afterwards its reward text is empty. HardReset makes the reward available again, so the
// second round pays as well.
TEST_F(SessionTest, ALinkIsRewardedOnce) {
    machine.files.files["/settings.txt"] = "otherGamesAddress = https://a.example\nchatAddress = https://b.example";
    auto run = NextRun();
    const auto text = [&](const std::string& name) { return std::get<std::string>(run->Read("SkyvaultManager." + name)); };
    const auto offered = [&](const std::string& name) { return std::get<bool>(run->Read("SkyvaultManager." + name + "Link")); };
    EXPECT_TRUE(offered("GoToOtherGames") && offered("GoToDiscord"));
    EXPECT_FALSE(offered("GoToBrantel"));

    for (const auto& [name, address] : {std::pair<std::string, std::string>("GoToOtherGames", "opened https://a.example"),
                                        {"GoToDiscord", "opened https://b.example"}}) {
        for (int newGame = 0; newGame < 2; ++newGame) {
            const int before = run->state.Diamonds, reward = std::stoi(text(name + "Reward"));
            machine.log.clear();
            run->events.Take();
            run->Tap("SkyvaultManager." + name);
            run->Tap("SkyvaultManager." + name);
            EXPECT_EQ(std::ranges::count(machine.log, address), 2);
            EXPECT_EQ(std::ranges::count(run->events.Take(), Event::PopUp, &Event::kind), 1);
            EXPECT_EQ(run->state.Diamonds, before + reward);
            // A fresh run already has the reward, so it is saved at the tap and can't be collected
            // again by a restart.
            EXPECT_EQ(NextRun()->state.Diamonds, before + reward);
            EXPECT_EQ(text(name + "Reward"), "");
            run->saveSystem.HardReset();
        }
    }
}

// Whatever happens, a password or an e-mail address stays between the player and the service, and the token in its file.
TEST_F(SessionTest, NothingSecretIsWrittenAnywhere) {
    const auto useEverything = [this] {
        MM.AccountCreatedReward = false;
        Register("Ann", "ann@example.org");
        game.Tap("SkyvaultManager.UploadCloudSave");
        Play(2);
        game.Tap("SkyvaultManager.DownloadCloudSaves");
        Play(8);
        LogOut();
        LogIn("ann@example.org");
        Fill("ResetPassword", "ann@example.org");
        game.Tap("SkyvaultManager.PasswordReset");
        Play(2);
    };
    useEverything();
    const std::string token = game.backEnd.Stored().token;
    // An empty text would be found in whatever is searched below, so the check needs a real token.
    ASSERT_FALSE(token.empty());
    for (const int status : {0, 200, 500}) {
        // Sends the request back as its own answer, so a password or an address also comes in from
        // outside and would show up if the game logged replies.
        service.answer = [status](const ServiceRequest& request) { return Reply{.status = status, .body = request.body}; };
        useEverything();
    }
    // A damaged account file and then a full disk provoke the messages that could quote what they
    // failed to read or write.
    machine.files.files["/account.json"] += "}";
    NextRun();
    machine.files.full = true;
    service.answer = nullptr;
    useEverything();

    std::string written = ToJson(MM);
    for (const std::string& line : machine.log)
        written += line + '\n';
    // The account file is left out since the token belongs there; the last line checks it for the
    // address.
    for (const auto& [name, content] : machine.files.files)
        written += name == "/account.json" ? "" : content;
    // Later logins may have brought another token, so the first and the present one are both
    // searched for. "ann@" finds an address even if its end was cut off.
    for (const std::string& secret : {std::string(password), std::string("ann@"), token, game.backEnd.Stored().token})
        EXPECT_EQ(written.find(secret), std::string::npos) << secret;
    EXPECT_EQ(machine.files.files["/account.json"].find("ann@"), std::string::npos);
}
