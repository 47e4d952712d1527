#include "Boards.h"

void Boards::Load() {
    if (loaded)
        return;
    boards.clear();
    database.Read([&](Connection& db) {
        for (const auto& each : db("SELECT DISTINCT board FROM scores")) {
            Board& board = boards[each.Number(0)];
            for (const auto& row : db("SELECT descending, account FROM scores WHERE board = ?", each.Number(0))) {
                board.order.insert({row.Number(0), row.Number(1)});
                board.descending[row.Number(1)] = row.Number(0);
            }
        }
    });
    loaded = true;
}

void Boards::Update(std::int64_t number, std::int64_t account) {
    const std::scoped_lock lock(mutex);
    Load();
    database.Read([&](Connection& db) {
        const auto stored = db("SELECT descending FROM scores WHERE account = ? AND board = ?", account, number);
        Board& board = boards[number];
        const auto [known, isNew] = board.descending.try_emplace(account);
        if (!isNew)
            board.order.erase({known->second, account});
        known->second = stored.at(0).Number(0);
        board.order.insert({known->second, account});
    });
}

std::int64_t Boards::Rank(std::int64_t number, std::int64_t account) {
    const std::scoped_lock lock(mutex);
    Load();
    const auto board = boards.find(number);
    if (board == boards.end())
        return 0;
    const auto known = board->second.descending.find(account);
    return known == board->second.descending.end()
               ? 0
               : 1 + static_cast<std::int64_t>(board->second.order.order_of_key({known->second, account}));
}

Boards::Part Boards::After(std::int64_t number, std::int64_t rank) {
    const std::scoped_lock lock(mutex);
    Load();
    const auto board = boards.find(number);
    if (board == boards.end())
        return {};
    const auto& order = board->second.order;
    const auto total = static_cast<std::int64_t>(order.size());
    return {total, rank < total ? std::optional(*order.find_by_order(static_cast<std::size_t>(rank))) : std::nullopt};
}
