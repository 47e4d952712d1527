/*
 * Runs Database on a temporary file under concurrent writers, a full disk and a second connection
 * that holds the write lock. The tests insert numbers into a one-column table and compare their
 * sum, taken through Database::Read, with what should have been kept. The column is UNIQUE, so a
 * repeated number serves as a failing statement.
 */
#include "Database.h"

#include <gtest/gtest.h>

#include <unistd.h>

#include <filesystem>
#include <future>
#include <thread>

class DatabaseTest : public testing::Test {
protected:
    ~DatabaseTest() override {
        // SQLite keeps its write-ahead log and shared memory beside the file under these endings.
        // Removing one that does not exist is no error.
        for (const char* end : {"", "-wal", "-shm"})
            std::filesystem::remove(file + end);
    }
    static void Insert(Connection& db, std::int64_t number) { db("INSERT INTO numbers VALUES (?)", number); }
    std::int64_t Sum() {
        std::int64_t sum = 0;
        // SUM over no rows is NULL, which IFNULL turns into 0.
        database.Read([&](Connection& db) { sum = db("SELECT IFNULL(SUM(number), 0) FROM numbers").at(0).Number(0); });
        return sum;
    }

    // Has to stay above database, which is initialized from it.
    const std::string file = [] {
        char pattern[] = "/tmp/databaseTest.XXXXXX";
        close(mkstemp(pattern));
        return std::string(pattern);
    }();
    Database database{file, "CREATE TABLE IF NOT EXISTS numbers (number INTEGER UNIQUE)"};
};

// Changes that share a transaction share no errors.
TEST_F(DatabaseTest, AChangeThatFailsTakesNoOtherWithIt) {
    constexpr int threads = 16, each = 50;
    std::atomic<int> failed = 0;
    std::vector<std::jthread> writers;
    for (int thread = 0; thread < threads; ++thread)
        writers.emplace_back([&, thread] {
            for (int n = 0; n < each; ++n)
                try {
                    // Of every five changes one throws after its insert and one breaks the UNIQUE
                    // rule with its second insert; both must lose their first insert too.
                    database.Write([&](Connection& db) {
                        Insert(db, thread * each + n);
                        if (n % 5 == 0)
                            throw std::out_of_range("changed its mind");
                        if (n % 5 == 1)
                            Insert(db, thread * each + n);
                    });
                } catch (const std::exception&) {
                    ++failed;
                }
        });
    // Joins the threads, so the counts below are final.
    writers.clear();
    // 16 * 50 changes, two fifths of them failing: 320.
    EXPECT_EQ(failed, threads * each * 2 / 5);
    std::int64_t expected = 0;
    // 50 is a multiple of 5, so a stored number has the same remainder as the n it came from.
    for (int n = 0; n < threads * each; ++n)
        expected += n % 5 > 1 ? n : 0;
    EXPECT_EQ(Sum(), expected);
}

TEST_F(DatabaseTest, AFullDiskLosesNothingAndPasses) {
    database.Write([](Connection& db) { Insert(db, 1); });
    database.Write([](Connection& db) { db("PRAGMA max_page_count = 10"); });
    // Even with SQLite's largest pages, 65,536 bytes, ten pages cannot hold the million bytes, so
    // the insert of 2 has to be undone with the rest.
    EXPECT_THROW(database.Write([](Connection& db) {
        Insert(db, 2);
        db.Script("CREATE TABLE large (text TEXT); INSERT INTO large VALUES (zeroblob(1000000))");
    }),
                 std::runtime_error);
    EXPECT_EQ(Sum(), 1);
    database.Write([](Connection& db) { Insert(db, 4); });
    EXPECT_EQ(Sum(), 5);
}

// The operator's program, or a backup of the file.
TEST_F(DatabaseTest, AnotherProcessMayWriteToo) {
    Connection other(file);
    // Takes the write lock at once rather than at the first insert.
    other("BEGIN IMMEDIATE");
    Insert(other, 1);
    auto written = std::async(std::launch::async, [&] { database.Write([](Connection& db) { Insert(db, 2); }); });
    EXPECT_EQ(Sum(), 0); // reading waits for nobody
    EXPECT_EQ(written.wait_for(std::chrono::milliseconds(50)), std::future_status::timeout);
    other("COMMIT");
    // Rethrows whatever the waiting Write threw, so a lock reported as an error fails the test.
    written.get();
    EXPECT_EQ(Sum(), 3);
}
