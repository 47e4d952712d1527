#pragma once

#include "base/Numbered.h"
#include "mechanisms/Component.h"

constexpr int laneCount = 3;

// Diamonds and tokens are paid at once; the others are factors that last.
struct LaneReward {
    enum Kind { Diamonds, Tokens, Quorbs, ModPoints, Shards, ResearchPoints };

    Kind kind;
    float amount;
};

struct LaneRow {
    int level; // from which its rewards can be claimed
    Numbered<LaneReward, laneCount> rewards;
};

// Three lanes of rewards along the player's levels, in rows counted from 0. Each is claimed once in a game: the Ouroboros reset
// takes the levels away, but leaves the claims and their factors.
class RewardLanes : public Component {
public:
    static constexpr int rowCount = 60;

    explicit RewardLanes(Game& game);

    void RewardLaneInitiator(); // a stored list may have any length
    void Claim(int lane, int row);

private:
    LaneRow& Row(int row) { return rows[static_cast<std::size_t>(row)]; }
    const LaneRow& Row(int row) const { return rows[static_cast<std::size_t>(row)]; }
    bool IsReached(int row) const { return MM.PlayerLevel >= Row(row).level; }
    bool IsClaimed(int lane, int row) const;
    bool IsPaid(int row) const; // in full, maybe in an earlier construction
    int NextRow() const;        // the first ahead that still pays
    int Waiting(int row) const;
    int Waiting() const;
    float Factor(LaneReward::Kind kind) const;

    std::array<LaneRow, rowCount> rows;
};
