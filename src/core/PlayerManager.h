#pragma once

#include "base/Numbered.h"
#include "mechanisms/Component.h"

// The player's level. Quorbs made count as experience; a full bar gives a level and a level point at the next tick. Level
// points buy five multipliers, and every ten spent double the effect of all of them.
class PlayerManager : public Component {
public:
    static constexpr int bonusCount = 5;

    explicit PlayerManager(Game& game);

    void LevelInitiator();
    void CompareLP() const;
    void CheckLevelUp();
    void LevelUp(bool told = true);
    Routine ReachedLevel1();
    void GiveLevelPoints(int points);
    void BuyLPUpgrade(int bonus);

    BigDouble LPBonusPerLevel(int bonus) const;
    BigDouble FinalLPBonus(int bonus) const;

private:
    Routine Notification();

    float FirstLevelXP = 25;
    float XPNeededFlatExponent = 5;
    Numbered<double, bonusCount> LPBonus{{{0.05, 0.05, 0.05, 0.05, 0.05}}};
};
