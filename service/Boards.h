#pragma once

#include "Database.h"

#include <ext/pb_ds/assoc_container.hpp>

#include <optional>

// The order of all scores but those of blocked accounts, also in memory: the database would count everybody before a player to
// tell a rank. Of equal scores the older account comes first.
class Boards {
public:
    explicit Boards(Database& database) : database(database) {}

    // After a change of that score. It is looked up again, so whoever comes last has seen what is stored.
    void Update(std::int64_t board, std::int64_t account);

    std::int64_t Rank(std::int64_t board, std::int64_t account); // 0: none

    struct Score {
        std::int64_t descending, account;
        auto operator<=>(const Score&) const = default;
    };
    struct Part {
        std::int64_t total = 0;
        std::optional<Score> first = {};
    };
    Part After(std::int64_t board, std::int64_t rank);

private:
    struct Board {
        __gnu_pbds::tree<Score, __gnu_pbds::null_type, std::less<Score>, __gnu_pbds::rb_tree_tag,
                         __gnu_pbds::tree_order_statistics_node_update>
            order;
        std::unordered_map<std::int64_t, std::int64_t> descending; // of each account
    };
    void Refresh();
    void Place(Connection& db, std::int64_t board, std::int64_t account);

    Database& database;
    std::mutex mutex;
    bool loaded = false;
    std::int64_t seen = 0; // the last change of who is blocked
    std::unordered_map<std::int64_t, Board> boards;
};
