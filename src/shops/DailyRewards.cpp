/*
 * Pays two daily boosts that add up over time and a track of twelve gifts. A boost is claimed
 * through its ready flag and raises a level, from which Bonus works out a lasting factor; a gift
 * is looked up by its day, and Amount turns its currency and size into what is paid. Claimed
 * flags, levels and the current day are in the save. ResetAllDailyClaims opens the claims again
 * but leaves the levels and the day alone.
 */
#include "shops/DailyRewards.h"

#include "Game.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

#include <fmt/core.h>
#include <utility>

namespace {

// The numbers are rows of startAmounts and also stand for the words in the tuning names, so all
// three need the same order.
enum Currency { Diamonds = 1, Tokens, ModPoints };
enum Size { Small = 1, Medium, Large };

// clang-format off
constexpr Numbered<DailyBoost, 2> startBoosts = {{{
    {Goal::Quorbs,    0.05f, &SavedState::DailyQuorbRewardReady, &SavedState::DailyRewardQuorbLevel},
    {Goal::ModPoints, 0.02f, &SavedState::DailyMPRewardReady,    &SavedState::DailyRewardMPLevel},
}}};

// Diamonds and tokens are plain amounts. The mod points are factors: 0.1 pays a tenth of those
// earned in this construction.
constexpr Numbered<DailyAmounts, 3> startAmounts = {{{
    {Gain::Diamonds,  {{{100,   200,   400}}}},
    {Gain::Tokens,    {{{200.f, 400.f, 800.f}}}},
    {Gain::ModPoints, {{{0.1f,  0.2f,  0.3f}}}},
}}};

// The day is the index. Day 6 is Tokens and Medium, which is 400 in the table above before
// bonuses.
constexpr Numbered<std::pair<Currency, Size>, DailyRewards::giftDays> gifts = {{{
    {Diamonds, Small},  {Tokens, Small},  {Diamonds, Small},  {ModPoints, Small},
    {Diamonds, Medium}, {Tokens, Medium}, {Diamonds, Medium}, {ModPoints, Medium},
    {Diamonds, Large},  {Tokens, Large},  {Diamonds, Large},  {ModPoints, Large},
}}};
// clang-format on

constexpr int manyClaims = 5000;

// In the order of startBoosts, as the number is the index of the boost.
const Ids boostIds = Ids::Words({"Quorb", "MP"});
const Ids days = Ids::Numbers(1, DailyRewards::giftDays);

}

DailyRewards::DailyRewards(Game& game) : Component(game), boosts(startBoosts), amounts(startAmounts) {
    game.navigationManager.Declare({.name = "DailyMenu",
                                    .in = "NavConsole",
                                    .title = "DAILY REWARDS",
                                    .sign = "calendar",
                                    .lock = "DailyRewards.DailyButtonOverlay",
                                    .waits = [this] { return Waiting(); }});

    game.tuning("DailyRewards.Daily{}BonusBase", boostIds, [this](int boost) { return &boosts[boost].base; });
    game.tuning("DailyRewards.{1}{2}Reward", Ids::Words({"Diamond", "Token", "MP"}), Ids::Words({"Small", "Medium", "Large"}),
                [this](int currency, int size) { return &amounts[currency].sizes[size]; });
    // The loop variable is captured by copy, because the bonus is asked for long after the loop
    // has ended.
    for (int boost = 1; boost <= boosts.size; ++boost)
        game.bonuses.Raise(Feature::Shops, boosts[boost].raises, [this, boost] { return Bonus(boost); });

    // The two taps share a pattern but can't clash: one is filled with words, the other with the
    // numbers 1 to 12.
    game.taps("DailyRewards.ClaimDaily{}Reward", boostIds, [this](int boost) { ClaimBoost(boost); });
    game.taps("DailyRewards.ClaimDaily{}Reward", days, [this](int day) { ClaimGift(day); });
    Show();
}

void DailyRewards::Show() {
    game.readings("DailyRewards.DailyButtonOverlay", [this] { return game.unlockHandler.ModifierLock(Deed::OpensDailyRewards); });
    // Claim goes up by one with each boost or gift that is claimed here, and this turns true from
    // 5000 on.
    game.readings("DailyRewards.ComeBackTomorrowOverlay", [this] { return MM.Claim >= manyClaims; });
    game.readings("DailyRewards.CurrentDay", [this] { return MM.DailyGiftCycleCount; });
    game.readings("TextHandler.DailyResetTimeLeftText", [this] {
        return fmt::format("CURRENT DAY: {}. NEXT DAILY: ({})", MM.DailyGiftCycleCount,
                           TimeLeftText(MM.DailyResetTime.SecondsSince(MM.TimeOfSave)));
    });

    game.readings("DailyRewards.{}DailyButton", boostIds, [this](int boost) { return MM.*boosts[boost].ready; });
    // The base is a fraction, so 0.05 is shown as +5%.
    game.readings("TextHandler.Daily{}BonusToClaimText", boostIds,
                  [this](int boost) { return "+" + GetNumberIntoString(boosts[boost].base * 100, WholeNumber) + "%"; });
    game.readings("TextHandler.Daily{}CurrentBonusText", boostIds,
                  [this](int boost) { return "x" + Display(Bonus(boost), TwoDecimals); });

    // A gift of an earlier day that was left unclaimed still waits, until it is claimed or the
    // flags and the day are set back.
    game.readings("DailyRewards.Daily{}Image", days, [this](int day) { return Waits(day); });
    game.readings("DailyRewards.Daily{}Overlay", days, [this](int day) { return MM.DailyGiftClaimed[day]; });
    game.readings("DailyRewards.Daily{}Sign", days, [this](int day) { return SignOf(amounts[gifts[day].first].gain); });
    game.readings("DailyRewards.Daily{}Size", days, [](int day) { return int(gifts[day].second); });
    game.readings("TextHandler.Daily{}RewardText", days, [this](int day) { return "+" + Display(Amount(day), WholeNumber); });
}

// Levels multiply: a base of 0.05 at level 3 gives 1.05 ^ 3, about 1.158. At level 0 the factor is
// 1.
BigDouble DailyRewards::Bonus(int boost) const {
    return Pow(1 + boosts[boost].base, MM.*boosts[boost].level);
}

BigDouble DailyRewards::Amount(int day) const {
    const auto [currency, size] = gifts[day];
    const Number& base = amounts[currency].sizes[size];
    // Mod points leave here, without the bonuses for daily gifts. With nothing earned in this
    // construction the gift is 0.
    if (currency == ModPoints)
        return base.value * MM.ModPointsEarned[ThisConstruction];
    // The total is a factor here: 400 tokens with a total of 1.5 pay 600.
    return Number(base.width, base.value * game.bonuses.Total(currency == Tokens ? Goal::DailyTokens : Goal::DailyDiamonds)).value;
}

int DailyRewards::Waiting() const {
    // The flags add up as 0 or 1: both boosts ready and three gifts waiting make 5.
    return MM.DailyQuorbRewardReady + MM.DailyMPRewardReady + HowMany(giftDays, [this](int day) { return Waits(day); });
}

void DailyRewards::ClaimBoost(int boost) {
    // Reads and clears the flag in one step, so a second tap on the same day ends here and raises
    // no level.
    if (!std::exchange(MM.*boosts[boost].ready, false))
        return;
    MM.*boosts[boost].level += 1;
    MM.Claim += 1;
    game.soundManager.Play("PremiumPurchase");
}

// The first gift needs no calendar. Mod points that are given don't count as earned in this loop or construction.
void DailyRewards::ClaimGift(int day) {
    // The order of the two tests matters. The exchange marks the gift as claimed, and it is
    // reached only if the day has come; the other way round, an early tap would use up the gift
    // unpaid.
    if ((day > 1 && MM.DailyGiftCycleCount < day) || std::exchange(MM.DailyGiftClaimed[day], true))
        return;
    const Gain gain = amounts[gifts[day].first].gain;
    // Kept in a variable so that the pop-up tells the amount that was paid.
    const BigDouble amount = Amount(day);
    if (gain == Gain::ModPoints) {
        // Goes past the wallet to raise just these three totals. Since the total of this
        // construction stays as it was, one gift doesn't enlarge the share paid by the next.
        for (BigDouble* total : {&MM.ModPoints, &MM.ModPointsEarned[AllTime], &MM.AchievementMPProgress})
            *total += amount;
        // After the progress was raised, so that the notice sees the new count.
        game.achievementManager.Notice(Achievement::ModPoints);
    } else
        game.wallet.Credit(gain, amount);
    MM.Claim += 1;
    game.soundManager.Play("PremiumPurchase");
    game.events.Emit(PopUp(gain, amount));
}

void DailyRewards::ResetAllDailyClaims() {
    MM.DailyQuorbRewardReady = MM.DailyMPRewardReady = true;
    MM.DailyGiftClaimed = {};
}
