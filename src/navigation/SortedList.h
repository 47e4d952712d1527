#pragma once

#include "mechanisms/Component.h"

#include <functional>
#include <string>
#include <vector>

// A long list of upgrades with two tabs, those still to buy and those that are finished, and a switch for cheapest first.
// Its order is state: it changes only when the list is rebuilt, so that no row jumps under the thumb.
class SortedList : public Component {
public:
    struct Rules {
        std::string name;                       // "Shard": OnShardSortToggle, ShardSortToggleOn, ShardRows, ShardViewFinished
        std::string unfinishedTab, finishedTab; // their taps
        int count;
        bool SavedState::*cheapestFirst;
        bool lockedLast; // also in the fixed order
        std::function<bool(int row)> isLocked, isFinished;
        std::function<BigDouble(int row)> cost;
    };

    SortedList(Game& game, Rules rules);

    void ShowUnfinished();
    void ShowFinished();
    void OnSortToggle();
    void OnPurchase(); // rebuilds for a player who has asked for that

    std::vector<int> Rows() const;                                // from the top
    const std::vector<int>& BuyOrder() const { return buyOrder; } // the open rows of the last rebuild, cheapest first

private:
    const Rules rules;
    bool showsFinished = false;
    std::vector<int> rows, buyOrder;
};
