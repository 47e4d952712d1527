#pragma once

#include "base/Number.h"
#include "base/Numbered.h"
#include "mechanisms/Component.h"
#include "mechanisms/Targets.h"
#include "ui/GeneralFunctionsManager.h"

// One more level a day, for good: (1 + base) ^ level.
struct DailyBoost {
    Goal raises;
    float base;
    bool SavedState::*ready;
    int SavedState::*level;
};

// What the gifts of one currency come to, small, medium and large. Mod points are a share of those of this construction.
struct DailyAmounts {
    Gain gain;
    Numbered<Number, 3> sizes;
};

// Two boosts a day, and a track of twelve gifts of which each day opens one more. The calendar (OfflineManager) counts the days
// and begins the track anew after the twelfth, or after one that was missed.
class DailyRewards : public Component {
public:
    static constexpr int giftDays = 12;

    explicit DailyRewards(Game& game);

    void ClaimBoost(int boost);
    void ClaimGift(int day);
    void ResetAllDailyClaims();

private:
    void Show();
    BigDouble Bonus(int boost) const;
    BigDouble Amount(int day) const;
    bool Waits(int day) const { return !MM.DailyGiftClaimed[day] && MM.DailyGiftCycleCount >= day; }
    int Waiting() const;

    Numbered<DailyBoost, 2> boosts;
    Numbered<DailyAmounts, 3> amounts;
};
