/*
 * Follows gifts that the operator writes into a player's storage until they are in the game. A
 * load of the cloud copy pays the entries into MM, and somewhat later the game tells the service,
 * which sets the paid amounts to "0". Between these two steps anything may fail, so many tests
 * stop there, disturb the service, the session or the app, and then compare MM with the snapshot
 * in start. Give writes on the service's side, Stored reads through the game's own session.
 */
#include "OnlineTest.h"

using Reply = Service::Reply;

// Ann has a game in the cloud, and her service's operator gives her something.
class PlayerStorageTest : public OnlineTest {
protected:
    // The snapshot is taken last, after registering and saving, so whatever those steps changed
    // isn't mistaken for a grant.
    PlayerStorageTest() {
        BeginTheFirstDay();
        Register("Ann", "ann@example.org");
        SaveToCloud();
        start = MM;
    }

    void SaveToCloud() {
        game.Tap("SkyvaultManager.UploadCloudSave");
        Play(2);
    }
    // After the first 4.5 seconds the grant is in the game, but the service hasn't been told yet.
    // Load(0) and Load(0.2) stop in that gap; the usual 4 seconds more let the report arrive.
    void Load(double secondsAfter = 4) {
        game.Tap("SkyvaultManager.DownloadCloudSaves");
        Play(4.5 + secondsAfter);
    }
    void Give(const Service::Entries& entries) { service.service.WriteStorage("ann@example.org", entries); }
    // Needs a session and a service that answers, as the result of the read is used without a
    // check. A missing key gives "none", which differs from an entry that is empty.
    std::string Stored(const std::string& key) {
        const auto entries = game.backEnd.ReadStorage().Read();
        const auto entry = std::ranges::find(*entries, key, &StorageEntry::key);
        return entry == entries->end() ? "none" : entry->value;
    }
    int Diamonds() const { return MM.Diamonds - start.Diamonds; }

    MasterManager start;
};

// Diamonds and tokens raise both the balance and the all-time sum. Quorbs count for all time but
// not for the current loop. A paid amount is set to "0", a name that was taken over to an empty
// text.
TEST_F(PlayerStorageTest, AGrantComesWithTheNextLoad) {
    Give({{"Test1Diamonds", "500"}, {"Test1Tokens", "2.5"}, {"Test1Quorbs", "1e30"}, {"Test1Username", "Anna"}});
    SaveToCloud();
    EXPECT_EQ(Stored("Test1Diamonds"), "500"); // no upload takes it away
    Load();
    EXPECT_EQ(Diamonds(), 500);
    EXPECT_EQ(MM.DiamondsAllTime, start.DiamondsAllTime + 500);
    EXPECT_EQ(MM.AdTokens, start.AdTokens + 2.5f);
    EXPECT_EQ(MM.AdTokensAllTime, start.AdTokensAllTime + 2.5f);
    // Not an exact sum, because the game may earn more while the load runs.
    EXPECT_GE(MM.Quorbs, 1e30);
    EXPECT_GE(MM.QuorbsEarned[AllTime], 1e30);
    EXPECT_LT(MM.QuorbsEarned[ThisLoop], 1e30);
    EXPECT_EQ(MM.Username, "Anna");
    EXPECT_EQ(game.backEnd.Name().Read(), "Anna");
    for (const char* key : {"Test1Diamonds", "Test1Tokens", "Test1Quorbs"})
        EXPECT_EQ(Stored(key), "0") << key;
    EXPECT_EQ(Stored("Test1Username"), "");
}

// Whichever way it goes, the game that is played in the end has the grant, once.
TEST_F(PlayerStorageTest, AGrantIsPaidOnceWhateverFails) {
    // Makes requests whose path begins like this fail with status 0. With onTheWayBack the service
    // carries the request out first and just the reply is lost, so the game can't tell the two
    // cases apart.
    const auto fail = [this](const std::string& path, bool onTheWayBack) {
        // Captures path by value, since the function is called long after fail has returned.
        service.answer = [=, this](const ServiceRequest& request) -> std::optional<Reply> {
            if (!request.path.starts_with(path))
                return std::nullopt;
            if (onTheWayBack)
                service.Do(request);
            return Reply{.status = 0, .body = {}};
        };
    };
    const std::pair<const char*, std::function<void()>> mishaps[] = {
        {"nothing", [this] { Load(); }},
        {"a second load at once", [this] { Load(0), Load(0); }},
        {"a second load later", [this] { Load(), Load(); }},
        {"two loads with late answers",
         [this] {
             // Both reads are under way before either is answered, so both see the unpaid 500.
             service.slow = "/storage/read";
             Load(0), Load(0);
             service.Deliver();
             Play(4);
         }},
        {"the copy doesn't arrive", [&] { Load(0), fail("/files/up", false), Play(5); }},
        {"nobody hears that the copy has arrived", [&] { Load(0), fail("/files/up", true), Play(5); }},
        {"the service dies", [&] { Load(0), fail("/", false), Play(5); }},
        {"the storage can't be read", [&] { fail("/storage/read", false), Load(), Load(); }},
        {"the storage can't be written", [&] { fail("/storage/write", false), Load(), Load(); }},
        {"the player logs out at once", [&] { Load(0), LogOut(), LogIn("ann@example.org"); }},
        {"the session ends at once",
         [&] {
             Load(0);
             // 300 days make the session run out; the ping lets the game notice it before the new
             // login.
             service.now += 300 * 86'400.0;
             game.skyvaultManager.PingCheck();
             LogIn("ann@example.org");
         }},
    };
    for (const auto& [name, happens] : mishaps)
        for (const bool loadsAgain : {false, true}) {
            SCOPED_TRACE(std::string(name) + (loadsAgain ? ", and later another load" : ""));
            start = MM;
            Give({{"Test1Diamonds", "500"}});
            happens();
            // If the storage couldn't be read, nothing has been paid so far, and one more load is
            // needed before the 500 can be expected. This is asked before the next line removes
            // the failure.
            const bool unread = service.answer && std::string(name) == "the storage can't be read";
            service.answer = nullptr;
            if (loadsAgain || unread)
                Load();
            EXPECT_EQ(Diamonds(), 500);
            // Another round of saving and loading would show a grant that is paid twice, or one
            // that the service still holds as unpaid.
            SaveToCloud();
            Load();
            EXPECT_EQ(Diamonds(), 500);
            EXPECT_EQ(Stored("Test1Diamonds"), "0");
        }
}

TEST_F(PlayerStorageTest, GiftsThatCantBeFetchedAreTold) {
    // Drops earlier events, so the count below is of this load alone.
    game.events.Take();
    service.answer = [](const ServiceRequest& request) {
        return request.path == "/storage/read" ? std::optional(Reply{.status = 500, .body = {}}) : std::nullopt;
    };
    Load();
    const auto isOfGifts = [](const Event& event) { return event.text.find("gifts") != std::string::npos; };
    EXPECT_EQ(std::ranges::count_if(game.events.Take(), isOfGifts), 1);
}

TEST_F(PlayerStorageTest, AGrantOutlastsAKilledApp) {
    Give({{"Test1Diamonds", "500"}});
    Load(0.2);
    ASSERT_EQ(Diamonds(), 500);
    // The new run knows of the 500 from the device's own files. It must also remember that they
    // were paid, or its download below would pay the untouched entry again.
    auto run = NextRun(); // the first one has not told the service yet
    EXPECT_EQ(run->state.Diamonds, start.Diamonds + 500);
    const auto play = [&](const char* tap) {
        run->Tap(tap);
        for (int frame = 0; frame < 300; ++frame)
            run->Frame(1 / 30.0);
    };
    play("SkyvaultManager.UploadCloudSave");
    play("SkyvaultManager.DownloadCloudSaves");
    EXPECT_EQ(run->state.Diamonds, start.Diamonds + 500);
}

// It begins before the service hears that the old one was paid, and takes its place in the cloud.
TEST_F(PlayerStorageTest, ANewGameGetsTheGrantAnew) {
    Give({{"Test1Diamonds", "500"}});
    Load(0.2);
    ASSERT_EQ(Diamonds(), 500);
    // The service is out of reach for the whole minute, so the payment can't be reported before
    // the old game is wiped.
    const auto answer = std::exchange(service.answer, [](const ServiceRequest&) { return Reply{.status = 0, .body = {}}; });
    Play(60);
    service.answer = answer;
    game.saveSystem.HardReset();
    SaveToCloud();
    game.Tap("SkyvaultManager.ReplaceOtherGame");
    Play(2);
    Load();
    // The snapshot belongs to the old game, so the total is checked instead of the difference.
    EXPECT_GE(MM.Diamonds, 500);
}

// The operator replaces 500 by 30 after the payment but before the report. Only an entry that
// still holds what was paid may be set to "0": the tokens are, the diamonds stay at 30, and the
// next load brings 500 + 30 = 530.
TEST_F(PlayerStorageTest, ANewGrantIsNotLostWithTheOldOne) {
    Give({{"Test1Diamonds", "500"}, {"Test1Tokens", "10"}});
    Load(0.2);
    Give({{"Test1Diamonds", "30"}});
    Play(4);
    EXPECT_EQ(Stored("Test1Diamonds"), "30");
    EXPECT_EQ(Stored("Test1Tokens"), "0");
    Load();
    EXPECT_EQ(Diamonds(), 530);
    EXPECT_EQ(MM.AdTokens, start.AdTokens + 10);
}

// An amount must be a plain, finite number that isn't negative, with nothing behind it: "5x" isn't
// read as 5, nor "0x10" as 16. The grants at the end lie near the limits of int and float and must
// not overflow.
TEST_F(PlayerStorageTest, WhatIsNoAmountIsNotPaid) {
    for (const char* amount : {"", "-5", "abc", "5x", "nan", "inf", "-inf", "1e400", "0x10", "99999999999999999999e999"}) {
        SCOPED_TRACE(amount);
        start = MM;
        Give({{"Test1Diamonds", amount}, {"Test1Tokens", amount}, {"Test1Quorbs", amount}});
        Load();
        EXPECT_EQ(Diamonds(), 0);
        EXPECT_EQ(MM.AdTokens, start.AdTokens);
        EXPECT_LT(MM.Quorbs, 1e9);
    }
    Give({{"Test1Diamonds", "2147483647"}, {"Test1Tokens", "3e38"}, {"Test1Quorbs", "1e308"}});
    Load();
    // A sum that wrapped around would be negative and fail here.
    EXPECT_GE(MM.Diamonds, 1'000'000'000);
    EXPECT_TRUE(std::isfinite(MM.AdTokens));
}

TEST_F(PlayerStorageTest, ThreeOfFourEntriesPayNothingYet) {
    LogOut();
    MM.AccountCreatedReward = false;
    service.answer = [](const ServiceRequest& request) {
        return request.path == "/storage/write" ? std::optional(Reply{.status = 0, .body = {}}) : std::nullopt;
    };
    Register("Bob", "bob@example.org"); // whose entries never arrive
    service.answer = nullptr;
    SaveToCloud();
    start = MM;
    // Test1Username is missing, as the registration couldn't write its entries. The grant waits
    // untouched until the set is complete.
    service.service.WriteStorage("bob@example.org", {{"Test1Diamonds", "500"}, {"Test1Tokens", "1"}, {"Test1Quorbs", "1"}});
    Load();
    EXPECT_EQ(Diamonds(), 0);
    EXPECT_EQ(Stored("Test1Diamonds"), "500");
    Load(); // the fourth has been written meanwhile
    EXPECT_EQ(Diamonds(), 500);
}

// A name is settled with the service first. When it refuses, both the old name and the entry stay,
// so the next load tries again.
TEST_F(PlayerStorageTest, ANameStaysGrantedUntilTheServiceTakesIt) {
    Give({{"Test1Username", "Anna"}});
    service.answer = [](const ServiceRequest& request) {
        return request.path == "/name/set" ? std::optional(Reply{.status = 500, .body = {}}) : std::nullopt;
    };
    Load();
    EXPECT_EQ(MM.Username, "Ann");
    service.answer = nullptr;
    Load();
    EXPECT_EQ(MM.Username, "Anna");
}

// The copy is far behind, so the player is asked first.
TEST_F(PlayerStorageTest, NothingIsPaidIntoAGameThatIsReplaced) {
    Give({{"Test1Diamonds", "500"}});
    // Puts the game on the device far ahead of its copy. The grant must wait for the answer, since
    // a payment into the present game would vanish with it.
    MM.Ticks[AllTime] += 1000;
    Load();
    ASSERT_TRUE(game.navigationManager.Showing("CloudProgressWarningPanel"));
    EXPECT_EQ(Diamonds(), 0);
    EXPECT_EQ(Stored("Test1Diamonds"), "500");
    game.Tap("SaveSystem.LoadAfterWarning");
    Play(4);
    EXPECT_EQ(Diamonds(), 500);
    EXPECT_EQ(Stored("Test1Diamonds"), "0");
}

TEST_F(PlayerStorageTest, TheOperatorCanReadCounters) {
    MM.DiamondsAllTime = 40;
    MM.Claim = 3;
    MM.AllTimeOfflineSeconds = 1234.5;
    SaveToCloud();
    EXPECT_EQ(Stored("Test1GameData"), "Version: 1.0, DiamondsAllTime: 40, Claims: 3, AllTimeOfflineSeconds: 1234.5");
    EXPECT_TRUE(Stored("Test1DateData").starts_with("AdResetTime: "));
}

// Others can read the details of a score, so the operator's own game sends none; but its counters are nobody's but his.
TEST_F(PlayerStorageTest, ThePrivilegedNameSendsItsCountersAlone) {
    machine.files.files["/settings.txt"] = "privilegedName = Ann";
    const auto run = NextRun();
    // The details sent by the fixture's game, which was started before the settings named Ann. The
    // level of 77 set below would change them if they were sent again.
    const std::string details = Stored("ScoreDetails");
    run->state.DiamondsAllTime = 50;
    run->state.PlayerLevel = 77;
    run->Tap("SkyvaultManager.UploadCloudSave");
    run->Frame(0.1);
    EXPECT_NE(Stored("Test1GameData").find("DiamondsAllTime: 50"), std::string::npos);
    EXPECT_EQ(Stored("ScoreDetails"), details);
}

// An upload may carry storage entries, but not one for TestStatus. The request is refused as a
// whole: the entry keeps its value and no second file appears beside the first copy.
TEST_F(PlayerStorageTest, NobodyUnblocksHimselfWithACopy) {
    Give({{"TestStatus", "true"}});
    const Reply reply = service.Do({.path = "/files/upload",
                                    .token = game.backEnd.Stored().token,
                                    .body = R"({"name":"DATA.text","purpose":"save_game","content":"x",)"
                                            R"("storage":[{"key":"TestStatus","value":"false","public":false}]})"});
    EXPECT_EQ(reply.status, 403);
    EXPECT_EQ(Stored("TestStatus"), "true");
    EXPECT_EQ(game.backEnd.ListFiles().Read()->size(), 1u);
}
