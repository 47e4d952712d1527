#include "core/PlayerManager.h"

#include "Game.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

#include <fmt/core.h>
#include <numeric>
#include <random>

namespace {

enum Bonus { Quorb = 1, Mod, Shard, Research, Academy };

constexpr int pointsForDouble = 10;
constexpr double noticeSeconds = 4;

// From these levels on the next level takes (level - before) * factor + 1 times as much again.
// clang-format off
constexpr struct {
    int from, before, factor;
} steepLevels[] = {
    {45, 43, 10},    {75, 74, 25},    {100, 99, 100},  {150, 149, 250}, {200, 199, 500}, {250, 249, 1000}, {300, 299, 3000},
    {400, 399, 4000}, {500, 499, 5000}, {600, 599, 6000}, {700, 699, 7000}, {800, 799, 8000}, {900, 899, 9000}, {1000, 999, 10000},
};
// clang-format on

constexpr const char* levelTexts[] = {
    "Congratulations!", "Well done!", "Time to QUORB-EBRATE!", "Great Job!", "Splendid!", "DING!!!", "Incredible!",
};

}

PlayerManager::PlayerManager(Game& game) : Component(game) {
    const Ids upgrades = Ids::Words({"Quorb", "Mod", "Shard", "Research", "Academy"});

    game.navigationManager.Declare({.name = "PlayerMenu",
                                    .in = "NavConsole",
                                    .title = "PLAYER",
                                    .sign = "player",
                                    .colour = "player",
                                    .lock = "UnlockHandler.PlayerMenuOverlay",
                                    .waits = [this] { return MM.AvailableLPLevels; }});

    game.tuning("PlayerManager.FirstLevelXP", FirstLevelXP);
    game.tuning("PlayerManager.XPNeededFlatExponent", XPNeededFlatExponent);
    game.tuning("PlayerManager.LP{}Bonus", upgrades, [this](int bonus) { return &LPBonus[bonus]; });

    game.bonuses.Declare(Counted::PlayerLevel, [this] { return MM.PlayerLevel; });
    game.bonuses.Raise(Feature::Core, Goal::Quorbs, [this] { return FinalLPBonus(Quorb); });
    game.bonuses.Raise(Feature::Core, Goal::ModPoints, [this] { return FinalLPBonus(Mod); });
    game.bonuses.Raise(Feature::Core, Goal::Shards, [this] { return FinalLPBonus(Shard); });

    game.taps("PlayerManager.BuyLP{}Upgrade", upgrades, [this](int bonus) { BuyLPUpgrade(bonus); });
    game.offers(Ids::Words({"Quorb", "Mod", "Shard"}), // the others raise nothing
                {.in = "PlayerMenu",
                 .currency = Currency::LevelPoints,
                 .price = [](int) { return 1; },
                 .tap = "PlayerManager.BuyLP{}Upgrade",
                 .affordable = "PlayerManager.LevelPointNotificationIcon",
                 .lock = "UnlockHandler.LP{}Overlay"});

    game.readings("PlayerManager.XPFill", [this] { return BigDoubleFill(MM.CurrentXP, MM.GoalXP); });
    game.readings("PlayerManager.LPSpentFill", [this] { return MM.CurrentSpendLPLevels / double(pointsForDouble); });
    game.readings("PlayerManager.LevelPointNotificationIcon", [this] { return MM.AvailableLPLevels > 0; });

    game.readings("TextHandler.CurrentXPText", [this] { return Display(MM.CurrentXP, TwoDecimals); });
    game.readings("TextHandler.NeededXPText", [this] { return Display(MM.GoalXP, TwoDecimals); });
    game.readings("TextHandler.XPProgressText", [this] { return WholePercent(MM.CurrentXP, MM.GoalXP).ToString() + "%"; });
    game.readings("TextHandler.PlayerNameText", [this] { return this->game.backEnd.HasSession() ? MM.Username : ""; });
    game.readings("TextHandler.PlayerLevelText", [this] { return GetNumberIntoString(MM.PlayerLevel, WholeNumber); });
    game.readings("TextHandler.AvailableLPText", [this] { return std::to_string(MM.AvailableLPLevels); });
    game.readings("TextHandler.LPGoalText",
                  [this] { return fmt::format("{} / {} LP SPENT FOR X2 EFFECTS", MM.CurrentSpendLPLevels, pointsForDouble); });
    game.readings("TextHandler.LP{}Bonus", upgrades, [this](int bonus) {
        const BigDouble percent = 100 * LPBonusPerLevel(bonus);
        return (percent > 1e36 ? percent.ToString() : "+" + GetNumberIntoString(percent.ToDouble(), WholeNumber)) + "%";
    });
    game.readings("TextHandler.LP{}Text", upgrades, [this](int bonus) { return "x" + Display(FinalLPBonus(bonus), TwoDecimals); });
    game.readings("TextHandler.LP{}LevelText", upgrades, [this](int bonus) { return std::to_string(MM.LPBonusLevel[bonus]); });
}

void PlayerManager::LevelInitiator() {
    if (MM.PlayerLevel == 0)
        MM.GoalXP = FirstLevelXP;
}

// Tells whoever reads a player's log whether the level points add up.
void PlayerManager::CompareLP() const {
    const double current = MM.AvailableLPLevels + MM.CurrentSpendLPLevels + double(pointsForDouble) * MM.LPMultiplierFlatAmount;
    const double fromLevels = std::accumulate(MM.LPBonusLevel.begin(), MM.LPBonusLevel.end(), double(MM.AvailableLPLevels));
    const BigDouble calculated = MM.PlayerLevel + game.bonuses.Total(Goal::LevelPoints);
    game.platform.log("Current LP: " + BigDouble(current).ToString());
    game.platform.log("Calculated LP: " + calculated.ToString());
    game.platform.log("Calculated LP FromLevels: " + BigDouble(fromLevels).ToString());
    if (current != calculated)
        game.platform.log("WRONG LP");
}

void PlayerManager::CheckLevelUp() {
    if (MM.CurrentXP >= MM.GoalXP)
        LevelUp();
}

void PlayerManager::LevelUp(bool told) {
    MM.PlayerLevel += 1;
    MM.AchievementPlayerLevelProgress += 1;
    GiveLevelPoints(1);

    const double level = MM.PlayerLevel;
    MM.GoalXP *= level * (10 * level + 10) + XPNeededFlatExponent;
    for (const auto& [from, before, factor] : steepLevels)
        if (level >= from)
            MM.GoalXP *= (level - before) * factor + 1;
    MM.CurrentXP = 0; // what goes beyond the goal is lost

    if (told)
        Notification();
    if (level >= 2)
        MM.ReachedLevel1 = true;
    else if (!MM.ReachedLevel1)
        ReachedLevel1();
}

Routine PlayerManager::Notification() {
    const auto pick = std::uniform_int_distribution<std::size_t>(0, std::size(levelTexts) - 1)(game.random);
    game.events.Tell(fmt::format("Reached LVL {}\n {}", std::llround(MM.PlayerLevel), levelTexts[pick]), noticeSeconds,
                     "LevelUpNotificationPanel");
    co_await noticeSeconds;
    game.achievementManager.NoticeLevelGoal();
}

void PlayerManager::GiveLevelPoints(int points) {
    for (int* total : {&MM.AvailableLPLevels, &MM.AllTimeLP})
        *total = Saturated(BigDouble(*total) + points);
}

// Pim may be speaking of something else, and leads nobody to the fleet who has been there.
Routine PlayerManager::ReachedLevel1() {
    co_await 3;
    MM.ReachedLevel1 = true;
    while (!MM.Level1TutorialDone && !MM.FirstFleetMainOpen) {
        if (!game.dialogueManager.IsTelling())
            game.dialogueManager.Begin(DialogueManager::Level1);
        co_await nextFrame;
    }
}

void PlayerManager::BuyLPUpgrade(int bonus) {
    if (MM.AvailableLPLevels < 1) {
        game.soundManager.Play("PurchaseDeniedClip");
        return;
    }
    MM.AvailableLPLevels -= 1;
    MM.LPBonusLevel[bonus] += 1;
    MM.CurrentSpendLPLevels += 1;
    if (MM.CurrentSpendLPLevels >= pointsForDouble) {
        MM.CurrentSpendLPLevels = 0;
        MM.LPMultiplierFlatAmount += 1;
        game.soundManager.Play("LPPurchase10x");
    }
    game.soundManager.Play("LPPurchase");
}

BigDouble PlayerManager::LPBonusPerLevel(int bonus) const {
    return LPBonus[bonus] * Pow(2, MM.LPMultiplierFlatAmount);
}

BigDouble PlayerManager::FinalLPBonus(int bonus) const {
    return 1 + LPBonusPerLevel(bonus) * MM.LPBonusLevel[bonus];
}
