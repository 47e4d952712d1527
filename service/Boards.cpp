/*
 * Answers ranks and pages of scores from memory. Each board has a tree ordered by score and
 * account, and a map that gives the score of an account; Place changes both together, so they hold
 * the same entries. The public calls take the mutex and then call Refresh, which loads everything
 * the first time and afterwards looks again at accounts whose TestStatus has changed. Refresh and
 * Place count on the mutex being held.
 */
#include "Boards.h"

// Before each answer, since the operator's program blocks and frees accounts in the database alone.
void Boards::Refresh() {
    database.Read([&](Connection& db) {
        if (!loaded) {
            // An earlier load may have thrown halfway, since loaded is set only at its end.
            boards.clear();
            for (const auto& each : db("SELECT DISTINCT board FROM scores")) {
                Board& board = boards[each.Number(0)];
                for (const auto& row : db("SELECT descending, account FROM scores WHERE board = ?", each.Number(0))) {
                    board.order.insert({row.Number(0), row.Number(1)});
                    board.descending[row.Number(1)] = row.Number(0);
                }
            }
            loaded = true;
        }
        // As seen starts at 0, the first pass visits each TestStatus entry and takes out of the
        // loaded scores what ranked leaves out.
        for (const auto& row :
             db("SELECT change, account FROM storage WHERE key = 'TestStatus' AND change > ? ORDER BY change", seen)) {
            for (const auto& score : db("SELECT board FROM scores WHERE account = ?", row.Number(1)))
                Place(db, score.Number(0), row.Number(1));
            seen = row.Number(0);
        }
    });
}

void Boards::Place(Connection& db, std::int64_t number, std::int64_t account) {
    const auto stored = db("SELECT descending FROM ranked WHERE account = ? AND board = ?", account, number);
    Board& board = boards[number];
    // The tree finds an entry only by its old score, which the map still knows.
    if (const auto known = board.descending.find(account); known != board.descending.end()) {
        board.order.erase({known->second, account});
        board.descending.erase(known);
    }
    for (const auto& row : stored) {
        board.order.insert({row.Number(0), account});
        board.descending[account] = row.Number(0);
    }
}

void Boards::Update(std::int64_t board, std::int64_t account) {
    const std::scoped_lock lock(mutex);
    Refresh();
    database.Read([&](Connection& db) { Place(db, board, account); });
}

std::int64_t Boards::Rank(std::int64_t number, std::int64_t account) {
    const std::scoped_lock lock(mutex);
    Refresh();
    const auto board = boards.find(number);
    if (board == boards.end())
        return 0;
    const auto known = board->second.descending.find(account);
    // order_of_key counts the entries ahead: 0 for the best, which gets rank 1.
    return known == board->second.descending.end()
               ? 0
               : 1 + static_cast<std::int64_t>(board->second.order.order_of_key({known->second, account}));
}

Boards::Part Boards::After(std::int64_t number, std::int64_t rank) {
    const std::scoped_lock lock(mutex);
    Refresh();
    const auto board = boards.find(number);
    if (board == boards.end())
        return {};
    const auto& order = board->second.order;
    const auto total = static_cast<std::int64_t>(order.size());
    // Here rank counts from 0: 20 finds the 21st entry.
    return {total, rank < total ? std::optional(*order.find_by_order(static_cast<std::size_t>(rank))) : std::nullopt};
}
