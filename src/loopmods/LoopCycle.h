#pragma once

#include "mechanisms/Component.h"
#include "mechanisms/Targets.h"

// While ship 3 stands, Quorbs and ticks fill two tracks of goals. Each goal fills a loop and earns a batch of mod points. With
// enough loops filled the player may reset: the mod points are banked, and the run begins anew with every modifier kept.
class LoopCycle : public Component {
public:
    explicit LoopCycle(Game& game);

    float FinalQuorbsGoalExponent() const;
    BigDouble FinalQuorbsNeeded() const;
    float FinalTicksNeeded() const;
    BigDouble FinalMPPerBatch() const;
    void CompleteQuorbGoal();
    void CompleteTickGoal();
    void CompleteGoals(); // both

    float CurrentLoopsDone() const; // the free ones too
    double ResetRequirement() const;
    bool RequirementIsMet() const { return CurrentLoopsDone() >= ResetRequirement(); }
    bool LastLoopPaidMore() const { return MM.ModPointsEarned[LastLoop] > MM.ModPointsToBeGained; }
    void PerformLoopButton();
    void PerformLoop(); // asks nothing

private:
    void DeclarePlaces();
    void Show();

    void FillLoop(int& thisLoop, Numbered<double, periodCount>& count);
    void Confirm();
    void BankModPoints();
    void CarryOver();

    int StartTicksNeeded = 300;
    float StartGoalQuorbs = 1.0000001e18f; // the float nearest to 1e18 would read 1000.00qa
    float StartQuorbsGoalExponent = 1e6f;
    float QuorbsExtraGoalExponent = 1000;
    float BaseMPPerBatch = 1;
    float ModPointsBonus = 1;
};
