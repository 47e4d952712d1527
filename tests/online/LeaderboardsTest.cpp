/*
 * Checks which scores a game sends to the service, which lists it asks for and how the leaderboard
 * pages show the answers. The fixture answers requests itself through a lambda that records each
 * parsed body in submitted or listed before it replies. A test therefore puts its figures into MM,
 * and its replies into entries or answers, before it opens the boards or taps, because a reply is
 * settled at the moment of the request. Then it lets frames pass and compares the recorded bodies
 * and the texts on the page.
 */
#include "OnlineTest.h"

#include <nlohmann/json.hpp>

using Json = nlohmann::json;

namespace {

constexpr int quorbs = 9478, modPoints = 9479, shards = 9480, researchPoints = 9844, academyPoints = 12283, diamonds = 12103,
              tokens = 12893;

Service::Reply Good(const Json& content) {
    return {.body = content.dump()};
}

}

class LeaderboardsTest : public OnlineTest {
protected:
    const Session session{.token = "a token", .player = 1, .name = "Ann"};

    // The lambda reads answers and entries anew for each request, so a test can change them
    // between two steps. It has a reply for whatever path is asked, so the real Service behind
    // TestService isn't reached.
    LeaderboardsTest() {
        MM.Username = "Ann";
        game.backEnd.BeginSession(session);
        service.answer = [this](const ServiceRequest& request) -> std::optional<Service::Reply> {
            // With exceptions turned off, an empty or unreadable body becomes a discarded value
            // instead of ending the test. BoardsListed passes over it, as contains is false for
            // anything but an object.
            const Json body = Json::parse(request.body, nullptr, false);
            (request.path == "/scores/submit" ? submitted : listed).push_back(body);
            // Recording comes first, so a request that a test answers with an error is counted
            // too.
            if (const auto own = answers.find(request.path); own != answers.end())
                return own->second;
            return Good(request.path == "/scores/list" ? Json{{"entries", entries}, {"total", entries.size()}}
                        : request.path == "/name/get"  ? Json(MM.Username)
                                                       : Json(1));
        };
    }

    // Goes through Generators so that a call while the boards are showing is a new visit with new
    // requests. The records are emptied before that, so they tell of this visit and not of an
    // earlier one.
    void OpenBoards() {
        submitted.clear(), listed.clear();
        game.navigationManager.Open("Generators");
        game.navigationManager.Open("MainLeaderboardCanvas");
        Play(0.2);
    }
    // The list is the prefix of a content name: empty, Mini or Top200. The board, 1 to 5, must be
    // chosen by its tap before the content is read, since the rows depend on it.
    std::vector<Value::Record> Rows(const std::string& list, int board = 1) {
        game.Tap("SkyvaultManager.ShowBoard" + std::to_string(board));
        const Value content = game.Read("SkyvaultManager." + list + "ScoreboardContent");
        std::vector<Value::Record> rows;
        for (const Value& row : std::get<Value::List>(content))
            rows.push_back(std::get<Value::Record>(row));
        return rows;
    }
    std::set<int> BoardsListed() const {
        std::set<int> boards;
        for (const Json& request : listed)
            if (request.contains("board"))
                boards.insert(request["board"].get<int>());
        return boards;
    }
    std::string Details(const std::string& text) const { return Text("SkyvaultManager." + text); }

    std::vector<Json> submitted, listed;
    std::map<std::string, Service::Reply> answers; // of the test's choice, by path
    Json entries = Json::array();
};

// The score packs a figure into an int: 1000 times the decimal exponent plus 100 times the
// mantissa, rounded. 12,345 is 1.2345e4 and gives 4000 + 123 = 4123; 0.0025 is 2.5e-3 and gives
// -3000 + 250 = -2750. Zero has no exponent and gets 0. The largest case, 2,147,482,987, is still
// below the int limit of 2,147,483,647.
TEST_F(LeaderboardsTest, ScoresOrderFiguresOfAnySizeAndTheirTextsTellThem) {
    const struct {
        // 1.125e6 and 1.375e6 are exact ties: 112.5 becomes 112 and 137.5 becomes 138, so halves
        // go to the even neighbour. 999.96 has the mantissa 9.9996, which rounds to 1000
        // hundredths and gives 2000 + 1000 = 3000, still less than the 3100 of a full thousand.
        BigDouble value;
        int score;
        const char* text;
    } cases[] = {
        {0, 0, "0.00"},
        {1, 100, "1.00"},
        {7.5, 750, "7.50"},
        {12'345, 4123, "12.35k"},
        {1'125'000, 6112, "1.12m"},
        {1'375'000, 6138, "1.38m"},
        {999.96, 3000, "999.96"},
        {0.5, -500, "0.50"},
        {0.0025, -2750, "0.00"},
        {1e36, 36'100, "1.00e36"},
        {2.5e40, 40'250, "2.50e40"},
        {BigDouble::FromParts(9.87, 2'147'482), 2'147'482'987, "9.87e2147482"},
    };
    MM.PlayerLevel = 5;
    for (const auto& [value, score, text] : cases) {
        MM.QuorbsEarned[AllTime] = value;
        submitted.clear();
        // The quorbs score goes out first and within this call, so the check needs no frame before
        // it.
        game.leaderboards.SubmitLeaderboard();
        EXPECT_EQ(submitted.at(0), (Json{{"board", quorbs}, {"score", score}, {"details", text + std::string("/5")}}));
    }
}

// Five boards send the packed score, as 2000 becomes 3000 + 200 = 3200, while diamonds and tokens
// send a plain count. With the page closed the scores still go out, but no list is fetched.
TEST_F(LeaderboardsTest, EachBoardGetsItsOwnFigures) {
    MM.PlayerLevel = 1284;
    MM.ModPointsEarned[AllTime] = 2000, MM.ShardsEarned[AllTime] = 3000, MM.ResearchPointsEarned[AllTime] = 4000,
    MM.AcademyPointsEarned[AllTime] = 5000;
    MM.Diamonds = 12, MM.DiamondsAllTime = 345;
    MM.AdTokensAllTime = 6.5f;
    const auto count = [](int number) { return std::to_string(number); };
    const std::map<int, std::pair<int, std::string>> expected = {
        {quorbs, {0, "0.00/1.28k"}},
        {modPoints, {3200, "2.00k/" + count(int(game.loopModifiers.LoopModLevelsCount()))}},
        {shards, {3300, "3.00k/" + count(game.shardUpgrades.TotalMilestoneLevels())}},
        {researchPoints, {3400, "4.00k/" + count(game.researchUpgrades.TotalResearchLevels())}},
        {academyPoints, {3500, "5.00k/" + count(game.gear.TotalGearLevels())}},
        {diamonds, {12, "12/345"}},
        {tokens, {game.tokenShop.TotalTokenLevels(), count(game.tokenShop.TotalTokenLevels()) + "/6.5"}},
    };
    MM.QuorbsEarned[AllTime] = 0;
    game.Tap("SkyvaultManager.CheckPlayerStatus"); // the boards are not open
    Play(0.2);
    EXPECT_EQ(submitted.size(), expected.size());
    for (const Json& sent : submitted) {
        // A board that the map doesn't know makes at throw, so an unexpected board fails the test
        // just as a wrong count does.
        const auto& [score, details] = expected.at(sent["board"]);
        EXPECT_EQ(sent["score"], score) << sent;
        EXPECT_EQ(sent["details"], details) << sent;
    }
    EXPECT_TRUE(BoardsListed().empty());
}

// The name in the settings matches as a part of the username and with its case: Op is found in
// "The Op" but not in "the op". Such a player sends no score, neither by the tap nor by the direct
// call, and gets the five lists even with the page closed.
TEST_F(LeaderboardsTest, WhoHasThePrivilegedNameLooksAndSendsNothing) {
    machine.files.files["/settings.txt"] = "privilegedName = Op";
    for (const char* name : {"The Op", "the op"}) {
        const auto run = NextRun();
        run->state.Username = name;
        submitted.clear(), listed.clear();
        run->Tap("SkyvaultManager.CheckPlayerStatus");
        run->leaderboards.SubmitLeaderboard();
        run->Frame(0.1);
        const bool isPrivileged = name == std::string("The Op");
        EXPECT_EQ(submitted.empty(), isPrivileged);
        EXPECT_EQ(BoardsListed().size(), isPrivileged ? 5u : 0u);
    }
}

TEST_F(LeaderboardsTest, OpeningThemSendsTheScoresOnceAndShowsAllFive) {
    // Player 70 isn't the session's player 1, yet the row is expected to be her own, because the
    // name decides. The details are cut at the slash into the value 1.00k and the level 5.
    entries = {{{"rank", 7}, {"player", 70}, {"name", "Ann"}, {"details", "1.00k/5"}}};
    for (int visit = 0; visit < 2; ++visit) { // a second one doubles no row
        OpenBoards();
        // Diamonds and tokens are sent as well, but have no list among the five on the page.
        EXPECT_EQ(submitted.size(), 7u);
        EXPECT_EQ(BoardsListed().size(), 5u);
        for (const char* list : {"", "Mini"})
            EXPECT_EQ(Rows(list), (std::vector<Value::Record>{{{"rank", 7},
                                                               {"name", "Ann"},
                                                               {"valueName", "QUORBS:"},
                                                               {"value", "1.00k"},
                                                               {"levelName", "LEVEL:"},
                                                               {"level", "5"},
                                                               {"player", "70"},
                                                               {"own", true}}}));
        EXPECT_EQ(InWords(Rows("Mini", 5)[0]["valueName"]), "AP:");
    }
    EXPECT_EQ(Text("SkyvaultManager.TotalPlayers"), "1");
    game.navigationManager.Open("Top200Leaderboard");
    Play(0.2);
    EXPECT_EQ(InWords(Rows("Top200", 3)[0]["levelName"]), "MILESTONES:");
}

TEST_F(LeaderboardsTest, ARejectedScoreIsSentAgainWhenTheSessionHolds) {
    const auto answer = service.answer;
    int rejected = 0;
    service.answer = [&](const ServiceRequest& request) {
        auto reply = answer(request);
        // The copied answer has recorded the request already, so a size of 1 means the first score
        // of the visit and no later one.
        if (request.path == "/scores/submit" && submitted.size() == 1)
            ++rejected, reply->status = 500;
        return reply;
    };
    OpenBoards();
    EXPECT_EQ(rejected, 1);
    // One refusal makes the whole set go out again: 7 + 7 = 14.
    EXPECT_EQ(submitted.size(), 14u);
    EXPECT_EQ(BoardsListed().size(), 5u);
    EXPECT_FALSE(Flag("SkyvaultManager.LeaderboardsUnreachable"));
}

// The status decides what the page says: 401 asks for a login, while 0, which stands for no answer
// at all, and 500 report the service as unreachable.
TEST_F(LeaderboardsTest, WithoutSessionOrServiceThePageSaysSoAndRecovers) {
    const struct {
        int status;
        bool asksForLogin;
    } cases[] = {{401, true}, {0, false}, {500, false}};
    for (const auto& [status, asksForLogin] : cases) {
        SCOPED_TRACE(status);
        // The name request has to fail too. If it were answered, the session would count as good
        // and the scores would be sent again, as in the test above.
        for (const char* path : {"/scores/submit", "/name/get"})
            answers[path] = {.status = status, .body = "nonsense"};
        OpenBoards();
        EXPECT_EQ(Flag("SkyvaultManager.NotLoggedInCanvas"), asksForLogin);
        EXPECT_EQ(Flag("SkyvaultManager.LeaderboardsUnreachable"), !asksForLogin);
        EXPECT_FALSE(Flag("SkyvaultManager.LeaderboardsLoading"));
        EXPECT_TRUE(BoardsListed().empty());

        answers.clear();
        // Needed after the 401, which has logged the player out; after the other statuses the same
        // session is simply set again.
        game.backEnd.BeginSession(session);
        game.Tap("SkyvaultManager.CheckPlayerStatus");
        Play(0.2);
        EXPECT_FALSE(Flag("SkyvaultManager.NotLoggedInCanvas") || Flag("SkyvaultManager.LeaderboardsUnreachable"));
        EXPECT_TRUE(Flag("SkyvaultManager.ScoreboardHasCome"));
    }
}

// The value of after is the rank minus 25, but at least 0: rank 100 gives 75, rank 26 gives 1 and
// rank 25 gives 0. A player without a rank, told by 404, gets the list from its start.
TEST_F(LeaderboardsTest, ThoseAroundThePlayerAreFiftyFromTheTwentyFifthBefore) {
    const struct {
        Service::Reply rank;
        int after;
    } cases[] = {{Good(1), 0},    {Good(25), 0},           {Good(26), 1},
                 {Good(100), 75}, {Good(100'000), 99'975}, {{.status = 404, .body = {}}, 0}};
    for (const auto& [rank, after] : cases) {
        answers["/scores/rank"] = rank;
        OpenBoards();
        EXPECT_EQ(std::ranges::count(listed, Json{{"board", shards}, {"count", 50}, {"after", after}}), 1) << after;
    }
}

// Details without a slash drop the row from all lists. More than two parts are accepted on boards
// 2 and 3 and in the Mini lists, which ignore what follows the second part, but not in the other
// lists of boards 1, 4 and 5. Two empty parts are still two, so "/" is shown.
TEST_F(LeaderboardsTest, WhatOthersSendIsShownAsShortPlainTextOrNotAtAll) {
    const std::string longName(10'000, 'n');
    const auto entry = [&](const std::string& name, const std::string& details) {
        // Each entry carries player 1, the session's own number, so the check of "own" below shows
        // that the exact name counts and not the number.
        entries.push_back({{"rank", entries.size() + 1}, {"player", 1}, {"name", name}, {"details", details}});
    };
    entry("no parts", "1.00k");
    entry("three parts", "a/b/c");
    entry("<b>Bo</b>\n<img src='x'>", "<i>1\r\n/\t5");
    entry(longName, longName + "/" + longName);
    entry("ann", "/");
    entry("Ann", "1/2");
    OpenBoards();
    game.navigationManager.Open("Top200Leaderboard");
    Play(0.2);
    // Cut to 11 characters, the length of "three parts", so that the name of 10,000 letters can be
    // compared without saying where the page cuts it.
    const auto names = [&](const std::vector<Value::Record>& rows) {
        std::vector<std::string> all;
        for (const Value::Record& row : rows)
            all.push_back(InWords(row.at("name")).substr(0, 11));
        return all;
    };
    const std::vector<std::string> strict = {"<b>Bo</b><i", "nnnnnnnnnnn", "ann", "Ann"};
    std::vector<std::string> all = strict;
    all.insert(all.begin(), "three parts");
    for (int board = 1; board <= 5; ++board) {
        SCOPED_TRACE(board);
        const bool isStrict = board != 2 && board != 3;
        EXPECT_EQ(names(Rows("", board)), isStrict ? strict : all);
        EXPECT_EQ(names(Rows("Top200", board)), isStrict ? strict : all);
        EXPECT_EQ(names(Rows("Mini", board)), all);
    }
    for (const Value::Record& row : Rows("Mini")) {
        EXPECT_EQ(std::get<bool>(row.at("own")), InWords(row.at("name")) == "Ann");
        for (const char* part : {"name", "value", "level"}) {
            EXPECT_LE(InWords(row.at(part)).size(), 24u);
            EXPECT_EQ(InWords(row.at(part)).find_first_of("\r\n\t"), std::string::npos);
        }
    }
    EXPECT_EQ(InWords(Rows("Mini")[0]["value"]), "a");
    EXPECT_EQ(InWords(Rows("Mini")[0]["level"]), "b");
}

// Two visits leave requests unanswered and the page is left before the answers arrive together.
// They must neither keep the next visit loading nor give it doubled or missing rows.
TEST_F(LeaderboardsTest, ALateListFindsThePageLeftAndTheNextVisitComplete) {
    entries = {{{"rank", 1}, {"player", 1}, {"name", "Bo"}, {"details", "1/2"}}};
    service.slow = "/scores";
    OpenBoards();
    EXPECT_TRUE(Flag("SkyvaultManager.LeaderboardsLoading"));
    OpenBoards(); // once more, before any answer
    game.navigationManager.Open("Generators");
    service.Deliver();
    Play(0.2);
    OpenBoards();
    EXPECT_FALSE(Flag("SkyvaultManager.LeaderboardsLoading"));
    EXPECT_EQ(Rows("").size(), 1u);
    EXPECT_EQ(Rows("Mini").size(), 1u);
}

// One player

TEST_F(LeaderboardsTest, DetailsTellWhatAPlayerHasReached) {
    MM.QuorbsEarned[AllTime] = 1e36;
    MM.ModPointsEarned[AllTime] = 2.5e40;
    MM.PlayerLevel = 12;
    MM.LPBonusLevel[1] = 3, MM.LPBonusLevel[2] = 4, MM.LPBonusLevel[3] = 5;
    MM.LoopResetsPerformedAllTime = 1234;
    MM.FirstTimeOpened = "2191-04-30 - 18:00";
    // Has to follow the changes to MM, as the record is written here and not when it is asked for.
    answers["/storage/public"] = Good({{{"key", "ScoreDetails"}, {"value", CreateScoreDetails(game)}}});
    OpenBoards();
    game.Type("SkyvaultManager.GetPlayerDetails", "70");
    Play(0.1);
    EXPECT_EQ(listed.back(), (Json{{"player", 70}}));
    EXPECT_TRUE(game.navigationManager.Showing("ScoreDetailsPanel"));
    const std::pair<const char*, const char*> texts[] = {
        {"PlayerNameInfoText", "Ann"},
        {"JoinedInfoText", "Joined 2191-04-30 - 18:00"},
        {"PlayerLevelInfoText", "12"},
        {"LP1Text", "3"},
        {"LP2Text", "4"},
        {"LP3Text", ""}, // no shards yet
        {"QuorbInfoText", "1.00e36 Quorbs"},
        {"MPInfoText", "2.50e40 Mod Points"},
        {"LoopResetInfoText", "1.23k Loop Resets Done"},
        {"ShardsInfoText", ""},
        {"ResearchLevelsInfoText", ""},
        {"ProjectsInfoText", ""},
        {"TotalTokenLevelsInfoText", "0 Token Upgrades"},
    };
    for (const auto& [name, text] : texts)
        EXPECT_EQ(Details(name), text) << name;
}

TEST_F(LeaderboardsTest, ARecordThatIsMissingUnreadableOrExaggeratedHarmsNobody) {
    Json record = Json::parse(CreateScoreDetails(game));
    record["PlayerName"] = std::string(10'000, '<');
    record["QuorbsAllTime"] = {{"mantissa", 1e308}, {"exponent", 1e300}};
    // A negative figure is not shown: MPInfoText is empty even for the one record that counts as
    // readable.
    record["MPAllTime"] = {{"mantissa", -5}, {"exponent", 3}};
    record["PlayerLevel"] = 1e308;
    record["LP1"] = 1e300, record["TokenLevels"] = -1e300;
    // Copied before LP3 is erased, so the two records differ in that field alone and show that its
    // absence is enough to reject the whole record.
    Json incomplete = record;
    incomplete.erase("LP3");
    const struct {
        Service::Reply reply;
        bool hasStats;
    } cases[] = {
        {{.status = 0, .body = {}}, false},
        {{.body = "nonsense"}, false},
        {Good(Json::array()), false},
        {Good({{{"key", "Other"}, {"value", record.dump()}}}), false},
        {Good({{{"key", "ScoreDetails"}, {"value", "{\"PlayerName\":"}}}), false},
        {Good({{{"key", "ScoreDetails"}, {"value", std::string(4000, '[')}}}), false},
        {Good({{{"key", "ScoreDetails"}, {"value", incomplete.dump()}}}), false},
        {Good({{{"key", "ScoreDetails"}, {"value", record.dump()}}}), true},
    };
    for (const auto& [reply, hasStats] : cases) {
        answers["/storage/public"] = reply;
        game.Type("SkyvaultManager.GetPlayerDetails", "70");
        Play(0.1);
        EXPECT_EQ(Flag("SkyvaultManager.NoStatsPanel"), !hasStats) << reply.body.substr(0, 80);
        EXPECT_FALSE(Flag("SkyvaultManager.ScoreDetailsLoadingCircle"));
        for (const char* text : {"PlayerNameInfoText", "QuorbInfoText", "LP1Text", "TotalTokenLevelsInfoText"}) {
            EXPECT_EQ(!Details(text).empty(), hasStats);
            // Huge numbers and a name of 10,000 characters don't make a record invalid, but the
            // texts made from them must stay short.
            EXPECT_LE(Details(text).size(), 40u);
        }
        EXPECT_EQ(Details("MPInfoText"), "");
    }
}

TEST_F(LeaderboardsTest, AnAnswerToAnEarlierTapIsIgnored) {
    const auto answer = [&](const std::string& name) {
        MM.Username = name;
        answers["/storage/public"] = Good({{{"key", "ScoreDetails"}, {"value", CreateScoreDetails(game)}}});
    };
    // The reply with "Slow" is worked out at the tap and only its arrival is held back, so the
    // record set afterwards doesn't change it.
    service.slow = "/storage/public";
    answer("Slow");
    game.Type("SkyvaultManager.GetPlayerDetails", "1");
    // Deliver would release the first answer too early; clearing the prefix merely lets later
    // requests through.
    service.slow.clear();
    answer("Quick");
    game.Type("SkyvaultManager.GetPlayerDetails", "2");
    Play(0.1);
    EXPECT_EQ(Details("PlayerNameInfoText"), "Quick");
    service.Deliver();
    Play(0.1);
    EXPECT_EQ(Details("PlayerNameInfoText"), "Quick");
}
