#pragma once

#include "LedgerTest.h"

#include <set>

// Modifiers are told by their ids: "45", "42v3". Every maximum is 100, so that no test leans on the table's numbers.
class LoopTest : public GameTest {
protected:
    LoopTest();

    void Tune(const std::string& field, const BigDouble& value) { game.tuning.Set("LoopModifiers." + field, value); }

    static int Position(const std::string& id) {
        return LMPosition(std::stoi(id), id.find('v') == std::string::npos ? 1 : id.back() - '0');
    }
    int& Level(const std::string& id) { return MM.LMLevel[Position(id)]; }
    void SetAllLevels(int level) { std::fill_n(MM.LMLevel.begin(), all.size(), level); }
    BigDouble Cost(const std::string& id) const { return game.loopModifiers.Cost(Position(id)); }

    // With just the mod points that it takes.
    void Buy(const std::string& id) {
        MM.ModPoints = Cost(id);
        game.Tap("LoopModifiers.BuyLM" + id);
    }

    // Another start on this machine, from what is saved now.
    std::unique_ptr<Game> Restart() {
        auto next = std::make_unique<Game>(machine.platform());
        next->Start();
        return next;
    }

    const std::set<std::string> endless = {"41", "217", "221", "226", "235", "240"};
    const std::set<std::string> unsold = {"44v2", "236", "237", "238", "241", "242", "243", "244", "245", "246"};
    Names all, forSale;
};
