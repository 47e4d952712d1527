#pragma once

#include "mechanisms/Component.h"

#include <array>

// A factor on all generators, on shards and on research points that lasts for a while. Each boost, asked for or given by the
// tick, adds a stage and twenty minutes; these run down only while the game is open, and take all stages with them.
class Booster : public Component {
public:
    static constexpr int topStage = 5;

    explicit Booster(Game& game);

    Routine BoosterAdRoutine();
    void BoosterAd();
    void Tick();

private:
    void Prolong();
    void Show();
    int Stage() const;
    void SetStage(int stage);
    float FinalBoosterAdBonus() const { return bonuses[static_cast<std::size_t>(Stage())]; }
    double MaxBoosterTime() const;

    std::array<float, topStage + 1> bonuses = {1, 1.05f, 1.1f, 1.15f, 1.2f, 1.25f}; // by stage
    int BoosterRefreshCount = 0;
};
