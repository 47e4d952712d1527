#pragma once

#include "base/Numbered.h"
#include "mechanisms/ButtonWithHold.h"

// The next level costs startCost * (costExponent + level * growthExponent) ^ (level * extra), where extra is 1 and jumps
// at level 30. A hardware level multiplies the bonus by bonusStep, a software level adds it for every generator bought.
struct TechUpgrade {
    const char* name;
    BigDouble startCost;
    double costExponent, growthExponent;
    float bonusStep;
};

// Tech upgrades come in pairs, one pair a generator mark: hardware (odd numbers) grows with its level alone, software (even
// numbers) also with the generators bought. Both multiply what the mark puts out.
class TechUpgrades : public Component {
public:
    explicit TechUpgrades(Game& game);

    BigDouble TUBonus(int upgrade) const { return Bonus(upgrade, MM.TULevel[upgrade]); }
    BigDouble TUBonusNext(int upgrade) const { return Bonus(upgrade, MM.TULevel[upgrade] + 1); }
    BigDouble TUCost(int upgrade) const;
    double TotalHardwareLevels() const { return EverySecondLevel(1); }
    double TotalSoftwareLevels() const { return EverySecondLevel(2); }
    double TechUpgradesCount() const { return TotalHardwareLevels() + TotalSoftwareLevels(); }

    void BuyTU(int upgrade);
    bool OfflineBuyTU(int upgrade); // without a sound

private:
    BigDouble Bonus(int upgrade, double level) const;
    double EverySecondLevel(int first) const;

    Numbered<TechUpgrade, techUpgradeCount> upgrades;
    HoldRepeat hold;
};
