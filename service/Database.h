#pragma once

#include <condition_variable>
#include <cstdint>
#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <unordered_map>
#include <variant>
#include <vector>

struct sqlite3;
struct sqlite3_stmt;

// One connection to the file. A call runs one statement with its values and returns all rows:
//   db("SELECT name FROM accounts WHERE id = ?", id)
// What fails throws std::runtime_error.
class Connection {
public:
    using Field = std::variant<std::nullptr_t, std::int64_t, std::string>;

    class Row {
    public:
        std::int64_t Number(std::size_t column) const { return std::get<std::int64_t>(fields.at(column)); }
        const std::string& Text(std::size_t column) const { return std::get<std::string>(fields.at(column)); }

    private:
        friend class Connection;
        std::vector<Field> fields;
    };

    // A literal, and nothing that is put together: it is prepared once, and known from then on by where it lies.
    struct Statement {
        consteval Statement(const char* text) : text(text) {}
        std::string_view text;
    };

    explicit Connection(const std::string& file);

    template <class... Values>
    std::vector<Row> operator()(Statement statement, const Values&... values) {
        return Run(statement.text.data(), {Field(values)...});
    }
    void Script(const char* statements);
    int Changes() const;

private:
    std::vector<Row> Run(const char* statement, const std::vector<Field>& values);
    void Check(bool good) const;

    struct Closer {
        void operator()(sqlite3* db) const;
        void operator()(sqlite3_stmt* statement) const;
    };
    std::unique_ptr<sqlite3, Closer> db;
    std::unordered_map<const char*, std::unique_ptr<sqlite3_stmt, Closer>> prepared;
};

// Reads the whole file. One that is merely locked or out of reach throws instead.
bool IsDamaged(const std::string& file);

// The file for many threads at once. Reads run side by side. Writes that arrive together share one transaction, so one wait
// for the disk serves them all; when a call returns, its change is durable.
class Database {
public:
    Database(const std::string& file, const char* tables);

    using Work = std::function<void(Connection&)>;
    void Read(const Work& read);
    void Write(const Work& change); // all of it or nothing

private:
    struct Change {
        const Work& work;
        std::exception_ptr error = nullptr;
        bool done = false;
    };
    void Commit(const std::vector<Change*>& changes);

    const std::string file;
    std::mutex mutex;
    std::vector<std::unique_ptr<Connection>> idleReaders;

    Connection writer;
    std::condition_variable committed;
    std::vector<Change*> waiting;
    bool committing = false;
};
