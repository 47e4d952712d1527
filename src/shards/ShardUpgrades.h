#pragma once

#include "navigation/SortedList.h"
#include "shards/Milestones.h"

// Sells the 29 shard upgrades, which names and saves call milestones. The levels of all together open one after the other;
// each is then bought level by level, up to a cap that all share. Only the Ouroboros takes them away.
class ShardUpgrades : public Component {
public:
    explicit ShardUpgrades(Game& game);

    void UnlockMilestone(int upgrade);
    void BuyMilestone(int upgrade);
    void FastBuyButtonMethodShards(); // a level of each, the cheapest first

    BigDouble SUCost(int upgrade) const;
    double MilestonesMaxLevel() const;
    int TotalMilestoneLevels() const;
    int CountAffordableShard() const;

    SortedList list;

private:
    void DeclareTuning();
    void DeclareTier(int upgrade, int number, Tier& tier);
    void ShowUpgrades();
    void ShowTotals();
    std::size_t TiersReached(int upgrade) const;
    std::string GainText(int upgrade) const;

    bool CanUnlock(int upgrade) const;
    bool CanBuy(int upgrade) const;
    bool IsMaxed(int upgrade) const { return MilestonesMaxLevel() <= MM.SULevel[upgrade]; }
    bool Buy(int upgrade);
    void OnShardPurchase();

    Numbered<Milestone, milestoneCount> milestones = startMilestones;
    Walls walls = startWalls;
};
