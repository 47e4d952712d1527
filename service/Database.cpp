/*
 * Runs SQL on one SQLite file for many threads. A read borrows an idle connection, or opens one if
 * there is none. Writes queue up, and one of the waiting threads runs the whole queue on the
 * single writer connection as one transaction. The mutex guards the idle readers, the queue and
 * the committing flag, but is not held while the work itself runs. What a piece of work throws
 * comes back out of the call that brought it.
 */
#include "Database.h"

#include <sqlite3.h>

#include <stdexcept>
#include <utility>

namespace {

constexpr int patience = 5000; // milliseconds, while another process writes

// Lets IsDamaged tell a broken file from one that is locked or out of reach; for others it is a
// runtime_error like the rest.
struct Damage : std::runtime_error {
    using runtime_error::runtime_error;
};

}

void Connection::Closer::operator()(sqlite3* db) const {
    sqlite3_close(db);
}

void Connection::Closer::operator()(sqlite3_stmt* statement) const {
    sqlite3_finalize(statement);
}

Connection::Connection(const std::string& file) {
    sqlite3* opened = nullptr;
    const int result = sqlite3_open(file.c_str(), &opened);
    // Owned before the check, since SQLite hands out a handle even when opening fails: it holds
    // the message and must be closed.
    db.reset(opened);
    Check(result == SQLITE_OK);
    sqlite3_busy_timeout(opened, patience);
    // WAL lets reads go on beside a write, and FULL waits for the disk at each commit, on which
    // the durability of Write rests.
    Script("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;");
}

void Connection::Check(bool good) const {
    if (good)
        return;
    // SQLite keeps only the latest error, so no other call on this connection may come between the
    // failure and this.
    const int error = sqlite3_errcode(db.get());
    if (error == SQLITE_CORRUPT || error == SQLITE_NOTADB)
        throw Damage(sqlite3_errmsg(db.get()));
    throw std::runtime_error(sqlite3_errmsg(db.get()));
}

void Connection::Script(const char* statements) {
    Check(sqlite3_exec(db.get(), statements, nullptr, nullptr, nullptr) == SQLITE_OK);
}

int Connection::Changes() const {
    return sqlite3_changes(db.get());
}

std::vector<Connection::Row> Connection::Run(const char* text, const std::vector<Field>& values) {
    // The key is the address of the text, not its words, which is why Statement takes literals
    // only.
    auto& statement = prepared[text];
    if (!statement) {
        sqlite3_stmt* made = nullptr;
        Check(sqlite3_prepare_v2(db.get(), text, -1, &made, nullptr) == SQLITE_OK);
        statement.reset(made);
    }
    sqlite3_stmt* const run = statement.get();
    // Resets on a throw too: a statement left halfway would keep its read transaction open.
    const std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_reset)> resets(run, sqlite3_reset);

    for (int at = 0; at < static_cast<int>(values.size()); ++at)
        if (const auto* number = std::get_if<std::int64_t>(&values[at]))
            Check(sqlite3_bind_int64(run, at + 1, *number) == SQLITE_OK);
        else if (const auto* words = std::get_if<std::string>(&values[at]))
            Check(sqlite3_bind_text64(run, at + 1, words->data(), words->size(), SQLITE_TRANSIENT, SQLITE_UTF8) == SQLITE_OK);
        else
            Check(sqlite3_bind_null(run, at + 1) == SQLITE_OK);

    std::vector<Row> rows;
    int step;
    while ((step = sqlite3_step(run)) == SQLITE_ROW) {
        Row& row = rows.emplace_back();
        for (int column = 0; column < sqlite3_column_count(run); ++column)
            if (sqlite3_column_type(run, column) == SQLITE_INTEGER)
                row.fields.emplace_back(sqlite3_column_int64(run, column));
            else if (const auto* words = reinterpret_cast<const char*>(sqlite3_column_text(run, column)))
                row.fields.emplace_back(std::string(words, sqlite3_column_bytes(run, column)));
            else
                row.fields.emplace_back(nullptr);
    }
    Check(step == SQLITE_DONE);
    return rows;
}

bool IsDamaged(const std::string& file) try {
    return Connection(file)("PRAGMA quick_check(1)").at(0).Text(0) != "ok";
} catch (const Damage&) {
    return true;
}

Database::Database(const std::string& file, const char* tables) : file(file), writer(file) {
    writer.Script(tables);
}

void Database::Read(const Work& read) {
    std::unique_ptr<Connection> reader;
    {
        const std::scoped_lock lock(mutex);
        if (!idleReaders.empty()) {
            reader = std::move(idleReaders.back());
            idleReaders.pop_back();
        }
    }
    if (!reader)
        reader = std::make_unique<Connection>(file);
    // If this throws, the connection is closed instead of going back to the idle ones.
    read(*reader);
    const std::scoped_lock lock(mutex);
    idleReaders.push_back(std::move(reader));
}

// Whoever comes while nobody commits does so for all that wait.
void Database::Write(const Work& work) {
    // The queue points into this stack frame, which stays valid because the call doesn't return
    // before its change is done.
    Change change{work};
    std::unique_lock lock(mutex);
    waiting.push_back(&change);
    committed.wait(lock, [&] { return change.done || !committing; });
    if (!change.done) {
        committing = true;
        const std::vector<Change*> changes = std::exchange(waiting, {});
        // Others can queue while the disk is busy; they make up the next transaction.
        lock.unlock();
        Commit(changes);
        lock.lock();
        committing = false;
        for (Change* each : changes)
            each->done = true;
        committed.notify_all();
    }
    if (change.error)
        std::rethrow_exception(change.error);
}

void Database::Commit(const std::vector<Change*>& changes) {
    try {
        // Takes the write lock at once, so waiting for another process happens here and not
        // halfway through the work.
        writer("BEGIN IMMEDIATE");
        for (Change* change : changes) {
            // Each change can fail alone: if the second of three throws, it is rolled back and the
            // first and third are still committed. Rolling back to a savepoint doesn't remove it,
            // so RELEASE follows in both cases.
            writer("SAVEPOINT change");
            try {
                change->work(writer);
            } catch (...) {
                change->error = std::current_exception();
                writer("ROLLBACK TO change");
            }
            writer("RELEASE change");
        }
        writer("COMMIT");
    } catch (...) {
        // Nothing was stored, so those whose own work went well must hear of it too.
        for (Change* change : changes)
            change->error = std::current_exception();
        try {
            writer("ROLLBACK");
        } catch (const std::exception&) {
            // it had not begun, or has been rolled back already
        }
    }
}
