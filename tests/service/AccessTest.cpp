#include "ServiceTest.h"

#include <fstream>
#include <future>
#include <sstream>

// Nobody gets in where they don't belong.
class AccessTest : public ServiceTest {
protected:
    AccessTest() {
        ann = Join("ann@example.org");
        eve = Join("eve@example.org");
        file = Ask("/files/upload", {{"name", "DATA.text"}, {"purpose", "save"}, {"content", "Ann's game"}}, ann).Read();
        Ask("/name/set", {{"name", "Ann"}}, ann);
        Ask("/storage/write",
            {{{"key", "Seen"}, {"value", "all"}, {"public", true}}, {{"key", "Diary"}, {"value", "secret"}, {"public", false}}},
            ann);
        Ask("/scores/submit", {{"board", 1}, {"score", 50}, {"details", "fifty"}}, ann);
        Ask("/scores/submit", {{"board", 1}, {"score", 1}, {"details", "one"}}, eve);
        before = AnnsThings();
    }

    std::string Path(const Json& id, const std::string& name = "DATA.text") { return "/files/" + id.dump() + '/' + name + ".pdb"; }
    std::string AnnsThings() {
        std::string all = Send(Path(file), "", ann, "home", "GET").body;
        for (const char* path : {"/name/get", "/files/list", "/storage/read"})
            all += Ask(path, Json::object(), ann).body;
        return all + Ask("/scores/list", {{"board", 1}, {"after", 0}, {"count", 1}}, ann).body;
    }
    std::string Mailed() const {
        std::ostringstream text;
        text << std::ifstream(folder + "/mail").rdbuf();
        return text.str();
    }

    std::string ann, eve, before;
    Json file;
    const Json player = 1;
};

TEST_F(AccessTest, OfOthersThereIsOnlyWhatIsPublic) {
    const struct {
        const char* path;
        Json what;
        int status;
    } attempts[] = {
        {"/files/delete", {{"id", file}}, 404},
        {"/storage/write", {{{"key", "TestStatus"}, {"value", "false"}, {"public", false}}}, 403},
        {"/storage/write",
         {{{"key", "A"}, {"value", ""}, {"public", true}}, {{"key", "TestStatus"}, {"value", ""}, {"public", true}}},
         403},
        {"/storage/write", {{{"key", "Diary"}, {"value", "mine"}, {"public", true}, {"account", player}}}, 200},
        {"/scores/submit", {{"board", 1}, {"score", 2}, {"details", "two"}, {"account", player}, {"player", player}}, 200},
        {"/name/set", {{"name", "Eve"}, {"account", player}}, 200},
        {"/accounts/create", {{"email", "ANN@example.org "}, {"password", "another secret"}, {"name", ""}}, 409},
    };
    for (const auto& [path, what, status] : attempts)
        EXPECT_EQ(Ask(path, what, eve).status, status) << path << what;
    for (const std::string& path : {Path(file), Path(file) + "/../" + Path(file), std::string("/files/../service.db"),
                                    std::string("/service.db"), std::string("/../../etc/passwd")})
        EXPECT_EQ(Send(path, "", eve, "home", "GET").status, 404) << path;
    EXPECT_EQ(Ask("/storage/read", Json::object(), eve).Read().size(), 1); // the list with a forbidden entry changed nothing
    EXPECT_EQ(Ask("/storage/public", {{"player", player}}, eve).Read(), Json({{{"key", "Seen"}, {"value", "all"}}}));
    EXPECT_EQ(AnnsThings(), before);
}

TEST_F(AccessTest, WithoutASessionThereIsNothing) {
    const std::string left = Login("ann@example.org", "a long secret").Read()["token"];
    EXPECT_EQ(Ask("/logout", Json::object(), left).status, 200);
    EXPECT_EQ(Ask("/name/get", Json::object(), left).status, 401); // long before it would end by itself
    const std::string old = Login("ann@example.org", "a long secret").Read()["token"];
    now += 100 * 86'400;
    EXPECT_EQ(AnnsThings(), before); // a session in use goes on
    now += 100 * 86'400;
    for (const std::string& token :
         {std::string(), left, old, std::string(64, '0'), std::string("' OR '1'='1"), ann + '0', ann.substr(1)}) {
        for (const char* path :
             {"/logout", "/name/get", "/name/set", "/files/list", "/files/upload", "/files/delete", "/storage/read",
              "/storage/write", "/storage/public", "/scores/submit", "/scores/list", "/scores/rank"})
            EXPECT_EQ(Ask(path, {{"id", file}, {"name", ""}, {"board", 1}}, token).status, 401) << path;
        EXPECT_EQ(Send(Path(file), "", token, "home", "GET").status, 401);
    }
    EXPECT_EQ(AnnsThings(), before);
}

TEST_F(AccessTest, TextsAreOnlyTexts) {
    for (const std::string& text : {std::string("'); DROP TABLE accounts; --"), std::string("' OR 1=1 --"),
                                    std::string("\"[[[{[{\\"), std::string("../../service.db"), std::string("\n\0\"\\%s%00", 9)}) {
        for (const char* path : {"/accounts/create", "/accounts/reset"})
            EXPECT_EQ(Ask(path, {{"email", text}, {"password", text}, {"name", text}}).status, 400) << path << text;
        for (const std::string& email : {text, std::string("ann@example.org")})
            EXPECT_EQ(Login(email, text).status, 401);
        EXPECT_EQ(Ask("/files/delete", {{"id", text}}, eve).status, 400);

        const Json id = Ask("/files/upload", {{"name", text}, {"purpose", text}, {"content", text}}, eve).Read();
        EXPECT_EQ(Send(Path(id, text), "", eve, "home", "GET").body, text);
        EXPECT_EQ(Ask("/files/delete", {{"id", id}}, eve).status, 200);
        Ask("/name/set", {{"name", text}}, eve);
        EXPECT_EQ(Ask("/name/get", Json::object(), eve).Read(), text);
        Ask("/storage/write", {{{"key", text}, {"value", text}, {"public", true}}}, eve);
        int found = 0;
        for (const Json& entry : Ask("/storage/read", Json::object(), eve).Read())
            found += entry["key"] == text && entry["value"] == text;
        EXPECT_EQ(found, 1);
        Ask("/scores/submit", {{"board", 2}, {"score", 1}, {"details", text}}, eve);
        EXPECT_EQ(Ask("/scores/list", {{"board", 2}, {"after", 0}, {"count", 1}}, eve).Read()["entries"][0]["details"], text);
        now += 60;
        EXPECT_EQ(Login("ann@example.org", "a long secret").status, 200);
    }
    EXPECT_EQ(AnnsThings(), before);
}

TEST_F(AccessTest, NonsenseIsRefused) {
    const Json good = {{"id", file}, {"content", "x"}, {"name", "x"}, {"purpose", "x"},           {"player", 1},  {"board", 1},
                       {"score", 1}, {"after", 0},     {"count", 1},  {"email", "x@example.org"}, {"details", ""}};
    std::vector<std::string> bodies = {"{",
                                       "[1",
                                       "null",
                                       "7",
                                       "\"x\"",
                                       "[[]]",
                                       "[null]",
                                       "{}",
                                       "nonsense",
                                       "\xff",
                                       "{\"name\":\"\xc3\x28\"}",
                                       std::string(100'000, '['),
                                       "[{\"key\":\"a\"}]"};
    bodies.emplace_back();
    for (int depth = 0; depth < 10'000; ++depth)
        bodies.back() += "{\"name\":";
    for (const Json& wrong :
         {Json(nullptr), Json(1.5), Json(1e300), Json(UINT64_MAX), Json::array({1}), Json::object(), Json(true)}) {
        Json all = good;
        for (auto& value : all)
            value = wrong;
        bodies.push_back(all.dump());
        bodies.push_back(Json::array({{{"key", wrong}, {"value", wrong}, {"public", wrong}}}).dump());
    }
    for (const Json& more : {Json::parse("[[[[]]]]"), Json(std::vector(2'000, 1))}) {
        Json all = good;
        all["more"] = more;
        bodies.push_back(all.dump());
    }
    bodies.push_back(R"({"board":1,"score":99999999999999999999999,"details":"","after":1e999,"count":1,"id":-1e999})");
    for (const char* path : {"/accounts/create", "/accounts/reset", "/login", "/name/set", "/files/upload", "/files/delete",
                             "/storage/write", "/storage/public", "/scores/submit", "/scores/list", "/scores/rank"})
        for (const std::string& body : bodies) {
            const int status = Send(path, body, eve).status;
            EXPECT_TRUE(status >= 400 && status < 500) << status << path << body.substr(0, 200);
        }
    for (const char* path : {"", "/", "/files", "/files/", "/Login", "/login/", "/storage/read?x"})
        EXPECT_EQ(Send(path, "{}", eve).status, 404) << path;
    EXPECT_EQ(AnnsThings(), before);
}

TEST_F(AccessTest, EachPlayerHasSoMuchRoom) {
    int taken = 0;
    while (taken < 100 && Ask("/files/upload", {{"name", "a"}, {"purpose", ""}, {"content", ""}}, eve).status == 200)
        ++taken;
    EXPECT_LT(taken, 10);
    EXPECT_EQ(Ask("/storage/write", {{{"key", "a"}, {"value", std::string(5'000, 'a')}, {"public", true}}}, eve).status, 413);
    EXPECT_EQ(Ask("/name/set", {{"name", std::string(1'000, 'a')}}, eve).status, 413);
    for (const char* path : {"/storage/write", "/scores/submit"}) {
        const auto nth = [&](int n) -> Json {
            if (path == std::string("/scores/submit"))
                return {{"board", n}, {"score", 1}, {"details", ""}};
            return {{{"key", std::to_string(n)}, {"value", ""}, {"public", false}}};
        };
        int n = 0;
        while (n < 100 && Ask(path, nth(n), eve).status == 200)
            ++n;
        EXPECT_LT(n, 40) << path;
        EXPECT_EQ(Ask(path, nth(0), eve).status, 200) << path;
    }
}

TEST_F(AccessTest, WhoIsBlockedOnlyReads) {
    service->WriteStorage("eve@example.org", {{"TestStatus", "True"}});
    const Json what = {{"name", "Eve"}, {"purpose", ""}, {"content", ""}, {"id", 1}, {"board", 1}, {"score", 2}, {"details", ""}};
    for (const char* path : {"/name/set", "/files/upload", "/files/delete", "/storage/write", "/scores/submit"})
        EXPECT_EQ(Ask(path, what, eve).status, 403) << path;
    for (const char* path : {"/name/get", "/files/list", "/storage/read", "/logout"})
        EXPECT_EQ(Ask(path, what, eve).status, 200) << path;
    eve = Login("eve@example.org", "a long secret").Read()["token"];
    service->WriteStorage("eve@example.org", {{"TestStatus", "false"}});
    EXPECT_EQ(Ask("/name/set", what, eve).status, 200);
    EXPECT_EQ(AnnsThings(), before);
}

// Games remember by their numbers what they have seen.
TEST_F(AccessTest, ARestoredBackupNumbersNothingAgain) {
    const Json what = {{"name", "DATA.text"}, {"purpose", "save"}, {"content", "a later game"}};
    const std::int64_t last = Ask("/files/upload", what, ann).Read();
    Connection backup(folder + "/service.db");
    backup("DELETE FROM files");
    backup("UPDATE changes SET count = 1");
    EXPECT_GT(Ask("/files/upload", what, ann).Read(), last);
}

// Passwords

TEST_F(AccessTest, GuessingIsSlowAndTheOwnerStillGetsIn) {
    int tries = 0;
    while (tries < 100 && Login("ann@example.org", "wrong", "a thief").status == 401)
        ++tries;
    EXPECT_LE(tries, 5);
    const Reply slowed = Login("ann@example.org", "a long secret", "a thief");
    EXPECT_EQ(slowed.status, 429);
    EXPECT_EQ(slowed.Read()["error"], "too many requests");
    EXPECT_EQ(Login("Ann@Example.org", "a long secret", "home").status, 200);

    now -= 86'400; // the clock was set back
    EXPECT_EQ(Login("ann@example.org", "a long secret").status, 200);

    int right = 0; // one who knows hundred accounts tries each once
    for (int n = 0; n < 100; ++n)
        right += Login(std::to_string(n) + "@example.org", "123456", "another thief").status != 429;
    EXPECT_LE(right, 30);

    for (int n = 0; n < 1'000; ++n, now += 20) // patient ones, from three places at once
        for (const char* from : {"A", "B", "C"})
            Login("carl@example.org", "wrong", from);
    EXPECT_EQ(Login("carl@example.org", "wrong", "home").status, 401);
}

TEST_F(AccessTest, AResetLinkWorksOnceAndSoon) {
    const auto link = [&] { // the token
        EXPECT_EQ(Ask("/accounts/reset", {{"email", " ann@Example.org"}}).status, 200);
        const std::string mail = Mailed(), start = "https://play.example/reset?token=";
        EXPECT_TRUE(mail.starts_with("To: ann@example.org\n"));
        return mail.substr(mail.find(start) + start.size(), 64);
    };
    const auto use = [&](const std::string& token, const std::string& password) {
        return Send("/reset", "token=" + token + "&password=" + password).status;
    };
    const std::string late = link();
    now += 3'700;
    EXPECT_EQ(use(late, "stolen+password"), 410);

    const std::string first = link(), second = link();
    EXPECT_EQ(use(first, "short"), 400);
    EXPECT_EQ(use(std::string(64, 'a'), "stolen+password"), 410);
    EXPECT_EQ(use("\"><script>", "stolen+password"), 400);
    EXPECT_EQ(use("", "stolen+password"), 400);
    EXPECT_EQ(use(second, "my%20n%C3%A9w+password"), 200);
    EXPECT_EQ(use(second, "stolen+password"), 410);
    EXPECT_EQ(use(first, "stolen+password"), 410);

    EXPECT_EQ(Ask("/name/get", Json::object(), ann).status, 401); // whoever was in is out
    EXPECT_EQ(Ask("/name/get", Json::object(), eve).status, 200);
    EXPECT_EQ(Login("ann@example.org", "a long secret").status, 401);
    EXPECT_EQ(Login("ann@example.org", "my néw password").status, 200);
}

// Whoever knows the old one may be just about to use it.
TEST_F(AccessTest, NoLoginOutlivesItsPassword) {
    Connection other(folder + "/service.db");
    other("BEGIN IMMEDIATE"); // until then nobody else writes
    other("UPDATE accounts SET password = '' WHERE email = 'ann@example.org'");
    auto login = std::async(std::launch::async, [&] { return Login("ann@example.org", "a long secret").status; });
    EXPECT_EQ(login.wait_for(std::chrono::milliseconds(500)), std::future_status::timeout);
    other("COMMIT");
    EXPECT_EQ(login.get(), 401);
}

TEST_F(AccessTest, MailGoesOnlyToWhomItIsFor) {
    for (const std::string email :
         {"ann@example.org\nBcc: eve@example.org", "ann@example.org\r\n\r\nBuy!", "ann@example.org,eve@example.org",
          "ann@example.org eve@example.org", "ann@example.org;eve@example.org", "Eve <eve@example.org>", "ann@example.org:",
          "\"|rm -rf\"@example.org", "ann@eve@example.org", "@example.org", "ann@", "ann", "", "änn@example.org"})
        for (const char* path : {"/accounts/reset", "/accounts/create"})
            EXPECT_EQ(Ask(path, {{"email", email}, {"password", "a long secret"}}).status, 400) << path << email;
    EXPECT_EQ(Ask("/accounts/reset", {{"email", "nobody@example.org"}}).status, 404);
    EXPECT_EQ(Mailed(), "");

    int mails = 0;
    while (mails < 100 && Ask("/accounts/reset", {{"email", "ann@example.org"}}).status == 200)
        ++mails;
    EXPECT_LE(mails, 3);
}

TEST_F(AccessTest, AFailedMailIsNoSuccess) {
    options.mail = "cat > /dev/null; exit 1";
    std::string logged;
    options.log = [&](const std::string& line) { logged = line; };
    Restart();
    EXPECT_EQ(Ask("/accounts/reset", {{"email", "ann@example.org"}}).status, 502);
    EXPECT_EQ(logged, "failed: the mail command");
    options.mail = "";
    Restart();
    EXPECT_EQ(Ask("/accounts/reset", {{"email", "ann@example.org"}}).status, 501);
}

TEST_F(AccessTest, TheFolderTellsNoSecrets) {
    const auto rights = std::filesystem::status(folder + "/service.db").permissions();
    EXPECT_EQ(rights & (std::filesystem::perms::group_all | std::filesystem::perms::others_all), std::filesystem::perms::none);
    std::ostringstream all;
    for (const char* name : {"/service.db", "/service.db-wal"})
        all << std::ifstream(folder + name).rdbuf();
    ASSERT_NE(all.str().find("ann@example.org"), std::string::npos);
    for (const std::string& secret : {ann, eve, std::string("a long secret")})
        EXPECT_EQ(all.str().find(secret), std::string::npos);
}
