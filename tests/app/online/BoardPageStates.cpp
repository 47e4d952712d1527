/*
 * Brings the leaderboard pages into named states for the parameterized Pages suite, and checks
 * where the list of ranks comes to rest. With turns a Board, and if wanted a player's Record, into
 * a function that answers requests as the online service would. Boards begins a session, chooses a
 * board and opens a page, and Details goes on from there to a single player. The table of states
 * joins these parts, so that one page is seen loading, empty, short, long or out of reach. The
 * test at the end uses the same parts, but looks at the laid out rows through a Player.
 */
#include "Pages.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

#include <cmath>

namespace {

// The lists may be shorter than the board: With goes round them by rank, so they may be empty only
// if there are no players.
struct Board {
    int players, rank; // of the player
    QStringList names, details;
};

// Wraps JSON as a finished reply with status 200, the form in which With answers all but the plain
// number of a rank.
ServiceReply Content(const QJsonDocument& content) {
    return {.done = true, .status = 200, .text = content.toJson().toStdString()};
}

// What a player has told, with one figure for all that grows without bound and one for the rest; for a beginner only Quorbs.
QString Record(const QString& name, double mantissa, int exponent, double count, bool beginner = false) {
    QJsonObject record{{"PlayerName", name}, {"FirstTimeOpened", "2191-04-30 - 18:00"}, {"ActivePlaytime", 1}};
    // For a beginner with 1.23 and 3, QuorbsAllTime is 1.23e3, while the other four get mantissa 0
    // and still carry exponent 3. The name is compared as a std::string because comparing two char
    // pointers would compare addresses.
    for (const char* field : {"QuorbsAllTime", "MPAllTime", "ShardsAllTime", "RPAllTime", "APAllTime"})
        record[field] =
            QJsonObject{{"mantissa", beginner && field != std::string("QuorbsAllTime") ? 0 : mantissa}, {"exponent", exponent}};
    for (const char* field : {"PlayerLevel", "LoopModLevels", "LoopResets", "MilestoneLevels", "ResearchLevels", "GearLevels",
                              "Projects", "TokenLevels", "LP1", "LP2", "LP3"})
        record[field] = count;
    // Stays text, because With puts it as a string into the "value" of a stored entry: JSON within
    // JSON.
    return QJsonDocument(record).toJson(QJsonDocument::Compact);
}

// A service with boards, and what a player has told.
auto With(const Board& board, const QString& record = {}) {
    // Captures copies, so the function may outlive the board and record it was made from, as it
    // does in the table of states.
    return [=](const ServiceRequest& request) -> ServiceReply {
        const QJsonObject asked = QJsonDocument::fromJson(QByteArray::fromStdString(request.body)).object();
        if (request.path == "/scores/rank")
            return {.done = true, .status = 200, .text = std::to_string(board.rank)};
        // Without a record the list is empty, which is how a player who has told nothing is
        // answered.
        if (request.path == "/storage/public")
            return Content(QJsonDocument(record.isEmpty() ? QJsonArray()
                                                          : QJsonArray{QJsonObject{{"key", "ScoreDetails"}, {"value", record}}}));
        QJsonArray entries;
        // "after" is the rank before the first one wanted. With 4321 players, after 4300 and a
        // count of 50, the ranks are 4301 to 4321. A request without a count gets no entries.
        const int first = asked["after"].toInt(), last = std::min(board.players, first + asked["count"].toInt());
        // The player number equals the rank, and names go round by remainder: with six names rank
        // 1 gets the second and rank 6 the first again. The player's own rank is "Ann", the name
        // under which Boards logs in.
        for (int rank = first + 1; rank <= last; ++rank)
            entries << QJsonObject{{"rank", rank},
                                   {"player", rank},
                                   {"name", rank == board.rank ? "Ann" : board.names[rank % board.names.size()]},
                                   {"details", board.details[rank % board.details.size()]}};
        // The total is that of the whole board, not of the entries sent, so the page can tell how
        // much more there is.
        return Content(QJsonDocument(QJsonObject{{"entries", entries}, {"total", board.players}}));
    };
}

const Board many{4321,
                 1234,
                 {"Captain Nemo", "Bo", "stardust", "Ursula the 3rd", "x", "Quorbinator"},
                 {"12.40sx/1.24k", "999.99qa/318", "1.02qa/97"}};
const Board largest{100'000, 99'990, {"WWWWWWWWWWWWWWWWWWWW", "Iiii Illl Iiii Illll"}, {"1.00e1234/123456", "999.99qa/999.99qa"}};
const Board few{3, 2, {"Bo", "Captain Nemo"}, {"12.40m/12", "1.02m/7"}};
// With no players the loop in With runs from 1 to 0, that is not at all, and the remainder by an
// empty list is not reached.
const Board nobody{};
// The player's own row is the very last one, so the list can't scroll on beyond it. It copies from
// many, which therefore has to be defined above.
const Board last{many.players, many.players, many.names, many.details};

// Leaves the reply at its defaults, without the done that With sets, so the pages using it stay at
// loading.
ServiceReply Silent(const ServiceRequest&) {
    return {};
}

// Its scores have come.
std::function<void(Game&)> Boards(const std::string& place, int board = 1) {
    // The order counts: the name is set before the session takes it over, and the board is chosen
    // before the page opens. The five short frames give the requests time to be sent and answered.
    return [=](Game& game) {
        Home(game);
        game.state.Username = "Ann";
        game.backEnd.BeginSession({.token = "a token", .player = 1, .name = game.state.Username});
        game.Tap("SkyvaultManager.ShowBoard" + std::to_string(board));
        game.navigationManager.Open(place);
        for (int frame = 0; frame < 5; ++frame)
            game.Frame(0.01);
    };
}

// They are asked for again, of a slow service.
bool isSlow = false;

// The flag outlives a single state, so it is put back before the first load. That load is answered
// in full; only then does the service go quiet, and the second request leaves the old scores on a
// page that is waiting.
void BoardsAgain(Game& game) {
    isSlow = false;
    Boards("MainLeaderboardCanvas")(game);
    isSlow = true;
    game.Tap("SkyvaultManager.CheckPlayerStatus");
}

// Asks for player 7 once the board is there. What comes back depends on the service of the state:
// nothing yet, an empty list or a Record.
std::function<void(Game&)> Details(const std::string& place) {
    return [=](Game& game) {
        Boards(place)(game);
        game.Type("SkyvaultManager.GetPlayerDetails", "7");
        game.Frame(0.01);
    };
}

// Rows that share a function differ in the service alone. The one for "boards-again" reads isSlow
// at each request, so BoardsAgain can change the answers halfway.
const PageState states[] = {
    {"boards-no-account", Middle, Open("MainLeaderboardCanvas")},
    {"boards-dead", Middle, Boards("MainLeaderboardCanvas")},
    {"boards-loading", Middle, Boards("MainLeaderboardCanvas"), {}, {}, Silent},
    {"boards-nobody", Middle, Boards("MainLeaderboardCanvas"), {}, {}, With(nobody)},
    {"boards-few", Middle, Boards("MainLeaderboardCanvas", 4), {}, {}, With(few)},
    {"boards", Middle, Boards("MainLeaderboardCanvas"), {}, {}, With(many)},
    {"boards-last", Middle, Boards("MainLeaderboardCanvas"), {}, {}, With(last)},
    {"boards-again",
     Middle,
     BoardsAgain,
     {},
     {},
     [](const ServiceRequest& request) { return isSlow ? ServiceReply() : With(many)(request); }},
    {"boards-pim", Middle, Listen(DialogueManager::Level1, Boards("MainLeaderboardCanvas", 5)), {}, {}, With(many)},
    {"boards-largest", Largest, Boards("MainLeaderboardCanvas", 2), {}, {}, With(largest)},
    {"boards-top", Middle, Boards("Top200Leaderboard", 3), {}, {}, With(many)},
    {"boards-top-few", Middle, Boards("Top200Leaderboard"), {}, {}, With(few)},
    {"boards-top-dead", Middle, Boards("Top200Leaderboard")},
    {"boards-top-largest", Largest, Boards("Top200Leaderboard", 4), {}, {}, With(largest)},
    {"details-loading", Middle, Details("MainLeaderboardCanvas"), {}, {}, Silent},
    {"details-none", Middle, Details("MainLeaderboardCanvas"), {}, {}, With(many)},
    {"details-beginner", Middle, Details("MainLeaderboardCanvas"), {}, {}, With(many, Record("Bo", 1.23, 3, 2, true))},
    {"details-largest",
     Largest,
     Details("Top200Leaderboard"),
     {},
     {},
     With(largest, Record("WWWWWWWWWWWWWWWWWWWW", 1, 1234, 123456))},
    {"details", Middle, Details("MainLeaderboardCanvas"), {}, {}, With(many, Record("Captain Nemo", 4.82, 13, 318))},
};

}

INSTANTIATE_TEST_SUITE_P(Boards, Pages, testing::ValuesIn(states), NameOf);

// Tries a player in the middle of a long board and one at its end, at several window heights. The
// list has to rest on a row boundary in both cases, and the player's own row must not be cut off.
TEST(LowerBoard, BeginsWithAWholeRowAndHasThePlayersOwnInSight) {
    for (const Board& board : {many, last})
        for (const int height : {640, 655, 670, 915}) {
            SCOPED_TRACE(testing::Message() << board.rank << " at " << height);
            TestMachine machine;
            // The board is captured by reference, which holds because it outlives the machine made
            // within the loop.
            machine.service = [&](const ServiceRequest& request) { return std::make_shared<ServiceReply>(With(board)(request)); };
            Player player(machine);
            Middle(player.game.state);
            Boards("MainLeaderboardCanvas")(player.game);
            player.Look({360, height});
            player.Play(0.1);

            const QQuickItem* own = player.Showing("Ann")->parentItem();
            const QQuickItem* list = own;
            // Climbs from the row to the first ancestor that has a contentY, which is the
            // scrolling list. It relies on the row lying within one.
            while (!list->property("contentY").isValid())
                list = list->parentItem();
            // A Qt list may move its origin away from 0, so the position is taken relative to it.
            // With rows 48 high, a contentY of 400 and an originY of -80 give 480, ten whole rows,
            // and the remainder is 0.
            const double at = list->property("contentY").toDouble() - list->property("originY").toDouble();
            EXPECT_EQ(std::fmod(at, own->height()), 0);
            EXPECT_EQ(Player::InSight(*own).height(), own->height());
        }
}
