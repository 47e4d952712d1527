/*
 * Fills two chests on coroutine timers and pays a currency plus a stretch of Quorb production when
 * one is claimed. ChestRoutine marks a chest ready; Claim pays it, whether called by that routine,
 * by the switch, by the new day or by a request. A request takes two steps: a tap stores what is
 * wanted in selected, then LoadRewardedAd grants it. The daily counts and switches live in the
 * save, while the timers belong to this object and begin anew with Start.
 */
#include "shops/AdManager.h"

#include "Game.h"
#include "ui/Converter.h"

#include <fmt/core.h>
#include <utility>

namespace {

// clang-format off
constexpr Numbered<Chest, AdManager::chestCount> startChests = {{{
    // title          size     every  pays            raised by            reward  skips  a day
    {"TOKEN CHEST",   "Small", 70,    Gain::Tokens,   Goal::ChestTokens,   5.f,    10,    150,
     &SavedState::TokenAdCount, &SavedState::TokenAutoToggle},
    {"DIAMOND CHEST", "Big",   150,   Gain::Diamonds, Goal::ChestDiamonds, 5,      20,    60,
     &SavedState::DiamondAdCount, &SavedState::DiamondAutoToggle},
}}};
// clang-format on

constexpr double openSeconds = 2;

// The number that goes with a word is used as an index into chests and timers, so the order has to
// be that of TokenChest and DiamondChest.
const Ids kinds = Ids::Words({"Token", "Diamond"});

}

AdManager::AdManager(Game& game) : Component(game), chests(startChests) {
    game.navigationManager.Declare({.name = "Chest{}",
                                    .count = chestCount,
                                    .kind = Place::Sheet,
                                    .in = "Generators",
                                    .title = [this](int chest) { return chests[chest].title; },
                                    .lock = "UnlockHandler.AdsOverlay{}",
                                    .waits = [this](int chest) { return Waits(chest); }});

    game.tuning("AdManager.TokenAdTokenReward", chests[TokenChest].reward);
    game.tuning("AdManager.DiamondAdDiamondReward", chests[DiamondChest].reward);
    // Tuning is given addresses inside chests, so it needs the member copy and not the constexpr
    // table.
    game.tuning("AdManager.{}AdTimeSkipBaseAmount", kinds, [this](int chest) { return &chests[chest].seconds; });
    game.tuning("AdManager.{}AdMaxCount", kinds, [this](int chest) { return &chests[chest].maxCount; });

    game.taps("StartGameSetter.Toggle{}Auto", kinds, [this](int chest) { ToggleAuto(chest); });
    // Unlike the toggle, this can be tapped twice without switching the auto claim off again.
    game.taps("StartGameSetter.Enable{}Auto", kinds, [this](int chest) {
        if (!(MM.*chests[chest].automatic))
            ToggleAuto(chest);
    });
    game.taps("AdManager.GoToOpen{}Chest", kinds, [this](int chest) { timers[chest].open = true; });
    game.taps("AdManager.GoToClosed{}Chest", kinds, [this](int chest) { timers[chest].open = false; });
    DeclareRequests();
    Show();
}

// A request grants what was selected whether it is ready or not, so only the booster may have a control for it.
void AdManager::DeclareRequests() {
    // In the order of the enum Reward, because the number is cast to it: Booster is 3, which is
    // Boost.
    const Ids rewards = Ids::Words({"Token", "Diamond", "Booster"});
    game.taps("AdManager.SetTrue{}Ad", rewards, [this](int reward) {
        selected = Reward(reward);
        MM.AdActive = true;
    });
    // Clears the choice only while it is still this one, so a late cancel for tokens doesn't drop
    // a request for diamonds made since.
    game.taps("AdManager.SetFalse{}Ad", rewards, [this](int reward) {
        if (selected == reward)
            selected = Nothing;
    });
    game.taps("AdsInitializer.LoadRewardedAd", [this] { LoadRewardedAd(); });
}

// Registers readings that work out their value when asked. They outlive this call, so they take
// the local helpers by copy.
void AdManager::Show() {
    const auto text = game.readings.Under("TextHandler.", kinds);
    const auto atLimit = [this](int chest, std::string words) { return Left(chest) == 0 ? words : ""; };

    // These names mix the word of a chest with its size, or differ between the two chests, so they
    // are put together here and not from one pattern over kinds.
    for (const auto& [word, number] : kinds) {
        const int chest = number;
        const std::string size = "TextHandler." + std::string(chests[chest].size);
        game.readings("TextHandler." + word + "AutoAd" + word + "AmountText",
                      [=, this] { return Display(FinalAdReward(chest), chest == TokenChest ? TwoDecimals : WholeNumber); });
        game.readings(size + "AutoChestTimeSkipText", [=, this] {
            return fmt::format("({} SEC TIMESKIP)", GetNumberIntoString(FinalAdSeconds(chest), WholeNumber));
        });
        game.readings(size + "AutoChestQuorbText", [=, this] { return Display(AdQuorbGains(chest), TwoDecimals); });
        game.readings("TextHandler." + word + (chest == TokenChest ? "AutoAdTimeLeftText" : "AutoTimeLeftText"),
                      [=, this] { return atLimit(chest, TimeLeftText(MM.AdCountersResetTime.SecondsSince(MM.TimeOfSave))); });
    }
    text("{}AutoChestsLeftText", [this](int chest) { return fmt::format("{} LEFT", Left(chest)); });
    text("{}AutoAd24HourLimitText",
         [=, this](int chest) { return atLimit(chest, fmt::format("24 HOUR AD LIMIT REACHED! ({})", chests[chest].maxCount)); });
    text("{}AutoButtonDescription",
         [this](int chest) { return MM.*chests[chest].automatic ? "AUTO CLAIMER ACTIVE!" : "AUTO DISABLED\nCLICK TO ENABLE"; });
    text("{}TimeHalvedObject", [this](int chest) {
        return fmt::format("Fills every {} seconds, only while the game is open.",
                           GetNumberIntoString(chests[chest].interval, WholeNumber));
    });
    text("{}AutoClaimedAmountText",
         [this](int chest) { return fmt::format("{} / {}", MM.*chests[chest].count, chests[chest].maxCount); });

    game.readings("StartGameSetter.{}AutoToggleObject", kinds, [this](int chest) { return MM.*chests[chest].automatic; });
    game.readings("AdManager.{}Ready", kinds, [this](int chest) { return Waits(chest); });
    game.readings("AdManager.{}ChestOpen", kinds, [this](int chest) { return timers[chest].open; });
    game.readings("AdManager.{}AdMaxOverlay", kinds, [this](int chest) { return Left(chest) == 0; });

    // In whole seconds, so that the home page rests in between.
    const auto seconds = [this](int chest) { return std::ceil(timers[chest].filling.SecondsLeft()); };
    // The filled share, from 0 to 1. A waiting chest shows full although its timer already runs
    // again, and a chest at its limit shows empty. With an interval of 70 and 34.2 seconds left,
    // the seconds round up to 35 and the share is 1 - 35 / 70 = 0.5.
    game.readings("AdManager.{}ChestFill", kinds, [=, this](int chest) {
        return Waits(chest) ? 1 : Left(chest) == 0 ? 0 : 1 - seconds(chest) / chests[chest].interval;
    });
    // Drops the first four characters, so TimeLeftText has to give at least that many: substr
    // throws when it starts past the end.
    text("{}ChestTimeText", [=](int chest) { return TimeLeftText(seconds(chest)).substr(4); }); // "1:05"
}

void AdManager::Start() {
    for (int chest = 1; chest <= chestCount; ++chest)
        timers[chest].filling = ChestRoutine(chest);
}

// The overlay's text serves as the lock: an empty one means that the chest is open to the player.
bool AdManager::IsLocked(int chest) const {
    return !std::get<std::string>(game.Read("UnlockHandler.AdsOverlay" + std::to_string(chest))).empty();
}

// Runs without end, one round for each interval. Ready is a flag and not a count, so a chest left
// unclaimed for three rounds still pays once.
Routine AdManager::ChestRoutine(int chest) {
    for (;;) {
        co_await chests[chest].interval;
        // Checked when the interval is over, not during it. A round that ends while locked, out of
        // claims or not played is lost, and a whole new wait follows.
        if (!game.IsPlayed() || IsLocked(chest) || Left(chest) == 0)
            continue;
        // Has to come before the claim, which clears it again.
        timers[chest].ready = true;
        if (MM.*chests[chest].automatic)
            Claim(chest);
    }
}

void AdManager::ToggleAuto(int chest) {
    bool& automatic = MM.*chests[chest].automatic;
    automatic = !automatic;
    // A chest that is already full is paid at once. Otherwise it would wait for the next round,
    // and two rounds would pay as one.
    if (automatic && Waits(chest))
        Claim(chest);
}

void AdManager::NewDay() {
    // The counts are cleared before the claims, so the two gifts count for the new day: the token
    // chest starts it at 1 of 150.
    MM.TokenAdCount = MM.DiamondAdCount = 0;
    Claim(TokenChest);
    Claim(DiamondChest);
}

void AdManager::LoadRewardedAd() {
    // Emptied before anything is granted, so a second call without a new choice pays nothing.
    const Reward reward = std::exchange(selected, Nothing);
    if (reward == Boost)
        game.booster.BoosterAd();
    else if (reward != Nothing)
        Claim(reward);
}

// The bonus is added, not multiplied: a reward of 5 with a total of 3 gives 8. The sum goes
// through Number with the width of the row's own reward.
BigDouble AdManager::FinalAdReward(int chest) const {
    const Chest& row = chests[chest];
    return Number(row.reward.width, row.reward.value + game.bonuses.Total(row.raisedBy)).value;
}

float AdManager::FinalAdSeconds(int chest) const {
    return chests[chest].seconds + game.bonuses.SingleTotal(Goal::ChestSeconds);
}

// Turns the skipped seconds into ticks: 10 seconds at a tick time of 2 pay five times the
// production.
BigDouble AdManager::AdQuorbGains(int chest) const {
    return game.generatorManager.QuorbProduction() * (FinalAdSeconds(chest) / game.tickHandler.MaxTickTime());
}

// These Quorbs count neither for the statistics of loop and construction nor for ship 4.
void AdManager::Claim(int chest) {
    // Worked out once, so that all totals below grow by the same amount. Claim itself tests
    // neither the limit nor whether the chest is ready; that is left to the callers.
    const BigDouble quorbs = AdQuorbGains(chest);
    for (BigDouble* total : {&MM.Quorbs, &MM.QuorbsEarned[AllTime], &MM.CurrentXP, &MM.AchievementQuorbProgress})
        *total += quorbs;
    if (MM.ShipUnlocked[3])
        MM.CurrentLoopQuorbProgress += quorbs;
    game.wallet.Reward(chests[chest].pays, FinalAdReward(chest));
    // Comes after the progress was raised, as does the loop goal on the next line, so both see the
    // new Quorbs.
    game.achievementManager.Notice(Achievement::Quorbs);
    game.loopCycle.CompleteQuorbGoal();

    MM.*chests[chest].count += 1;
    timers[chest].ready = MM.AdActive = false;
    // Drops a pending request for the same chest, or the next LoadRewardedAd would pay it a second
    // time.
    if (selected == chest)
        selected = Nothing;
    game.playerManager.CheckLevelUp();
    game.tokenShop.IncreaseBankedTokens();
    // Stops the closing of an earlier claim. Otherwise a claim 1.5 seconds after another would
    // have its chest shut after half a second.
    timers[chest].closing.Stop();
    timers[chest].closing = OpenAMoment(chest);
}

Routine AdManager::OpenAMoment(int chest) {
    timers[chest].open = true;
    co_await openSeconds;
    timers[chest].open = false;
}
