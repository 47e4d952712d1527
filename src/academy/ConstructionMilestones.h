#pragma once

#include "mechanisms/Component.h"
#include "mechanisms/Targets.h"
#include "mechanisms/Value.h"

// What the blueprints of projects are for. The player puts them into any of the milestones that are open, three at most, and may
// take them back until one is complete. What it gives lasts until the Ouroboros reset.
class ConstructionMilestones : public Component {
public:
    static constexpr int milestoneCount = blueprintMilestoneCount;

    explicit ConstructionMilestones(Game& game);

    void BuyMilestone(int milestone); // with one blueprint
    void SubtractMilestone(int milestone);

    int MilestoneCounter() const; // that are acquired
    bool IsOpen(int milestone) const;

private:
    struct Gift {
        Target to;
        BigDouble amount;
    };
    struct Row {
        int requirement;
        std::array<Gift, 3> gifts;
    };
    static const Table<Row, milestoneCount> startMilestones;

    void DeclareTuning();
    void Show();
    Value::List Shown(const auto& gifts) const;
    BigDouble Total(Target target) const;

    Numbered<Row, milestoneCount> rows;
};
