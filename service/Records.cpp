/*
 * Carries out what players ask about their files, storage and scores: each handler checks the
 * JSON, runs its statements through Data() and builds the answer. Limits are checked inside the
 * write, so a refusal thrown there undoes all that the request had done. Files and storage entries
 * draw their numbers from one counter. Scores go to the database first and then to boards, which
 * later tells ranks, totals and where a page begins, while names and details are read from the
 * database.
 */
#include "Asking.h"
#include "Service.h"

#include <algorithm>
#include <chrono>
#include <filesystem>

// What the service keeps for a player: files, storage and places on boards.

namespace {

// A few times what a game uses.
constexpr int filesEach = 8, keysEach = 32, boardsEach = 16;
constexpr std::size_t longestKey = 64, longestValue = 4'096, longestDetails = 200;
constexpr std::int64_t longestList = 200;

// The game only reads it: an operator says by it that an account is blocked.
constexpr char operatorsKey[] = "TestStatus";

// Changes and files are numbered, so that one who has seen them can tell whether they are still the same. The numbers follow the
// clock, so that neither a restored backup nor another service gives one again.
std::int64_t NextNumber(Connection& db) {
    const std::int64_t now = std::chrono::system_clock::now().time_since_epoch() / std::chrono::microseconds(1);
    // Goes up even when the clock goes back: after 500, a clock at 400 gives 501 and one at 900
    // gives 900. It belongs inside a Write, so that two callers can't get the same number.
    return db("UPDATE changes SET count = max(count + 1, ?) RETURNING count", now).at(0).Number(0);
}

// An entry that names a change stays as it is when it has changed since.
void Store(Connection& db, std::int64_t account, const nlohmann::json& entries) {
    Need(entries.is_array() && entries.size() <= keysEach);
    if (entries.empty())
        return;
    // One number serves all entries of the call.
    const std::int64_t change = NextNumber(db);
    for (const auto& entry : entries) {
        const std::string key = Text(entry, "key", longestKey), value = Text(entry, "value", longestValue);
        // The throw also undoes the entries stored before this one.
        Need(key != operatorsKey, "not yours to write", 403);
        // Without "seen" the new number stands in, which no stored one exceeds, so the entry is
        // overwritten. With it, an entry stored at change 70 is replaced for a seen of 70 but kept
        // for 60, and no error tells of that. A key that isn't stored yet is inserted either way.
        const std::int64_t seen = entry.contains("seen") ? Number(entry, "seen") : change;
        db("INSERT INTO storage VALUES (?, ?, ?, ?, ?) ON CONFLICT DO UPDATE SET value = excluded.value, public = "
           "excluded.public, change = excluded.change WHERE change <= ?",
           account, key, value, std::int64_t(entry.at("public").get<bool>()), change, seen);
    }
    // Counted afterwards, because overwriting an entry adds none.
    Need(db("SELECT key FROM storage WHERE account = ?", account).size() <= keysEach, "too many entries", 409);
}

}

// Files. What is to be stored along with one is stored in the same moment.

Service::Json Service::ListFiles(const Asked& asked) {
    Json files = Json::array();
    Data().Read([&](Connection& db) {
        for (const auto& row : db("SELECT id, name FROM files WHERE account = ? ORDER BY id", asked.account))
            files.push_back({{"id", row.Number(0)}, {"name", row.Text(1)}});
    });
    return files;
}

Service::Json Service::UploadFile(const Asked& asked) {
    const std::string name = Text(asked.what, "name", longestKey), purpose = Text(asked.what, "purpose", longestKey);
    const std::string content = Text(asked.what, "content", longestBody);
    std::int64_t id = 0;
    Data().Write([&](Connection& db) {
        // Counted before the insert, so with seven files there is room for one more and with eight
        // there is not.
        Need(db("SELECT id FROM files WHERE account = ?", asked.account).size() < filesEach, "too many files", 409);
        id = NextNumber(db);
        db("INSERT INTO files VALUES (?, ?, ?, ?, ?)", id, asked.account, name, purpose, content);
        // A refusal in here takes the new file back too. A request without "storage" counts as an
        // empty list.
        Store(db, asked.account, asked.what.value("storage", Json::array()));
    });
    return id;
}

Service::Json Service::DeleteFile(const Asked& asked) {
    const std::int64_t id = Number(asked.what, "id");
    Data().Write([&](Connection& db) {
        // The account is part of the condition, so somebody else's file gets the same answer as
        // one that doesn't exist.
        db("DELETE FROM files WHERE id = ? AND account = ?", id, asked.account);
        Need(db.Changes() == 1, "no such file", 404);
    });
    return Json::object();
}

// "/files/12/DATA.text.pdb"
Service::Reply Service::Download(const Request& request) {
    const std::int64_t account = AccountOf(request.token);
    Reply reply{.status = 404, .body = {}, .type = "text/plain"};
    Data().Read([&](Connection& db) {
        // The path isn't taken apart: it is compared with the one that each file of this account
        // would have. File 12 named "DATA.text" answers only to the path above, and without a
        // match the reply stays 404.
        for (const auto& row : db("SELECT content FROM files WHERE account = ? AND '/files/' || id || '/' || name || '.pdb' = ?",
                                  account, request.path))
            reply.status = 200, reply.body = row.Text(0);
    });
    return reply;
}

// Storage

Service::Json Service::ReadStorage(const Asked& asked) {
    Json entries = Json::array();
    Data().Read([&](Connection& db) {
        // The change goes along so that the player can send it back as "seen".
        for (const auto& row : db("SELECT key, value, change FROM storage WHERE account = ?", asked.account))
            entries.push_back({{"key", row.Text(0)}, {"value", row.Text(1)}, {"change", row.Number(2)}});
    });
    return entries;
}

Service::Json Service::ReadPublicStorage(const Asked& asked) {
    Json entries = Json::array();
    const std::int64_t player = Number(asked.what, "player");
    Data().Read([&](Connection& db) {
        // The player asked for needn't be the one who asks, so only entries marked public come
        // back.
        for (const auto& row : db("SELECT key, value FROM storage WHERE account = ? AND public", player))
            entries.push_back({{"key", row.Text(0)}, {"value", row.Text(1)}});
    });
    return entries;
}

Service::Json Service::WriteStorage(const Asked& asked) {
    Data().Write([&](Connection& db) { Store(db, asked.account, asked.what); });
    return Json::object();
}

// For the operator: unlike Store it accepts TestStatus, and it overwrites whatever is there. A new
// entry is not public; an existing one keeps its mark.
void Service::WriteStorage(const std::string& email, const Entries& entries) {
    const std::string address = Email({{"email", email}});
    // Asked before Data(), since SQLite would create a file that isn't there.
    Need(std::filesystem::exists(File()), "this folder holds no service.db", 404);
    Data().Write([&](Connection& db) {
        const auto accounts = db("SELECT id FROM accounts WHERE email = ?", address);
        Need(!accounts.empty(), "no such account", 404);
        // The fresh number is what makes Boards::Refresh notice a changed TestStatus.
        for (const auto& [key, value] : entries)
            db("INSERT INTO storage VALUES (?, ?, ?, 0, ?) ON CONFLICT DO UPDATE SET value = excluded.value, change = "
               "excluded.change",
               accounts[0].Number(0), key, value, NextNumber(db));
    });
}

// Boards

Service::Json Service::SubmitScore(const Asked& asked) {
    const std::int64_t board = Number(asked.what, "board"), score = Number(asked.what, "score");
    const std::string details = Text(asked.what, "details", longestDetails);
    // Within 32 bits the score can be negated below without overflow.
    Need(score >= INT32_MIN && score <= INT32_MAX);
    Data().Write([&](Connection& db) {
        // Stored negated, so that ascending order puts the best first: 300 becomes -300 and comes
        // before -200. A new score replaces the old one even if it is lower.
        db("INSERT INTO scores VALUES (?, ?, ?, ?) ON CONFLICT DO UPDATE SET descending = excluded.descending, details = "
           "excluded.details",
           asked.account, board, -score, details);
        Need(db("SELECT board FROM scores WHERE account = ?", asked.account).size() <= boardsEach, "too many boards", 409);
    });
    // Only after the commit, because Update reads the score again through another connection.
    boards->Update(board, asked.account);
    return Json::object();
}

Service::Json Service::ListScores(const Asked& asked) {
    // The number of places to skip: after 20 with a count of 10 gives ranks 21 to 30. A negative
    // value starts at the top.
    const std::int64_t board = Number(asked.what, "board"), after = std::max<std::int64_t>(0, Number(asked.what, "after"));
    const std::int64_t count = std::clamp<std::int64_t>(Number(asked.what, "count"), 0, longestList);
    Json entries = Json::array();
    // The tree gives the entry to start from, so the database needn't count its way there. When
    // after reaches the total there is no such entry, and the answer is an empty list with the
    // total.
    const auto [total, first] = boards->After(board, after);
    if (first)
        Data().Read([&](Connection& db) {
            // The query sorts as the tree does, so ranks can simply be counted on from here.
            std::int64_t rank = after;
            for (const auto& row : db("SELECT id, name, details FROM ranked JOIN accounts ON id = account WHERE board = ? AND "
                                      "(descending, account) >= (?, ?) ORDER BY descending, account LIMIT ?",
                                      board, first->descending, first->account, count))
                entries.push_back({{"rank", ++rank}, {"player", row.Number(0)}, {"name", row.Text(1)}, {"details", row.Text(2)}});
        });
    return {{"entries", entries}, {"total", total}};
}

Service::Json Service::Rank(const Asked& asked) {
    const std::int64_t rank = boards->Rank(Number(asked.what, "board"), asked.account);
    // Boards gives 0 for an unknown board as well as for a player without a place on it.
    Need(rank > 0, "not on this board", 404);
    return rank;
}
