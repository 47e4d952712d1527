/*
 * Answers the game's calls with JSON, against one SQLite database. Answer looks up the path in a
 * table of calls, finds the account behind the session token, parses the body and hands all of it
 * to a member function, whose result becomes the reply. A Refusal thrown on the way ends the call
 * and turns into a status and an error text. Data opens the database on first use, so calling Open
 * beforehand is optional. Login stores the hash of a new token, and AccountOf later finds the
 * account by that hash and prolongs the session.
 */
#include "Service.h"

#include "Asking.h"
#include "Passwords.h"

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <fstream>

namespace {

constexpr double sessionSeconds = 180 * 86'400.0; // since it was last renewed
// AccountOf writes a new end only when more than this much of the term is used up, so that not
// every request costs a write.
constexpr double renewalSeconds = 86'400;

constexpr int sessionsEach = 20;  // more devices than anybody has
constexpr int deepest = 3;        // a list of records in a record
constexpr int mostValues = 1'000; // several times what a game sends
constexpr std::size_t longestName = 80;

// Each statement can run again on a database that already has its tables, and the counter gets its
// row only while changes is empty. Editing a CREATE here alters no table that exists. Blocked
// accounts keep their scores, as ranked only leaves them out, so freeing an account brings its
// places back.
constexpr char tables[] = R"(
    CREATE TABLE IF NOT EXISTS accounts (id INTEGER PRIMARY KEY AUTOINCREMENT, email TEXT UNIQUE, password TEXT,
        name TEXT DEFAULT '');
    CREATE TABLE IF NOT EXISTS sessions (token TEXT PRIMARY KEY, account INTEGER, until INTEGER) WITHOUT ROWID;
    CREATE INDEX IF NOT EXISTS sessionsOfOne ON sessions (account, until);
    CREATE TABLE IF NOT EXISTS resets (token TEXT PRIMARY KEY, account INTEGER, until INTEGER) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS files (id INTEGER PRIMARY KEY, account INTEGER, name TEXT, purpose TEXT, content TEXT);
    CREATE INDEX IF NOT EXISTS filesOfOne ON files (account);
    CREATE TABLE IF NOT EXISTS storage (account INTEGER, key TEXT, value TEXT, public INTEGER, change INTEGER,
        PRIMARY KEY (account, key)) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS changes (count INTEGER);
    INSERT INTO changes SELECT 0 WHERE NOT EXISTS (SELECT * FROM changes);
    CREATE TABLE IF NOT EXISTS scores (account INTEGER, board INTEGER, descending INTEGER, details TEXT,
        PRIMARY KEY (account, board)) WITHOUT ROWID;
    CREATE INDEX IF NOT EXISTS boards ON scores (board, descending, account);
    CREATE INDEX IF NOT EXISTS statuses ON storage (change) WHERE key = 'TestStatus';
    CREATE VIEW IF NOT EXISTS blocked AS SELECT account FROM storage WHERE key = 'TestStatus' AND lower(value) = 'true';
    CREATE VIEW IF NOT EXISTS ranked AS SELECT * FROM scores WHERE NOT EXISTS (SELECT * FROM blocked
        WHERE account = scores.account);
)";

// Once parsed, small values take up to a hundred times the memory of their text.
bool IsModest(const std::string& json) {
    // Counts without parsing: a value for each comma outside strings, plus one. {"a":[1,2]}
    // reaches depth 2 and counts 2. Whether the text is JSON at all is left to the parser.
    int depth = 0, values = 1;
    bool quoted = false;
    for (std::size_t at = 0; at < json.size() && depth <= deepest && values <= mostValues; ++at)
        if (const char c = json[at]; c == '\\')
            ++at;
        else if (c == '"')
            quoted = !quoted;
        else if (!quoted) {
            // Brackets and commas within strings don't count, and the character after a backslash
            // is skipped, so \" doesn't end a string.
            depth += (c == '[' || c == '{') - (c == ']' || c == '}');
            values += c == ',';
        }
    return depth <= deepest && values <= mostValues;
}

// The database goes last, so that a crash in between leaves nothing behind.
std::string PutAside(const std::string& file) {
    // Takes the first free name, then numbers from 2 on, so databases put aside earlier are kept.
    std::string aside = file + ".unreadable";
    for (int number = 2; std::filesystem::exists(aside); ++number)
        aside = file + ".unreadable" + std::to_string(number);
    // SQLite looks for the -wal and -shm files beside the database under its own name, so all
    // three get the same new one. Until the database itself has moved, that name still counts as
    // free, and another try picks it again.
    for (const char* end : {"-wal", "-shm", ""})
        if (std::filesystem::exists(file + end))
            std::filesystem::rename(file + end, aside + end);
    return aside;
}

}

// Calls that change what an account has need NoBlock; a blocked account can still read and log
// out. Paths are compared whole.
const Service::Call Service::calls[] = {
    {"/accounts/create", &Service::SignUp, Nothing},
    {"/accounts/reset", &Service::AskForReset, Nothing},
    {"/login", &Service::Login, Nothing},
    {"/logout", &Service::EndSession, Session},
    {"/name/get", &Service::GetName, Session},
    {"/name/set", &Service::SetName, NoBlock},
    {"/files/list", &Service::ListFiles, Session},
    {"/files/upload", &Service::UploadFile, NoBlock},
    {"/files/delete", &Service::DeleteFile, NoBlock},
    {"/storage/read", &Service::ReadStorage, Session},
    {"/storage/write", &Service::WriteStorage, NoBlock},
    {"/storage/public", &Service::ReadPublicStorage, Session},
    {"/scores/submit", &Service::SubmitScore, NoBlock},
    {"/scores/list", &Service::ListScores, Session},
    {"/scores/rank", &Service::Rank, Session},
};

Service::Service(Options given)
    : options([&] {
          // The end of a session is stored and must mean the same after a restart, so this is the
          // time of day and not a steady clock. As options is const, the clock has to be filled in
          // before it is made.
          if (!given.now)
              given.now = [] { return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count(); };
          // given is captured and no local of the lambda, so without the move it would be copied.
          return std::move(given);
      }()) {}

void Service::Open() {
    Data();
    boards->After(0, 0); // reads them all
}

// Only who runs the service may look into the file.
Database& Service::Data() {
    // Held throughout, so that workers who ask at the same time open one database between them. If
    // Database throws, the pointer stays empty and the next call tries again.
    const std::scoped_lock lock(opening);
    if (!database) {
        const std::string file = File();
        std::filesystem::create_directories(options.folder);
        if (options.replacesDamaged && std::filesystem::exists(file) && IsDamaged(file))
            options.log("the database is damaged and kept as " + PutAside(file));
        // Made empty first, so that the permissions are set before anything is in it. SQLite takes
        // an empty file for a new database.
        if (!std::filesystem::exists(file))
            std::ofstream made(file);
        std::filesystem::permissions(file, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
        database = std::make_unique<Database>(file, tables);
        // Uses the database, and as the later member is destroyed before it.
        boards = std::make_unique<Boards>(*database);
    }
    return *database;
}

Service::Reply Service::Answer(const Request& request) {
    try {
        // Comes before the look at the method, as ResetForm gets every request for this path,
        // whatever its method.
        if (request.path == "/reset")
            return ResetForm(request);
        if (request.method == "GET")
            return Download(request);
        const auto call = std::ranges::find_if(calls, [&](const Call& each) { return request.path == each.path; });
        Need(call != std::end(calls) && request.method == "POST", "no such call", 404);
        // The session is checked before the body is parsed. Calls that need none see account 0,
        // which no row has, as ids begin at 1.
        const std::int64_t account = call->needs == Nothing ? 0 : AccountOf(request.token, call->needs);
        Need(IsModest(request.body));
        const Json what = Json::parse(request.body.empty() ? "{}" : request.body);
        // Stored text that isn't valid UTF-8 gets replacement characters; otherwise dump would
        // throw and the whole reply would be lost.
        return {.body = (this->*call->answer)({account, request, what}).dump(-1, ' ', false, Json::error_handler_t::replace)};
    } catch (const Refusal& refusal) {
        return {.status = refusal.status, .body = Json{{"error", refusal.reason}}.dump()};
    } catch (const Json::exception&) {
        // Must stand before std::exception, its base. It also catches a value of the wrong type
        // that a call stumbles over.
        return {.status = 400, .body = R"({"error":"this makes no sense"})"};
    } catch (const std::exception& error) {
        // The details go to the operator only; the caller gets a general text.
        options.log(std::string("failed: ") + error.what());
        return {.status = 500, .body = R"({"error":"the service has failed"})"};
    }
}

// Accounts and sessions

std::int64_t Service::AccountOf(const std::string& token, Needs needs) {
    const std::string hash = TokenHash(token);
    const auto now = static_cast<std::int64_t>(options.now());
    std::int64_t account = 0, until = 0;
    bool isBlocked = false;
    Data().Read([&](Connection& db) {
        for (const auto& row : db("SELECT account, until, EXISTS (SELECT * FROM blocked WHERE account = sessions.account) FROM "
                                  "sessions WHERE token = ? AND until > ?",
                                  hash, now))
            account = row.Number(0), until = row.Number(1), isBlocked = row.Number(2) != 0;
    });
    // No row has left account at 0. An unknown token and an expired one look the same here.
    Need(account != 0, "no session", 401);
    Need(!isBlocked || needs != NoBlock, "this account is blocked", 403);
    // A session made at second 0 ends at 15,552,000. At 86,400 the right side is just that and
    // nothing is written; a second later it is renewed.
    if (until < now + sessionSeconds - renewalSeconds)
        try {
            // If a logout has deleted the row since it was read, this changes nothing and the
            // session stays ended.
            Data().Write([&](Connection& db) {
                db("UPDATE sessions SET until = ? WHERE token = ?", now + std::int64_t(sessionSeconds), hash);
            });
        } catch (const std::exception&) {
            // a full disk refuses nobody who only reads, and the next request tries again
        }
    return account;
}

bool Service::HasSession(const std::string& token) {
    try {
        // Asks for a session only, so a blocked account counts as having one. Like any request,
        // this may renew it.
        AccountOf(token);
        return true;
    } catch (const Refusal&) {
        return false;
    } catch (const std::exception& error) {
        // Nothing may escape from here, as the server's worker threads don't catch.
        options.log(std::string("failed: ") + error.what());
        return false;
    }
}

Service::Json Service::SignUp(const Asked& asked) {
    const std::string email = Email(asked.what), password = Password(asked.what), name = Text(asked.what, "name", longestName);
    // Before the hashing, so that a refused caller doesn't cost any.
    Need(formsFromOne.Allows(asked.request.from, options.now()), "too many requests", 429);
    const std::string hash = PasswordHash(password);
    Data().Write([&](Connection& db) {
        db("INSERT OR IGNORE INTO accounts (email, password, name) VALUES (?, ?, ?)", email, hash, name);
        // A taken email makes the insert change no row. The UNIQUE column decides, so of two who
        // sign up at once only one succeeds.
        Need(db.Changes() == 1, "user with that email already exists", 409);
    });
    return Json::object();
}

// Whoever guesses is slowed down, and whoever knows the password is not.
Service::Json Service::Login(const Asked& asked) {
    constexpr char wrong[] = "wrong email/password";
    const std::string email = Email(asked.what, wrong, 401), password = Text(asked.what, "password", longestPassword);
    const std::string &from = asked.request.from, both = from + ' ' + email;
    const double now = options.now();
    // The order matters: whoever is refused by one throttle isn't counted by those after it, so a
    // flood from one address hardly uses up what an account allows everybody. guessesOfOne lets
    // five through at once, then one every 20 seconds.
    Need(guessesFromOne.Allows(from, now) && guessesOfOne.Allows(both, now) && guessesAtOne.Allows(email, now), "too many requests",
         429);

    std::int64_t account = 0;
    std::string hash, name;
    Data().Read([&](Connection& db) {
        for (const auto& row : db("SELECT id, password, name FROM accounts WHERE email = ?", email))
            account = row.Number(0), hash = row.Text(1), name = row.Text(2);
    });
    Need(account != 0 && PasswordIs(password, hash), wrong, 401);
    // Only this count starts afresh; those of the address and of the account go on.
    guessesOfOne.Forget(both);

    const std::string token = NewToken();
    Data().Write([&](Connection& db) {
        // Keeps the 19 sessions that end last, so that the new one makes 20.
        db("DELETE FROM sessions WHERE account = ? AND token NOT IN (SELECT token FROM sessions WHERE account = ? ORDER BY until "
           "DESC LIMIT ?)",
           account, account, sessionsEach - 1);
        // Inserts only while the account still has the hash that was checked above, as the
        // password may change between the read and this write.
        db("INSERT INTO sessions SELECT ?, id, ? FROM accounts WHERE id = ? AND password = ?", TokenHash(token),
           std::int64_t(now + sessionSeconds), account, hash);
        Need(db.Changes() == 1, wrong, 401); // there has just been a new password
    });
    return {{"token", token}, {"player", account}, {"name", name}};
}

Service::Json Service::EndSession(const Asked& asked) {
    // Ends this session alone; other devices stay logged in.
    Data().Write([&](Connection& db) { db("DELETE FROM sessions WHERE token = ?", TokenHash(asked.request.token)); });
    return Json::object();
}

Service::Json Service::SetName(const Asked& asked) {
    const std::string name = Text(asked.what, "name", longestName);
    Data().Write([&](Connection& db) { db("UPDATE accounts SET name = ? WHERE id = ?", name, asked.account); });
    return Json::object();
}

Service::Json Service::GetName(const Asked& asked) {
    std::string name;
    Data().Read([&](Connection& db) { name = db("SELECT name FROM accounts WHERE id = ?", asked.account).at(0).Text(0); });
    // The reply is a bare JSON string, not an object.
    return name;
}
