#pragma once

#include "mechanisms/Component.h"

#include <string>

// Mines while ship 5 is built: an operation runs through six phases and a cooldown, each some ticks long, and pays its
// shards when the sixth ends. Every operation of a loop makes the next one richer.
class ShardMining : public Component {
public:
    struct Haul {
        BigDouble shards, operations;

        Haul operator*(int times) const { return {shards * times, operations * times}; }
    };

    explicit ShardMining(Game& game);

    void InitializeShards();
    void Tick();

    Haul NextHaul() const;
    BigDouble FinalShardsPerOperation() const;
    int GetShardTickRequirement() const; // of one whole round

    // Time away pays batch by batch, and counts them all at its end.
    void OfflineCompleteOperation(const Haul& batch) { Pay(batch); }
    void Count(const Haul& haul);

private:
    static constexpr int phaseCount = 6, cooldown = phaseCount + 1; // the stages of a round

    void DeclarePlaces();
    void ShowStage(int stage, const std::string& name);
    void ShowYield();

    int Stage() const;
    void Enter(int stage);
    void Restart();
    int& TickProgress(int stage) const { return stage == cooldown ? MM.SMCooldownTickProgress : MM.SMPhaseTickProgress[stage]; }
    int FinalTickGoal(int stage) const;
    double StageProgress() const;
    double SecondsToPay() const;

    BigDouble TotalOperationsThisRun() const;
    BigDouble Growth() const;
    void CompleteOperation();
    void Pay(const Haul& haul);

    Numbered<int, cooldown> TickGoal = {{10, 10, 10, 10, 10, 10, 5}};
    float SMShardBonusPerOperation = 0.02f;
    double TotalShardBonus = 1;
};
